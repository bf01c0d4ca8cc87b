/// The median filters that take each channel by itself: their checks, and which method serves which mask.
#include <qrai/filter/median.h>

#include "core/entry.hpp"
#include "core/type_codes.hpp"
#include "filter/bands.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"
#include "filter/median/methods.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Medians by the fastest method. Sources begin at the top left corner of the first window.
// ---------------------------------------------------------------------------------------------------------------------

template <class T> bool needsCounts(RoiSize mask) { return sizeof(T) == 2 && methodFor<T>(mask) == Method::histogram; }

/// Allocates nothing. Without memory for its counts a mask that needs them goes by bisection.
template <class T>
[[gnu::noinline]] void medians(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, uint32_t* counts = nullptr)
{
    // The median of one pixel is the pixel itself. This case has to be settled before methodFor():
    // hasNetwork() says yes to 1 x 1, but mediansByNetwork() has no entry for it and would end in
    // its assertion.
    if (areaOf(mask) == 1) {
        for (ptrdiff_t y = 0; y < roi.height; ++y) copyPixels(layout, dst.row(y), src.row(y), roi.width);
        return;
    }
    const Method method = methodFor<T>(mask);
    if (method == Method::network) return mediansByNetwork(layout, roi, dst, src, mask);
    // A compile-time test, because the column histograms take bytes only and the call wouldn't
    // compile for another T.
    if constexpr (sizeof(T) == 1)
        if (method == Method::columnHistograms) return mediansByColumnHistograms(layout, roi, dst, src, mask);
    // Bytes need no memory from the caller here. For 16-bit elements a null pointer for the counts
    // makes the mask fall through to bisection, which gives the same medians without them.
    if constexpr (std::is_integral_v<T>)
        if (method == Method::histogram && (sizeof(T) == 1 || counts)) return mediansByHistogram(layout, roi, dst, src, mask, counts);
    // What is left: floats without a network, 16-bit elements under middling masks or without
    // counts, and bytes under at most 2 * vectorBytes elements. With vectors of 64 bytes that is
    // 128 elements, within the 255 that bisection can count for bytes.
    mediansByBisection(layout, roi, dst, src, mask);
}

