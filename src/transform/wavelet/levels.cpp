/// One level of a separable wavelet transform, with filters of the caller's.
#include <qrai/transform/wavelet.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "transform/direction.hpp"
#include "transform/wavelet/rows.hpp"

#include <array>

namespace qrai::wavelet {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Filters
// ---------------------------------------------------------------------------------------------------------------------

/// How many values a filter reads before a stretch of a line, and after it.
struct Reach {
    // With an anchor of 0, after is -1 for analysis: the last result sits at an even pixel, so the
    // odd one behind it isn't read.
    int before, after;

    // The first operand is widened, so the whole sum is made in ptrdiff_t and can't overflow an
    // int.
    ptrdiff_t around(int length) const { return ptrdiff_t{before} + after + length; }
};

/// The forward transform is an analysis, the inverse one a synthesis.
struct Filter {
    // The length is at least 2 and the anchor lies in 0 to length - 1, as allocatePlan checks. The
    // remainders and tap counts below depend on both.
    int length, anchor;
    Offset<double> weights;  // in the order of the values that they meet; for synthesis those for even results come first

    // With 4 taps and anchor 1, result i reads x[2 i - 2] to x[2 i + 1], so the reach is 2 before
    // and 0 after a stretch of pixel pairs.
    Reach analysisReach() const { return {length - anchor - 1, anchor - 1}; }
    // Covers both parities, since the weights of even and odd results may start and end at
    // different pixels.
    Reach synthesisReach() const { return {(length - anchor - 1) / 2, (anchor + 1) / 2}; }

    /// Result i is the sum of tap[k] x[2 i + anchor - k]. The offset counts from 2 i.
    Taps analysis(const void* plan) const { return {weights.in(plan), length, anchor - length + 1}; }

    /// Result 2 i + parity is the sum of tap[k] x[i + (parity + anchor - k) / 2], over the k that leave no remainder.
    Taps synthesis(const void* plan, int parity) const
    {
        // The weights for odd results start behind the tapsFor(0) ones for even results. The
        // division leaves no remainder, because lastTapFor picks a tap of the same parity as
        // parity + anchor.
        return {weights.in(plan) + parity * tapsFor(0), tapsFor(parity), (parity + anchor - lastTapFor(parity)) / 2};
    }

    // Must write the order that analysis() and synthesis() read: falling k, so that the pixels
    // they meet go from left to right.
    void storeWeights(void* plan, Direction direction, const float* taps) const
    {
        double* next = weights.in(plan);
        if (direction == Direction::forward) {
            std::reverse_copy(taps, taps + length, next);
        } else {
            // The two parities share out the taps without overlap, so exactly length weights are
            // written. With 5 taps and anchor 2, these are taps 4, 2, 0 and then 3, 1.
            for (const int parity : {0, 1})
                for (int k = lastTapFor(parity); k >= 0; k -= 2) *next++ = taps[k];
        }
    }

private:
    // The highest k that parity can use, either length - 1 or length - 2. For 5 taps and anchor 2
    // it is 4 for even results and 3 for odd ones. A length of 2 or more keeps it from being
    // negative, so each parity has a tap, which weightedSums needs for its first term.
    int lastTapFor(int parity) const { return length - 1 - (length - 1 - anchor + parity) % 2; }
    int tapsFor(int parity) const { return lastTapFor(parity) / 2 + 1; }
};

// ---------------------------------------------------------------------------------------------------------------------
// Plans
// ---------------------------------------------------------------------------------------------------------------------

/// What a plan is for.
struct Kind {
    Direction direction;
    Layout layout;

    // Differs for each pair of direction and layout, so that a plan made for one pair isn't taken
    // for another.
    uint32_t tag() const
    {
        if (direction == Direction::forward) return layout == C1 ? 46 : 48;
        return layout == C1 ? 47 : 49;
    }
};

// The values are indices into Plan::filters and WorkRows, and enter the order of the subbands, so
// they must stay 0 and 1.
enum Band { low, high };

// The weights aren't members: each filter finds its own from the address of the plan, which is why
// that address is passed along with every use.
struct Plan {
    static constexpr int boundary = alignof(double);

    Filter filters[2];  // by Band

