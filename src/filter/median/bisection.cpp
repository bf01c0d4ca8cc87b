/// Medians under any mask, by bisection.
#include "filter/median/bisection.hpp"

#include "core/rows.hpp"

namespace qrai {
namespace {

/// A lane of the Key's size has to be able to count the elements of a window.
template <class Key, class T>
[[gnu::flatten, gnu::noinline]] void walk(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask)
{
    // The counts in bisect are unsigned lanes as wide as a Key, and a larger area would make them
    // wrap.
    assert(std::cmp_less_equal(areaOf(mask), highest<std::make_unsigned_t<Key>>));
    // Counted by Key and not by T, so that Bits converts to a vector of Keys lane for lane even
    // where Key is the wider.
    constexpr ptrdiff_t lanes = nativeLanes<Key>;
    using Bits = Vector<KeyOf<T>, lanes>;
    const ptrdiff_t length = layout.rowLength(roi.width), count = std::min(lanes, length);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t next = 0; next < length; next += count) {
            // The last step moves back to end with the row and computes some medians twice: with
            // 16 lanes and a length of 20, the steps start at 0 and 4.
            const ptrdiff_t x = std::min(next, length - count);
            const auto keysAt = [&](ptrdiff_t column, ptrdiff_t row) {
                // A column is a whole pixel, so each lane stays within its own channel.
                const T* const from = src.row(y + row) + x + column * layout.elements;
                return convertLanes<Key>(translateKeys<T>(count == lanes ? load<Bits>(from) : load<Bits>(from, count)));
            };
            // Narrowing loses nothing, since a median is one of the window's own elements.
            // translateKeys serves both ways, so it has to be its own inverse.
            const Bits medians = translateKeys<T>(convertLanes<KeyOf<T>>(medianKeys<Vector<Key>>(mask, keysAt)));
            if (layout.keepsAlpha()) writeColours<sizeof(T)>(dst.row(y) + x, &medians, count / AC4.elements);
            else store(dst.row(y) + x, medians, count);
        }
}

}  // namespace

template <class T> void mediansByBisection(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask)
{
    // 255 x 257 is 65535 and still fits lanes of 16 bits; 256 x 256 is one too many and takes 32.
    if constexpr (sizeof(T) == 2)
        if (areaOf(mask) > highest<uint16_t>) return walk<int32_t>(layout, roi, dst, src, mask);
    // Bytes have no wider way out, so their masks may have 255 elements at most.
    walk<KeyOf<T>>(layout, roi, dst, src, mask);
}

template void mediansByBisection(Layout, RoiSize, Image<uint8_t>, Image<const uint8_t>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<int16_t>, Image<const int16_t>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<uint16_t>, Image<const uint16_t>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<float>, Image<const float>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<double>, Image<const double>, RoiSize);

}  // namespace qrai
