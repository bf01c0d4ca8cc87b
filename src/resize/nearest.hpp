/// The nearest-neighbour resize: each pixel of the destination is a copy of one of the source.
#pragma once

#include "core/rows.hpp"
#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// The axes have one tap and no weights. The images don't overlap. T is an unsigned integer of the samples' size.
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
