/// Edge operators: Prewitt, Scharr, Sobel and Roberts, with their neighbourhood in memory or with borders.
#include <qrai/filter/edges.h>
#include <qrai/filter/edges_border.h>

#include "core/entry.hpp"
#include "core/type_codes.hpp"
#include "filter/fixed/walk.hpp"

#include <span>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The order of their sums of floats, from the left or from the top
// ---------------------------------------------------------------------------------------------------------------------

constexpr auto fall3 = [](auto a, auto, auto c) { return a - c; };
constexpr auto rise3 = [](auto a, auto, auto c) { return c - a; };
constexpr auto bend3 = [](auto a, auto b, auto c) { return a + c - b - b; };
constexpr auto scharr = [](auto a, auto b, auto c) { return 10.0 * b + 3.0 * (a + c); };
constexpr auto fall5 = [](auto a, auto b, auto, auto d, auto e) { return a - e + (b - d) + (b - d); };
constexpr auto rise5 = [](auto a, auto b, auto c, auto d, auto e) { return fall5(e, d, c, b, a); };
constexpr auto bend5 = [](auto a, auto, auto c, auto, auto e) { return bend3(a, c, e); };
constexpr auto sum14641 = [](auto a, auto b, auto c, auto d, auto e) { return a + e + 4.0 * (b + d) + 6.0 * c; };

// The functions with borders have orders of their own.
constexpr auto sum111EndsFirst = [](auto a, auto b, auto c) { return a + c + b; };
constexpr auto sum121MiddleLast = [](auto a, auto b, auto c) { return a + c + 2.0 * b; };
constexpr auto sum121MiddleFirst = [](auto a, auto b, auto c) { return 2.0 * b + a + c; };

// clang-format off
template <const auto& kernel> struct InFloatsWithBorder;
template <> struct InFloatsWithBorder<prewittHoriz> : Separable<3, sum111,           rise3,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<prewittVert>  : Separable<3, fall3,            sum111EndsFirst,   LastRow::unrounded> {};
template <> struct InFloatsWithBorder<scharrHoriz>  : Separable<3, scharr,           rise3,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<scharrVert>   : Separable<3, rise3,            scharr,            LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelHoriz3>  : Separable<3, sum121MiddleLast, rise3,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelVert3>   : Separable<3, fall3,            sum121MiddleFirst, LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelHoriz5>  : Separable<5, sum14641,         rise5,             LastRow::unrounded> {};
template <> struct InFloatsWithBorder<sobelVert5>   : Separable<5, fall5,            sum14641,          LastRow::unrounded> {};

}  // namespace

template <> struct InFloats<prewittHoriz>      : Separable<3, sum111,   rise3> {};
template <> struct InFloats<prewittVert>       : Separable<3, fall3,    sum111> {};
template <> struct InFloats<scharrHoriz>       : Separable<3, scharr,   rise3> {};
template <> struct InFloats<scharrVert>        : Separable<3, rise3,    scharr> {};
template <> struct InFloats<sobelHoriz3>       : Separable<3, sum121,   rise3> {};
template <> struct InFloats<sobelVert3>        : Separable<3, fall3,    sum121EndsFirst> {};
template <> struct InFloats<sobelHorizSecond3> : Separable<3, sum121,   bend3> {};
template <> struct InFloats<sobelVertSecond3>  : Separable<3, bend3,    sum121EndsFirst> {};
template <> struct InFloats<sobelCross3>       : Separable<3, fall3,    rise3> {};
template <> struct InFloats<sobelHoriz5>       : Separable<5, sum14641, rise5> {};
template <> struct InFloats<sobelVert5>        : Separable<5, fall5,    sum14641> {};
template <> struct InFloats<sobelHorizSecond5> : Separable<5, sum14641, bend5> {};
template <> struct InFloats<sobelVertSecond5>  : Separable<5, bend5,    sum14641> {};
template <> struct InFloats<sobelCross5>       : Separable<5, fall5,    rise5> {};
// clang-format on

namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Roberts: a pixel less its neighbour on a diagonal, in the row above
// ---------------------------------------------------------------------------------------------------------------------

constexpr int upperLeft = -1, upperRight = 1;

