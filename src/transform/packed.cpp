/// Packed spectra and whole ones: complex images in both directions, and images of magnitudes and phases.
#include <qrai/transform/packed.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "transform/packed.hpp"
#include "transform/polar.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// To the packed layout
// ---------------------------------------------------------------------------------------------------------------------

/// The source is a complex image seen as its parts.
template <int channels, class T> StatusCode pack(Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst))) return bad;
    // A source pixel is 2 * channels reals wide, so with three channels the value at u = 4 starts
    // 24 reals into row v. Its parts go to one packed column but to two rows, reRow and imRow.
    const auto edge = [&](EdgeValue value) {
        const T* const parts = src.row(value.v) + 2 * channels * value.u;
        for (int c = 0; c < channels; ++c) {
            dst.row(value.reRow)[value.column * channels + c] = parts[2 * c];
            // For a real value both rows are the same, and this store would overwrite the real
            // part written just before. The imaginary part in the source is dropped then.
            if (!value.isReal()) dst.row(value.imRow)[value.column * channels + c] = parts[2 * c + 1];
        }
    };
    // Reads the left half of the source alone, since the right half of a conjugate symmetric
    // spectrum adds nothing. A width of 6 gives two pairs: source columns 1 and 2 fill packed
    // columns 1 to 4, and edge() fills columns 0 and 5.
    const auto pairs = [&](ptrdiff_t y) {
        constexpr int pair = 2 * channels;
        const T* const parts = src.row(y) + pair;
        T* const packed = dst.row(y) + channels;
        const ptrdiff_t length = ptrdiff_t{columnPairs(roi)} * pair;
        for (ptrdiff_t i = 0; i < length; i += pair)
            for (int c = 0; c < channels; ++c) {
                // The source has the two parts of each channel side by side, the packed row a
                // whole pixel of real parts before one of imaginary parts. With three channels,
                // the imaginary part of channel 1 moves from place 3 to place 4 of its pair.
                packed[i + c] = parts[i + 2 * c];
                packed[i + channels + c] = parts[i + 2 * c + 1];
            }
    };
    walkPacked(roi, edge, pairs);
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// From the packed layout. Each value that it holds gives two pixels: its own, and that of its conjugate at the mirrored place.
// ---------------------------------------------------------------------------------------------------------------------

/// The values themselves, in the manner of Magnitude and Phase.
template <class Complex, class T = Part<Complex>> struct Value {
    Complex operator()(T re, T im) const { return {re, im}; }
    Complex ofConjugate(T re, T im) const
    {
        // The lowest int32_t has no negative of its own type. Negated in 64 bits it is 2^31, which
        // the cast wraps back to the lowest value, without an overflow of signed numbers.
        if constexpr (std::is_floating_point_v<T>) return {re, -im};
        else return {re, static_cast<T>(-int64_t{im})};
    }
};

/// The pixels of count pairs of columns go forward from own, and those of their conjugates backward from mirrored.
template <int channels, class Dst, class T, class Measure>
void unpackPairs(ptrdiff_t count, Dst* own, Dst* mirrored, const T* pairs, const Measure measure)
{
    if constexpr (channels == 1 && std::is_same_v<Measure, Phase<float>>) {
        phasesOf(count, own, pairs);
        // This is what ofConjugate() gives for floats, where a zero turns its sign too, so one
        // arctangent serves both pixels. The two stretches can't meet: count pairs need a width of
        // at least 2 * count + 1.
        for (ptrdiff_t k = 0; k < count; ++k) mirrored[-k] = -own[k];
    } else if constexpr (channels == 1) {
        for (ptrdiff_t k = 0; k < count; ++k) {
            const T re = pairs[2 * k], im = pairs[2 * k + 1];
            own[k] = measure(re, im);
            mirrored[-k] = measure.ofConjugate(re, im);
        }
    } else {
        // Only the loop of one channel becomes vector code, so the parts are brought into its order.
        constexpr ptrdiff_t blockPairs = blockLength / (2 * channels);
        T parts[blockLength];
        Dst conjugates[blockLength / 2];
        for (ptrdiff_t first = 0; first < count; first += blockPairs) {
            // Both count single channels, not pairs. A channel has two parts, hence the factor of
            // 2 wherever they index pairs or parts.
            const ptrdiff_t length = std::min(blockPairs, count - first) * channels, offset = first * channels;
            for (ptrdiff_t i = 0; i < length; i += channels)
                for (int c = 0; c < channels; ++c) {
                    parts[2 * (i + c)] = pairs[2 * (offset + i) + c];
                    parts[2 * (i + c) + 1] = pairs[2 * (offset + i) + channels + c];
                }
            // The call for one channel writes its conjugates backward from the pointer it gets.
            // Starting at the last place in use, it fills conjugates exactly down to its first
            // element.
            Dst* const last = conjugates + length - 1;
            unpackPairs<1>(length, own + offset, last, parts, measure);
            // Pixels run backward in the image, but the channels within each still run forward. So
            // value i + c, which lies at last[-i - c], goes to channel c of the pixel that is i /
            // channels before the block's first mirrored one.
            for (ptrdiff_t i = 0; i < length; i += channels)
                for (int c = 0; c < channels; ++c) mirrored[c - offset - i] = last[-i - c];
        }
    }
}

