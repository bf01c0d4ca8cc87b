/// The nearest-neighbour resize: each pixel of the destination is a copy of one of the source.
#pragma once

#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// The axes have one tap and no weights. The images don't overlap. T is an unsigned integer of the samples' size.
template <class T>
void copyNearest(Sampling sampling, Image<T> dst, Image<const T> src, const Axis<float>& columns, const Axis<float>& rows);

}  // namespace qrai::resize
