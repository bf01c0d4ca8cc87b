/// Thresholds that follow the local mean: each pixel is compared with an average of the window around it.
#include <qrai/stats/threshold_adaptive.h>

#include "core/border.hpp"
#include "core/entry.hpp"
#include "core/rows.hpp"
#include "core/sliding.hpp"

#include <cmath>

namespace qrai {
namespace {

/// A pixel becomes `greater` where it lies above the local mean less delta, and `other` elsewhere.
struct Threshold {
    Image<const uint8_t> src;
    Image<uint8_t> dst;
    RoiSize roi;
    float delta;
    uint8_t greater, other;
    int border;
    uint8_t borderValue;
    uint8_t* buffer;

    void fill(uint8_t value) const
    {
        mapElements(C1, roi, dst, [=] { return value; });
    }
};

/// The average of all pixels of the window. Sums are compared in its place: pixel * area > sum - delta * area, in integers.
template <class Sum> struct Box {
    using Value = Sum;
    int mask;
    Sum area, offset;

    Box(int mask, float delta)
        : mask(mask), area(Sum{mask} * mask), offset(static_cast<Sum>(std::ceil(static_cast<float>(double{delta} * area))))
    {
    }

    /// The sums move down from the row before, so that they cost the same whatever the size of the window.
    void average(PaddedRows<uint8_t>& rows, RoiSize roi, ptrdiff_t y, Sum* sums) const
    {
        slideSums<uint8_t>(
            {C1, roi, {mask, mask}}, y, [&](ptrdiff_t j) { return rows[j - mask / 2]; }, sums);
    }

    bool isAbove(uint8_t pixel, Sum sum) const { return pixel * area > sum - offset; }
};

/// An average in which near pixels count more: the weight of a pixel is that of its column times that of its row.
/// On a flat area the last bit of the mean decides, and with it everything here: the order of the sums, and that those of the
/// columns become floats.
struct Gauss {
    using Value = double;
    int mask;
    const float* weights;
    float delta;
    double* columns;  // room for one sum of each that the windows of a row cover

    void average(PaddedRows<uint8_t>& rows, RoiSize roi, ptrdiff_t y, double* means) const
    {
        const int radius = mask / 2, last = mask - 1;
        addPairs<float>(columns, roi.width + last, [&](int i) { return std::pair(rows[y - radius + i], rows[y + radius - i]); });
        addPairs<double>(means, roi.width, [&](int i) { return std::pair(columns + i, columns + last - i); });
    }

    /// The weights are symmetric: two rows or columns share each one. The one in the middle is its own partner.
    template <class Rounded, class Pair> void addPairs(double* sums, ptrdiff_t count, Pair pair) const
    {
        std::fill_n(sums, count, 0.0);
        for (int i = 0; i <= mask / 2; ++i) {
            const double weight = i == mask / 2 ? weights[i] / 2.0 : weights[i];
            const auto [a, b] = pair(i);
            for (ptrdiff_t x = 0; x < count; ++x) sums[x] = static_cast<Rounded>(sums[x] + (a[x] + b[x]) * weight);
        }
    }

    bool isAbove(uint8_t pixel, double mean) const { return pixel > mean - delta; }
};

/// What callers are told. compareWith needs less, whatever the sizes.
Size bufferSize(RoiSize roi, int mask)
{
    const Size radius = mask / 2, width = roi.width + radius * 2, height = roi.height + radius * 2;
    const Size sums = ((width.roundedUp(32) + 4) * mask + (Size(roi.width) * 4).roundedUp(32) * (Size(mask) + 1)).roundedUp(32);
    if (mask > roi.width || mask > roi.height) return (width * height).roundedUp(32) + sums;
    const Size bands = (radius * roi.width).roundedUp(32) + (radius * roi.height).roundedUp(32);
    return sums + bands * 2 + ((std::max(roi.width, roi.height) + radius * 2) * radius * 3).roundedUp(32);
}

/// All that is kept from row to row lies in the caller's buffer: a value for each window of a row, and the rows of a window.
template <class Window> void compareWith(const Window& window, const Threshold& t, WorkBuffer& work)
{
    using Value = typename Window::Value;
    const int radius = window.mask / 2;
    Value* const means = work.take<Value>(t.roi.width);
    const Surroundings<uint8_t> around{
        .reach = {radius, radius, radius, radius}, .border = t.border, .value = &t.borderValue, .slides = true};
    PaddedRows<uint8_t> rows(C1, t.roi, t.src, t.dst.data, around, &work);

    const auto choose = [=, greater = t.greater, other = t.other](uint8_t pixel, Value mean) {
        return window.isAbove(pixel, mean) ? greater : other;
    };
    for (ptrdiff_t y = 0; y < t.roi.height; ++y) {
        window.average(rows, t.roi, y, means);
        const Image<const uint8_t> pixels{rows[y] + radius, 0};
        mapElements(C1, {t.roi.width, 1}, Image<uint8_t>{t.dst.row(y), 0}, choose, pixels, Image<const Value>{means, 0});
    }
}

StatusCode badMask(RoiSize mask) { return onlyIf(mask.width != mask.height || mask.width < 1 || mask.width % 2 == 0, StatusMaskSizeBad); }

StatusCode badData(RoiSize roi, RoiSize mask, int dataType, int channels)
{
    return firstOf(badSize(roi), badMask(mask), onlyIf(dataType != DataType8u, StatusDataTypeBad),
                   onlyIf(channels != 1, StatusChannelCountBad), onlyIf(!bufferSize(roi, mask.width).fitsInt(), StatusBadSize));
}

/// The means lie between 0 and 255, so that some deltas decide alone; a delta that isn't a number makes nothing greater.
template <class Compare> StatusCode compareUnlessDecided(const Threshold& t, int mask, Compare compare)
{
    if (t.delta > 255 || (mask == 1 && t.delta > 0)) t.fill(t.greater);
    else if (!(t.delta > -255) || mask == 1) t.fill(t.other);
    else if (!bufferSize(t.roi, mask).fitsInt()) return StatusBadSize;
    else compare(WorkBuffer(t.buffer, bufferSize(t.roi, mask)));
    return StatusOk;
}

StatusCode thresholdBox(const Threshold& t, RoiSize mask)
{
    if (StatusCode bad = firstOf(nullPointer(t.src, t.dst, t.buffer), badSize(t.roi), badMask(mask), badUnmirroredBorder(t.border)))
        return bad;
    return compareUnlessDecided(t, mask.width, [&](WorkBuffer work) {
        const bool fits32Bits = mask.width <= 2048;
        if (fits32Bits) compareWith(Box<int32_t>(mask.width, t.delta), t, work);
        else compareWith(Box<int64_t>(mask.width, t.delta), t, work);
    });
}

/// What an AdaptiveGaussContext holds.
struct GaussWeights {
    static constexpr uint32_t tag = 0x4B61738E;
    static constexpr int boundary = 4;

