/// The vectors that the fast forms compute with.
#pragma once

#include "core/vector.hpp"

namespace qrai::resize {

using Doubles = Vector<double>;
using Floats = Vector<float>;
using Ints = Vector<int32_t>;
using Shorts = Vector<int16_t>;
using Bytes = Vector<uint8_t>;

inline constexpr int doubleLanes = nativeLanes<double>, floatLanes = nativeLanes<float>;

/// The lower (0) or the upper (1) half of Floats or Ints.
template <int half, class V> QRAI_INLINE Doubles doublesOf(V v) { return convertLanes<double>(halfOf<half>(v)); }

/// A weight in every lane.
QRAI_INLINE Doubles widened(float weight) { return convertLanes<double>(broadcast<Vector<float, doubleLanes>>(weight)); }
QRAI_INLINE Doubles widened(double weight) { return broadcast<Doubles>(weight); }

}  // namespace qrai::resize
