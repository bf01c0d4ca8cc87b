/// Rows that change places.
#include "transform/fourier/sorting.hpp"

#include <utility>

namespace qrai::fourier {

void sortRows(Way way, int height, FunctionRef<int(int)> slotOf, int reals, Image<float> dst, Image<const float> src, WorkBuffer work,
              RowCopy copy)
{
    // Row y of the source becomes row target[y].
    int* const target = work.take<int>(height);
    for (int k = 0; k < height; ++k) {
        if (way == Way::scrambling) target[k] = slotOf(k);
        else target[slotOf(k)] = k;
    }
    const auto natural = [way](int y, int to) { return way == Way::scrambling ? y : to; };

    if (src.data != dst.data) {
        for (int y = 0; y < height; ++y) copy(natural(y, target[y]), dst.row(target[y]), src.row(y));
        return;
    }

    // All rows of a cycle pass through its first place: each takes the place of the next, and sends that one there.
    constexpr int done = -1;
    for (int first = 0; first < height; ++first) {
        float* const row = dst.row(first);
        for (int y = first; target[y] != done;) {
            const int to = std::exchange(target[y], done);
            copy(natural(y, to), row, row);
            if (to != first) std::swap_ranges(row, row + reals, dst.row(to));
            y = to;
        }
    }
}

}  // namespace qrai::fourier