/// The medians of floats as a sequence of comparisons finds them.
template <class T> void comparedMedians(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, Comparisons comparisons)
{
    constexpr ptrdiff_t rows = 16;  // so few are still in the cache when they are looked at again
    // A height of 40 is done in bands of 16, 16 and 8 rows. The source of each band begins at the
    // window of its first row, so the windows of neighbouring bands read some of the same source
    // rows.
    for (ptrdiff_t y = 0; y < roi.height; y += rows) {
        const RoiSize band{roi.width, static_cast<int>(std::min(rows, roi.height - y))};
        const Image<T> to{dst.row(y), dst.step};
        const Image<const T> from{src.row(y), src.step};
        medians(layout, band, to, from, mask);
        // Has to come after medians(), whose results it corrects in place. It looks at the source
        // again, which is why source and destination mustn't overlap.
        settleUnordered(layout, band, to, from, mask, comparisons);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Rectangles whose pixels lie in memory
// ---------------------------------------------------------------------------------------------------------------------

/// Both sides have to be odd, and positive.
StatusCode badOddMask(RoiSize mask) { return onlyIf(mask.width % 2 != 1 || mask.height % 2 != 1, StatusMaskSizeBad); }

// The checks that the rectangle filters have in common. They judge the caller's own pointers and
// anchor, so they have to come before fromFirstWindow() moves the source.
template <class T> StatusCode check(Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    return firstOf(badSourceOrDestination(src, dst, roi), badOddMask(mask), badAnchor(mask, anchor));
}

/// A window of 2^29 elements or more counts as more than memory can hold, on every platform.
StatusCode hugeWindow(RoiSize mask) { return onlyIf(areaOf(mask) >= 1 << 29, StatusNoMemory); }

template <class T> StatusCode filterIntegers(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    // Only 16-bit elements have a limit on the window, as both of their general methods need less
    // than 2^32 elements in it. A mask of 23169 x 23169 still passes, one of 23171 x 23171 has
    // more than 2^29 elements and doesn't.
    if (StatusCode bad = firstOf(check(src, dst, roi, mask, anchor), onlyIf(sizeof(T) == 2, hugeWindow(mask)))) return bad;
    const Scratch<uint32_t> counts = needsCounts<T>(mask) ? scratch<uint32_t>(countsOf16Bits) : nullptr;
    // A null pointer can mean that no counts are needed or that there was no memory for them, so
    // the question is asked again. This filter reports the failure; it doesn't fall back on
    // bisection as the one with a border does.
    if (needsCounts<T>(mask) && !counts) return StatusNoMemory;
    medians(layout, roi, dst, fromFirstWindow(layout, src, anchor), mask, counts.get());
    return StatusOk;
}

/// Masks with a code go by comparisons, the others by the order of the bits.
template <class T> StatusCode filterOneChannel(Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    // Floats of four bytes have the limit that bisection sets for them. Doubles need none, since
    // bisection takes any number of those.
    if (StatusCode bad = firstOf(check(src, dst, roi, mask, anchor), onlyIf(sizeof(T) == 4, hugeWindow(mask)))) return bad;
    src = fromFirstWindow(C1, wholeElements(src), anchor);
    // The masks with a code are 3 x 1, 1 x 3, 3 x 3, 5 x 1, 1 x 5 and 5 x 5. A 3 x 5 mask has a
    // network too, but no code, so its NaNs and zeros stay in the order of their keys. For doubles
    // this split is a must: settleUnordered() takes them only under masks with a code.
    if (hasCode(mask)) comparedMedians<T>(C1, roi, wholeElements(dst), src, mask, Comparisons::ofPlainFilter);
    else medians(C1, roi, wholeElements(dst), src, mask);
    return StatusOk;
}

/// All masks go by comparisons.
StatusCode filterChannels(Layout layout, Image<const float> src, Image<float> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    // Each row is read for the whole width of the windows: 100 pixels under a mask 5 wide need
    // 104. The sum is taken in 64 bits, because it is formed before the sizes have been checked.
    const bool shortStep = rowsOverlap(layout, src, int64_t{roi.width} + mask.width - 1);
    if (StatusCode bad = firstOf(check(src, dst, roi, mask, anchor), onlyIf(shortStep, StatusBadStep), hugeWindow(mask))) return bad;
    src = fromFirstWindow(layout, wholeElements(src), anchor);
    comparedMedians(layout, roi, wholeElements(dst), src, mask, Comparisons::ofPlainFilter);
    return StatusOk;
}

// The callers work out the bytes from a mask that nobody has checked yet. The number is used only
// once the checks here have passed.
StatusCode reportForFloats(RoiSize roi, RoiSize mask, int channels, Size bytes, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badSize(roi), badOddMask(mask), badChannelCount(channels))) return bad;
    return report(bytes, pBufferSize);
}

// ---------------------------------------------------------------------------------------------------------------------
// Rows, columns, crosses, and a centre that counts more
// ---------------------------------------------------------------------------------------------------------------------

enum Shape { Horiz, Vert, Cross };

// For a side of 3 this gives 3 x 1, 1 x 3 or 3 x 3. For a cross it is the square around it.
RoiSize maskOf(Shape shape, int side) { return {shape == Vert ? 1 : side, shape == Horiz ? 1 : side}; }
// Width and height as two decimal digits: 3 x 1 is 31, 1 x 5 is 15, 5 x 5 is 55. The codes are
// distinct as long as the sides have one digit.
int codeOf(RoiSize mask) { return 10 * mask.width + mask.height; }

template <class T> StatusCode filterShape(Shape shape, Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int code)
{
    // Any code but that of side 3 is taken for side 5 at first, and the check below compares it
    // with the code of the mask that results. For Horiz, 51 gives 5 x 1 and passes, while 33 also
    // gives 5 x 1 and is turned down, as 33 isn't 51.
    const int side = code == codeOf(maskOf(shape, 3)) ? 3 : 5;
    const RoiSize mask = maskOf(shape, side);
    if (StatusCode bad = firstOf(badSourceOrDestination(src, dst, roi), onlyIf(code != codeOf(mask), StatusMaskSizeBad))) return bad;
    src = fromFirstWindow(layout, src, centreOf(mask));
    // A cross isn't a rectangle, so it has networks of its own. The other shapes have sides of at
    // most 5 and so always a network, which is why medians() gets no counts here.
    if (shape == Cross) crossMedians(layout, roi, dst, src, side);
    else medians(layout, roi, dst, src, mask);
    return StatusOk;
}

