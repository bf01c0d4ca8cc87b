/// The reduction of a whole image to the means of its cells, without a context.
#pragma once

#include "core/size.hpp"
#include "resize/plane.hpp"
#include "resize/tables.hpp"

namespace qrai::resize {

/// For uint8_t, uint16_t, int16_t and float. Neither axis enlarges. Halves are rounded away from zero.
template <class T> void superSample(Sampling sampling, Image<T> dst, Image<const T> src, const Lengths& columns, const Lengths& rows);

/// The size that callers are told for a buffer. They may rely on it, although superSample needs none.
Size superSamplingBufferSize(const Lengths& columns, const Lengths& rows, int channels);

}  // namespace qrai::resize
