/// The extremes of the blocks that an image is divided into.
#include <qrai/stats.h>

#include "core/entry.hpp"
#include "core/image.hpp"

#include <algorithm>

namespace qrai {
namespace {

template <class T> struct Range {
    T min, max;

    /// The later of equal values replaces the earlier one, and a NaN makes forget what was before it.
    void follow(Range next)
    {
        if (!(min < next.min)) min = next.min;
        if (!(max > next.max)) max = next.max;
    }
};

/// The range of a block as it is defined: in reading order.
template <class T> Range<T> inOrder(Image<const T> src, ptrdiff_t width, ptrdiff_t height)
{
    Range<T> range{*src.data, *src.data};
    for (ptrdiff_t y = 0; y < height; ++y) {
        const T* row = src.row(y);
        for (ptrdiff_t x = 0; x < width; ++x) range.follow({row[x], row[x]});
    }
    return range;
}

/// Whether another order, in which one NaN makes the minimum a NaN, could have given another range: with NaNs, and with
/// zeros of both signs.
template <class T> bool dependsOnOrder(Range<T> range)
{
    return std::is_floating_point_v<T> && (range.min != range.min || range.min == 0 || range.max == 0);
}

/// The ranges of all blocks in a band of rows, as vector code: first those of the columns, then those of ever more
/// columns from each one on.
template <class T> class Columns {
public:
    static constexpr ptrdiff_t most = 2048;

    Columns(Image<const T> band, ptrdiff_t count, ptrdiff_t height, ptrdiff_t blockWidth)
    {
        const auto row = [&](ptrdiff_t y) {
            const T* elements = band.row(std::min(y, height - 1));
            return Row{elements, elements};
        };
        join(*now, count, row(0), row(1));
        for (ptrdiff_t y = 2; y < height; y += 3)  // each row alone would take twice the time
            join(*now, count, Row{now->min, now->max}, row(y), row(y + 1), row(y + 2));
        for (ptrdiff_t reach = 1, step; reach < blockWidth; reach += step) {
            step = std::min(reach, blockWidth - reach);
            count -= step;
            join(*next, count, Row{now->min, now->max}, Row{now->min + step, now->max + step});
            std::swap(now, next);
        }
    }

    Range<T> operator[](ptrdiff_t x) const { return {now->min[x], now->max[x]}; }

private:
    struct alignas(64) Values { T min[most], max[most]; };
    using Row = Range<const T*>;

    /// One NaN makes the minimum a NaN.
    template <class... More> static void join(Values& result, ptrdiff_t count, Row first, More... more)
    {
        const auto least = [](T a, T b) { return b < a || b != b ? b : a; };
        const auto greatest = [](T a, T b) { return b > a ? b : a; };
        for (ptrdiff_t i = 0; i < count; ++i) {
            T min = first.min[i], max = first.max[i];
            ((min = least(min, more.min[i]), max = greatest(max, more.max[i])), ...);
            result.min[i] = min;
            result.max[i] = max;
        }
    }

    Values values[2], *now = values, *next = values + 1;
};

/// A row must have room for so many elements.
template <class T> StatusCode badRow(Image<T> image, ptrdiff_t elements)
{
    return elements * ptrdiff_t{sizeof(T)} > image.step ? StatusBadStep : StatusOk;
}

template <class T>
StatusCode blockMinMax(Image<const T> src, RoiSize size, Image<T> minima, Image<T> maxima, RoiSize block,
                       T* globalMin, T* globalMax)
{
    if (StatusCode bad = firstOf(nullPointer(src, minima.data ? minima : maxima), badSize(size), badSize(block))) return bad;
    const ptrdiff_t blocks = (ptrdiff_t{size.width} + block.width - 1) / block.width;
    if (StatusCode bad = firstOf(badRow(src, size.width),
                                 onlyIf(minima.data, badRow(minima, blocks)),
                                 onlyIf(maxima.data, badRow(maxima, blocks)))) return bad;

    Range<T> global{*src.data, *src.data};
    const bool wide = block.width > Columns<T>::most;
    const ptrdiff_t tile = wide ? block.width : Columns<T>::most / block.width * block.width;
    for (ptrdiff_t top = 0, y = 0; top < size.height; top += block.height, ++y)
        for (ptrdiff_t left = 0, x = 0; left < size.width; left += tile) {
            const Image<const T> band{src.row(top) + left, src.step};
            const ptrdiff_t width = std::min(tile, size.width - left);
            const ptrdiff_t height = std::min<ptrdiff_t>(block.height, size.height - top);
            const Columns<T> columns(band, wide ? 0 : width, height, block.width);
            for (ptrdiff_t i = 0; i < width; i += block.width, ++x) {
                const Image<const T> first{band.data + i, band.step};
                const auto exact = [&] { return inOrder(first, std::min<ptrdiff_t>(block.width, width - i), height); };
                Range<T> range = !wide && i + block.width <= width ? columns[i] : exact();
                if (dependsOnOrder(range)) range = exact();
                if (minima.data) minima.row(y)[x] = range.min;
                if (maxima.data) maxima.row(y)[x] = range.max;
                global.follow(range);
            }
        }
    if (globalMin) *globalMin = global.min;
    if (globalMax) *globalMax = global.max;
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define BLOCKS(tag) \
    QRAI_ENTRY qraiBlockMinMax_##tag##_C1R(const t_##tag* pSrc, int srcStep, RoiSize srcSize, t_##tag* pBlockMin, int blockMinStep, t_##tag* pBlockMax, int blockMaxStep, RoiSize blockSize, t_##tag* pGlobalMin, t_##tag* pGlobalMax) \
    { return blockMinMax<t_##tag>({pSrc, srcStep}, srcSize, {pBlockMin, blockMinStep}, {pBlockMax, blockMaxStep}, blockSize, pGlobalMin, pGlobalMax); }

BLOCKS(8u)
BLOCKS(16u)
BLOCKS(16s)
BLOCKS(32f)