/// A difference of floats is the same whether it is rounded to float at once or to double first.
template <class Dst, class Src> Dst difference(Src pixel, Src neighbour)
{
    if constexpr (std::is_floating_point_v<Src>) return pixel - neighbour;
    else if constexpr (std::is_unsigned_v<Dst>) return std::max(pixel, neighbour) - neighbour;
    else return saturate<Dst>(pixel - neighbour);
}

template <class Src, class Dst> [[gnu::noinline]] void differences(ptrdiff_t count, Dst* to, const Src* pixels, const Src* neighbours)
{
    for (ptrdiff_t i = 0; i < count; ++i) to[i] = difference<Dst>(pixels[i], neighbours[i]);
}

template <class T> StatusCode roberts(int side, Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = badImages(src, dst, roi)) return bad;
    src = asAddressed<T>(src);
    const Image<const T> neighbours{src.row(-1) + side * layout.elements, src.step};
    mapRows(layout, roi, asAddressed<T>(dst), &differences<T, T>, src, neighbours);
    return StatusOk;
}

template <class Src, class Dst> struct RobertsFilter {
    int side;

    StatusCode apply(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, FixedBorder<Src> border) const
    {
        PaddedRows<Src> rows = border.rowsOf(layout, roi, src, dst.data, 1);
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            const Src* const above = rows[y - 1] + 1;
            differences(roi.width, dst.row(y), rows[y] + 1, above + side);
        }
        return StatusOk;
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// With borders
// ---------------------------------------------------------------------------------------------------------------------

/// A pixel whose window reaches beyond what lies in memory of a row, and where in that part it finds each of its columns.
struct PixelAtEdge {
    static constexpr ptrdiff_t nowhere = -1;  // a column of the border's constant

    ptrdiff_t x;
    ptrdiff_t places[largestFixedSize];

    static PixelAtEdge of(const BorderAxis& columns, ptrdiff_t x, int size)
    {
        PixelAtEdge pixel{x, {}};
        for (int i = 0; i < size; ++i) {
            const ptrdiff_t column = x - size / 2 + i;
            pixel.places[i] = columns.isConstant(column) ? nowhere : columns.source(column) - columns.first;
        }
        return pixel;
    }
};

template <const auto& kernel, class Src, class Dst> Dst weighAtEdge(const FixedWindow<Src>& window, const PixelAtEdge& pixel, Src constant)
{
    return weighWindow<kernel, Dst>(
        [&](int x, int y) { return pixel.places[x] == PixelAtEdge::nowhere ? constant : window.row(y, kernel.size)[pixel.places[x]]; });
}

/// These filters are so fast that a padded copy of each row would add a third to their time. So they take of a row only what
/// lies in memory, and the pixels at its ends go by the definition.
template <class Src, class Dst> struct IntegerFilterWithBorder {
    int size;
    WindowFunction<Src, Dst> weigh;
    Dst (*weighAtEdge)(const FixedWindow<Src>& window, const PixelAtEdge& pixel, Src constant);

    [[gnu::noinline]] StatusCode apply(Layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, FixedBorder<Src> border) const
    {
        const int radius = size / 2;
        const BorderAxis columns(border.kind, roi.width, BorderSideLeft, radius, BorderSideRight, radius);
        const BorderSize reach{columns.first < 0 ? radius : 0, radius, columns.end > roi.width ? radius : 0, radius};
        PaddedRows<Src> rows(C1, roi, src, dst.data, {.reach = reach, .border = border.kind, .value = border.value}, border.work);

        // The windows of the pixels from first up to end lie in memory.
        const ptrdiff_t first = std::min(radius - reach.left, roi.width), end = std::max(columns.end - radius, first);
        PixelAtEdge atEdge[largestFixedSize - 1];
        const std::span others(atEdge, roi.width - (end - first));
        for (ptrdiff_t i = 0; i < std::ssize(others); ++i) others[i] = PixelAtEdge::of(columns, i < first ? i : end + i - first, size);

        FixedWindow<Src> window;
        for (ptrdiff_t y = 1 - size; y < roi.height; ++y) {
            window.push(rows[y + radius]);
            if (y < 0) continue;
            for (ptrdiff_t x = first, count; x < end; x += count) {
                count = std::min(fixedBlock<Src>, end - x);
                weigh(window, x - first, 1, count, dst.row(y) + x);
            }
            for (const PixelAtEdge& pixel : others) dst.row(y)[pixel.x] = weighAtEdge(window, pixel, *border.value);
        }
        return StatusOk;
    }
};

/// The first part has room for the padded rows of a window; the others for what a filter of floats keeps, on its boundary.
Size bufferSize(RoiSize roi, int mask, int elementBytes)
{
    constexpr int unit = 32;
    const int radius = mask == MaskSize3x3 ? 1 : 2;
    const Size rows = ((Size(std::max(roi.width, roi.height)) + 2 * radius) * (4 * radius - 1) * elementBytes).roundedUp(unit);
    if (elementBytes == 1) return rows + unit;
    const Size sides = ((Size(roi.width) + roi.height) * (2 * radius) * elementBytes).roundedUp(unit);
    const Size sums = (Size(roi.width) * sizeof(float)).roundedUp(unit) * (2 * radius);
    return rows + sides + sums + unit;
}

StatusCode reportBufferSize(RoiSize roi, int mask, int srcType, int dstType, int channels, int* pBufferSize)
{
    const bool knownTypes = dstType == DataType16s ? srcType == DataType8u || srcType == DataType16s  //
                                                   : srcType == DataType32f && dstType == DataType32f;
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badSize(roi), badMask(mask), onlyIf(!knownTypes, StatusDataTypeBad),
                                 onlyIf(channels != 1, StatusChannelCountBad)))
        return bad;
    return report(bufferSize(roi, mask, elementBytesOf(srcType)), pBufferSize);
}

