/// The nearest-neighbour resize: each pixel of the destination is a copy of one of the source.
#pragma once

#include "core/function_ref.hpp"
#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// An axis of one tap and no weights.
inline Axis<float> nearestAxis(int count, const int32_t* indices, int64_t shift = 0, Extent source = {})
{
    return {.count = count, .taps = 1, .indices = indices, .shift = shift, .source = source};
}

inline ptrdiff_t nearestPixel(const Axis<float>& axis, int position)
{
    return static_cast<ptrdiff_t>(axis.source.nearest(axis.firstTap(position)));
}

/// The axes are such. The images don't overlap. T is an unsigned integer of the samples' size.
template <class T>
void copyNearest(Sampling sampling, Image<T> dst, Image<const T> src, const Axis<float>& columns, const Axis<float>& rows);

/// Columns that follow no order.
struct AnyColumns {
    int count;
    FunctionRef<ptrdiff_t(int position)> pixelOf;
    Extent readable;  // it holds all those pixels
};

template <class T>
void copyNearest(Sampling sampling, Image<T> dst, Image<const T> src, const AnyColumns& columns, const Axis<float>& rows);

}  // namespace qrai::resize
