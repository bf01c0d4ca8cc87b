/// The nearest pixel, and the kernels with two, four and six taps.
#include "resize/fixed_point.hpp"
#include "resize/nearest.hpp"
#include "resize/square/setup.hpp"

namespace qrai::resize::square {
namespace {

// One index per position is taken from the buffer. It is passed by reference, so that the next
// axis takes its table from what this one has left.
Axis<float> nearestAxisFor(const Mapping& mapping, WorkBuffer& work)
{
    const Centres centres = mapping.centres(tolerance);
    int32_t* const indices = work.take<int32_t>(mapping.count);
    // The clamp comes before the cast, because a centre far outside the source may not fit into an
    // int32_t. In a source of 5 pixels, -0.7 becomes 0, 3.9 becomes 3 and 6.3 becomes 4.
    for (int i = 0; i < mapping.count; ++i) indices[i] = static_cast<int32_t>(std::clamp(centres.at(i), 0.0, mapping.sourceLength - 1.0));
    return nearestAxis(mapping.count, indices);
}

template <class T> Axis<RealFor<T>> axisFor(const Mapping& mapping, int kind, WorkBuffer& work)
{
    const Centres centres = mapping.centres(0.5);  // the resampler's pixel i stands at i
    if constexpr (sizeof(T) == 1)
        if (kind == InterpolationLinear) return fixedPointAxis(centres, work);
    return interpolationAxis<RealFor<T>>(kind, centres, work);
}

}  // namespace

template <class T> void fillByNearest(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work)
{
    using Bits = Word<T>;
    // Both tables are made once, columns first, and serve all planes.
    const Axis<float> columns = nearestAxisFor(setup.columns, work), rows = nearestAxisFor(setup.rows, work);
    for (const auto& [dst, src] : setup.planes)
        copyNearest<Bits>(setup.sampling, {reinterpret_cast<Bits*>(dst.data), dst.step},
                          {reinterpret_cast<const Bits*>(src.data), src.step}, columns, rows);
}

template <class T> void fillByKernel(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work)
{
    const auto columns = axisFor<T>(setup.columns, setup.method.kind, work), rows = axisFor<T>(setup.rows, setup.method.kind, work);
    for (const auto& [dst, src] : setup.planes) {
        const Resampling<T> job{
            .sampling = setup.sampling, .dst = dst, .src = src, .columns = columns, .rows = rows, .store = storeNudged, .mergesTaps = true};
        // This choice has to agree with axisFor, which makes fixed-point tables just for one-byte
        // samples and linear interpolation. Looking at the columns is enough, since both axes are
        // made for the same kind.
        if constexpr (sizeof(T) == 1) columns.isLinear ? resampleInFixedPoint(job) : resample(job);
        else resample(job);
    }
}

#define INSTANTIATE(T) \
    template void fillByNearest(const ResizeSqrPixelSetup<T>&, WorkBuffer); \
    template void fillByKernel(const ResizeSqrPixelSetup<T>&, WorkBuffer);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize::square
