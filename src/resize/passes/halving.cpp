/// Bytes at half their size in both directions. The area average and linear interpolation both make the mean of four samples: all
/// sums are exact, and their quarters need no floats.
#include "resize/passes/passes.hpp"

namespace qrai::resize {
namespace {

/// A tie goes up if the quarter would be odd otherwise, or if tiesGoUp is 1.
QRAI_INLINE uint8_t quarterOf(uint16_t sum, uint16_t tiesGoUp)
{
    return static_cast<uint8_t>(static_cast<uint16_t>(sum + 1 + ((sum >> 2 | tiesGoUp) & 1)) >> 2);
}

template <int channels>
[[gnu::noinline]] void halveRow(uint8_t* __restrict to, const uint8_t* upper, const uint8_t* lower, ptrdiff_t width, uint16_t tiesGoUp)
{
    if constexpr (channels == 1) {
        const auto pair = [](const uint8_t* bytes) { return (load<uint16_t>(bytes) & 0xFF) + (load<uint16_t>(bytes) >> 8); };
        for (ptrdiff_t x = 0; x < width; ++x) to[x] = quarterOf(pair(upper + 2 * x) + pair(lower + 2 * x), tiesGoUp);
    } else {
        // It is faster to make a mean at every pixel of the source, and to keep every other one. Pixels of three bytes are moved
        // with a fourth, which the next one overwrites.
        constexpr ptrdiff_t most = 256;
        uint8_t means[2 * most * channels];
        for (; width > 0; width -= most) {
            const ptrdiff_t last = std::min(width, most) - 1;
            for (ptrdiff_t i = 0; i < (2 * last + 1) * channels; ++i)
                means[i] = quarterOf(upper[i] + upper[i + channels] + lower[i] + lower[i + channels], tiesGoUp);
#pragma GCC unroll 4
            for (ptrdiff_t x = 0; x < last; ++x) std::memcpy(to + x * channels, means + 2 * x * channels, channels == 3 ? 4 : channels);
            std::memcpy(to + last * channels, means + 2 * last * channels, channels);
            to += (last + 1) * channels;
            upper += 2 * (last + 1) * channels;
            lower += 2 * (last + 1) * channels;
        }
    }
}

/// Makes a job from the pairs of pixels and of rows that begin there.
template <class Job> void halve(const Job& job, int64_t left, int64_t top)
{
    const Image<const uint8_t> src{job.src.row(static_cast<ptrdiff_t>(top)) + job.sampling.offset(left), job.src.step};
    withChannels(job.sampling, [&](auto channels) {
        for (ptrdiff_t y = 0; y < job.rows.count; ++y)
            halveRow<channels>(job.dst.row(y), src.row(2 * y), src.row(2 * y + 1), job.columns.count, !job.store.tiesToEven);
    });
}

}  // namespace

bool averageByHalving(const Averaging<uint8_t>& job)
{
    if (!job.columns.halves || !job.rows.halves || !job.sampling.isDense() || job.scale != 0.25 || job.store.lift != 0.5) return false;
    const int64_t left = job.columns.cell(0).pixels.first, top = job.rows.cell(0).pixels.first;
    const auto isInside = [](const CellAxis& axis, int64_t first) {
        return axis.source.holds({first, first + 2 * int64_t{axis.count} - 1});
    };
    if (!isInside(job.columns, left) || !isInside(job.rows, top)) return false;
    halve(job, left, top);
    return true;
}

bool resampleByHalving(const Resampling<uint8_t>& job)
{
    const auto halves = [](const Axis<float>& axis) {
        for (int i = 0; i < axis.count; ++i)
            if (*axis.weightsOf(i) != 0.5f || axis.firstTap(i) != axis.firstTap(0) + 2 * int64_t{i}) return false;
        return axis.source.holds(axis.tapsOf({0, axis.count}));
    };
    if (!job.sampling.isDense() || job.store.lift != 0.5 || !halves(job.columns) || !halves(job.rows)) return false;
    halve(job, job.columns.firstTap(0), job.rows.firstTap(0));
    return true;
}

}  // namespace qrai::resize
