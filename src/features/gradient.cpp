/// Gradients: the two derivatives of an edge operator, their magnitude and their angle.
#include <qrai/features/gradient.h>

#include "core/angles.hpp"
#include "core/entry.hpp"
#include "core/trigonometry.hpp"
#include "core/type_codes.hpp"
#include "features/strongest.hpp"
#include "filter/checks.hpp"
#include "filter/fixed/walk.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// From derivatives to magnitudes
// ---------------------------------------------------------------------------------------------------------------------

/// The derivatives of bytes stay within 12240, so that neither magnitude needs saturation.
int16_t sumOfSizes(int16_t x, int16_t y) { return static_cast<int16_t>(std::abs(x) + std::abs(y)); }
float sumOfSizes(float x, float y) { return std::abs(x) + std::abs(y); }

/// The root in single precision may fall on the wrong side of a whole number, but then that number is the nearest either way.
int16_t length(int16_t x, int16_t y)
{
    // At most 2 * 12240 * 12240 = 299635200, which fits an int32_t but is more than a float can
    // hold exactly.
    const int32_t square = x * x + y * y;
    const auto root = static_cast<int32_t>(std::sqrt(static_cast<float>(square)));
    // Rounds to nearest without a fraction: the root is past root + 0.5 just when square exceeds
    // root * root + root. For 2 and 3, square is 13 and root 3; 13 > 12 gives 4. For 1 and 1, 2 >
    // 2 fails and it stays 1.
    return static_cast<int16_t>(root + (square > root * root + root));
}
float length(float x, float y) { return magnitude(x, y); }

// Any norm but L1 is taken as L2 here; gradients has rejected other codes by then if a magnitude
// is wanted.
template <class T> [[gnu::noinline]] void magnitudes(ptrdiff_t count, T* to, const T* gx, const T* gy, int norm)
{
    for (ptrdiff_t i = 0; i < count; ++i) to[i] = norm == NormKindL1 ? sumOfSizes(gx[i], gy[i]) : length(gx[i], gy[i]);
}

// ---------------------------------------------------------------------------------------------------------------------
// The walk over the image
// ---------------------------------------------------------------------------------------------------------------------

/// The type of gx, gy and the magnitude. It holds the derivatives of integers exactly.
template <class Src> using Derivative = std::conditional_t<sizeof(Src) == 1, int16_t, float>;

// Pairs the functions for the two derivatives with the height of their window. Choosing them at
// run time lets computeGradients serve all operators with one body for each source type.
template <class Src> struct Operator {
    int size;
    WindowFunction<Src, Derivative<Src>> gx, gy;

    // The kernel called vert yields gx and horiz yields gy. Only the size of vert is kept, so both
    // must have the same.
    template <const auto& vert, const auto& horiz> static Operator of()
    {
        return {vert.size, weighRow<vert, Src, Derivative<Src>>, weighRow<horiz, Src, Derivative<Src>>};
    }

    // The operators that a mask asks for.
    static Operator Prewitt(int) { return of<prewittVert, prewittHoriz>(); }
    static Operator Scharr(int) { return of<scharrVert, scharrHoriz>(); }
    // Any code but 5x5 gives the 3x3 operator, even an invalid one; gradients checks the code
    // afterwards against the size chosen here.
    static Operator Sobel(int mask) { return mask == MaskSize5x5 ? of<sobelVert5, sobelHoriz5>() : of<sobelVert3, sobelHoriz3>(); }
};

/// An image whose data is null isn't wanted.
template <class T> struct Outputs {
    Image<T> gx, gy, magnitude;
    Image<float> angle;
    // Read only where a magnitude is wanted, and checked only then.
    int norm;
};