// The centre counts as often as the weight says, its eight neighbours once each. An odd weight
// makes the total odd, so that there is one element in the middle.
StatusCode filterWeighted(Image<const uint8_t> src, Image<uint8_t> dst, RoiSize roi, int weight)
{
    if (StatusCode bad = firstOf(badSourceOrDestination(src, dst, roi), onlyIf(weight < 1, StatusMedianWeightBad))) return bad;
    const bool isEven = weight % 2 == 0;
    // Takes one off an even weight: 4 becomes 3, and 2 becomes 1, the plain median. The image is
    // still filtered, and the status at the end tells the caller about the change.
    weight -= isEven;
    // From 9 copies on, the centre fills the middle whatever the neighbours are: of 17 sorted
    // elements, the ninth is always one of the 9. The mask is one pixel, so the source isn't moved
    // to a corner.
    if (weight > 8) medians(C1, roi, dst, src, {1, 1});  // the centre outweighs all its neighbours
    else if (weight == 1) medians(C1, roi, dst, fromFirstWindow(C1, src, {1, 1}), {3, 3});
    else weightedMedians(roi, dst, fromFirstWindow(C1, src, {1, 1}), weight);
    return onlyIf(isEven, StatusMedianWeightLowered);
}

// ---------------------------------------------------------------------------------------------------------------------
// Rectangles with a border
// ---------------------------------------------------------------------------------------------------------------------

/// Callers may rely on these sizes, also on the room for a window that nothing uses. The rest is enough for its padded rows.
Size borderBufferSize(RoiSize roi, RoiSize mask, int elementBytes)
{
    // A block is rounded up as a whole. Where each row has to be rounded by itself, the caller
    // asks for one row and multiplies.
    const auto block = [=](Size width, Size height) { return (width * height * elementBytes).roundedUp(32); };
    // The room is for floats whatever the element type is. A 7 x 7 mask adds 196 bytes, rounded up
    // to 224; a 5 x 5 mask adds none, as it has a code.
    const Size window = hasCode(mask) || areaOf(mask) == 1 ? Size(0) : (Size(areaOf(mask)) * sizeof(float)).roundedUp(32);
    const Size paddedWidth = coveredWidth(roi, mask), paddedHeight = coveredHeight(roi, mask);
    // The mask reaches across the whole image in at least one direction, so the size allows for
    // one padded copy of it all.
    if (mask.width >= roi.width || mask.height >= roi.height) return window + block(paddedWidth, paddedHeight);

    const Size halfWidth = mask.width / 2, halfHeight = mask.height / 2;
    // For 100 x 80 bytes under a 5 x 5 mask: five rows of 128, then 224 for two rows of 100
    // rounded together, then 160 for two columns of 80. That makes 1024, which counts twice below.
    const Size edges = block(roi.width, 1) * mask.height + block(roi.width, halfHeight) + block(halfWidth, roi.height);
    return window + edges * 2 + std::max(block(paddedWidth, halfHeight + mask.height), block(halfWidth + mask.width, paddedHeight));
}

StatusCode reportForBorder(RoiSize roi, RoiSize mask, int dataType, int channels, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badSize(roi), badOddMask(mask), badDataType<t_8u, t_16u, t_16s, t_32f>(dataType),
                                 onlyIf(channels != 1, StatusChannelCountBad)))
        return bad;
    // filterWithBorder() gets no size from its caller and works this one out again, so both have
    // to go on using the same function.
    return report(borderBufferSize(roi, mask, elementBytesOf(dataType)), pBufferSize);
}

/// Memory for the counts that the mask needs, where the buffer has room for them beside the rows of a window; or else null.
template <class T> uint32_t* takeCounts(WorkBuffer& work, RoiSize roi, RoiSize mask)
{
    // The counts take 69905 * 4 = 279620 bytes, far more than a small image's buffer has.
    const Size counts = Size(countsOf16Bits) * sizeof(uint32_t), rows = coveredWidth(roi, mask) * mask.height * sizeof(T);
    const bool fits = counts + rows <= work.room<char>(alignof(uint32_t));
    // Taking the counts without the room for both would leave too little for the rows. Null isn't
    // an error here: medians() then goes by bisection, or never needed counts.
    return needsCounts<T>(mask) && fits ? work.take<uint32_t>(countsOf16Bits) : nullptr;
}

