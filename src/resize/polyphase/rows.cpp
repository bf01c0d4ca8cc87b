/// The row resampler: a cubic filter between the points of a grid that holds the samples and the outputs.
#include <qrai/resize/rows.h>

#include "core/entry.hpp"
#include "resize/axis.hpp"
#include "resize/polyphase/fir.hpp"

#include <numeric>

namespace qrai::resize {
namespace {

/// For a dividend that isn't negative.
constexpr int64_t quotientUp(int64_t dividend, int64_t divisor) { return (dividend + divisor - 1) / divisor; }

/// The grid has a sample at every up-th point, and an output at every down-th.
struct Rates {
    int up, down;

    StatusCode check() const { return firstOf(badSize(up), badSize(down)); }

    /// In points. The filter reaches two samples or two outputs to each side, whichever is further.
    int64_t filterLength() const { return 4 * int64_t{std::max(up, down)} - 1; }

    /// An output is made of so many samples at or before its point, and as many behind it.
    int64_t reach() const { return quotientUp(2 * int64_t{std::max(up, down)}, up); }
};

// ---------------------------------------------------------------------------------------------------------------------
// Sizes. Callers may rely on them; context and filter take less.
// ---------------------------------------------------------------------------------------------------------------------

Size contextSize(Rates rates) { return (Size(2 * rates.reach()) * rates.up + rates.filterLength() + rates.up) * 4 + 100; }

Size filterStateSize(Rates rates)
{
    const auto floats = [](int64_t count) { return (Size(count) * 4).roundedUp(16); };
    const int64_t up = rates.up, down = rates.down, taps = rates.filterLength();
    if (up == 1 && down == 1) return floats(taps) + floats(3 * taps + 4) + 16528;

    const int64_t delay = quotientUp(taps, up), window = quotientUp(3 * down + taps, up);
    const int64_t staged = (window / (4 * down) + 1) * 4 * down + 1 + (-quotientUp(delay, down) & 3) * down;
    const Size matrix = Size(window) * up * 16;
    return floats(taps) + floats(up + 1) + matrix + std::max(matrix, Size(16384)) + floats(delay + staged + 1) + 128;
}

Size bufferSize(Rates rates) { return filterStateSize(rates) + Size(2 * rates.reach()) * 4; }

StatusCode tooLarge(Rates rates) { return onlyIf(!contextSize(rates).fitsInt() || !bufferSize(rates).fitsInt(), StatusBadSize); }

// ---------------------------------------------------------------------------------------------------------------------
// The context
// ---------------------------------------------------------------------------------------------------------------------

/// It counts the points of the coarsest grid that serves.
struct RowContext : Rates {
    static constexpr uint32_t tag = 0x434D4169;
    static constexpr int boundary = 4;

    int coarseness;  // how many of the caller's points make one
    int bufferBytes;

