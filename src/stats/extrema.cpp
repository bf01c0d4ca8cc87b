/// The smallest and the largest elements of an image, and where they are.
#include <qrai/stats/extrema.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

namespace qrai {
namespace {

/// The extreme of each channel. The image is taken in bands of rows; knowing the band that brought an extreme, its pixel
/// is found without another look at the whole image.
template <class Better, class T> class Extreme {
public:
    Extreme(Layout layout, RoiSize roi, Image<const T> src) : layout(layout), roi(roi), src(src) { best.fill(first); }

    // Bands have to come from top to bottom, since broughtBy is to name the earliest one that
    // holds the extreme.
    void take(int y, int rows)
    {
        // Once each processed channel has reached last, the remaining bands are skipped. This
        // needs last to be a value that no element can beat.
        const auto isLast = [](T value) { return value == Better::template last<T>; };
        if (std::all_of(best.begin(), best.begin() + layout.processed, isLast)) return;
        const Image<const T> band{src.row(y), src.step};
        const auto element = [](int, T x) { return x; };
        // The search starts afresh from first, not from best, so found describes this band alone.
        const ByChannel<T> found = extremes<Better>(layout, {roi.width, rows}, first, element, band);
        for (int c = 0; c < layout.processed; ++c)
            if (Better{}(best[c], found[c]) != best[c]) {
                // Only a real improvement gets here. If a minimum of 7 comes from the band at row
                // 0 and the band at row 17 has a 7 as well, broughtBy stays 0 and the first
                // position wins.
                best[c] = found[c];
                broughtBy[c] = y;
            }
    }

    /// The first pixel that holds the extreme, or the very first where all are NaNs.
    ImagePoint position(int c) const
    {
        // Rows above this band can't hold the extreme, or an earlier band would have brought it. A
        // channel that never improved on first is searched from the top.
        for (int y = broughtBy[c]; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x)
                if (at({x, y}, c) == best[c]) return {x, y};
        return {0, 0};
    }

    // The column is widened before the multiplication, so that the index of an element in a wide
    // row can't overflow an int.
    T at(ImagePoint pixel, int c) const { return src.row(pixel.y)[ptrdiff_t{pixel.x} * layout.elements + c]; }

    // Where best alone doesn't settle the result, the element is read from the image. With both
    // -0.0 and 0.0 as the minimum, the one that comes first is returned; with nothing but NaNs,
    // the NaN of the first pixel is.
    T value(int c) const
    {
        // Zeros have a sign, and NaNs leave what the search began with.
        const bool isKnown = std::is_integral_v<T> || (best[c] != 0 && best[c] != first);
        return isKnown ? best[c] : at(position(c), c);
    }

private:
    static constexpr T first = Better::template first<T>;

    Layout layout;
    RoiSize roi;
    Image<const T> src;
    ByChannel<T> best;
    // Zeros matter: they make position begin at the top row for a channel whose best was never
    // replaced.
    ByChannel<int> broughtBy{};
};

// Hands each band to all searches before moving on, so several extremes take one pass over the
// image.
template <class... Extreme> void scan(Layout layout, RoiSize roi, Extreme&... extreme)
{
    constexpr ptrdiff_t bandLength = 32768;  // so much that a band costs nothing, so little that searching one doesn't either
    // With 1920 elements in a row, a band has 32768 / 1920 = 17 rows. A row of 40000 would give 0,
    // and the loop below would never advance, hence at least 1. The width has to be above zero.
    const int most = static_cast<int>(std::max<ptrdiff_t>(bandLength / layout.rowLength(roi.width), 1));
    for (int y = 0, rows; y < roi.height; y += rows) {
        rows = std::min(most, roi.height - y);
        (extreme.take(y, rows), ...);
    }
}

template <class Better, class T> StatusCode extreme(Layout layout, Image<const T> src, RoiSize roi, T* value)
{
    if (StatusCode bad = firstOf(nullPointer(src, value), badSize(roi))) return bad;
    Extreme<Better, T> found(layout, roi, src);
    scan(layout, roi, found);
    for (int c = 0; c < layout.processed; ++c) value[c] = found.value(c);
    return StatusOk;
}

// Also reports where the extreme of each channel lies, as a column and row in pixels.
template <class Better, class T> StatusCode extreme(Layout layout, Image<const T> src, RoiSize roi, T* value, int* x, int* y)
{
    if (StatusCode bad = firstOf(nullPointer(src, value, x, y), badSize(roi))) return bad;
    Extreme<Better, T> found(layout, roi, src);
    scan(layout, roi, found);
    for (int c = 0; c < layout.processed; ++c) {
        const ImagePoint first = found.position(c);
        // Reading the value at the position found keeps the two consistent, also for NaNs and
        // signed zeros.
        value[c] = found.at(first, c);
        x[c] = first.x;
        y[c] = first.y;
    }
    return StatusOk;
}

// The two searches share the bands, but each stops by itself when its own channels can't improve
// any more.
template <class T> StatusCode both(Layout layout, Image<const T> src, RoiSize roi, T* min, T* max)
{
    if (StatusCode bad = firstOf(nullPointer(src, min, max), badSize(roi))) return bad;
    Extreme<Smaller, T> smallest(layout, roi, src);
    Extreme<Larger, T> largest(layout, roi, src);
    scan(layout, roi, smallest, largest);
    for (int c = 0; c < layout.processed; ++c) {
        min[c] = smallest.value(c);
        max[c] = largest.value(c);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The Indx forms pass pX and pY on, which selects the overload of extreme that reports positions.
#define EXTREMA(tag, layout) \
    QRAI_ENTRY qraiMin_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, t_##tag* pMin) \
    { \
        return extreme<Smaller, t_##tag>(layout, {pSrc, srcStep}, roiSize, pMin); \
    } \
    QRAI_ENTRY qraiMax_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, t_##tag* pMax) \
    { \
        return extreme<Larger, t_##tag>(layout, {pSrc, srcStep}, roiSize, pMax); \
    } \
    QRAI_ENTRY qraiMinMax_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, t_##tag* pMin, t_##tag* pMax) \
    { \
        return both<t_##tag>(layout, {pSrc, srcStep}, roiSize, pMin, pMax); \
    } \
    QRAI_ENTRY qraiMinIndx_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, t_##tag* pMin, int* pX, int* pY) \
    { \
        return extreme<Smaller, t_##tag>(layout, {pSrc, srcStep}, roiSize, pMin, pX, pY); \
    } \
    QRAI_ENTRY qraiMaxIndx_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, t_##tag* pMax, int* pX, int* pY) \
    { \
        return extreme<Larger, t_##tag>(layout, {pSrc, srcStep}, roiSize, pMax, pX, pY); \
    }

C1_C3_C4_AC4(EXTREMA, 8u)
C1_C3_C4_AC4(EXTREMA, 16u)
C1_C3_C4_AC4(EXTREMA, 16s)
C1_C3_C4_AC4(EXTREMA, 32f)
