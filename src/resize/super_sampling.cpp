/// Super-sampling in one call: the area average, over cells whose size is a float.
#include "resize/super_sampling.hpp"

#include <qrai/resize/super_sampling.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "resize/cells.hpp"
#include "resize/checks.hpp"

namespace qrai::resize {
namespace {

/// The cells of an axis. In each period they lie end to end from its start on, and have the ratio for their size as far as a float
/// holds it. None touches more pixels than exact ones would, or a pixel of the next period.
class RoundedCells {
public:
    explicit RoundedCells(const Lengths& lengths) : lengths(lengths), taps(superTapCount(lengths)), size(sizeFor(lengths)) {}

    Cell operator()(int position) const
    {
        const int phase = position % lengths.dstReduced;
        const int64_t start = int64_t{position / lengths.dstReduced} * lengths.srcReduced;
        const int64_t first = firstPixelOf(phase), last = firstPixelOf(phase + 1);
        const double lead = weightOfShare(static_cast<double>(first + 1) - phase * size);
        if (last >= lengths.srcReduced) return {{start + first, start + lengths.srcReduced - 1}, lead, 1};
        return {{start + first, start + last}, lead, weightOfShare((phase + 1) * size - static_cast<double>(last))};
    }

    /// It lasts as long as this object.
    CellAxis axis() const { return {.count = lengths.dstLength, .cell = *this, .halves = lengths.halves()}; }

private:
    /// Over more than 16,384 cells the excess of a float can add up to so much that the last ones would change a constant byte.
    static double sizeFor(const Lengths& lengths)
    {
        const double rounded = roundToFloat(lengths.ratio()), excess = rounded * lengths.dstReduced - lengths.srcReduced;
        return excess <= rounded / 1024 ? rounded : lengths.ratio();
    }

    int64_t firstPixelOf(int phase) const { return std::min(static_cast<int64_t>(phase * size), int64_t{phase} * (taps - 1)); }

    Lengths lengths;
    int taps;
    double size;
};

}  // namespace

template <class T> void superSample(Sampling sampling, Image<T> dst, Image<const T> src, const Lengths& columns, const Lengths& rows)
{
    const RoundedCells across(columns), down(rows);
    average<T>({sampling, dst, src, across.axis(), down.axis(), superScale(columns, rows), storeTiesAway});
}
template void superSample(Sampling, Image<uint8_t>, Image<const uint8_t>, const Lengths&, const Lengths&);

Size superSamplingBufferSize(const Lengths& columns, const Lengths& rows, int channels)
{
    const Size sums = Size(columns.srcLength).roundedUp(16) * channels, taps = Size(columns.dstReduced) * superTapCount(columns);
    return ((sums + Size(superTapCount(rows)) * 3 + 1) * rows.dstReduced + taps + taps.roundedUp(16)) * 4 + 64;
}

namespace {

/// An interleaved image is a single plane.
template <class T>
StatusCode superSamplePlanes(Layout layout, int planes, const T* const* src, int srcStep, RoiSize from, T* const* dst, int dstStep,
                             RoiSize to, const void* buffer)
{
    if (StatusCode bad = nullPointer(src, dst, buffer)) return bad;
    if (StatusCode bad = firstOf(nullPointerAmong(src, planes), nullPointerAmong(dst, planes),
                                 onlyIf(srcStep < 1 || dstStep < 1, StatusBadStep), badSize(from), badSize(to), enlarges(from, to)))
        return bad;
    for (int plane = 0; plane < planes; ++plane) {
        const Image<T> means{dst[plane], dstStep};
        const Image<const T> source{src[plane], srcStep};
        if (from.width == to.width && from.height == to.height)
            for (int y = 0; y < to.height; ++y) copyPixels(layout, means.row(y), source.row(y), to.width);
        else superSample(samplingOf(layout), means, source, {from.width, to.width}, {from.height, to.height});
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

QRAI_ENTRY qraiSuperSamplingGetBufSize(RoiSize srcSize, RoiSize dstSize, int channelCount, int* pBufferSize)
{
    if (StatusCode bad = firstOf(badSize(srcSize), badSize(dstSize), nullPointer(pBufferSize), enlarges(srcSize, dstSize),
                                 badChannelCount(channelCount)))
        return bad;
    return report(superSamplingBufferSize({srcSize.width, dstSize.width}, {srcSize.height, dstSize.height}, channelCount), pBufferSize);
}

#define INTERLEAVED(tag, layout) \
    QRAI_ENTRY qraiSuperSampling_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize srcSize, t_##tag* pDst, int dstStep, \
                                                     RoiSize dstSize, uint8_t* pBuffer) \
    { \
        return superSamplePlanes(layout, 1, &pSrc, srcStep, srcSize, &pDst, dstStep, dstSize, pBuffer); \
    }

#define PLANAR(tag, planes) \
    QRAI_ENTRY qraiSuperSampling_##tag##_P##planes##R(const t_##tag* const* pSrc, int srcStep, RoiSize srcSize, t_##tag* const* pDst, \
                                                      int dstStep, RoiSize dstSize, uint8_t* pBuffer) \
    { \
        return superSamplePlanes(C1, planes, pSrc, srcStep, srcSize, pDst, dstStep, dstSize, pBuffer); \
    }

#define SUPER_SAMPLING(tag) \
    C1_C3_C4_AC4(INTERLEAVED, tag) \
    PLANAR(tag, 3) PLANAR(tag, 4)

SUPER_SAMPLING(8u)
SUPER_SAMPLING(16u)
SUPER_SAMPLING(16s)
SUPER_SAMPLING(32f)