    int mask;
    Offset<float> weights;
};

Blueprint<GaussWeights> describeGauss(int mask)
{
    Blueprint<GaussWeights> blueprint(GaussWeights::tag, Size(mask) * 4 + 32);
    blueprint.record = {mask, blueprint.add<float>(mask)};
    return blueprint;
}

void computeWeights(int mask, float* weights, float sigma)
{
    const double spread = sigma <= 0 ? ((mask - 1) * 0.5 - 1) * double{0.3f} + double{0.8f} : sigma;
    const double divisor = static_cast<float>(2 * spread * spread);
    float sum = 0;
    for (int i = 0; i < mask; ++i) {
        const double distance = i - mask / 2, weight = std::exp(-distance * distance / divisor);
        weights[i] = static_cast<float>(weight);
        sum = static_cast<float>(sum + weight);
    }
    for (int i = 0; i < mask; ++i) weights[i] = static_cast<float>(weights[i] * (1.0 / sum));
}

StatusCode thresholdGauss(const Threshold& t, const AdaptiveGaussContext* context)
{
    if (StatusCode bad = firstOf(nullPointer(t.src, t.dst, context, t.buffer), badSize(t.roi), badUnmirroredBorder(t.border))) return bad;
    const auto* const gauss = findObject<GaussWeights>(context, GaussWeights::tag);
    if (!gauss) return StatusContextMismatch;
    return compareUnlessDecided(t, gauss->mask, [&](WorkBuffer work) {
        double* const columns = work.take<double>(t.roi.width + gauss->mask - 1);
        compareWith(Gauss{gauss->mask, gauss->weights.in(gauss), t.delta, columns}, t, work);
    });
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiThresholdAdaptiveBoxGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badData(roiSize, maskSize, dataType, channelCount))) return bad;
    return report(bufferSize(roiSize, maskSize.width), pBufferSize);
}

QRAI_ENTRY qraiThresholdAdaptiveBox_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize,
                                           float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue,
                                           uint8_t* pBuffer)
{
    return thresholdBox({{pSrc, srcStep}, {pDst, dstStep}, roiSize, delta, greaterValue, otherValue, borderKind, borderValue, pBuffer},
                        maskSize);
}

QRAI_ENTRY qraiThresholdAdaptiveBox_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, float delta,
                                            uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, uint8_t* pBuffer)
{
    return thresholdBox(
        {{pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, delta, greaterValue, otherValue, borderKind, borderValue, pBuffer},
        maskSize);
}

QRAI_ENTRY qraiThresholdAdaptiveGaussGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pContextSize,
                                                   int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pContextSize, pBufferSize), badData(roiSize, maskSize, dataType, channelCount))) return bad;
    return firstOf(describeGauss(maskSize.width).report(pContextSize), report(bufferSize(roiSize, maskSize.width), pBufferSize));
}

QRAI_ENTRY qraiThresholdAdaptiveGaussInit(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, float sigma,
                                          AdaptiveGaussContext* pContext)
{
    if (StatusCode bad = firstOf(nullPointer(pContext), badData(roiSize, maskSize, dataType, channelCount))) return bad;
    return describeGauss(maskSize.width).build(pContext, [=](GaussWeights& gauss) {
        computeWeights(gauss.mask, gauss.weights.in(&gauss), sigma);
    });
}

QRAI_ENTRY qraiThresholdAdaptiveGauss_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float delta,
                                             uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue,
                                             const AdaptiveGaussContext* pContext, uint8_t* pBuffer)
{
    return thresholdGauss({{pSrc, srcStep}, {pDst, dstStep}, roiSize, delta, greaterValue, otherValue, borderKind, borderValue, pBuffer},
                          pContext);
}

QRAI_ENTRY qraiThresholdAdaptiveGauss_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, float delta, uint8_t greaterValue,
                                              uint8_t otherValue, int borderKind, uint8_t borderValue, const AdaptiveGaussContext* pContext,
                                              uint8_t* pBuffer)
{
    return thresholdGauss(
        {{pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, delta, greaterValue, otherValue, borderKind, borderValue, pBuffer},
        pContext);
}
