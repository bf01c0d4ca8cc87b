/// Copies of images into larger ones, with a border around them.
#include <qrai/exchange/border.h>

#include "core/entry.hpp"
#include "core/rows.hpp"

namespace qrai {
namespace {

/// Where the source lies in the destination.
struct Place {
    RoiSize src, dst;
    ptrdiff_t top, left;

    ptrdiff_t bottom() const { return top + src.height; }
    ptrdiff_t right() const { return left + src.width; }
};

StatusCode badPlace(Place place)
{
    const bool fits = place.top >= 0 && place.left >= 0 && int64_t{place.left} + place.src.width <= place.dst.width
                      && int64_t{place.top} + place.src.height <= place.dst.height;
    return firstOf(badSize(place.src), badSize(place.dst), onlyIf(!fits, StatusBadSize));
}

template <class T> void fillPixels(Layout layout, T* to, const Channels<T>& value, ptrdiff_t count)
{
    const ptrdiff_t block = value.length / layout.elements;
    for (ptrdiff_t x = 0; x < count; x += block) copyPixels(layout, to + x * layout.elements, value.begin(), std::min(block, count - x));
}

template <class T> StatusCode copyConstBorder(Layout layout, Image<const T> src, Image<T> dst, Place place, const T* value)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src, dst), badPlace(place), nullPointer(value))) return bad;
    const Channels<T> channels(layout, value);
    for (ptrdiff_t y = 0; y < place.dst.height; ++y) {
        T* const row = dst.row(y);
        if (y < place.top || y >= place.bottom()) {
            fillPixels(layout, row, channels, place.dst.width);
            continue;
        }
        fillPixels(layout, row, channels, place.left);
        copyPixels(layout, row + place.left * layout.elements, src.row(y - place.top), place.src.width);
        fillPixels(layout, row + place.right() * layout.elements, channels, place.dst.width - place.right());
    }
    return StatusOk;
}

/// Writes the count pixels from `begin` on, each a copy of the one a period before it. What is written serves as source at
/// once, so that a few long copies do it.
template <class T> void repeatForwards(Layout layout, T* begin, ptrdiff_t count, ptrdiff_t period)
{
    if (period * layout.elements == 1) return void(std::fill_n(begin, count, begin[-1]));
    for (ptrdiff_t done = 0, n; done < count; done += n) {
        n = std::min(period + done, count - done);
        copyPixels(layout, begin + done * layout.elements, begin - period * layout.elements, n);
    }
}

/// The same for the count pixels that end at `end`, each a copy of the one a period after it.
template <class T> void repeatBackwards(Layout layout, T* end, ptrdiff_t count, ptrdiff_t period)
{
    if (period * layout.elements == 1) return void(std::fill_n(end - count, count, *end));
    for (ptrdiff_t done = 0, n; done < count; done += n) {
        n = std::min(period + done, count - done);
        copyPixels(layout, end - (done + n) * layout.elements, end + (period - n) * layout.elements, n);
    }
}

/// Each pixel of the border is a copy of the one that lies a period nearer to the source: a period of one pixel replicates
/// the edges, one of the source's size repeats the source. A source without data is in its place already.
template <class T> void repeatedBorder(Layout layout, Image<const T> src, Image<T> dst, Place place, RoiSize period)
{
    for (ptrdiff_t y = place.top; y < place.bottom(); ++y) {
        T* const inside = dst.row(y) + place.left * layout.elements;
        if (src.data) copyPixels(layout, inside, src.row(y - place.top), place.src.width);
        repeatBackwards(layout, inside, place.left, period.width);
        repeatForwards(layout, dst.row(y) + place.right() * layout.elements, place.dst.width - place.right(), period.width);
    }
    for (ptrdiff_t y = place.bottom(); y < place.dst.height; ++y)
        copyPixels<T>(layout, dst.row(y), dst.row(y - period.height), place.dst.width);
    for (ptrdiff_t y = place.top - 1; y >= 0; --y) copyPixels<T>(layout, dst.row(y), dst.row(y + period.height), place.dst.width);
}

enum class Repeat { Edges, Source };

/// In place when both images begin at the same pixel: then that is the source's, in the midst of the destination.
template <class T> StatusCode copyRepeatedBorder(Layout layout, Image<const T> src, Image<T> dst, Place place, Repeat what)
{
    const bool inPlace = src.data == dst.data;
    const bool usesSourceStep = !inPlace || what == Repeat::Source;  // the latter only checks it
    if (StatusCode bad = firstOf(nullPointer(src, dst), onlyIf(usesSourceStep, badStep(src)), badStep(dst), badPlace(place))) return bad;
    if (inPlace) {
        src.data = nullptr;
        dst.data = dst.row(-place.top) - place.left * layout.elements;
    }
    repeatedBorder(layout, src, dst, place, what == Repeat::Edges ? RoiSize{1, 1} : place.src);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define CONST_BORDER(tag, layout) \
    QRAI_ENTRY qraiCopyConstBorder_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize srcSize, t_##tag* pDst, int dstStep, \
                                                       RoiSize dstSize, int top, int left, PerChannel<layout, t_##tag> value) \
    { \
        return copyConstBorder(layout, wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), {srcSize, dstSize, top, left}, \
                               wordsOf(constants<t_##tag>(value))); \
    }
#define REPEATED_BORDER(name, what, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize srcSize, t_##tag* pDst, int dstStep, \
                                                RoiSize dstSize, int top, int left) \
    { \
        return copyRepeatedBorder(layout, wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), {srcSize, dstSize, top, left}, what); \
    } \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left) \
    { \
        return copyRepeatedBorder(layout, wordsOf<const t_##tag>(pSrcDst, srcDstStep), wordsOf(pSrcDst, srcDstStep), \
                                  {srcSize, dstSize, top, left}, what); \
    }

#define ALL_LAYOUTS(tag) \
    C1_C3_C4_AC4(CONST_BORDER, tag) \
    C1_C3_C4_AC4(REPEATED_BORDER, CopyReplicateBorder, Repeat::Edges, tag)

ALL_LAYOUTS(8u)
ALL_LAYOUTS(16s)
ALL_LAYOUTS(16u)
ALL_LAYOUTS(32s)
ALL_LAYOUTS(32f)
REPEATED_BORDER(CopyWrapBorder, Repeat::Source, 32s, C1)
REPEATED_BORDER(CopyWrapBorder, Repeat::Source, 32f, C1)
