/// Edge operators that make the surroundings of their region themselves.
#include <qrai/filter/edges_border.h>

#include "core/entry.hpp"
#include "core/type_codes.hpp"
#include "filter/checks.hpp"
#include "filter/fixed/edges.hpp"
#include "filter/fixed/walk.hpp"

#include <span>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Floats: the order of their sums is not that of the functions without a border
// ---------------------------------------------------------------------------------------------------------------------

constexpr auto sum111EndsFirst = [](auto a, auto b, auto c) { return a + c + b; };
// The ends are added in their own type before 2.0 makes the rest double. Floats 16777216, 0, 1
// therefore give 16777216, as the 1 is lost in a + c.
constexpr auto sum121MiddleLast = [](auto a, auto b, auto c) { return a + c + 2.0 * b; };
// Starts with a double, so each addition is one of doubles: the same 16777216, 0, 1 give 16777217.
constexpr auto sum121MiddleFirst = [](auto a, auto b, auto c) { return 2.0 * b + a + c; };

// clang-format off
template <const auto& kernel> struct InFloatsWithBorder;
// The general template has no definition, so a kernel needs an entry here before borderFilter can
// use it for floats.
template <> struct InFloatsWithBorder<prewittHoriz> : Separable<3, sum111,           rise3,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<prewittVert>  : Separable<3, fall3,            sum111EndsFirst,   LastRow::unrounded> {};
template <> struct InFloatsWithBorder<scharrHoriz>  : Separable<3, scharr,           rise3,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<scharrVert>   : Separable<3, rise3,            scharr,            LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelHoriz3>  : Separable<3, sum121MiddleLast, rise3,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelVert3>   : Separable<3, fall3,            sum121MiddleFirst, LastRow::unrounded> {};
// The kernels of size 5 add in the same orders as without a border; they differ from those only in
// LastRow::unrounded.
template <> struct InFloatsWithBorder<sobelHoriz5>  : Separable<5, sum14641,         rise5,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelVert5>   : Separable<5, fall5,            sum14641,          LastRow::unrounded> {};
// clang-format on

// ---------------------------------------------------------------------------------------------------------------------
// Integers
// ---------------------------------------------------------------------------------------------------------------------

/// A pixel whose window reaches beyond what lies in memory of a row, and where in that part it finds each of its columns.
struct PixelAtEdge {
    // Can't be mistaken for a real place, since those count up from 0 at the first column in
    // memory.
    static constexpr ptrdiff_t nowhere = -1;  // a column of the border's constant

    // The column in the destination that the result goes to.
    ptrdiff_t x;
    // Only as many entries as the kernel is wide are filled in.
    ptrdiff_t places[largestFixedSize];

    // For a region 10 wide with nothing in memory beside it, x = 0 and size 3 cover columns -1, 0
    // and 1. Their places are nowhere, 0, 1 with a constant border, and 0, 0, 1 with a replicated
    // one.
    static PixelAtEdge of(const BorderAxis& columns, ptrdiff_t x, int size)
    {
        PixelAtEdge pixel{x, {}};
        for (int i = 0; i < size; ++i) {
            const ptrdiff_t column = x - size / 2 + i;
            // The rows in the window begin at columns.first, which is negative where the left side
            // lies in memory, so places are counted from there.
            pixel.places[i] = columns.isConstant(column) ? nowhere : columns.source(column) - columns.first;
        }
        return pixel;
    }
};

// Only columns are looked up here. Rows above and below the region are already made by the time
// they are in the window.
template <const auto& kernel, class Src, class Dst> Dst weighAtEdge(const FixedWindow<Src>& window, const PixelAtEdge& pixel, Src constant)
{
    return weighWindow<kernel, Dst>(
        [&](int x, int y) { return pixel.places[x] == PixelAtEdge::nowhere ? constant : window.row(y, kernel.size)[pixel.places[x]]; });
}