template <int channels, class T, class Dst, class Measure>
StatusCode unpack(Image<const T> src, Image<Dst> dst, RoiSize roi, Measure measure)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst))) return bad;
    // Vertical frequencies repeat after the height, so -v lies in row height - v. Row 0 is its own
    // mirror, and without the exception it would lead to the row behind the image.
    const auto mirroredRow = [&](ptrdiff_t v) { return dst.row(v == 0 ? 0 : roi.height - v); };
    // The columns 0 and width / 2 are their own mirror images, so the conjugate changes its row
    // but keeps its column.
    const auto edge = [&](EdgeValue value) {
        for (int c = 0; c < channels; ++c) {
            const ptrdiff_t from = value.column * channels + c, to = value.u * channels + c;
            const T re = src.row(value.reRow)[from], im = value.isReal() ? 0 : src.row(value.imRow)[from];
            dst.row(value.v)[to] = measure(re, im);
            // A real value is its own conjugate at its own place, so a second store would replace
            // the first. For a negative float that would turn the phase from pi to -pi.
            if (!value.isReal()) mirroredRow(value.v)[to] = measure.ofConjugate(re, im);
        }
    };
    const auto pairs = [&](ptrdiff_t y) {
        // Points to the first channel of the last pixel. Column 1 of row y has its conjugate
        // there, column 2 in the pixel before it, and so on.
        Dst* const lastPixel = mirroredRow(y) + ptrdiff_t{roi.width - 1} * channels;
        unpackPairs<channels>(columnPairs(roi), dst.row(y) + channels, lastPixel, src.row(y) + channels, measure);
    };
    walkPacked(roi, edge, pairs);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define PACK(tag, layout) \
    QRAI_ENTRY qraiCplxExtendToPack_##tag##c##tag##_##layout##R(const t_##tag##c* pSrc, int srcStep, RoiSize srcSize, t_##tag* pDst, \
                                                                int dstStep) \
    { \
        return pack<layout.elements>(wordsOf(partsOf(pSrc), srcStep), wordsOf(pDst, dstStep), srcSize); \
    }

#define UNPACK(tag) \
    QRAI_ENTRY qraiPackToCplxExtend_##tag##tag##c_C1R(const t_##tag* pSrc, RoiSize srcSize, int srcStep, t_##tag##c* pDst, int dstStep) \
    { \
        return unpack<1, t_##tag, t_##tag##c>({pSrc, srcStep}, {pDst, dstStep}, srcSize, Value<t_##tag##c>()); \
    }

// The scale of 0 has no effect: for floats, neither measure uses its factor.
#define MEASURE(name, layout) \
    QRAI_ENTRY qrai##name##Pack_32f_##layout##R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize) \
    { \
        return unpack<layout.elements, float, float>({pSrc, srcStep}, {pDst, dstStep}, roiSize, name<float>(0)); \
    }

#define SCALED_MEASURE(name, tag, layout) \
    QRAI_ENTRY qrai##name##Pack_##tag##_##layout##RSfs(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                       int scaleFactor) \
    { \
        return unpack<layout.elements, t_##tag, t_##tag>({pSrc, srcStep}, {pDst, dstStep}, roiSize, name<t_##tag>(scaleFactor)); \
    }

C1_C3(PACK, 16s)
C1_C3(PACK, 32s)
C1_C3(PACK, 32f)

UNPACK(32s)
UNPACK(32f)

C1_C3(MEASURE, Magnitude)
C1_C3(SCALED_MEASURE, Magnitude, 16s)
C1_C3(SCALED_MEASURE, Magnitude, 32s)

C1_C3(MEASURE, Phase)
C1_C3(SCALED_MEASURE, Phase, 16s)
C1_C3(SCALED_MEASURE, Phase, 32s)
