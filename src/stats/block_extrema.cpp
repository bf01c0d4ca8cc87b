/// The extremes of the blocks that an image is divided into.
#include <qrai/stats/extrema.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

namespace qrai {
namespace {

/// NaNs are passed over. Where there is nothing else, the minimum lies above the maximum.
template <class T> struct Range {
    T min, max;

    /// The later of equal values replaces the earlier one.
    void follow(Range next)
    {
        min = min < next.min ? min : next.min;
        max = max > next.max ? max : next.max;
    }

    /// The same as callers get it, given one of its elements.
    Range orElse(T element) const { return std::is_floating_point_v<T> && min > max ? Range{element, element} : *this; }
};

/// The range of a block as vector code finds it, in any order. Most blocks don't need the call, and would take longer with its
/// code in their midst.
template <class T> [[gnu::noinline]] Range<T> inAnyOrder(Image<const T> block, RoiSize size)
{
    const auto element = [](int, T x) { return x; };
    return {extremes<Smaller>(C1, size, Smaller::first<T>, element, block)[0],
            extremes<Larger>(C1, size, Larger::first<T>, element, block)[0]};
}

template <class T> T lastZero(Image<const T> block, RoiSize size)
{
    for (ptrdiff_t y = size.height; y-- > 0;)
        for (ptrdiff_t x = size.width; x-- > 0;)
            if (block.row(y)[x] == 0) return block.row(y)[x];
    return 0;
}

/// The range as it is defined, in reading order, from the one in any order. Only the signs of zeros tell them apart.
template <class T> Range<T> inReadingOrder(Range<T> range, Image<const T> block, RoiSize size)
{
    if (std::is_integral_v<T> || (range.min != 0 && range.max != 0)) return range;
    const T zero = lastZero(block, size);
    return {range.min == 0 ? zero : range.min, range.max == 0 ? zero : range.max};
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
    struct alignas(64) Values {
        T min[most], max[most];
    };
    using Row = Range<const T*>;

    template <class... More> static void join(Values& result, ptrdiff_t count, Row first, More... more)
    {
        assert(count <= most);
        for (ptrdiff_t i = 0; i < count; ++i) {
            T min = Smaller{}(Smaller::first<T>, first.min[i]), max = Larger{}(Larger::first<T>, first.max[i]);
            ((min = Smaller{}(min, more.min[i]), max = Larger{}(max, more.max[i])), ...);
            result.min[i] = min;
            result.max[i] = max;
        }
    }

    Values values[2], *now = values, *next = values + 1;
};

template <class T>
StatusCode blockMinMax(Image<const T> src, RoiSize size, Image<T> minima, Image<T> maxima, RoiSize block, T* globalMin, T* globalMax)
{
    if (StatusCode bad = firstOf(nullPointer(src, minima.data ? minima : maxima), badSize(size), badSize(block))) return bad;
    const RoiSize blocks{(size.width - 1) / block.width + 1, (size.height - 1) / block.height + 1};
    if (rowsOverlap(C1, src, size.width) || (minima.data && rowsOverlap(C1, minima, blocks.width))
        || (maxima.data && rowsOverlap(C1, maxima, blocks.width)))
        return StatusBadStep;

    Range<T> global{Smaller::first<T>, Larger::first<T>};
    const bool wide = block.width > std::min<ptrdiff_t>(size.width, Columns<T>::most);
    const ptrdiff_t tile = wide ? block.width : Columns<T>::most / block.width * block.width;
    for (ptrdiff_t top = 0, y = 0; top < size.height; top += block.height, ++y)
        for (ptrdiff_t left = 0, x = 0; left < size.width; left += tile) {
            const Image<const T> band{src.row(top) + left, src.step};
            const ptrdiff_t width = std::min(tile, size.width - left);
            const int height = static_cast<int>(std::min<ptrdiff_t>(block.height, size.height - top));
            const Columns<T> columns(band, wide ? 0 : width, height, block.width);
            for (ptrdiff_t i = 0; i < width; i += block.width, ++x) {
                const Image<const T> pixels{band.data + i, band.step};
                const RoiSize part{static_cast<int>(std::min<ptrdiff_t>(block.width, width - i)), height};
                const bool known = !wide && part.width == block.width;
                const Range<T> range = inReadingOrder(known ? columns[i] : inAnyOrder(pixels, part), pixels, part);
                if (minima.data) minima.row(y)[x] = range.orElse(*pixels.data).min;
                if (maxima.data) maxima.row(y)[x] = range.orElse(*pixels.data).max;
                global.follow(range);
            }
        }
    if (globalMin) *globalMin = global.orElse(*src.data).min;
    if (globalMax) *globalMax = global.orElse(*src.data).max;
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define BLOCKS(tag) \
    QRAI_ENTRY qraiBlockMinMax_##tag##_C1R(const t_##tag* pSrc, int srcStep, RoiSize srcSize, t_##tag* pBlockMin, int blockMinStep, \
                                           t_##tag* pBlockMax, int blockMaxStep, RoiSize blockSize, t_##tag* pGlobalMin, \
                                           t_##tag* pGlobalMax) \
    { \
        return blockMinMax<t_##tag>({pSrc, srcStep}, srcSize, {pBlockMin, blockMinStep}, {pBlockMax, blockMaxStep}, blockSize, pGlobalMin, \
                                    pGlobalMax); \
    }

BLOCKS(8u)
BLOCKS(16u)
BLOCKS(16s)
BLOCKS(32f)