/// These filters are so fast that a padded copy of each row would add a third to their time. So they take of a row only what
/// lies in memory, and the pixels at its ends go by the definition.
template <class Src, class Dst> struct IntegerFilterWithBorder {
    int size;
    // Both functions are pointers so that one apply serves every kernel of a pair of types, and
    // both sizes have the same filter type.
    WindowFunction<Src, Dst> weigh;
    Dst (*weighAtEdge)(const FixedWindow<Src>& window, const PixelAtEdge& pixel, Src constant);

    // Slides a window of rows down the region. In each row the pixels whose windows lie in memory
    // go through weigh in blocks, and the few at the ends through weighAtEdge, with places that
    // are worked out once for the whole region.
    [[gnu::noinline]] StatusCode apply(Layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, FixedBorder<Src> border) const
    {
        const int radius = size / 2;
        const BorderAxis columns(border.kind, roi.width, BorderSideLeft, radius, BorderSideRight, radius);
        // Rows are always extended above and below, but to the left and right only where those
        // columns lie in memory. The others are left to PixelAtEdge.
        const BorderSize reach{columns.first < 0 ? radius : 0, radius, columns.end > roi.width ? radius : 0, radius};
        PaddedRows<Src> rows(C1, roi, src, dst.data, {.reach = reach, .border = border.kind, .value = border.value}, border.work);

        // The windows of the pixels from first up to end lie in memory.
        const ptrdiff_t first = std::min(radius - reach.left, roi.width), end = std::max(columns.end - radius, first);
        // At most radius pixels at each end, so size - 1 in all. A region 10 wide with radius 2
        // and nothing beside it has first = 2 and end = 8, which leaves 4. If it is too narrow for
        // a whole window, first equals end and each of its pixels is in here.
        PixelAtEdge atEdge[largestFixedSize - 1];
        const std::span others(atEdge, roi.width - (end - first));
        // Columns before first come first, then those from end on: in that example i = 0, 1, 2, 3
        // stand for x = 0, 1, 8, 9.
        for (ptrdiff_t i = 0; i < std::ssize(others); ++i) others[i] = PixelAtEdge::of(columns, i < first ? i : end + i - first, size);

        FixedWindow<Src> window;
        // Starts early to fill the window: with size 3, y = -2 and -1 push rows -1 and 0, and y =
        // 0 pushes row 1, which completes the window of the first row.
        for (ptrdiff_t y = 1 - size; y < roi.height; ++y) {
            window.push(rows[y + radius]);
            if (y < 0) continue;
            for (ptrdiff_t x = first, count; x < end; x += count) {
                count = std::min(fixedBlock<Src>, end - x);
                // x - first is the place of the leftmost column under the window of x: it is 0 at
                // first, whether the row begins at the region or radius columns before it.
                weigh(window, x - first, 1, count, dst.row(y) + x);
            }
            // The constant is passed for every kind of border, but is used only at places that are
            // nowhere.
            for (const PixelAtEdge& pixel : others) dst.row(y)[pixel.x] = weighAtEdge(window, pixel, *border.value);
        }
        return StatusOk;
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// Roberts, for all types
// ---------------------------------------------------------------------------------------------------------------------

template <class Src, class Dst> struct RobertsFilter {
    // Columns from a pixel to its neighbour in the row above, -1 or 1.
    int side;

    StatusCode apply(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, FixedBorder<Src> border) const
    {
        PaddedRows<Src> rows = border.rowsOf(layout, roi, src, dst.data, 1);
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            // The rows have one column of padding at the left, and + 1 steps over it, so that side
            // -1 still points into the row. It is one element, which is a pixel only in C1, the
            // layout that filterWithBorder passes. This row must stay valid while rows[y] is
            // fetched.
            const Src* const above = rows[y - 1] + 1;
            differences(roi.width, dst.row(y), rows[y] + 1, above + side);
        }
        return StatusOk;
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// Arguments
// ---------------------------------------------------------------------------------------------------------------------

/// The first part has room for the padded rows of a window; the others for what a filter of floats keeps, on its boundary.
Size bufferSize(RoiSize roi, int mask, int elementBytes)
{
    constexpr int unit = 32;
    const int radius = sideOf(mask) / 2;
    // For 100 x 50 pixels of 8u and a 3 x 3 mask this is 102 * 3 = 306 bytes, rounded up to 320;
    // the last unit makes the result 352.
    const Size rows = ((Size(std::max(roi.width, roi.height)) + 2 * radius) * (4 * radius - 1) * elementBytes).roundedUp(unit);
    // Goes by the size of an element and not by its type, so 16s gets the further parts as well.
    // The same region in 32f takes 1248 + 1216 + 832 + 32 = 3328 bytes.
    if (elementBytes == 1) return rows + unit;
    const Size sides = ((Size(roi.width) + roi.height) * (2 * radius) * elementBytes).roundedUp(unit);
    const Size sums = (Size(roi.width) * sizeof(float)).roundedUp(unit) * (2 * radius);
    return rows + sides + sums + unit;
}

StatusCode reportBufferSize(RoiSize roi, int mask, int srcType, int dstType, int channels, int* pBufferSize)
{
    // The pairs are the ones that the filters below exist for: 8u and 16s to 16s, and 32f to 32f.
    const bool knownTypes = dstType == DataType16s ? srcType == DataType8u || srcType == DataType16s  //
                                                   : srcType == DataType32f && dstType == DataType32f;
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badSize(roi), badMaskCode(mask), onlyIf(!knownTypes, StatusDataTypeBad),
                                 onlyIf(channels != 1, StatusChannelCountBad)))
        return bad;
    return report(bufferSize(roi, mask, elementBytesOf(srcType)), pBufferSize);
}

template <const auto& kernel, class Src, class Dst> constexpr auto borderFilter()
{
    if constexpr (std::is_floating_point_v<Src>) return FloatFilter::of<InFloatsWithBorder<kernel>>();
    else return IntegerFilterWithBorder<Src, Dst>{kernel.size, weighRow<kernel, Src, Dst>, weighAtEdge<kernel, Src, Dst>};
}

// Any code but that of the small mask gives the kernel of size 5, even a wrong one. That filter
// never runs, because filterWithBorder returns wrongMask first. Both branches must have the same
// type.
template <const auto& kernel3, const auto& kernel5, class Src, class Dst> auto borderFilter(int mask)
{
    return mask == MaskSize3x3 ? borderFilter<kernel3, Src, Dst>() : borderFilter<kernel5, Src, Dst>();
}

/// The filter is the one that the mask asks for, unless the mask is wrong.
template <class Src, class Dst, class Filter>
StatusCode filterWithBorder(Filter filter, StatusCode wrongMask, Image<const Src> src, Image<Dst> dst, RoiSize roi, int mask, int border,
                            Src value, void* buffer)
{
    // The second condition allows only the low eight bits, so 0x100 and negative values are
    // refused whatever badBorderKind makes of them.
    const bool knownBorder =
        !badBorderKind(border, BorderKindConst, BorderKindReplicate, BorderKindMirror, BorderKindMirrorRepeat, BorderKindInMemory)
        && border == (border & 0xFF);
    const Size bytes = bufferSize(roi, mask, sizeof(Src));
    // The order decides which code is reported when several arguments are wrong: a null pointer
    // comes before a bad size, and a bad step before a wrong mask.
    if (StatusCode bad = firstOf(nullPointer(src, dst, buffer), badSize(roi), stepNotMultiple(src, dst), wrongMask,
                                 onlyIf(!knownBorder, StatusBadArgument), onlyIf(!bytes.fitsInt(), StatusBadSize)))
        return bad;
    WorkBuffer work(buffer, bytes);
    // The border points to value and work, which live only until this function returns, so a
    // filter must not keep it.
    return filter.apply(C1, roi, dst, src, {border, &value, &work});
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The filter comes last, as variable arguments, because the commas between its template arguments
// would otherwise split it into several macro arguments.
#define WITH_BORDER(name, tag, Src, Dst, wrongMask, ...) \
    QRAI_ENTRY qraiFilter##name##Border_##tag##_C1R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int mask, \
                                                    int borderKind, Src borderValue, uint8_t* pBuffer) \
    { \
        return filterWithBorder<Src, Dst>(__VA_ARGS__, wrongMask(mask), {pSrc, srcStep}, {pDst, dstStep}, roiSize, mask, borderKind, \
                                          borderValue, pBuffer); \
    }

// The Roberts filters take no kernel from the mask, but it is still checked, and it sets the size
// of the buffer.
#define ALL_WITH_BORDER(tag, Src, Dst) \
    WITH_BORDER(SobelHoriz, tag, Src, Dst, badMaskCode, borderFilter<sobelHoriz3, sobelHoriz5, Src, Dst>(mask)) \
    WITH_BORDER(SobelVert, tag, Src, Dst, badMaskCode, borderFilter<sobelVert3, sobelVert5, Src, Dst>(mask)) \
    WITH_BORDER(ScharrHorizMask, tag, Src, Dst, badSmallMaskCode, borderFilter<scharrHoriz, Src, Dst>()) \
    WITH_BORDER(ScharrVertMask, tag, Src, Dst, badSmallMaskCode, borderFilter<scharrVert, Src, Dst>()) \
    WITH_BORDER(PrewittHoriz, tag, Src, Dst, badSmallMaskCode, borderFilter<prewittHoriz, Src, Dst>()) \
    WITH_BORDER(PrewittVert, tag, Src, Dst, badSmallMaskCode, borderFilter<prewittVert, Src, Dst>()) \
    WITH_BORDER(RobertsDown, tag, Src, Dst, badSmallMaskCode, RobertsFilter<Src, Dst>{upperLeft}) \
    WITH_BORDER(RobertsUp, tag, Src, Dst, badSmallMaskCode, RobertsFilter<Src, Dst>{upperRight})

ALL_WITH_BORDER(8u16s, t_8u, t_16s)
ALL_WITH_BORDER(16s, t_16s, t_16s)
ALL_WITH_BORDER(32f, t_32f, t_32f)

#define BUFFER_SIZE(name, firstCheck) \
    QRAI_ENTRY qraiFilter##name##BorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, \
                                                     int* pBufferSize) \
    { \
        if (StatusCode bad = firstCheck) return bad; \
        return reportBufferSize(roiSize, mask, srcType, dstType, channelCount, pBufferSize); \
    }

