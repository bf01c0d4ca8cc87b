/// The fast forms of the extremes under a mask in the order of reading, for floats that aren't ordinary. The next value is taken
/// unless the one that is held, at first the worst finite one, is better.
#pragma once

#include "filter/morphology/any_order.hpp"

namespace qrai::morphology {

template <class Better, class T> inline constexpr T worstFinite = std::clamp(Better::template first<T>, lowest<T>, highest<T>);

/// Under a mask that is set throughout, or under the runs, which come in the order of reading. They return StatusNoMemory with
/// nothing written.
template <class Better> StatusCode readRectangle(const Task<float>& task);
template <class Better> StatusCode readRuns(const Task<float>& task, std::span<const Run> runs);

}  // namespace qrai::morphology
