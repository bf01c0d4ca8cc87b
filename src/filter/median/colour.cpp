/// The median of colours: the pixel of a window that is nearest to all the others. Each lane is a pixel with a window of its own.
#include <qrai/filter/median.h>

#include "core/entry.hpp"
#include "core/vector.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"

namespace qrai {
namespace {

constexpr int channels = 3, longestSide = 5, largestArea = longestSide * longestSide;
constexpr ptrdiff_t blockPixels = 128;

/// The type of the distances, and that of their sums, which are exact for integers.
template <class T> using Distance = std::conditional_t<sizeof(T) == 1, int16_t, std::conditional_t<sizeof(T) == 2, int32_t, double>>;
template <class T> using Sum = std::conditional_t<std::is_integral_v<T>, Distance<T>, float>;
static_assert(largestArea * channels * highest<uint8_t> <= highest<Sum<uint8_t>>);

/// A row under the windows of a block, each channel by itself.
template <class T> struct SplitRow {
    template <int elements> [[gnu::noinline]] void split(ptrdiff_t count, const T* pixels)
    {
        for (ptrdiff_t x = 0; x < count; ++x)
            for (int channel = 0; channel < channels; ++channel) of[channel][x] = pixels[x * elements + channel];
    }

    Distance<T> of[channels][blockPixels + longestSide - 1];
};

/// For the windows from x on, the place of the first pixel whose distances from the others have the least sum. Places count
/// row by row, and in that order the distances are added.
template <int side, class T> auto nearestToAll(const SplitRow<T>* rows, ptrdiff_t x)
{
    constexpr int area = side * side;
    using Distances = Vector<Distance<T>>;
    using Sums = Vector<Sum<T>, lanesIn<Distances>>;
    Distances pixels[area][channels];
    for (int i = 0; i < area; ++i)
        for (int channel = 0; channel < channels; ++channel)
            pixels[i][channel] = load<Distances>(&rows[i / side].of[channel][x + i % side]);

    Sums sums[area] = {};
    for (int i = 0; i < area; ++i) {
        Sums own = sums[i];
        for (int j = i + 1; j < area; ++j) {
            const auto along = [&](int channel) {
                const Distances difference = pixels[i][channel] - pixels[j][channel];
                return difference < 0 ? -difference : difference;
            };
            const Sums distance = convertLanes<Sum<T>>(along(0) + along(1) + along(2));
            own += distance;
            sums[j] += distance;
        }
        sums[i] = own;
    }

    using Places = decltype(Sums{} < Sums{});
    Places places{};
    Sums least = sums[0];
    for (int i = 1; i < area; ++i) {
        places = sums[i] < least ? broadcast<Places>(i) : places;
        least = lesser(sums[i], least);
    }
    return places;
}

/// The source begins at the top left corner of the first window.
template <int side, class T> [[gnu::noinline]] void colourMedians(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src)
{
    constexpr ptrdiff_t lanes = nativeLanes<Distance<T>>;
    static_assert(blockPixels % lanes == 0);
    ptrdiff_t bytesTo[side * side];
    for (int i = 0; i < side * side; ++i) bytesTo[i] = i / side * src.step + layout.rowLength(i % side) * ptrdiff_t{sizeof(T)};

    SplitRow<T> rows[side] = {};
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t first = 0; first < roi.width; first += blockPixels) {
            const ptrdiff_t count = std::min(blockPixels, roi.width - first), start = first * layout.elements;
            for (int row = 0; row < side; ++row)
                if (layout == C3) rows[row].template split<C3.elements>(count + side - 1, src.row(y + row) + start);
                else rows[row].template split<AC4.elements>(count + side - 1, src.row(y + row) + start);

            LaneOf<decltype(nearestToAll<side>(rows, 0))> places[blockPixels];
            for (ptrdiff_t x = 0; x < count; x += lanes) store(places + x, nearestToAll<side>(rows, x));
            const T* const corners = src.row(y) + start;
            T* const medians = dst.row(y) + start;
            for (ptrdiff_t x = 0, i = 0; x < count; ++x, i += layout.elements)
                std::memcpy(medians + i, moveBytes(corners + i, bytesTo[places[x]]), channels * sizeof(T));
        }
}

template <class T> StatusCode filterColours(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int mask)
{
    if (StatusCode bad = firstOf(badSourceOrDestination(src, dst, roi), badMaskCode(mask))) return bad;
    if (mask == MaskSize3x3) colourMedians<3, T>(layout, roi, dst, fromFirstWindow(layout, src, {1, 1}));
    else colourMedians<5, T>(layout, roi, dst, fromFirstWindow(layout, src, {2, 2}));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define COLOUR(tag, layout) \
    QRAI_ENTRY qraiFilterMedianColor_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize dstRoiSize, \
                                                         int mask) \
    { \
        return filterColours<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, mask); \
    }

COLOUR(8u, C3)
COLOUR(8u, AC4)
COLOUR(16s, C3)
COLOUR(16s, AC4)
COLOUR(32f, C3)
COLOUR(32f, AC4)