#define TYPED_BUFFER_SIZE(name, tag, srcType, dstType) \
    QRAI_ENTRY qraiFilter##name##GetBufferSize_##tag##_C1R(RoiSize roiSize, int mask, int* pBufferSize) \
    { \
        return reportBufferSize(roiSize, mask, srcType, dstType, 1, pBufferSize); \
    }

BUFFER_SIZE(SobelHoriz, StatusOk)
BUFFER_SIZE(SobelVert, StatusOk)
BUFFER_SIZE(ScharrHorizMask, badSmallMaskCode(mask))
BUFFER_SIZE(ScharrVertMask, badSmallMaskCode(mask))
BUFFER_SIZE(PrewittHoriz, badSmallMaskCode(mask))
BUFFER_SIZE(PrewittVert, badSmallMaskCode(mask))
BUFFER_SIZE(RobertsDown, badSmallMaskCode(mask))
BUFFER_SIZE(RobertsUp, badSmallMaskCode(mask))
TYPED_BUFFER_SIZE(SobelHoriz, 8u16s, DataType8u, DataType16s)
TYPED_BUFFER_SIZE(SobelVert, 8u16s, DataType8u, DataType16s)
TYPED_BUFFER_SIZE(SobelHoriz, 32f, DataType32f, DataType32f)
TYPED_BUFFER_SIZE(SobelVert, 32f, DataType32f, DataType32f)
