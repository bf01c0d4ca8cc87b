/// Reverses a row of pixels.
#pragma once

#include "core/rows.hpp"
#include "core/vector.hpp"

namespace qrai {

/// Copies count pixels in reverse order; of each pixel's bytes, only the first `moved` are written. Reading forwards and
/// writing backwards is faster than the opposite.
template <int bytes, int moved = bytes> void reversePixels(const void* src, void* dst, ptrdiff_t count)
{
    const auto* from = static_cast<const uint8_t*>(src);
    auto* to = static_cast<uint8_t*>(dst) + count * bytes;
    if constexpr (picksFast) {
        SixteenBytes places, kept;
        for (int i = 0; i < 16; ++i) {
            const int fromEnd = 15 - i, byte = bytes - 1 - fromEnd % bytes;
            places[i] = static_cast<uint8_t>(fromEnd / bytes * bytes + byte);
            kept[i] = byte < moved ? 0 : 255;
        }
        // A vector that its pixels don't fill reaches into the next one, which has to exist and is written later.
        constexpr ptrdiff_t pixels = 16 / bytes, next = 16 % bytes ? 1 : 0;
        for (; count >= pixels + next; count -= pixels, from += pixels * bytes, to -= pixels * bytes) {
            SixteenBytes reversed = pick(load<SixteenBytes>(from), places);
            if (moved < bytes) reversed = (reversed & ~kept) | (load<SixteenBytes>(to - 16) & kept);
            store(to - 16, reversed);
        }
    }
    for (; count > 0; --count, from += bytes) moveFew<moved>(to -= bytes, from);
}

}  // namespace qrai