template <class T>
StatusCode filterWithBorder(Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, int border, T value, void* buffer)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, buffer), badSize(roi), stepNotMultiple(src, dst), badOddMask(mask),
                                 onlyIf(badUnmirroredBorder(border), StatusBadArgument)))
        return bad;
    if (areaOf(mask) == 1 && src.data == dst.data) return StatusOk;
    const Size bytes = borderBufferSize(roi, mask, sizeof(T));
    // The size is reported through an int, so no caller can have been told a larger one.
    if (!bytes.fitsInt()) return StatusBadSize;

    WorkBuffer work(buffer, bytes);
    // Holds the address of the parameter, which lives until this function returns and thus through
    // all the bands.
    const Surroundings<T> around{.reach = reachOf(mask, centreOf(mask)), .border = border, .value = &value};
    // Comes before the bands, which work with what is left of the buffer. All bands share these
    // counts.
    uint32_t* const counts = takeCounts<T>(work, roi, mask);
    filterInBands(C1, roi, dst, src, around, work, [&](RoiSize band, Image<T> to, Image<const T> from) {
        if constexpr (std::is_floating_point_v<T>) comparedMedians(C1, band, to, from, mask, Comparisons::ofBorderFilter);
        else medians(C1, band, to, from, mask, counts);
    });
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The layout serves twice, as part of the name and as the value passed on: 8u with C1 makes
// qraiFilterMedian_8u_C1R. The element type has to be spelled out, since it can't be deduced from
// images in braces.
#define RECTANGLE(tag, layout) \
    QRAI_ENTRY qraiFilterMedian_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize dstRoiSize, \
                                                    RoiSize maskSize, ImagePoint anchor) \
    { \
        return filterIntegers<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, anchor); \
    }

// The shape comes first because the lists of layouts below pass it on ahead of the tag. It is both
// part of the name and a value of Shape.
#define SHAPE(shape, tag, layout) \
    QRAI_ENTRY qraiFilterMedian##shape##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, \
                                                             RoiSize dstRoiSize, int mask) \
    { \
        return filterShape<t_##tag>(shape, layout, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, mask); \
    }

#define WITH_BORDER(tag) \
    QRAI_ENTRY qraiFilterMedianBorder_##tag##_C1R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                  RoiSize maskSize, int borderKind, t_##tag borderValue, uint8_t* pBuffer) \
    { \
        return filterWithBorder<t_##tag>({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, borderKind, borderValue, pBuffer); \
    }

// The buffer parameter has no name: nothing reads it, so null is accepted.
#define FLOAT_CHANNELS(layout) \
    QRAI_ENTRY qraiFilterMedian_32f_##layout##R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, \
                                                RoiSize maskSize, ImagePoint anchor, uint8_t*) \
    { \
        return filterChannels(layout, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, anchor); \
    }

// Crosses are left out for C4, the other shapes have it.
#define INTEGERS(tag) \
    C1_C3_C4_AC4(RECTANGLE, tag) \
    C1_C3_C4_AC4(SHAPE, Horiz, tag) \
    C1_C3_C4_AC4(SHAPE, Vert, tag) \
    C1_C3_AC4(SHAPE, Cross, tag) \
    WITH_BORDER(tag)

INTEGERS(8u)
INTEGERS(16s)
INTEGERS(16u)
WITH_BORDER(32f)
FLOAT_CHANNELS(C3)
FLOAT_CHANNELS(C4)

QRAI_ENTRY qraiFilterMedian_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize,
                                    ImagePoint anchor)
{
    return filterOneChannel<float>({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, anchor);
}

QRAI_ENTRY qraiFilterMedian_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize,
                                    ImagePoint anchor, uint8_t* pBuffer)
{
    // A null buffer is refused ahead of all other faults, although the filter doesn't use the
    // buffer.
    if (StatusCode bad = nullPointer(pBuffer)) return bad;
    return filterOneChannel<double>({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, anchor);
}

QRAI_ENTRY qraiFilterMedianWeightedCenter3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize,
                                                    int weight)
{
    return filterWeighted({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, weight);
}

// Callers may rely on these two sizes, although the filters leave the buffer alone.

QRAI_ENTRY qraiFilterMedianGetBufferSize_32f(RoiSize roiSize, RoiSize maskSize, int channelCount, int* pBufferSize)
{
    // Four bytes for each element of the window: 100 for a 5 x 5 mask.
    return reportForFloats(roiSize, maskSize, channelCount, Size(areaOf(maskSize)) * sizeof(float), pBufferSize);
}

QRAI_ENTRY qraiFilterMedianGetBufferSize_64f(RoiSize roiSize, RoiSize maskSize, int channelCount, int* pBufferSize)
{
    // Grows with the area plus one: a 3 x 3 mask gives 10 * 136 = 1360 bytes.
    return reportForFloats(roiSize, maskSize, channelCount, (Size(areaOf(maskSize)) + 1) * 136, pBufferSize);
}

QRAI_ENTRY qraiFilterMedianBorderGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize)
{
    return reportForBorder(roiSize, maskSize, dataType, channelCount, pBufferSize);
}