    // The larger reach of the two filters on each side, since analyse() filters a row down the
    // columns once and then runs both filters along it.
    Reach analysisReach() const
    {
        const Reach ofLow = filters[low].analysisReach(), ofHigh = filters[high].analysisReach();
        return {std::max(ofLow.before, ofHigh.before), std::max(ofLow.after, ofHigh.after)};
    }

    /// How many floats the first or the second row in the work buffer has. The first is padded to a multiple of 32 bytes.
    Size rowLength(Kind kind, int which) const
    {
        // Going forward, the second row holds the parted copy of the first, so both need the same
        // pixels. In the inverse, row which belongs to the filter of that band along the rows and
        // needs only its reach. With one channel and 4 taps at anchor 1 in both filters, forward
        // rows have 2 + 0 + 512 = 514 floats, and the first is padded to 520.
        const ptrdiff_t pixels = kind.direction == Direction::forward ? analysisReach().around(2 * stripWidth)
                                                                      : filters[which].synthesisReach().around(stripWidth);
        return (Size(pixels) * kind.layout.elements).roundedUp(which == 0 ? 8 : 1);
    }
    // Independent of the image's size, because work is done in strips of at most stripWidth
    // pixels.
    Size bufferBytes(Kind kind) const { return (rowLength(kind, 0) + rowLength(kind, 1)) * sizeof(float); }
};

/// A filter as the caller gives it.
struct GivenFilter {
    // Copied into the plan as doubles by storeWeights; the plan keeps no pointer to them.
    const float* taps;
    int length, anchor;

