/// Each tap is added to a whole block of results, which therefore fill vectors and yet keep their own orders.
#include "proximity/ordered.hpp"

#include "core/reduce.hpp"
#include "core/rows.hpp"

namespace qrai::proximity {
namespace {

constexpr ptrdiff_t longestBlock = 768;  // in elements
static_assert(longestBlock % pixelPeriod == 0);

/// Some pixels of a row of the result.
struct Block {
    ptrdiff_t y, x, pixels;
};

template <class T, class Use> void forBlocks(const Convolution<T>& convolution, Use use)
{
    const RoiSize result = convolution.geometry.result();
    const ptrdiff_t most = longestBlock / convolution.layout.elements;
    for (ptrdiff_t y = 0; y < result.height; ++y)
        for (ptrdiff_t x = 0, pixels; x < result.width; x += pixels) {
            pixels = std::min(most, result.width - x);
            use(Block{y, x, pixels});
        }
}

template <class T, class Real> void write(const Convolution<T>& convolution, Block block, const Real* totals, int mode)
{
    const Layout layout = convolution.layout;
    alignas(64) T pixels[longestBlock];
    writeElements(pixels, 1, block.pixels * layout.elements, totals, {convolution.factor, mode});
    copyPixels(layout, convolution.dst.row(block.y) + block.x * layout.elements, pixels, block.pixels);
}

/// Adds some pixels times a tap, channel by channel; then their right neighbours times the tap on its left, for so many taps. The
/// products are exact.
template <int taps, int elements, class Sum, class T>
[[gnu::noinline]] void addProducts(Sum* sums, const T* pixels, ptrdiff_t count, const T* tap)
{
    // The sum of a total and a product of integers is rounded once in either type, if floats are fused.
    using Real = std::conditional_t<std::is_integral_v<T> && std::is_same_v<Sum, float> && taps == 1 && fuses, float, double>;
    Real weights[taps][elements];
    for (int k = 0; k < taps; ++k) std::copy_n(tap - k * elements, elements, weights[k]);
    for (ptrdiff_t i = 0; i < count * elements; i += elements)
        for (int c = 0; c < elements; ++c) {
            Real sum = sums[i + c];
            for (int k = 0; k < taps; ++k) sum = fused<Real>(pixels[i + k * elements + c], weights[k][c], sum);
            sums[i + c] = static_cast<Sum>(sum);
        }
}

template <int taps, class Sum, class T> auto addProductsFor(Layout layout)
{
    return layout.elements == 1   ? addProducts<taps, 1, Sum, T>
           : layout.elements == 3 ? addProducts<taps, 3, Sum, T>
                                  : addProducts<taps, 4, Sum, T>;
}

/// The products of a row of taps, from the last one back, with the pixels of so many windows.
template <class T> void sumRow(Layout layout, double* sums, const T* pixels, ptrdiff_t windows, const T* taps, int width)
{
    constexpr int atOnce = 3;
    std::fill_n(sums, windows * layout.elements, 0.0);
    for (int i = 0, count; i < width; i += count) {
        count = width - i < atOnce ? 1 : atOnce;
        const auto add = count == 1 ? addProductsFor<1, double, T>(layout) : addProductsFor<atOnce, double, T>(layout);
        add(sums, pixels + layout.rowLength(i), windows, taps + layout.rowLength(width - 1 - i));
    }
}

/// Whether no total of a kernel's products with any pixels can be too large for a float to hold it exactly.
template <class T> bool staysExact(Layout layout, Operand<T> kernel)
{
    constexpr int largestPixel = std::max<int>(highest<T>, -lowest<T>);
    const auto magnitude = [](int, T tap) { return static_cast<std::make_unsigned_t<T>>(std::abs(int{tap})); };
    const ByChannel<double> taps = sums(layout, kernel.size, magnitude, kernel.image);
    return *std::max_element(taps.begin(), taps.begin() + layout.processed) * largestPixel <= 0x1p24;
}

/// Whether 16 bits have enough to add that it pays to take the channels apart.
bool hasManyProducts(const Geometry& geometry)
{
    constexpr int fewTaps = 4, manyProducts = 2000;
    return static_cast<double>(geometry.taps() - fewTaps) * areaOf(geometry.result()) > manyProducts;
}

}  // namespace

template <class T> void convolveTapByTap(const Convolution<T>& convolution, bool inFours)
{
    const Operand<T> image = convolution.image, kernel = convolution.kernel;
    const ptrdiff_t elements = convolution.layout.elements, reversed = inFours ? kernel.size.width / 4 * 4 : 0;
    const auto add = addProductsFor<1, float, T>(convolution.layout);
    forBlocks(convolution, [&](Block block) {
        alignas(64) float totals[longestBlock];
        std::fill_n(totals, block.pixels * elements, 0.0f);

        // A tap adds nothing where it meets no pixel, even if it is infinite.
        const ptrdiff_t top = std::max<ptrdiff_t>(block.y - image.size.height + 1, 0);
        const ptrdiff_t bottom = std::min<ptrdiff_t>(block.y, kernel.size.height - 1);
        for (ptrdiff_t j = 0; j <= bottom - top; ++j) {
            const ptrdiff_t row = std::is_integral_v<T> ? bottom - j : top + j;
            for (ptrdiff_t i = 0; i < kernel.size.width; ++i) {
                const ptrdiff_t column = i < reversed ? i ^ 3 : i;
                const ptrdiff_t first = std::max(block.x, column), end = std::min(block.x + block.pixels, column + image.size.width);
                if (first >= end) continue;
                add(totals + (first - block.x) * elements, image.image.row(block.y - row) + (first - column) * elements, end - first,
                    kernel.image.row(row) + column * elements);
            }
        }
        write(convolution, block, totals, RoundModeEven);
    });
}

template <class T> void convolveRowByRow(const Convolution<T>& convolution)
{
    const Operand<T> image = convolution.image, kernel = convolution.kernel;
    const ptrdiff_t elements = convolution.layout.elements;

    // A single channel of floats has the sums of its rows rounded too. One of 16 bits stays in single precision to the end, and
    // has its ties go to even.
    const bool roundsRows = std::is_same_v<T, float> && elements == 1;
    const bool endsInSingle = std::is_same_v<T, float> || (sizeof(T) == 2 && elements == 1);
    forBlocks(convolution, [&](Block block) {
        const ptrdiff_t count = block.pixels * elements;
        alignas(64) float totals[longestBlock];
        alignas(64) double sums[longestBlock];
        std::fill_n(totals, count, 0.0f);
        for (ptrdiff_t j = 0; j < kernel.size.height; ++j) {
            const T* const pixels = image.image.row(block.y + j) + block.x * elements;
            sumRow(convolution.layout, sums, pixels, block.pixels, kernel.image.row(kernel.size.height - 1 - j), kernel.size.width);
            if (roundsRows)
                for (ptrdiff_t i = 0; i < count; ++i) totals[i] += static_cast<float>(sums[i]);
            else if (endsInSingle || j + 1 < kernel.size.height)
                for (ptrdiff_t i = 0; i < count; ++i) totals[i] = static_cast<float>(totals[i] + sums[i]);
            else
                for (ptrdiff_t i = 0; i < count; ++i) sums[i] += totals[i];
        }
        if (endsInSingle) write(convolution, block, totals, RoundModeEven);
        else write(convolution, block, sums, RoundModeAway);
    });
}

template <class T> bool isFasterExactly(const Convolution<T>& convolution)
{
    return (sizeof(T) == 1 || hasManyProducts(convolution.geometry)) && staysExact(convolution.layout, convolution.kernel);
}

template void convolveTapByTap(const Convolution<int16_t>&, bool);
template void convolveTapByTap(const Convolution<float>&, bool);
template void convolveRowByRow(const Convolution<uint8_t>&);
template void convolveRowByRow(const Convolution<int16_t>&);
template void convolveRowByRow(const Convolution<float>&);
template bool isFasterExactly(const Convolution<uint8_t>&);
template bool isFasterExactly(const Convolution<int16_t>&);

}  // namespace qrai::proximity
