/// The formulas of the reported sizes. Their terms are named for the tables that they would have room for.
#include "transform/fourier/sizes.hpp"

#include "core/checks.hpp"

#include <bit>

namespace qrai::fourier {
namespace {

constexpr Size padded(Size bytes) { return bytes.roundedUp(alignment); }

// ---------------------------------------------------------------------------------------------------------------------
// Powers of two
// ---------------------------------------------------------------------------------------------------------------------

/// The twiddles of a complex order. From order 13 on it counts as a matrix, whose rows are such an order again.
Sizes twiddleSizes(int order)
{
    const Size length = 1 << order;
    if (order <= 10) return {.plan = padded(length * 8 + 8)};
    if (order <= 12) return {.plan = padded(length * 2) + twiddleSizes(10).plan};

    constexpr int columnOrders[] = {5, 6, 7, 8, 8, 8, 10, 10, 10, 10, 8, 8, 10, 10, 10};
    const int columnOrder = columnOrders[order - 13];
    const Size column = 1 << columnOrder;
    const Sizes row = twiddleSizes(order - columnOrder);
    return {.plan = row.plan + padded(column * 8 + 8) + length * 8,
            .init = row.init + padded(column + 4) + column * 32,
            .work = std::max(row.work, column * 32)};
}

// ---------------------------------------------------------------------------------------------------------------------
// Other lengths
// ---------------------------------------------------------------------------------------------------------------------

constexpr int longestWithoutTables = 16;
constexpr int largestFactor = 75;

/// A length's factors: a 2 if there is one to spare, the fours, then the odd primes, ascending. None if a prime is too large.
struct Factors {
    int count = 0;
    int factor[20];