template <const auto& kernel, class Src, class Dst> constexpr auto borderFilter()
{
    if constexpr (std::is_floating_point_v<Src>) return FloatFilter::of<InFloatsWithBorder<kernel>>();
    else return IntegerFilterWithBorder<Src, Dst>{kernel.size, weighRow<kernel, Src, Dst>, weighAtEdge<kernel, Src, Dst>};
}

template <const auto& kernel3, const auto& kernel5, class Src, class Dst> auto borderFilter(int mask)
{
    return mask == MaskSize3x3 ? borderFilter<kernel3, Src, Dst>() : borderFilter<kernel5, Src, Dst>();
}

/// The filter is the one that the mask asks for, unless the mask is wrong.
template <class Src, class Dst, class Filter>
StatusCode filterWithBorder(Filter filter, StatusCode wrongMask, Image<const Src> src, Image<Dst> dst, RoiSize roi, int mask, int border,
                            Src value, void* buffer)
{
    const bool knownBorder =
        !badBorderKind(border, BorderKindConst, BorderKindReplicate, BorderKindMirror, BorderKindMirrorRepeat, BorderKindInMemory)
        && border == (border & 0xFF);
    const Size bytes = bufferSize(roi, mask, sizeof(Src));
    if (StatusCode bad = firstOf(nullPointer(src, dst, buffer), badSize(roi), stepNotMultiple(src, dst), wrongMask,
                                 onlyIf(!knownBorder, StatusBadArgument), onlyIf(!bytes.fitsInt(), StatusBadSize)))
        return bad;
    WorkBuffer work(buffer, bytes);
    return filter.apply(C1, roi, dst, src, {border, &value, &work});
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// ---------------------------------------------------------------------------------------------------------------------
// Neighbourhood in memory
// ---------------------------------------------------------------------------------------------------------------------

#define ROBERTS(name, side, tag, layout) \
    QRAI_ENTRY qraiFilter##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return roberts<t_##tag>(side, layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define SAME_TYPE(tag) \
    C1_C3_C4_AC4(ONE_MASK, PrewittHoriz, prewittHoriz, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, PrewittVert, prewittVert, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, SobelHoriz, sobelHoriz3, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, SobelVert, sobelVert3, tag, t_##tag, t_##tag) \
    C1_C3_AC4(ROBERTS, RobertsDown, upperLeft, tag) \
    C1_C3_AC4(ROBERTS, RobertsUp, upperRight, tag)

// Every mask but the small one means the large one.
#define ANY_MASK(name, kernel3, kernel5, tag, Src, Dst, layout) \
    QRAI_ENTRY qraiFilter##name##_##tag##_##layout##R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int mask) \
    { \
        return filterInMemory<kernel3, kernel5, Src, Dst>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, \
                                                          mask == MaskSize3x3 ? MaskSize3x3 : MaskSize5x5); \
    }

#define DERIVATIVES(MASKS, suffix, tag, Src, Dst) \
    MASKS(SobelHoriz##suffix, sobelHoriz3, sobelHoriz5, tag, Src, Dst, C1) \
    MASKS(SobelVert##suffix, sobelVert3, sobelVert5, tag, Src, Dst, C1) \
    MASKS(SobelHorizSecond, sobelHorizSecond3, sobelHorizSecond5, tag, Src, Dst, C1) \
    MASKS(SobelVertSecond, sobelVertSecond3, sobelVertSecond5, tag, Src, Dst, C1) \
    MASKS(SobelCross, sobelCross3, sobelCross5, tag, Src, Dst, C1) \
    ONE_MASK(ScharrHoriz, scharrHoriz, tag, Src, Dst, C1) \
    ONE_MASK(ScharrVert, scharrVert, tag, Src, Dst, C1)

SAME_TYPE(8u)
SAME_TYPE(16s)
SAME_TYPE(32f)
DERIVATIVES(TWO_MASKS, , 8u16s, t_8u, t_16s)
DERIVATIVES(TWO_MASKS, , 8s16s, t_8s, t_16s)
DERIVATIVES(ANY_MASK, Mask, 32f, t_32f, t_32f)

// ---------------------------------------------------------------------------------------------------------------------
// With borders
// ---------------------------------------------------------------------------------------------------------------------

#define WITH_BORDER(name, tag, Src, Dst, wrongMask, ...) \
    QRAI_ENTRY qraiFilter##name##Border_##tag##_C1R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int mask, \
                                                    int borderKind, Src borderValue, uint8_t* pBuffer) \
    { \
        return filterWithBorder<Src, Dst>(__VA_ARGS__, wrongMask(mask), {pSrc, srcStep}, {pDst, dstStep}, roiSize, mask, borderKind, \
                                          borderValue, pBuffer); \
    }

#define ALL_WITH_BORDER(tag, Src, Dst) \
    WITH_BORDER(SobelHoriz, tag, Src, Dst, badMask, borderFilter<sobelHoriz3, sobelHoriz5, Src, Dst>(mask)) \
    WITH_BORDER(SobelVert, tag, Src, Dst, badMask, borderFilter<sobelVert3, sobelVert5, Src, Dst>(mask)) \
    WITH_BORDER(ScharrHorizMask, tag, Src, Dst, badSmallMask, borderFilter<scharrHoriz, Src, Dst>()) \
    WITH_BORDER(ScharrVertMask, tag, Src, Dst, badSmallMask, borderFilter<scharrVert, Src, Dst>()) \
    WITH_BORDER(PrewittHoriz, tag, Src, Dst, badSmallMask, borderFilter<prewittHoriz, Src, Dst>()) \
    WITH_BORDER(PrewittVert, tag, Src, Dst, badSmallMask, borderFilter<prewittVert, Src, Dst>()) \
    WITH_BORDER(RobertsDown, tag, Src, Dst, badSmallMask, RobertsFilter<Src, Dst>{upperLeft}) \
    WITH_BORDER(RobertsUp, tag, Src, Dst, badSmallMask, RobertsFilter<Src, Dst>{upperRight})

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
BUFFER_SIZE(ScharrHorizMask, badSmallMask(mask))
BUFFER_SIZE(ScharrVertMask, badSmallMask(mask))
BUFFER_SIZE(PrewittHoriz, badSmallMask(mask))
BUFFER_SIZE(PrewittVert, badSmallMask(mask))
BUFFER_SIZE(RobertsDown, badSmallMask(mask))
BUFFER_SIZE(RobertsUp, badSmallMask(mask))
TYPED_BUFFER_SIZE(SobelHoriz, 8u16s, DataType8u, DataType16s)
TYPED_BUFFER_SIZE(SobelVert, 8u16s, DataType8u, DataType16s)
TYPED_BUFFER_SIZE(SobelHoriz, 32f, DataType32f, DataType32f)
TYPED_BUFFER_SIZE(SobelVert, 32f, DataType32f, DataType32f)
