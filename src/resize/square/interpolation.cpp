/// The tables of the nearest pixel and of the kernels with two, four and six taps.
#include "resize/fixed_point.hpp"
#include "resize/nearest.hpp"
#include "resize/square/setup.hpp"
#include "resize/weights.hpp"

namespace qrai::resize::square {
namespace {

Axis<float> nearestAxis(const Mapping& mapping, WorkBuffer& work)
{
    int32_t* const indices = work.take<int32_t>(mapping.count);
    for (int i = 0; i < mapping.count; ++i)
        indices[i] = static_cast<int32_t>(std::clamp(mapping.centre(i, tolerance), 0.0, mapping.sourceLength - 1.0));
    return {.count = mapping.count, .taps = 1, .indices = indices};
}

/// What the weights of a position are made of: how far its centre lies behind that of the pixel before it.
template <class T> WeightOf<T> fractionOf(double centre, Method method)
{
    // The tolerance of the written area is any number of source pixels, even infinitely many, if the factor is small enough.
    const double fraction = std::isfinite(centre) ? centre - std::floor(centre) : 0;
    if (sizeof(T) == 1 && method.kind == InterpolationLinear) return fixedPointWeight(fraction);
    return static_cast<WeightOf<T>>(fraction);
}

template <class Weight> const Weight* weightsFor(const Mapping& mapping, Method method, const Weight* fractions, WorkBuffer& work)
{
    if (method.kind == InterpolationLinear) return fractions;
    const ptrdiff_t taps = 2 * method.reach(), period = mapping.period();
    const Cubic cubic = method.isCubic() ? Cubic::ofKind(method.kind) : Cubic();
    auto* const weights = work.take<Weight>(Size(mapping.count) * taps);
    for (ptrdiff_t i = 0; i < mapping.count; ++i) {
        auto* const own = weights + i * taps;
        if (i >= period && fractions[i] == fractions[i - period]) std::copy_n(own - period * taps, taps, own);
        else if (method.isCubic()) cubicWeights(cubic, fractions[i], own);
        else lanczosWeights(fractions[i], own);
    }
    return weights;
}

template <class T> Axis<WeightOf<T>> axisFor(const Mapping& mapping, Method method, WorkBuffer& work)
{
    const int reach = method.reach();
    auto* const indices = work.take<int32_t>(mapping.count);
    auto* const fractions = work.take<WeightOf<T>>(mapping.count);
    int leading = 0, trailing = 0;
    for (int i = 0; i < mapping.count; ++i) {
        const double centre = mapping.centre(i, 0.5);
        indices[i] = static_cast<int32_t>(std::clamp(std::floor(centre), -1.0, mapping.sourceLength - 1.0));
        fractions[i] = fractionOf<T>(centre, method);
        leading += centre < reach - 1;
        trailing += centre >= mapping.sourceLength - reach;
    }
    return {.count = mapping.count,
            .taps = 2 * reach,
            .indices = indices,
            .shift = 1 - reach,
            .weights = weightsFor(mapping, method, fractions, work),
            .isLinear = method.kind == InterpolationLinear,
            .source = mapping.source(),
            .leading = leading,
            .trailing = trailing};
}

}  // namespace

template <class T> void copyNearest(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work)
{
    using Bits = std::conditional_t<sizeof(T) == sizeof(uint64_t), uint64_t, Word<T>>;
    const Axis<float> columns = nearestAxis(setup.columns, work), rows = nearestAxis(setup.rows, work);
    for (const auto& [dst, src] : setup.planes)
        resize::copyNearest<Bits>(setup.sampling, {reinterpret_cast<Bits*>(dst.data), dst.step},
                                  {reinterpret_cast<const Bits*>(src.data), src.step}, columns, rows);
}

template <class T> void interpolate(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work)
{
    const auto columns = axisFor<T>(setup.columns, setup.method, work), rows = axisFor<T>(setup.rows, setup.method, work);
    for (const auto& [dst, src] : setup.planes) {
        const Resampling<T> job{
            .sampling = setup.sampling, .dst = dst, .src = src, .columns = columns, .rows = rows, .store = storeNudged, .mergesTaps = true};
        if constexpr (sizeof(T) == 1) columns.isLinear ? resampleInFixedPoint(job) : resample(job);
        else resample(job);
    }
}

#define INSTANTIATE(T) \
    template void copyNearest(const ResizeSqrPixelSetup<T>&, WorkBuffer); \
    template void interpolate(const ResizeSqrPixelSetup<T>&, WorkBuffer);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize::square
