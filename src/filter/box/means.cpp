/// The means of rectangular windows: sums that slide, and the roundings that make pixels of them.
#include "filter/box/means.hpp"

#include "filter/box/row_sums.hpp"
#include "filter/mask.hpp"
#include "filter/work_array.hpp"

#include <bit>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// From sums to pixels
// ---------------------------------------------------------------------------------------------------------------------

/// The definition, for a sum that includes the bias, or a vector of them. The result has yet to be saturated.
template <class T, class V> QRAI_INLINE auto wholeMean(V sum, const Averaging& averaging)
{
    const V product = sum * averaging.factor, offset = broadcast<V>(averaging.offset);
    if constexpr (std::is_unsigned_v<T>) return convertLanes<int32_t>(product + offset);
    else return convertLanes<int32_t>(product + (product < 0 ? -offset : offset)) - averaging.bias;
}

/// The quotient (sum + addend) * factor >> shift.
struct FixedPoint {
    uint32_t addend, factor;
    int shift;

    /// The definition of Averaging::inFixedPoint.
    static FixedPoint ofTwelveBits(double reciprocal)
    {
        const auto fraction = static_cast<uint32_t>(reciprocal * highest<uint32_t>);
        const int zeros = std::countl_zero(fraction);
        return {0, (fraction << zeros >> 20) + 1, zeros + 12};
    }

    /// Exactly (sum + addend) / divisor, where that has 16 bits. The factor is rounded up if that errs by little enough; if not,
    /// rounding it down does, and one more in the addend makes up for it.
    static FixedPoint ofQuotient(uint32_t addend, uint32_t divisor)
    {
        const int extra = std::bit_width(divisor - 1) - 1, shift = 16 + extra;
        const uint32_t factor = (1u << shift) / divisor, rest = (1u << shift) % divisor;
        if (rest == 0) return {addend, factor, shift};
        if (divisor - rest <= 1u << extra) return {addend, factor + 1, shift};
        return {addend + 1, factor, shift};
    }
};

/// With an offset of 1/2 a mean of bytes is (sum + this) / area, rounded down: the error of the factor is too small to move any
/// result but an exact half.
int addendToNearest(int area, double factor) { return area / 2 - (area % 2 == 0 && factor * area < 1); }

/// The row function that writes integer pixels, saturated. The formula turns a vector of sums into as many lanes of int32_t,
/// or of int16_t for sums of that size; a vector of pixels is made of two, four or eight such parts.
template <class T, class Sum, class Formula> auto narrowing(Formula formula)
{
    return [formula](ptrdiff_t count, T* to, const Sum* sums) {
        computeRow(to, count, [formula, sums]<class V>(ptrdiff_t i, V) {
            if constexpr (std::is_arithmetic_v<V>) {
                return saturate<T>(formula(broadcast<Vector<Sum>>(sums[i]))[0]);
            } else {
                using Sums = Vector<Sum, sizeof(V) / sizeof(Sum)>;
                const auto part = [&](int k) { return formula(load<Sums>(sums + i + k * lanesIn<Sums>)); };
                const auto pair = [&](int k) { return join(part(2 * k), part(2 * k + 1)); };
                if constexpr (sizeof(Sum) == 2 * sizeof(T)) return narrow<T>(part(0), part(1));
                else if constexpr (sizeof(Sum) == 4) return narrowToBytes(part(0), part(1), part(2), part(3));
                else if constexpr (sizeof(T) == 2) return narrow<T>(pair(0), pair(1));
                else return narrowToBytes(pair(0), pair(1), pair(2), pair(3));
            }
        });
    };
}

