/// The nearest-neighbour resize: each pixel of the destination is a copy of one of the source.
#pragma once

#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// The axes have one tap and no weights. The images don't overlap. T is a Word: uint8_t, uint16_t or uint32_t.
template <class T>
void copyNearest(Sampling sampling, Image<T> dst, Image<const T> src, const Axis<float>& columns, const Axis<float>& rows);

}  // namespace qrai::resize
