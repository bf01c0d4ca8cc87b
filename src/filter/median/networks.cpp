/// The networks of integers, among them those of shapes that only they have.
#include "filter/median/networks.hpp"

namespace qrai {
namespace {

template <int side> struct Cross {
    // The square around the cross, so that the walk supplies all its rows. The corners are never
    // asked for.
    static constexpr RoiSize mask{side, side};

    template <class At> WRITTEN_OUT static auto medians(At at)
    {
        constexpr int centre = side / 2;
        const auto medianFrom = [&](int top) {
            const auto across = sorted<side>([&](int column) { return at(column, top + centre); });
            // Skips the centre, which the row already holds, so that it counts once. For a side of
            // 3 these are rows 0 and 2.
            const auto down = sorted<side - 1>([&](int i) { return at(centre, top + i + (i >= centre)); });
            // Both lists together have 2 * side - 1 elements: for a side of 5 that is 9, with the
            // median at index 4.
            return merged(across, down)[side - 1];
        };
        return std::array{medianFrom(0), medianFrom(1)};
    }
};

template <int weight> struct WeightedCentre {
    static constexpr RoiSize mask{3, 3};

    /// The centre is the median, unless all its copies lie to one side of the middle.
    template <class At> WRITTEN_OUT static auto medians(At at)
    {
        // With the centre's copies the window has 8 + weight elements. For a weight of 3 that is
        // 11, and the median has index 5.
        constexpr int centre = 4, middle = (8 + weight) / 2;
        const auto medianFrom = [&](int top) {
            const auto element = [&](int i) { return at(i % 3, top + i / 3); };
            const auto neighbours = sorted<8>([&](int i) { return element(i + (i >= centre)); });
            // Clamps the centre between two neighbours. With neighbours 1 to 8 and a weight of 3
            // the limits are 3 and 6: a centre of 4 stays, one of 9 gives 6. Both indices exist
            // only for weights up to 7.
            return lesser(greater(element(centre), neighbours[middle - weight]), neighbours[middle]);
        };
        return std::array{medianFrom(0), medianFrom(1)};
    }
};

}  // namespace

template <class T> void crossMedians(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, int side)
{
    if (side == 3) walk<T>(layout, roi, dst, src, Cross<3>());
    else walk<T>(layout, roi, dst, src, Cross<5>());
}

void weightedMedians(RoiSize roi, Image<uint8_t> dst, Image<const uint8_t> src, int weight)
{
    // Any weight but 3 and 5 is treated as 7, so callers have to settle the others first.
    if (weight == 3) walk<uint8_t>(C1, roi, dst, src, WeightedCentre<3>());
    else if (weight == 5) walk<uint8_t>(C1, roi, dst, src, WeightedCentre<5>());
    else walk<uint8_t>(C1, roi, dst, src, WeightedCentre<7>());
}

template void mediansByNetwork(Layout, RoiSize, Image<uint8_t>, Image<const uint8_t>, RoiSize);
template void mediansByNetwork(Layout, RoiSize, Image<int16_t>, Image<const int16_t>, RoiSize);
template void mediansByNetwork(Layout, RoiSize, Image<uint16_t>, Image<const uint16_t>, RoiSize);
// The body of crossMedians() is in this file, so other files can link only to the types listed
// here.
template void crossMedians(Layout, RoiSize, Image<uint8_t>, Image<const uint8_t>, int);
template void crossMedians(Layout, RoiSize, Image<int16_t>, Image<const int16_t>, int);
template void crossMedians(Layout, RoiSize, Image<uint16_t>, Image<const uint16_t>, int);

}  // namespace qrai