/// The row function of the definition.
template <class T, class Sum> auto meansBy(const Averaging& averaging)
{
    if constexpr (std::is_floating_point_v<T>) {
        return elementwise<T, Sum>([factor = averaging.factor](double sum) { return static_cast<T>(sum * factor); });
    } else {
        return narrowing<T, Sum>([averaging](auto sums) {
            if constexpr (std::is_same_v<Sum, double>) return wholeMean<T>(sums, averaging);
            else
                return join(wholeMean<T>(convertLanes<double>(halfOf<0>(sums)), averaging),
                            wholeMean<T>(convertLanes<double>(halfOf<1>(sums)), averaging));
        });
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// The walk down the image
// ---------------------------------------------------------------------------------------------------------------------

template <class T> struct Box {
    SlidingWindows windows;
    Image<T> dst;
    Image<const T> src;
    Surroundings<T> around;
    Averaging averaging;
    WorkBuffer* work;

    /// With a mask of several rows a work buffer has a row to spare, which pays for sums that begin with a line of the cache.
    template <class Sum> WorkArray<Sum> sumsFor(Size count) const
    {
        const bool hasRoom = windows.mask.height > 1 && windows.roi.width >= alignment;
        return {count, work, hasRoom ? alignment : int{alignof(Sum)}};
    }

    PaddedRows<T> paddedRows(bool slides) const
    {
        return {windows.layout, windows.roi, src, dst.data, {around.reach, around.border, around.value, slides}, work};
    }

    template <class Sum> void write(ptrdiff_t y, ptrdiff_t first, ptrdiff_t count, RowFunction<T, Sum> means, const Sum* sums) const
    {
        const RoiSize part{static_cast<int>(count / windows.layout.elements), 1};
        mapRows(windows.layout, part, Image<T>{dst.row(y) + first, 0}, means, Image<const Sum>{sums, 0});
    }

    template <class Sum> StatusCode withExactSums(RowFunction<T, Sum> means) const
    {
        const WorkArray<Sum> sums = sumsFor<Sum>(Size(windows.roi.width) * windows.layout.elements);
        PaddedRows<T> rows = paddedRows(true);
        if (!sums.data || !rows) return StatusNoMemory;
        const auto row = [&](ptrdiff_t j) { return rows[j - around.reach.top]; };
        for (ptrdiff_t y = 0; y < windows.roi.height; ++y) {
            slideSums<T>(windows, y, row, sums.data, static_cast<Sum>(averaging.bias) * static_cast<Sum>(windows.area()));
            write(y, 0, windows.inRow(), means, sums.data);
        }
        return StatusOk;
    }

    StatusCode withFloatSums() const
    {
        const bool slides = windows.mask.height > 1, hasDrifts = slides && std::is_floating_point_v<T>;
        const bool counts = hasDrifts && windows.mask.height > 2;  // with two rows it saves nothing, and there may be no room
        const Size length = coveredWidth(windows.roi, windows.mask) * windows.layout.elements;
        const WorkArray<float> floats = sumsFor<float>(hasDrifts ? length * 2 : length);
        const WorkArray<int32_t> infinities(counts ? length * 2 : 0, work, alignof(int32_t));
        PaddedRows<T> rows = paddedRows(slides);
        if (!floats.data || !rows) return StatusNoMemory;
        ColumnSums columns{{windows.layout, windows.columns(), floats.data, hasDrifts ? floats.data + windows.columns() : nullptr},
                           infinities.data};
        const auto row = [&](ptrdiff_t j) { return rows[j - around.reach.top]; };
        const auto means = meansBy<T, double>(averaging);
        const auto take = [&](ptrdiff_t y, ptrdiff_t first, ptrdiff_t count, const double* sums) {
            // The row that enters next is fetched during the sums along this one, which leave the memory idle.
            const T* const entersNext = src.row(std::min<int64_t>(int64_t{y} + 1 + around.reach.bottom, windows.roi.height - 1));
            for (ptrdiff_t i = first; i < first + count; i += cacheLine / sizeof(T)) prefetch(entersNext, i * sizeof(T));
            write(y, first, count, means, sums);
        };
        RowSums along(windows, std::is_integral_v<T>, averaging.sums == Averaging::inFloatByPairs, work);
        for (ptrdiff_t y = 0; y < windows.roi.height; ++y) {
            slideColumns<T>(columns, windows.mask.height, y, row, averaging.bias);
            along.add(y, columns.sums, take);
        }
        along.finish(take);
        return StatusOk;
    }

    /// The mean of one pixel.
    StatusCode copy() const
    {
        for (ptrdiff_t y = 0; y < windows.roi.height; ++y) copyPixels(windows.layout, dst.row(y), src.row(y), windows.roi.width);
        return StatusOk;
    }
};

/// The fast forms for bytes, whose means are in fixed point or to nearest, and whose sums have 16 bits if they can.
StatusCode smallMeansOfBytes(const Box<uint8_t>& box)
{
    const int area = static_cast<int>(box.windows.area());
    const double factor = box.averaging.factor;
    const int addend = addendToNearest(area, factor);
    if (highest<uint8_t> * area + addend < highest<uint16_t>) {
        const FixedPoint fixed = box.averaging.inFixedPoint ? FixedPoint::ofTwelveBits(factor) : FixedPoint::ofQuotient(addend, area);
        const int shift = std::max(fixed.shift - 16, 0);  // after the 16 that the product loses; a smaller one goes into the factor
        const auto first = static_cast<uint16_t>(fixed.addend), scale = static_cast<uint16_t>(fixed.factor << (shift + 16 - fixed.shift));
        return box.withExactSums<uint16_t>(narrowing<uint8_t, uint16_t>(
            [=]<class V>(V sums) { return asLanesOf<int16_t>(multiplyHigh(sums + first, broadcast<V>(scale)) >> shift); }));
    }
    if (box.averaging.inFixedPoint) {
        const FixedPoint fixed = FixedPoint::ofTwelveBits(factor);
        return box.withExactSums<int32_t>(
            narrowing<uint8_t, int32_t>([=]<class V>(V sums) { return V(asLanesOf<uint32_t>(sums) * fixed.factor >> fixed.shift); }));
    }
    // With another half the quotient lies at least 1 / (2 area) from a whole number, and floats err by less than 2^-15.
    static_assert(2 * largestFixedArea < 1 << 15);
    const float first = static_cast<float>(addend + 0.5), scale = static_cast<float>(factor);
    return box.withExactSums<int32_t>(
        narrowing<uint8_t, int32_t>([=](auto sums) { return convertLanes<int32_t>((convertLanes<float>(sums) + first) * scale); }));
}

/// Sums that are carried in float can be exact ones wherever no image can take them beyond 2^24.
template <class T> StatusCode meansOfIntegers(const Box<T>& box)
{
    const Averaging& averaging = box.averaging;
    const int64_t area = box.windows.area();
    if constexpr (sizeof(T) == 1)
        if (area <= largestFixedArea && (averaging.inFixedPoint || averaging.offset == 0.5)) return smallMeansOfBytes(box);

    const int64_t largestSample = std::max(highest<T> + averaging.bias, -(lowest<T> + averaging.bias));
    if (averaging.sums != Averaging::exact && area > exactInFloat / largestSample) return box.withFloatSums();
    if constexpr (sizeof(T) == 2)
        if (area > highest<int32_t> / largestSample) return box.template withExactSums<double>(meansBy<T, double>(averaging));
    return box.template withExactSums<int32_t>(meansBy<T, int32_t>(averaging));
}

}  // namespace

template <class T>
StatusCode boxMeans(const SlidingWindows& windows, Image<T> dst, Image<const T> src, Surroundings<T> around, const Averaging& averaging,
                    WorkBuffer* work)
{
    const Box<T> box{windows, dst, src, around, averaging, work};
    if (windows.area() == 1) return box.copy();
    if constexpr (std::is_floating_point_v<T>) return box.withFloatSums();
    else return meansOfIntegers(box);
}

#define BOX_MEANS(T) \
    template StatusCode boxMeans(const SlidingWindows&, Image<T>, Image<const T>, Surroundings<T>, const Averaging&, WorkBuffer*);

BOX_MEANS(uint8_t)
BOX_MEANS(uint16_t)
BOX_MEANS(int16_t)
BOX_MEANS(float)

}  // namespace qrai
