/// The rows of an image into their slots and out of them, for columns that are transformed where they lie.
#pragma once

#include "core/function_ref.hpp"
#include "core/image.hpp"
#include "core/memory.hpp"
#include "transform/fourier/order.hpp"

namespace qrai::fourier {

/// Copies the row that has place k in the natural order, and may change it on the way. Its two addresses may be the same.
using RowCopy = FunctionRef<void(int k, float* to, const float* from)>;

/// The copy that leaves so many reals as they are.
inline auto plainCopy(int reals)
{
    return [reals](int, float* to, const float* from) {
        if (to != from) std::copy_n(from, reals, to);
    };
}

/// Brings so many reals of each row k into row slotOf(k), or back; slotOf is asked for one k after the other. Each row is
/// copied once. The destination is the source or doesn't overlap it, and the work buffer has room for an int for each row.
void sortRows(Way way, int height, FunctionRef<int(int k)> slotOf, int reals, Image<float> dst, Image<const float> src, WorkBuffer work,
              RowCopy copy);

}  // namespace qrai::fourier
