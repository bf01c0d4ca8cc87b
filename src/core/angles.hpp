/// The angles of a whole row of points.
#pragma once

#include "core/types.hpp"

namespace qrai {

/// to[i] = angleOf(ys[i], xs[i]), to the bit, and up to four times as fast as that loop. The rows must not overlap.
void anglesOf(ptrdiff_t count, float* to, const float* ys, const float* xs);
void anglesOf(ptrdiff_t count, float* to, const int16_t* ys, const int16_t* xs);

}  // namespace qrai