    explicit Factors(int length)
    {
        if (std::countr_zero(static_cast<unsigned>(length)) % 2) take(length, 2);
        while (length % 4 == 0) take(length, 4);
        for (int prime = 3; prime <= largestFactor; prime += 2)
            while (length % prime == 0) take(length, prime);
        if (length > 1) count = 0;
    }

private:
    void take(int& length, int divisor)
    {
        factor[count++] = divisor;
        length /= divisor;
    }
};

/// For a length of several small factors.
Sizes mixedRadixSizes(int length, const Factors& factors)
{
    constexpr int mostAtOnce = 2000;  // points of a block whose parts are counted as groups
    Size plan = 0;
    int groups = 1, largestOdd = 0;
    for (int i = 0, block = length; i < factors.count; block /= factors.factor[i++]) {
        const int factor = factors.factor[i];
        if (factor >= 7 && factor != largestOdd) {
            plan = plan + padded(Size(factor) * 8);
            largestOdd = factor;
        }
        if (i + 1 < factors.count) plan = plan + padded(Size(block) * 8);
        if (i + 2 < factors.count) groups = block > mostAtOnce ? 1 : groups * factor;
    }
    const Size work = Size(length + largestOdd) * 8 + 128;
    return {.plan = plan + padded(Size(groups) * 4), .work = padded(work), .workOfAllocated = work};
}

/// For a length with a large prime factor, as a convolution.
Sizes chirpSizes(int length)
{
    const int least = 2 * length - 1;
    int convolution = static_cast<int>(std::bit_ceil(static_cast<unsigned>(least)));
    if (const int power = convolution; power <= 8192)
        for (const int thirtySeconds : {25, 24, 20, 18})
            if (power / 32 * thirtySeconds >= least) convolution = power / 32 * thirtySeconds;

    const Sizes inner = dftSizes(Data::complex, convolution);
    const Size points = Size(convolution) * 8;
    const Size work = padded(padded(inner.work) + points + alignment);
    return {.plan = padded(Size(length) * 8) + padded(points) + padded(inner.plan),
            .init = padded(Size(length) * 16) + padded(inner.init) + work,
            .work = padded(inner.work) + work,
            .workOfAllocated = inner.workOfAllocated + points + alignment};
}

/// For the method that suits a length which is no power of two.
Sizes methodSizes(Data data, int length)
{
    if (length <= longestWithoutTables) return {};
    if (const Factors factors(length); factors.count > 1) return mixedRadixSizes(length, factors);
    if (length <= (data == Data::real ? 100 : largestFactor)) {
        const Size work = Size(length) * (data == Data::real ? 4 : 8);
        return {.plan = padded(Size(length) * 8), .work = padded(work), .workOfAllocated = work + alignment};
    }
    return length < 1 << 26 ? chirpSizes(length) : Sizes{.status = StatusBadSize};
}

/// Without the header, and without room for aligning.
Sizes tableSizes(Data data, int length)
{
    if (length <= longestWithoutTables) return {};
    if (std::has_single_bit(static_cast<unsigned>(length))) {
        const Sizes fft = fftSizes(data, std::countr_zero(static_cast<unsigned>(length)));
        return {fft.status, padded(fft.plan), padded(fft.init), padded(fft.work), fft.workOfAllocated};
    }
    if (length >= 1 << 27) return {.status = StatusBadSize};

    // An even number of reals counts as half as many complex numbers, and two tables to part them.
    const bool halved = data == Data::real && length % 2 == 0;
    Sizes sizes = halved ? methodSizes(Data::complex, length / 2) : methodSizes(data, length);
    if (halved) sizes.plan = sizes.plan + padded(Size((length + 3) / 4) * 8) * 2;
    sizes.init = sizes.init + padded(Size(length) * 8);
    return sizes;
}

}  // namespace

Sizes fftSizes(Data data, int order)
{
    const bool real = data == Data::real;
    if (order < 0 || order > (real ? 28 : 27)) return {.status = StatusFFTOrderBad};
    if (order <= 5) return {.plan = 152};

    // So many reals count as half as many complex numbers, and tables to part them.
    const int length = 1 << order;
    const int complexOrder = real ? order - 1 : order;
    const Size parting = !real ? 0 : order < 19 ? Size(length) * 4 : length / 256 + 16384;
    const Sizes twiddles = twiddleSizes(complexOrder);
    const Size complexTables = complexOrder <= 5 ? 0 : twiddles.plan + padded((1 << complexOrder) + 4);
    return {.plan = complexTables + parting + 192,
            .init = order <= 10 ? 0 : alignable(twiddles.init + padded(length + 4)),
            .work = alignable(twiddles.work),
            .workOfAllocated = alignable(twiddles.work)};
}

Sizes dftSizes(Data data, int length)
{
    constexpr int header = 568;
    const Sizes tables = tableSizes(data, length);
    if (tables.status) return {.status = tables.status};
    const Sizes sizes{StatusOk, alignable(padded(header) + tables.plan), alignable(tables.init), alignable(tables.work),
                      tables.workOfAllocated};
    return std::max({sizes.plan, sizes.init, sizes.work}).fitsInt() ? sizes : Sizes{.status = StatusBadSize};
}

Size bufferSize(Size work) { return padded(work) + alignment; }

Sizes imageSizes(Family family, Data data, RoiSize extents, bool hasInitBuffer)
{
    const auto lineSizes = family == Family::fft ? fftSizes : dftSizes;
    const Sizes row = lineSizes(data, extents.width);
    const Sizes column = lineSizes(data, extents.height);
    const Sizes complexColumn = lineSizes(Data::complex, extents.height);

    // Equal extents count once, and real images have complex columns too.
    const bool real = data == Data::real;
    Sizes sizes{.plan = 128};
    for (const Sizes& line : {row, extents.width == extents.height ? Sizes{} : column, real ? complexColumn : Sizes{}}) {
        if (StatusCode bad = firstOf(line.status, onlyIf(line.init > 0 && !hasInitBuffer, StatusNullPointer))) return {.status = bad};
        sizes.plan = sizes.plan + padded(line.plan);
        sizes.init = sizes.init + padded(line.init);
    }
    sizes.init = alignable(sizes.init);

    const RoiSize size = pixelsOf(family, extents);
    for (const auto work : {&Sizes::work, &Sizes::workOfAllocated}) {
        const Size rows = Size(size.width) * (real ? 16 : 0) + row.*work;
        sizes.*work = std::max({rows, Size(size.height) * 16 + column.*work, Size(size.height) * 64 + complexColumn.*work});
    }
    return std::max({sizes.plan, sizes.init, bufferSize(sizes.work)}).fitsInt() ? sizes : Sizes{.status = tooLarge(family)};
}

}  // namespace qrai::fourier
