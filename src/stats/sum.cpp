/// Sums and means of the elements of an image.
#include <qrai/stats/sum.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"
#include "stats/reductions.hpp"

namespace qrai {
namespace {

// Adds up the elements of each channel and, for a mean, scales the sums by the number of pixels.
// The entry points hand sum or mean to checked, which tests the arguments before it calls either.
// Other operations call mean directly, so they must have done the checks themselves.
template <class T> void sum(Layout layout, RoiSize roi, Image<const T> src, double* sum)
{
    // Only the channels worked on are copied, so the caller's array needs no room for others.
    std::copy_n(sums(
                    layout, roi, [](int, T x) { return x; }, src)
                    .begin(),
                layout.processed, sum);
}

template <class T> using Statistic = void(Layout, RoiSize, Image<const T>, double*);

template <class T> StatusCode checked(Statistic<T>* statistic, Layout layout, Image<const T> src, RoiSize roi, double* result)
{
    if (StatusCode bad = firstOf(nullPointer(src, result), badSize(roi))) return bad;
    statistic(layout, roi, src, result);
    return StatusOk;
}

}  // namespace

template <class T> void mean(Layout layout, RoiSize roi, Image<const T> src, double* mean)
{
    // The result array holds the sums until they are scaled in place.
    sum(layout, roi, src, mean);
    // The width is converted before the multiplication, as 65536 * 65536 would overflow an int.
    const double pixels = double(roi.width) * roi.height;
    // The last bits depend on it: one channel is divided, several are multiplied by the reciprocal.
    if (layout == C1) *mean /= pixels;
    else
        for (int c = 0; c < layout.processed; ++c) mean[c] *= 1 / pixels;
}

// The header only declares the template, so a further element type needs a line here to link.
template void mean(Layout, RoiSize, Image<const uint8_t>, double*);
template void mean(Layout, RoiSize, Image<const uint16_t>, double*);
template void mean(Layout, RoiSize, Image<const int16_t>, double*);
template void mean(Layout, RoiSize, Image<const float>, double*);

}  // namespace qrai

using namespace qrai;

#define STATISTIC(hint, name, statistic, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, double* pResult hint()) \
    { \
        return checked(statistic<t_##tag>, layout, {pSrc, srcStep}, roiSize, pResult); \
    }

#define ALL_TYPES(name, statistic) \
    C1_C3_C4_AC4(STATISTIC, NO_HINT, name, statistic, 8u) \
    C1_C3_C4_AC4(STATISTIC, NO_HINT, name, statistic, 16u) \
    C1_C3_C4_AC4(STATISTIC, NO_HINT, name, statistic, 16s) \
    C1_C3_C4_AC4(STATISTIC, HINT, name, statistic, 32f)

ALL_TYPES(Sum, sum)
ALL_TYPES(Mean, mean)