    /// Tap t weighs a sample that lies t - reach() * up points before the output. Those beyond the filter's length are 0.
    Offset<float> taps;
    int tapCount() const { return static_cast<int>(2 * reach() * up); }
};

double cubicAt(double x) { return x < 1 ? 1.5 * x * x * x - 2.5 * x * x + 1 : -0.5 * x * x * x + 2.5 * x * x - 4 * x + 2; }

void makeTaps(RowContext& context)
{
    float* const taps = context.taps.in(&context);
    const int count = context.tapCount(), centre = count / 2, stretch = std::max(context.up, context.down);
    std::fill_n(taps, count, 0.0f);
    double x = 0;
    for (int t = 0; t < 2 * stretch; ++t, x += 1.0 / stretch) {
        taps[centre + t] = static_cast<float>(cubicAt(x));
        taps[centre - t] = taps[centre + t];
    }

    // The taps that an output meets add up to 1.
    for (int phase = 0; phase < context.up; ++phase) {
        double sum = 0;
        for (int t = count - 1 - phase; t >= 0; t -= context.up) sum += taps[t];
        for (int t = count - 1 - phase; t >= 0; t -= context.up) taps[t] = static_cast<float>(taps[t] * (1 / sum));
    }
}

StatusCode init(void* memory, int filter, Rates rates)
{
    if (StatusCode bad = firstOf(nullPointer(memory), rates.check(), onlyIf(filter != ResampleRowFilterCubic, StatusBadArgument)))
        return bad;
    if (StatusCode bad = tooLarge(rates)) return bad;
    const int common = std::gcd(rates.up, rates.down);
    Blueprint<RowContext> blueprint(RowContext::tag, contextSize(rates));
    blueprint.record = {{rates.up / common, rates.down / common}, common, bufferSize(rates).asInt(), {}};
    blueprint.record.taps = blueprint.add<float>(blueprint.record.tapCount());
    return blueprint.build(memory, makeTaps);
}

// ---------------------------------------------------------------------------------------------------------------------
// A region of a row
// ---------------------------------------------------------------------------------------------------------------------

/// The samples and the outputs that lie on some points. Both count from the first of them.
class Region {
public:
    Region(const RowContext& context, int start, int length, bool hasBorder)
        : context(context), begin(quotientUp(start, context.coarseness)), end(quotientUp(int64_t{start} + length, context.coarseness)),
          firstSample(quotientUp(begin, context.up)), firstOutput(quotientUp(begin, context.down)), reach(context.reach())
    {
        const int64_t border = hasBorder ? reach : 0, ofEnd = reach * context.up;
        readable = {-border, quotientUp(end, context.up) - firstSample - 1 + border};
        outputs = outputsBefore(end);
        if (hasBorder) inner = {0, outputs};
        else if (end - begin > 2 * ofEnd) inner = {outputsBefore(begin + ofEnd), outputsBefore(end - ofEnd)};
        else isShort = true;
    }

    StatusCode resample(Image<float> dst, Image<const float> src, int rows, void* buffer) const
    {
        if (outputs > 0 && readable.size() < 1) return StatusBadSize;
        if (inner.size() >= context.up) return resampleWithFilter(dst, src, rows, buffer);
        for (int y = 0; y < rows; ++y) makeOneByOne(dst.row(y), src.row(y), {0, outputs});
        return StatusOk;
    }

private:
    int outputsBefore(int64_t point) const { return static_cast<int>(quotientUp(point, context.down) - firstOutput); }
    int64_t pointOf(int output) const { return (firstOutput + output) * context.down; }

    /// The definition.
    void makeOneByOne(float* dst, const float* src, Range some) const
    {
        const float* const lastTaps = context.taps.in(&context) + (2 * reach - 1) * context.up;
        OutputPlace place(pointOf(some.begin), context.up, context.down);
        for (int output = some.begin; output < some.end; ++output, place.advance()) {
            const Extent window{place.whole - firstSample + 1 - reach, place.whole - firstSample + reach};
            const auto forEachTap = [&](auto use) {
                for (int64_t k = 0; k < window.size(); ++k) use(double{lastTaps[place.rest - k * context.up]}, window.first + k);
            };
            double sum = 0;
            if (output >= inner.begin && output < inner.end) {
                forEachTap([&](double tap, int64_t sample) { sum += tap * src[sample]; });
            } else if (isShort) {
                forEachTap([&](double tap, int64_t sample) { sum += tap * src[readable.nearest(sample)]; });
            } else {
                // The taps that fall on the first or the last sample are added up before they multiply it.
                const int64_t edge = output < inner.begin ? readable.first : readable.last;
                double pool = 0;
                forEachTap([&](double tap, int64_t sample) {
                    if (readable.nearest(sample) == edge) pool += tap;
                    else sum += tap * src[sample];
                });
                sum += pool * src[edge];
            }
            dst[output] = static_cast<float>(sum);
        }
    }

