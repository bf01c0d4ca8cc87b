/// Exponentials of rows of floats, for the families that build weights from them.
#pragma once

#include <cstddef>

namespace qrai {

/// Sets each element of dst to e to the power of the same element of src, which may be the same row. How the last bit is
/// rounded depends on where an element stands, so that a row has to come as a whole.
void exponentials(std::ptrdiff_t count, float* dst, const float* src);

}  // namespace qrai
