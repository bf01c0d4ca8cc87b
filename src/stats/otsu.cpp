/// The threshold that parts an image best into dark and bright, by Otsu's criterion.
#include <qrai/stats/threshold.h>

#include "core/entry.hpp"
#include "stats/values.hpp"

#include <limits>

namespace qrai {
namespace {

/// The last value of the dark class: the one for which the variance between the classes is greatest, and the lowest of several.
/// Which one that is can depend on the last bit of every step.
int bestThreshold(const uint64_t* counts)
{
    constexpr double epsilon = std::numeric_limits<float>::epsilon();  // a class with less of the image than this is empty
    double pixels = 0, sum = 0;
    for (int v = 0; v < 256; ++v) {
        pixels += counts[v];
        sum += (v + 0.5) * counts[v];
    }
    const double scale = 1 / pixels, mean = sum * scale;

    double dark = 0, darkSum = 0, greatest = 0;
    int best = 0;
    for (int v = 0; v < 256; ++v) {
        const double share = counts[v] * scale;
        dark += share;
        darkSum += share * (v + 0.5);
        const double bright = 1 - dark;
        if (std::min(dark, bright) < epsilon || std::max(dark, bright) > 1 - epsilon) continue;
        const double distance = darkSum / dark - (mean - darkSum) / bright;
        const double variance = bright * dark * distance * distance;
        if (variance > greatest) {
            greatest = variance;
            best = v;
        }
    }
    return best;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiComputeThreshold_Otsu_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pThreshold)
{
    const Image<const uint8_t> src{pSrc, srcStep};
    if (StatusCode bad =
            firstOf(nullPointer(pSrc, pThreshold), badSize(roiSize), onlyIf(rowsOverlap(C1, src, roiSize.width), StatusBadStep)))
        return bad;
    uint64_t counts[256];
    countValues(roiSize, src, 1, counts);
    *pThreshold = static_cast<uint8_t>(bestThreshold(counts));
    return StatusOk;
}