    /// The filter makes the same sums of the inner outputs, as far as they and their samples fill its iterations.
    StatusCode resampleWithFilter(Image<float> dst, Image<const float> src, int rows, void* buffer) const
    {
        const int64_t point = pointOf(inner.begin), nextSample = quotientUp(point, context.up);
        const FirDesign design{.taps = context.taps.in(&context),
                               .tapsLen = context.tapCount(),
                               .upFactor = context.up,
                               .upPhase = static_cast<int>(nextSample * context.up - point),
                               .downFactor = context.down};
        if (StatusCode bad = design.check()) return bad;
        Fir fir(design, {buffer, context.bufferBytes});

        const ptrdiff_t firstInput = static_cast<ptrdiff_t>(nextSample + reach - firstSample);
        const int iterations =
            static_cast<int>(std::min<int64_t>(inner.size() / context.up, (readable.last + 1 - firstInput) / context.down));
        for (int y = 0; y < rows; ++y) {
            if (iterations > 0) {
                fir.setDelayLine(src.row(y) + firstInput - design.delayLen());
                if (StatusCode bad = fir.filter(src.row(y) + firstInput, dst.row(y) + inner.begin, iterations)) return bad;
            }
            makeOneByOne(dst.row(y), src.row(y), {0, inner.begin});
            makeOneByOne(dst.row(y), src.row(y), {inner.begin + iterations * context.up, outputs});
        }
        return StatusOk;
    }

    const RowContext& context;
    int64_t begin, end;                // points
    int64_t firstSample, firstOutput;  // counted from point 0
    int64_t reach;
    Extent readable;
    int outputs;
    Range inner = {};      // the outputs whose samples can all be read
    bool isShort = false;  // whether an output can reach beyond both ends
};

StatusCode resampleRows(Image<const float> src, Image<float> dst, int start, int length, int rows, bool hasBorder, const void* memory,
                        void* buffer)
{
    if (StatusCode bad = firstOf(nullPointer(memory, src, dst, buffer), badSize({length, rows}), onlyIf(start < 0, StatusValueOutOfRange)))
        return bad;
    const RowContext* const context = findObject<RowContext>(memory, RowContext::tag);
    if (!context) return StatusContextMismatch;
    return Region(*context, start, length, hasBorder).resample(dst, src, rows, buffer);
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

QRAI_ENTRY qraiResampleRowGetSize_32f(int32_t upFactor, int32_t downFactor, int* pContextSize, int* pBufferSize)
{
    const Rates rates{upFactor, downFactor};
    if (StatusCode bad = firstOf(nullPointer(pContextSize, pBufferSize), rates.check())) return bad;
    if (StatusCode bad = tooLarge(rates)) return bad;
    *pContextSize = contextSize(rates).asInt();
    *pBufferSize = bufferSize(rates).asInt();
    return StatusOk;
}

QRAI_ENTRY qraiResampleRowInit_32f(ResampleRowContext* pContext, int filter, int32_t upFactor, int32_t downFactor)
{
    return init(pContext, filter, {upFactor, downFactor});
}

QRAI_ENTRY qraiResampleRowGetBorderWidth_32f(const ResampleRowContext* pContext, int32_t* pLeftWidth, int32_t* pRightWidth)
{
    if (StatusCode bad = nullPointer(pContext, pLeftWidth, pRightWidth)) return bad;
    const RowContext* const context = findObject<RowContext>(pContext, RowContext::tag);
    if (!context) return StatusContextMismatch;
    *pLeftWidth = static_cast<int32_t>(context->reach());
    *pRightWidth = *pLeftWidth;
    return StatusOk;
}

#define ROWS(name, hasBorder) \
    QRAI_ENTRY name(const float* pSrc, int srcStep, float* pDst, int dstStep, int32_t regionStart, int32_t regionLength, int32_t rowCount, \
                    const ResampleRowContext* pContext, uint8_t* pBuffer) \
    { \
        return resampleRows({pSrc, srcStep}, {pDst, dstStep}, regionStart, regionLength, rowCount, hasBorder, pContext, pBuffer); \
    }

ROWS(qraiResampleRow_32f_C1, false)
ROWS(qraiResampleRowReplicateBorder_32f_C1R, true)
