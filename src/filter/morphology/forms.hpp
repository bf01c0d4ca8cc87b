/// Which form finds the extremes under a mask: the cost decides, and whether the order shows in which pixels are compared.
#pragma once

#include "filter/morphology/any_order.hpp"

namespace qrai::morphology {

enum class Form {
    definition,
    anyOrder,  // where that gives the same bits
    inOrder    // of the definition, at a cost that hardly grows with the window
};

/// For dilation and erosion under a mask that has so many pixels and these runs, or none if there was no memory for them.
template <class T> Form formFor(const Task<T>&, std::span<const Run> runs, int64_t)
{
    return runs.empty() ? Form::definition : Form::anyOrder;
}
Form formFor(const Task<float>& task, std::span<const Run> runs, int64_t pixels);

/// For maxima and minima of rectangles.
Form formFor(const Task<float>& task);

}  // namespace qrai::morphology
