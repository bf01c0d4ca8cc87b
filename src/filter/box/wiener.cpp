/// The adaptive Wiener filter: each pixel moves towards the mean of its window, the further the less the window varies.
#include <qrai/filter/wiener.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/reduce.hpp"
#include "core/sliding.hpp"
#include "filter/box/means.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"

namespace qrai {
namespace {

/// What callers are told: 16 bytes for each element of a row, and for at least three more.
Size bufferSize(RoiSize roi, RoiSize mask, int channels)
{
    const Size length = channels == 1 ? Size(roi.width) + mask.width : Size(roi.width) * channels;
    return (length + 3).roundedUp(4) * 16 + 15;
}

// ---------------------------------------------------------------------------------------------------------------------
// The sums of the samples (power 1) or of their squares (2) in the windows of a row. Each takes up to 8 bytes of the buffer.
// ---------------------------------------------------------------------------------------------------------------------

template <class T, int power, class Sum> class ExactSums {
public:
    ExactSums(const SlidingWindows& windows, Image<const T> corner, WorkBuffer& work)
        : sums(work.take<Sum>(windows.inRow(), 16)), windows(windows), corner(corner)
    {
    }

    void moveTo(ptrdiff_t y) const
    {
        slideSums<T, power>(
            windows, y, [&](ptrdiff_t j) { return corner.row(j); }, sums);
    }

    Sum* const sums;

private:
    const SlidingWindows& windows;
    const Image<const T> corner;
};

/// Missing samples are gaps: NaNs, infinities, and values from this magnitude on. Below it, the sums of squares can't overflow.
float leastGap(const SlidingWindows& windows) { return static_cast<float>(std::sqrt(0x1p127 / static_cast<double>(windows.area()))); }

/// Floats that are carried down the image; what changes them is summed in double. Gaps add nothing.
template <int power, bool hasGaps> class RunningSums {
public:
    RunningSums(const SlidingWindows& windows, Image<const float> corner, WorkBuffer& work)
        : sums(work.take<float>(windows.inRow(), 16)), windows(windows), corner(corner), gap(leastGap(windows)),
          drifts(work.take<float>(windows.inRow()))
    {
    }

    void moveTo(ptrdiff_t y) const
    {
        const FloatSums row{windows.layout, windows.inRow(), sums, drifts};
        const auto fresh = [&](ptrdiff_t first, ptrdiff_t count, double* to) { sumWindows(y, first, count, to); };
        if (y == 0) return row.makeAfresh(fresh);
        exchangeRows(corner.row(y + windows.mask.height - 1), corner.row(y - 1));
        if (row.updateDrifts()) return;
        // The last bits of far-reaching sums depend on what is made together.
        if (windows.reach() > shortReach) return row.mend(fresh, 0);
        row.mend([&](ptrdiff_t first, ptrdiff_t count, double* to) { sumColumnsFirst(y, first, count, to); }, FloatSums::nearby);
    }

    float* const sums;

private:
    void sumWindows(ptrdiff_t y, ptrdiff_t first, ptrdiff_t count, double* to) const
    {
        double along[FloatSums::block];
        std::fill_n(to, count, 0.0);
        for (ptrdiff_t j = y; j < y + windows.mask.height; ++j) {
            addAlong(windows, count, along,
                     [row = corner.row(j) + first, gap = gap]<class V>(ptrdiff_t i, V) { return term<V>(row + i, gap); });
            for (ptrdiff_t i = 0; i < count; ++i) to[i] += along[i];
        }
    }

    /// The same but for last bits, and much faster for a few windows.
    void sumColumnsFirst(ptrdiff_t y, ptrdiff_t first, ptrdiff_t count, double* to) const
    {
        double columns[FloatSums::block + shortReach];
        const ptrdiff_t length = count + windows.reach();
        std::fill_n(columns, length, 0.0);
        for (ptrdiff_t j = y; j < y + windows.mask.height; ++j)
            updateRow(columns, length, [&columns, row = corner.row(j) + first, gap = gap]<class V>(ptrdiff_t i, V) {
                return load<V>(columns + i) + term<V>(row + i, gap);
            });
        addTerms(windows, count, to, columns);
    }

    void exchangeRows(const float* enters, const float* leaves) const
    {
        alignas(64) double changes[blockLength];
        for (ptrdiff_t first = 0; first < windows.inRow(); first += blockLength) {
            const ptrdiff_t count = std::min(blockLength, windows.inRow() - first);
            addAlong(windows, count, changes, [=, gap = gap]<class V>(ptrdiff_t i, V) {
                return term<V>(enters + first + i, gap) - term<V>(leaves + first + i, gap);
            });
            float* const __restrict sum = sums + first;
            for (ptrdiff_t i = 0; i < count; ++i) sum[i] = static_cast<float>(sum[i] + changes[i]);
        }
    }

    template <class V> QRAI_INLINE static V term(const float* sample, float gap)
    {
        if constexpr (!hasGaps) return termAt<V, power>(sample);
        const V value = loadAs<V>(sample), known = magnitudeOf(value) < broadcast<V>(gap) ? value : V{};
        return power == 2 ? V(known * known) : known;
    }

    const SlidingWindows& windows;
    const Image<const float> corner;
    const float gap;
    float* const drifts;
};

// ---------------------------------------------------------------------------------------------------------------------
// One pixel. Variances and the power of the noise are those of a pixel times the area of the window.
// ---------------------------------------------------------------------------------------------------------------------

/// The variance of a window, or the floor if that is more.
float varianceOf(double sum, double squares, double reciprocal, float floor)
{
    return greater(floor, static_cast<float>(squares - sum * (reciprocal * sum)));
}

template <class T> T filtered(T pixel, double sum, double squares, double reciprocal, double noise)
{
    const float floor = static_cast<float>(noise), variance = varianceOf(sum, squares, reciprocal, floor);
    const float mean = static_cast<float>(sum * reciprocal);
    // Where there is neither noise nor variance the pixel stays.
    const double gain = variance == 0 && floor == 0 ? 1 : (variance - noise) / variance;
    const double result = mean + gain * (pixel - double{mean});
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(result);
    else return toInteger<T, RoundModeZero>(result);
}

// ---------------------------------------------------------------------------------------------------------------------
// The image
// ---------------------------------------------------------------------------------------------------------------------

constexpr float notANumber = std::numeric_limits<float>::quiet_NaN();

/// The samples that the windows cover, in all channels together.
struct Extent {
    double range;  // the largest less the smallest, without gaps
    bool hasGaps;
};

Extent extentOf(const SlidingWindows& windows, Image<const float> corner)
{
    constexpr int lanes = lanesFor<float, float>;
    float low[lanes], high[lanes], gaps[lanes] = {};
    std::fill_n(low, lanes, Smaller::first<float>);
    std::fill_n(high, lanes, Larger::first<float>);
    const float gap = leastGap(windows);
    const auto passingOverGaps = [gap](int, float x) { return std::abs(x) < gap ? x : notANumber; };
    const auto isGap = [gap](int, float x) { return std::abs(x) < gap ? 0.0f : 1.0f; };
    for (ptrdiff_t j = 0; j < windows.rows(); ++j) {
        foldRow<lanes>(low, windows.columns(), Smaller{}, passingOverGaps, corner.row(j));
        foldRow<lanes>(high, windows.columns(), Larger{}, passingOverGaps, corner.row(j));
        foldRow<lanes>(gaps, windows.columns(), Larger{}, isGap, corner.row(j));
    }
    for (int i = 0; i < lanes; ++i) {
        if (i % windows.layout.elements >= windows.layout.processed) continue;  // alpha
        low[0] = std::min(low[0], low[i]);
        high[0] = std::max(high[0], high[i]);
        gaps[0] = std::max(gaps[0], gaps[i]);
    }
    return {double{high[0]} - low[0], gaps[0] > 0};
}

/// Makes a NaN of each result whose window holds a gap, and a zero of the others, which are computed later. lastGaps has room for
/// a number for each window of a row: that of the last row with a gap within its reach.
void markGaps(const SlidingWindows& windows, Image<const float> corner, Image<float> dst, int32_t* lastGaps)
{
    const float gap = leastGap(windows);
    std::fill_n(lastGaps, windows.inRow(), -1);
    for (int32_t j = 0; j < windows.rows(); ++j) {
        double gaps[FloatSums::block];
        for (ptrdiff_t first = 0; first < windows.inRow(); first += FloatSums::block) {
            const ptrdiff_t count = std::min(FloatSums::block, windows.inRow() - first);
            addAlong(windows, count, gaps, [gap, row = corner.row(j) + first]<class V>(ptrdiff_t i, V) {
                return magnitudeOf(loadAs<V>(row + i)) < broadcast<V>(gap) ? V{} : broadcast<V>(1);
            });
            for (ptrdiff_t i = 0; i < count; ++i) lastGaps[first + i] = gaps[i] > 0 ? j : lastGaps[first + i];
        }
        const int32_t y = j - (windows.mask.height - 1);
        if (y < 0) continue;
        const auto mark = [y](int32_t last) { return last < y ? 0 : notANumber; };
        mapElements(windows.layout, {windows.roi.width, 1}, Image<float>{dst.row(y), 0}, mark, Image<const int32_t>{lastGaps, 0});
    }
}

/// The noise level of a variance.
template <class T> float levelOf(double variance, double squaredRange)
{
    const float range = static_cast<float>(squaredRange);
    if (std::is_integral_v<T>) return static_cast<float>(variance * (1 / range));
    return range == 0 ? 0 : static_cast<float>(variance / range);
}

/// With gaps, it needs a destination that markGaps has marked.
template <class T, class Samples, class Squares, bool hasGaps = false> class Wiener {
public:
    /// Noise levels are fractions of the squared range.
    Wiener(const SlidingWindows& windows, Image<const T> corner, Image<T> dst, WorkBuffer work, double squaredRange)
        : windows(windows), dst(dst), samples(windows, corner, work), squares(windows, corner, work), range(squaredRange)
    {
    }

    void filter(Image<const T> src, float* levels)
    {
        constexpr float smallestGiven = sizeof(T) == 2 ? 0x1p-39f : 0x1p-23f;  // for integers a variance of 2^-7
        const int channels = windows.layout.processed;
        ByChannel<double> noise{};
        if (std::any_of(levels, levels + channels, [](float level) { return level < smallestGiven; })) {
            noise = meanVariance();
            for (int c = 0; c < channels; ++c) levels[c] = levelOf<T>(noise[c] * reciprocal, range);
        } else {
            for (int c = 0; c < channels; ++c) noise[c] = levels[c] * range * static_cast<double>(windows.area());
        }
        smooth(src, Channels<double>(windows.layout, noise.data()));
    }

private:
    /// Moves the sums to a row, and gives them as images of that row.
    auto sumsOfRow(ptrdiff_t y)
    {
        samples.moveTo(y);
        squares.moveTo(y);
        return std::pair(rowOf(samples.sums), rowOf(squares.sums));
    }
    template <class Element> static Image<const Element> rowOf(const Element* row) { return {row, 0}; }

    static bool isMarked(T result) { return hasGaps && result != 0; }

    /// The mean of the means of the rows, each summed from the left. That of a C1 row is a float. Marked windows don't count.
    ByChannel<double> meanVariance()
    {
        const auto [width, height] = windows.roi;
        const auto variance = [this](int, double sum, double squares, T result) {
            return isMarked(result) ? 0 : varianceOf(sum, squares, reciprocal, 0);
        };
        ByChannel<double> total{};
        for (ptrdiff_t y = 0; y < height; ++y) {
            const auto [sum, square] = sumsOfRow(y);
            const ByChannel<double> row = sums<1>(windows.layout, {width, 1}, variance, sum, square, rowOf(dst.row(y)));
            for (int c = 0; c < windows.layout.processed; ++c)
                total[c] += windows.layout == C1 ? roundToFloat(row[c] / width) : row[c] * (1.0 / width);
        }
        for (double& channel : total) channel /= height;
        if (hasGaps) {
            const auto countMarked = [](int, T result) { return isMarked(result) ? 1.0f : 0.0f; };
            const ByChannel<double> marked = sums(windows.layout, windows.roi, countMarked, Image<const T>(dst));
            const double all = static_cast<double>(areaOf(windows.roi));
            for (int c = 0; c < windows.layout.processed; ++c) total[c] *= marked[c] < all ? all / (all - marked[c]) : 0;
        }
        return total;
    }

    void smooth(Image<const T> src, const Channels<double>& noise)
    {
        const auto block = [&](ptrdiff_t count, T* to, const T* from, const auto* sum, const auto* square, const T* result) {
            const double factor = reciprocal, *const power = noise.begin();
            for (ptrdiff_t i = 0; i < count; ++i)
                to[i] = isMarked(result[i]) ? result[i] : filtered(from[i], sum[i], square[i], factor, power[i]);
        };
        for (ptrdiff_t y = 0; y < windows.roi.height; ++y) {
            const auto [sum, square] = sumsOfRow(y);
            mapBlocks(windows.layout, {windows.roi.width, 1}, Image<T>{dst.row(y), 0}, block, rowOf(src.row(y)), sum, square,
                      rowOf(dst.row(y)));
        }
    }

    const SlidingWindows& windows;
    const Image<T> dst;
    const Samples samples;
    const Squares squares;
    const double range, reciprocal = reciprocalOfArea(windows);
};

/// The anchor counts from the right and from the bottom.
template <class T>
StatusCode filterWiener(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor, float* levels,
                        uint8_t* buffer)
{
    if (StatusCode bad =
            firstOf(nullPointer(src, dst, levels, buffer), badSize(roi), badMaskSize(mask, 2), badAnchor(mask, anchor), badStep(src, dst)))
        return bad;
    if (std::any_of(levels, levels + layout.processed, [](float level) { return level < 0 || level >= 1; })) return StatusNoiseLevelBad;
    const Size bytes = bufferSize(roi, mask, layout.elements);
    const Size columns = coveredWidth(roi, mask) * layout.elements, rows = coveredHeight(roi, mask);
    if (!bytes.fitsInt() || !columns.fitsInt() || !rows.fitsInt()) return StatusBadSize;

    const SlidingWindows windows{layout, roi, mask};
    const BorderSize reversed = reachOf(mask, anchor);
    const Image<const T> corner = fromFirstWindow(layout, src, {reversed.right, reversed.bottom});
    const WorkBuffer work(buffer, bytes);
    if constexpr (std::is_floating_point_v<T>) {
        const auto [range, hasGaps] = extentOf(windows, corner);
        if (hasGaps) {
            markGaps(windows, corner, dst, WorkBuffer(work).take<int32_t>(windows.inRow()));
            Wiener<T, RunningSums<1, true>, RunningSums<2, true>, true>(windows, corner, dst, work, range * range).filter(src, levels);
        } else {
            Wiener<T, RunningSums<1, false>, RunningSums<2, false>>(windows, corner, dst, work, range * range).filter(src, levels);
        }
    } else {
        // Up to this area the sums fit types that every processor turns into doubles a vector at a time.
        constexpr int largestUsualArea = 32767;
        using Usual = Wiener<T, ExactSums<T, 1, int32_t>, ExactSums<T, 2, std::conditional_t<sizeof(T) == 1, int32_t, double>>>;
        using Large = Wiener<T, ExactSums<T, 1, int64_t>, ExactSums<T, 2, int64_t>>;
        constexpr double range = highest<T> - lowest<T>;
        constexpr float squaredRange = static_cast<float>(range * range);
        if (windows.area() <= largestUsualArea) Usual(windows, corner, dst, work, squaredRange).filter(src, levels);
        else Large(windows, corner, dst, work, squaredRange).filter(src, levels);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiFilterWienerGetBufferSize(RoiSize roiSize, RoiSize maskSize, int channelCount, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badSize(roiSize), badChannelCount(channelCount), badMaskSize(maskSize, 2)))
        return bad;
    return report(bufferSize(roiSize, maskSize, channelCount), pBufferSize);
}

#define WIENER(tag, layout) \
    QRAI_ENTRY qraiFilterWiener_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                    RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer) \
    { \
        return filterWiener<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor, pNoise, pBuffer); \
    }

C1_C3_C4_AC4(WIENER, 8u)
C1_C3_C4_AC4(WIENER, 16s)
C1_C3_C4_AC4(WIENER, 32f)