    bool anchorIsOutside() const { return anchor < 0 || anchor >= length; }
};

StatusCode allocatePlan(Kind kind, WTPlan_32f** handle, GivenFilter lowPass, GivenFilter highPass)
{
    if (StatusCode bad =
            firstOf(nullPointer(handle, lowPass.taps, highPass.taps), onlyIf(lowPass.length < 2 || highPass.length < 2, StatusBadSize),
                    onlyIf(lowPass.anchorIsOutside() || highPass.anchorIsOutside(), StatusAnchorBad)))
        return bad;

    // The lengths are added as Size, not as int, whose range two long filters could exceed.
    Blueprint<Plan> blueprint(kind.tag(), (Size(lowPass.length) + highPass.length) * sizeof(double) + alignment);
    blueprint.record.filters[low] = {lowPass.length, lowPass.anchor, blueprint.add<double>(lowPass.length)};
    blueprint.record.filters[high] = {highPass.length, highPass.anchor, blueprint.add<double>(highPass.length)};
    // The buffer size is later reported through an int, so a plan that needs more is refused here.
    // Until this point a failure leaves the caller's handle untouched.
    if (blueprint.check() || !blueprint.record.bufferBytes(kind).fitsInt()) return StatusBadSize;

    *handle = nullptr;
    // The weights are written only once the plan has its address, since their places are found
    // from it.
    return blueprint.allocate(handle, [&](Plan& plan) {
        plan.filters[low].storeWeights(&plan, kind.direction, lowPass.taps);
        plan.filters[high].storeWeights(&plan, kind.direction, highPass.taps);
    });
}

StatusCode reportBufferSize(Kind kind, const WTPlan_32f* handle, int* bytes)
{
    if (StatusCode bad = nullPointer(handle)) return bad;
    const Plan* const plan = findObject<Plan>(handle, kind.tag());
    // The plan's kind is judged before the output pointer, so a plan of the wrong kind gives a
    // mismatch even if bytes is null.
    if (StatusCode bad = firstOf(onlyIf(!plan, StatusContextMismatch), nullPointer(bytes))) return bad;
    return report(plan->bufferBytes(kind), bytes);
}

// ---------------------------------------------------------------------------------------------------------------------
// Transforms
// ---------------------------------------------------------------------------------------------------------------------

template <class T> struct Subbands {
    Image<T> all[4];

    /// By the filters down the columns and along the rows.
    Image<T> operator()(Band down, Band along) const { return all[2 * along + down]; }

    StatusCode anyNull() const { return nullPointer(all[0], all[1], all[2], all[3]); }
    StatusCode anyBadStep() const { return badStep(all[0], all[1], all[2], all[3]); }
};

using WorkRows = std::array<float*, 2>;

/// Some pixels of one row of the subbands.
struct Strip {
    // Counted in the subbands. The same place in the full image is at 2 x, 2 y.
    ptrdiff_t x, y;
    int width, channels;
};

void analyse(const Plan& plan, Strip strip, const Subbands<float>& dst, Image<const float> src, WorkRows rows)
{
    const Reach reach = plan.analysisReach();
    const ptrdiff_t pixels = reach.around(2 * strip.width);
    // Starts to the left of the strip by the common reach, while the taps' own offsets choose rows
    // above and below. Nothing is clamped at the edges, so the caller's image must have readable
    // pixels all around as far as the filters reach.
    const Image<const float> around{src.row(2 * strip.y) + (2 * strip.x - reach.before) * strip.channels, src.step};

    // The low-pass subbands come last: where no filter reaches beyond its two pixels, the first may then replace the source.
    for (const Band down : {high, low}) {
        // The second filter is left out and so has no taps, which makes this a single sum.
        filterColumns(rows[0], pixels * strip.channels, {plan.filters[down].analysis(&plan), around});
        const PartedRow parted = part(rows[1], rows[0], pixels, strip.channels);
        // Both filters read the same parted row, so each column pass serves two subbands.
        for (const Band along : {low, high}) {
            Taps taps = plan.filters[along].analysis(&plan);
            // The row begins reach.before pixels ahead of the strip, and the offset must count
            // from there. As that is the larger reach, no offset stays negative, which halveRow
            // asserts: filters of 5 taps at anchor 2 and 3 taps at anchor 1 have offsets -2 and
            // -1, which become 0 and 1.
            taps.offset += reach.before;
            halveRow(dst(down, along).row(strip.y) + strip.x * strip.channels, strip.width, strip.channels, taps, parted);
        }
    }
}

/// The upper (0) or the lower (1) of the two rows of the image that the strip stands for.
void synthesise(const Plan& plan, Strip strip, int lower, Image<float> dst, const Subbands<const float>& src, WorkRows rows)
{
    // Joins the two subbands that share a filter along the rows into one row, still of half the
    // width.
    const auto filtered = [&](Band along) {
        const Filter& filter = plan.filters[along];
        const Reach reach = filter.synthesisReach();
        const auto columns = [&](Band down) {
            const Image<const float> band = src(down, along);
            return Columns{plan.filters[down].synthesis(&plan, lower),
                           {band.row(strip.y) + (strip.x - reach.before) * strip.channels, band.step}};
        };
        // Each band along the rows has its own work row, because doubleRows reads both results
        // together.
        filterColumns(rows[along], reach.around(strip.width) * strip.channels, columns(low), columns(high));
        // Points at the strip's first pixel, behind the reach, so that negative tap offsets still
        // land inside the work row.
        return HalfRow{rows[along] + reach.before * strip.channels, {filter.synthesis(&plan, 0), filter.synthesis(&plan, 1)}};
    };
    // The two calls may run in either order, since they write different work rows. Their order as
    // arguments does matter: the first sum is rounded to a float before the second is added.
    doubleRows(dst.row(2 * strip.y + lower) + 2 * strip.x * strip.channels, strip.width, strip.channels, filtered(low), filtered(high));
}

/// Makes the checks of both directions, and calls use(plan, strip, rows) for all strips.
template <class T, class U, class Use>
StatusCode forStrips(Kind kind, RoiSize roi, Image<T> image, const Subbands<U>& bands, const WTPlan_32f* handle, uint8_t* buffer, Use use)
{
    // Decides which error wins when the buffer is null and the plan is of the wrong kind: a
    // mismatch for the forward transform of one channel, a null pointer for the others.
    const bool planBeforeBuffer = kind.direction == Direction::forward && kind.layout == C1;
    if (StatusCode bad = firstOf(nullPointer(handle), onlyIf(!planBeforeBuffer, nullPointer(buffer)))) return bad;
    const Plan* const plan = findObject<Plan>(handle, kind.tag());
    if (StatusCode bad = firstOf(onlyIf(!plan, StatusContextMismatch), nullPointer(buffer, image), bands.anyNull(), badSize(roi),
                                 badStep(image), bands.anyBadStep()))
        return bad;

    // The reported size has no room for aligning.
    WorkBuffer work(buffer, plan->bufferBytes(kind));
    // The same lengths that bufferBytes adds up. Nothing in the rows has to outlast a strip, as
    // each use fills them anew.
    const WorkRows rows{work.take<float>(plan->rowLength(kind, 0), 1), work.take<float>(plan->rowLength(kind, 1), 1)};
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0, width; x < roi.width; x += width) {
            // The loop's step reads this width, so it must be set before the body ends. A row of
            // 600 pixels is cut into 256, 256 and 88.
            width = std::min(stripWidth, roi.width - x);
            use(*plan, Strip{x, y, width, kind.layout.elements}, rows);
        }
    return StatusOk;
}

