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
        const int64_t start = startOfPeriod(position), first = firstPixelOf(phase), last = firstPixelOf(phase + 1);
        const double lead = weightOfShare(static_cast<double>(first + 1) - phase * size);
        if (last >= lengths.srcReduced) return {{start + first, start + lengths.srcReduced - 1}, lead, 1};
        return {{start + first, start + last}, lead, weightOfShare((phase + 1) * size - static_cast<double>(last))};
    }

    int64_t startOfPeriod(int position) const { return int64_t{position / lengths.dstReduced} * lengths.srcReduced; }
    bool isNarrow(int position) const { return (*this)(position).pixels.size() < taps; }
    bool hasNarrowCells() const { return lengths.srcReduced % lengths.dstReduced > 1; }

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

/// All cells of a row count as equally wide. A narrower one is filled up with the first column of its period, at a weight of 0,
/// which makes a NaN of what isn't finite. The means of a row count as stored over its columns, from left to right: where one has
/// taken the place of that column by then, it is the mean that is multiplied.
void fillUpNarrowCells(const Averaging<float>& job, const RoundedCells& columns, int y)
{
    float* const means = job.dst.row(y);
    const ptrdiff_t count = job.sampling.span(job.columns.count);
    int areFinite = true;  // an int, for vector code
    for (ptrdiff_t i = 0; i < count; ++i) areFinite &= std::isfinite(means[i]);
    if (areFinite) return;

    const Cell rows = job.rows.cell(y);
    for (int x = 0; x < job.columns.count; ++x) {
        if (!columns.isNarrow(x)) continue;
        const int64_t start = columns.startOfPeriod(x);
        for (int channel = 0; channel < job.sampling.channels; ++channel) {
            const float filler = start < x ? means[job.sampling.offset(start, channel)] : averaged(job, {{start, start}}, rows, channel);
            if (!std::isfinite(filler)) means[job.sampling.offset(x, channel)] = std::numeric_limits<float>::quiet_NaN();
        }
    }
}

}  // namespace

template <class T> void superSample(Sampling sampling, Image<T> dst, Image<const T> src, const Lengths& columns, const Lengths& rows)
{
    const RoundedCells across(columns), down(rows);
    const Averaging<T> job{sampling, dst, src, across.axis(), down.axis(), superScale(columns, rows), storeTiesAway};
    average(job);
    if constexpr (std::is_floating_point_v<T>)
        if (across.hasNarrowCells())
            for (int y = 0; y < rows.dstLength; ++y) fillUpNarrowCells(job, across, y);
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
