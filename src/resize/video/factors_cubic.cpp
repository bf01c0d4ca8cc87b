/// The resize of packed 4:2:2 by factors, with the cubic through four samples. It is made of their differences, not of weights,
/// and so is no job for the resampler. Along the rows it is rounded to floats.
///
/// Luma and chroma go together here, in the order of the destination's bytes: each pass is then one loop over a row.
#include "resize/video/factors.hpp"

namespace qrai::resize::video {
namespace {

constexpr int taps = 4;

/// What the first, second and third difference of four samples count for at a place so far behind the second.
struct Terms {
    double first, second, third;

    static Terms at(double t)
    {
        const double second = t * 0.5 * (t + 1);
        return {t + 1, second, (t - 1) * second / 3};
    }

    /// The terms of these samples.
    template <class Number> Terms of(Number p0, Number p1, Number p2, Number p3) const
    {
        const Number d1 = p1 - p0, d2 = (p2 - p1) - d1, d3 = (p1 - 2 * p2 + p3) - d2;
        return {first * d1, second * d2, third * d3};
    }
};

/// Calls use(position, firstTap, terms) in order. Near its ends the four samples are the image's first or last.
template <class Use> void forEachPosition(const ScaledAxis& axis, Use use)
{
    axis.forEachPlaceBetweenEnds([&](int position, double place, int sample) {
        const int64_t second = std::clamp<int64_t>(sample, axis.image.first + 1, axis.image.last - 2);
        const double behind = sample == axis.image.last ? 2 : roundToFloat(place - static_cast<double>(second));
        use(position, static_cast<ptrdiff_t>(second - 1), Terms::at(behind));
    });
}

/// The pass along the rows. It has a table entry for each byte of a destination row.
class RowFilter {
public:
    explicit RowFilter(const Scaling& job)
        : bytes(2 * ptrdiff_t{job.columns[0].count}), offsets(scratch<ptrdiff_t>(bytes)), terms(scratch<double>(Size(bytes) * 3)),
          samples(scratch<uint32_t>(bytes))
    {
        if (!exists()) return;
        for (int p = 0; p < 2; ++p)
            forEachPosition(job.columns[p], [&, sampling = job.planes[p].sampling](int position, ptrdiff_t firstTap, Terms made) {
                for (int channel = 0; channel < sampling.channels; ++channel) {
                    const ptrdiff_t i = p + sampling.offset(position, channel);
                    offsets[i] = sampling.offset(firstTap);
                    terms[i] = made.first;
                    terms[bytes + i] = made.second;
                    terms[2 * bytes + i] = made.third;
                }
            });
    }

    bool exists() const { return offsets && terms && samples; }

    void operator()(float* __restrict line, const uint8_t* row) const
    {
        gather(row);
        const ptrdiff_t count = bytes;
        for (ptrdiff_t i = 0; i < count; ++i) {
            const auto tap = [&](int t) { return static_cast<int>(samples[i] >> 8 * t & 0xFF); };
            const Terms made = Terms{terms[i], terms[count + i], terms[2 * count + i]}.of(tap(0), tap(1), tap(2), tap(3));
            line[i] = static_cast<float>(((made.third + made.second) + made.first) + tap(0));
        }
    }

    const ptrdiff_t bytes;

private:
    /// Brings the four taps of each byte together in a word. Those of a luma lie in four pixels, those of the chroma in four pairs.
    void gather(const uint8_t* row) const
    {
        const ptrdiff_t* const from = offsets.get();
        uint32_t* const to = samples.get();
        for (ptrdiff_t i = 0, count = bytes; i < count; i += 4) {
            const SixteenBytes luma = SixteenBytes(Vector<uint64_t, 2>{load<uint64_t>(row + from[i]), load<uint64_t>(row + from[i + 2])});
            const SixteenBytes chroma = load<SixteenBytes>(row + from[i + 1]);
            store(to + i, shuffle(luma, chroma, [](int lane) {
                      const int byte = lane / taps, t = lane % taps;
                      return byte % 2 ? 16 + 4 * t + byte : 4 * byte + 2 * t;
                  }));
        }
    }

    Scratch<ptrdiff_t> offsets;  // of the pixel or the pair of the first tap
    Scratch<double> terms;       // all first ones, all second ones, all third ones
    Scratch<uint32_t> samples;
};

void blend(uint8_t* __restrict to, ptrdiff_t count, std::array<const float*, taps> lines, Terms terms)
{
    for (ptrdiff_t i = 0; i < count; ++i) {
        const Terms made = terms.of<double>(lines[0][i], lines[1][i], lines[2][i], lines[3][i]);
        const double sum = ((lines[0][i] + made.first) + made.second) + made.third;
        to[i] = saturate<uint8_t>(static_cast<int>(lifted<uint8_t>(sum, storeNudged)));
    }
}

}  // namespace

StatusCode scaleByCubic(const Scaling& job)
{
    const RowFilter filter(job);
    const Scratch<float> ring = scratch<float>(Size(filter.bytes) * taps);
    if (!filter.exists() || !ring) return StatusNoMemory;

    const Plane& whole = job.planes[0];
    const auto lineOf = [&](ptrdiff_t row) { return ring.get() + (row & (taps - 1)) * filter.bytes; };
    ptrdiff_t next = lowest<ptrdiff_t>;  // the rows before it have been filtered, or aren't needed
    forEachPosition(job.rows, [&](int y, ptrdiff_t top, Terms terms) {
        for (next = std::max(next, top); next < top + taps; ++next) filter(lineOf(next), whole.src.row(next));
        blend(whole.dst.row(y), filter.bytes, {lineOf(top), lineOf(top + 1), lineOf(top + 2), lineOf(top + 3)}, terms);
    });
    return StatusOk;
}

}  // namespace qrai::resize::video
