/// Tap lists: kernels that are widened as much as the image is reduced, so that every pixel of the source counts.
#include "resize/resample.hpp"
#include "resize/square/setup.hpp"

namespace qrai::resize::square {
namespace {

constexpr int mostTaps = 1 << 20;  // of a position

/// The kernel as it lies on the source along one axis. Source pixel i stands at i here, not at i + 1/2.
class Footprints {
public:
    Footprints(const Mapping& mapping, Method method, bool forIntegers)
        : centres(mapping.centres(0)), kernel(Kernel::ofKind(method.kind)), radius(kernel.reach * std::max(mapping.inverse(), 1.0)),
          scale(1 / std::max(mapping.inverse(), 1.0)), forIntegers(forIntegers)
    {
    }

    bool areTooWide() const { return 2 * std::ceil(radius) + 1 > mostTaps; }
    int period() const { return centres.period(); }

    Extent tapsOf(int position) const
    {
        const double centre = centres.at(position), left = centre - radius;
        Extent taps{static_cast<int64_t>(left < 0 ? std::floor(left) : std::ceil(left)), static_cast<int64_t>(centre + radius)};

        // A tap beyond the kernel's reach matters only if it is an infinity or a NaN.
        if (forIntegers) {
            taps.first += distance(centre, taps.first) >= kernel.reach;
            taps.last -= distance(centre, taps.last) >= kernel.reach;
        }
        return taps;
    }

    /// The most taps of any position, rounded up: the resampler is fastest with even numbers.
    int longest() const
    {
        int64_t most = 0;
        for (int i = 0; i < centres.count; ++i) most = std::max(most, tapsOf(i).size());
        return static_cast<int>(most + most % 2);
    }

    /// Whether a position and a later one have their taps at the same distances. Those aren't rounded behind pixel 0.
    bool areAlike(int earlier, int later) const
    {
        const Extent one = tapsOf(earlier), other = tapsOf(later);
        const auto toFirst = [&](int position, Extent taps) { return centres.at(position) - static_cast<double>(taps.first); };
        return one.first >= 0 && one.size() == other.size() && toFirst(earlier, one) == toFirst(later, other);
    }

    template <class Weight> void weigh(int position, std::span<Weight> list) const
    {
        const double centre = centres.at(position);
        const Extent taps = tapsOf(position);
        const std::span<Weight> used = list.first(static_cast<std::size_t>(taps.size()));
        double sum = 0;
        int64_t tap = taps.first;
        for (Weight& kept : used) {
            const double weight = kernel(distance(centre, tap++)) * scale;
            kept = static_cast<Weight>(weight);
            sum += weight;
        }
        for (Weight& kept : used) kept = static_cast<Weight>(kept / sum) + 0;  // adding 0 keeps a zero from being noTap
        std::fill(list.begin() + used.size(), list.end(), noTap);
    }

private:
    double distance(double centre, int64_t tap) const { return std::abs(centre - static_cast<double>(tap)) * scale; }

    Centres centres;
    Kernel kernel;
    double radius, scale;
    bool forIntegers;
};

template <class Weight> struct TapListAxis {
    Axis<Weight> axis = {};
    Scratch<char> allocated;

    /// Lays the lists out in the buffer if there is room, and else in memory of their own. Returns whether they could be held.
    bool build(const Mapping& mapping, Method method, bool forIntegers, WorkBuffer& work)
    {
        const Footprints footprints(mapping, method, forIntegers);
        if (footprints.areTooWide()) return false;
        const int taps = footprints.longest();
        const Size weightCount = Size(mapping.count) * taps;
        const Size bytes = alignof(Weight) + weightCount * sizeof(Weight) + Size(mapping.count) * sizeof(int32_t);
        const bool fits = bytes <= work.room<char>();
        if (!fits) allocated = scratch<char>(bytes);
        if (!fits && !allocated) return false;

        WorkBuffer memory(fits ? work.take<char>(bytes) : allocated.get(), bytes);
        Weight* const weights = memory.take<Weight>(weightCount);
        int32_t* const indices = memory.take<int32_t>(mapping.count);
        const int64_t shift = mapping.sourceLength / 2;  // so that every index fits an int
        const auto listOf = [&](ptrdiff_t position) { return std::span<Weight>(weights + position * taps, taps); };
        for (int i = 0, period = footprints.period(); i < mapping.count; ++i) {
            indices[i] = static_cast<int32_t>(footprints.tapsOf(i).first - shift);
            if (i >= period && footprints.areAlike(i - period, i)) std::ranges::copy(listOf(i - period), listOf(i).begin());
            else footprints.weigh(i, listOf(i));
        }
        axis = {.count = mapping.count,
                .taps = taps,
                .indices = indices,
                .shift = shift,
                .weights = weights,
                .source = mapping.source(),
                .isRagged = !forIntegers};
        return true;
    }
};

}  // namespace

template <class T> StatusCode fillByTapLists(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work)
{
    constexpr bool forIntegers = std::is_integral_v<T>;
    TapListAxis<RealFor<T>> columns, rows;
    if (!columns.build(setup.columns, setup.method, forIntegers, work) || !rows.build(setup.rows, setup.method, forIntegers, work))
        return StatusNoMemory;
    for (const auto& [dst, src] : setup.planes)
        resample<T>({.sampling = setup.sampling,
                     .dst = dst,
                     .src = src,
                     .columns = columns.axis,
                     .rows = rows.axis,
                     .store = storeNudged,
                     .start = 0.0,
                     .roundsEveryRow = true});
    return StatusOk;
}

#define INSTANTIATE(T) template StatusCode fillByTapLists(const ResizeSqrPixelSetup<T>&, WorkBuffer);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize::square
