/// The adaptive Wiener filter: each pixel moves towards the mean of its window, the further the less the window varies.
#include <qrai/filter/wiener.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/reduce.hpp"
#include "core/sliding.hpp"
#include "filter/box/means.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"
#include "stats/reductions.hpp"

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

template <class T, int power, class Sum> struct ExactSums {
    const SlidingWindows& windows;
    Image<const T> corner;
    Sum* const sums;

    ExactSums(const SlidingWindows& windows, Image<const T> corner, WorkBuffer& work)
        : windows(windows), corner(corner), sums(work.take<Sum>(windows.inRow(), 16))
    {
    }

    void moveTo(ptrdiff_t y) const
    {
        slideSums<T, power>(
            windows, y, [&](ptrdiff_t j) { return corner.row(j); }, sums);
    }
};

/// Floats that are carried down the image; what changes them is summed in double.
///
/// A window with infinities or NaNs has no variance, and neither has one whose squares add up to more than floats can be. Its
/// result is a NaN as long as its sums aren't finite. So these needn't be made afresh before the last row that spoils them has
/// left. A negative peak counts the steps until then.
template <int power> class RunningSums {
public:
    RunningSums(const SlidingWindows& windows, Image<const float> corner, WorkBuffer& work)
        : sums(work.take<float>(windows.inRow(), 16)), windows(windows), corner(corner), peaks(work.take<float>(windows.inRow()))
    {
    }

    void moveTo(ptrdiff_t y) const
    {
        const FloatSums row{windows.layout, windows.inRow(), sums, peaks};
        const auto fresh = [&](ptrdiff_t first, ptrdiff_t count, double* to) { sumWindows(y, first, count, to); };
        if (y == 0) {
            row.makeAfresh(fresh);
            suspendFirst();
        } else {
            exchangeRows(corner.row(y + windows.mask.height - 1), corner.row(y - 1));
            row.mend(fresh);
        }
    }

    float* const sums;

private:
    void sumWindows(ptrdiff_t y, ptrdiff_t first, ptrdiff_t count, double* to) const
    {
        double along[FloatSums::block];
        std::fill_n(to, count, 0.0);
        for (ptrdiff_t j = y; j < y + windows.mask.height; ++j) {
            sumRow(corner.row(j) + first, count, along);
            for (ptrdiff_t i = 0; i < count; ++i) to[i] += along[i];
        }
    }

    void sumRow(const float* row, ptrdiff_t count, double* to) const
    {
        addAlong(windows, count, to, [row]<class V>(ptrdiff_t i, V) { return termAt<V, power>(row + i); });
    }

    void exchangeRows(const float* enters, const float* leaves) const
    {
        alignas(64) double changes[blockLength];
        for (ptrdiff_t first = 0; first < windows.inRow(); first += blockLength) {
            const ptrdiff_t count = std::min(blockLength, windows.inRow() - first);
            addAlong(windows, count, changes,
                     [=]<class V>(ptrdiff_t i, V) { return termAt<V, power>(enters + first + i) - termAt<V, power>(leaves + first + i); });
            const bool areUsual = change(sums + first, peaks + first, count, changes);
            if (!areUsual) suspend(enters, first, count, windows.mask.height - 1);
        }
    }

    /// What is beyond this spoils a sum. Squares can't make up for each other, so for them it is twice what floats can be.
    static constexpr double limit = power == 2 ? 0x1p129 : highest<double>;

    /// Returns whether no change is beyond the limit.
    static bool change(float* __restrict sums, float* __restrict peaks, ptrdiff_t count, const double* changes)
    {
        int64_t areUsual = -1;
        for (ptrdiff_t i = 0; i < count; ++i) {
            const float sum = static_cast<float>(sums[i] + changes[i]), peak = peaks[i];
            sums[i] = sum;
            peaks[i] = peak < 0 ? peak + 1 : peakWith(peak, sum);
            areUsual &= std::abs(changes[i]) <= limit ? -1 : 0;
        }
        return areUsual;
    }

    /// Suspends the sums that a row spoils, for the steps that it stays.
    void suspend(const float* row, ptrdiff_t first, ptrdiff_t count, ptrdiff_t steps) const
    {
        if (windows.reach() > shortReach) return;  // the last bits of such sums depend on which are made afresh together
        constexpr ptrdiff_t mostSteps = 1 << 24;   // that a float can count; after them the sum is made afresh at each step
        const float suspended = -static_cast<float>(std::min(steps, mostSteps));
        double along[FloatSums::block];
        for (const ptrdiff_t end = first + count; first < end; first += FloatSums::block) {
            const ptrdiff_t part = std::min(FloatSums::block, end - first);
            sumRow(row + first, part, along);
            for (ptrdiff_t i = 0; i < part; ++i)
                if (!(std::abs(along[i]) <= limit)) peaks[first + i] = lesser(peaks[first + i], suspended);
        }
    }

    /// The same for all rows of the first windows. Alpha is suspended for good.
    void suspendFirst() const
    {
        const ptrdiff_t length = windows.inRow();
        if (windows.layout.keepsAlpha())
            for (ptrdiff_t i = windows.layout.processed; i < length; i += windows.layout.elements) peaks[i] = lowest<float>;
        if (std::all_of(sums, sums + length, [](float sum) { return std::isfinite(sum); })) return;
        for (ptrdiff_t j = 0; j < windows.mask.height; ++j) suspend(corner.row(j), 0, length, j);
    }

    const SlidingWindows& windows;
    const Image<const float> corner;
    float* const peaks;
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

/// The square of the range of the samples, of which noise levels are fractions: for integers that of their type, as a float.
template <class T> double squaredRange(const SlidingWindows& windows, Image<const T> corner)
{
    if constexpr (std::is_integral_v<T>) {
        constexpr double range = highest<T> - lowest<T>;
        return static_cast<float>(range * range);
    } else {
        // All channels count together, so all that alpha doesn't interrupt are one.
        const Layout layout = windows.layout.keepsAlpha() ? windows.layout : C1;
        const RoiSize covered{static_cast<int>(windows.columns() / layout.elements), windows.roi.height - 1 + windows.mask.height};
        float min[4], max[4];
        minMax(layout, covered, corner, min, max);
        const double range = double{*std::max_element(max, max + layout.processed)} - *std::min_element(min, min + layout.processed);
        return range * range;
    }
}

/// The noise level of a variance.
template <class T> float levelOf(double variance, double squaredRange)
{
    const float range = static_cast<float>(squaredRange);
    if (std::is_integral_v<T>) return static_cast<float>(variance * (1 / range));
    return range == 0 ? 0 : static_cast<float>(variance / range);
}

template <class T, class Sums, class Squares> class Wiener {
public:
    Wiener(const SlidingWindows& windows, Image<const T> corner, WorkBuffer work)
        : windows(windows), samples(windows, corner, work), squares(windows, corner, work), range(squaredRange(windows, corner))
    {
    }

    void filter(Image<T> dst, Image<const T> src, float* levels)
    {
        constexpr float smallestGiven = 0x1p-23f;
        const int channels = windows.layout.processed;
        ByChannel<double> noise{};
        if (std::any_of(levels, levels + channels, [](float level) { return level < smallestGiven; })) {
            noise = meanVariance();
            for (int c = 0; c < channels; ++c) levels[c] = levelOf<T>(noise[c] * reciprocal, range);
        } else {
            for (int c = 0; c < channels; ++c) noise[c] = levels[c] * range * static_cast<double>(windows.area());
        }
        smooth(dst, src, Channels<double>(windows.layout, noise.data()));
    }

private:
    /// Moves the sums to a row, and gives them as images of that row.
    auto sumsOfRow(ptrdiff_t y)
    {
        samples.moveTo(y);
        squares.moveTo(y);
        return std::pair(rowOf(samples.sums), rowOf(squares.sums));
    }
    template <class Sum> static Image<const Sum> rowOf(const Sum* sums) { return {sums, 0}; }

    /// The mean of the means of the rows, each summed from the left. That of a C1 row is a float.
    ByChannel<double> meanVariance()
    {
        const auto variance = [this](int, double sum, double squares) { return varianceOf(sum, squares, reciprocal, 0); };
        const auto [width, height] = windows.roi;
        ByChannel<double> total{};
        for (ptrdiff_t y = 0; y < height; ++y) {
            const auto [sum, square] = sumsOfRow(y);
            const ByChannel<double> row = sums<1>(windows.layout, {width, 1}, variance, sum, square);
            for (int c = 0; c < windows.layout.processed; ++c)
                total[c] += windows.layout == C1 ? roundToFloat(row[c] / width) : row[c] * (1.0 / width);
        }
        for (double& channel : total) channel /= height;
        return total;
    }

    void smooth(Image<T> dst, Image<const T> src, const Channels<double>& noise)
    {
        const auto block = [&](ptrdiff_t count, T* to, const T* from, const auto* sum, const auto* square) {
            const double factor = reciprocal, *const power = noise.begin();
            for (ptrdiff_t i = 0; i < count; ++i) to[i] = filtered(from[i], sum[i], square[i], factor, power[i]);
        };
        for (ptrdiff_t y = 0; y < windows.roi.height; ++y) {
            const auto [sum, square] = sumsOfRow(y);
            mapBlocks(windows.layout, {windows.roi.width, 1}, Image<T>{dst.row(y), 0}, block, rowOf(src.row(y)), sum, square);
        }
    }

    const SlidingWindows& windows;
    Sums samples;
    Squares squares;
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
        Wiener<T, RunningSums<1>, RunningSums<2>>(windows, corner, work).filter(dst, src, levels);
    } else {
        // Up to this area the sums fit types that every processor turns into doubles a vector at a time.
        constexpr int largestUsualArea = 32767;
        using Usual = Wiener<T, ExactSums<T, 1, int32_t>, ExactSums<T, 2, std::conditional_t<sizeof(T) == 1, int32_t, double>>>;
        using Large = Wiener<T, ExactSums<T, 1, int64_t>, ExactSums<T, 2, int64_t>>;
        if (windows.area() <= largestUsualArea) Usual(windows, corner, work).filter(dst, src, levels);
        else Large(windows, corner, work).filter(dst, src, levels);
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