// The size is that of a subband; the source has twice as many pixels each way.
StatusCode forward(Layout layout, Image<const float> src, const Subbands<float>& dst, RoiSize roi, const WTPlan_32f* handle,
                   uint8_t* buffer)
{
    return forStrips({Direction::forward, layout}, roi, src, dst, handle, buffer,
                     [&](const Plan& plan, Strip strip, WorkRows rows) { analyse(plan, strip, dst, src, rows); });
}

StatusCode inverse(Layout layout, const Subbands<const float>& src, RoiSize roi, Image<float> dst, const WTPlan_32f* handle,
                   uint8_t* buffer)
{
    return forStrips({Direction::inverse, layout}, roi, dst, src, handle, buffer, [&](const Plan& plan, Strip strip, WorkRows rows) {
        // One row of the subbands yields two of the image. Each has weights of its own down the
        // columns, so the column pass is made anew for it.
        for (const int lower : {0, 1}) synthesise(plan, strip, lower, dst, src, rows);
    });
}

}  // namespace
}  // namespace qrai::wavelet

using namespace qrai;
using namespace qrai::wavelet;

// The direction and layout pasted into a name also form the Kind, so creating, sizing and freeing
// a plan all use the same tag.
#define PLAN(direction, layout) \
    QRAI_ENTRY qraiWT##direction##InitAlloc_32f_##layout##R(WTPlan_32f** ppPlan, const float* pTapsLow, int lenLow, int anchorLow, \
                                                            const float* pTapsHigh, int lenHigh, int anchorHigh) \
    { \
        return allocatePlan({direction, layout}, ppPlan, {pTapsLow, lenLow, anchorLow}, {pTapsHigh, lenHigh, anchorHigh}); \
    } \
    QRAI_ENTRY qraiWT##direction##GetBufSize_##layout##R(const WTPlan_32f* pPlan, int* pSize) \
    { \
        return reportBufferSize({direction, layout}, pPlan, pSize); \
    } \
    QRAI_ENTRY qraiWT##direction##Free_32f_##layout##R(WTPlan_32f* pPlan) \
    { \
        return releaseObject<Plan>(pPlan, Kind{direction, layout}.tag()); \
    }

// The order of the four subband arguments is the one that Subbands indexes; swapping them here
// would swap the filters they stand for.
#define TRANSFORMS(tag, layout) \
    QRAI_ENTRY qraiWTFwd_##tag##_##layout##R(const float* pSrc, int srcStep, float* pDst1, int dst1Step, float* pDst2, int dst2Step, \
                                             float* pDst3, int dst3Step, float* pDst4, int dst4Step, RoiSize dstRoiSize, \
                                             const WTPlan_32f* pPlan, uint8_t* pBuffer) \
    { \
        return forward(layout, {pSrc, srcStep}, {{{pDst1, dst1Step}, {pDst2, dst2Step}, {pDst3, dst3Step}, {pDst4, dst4Step}}}, \
                       dstRoiSize, pPlan, pBuffer); \
    } \
    QRAI_ENTRY qraiWTInv_##tag##_##layout##R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, const float* pSrc3, \
                                             int src3Step, const float* pSrc4, int src4Step, RoiSize srcRoiSize, float* pDst, int dstStep, \
                                             const WTPlan_32f* pPlan, uint8_t* pBuffer) \
    { \
        return inverse(layout, {{{pSrc1, src1Step}, {pSrc2, src2Step}, {pSrc3, src3Step}, {pSrc4, src4Step}}}, srcRoiSize, \
                       {pDst, dstStep}, pPlan, pBuffer); \
    }

C1_C3(PLAN, Fwd)
C1_C3(PLAN, Inv)
C1_C3(TRANSFORMS, 32f)
