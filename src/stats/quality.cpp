/// How much two images resemble each other.
#include <qrai/stats/quality.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "stats/reductions.hpp"

#include <bit>
#include <cmath>
#include <limits>

namespace qrai {
namespace {

// Compares two images, either with one index for each channel or with one value for each pixel.
// For the index, qualityIndex first takes the means of both images, then reads them again so that
// addRow can gather the deviations from those means, and last combines the two. The SSIM entry
// point needs no such passes, since its caller supplies images of local means. This epsilon is the
// smallest divisor the index accepts, and K1 and K2 must exceed it.
constexpr float epsilon = std::numeric_limits<float>::epsilon();

/// What the elements x and y of two channels deviate from their means: the sums of squares and products.
struct Deviations {
    double xx = 0;
    float yy = 0, xy = 0;
};

/// Adds the sums of a row. They and their totals are rounded to floats; only the squares of a single channel x are added up
/// as doubles.
template <class T> void addRow(Deviations& total, Layout layout, ptrdiff_t width, const T* x, float meanX, const T* y, float meanY)
{
    double xx = 0, yy = 0, xy = 0;
    for (ptrdiff_t i = 0; i < width; ++i) {
        // The subtraction is done in float and only its result is widened, so the squares below
        // are exact but the differences are rounded.
        const double dx = static_cast<float>(x[i * layout.elements]) - meanX, dy = static_cast<float>(y[i * layout.elements]) - meanY;
        xx += dx * dx;
        yy += dy * dy;
        xy += dx * dy;
    }
    // Rooting, rounding and squaring again is not a detour without effect: a sum of 2 comes back
    // as about 1.99999993.
    const double normX = static_cast<float>(std::sqrt(xx)), normY = static_cast<float>(std::sqrt(yy));
    total.xx += normX * normX;
    if (layout != C1) total.xx = static_cast<float>(total.xx);
    // Here the double sum is rounded after the addition, while xy is rounded before it and added
    // in float.
    total.yy = static_cast<float>(total.yy + normY * normY);
    total.xy += static_cast<float>(xy);
}

template <class T> StatusCode qualityIndex(Layout layout, Image<const T> src1, Image<const T> src2, RoiSize roi, float* indices)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, indices), badSize(roi), badStep(src1, src2))) return bad;
    // Three are enough for C1, C3 and AC4; a layout that works on four channels would overrun
    // them.
    double means1[3], means2[3];
    mean(layout, roi, src1, means1);
    mean(layout, roi, src2, means2);

    StatusCode status = StatusOk;
    for (int c = 0; c < layout.processed; ++c) {
        const double x = means1[c], y = means2[c];
        Deviations sums;
        for (ptrdiff_t row = 0; row < roi.height; ++row)
            addRow(sums, layout, roi.width, src1.row(row) + c, static_cast<float>(x), src2.row(row) + c, static_cast<float>(y));
        // The pixel count is left out because it would cancel. If both images hold the elements 1
        // and 3, the means are 2 and the sums about 2, which gives 4 * 2 * 2 * 2 / (4 * 8) = 1.
        const double divisor = (sums.xx + sums.yy) * (x * x + y * y);
        // The divisor is 0 if the channel is constant in both images or both means are 0. A NaN
        // fails this test too.
        if (divisor >= epsilon) {
            indices[c] = static_cast<float>(4 * double{sums.xy} * x * y / divisor);
        } else {
            indices[c] = std::bit_cast<float>(0xFFC00000);  // a NaN, the same on every processor
            // The other channels still get their index; one undefined channel is enough to change
            // the status of the call.
            status = StatusQualityIndexUndefined;
        }
    }
    return status;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define QUALITY_INDEX(tag, name, layout) \
    QRAI_ENTRY qraiQualityIndex_##name##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                     RoiSize roiSize, float* pQualityIndex) \
    { \
        return qualityIndex<t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, roiSize, pQualityIndex); \
    }

C1_C3_AC4(QUALITY_INDEX, 8u, 8u32f)
C1_C3_AC4(QUALITY_INDEX, 16u, 16u32f)
C1_C3_AC4(QUALITY_INDEX, 32f, 32f)

QRAI_ENTRY qraiSSIM_32f_C1R(const float* pMeanX, int meanXStep, const float* pMeanY, int meanYStep, const float* pMeanXX, int meanXXStep,
                            const float* pMeanYY, int meanYYStep, const float* pMeanXY, int meanXYStep, float* pDst, int dstStep,
                            RoiSize roiSize, float K1, float K2, int mode)
{
    const Image<const float> meanX{pMeanX, meanXStep}, meanY{pMeanY, meanYStep}, meanXX{pMeanXX, meanXXStep}, meanYY{pMeanYY, meanYYStep},
        meanXY{pMeanXY, meanXYStep};
    const Image<float> dst{pDst, dstStep};
    const bool usable = !(K1 <= epsilon || K2 <= epsilon) && mode >= 0 && mode <= 2;
    if (StatusCode bad = firstOf(nullPointer(meanX, meanY, meanXX, meanYY, meanXY, dst), badSize(roiSize),
                                 badStep(meanX, meanY, meanXX, meanYY, meanXY, dst), onlyIf(!usable, StatusBadArgument)))
        return bad;
    const double k1 = K1, k2 = K2;
    const auto similarity = [=](double x, double y, double xx, double yy, double xy) {
        // The product is doubled to match the two squares. With equal inputs both are the same,
        // and so are the two fractions' halves, which makes the result 1.
        const double squares = x * x + y * y, product = x * y + x * y;
        // K1 and K2 are added as they are, neither squared nor scaled. The brackets fix the order
        // of the additions, on which the last bits depend, and xy is added twice for the same
        // reason as xx and yy are added singly.
        return static_cast<float>((k1 + product) * (((k2 - product) + xy) + xy) / ((k1 + squares) * (((k2 - squares) + xx) + yy)));
    };
    mapElements(C1, roiSize, dst, similarity, meanX, meanY, meanXX, meanYY, meanXY);
    return StatusOk;
}