// Goes down the image once, keeping the rows of the current window, and works along each row in
// blocks small enough for the local buffers. Within a block the derivatives come first, then for
// C3 the choice of a channel, then the magnitude and angle, which read the gx and gy just written.
template <class Src, class T>
void computeGradients(Layout layout, RoiSize roi, const Outputs<T>& out, PaddedRows<Src>& rows, Operator<Src> derive)
{
    // ofChannels takes the derivatives of all three channels before they are reduced to one per
    // pixel; unwanted stands in for a gx or gy that the caller left out.
    alignas(64) T ofChannels[2][fixedBlock<Src>], unwanted[2][fixedBlock<Src>];
    // The choice among channels, the magnitude and the angle each depend on both derivatives, even
    // if the caller wants just one of them or neither.
    const bool needsBoth = layout == C3 || out.magnitude.data || out.angle.data;
    FixedWindow<Src> window;
    // Negative y only fills the window. With a size of 3, y = -2 and -1 push rows -1 and 0; y = 0
    // then pushes row 1 and gives the first output. The last y pushes row roi.height, which lies
    // in the border.
    for (ptrdiff_t y = 1 - derive.size; y < roi.height; ++y) {
        window.push(rows[y + derive.size / 2]);
        for (ptrdiff_t x = 0, pixels; y >= 0 && x < roi.width; x += pixels) {
            // Blocks are counted in whole pixels, so that count stays within fixedBlock and no
            // pixel of three channels is split.
            pixels = std::min(fixedBlock<Src> / layout.elements, roi.width - x);
            T* const gx = out.gx.data ? out.gx.row(y) + x : unwanted[0];
            T* const gy = out.gy.data ? out.gy.row(y) + x : unwanted[1];
            const ptrdiff_t first = x * layout.elements, count = pixels * layout.elements;
            // One channel needs no choice and is written to its destination at once. Three go to
            // ofChannels, from where keepStrongest fills gx and gy.
            if (needsBoth || out.gx.data) derive.gx(window, first, layout.elements, count, layout == C1 ? gx : ofChannels[0]);
            if (needsBoth || out.gy.data) derive.gy(window, first, layout.elements, count, layout == C1 ? gy : ofChannels[1]);
            if (layout == C3) keepStrongest(pixels, gx, gy, ofChannels[0], ofChannels[1]);
            if (out.magnitude.data) magnitudes(pixels, out.magnitude.row(y) + x, gx, gy, out.norm);
            // gy comes before gx here, the reverse of the call above.
            if (out.angle.data) anglesOf(pixels, out.angle.row(y) + x, gy, gx);
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Arguments
// ---------------------------------------------------------------------------------------------------------------------

/// The first part has room for the padded rows of a window, the second for their boundary.
Size bufferSize(RoiSize roi, int mask, int elementBytes, int channels)
{
    const int size = sideOf(mask), shorter = std::min(roi.width, roi.height);
    // For a side of 3 and a region at least 4 wide and high, this is 2 + 1 = 3 rows. A region of
    // 640 x 480 single bytes then needs 642 * 3 = 1926 bytes, plus 640 * 2 * 2 = 2560 for the
    // second part, 4486 in all.
    const int rows = size - 1 + (shorter < 2 * (size - 1) ? shorter : size / 2);
    const Size padded = (Size(std::max(roi.width, roi.height)) + (size - 1)) * rows * channels * elementBytes;
    return padded + Size(roi.width) * 2 * (elementBytes == 1 ? sizeof(int16_t) : sizeof(float));
}

StatusCode reportBufferSize(RoiSize roi, int mask, int dataType, int channels, int* pBufferSize)
{
    if (StatusCode bad =
            firstOf(nullPointer(pBufferSize), badSize(roi), badMaskCode(mask), badDataType<t_8u, t_16u, t_16s, t_32f>(dataType),
                    onlyIf(channels != 1 && channels != 3, StatusChannelCountBad)))
        return bad;
    return report(bufferSize(roi, mask, elementBytesOf(dataType), channels), pBufferSize);
}

StatusCode badNorm(int norm) { return onlyIf(norm != NormKindL1 && norm != NormKindL2, StatusBadArgument); }

StatusCode badBorder(int border) { return onlyIf(badUnmirroredBorder(border), StatusBadArgument); }

// A null image passes, as it stands for an output that isn't wanted. For src that changes nothing,
// since gradients tests it for null as well.
template <class T> StatusCode badStepIfGiven(Image<T> image) { return onlyIf(image.data, firstOf(badStep(image), stepNotMultiple(image))); }

template <class Src, class T>
[[gnu::noinline]] StatusCode gradients(Layout layout, Operator<Src> derive, Image<const Src> src, const Outputs<T>& out, RoiSize roi,
                                       int mask, int border, const Src* value, void* buffer)
{
    // Computed before roi and mask have been checked; the buffer is set up with it only after all
    // the checks have passed.
    const Size bytes = bufferSize(roi, mask, sizeof(Src), layout.elements);
    // Norm and steps matter only for outputs that are given. The size of the operator decides
    // which mask codes are allowed, and the last check turns down regions whose buffer size
    // wouldn't fit the int that callers pass around.
    if (StatusCode bad = firstOf(nullPointer(src), badStepIfGiven(src), nullPointer(buffer), badStepIfGiven(out.gx), badStepIfGiven(out.gy),
                                 badStepIfGiven(out.magnitude), onlyIf(out.magnitude.data, badNorm(out.norm)), badStepIfGiven(out.angle),
                                 badSize(roi), badBorder(border), nullPointer(value),
                                 derive.size == 3 ? badSmallMaskCode(mask) : badMaskCode(mask), onlyIf(!bytes.fitsInt(), StatusBadSize)))
        return bad;
    WorkBuffer work(buffer, bytes);
    // The window reaches size / 2 rows and columns past each side of the region, and the border
    // has to supply those.
    PaddedRows<Src> rows = FixedBorder<Src>{border, value, &work}.rowsOf(layout, roi, src, nullptr, derive.size / 2);
    computeGradients(layout, roi, out, rows, derive);
    return StatusOk;
}

template <class Src, class T>
StatusCode sobelMagnitude(Image<const Src> src, Image<T> dst, RoiSize roi, int mask, int norm, int border, Src value, void* buffer)
{
    // These checks come in another order than those of gradients, which repeats most of them. They
    // stand first so that this function reports its own order of errors.
    if (StatusCode bad = firstOf(nullPointer(src, dst, buffer), badSize(roi), stepNotMultiple(src, dst), badMaskCode(mask), badNorm(norm),
                                 badBorder(border)))
        return bad;
    // Only the magnitude has data, so gx and gy are computed into scratch memory. The address of
    // value holds for the whole call, as it is a parameter of this function.
    return gradients<Src, T>(C1, Operator<Src>::Sobel(mask), src, {{}, {}, dst, {}, norm}, roi, mask, border, &value, buffer);
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiGradientVectorGetBufferSize(RoiSize roiSize, int mask, int dataType, int channelCount, int* pBufferSize)
{
    return reportBufferSize(roiSize, mask, dataType, channelCount, pBufferSize);
}

QRAI_ENTRY qraiFilterSobelGetBufferSize(RoiSize roiSize, int mask, int normKind, int srcType, int dstType, int channelCount,
                                        int* pBufferSize)
{
    // The destination type follows from the source: bytes give 16s, the others 32f. It is checked
    // together with the norm, but neither affects the size.
    const bool toWords = srcType == DataType8u && dstType == DataType16s;
    const bool toFloats = isOneOf(srcType, DataType16s, DataType16u, DataType32f) && dstType == DataType32f;
    if (StatusCode bad = firstOf(badMaskCode(mask), badNorm(normKind), onlyIf(!toWords && !toFloats, StatusDataTypeBad),
                                 onlyIf(channelCount != 1, StatusChannelCountBad)))
        return bad;
    return reportBufferSize(roiSize, mask, srcType, channelCount, pBufferSize);
}

// `name` selects both the name of the entry point and the function of Operator. `layouts` is only
// part of the name, where C3C1 stands for three channels in and one out, while `layout` is what
// the code works with.
#define GRADIENT(name, tag, Src, T, layouts, layout) \
    QRAI_ENTRY qraiGradientVector##name##_##tag##_##layouts##R( \
        const Src* pSrc, int srcStep, T* pGx, int gxStep, T* pGy, int gyStep, T* pMagnitude, int magnitudeStep, float* pAngle, \
        int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, PerChannel<layout, Src> value, uint8_t* pBuffer) \
    { \
        const Outputs<T> out{{pGx, gxStep}, {pGy, gyStep}, {pMagnitude, magnitudeStep}, {pAngle, angleStep}, normKind}; \
        return gradients<Src>(layout, Operator<Src>::name(mask), {pSrc, srcStep}, out, roiSize, mask, borderKind, constants(value), \
                              pBuffer); \
    }

#define SOBEL_MAGNITUDE(tag, Src, T) \
    QRAI_ENTRY qraiFilterSobel_##tag##_C1R(const Src* pSrc, int srcStep, T* pDst, int dstStep, RoiSize roiSize, int mask, int normKind, \
                                           int borderKind, Src borderValue, uint8_t* pBuffer) \
    { \
        return sobelMagnitude<Src, T>({pSrc, srcStep}, {pDst, dstStep}, roiSize, mask, normKind, borderKind, borderValue, pBuffer); \
    }

#define ALL_OPERATORS(tag, Src, T) \
    GRADIENT(Prewitt, tag, Src, T, C1, C1) \
    GRADIENT(Prewitt, tag, Src, T, C3C1, C3) \
    GRADIENT(Scharr, tag, Src, T, C1, C1) \
    GRADIENT(Scharr, tag, Src, T, C3C1, C3) \
    GRADIENT(Sobel, tag, Src, T, C1, C1) \
    GRADIENT(Sobel, tag, Src, T, C3C1, C3) \
    SOBEL_MAGNITUDE(tag, Src, T)

// T must be the Derivative of Src, because the window functions write straight into the outputs of
// that type.
ALL_OPERATORS(8u16s, t_8u, t_16s)
ALL_OPERATORS(16s32f, t_16s, t_32f)
ALL_OPERATORS(16u32f, t_16u, t_32f)
ALL_OPERATORS(32f, t_32f, t_32f)
