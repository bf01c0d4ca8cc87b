/// Spatial moments of an image, kept in a context, and what follows from them.
#include <qrai/stats/moments.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/rounding.hpp"

#include <array>
#include <cmath>
#include <cstring>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The context
// ---------------------------------------------------------------------------------------------------------------------

/// What a context holds: moments in doubles or in 64-bit integers.
template <class Value> struct Moments {
    static constexpr uint32_t tag = std::is_floating_point_v<Value> ? 33 : 34;
    static constexpr int boundary = 1;  // a context may be copied to any address

    int32_t channels;       // none before the first image
    Value values[3][4][4];  // of each channel, by the orders of y and x; orders that add up to more than 3 aren't computed

    template <class Context> static auto* in(Context* context) { return findObject<Moments>(context, tag); }
    static Blueprint<Moments> describe() { return {tag, 400}; }
};

StatusCode getSize(int* size) { return size ? Moments<double>::describe().report(size) : StatusNullPointer; }

template <class Value> StatusCode initialise(MomentContext* context)
{
    return context ? Moments<Value>::describe().build(context, [](auto&) {}) : StatusNullPointer;
}

template <class Value> StatusCode allocate(MomentContext** context)
{
    return context ? Moments<Value>::describe().allocate(context, [](auto&) {}) : StatusNullPointer;
}

/// Unlike releaseObject it also frees an allocated context that was initialised again, or copied over.
template <class Value> StatusCode release(MomentContext* context)
{
    if (!context) return StatusNullPointer;
    if (!Moments<Value>::in(context)) return StatusContextMismatch;
    qraFree(context);
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Computation
// ---------------------------------------------------------------------------------------------------------------------

/// The sums of p, p x, p x^2 and p x^3 over the elements p of one channel of a row.
template <class Sum> using RowSums = std::array<Sum, 4>;

/// The channel's elements lie so many elements apart.
template <class Sum, int distance, class T> RowSums<Sum> sumRow(ptrdiff_t width, const T* row)
{
    Sum sum0 = 0, sum1 = 0, sum2 = 0, sum3 = 0, column = 0;
    for (ptrdiff_t x = 0; x < width; ++x) {
        Sum term = row[x * distance];
        sum0 += term;
        sum1 += term *= column;
        sum2 += term *= column;
        sum3 += term *= column;
        column += 1;
    }
    return {sum0, sum1, sum2, sum3};
}

/// Adds the elements from column first on to the exact sums, modulo 2^64. Blocks so short that 32 bits hold their sums are
/// several times faster than whole rows.
template <class T> [[gnu::noinline]] void addIntegers(RowSums<uint64_t>& total, ptrdiff_t first, ptrdiff_t count, const T* elements)
{
    constexpr ptrdiff_t blockWidth = sizeof(T) == 1 ? 64 : 16;
    RowSums<uint64_t> sums = total;
    for (ptrdiff_t from = 0; from < count; from += blockWidth) {
        const auto blockSums = sumRow<uint32_t, 1>(std::min(blockWidth, count - from), elements + from);
        const uint64_t x = first + from, a = blockSums[0], b = blockSums[1], c = blockSums[2], d = blockSums[3];
        sums[0] += a;
        sums[1] += x * a + b;
        sums[2] += x * (x * a + 2 * b) + c;
        sums[3] += x * (x * (x * a + 3 * b) + 3 * c) + d;
    }
    total = sums;
}

/// The exact sums of all channels. Colours are sorted into planes first, a part of the row at a time.
template <Layout layout, class T> auto sumIntegers(ptrdiff_t width, const T* row)
{
    std::array<RowSums<uint64_t>, layout.processed> sums{};
    if constexpr (layout == C1) {
        addIntegers(sums[0], 0, width, row);
    } else {
        constexpr ptrdiff_t partWidth = 512;
        alignas(64) T planes[layout.elements][partWidth];
        for (ptrdiff_t first = 0; first < width; first += partWidth) {
            const ptrdiff_t count = std::min(partWidth, width - first);
            for (ptrdiff_t x = 0; x < count; ++x)
                for (int c = 0; c < layout.elements; ++c) planes[c][x] = row[(first + x) * layout.elements + c];
            for (int c = 0; c < layout.processed; ++c) addIntegers(sums[c], first, count, planes[c]);
        }
    }
    return sums;
}

/// The sums of all channels. Those in floating point have a documented order, from left to right.
template <class Value, Layout layout, class T> auto rowSums(ptrdiff_t width, const T* row)
{
    std::array<RowSums<Value>, layout.processed> sums;
    if constexpr (std::is_integral_v<Value>) {
        sums = sumIntegers<layout>(width, row);
    } else if constexpr (std::is_integral_v<T>) {
        const auto exact = sumIntegers<layout>(width, row);
        for (int c = 0; c < layout.processed; ++c) {
            // Doubles add up to the same as long as nothing is rounded. In such narrow images the largest sum can't have wrapped.
            if (width <= 4096 && exact[c][3] <= uint64_t{1} << 53) std::copy(exact[c].begin(), exact[c].end(), sums[c].begin());
            else sums[c] = sumRow<Value, layout.elements>(width, row + c);
        }
    } else {
        for (int c = 0; c < layout.processed; ++c) sums[c] = sumRow<Value, layout.elements>(width, row + c);
    }
    return sums;
}

template <class Value, Layout layout, class T> StatusCode compute(Image<const T> src, RoiSize roi, MomentContext* context)
{
    if (StatusCode bad = nullPointer(src, context)) return bad;
    Moments<Value>* const kept = Moments<Value>::in(context);
    if (!kept) return StatusContextMismatch;
    if (StatusCode bad = firstOf(badStep(src), badSize(roi), onlyIf(rowsOverlap(layout, src, roi.width), StatusStepTooSmall))) return bad;

    Moments<Value> moments{layout.processed, {}};
    for (ptrdiff_t row = 0; row < roi.height; ++row) {
        auto sums = rowSums<Value, layout>(roi.width, src.row(row));
        for (int c = 0; c < layout.processed; ++c) {
            const Value y = Value(row);
            auto& m = moments.values[c];
            for (int yOrder = 0; yOrder <= 3; ++yOrder)
                for (int xOrder = 0; xOrder + yOrder <= 3; ++xOrder) {
                    m[yOrder][xOrder] += sums[c][xOrder];
                    sums[c][xOrder] *= y;
                }
        }
    }
    *kept = moments;
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Queries. All compute in doubles; the order of operations decides the last bits and is documented.
// ---------------------------------------------------------------------------------------------------------------------

/// The moments of one channel, by the orders of x and y.
class ChannelMoments {
public:
    /// Value is the context's kind.
    template <class Value> StatusCode read(const MomentContext* context, int xOrder, int yOrder, int channel)
    {
        const auto* const moments = Moments<Value>::in(context);
        if (!moments) return StatusContextMismatch;
        if (xOrder < 0 || xOrder > 3 || yOrder < 0 || yOrder > 3 - xOrder) return StatusBadSize;
        if (channel < 0 || channel >= moments->channels) return StatusChannelBad;
        for (int y = 0; y <= 3; ++y) std::copy_n(moments->values[channel][y], 4, values[y]);
        return StatusOk;
    }
    double operator()(int xOrder, int yOrder) const { return values[yOrder][xOrder]; }

    /// Whether the sum of all elements is large enough to divide by.
    bool canDivide() const { return std::abs(values[0][0]) > std::numeric_limits<double>::epsilon(); }

private:
    double values[4][4];
};

/// The moment with x and y added to all coordinates.
double spatialMoment(const ChannelMoments& m, int xOrder, int yOrder, double x, double y)
{
    switch (10 * xOrder + yOrder) {
    case 10: return m(0, 0) * x + m(1, 0);
    case 01: return m(0, 0) * y + m(0, 1);
    case 20: return (x * x) * m(0, 0) + ((x + x) * m(1, 0) + m(2, 0));
    case 11: return x * (m(0, 0) * y + m(0, 1)) + (m(1, 0) * y + m(1, 1));
    case 02: return (y * y) * m(0, 0) + ((y + y) * m(0, 1) + m(0, 2));
    case 30: return (3 * (m(1, 0) * x + m(2, 0)) + (x * x) * m(0, 0)) * x + m(3, 0);
    case 21: return ((x * x) * m(0, 1) + ((x + x) * m(1, 1) + m(2, 1))) + y * ((m(1, 0) * (x + x) + m(2, 0)) + m(0, 0) * (x * x));
    case 12: return ((m(0, 2) * x + m(1, 2)) + (y + y) * m(1, 1)) + (y * (m(0, 0) * x + m(1, 0)) + (x + x) * m(0, 1)) * y;
    case 03: return (3 * (m(0, 1) * y + m(0, 2)) + (y * y) * m(0, 0)) * y + m(0, 3);
    default: return m(0, 0);
    }
}

/// The moment about the centroid.
double centralMoment(const ChannelMoments& m, int xOrder, int yOrder)
{
    const double r = 1 / m(0, 0), x = m(1, 0) * r, y = r * m(0, 1);
    switch (10 * xOrder + yOrder) {
    case 10:
    case 01: return 0;
    case 20: return m(2, 0) - x * m(1, 0);
    case 11: return m(1, 1) - m(0, 1) * x;
    case 02: return m(0, 2) - y * m(0, 1);
    case 30: return x * (m(1, 0) * (x + x) - 3 * m(2, 0)) + m(3, 0);
    case 21: return (m(0, 1) * x - m(1, 1)) * (x + x) + (m(2, 1) - y * m(2, 0));
    case 12: return (m(1, 0) * y - m(1, 1)) * (y + y) + (m(1, 2) - x * m(0, 2));
    case 03: return y * (m(0, 1) * (y + y) - 3 * m(0, 2)) + m(0, 3);
    default: return m(0, 0);
    }
}

/// Integer results are scaled by 2^-scaleFactor and truncated; what 64 bits can't hold becomes the lowest integer.
template <class Result> Result toResult(double value, int scaleFactor)
{
    if constexpr (std::is_floating_point_v<Result>) return value;
    value = std::ldexp(value, -std::clamp(scaleFactor, -9999, 9999));
    return value >= -0x1p63 && value < 0x1p63 ? static_cast<Result>(value) : lowest<Result>;
}

template <class Result>
StatusCode getSpatial(const MomentContext* context, int xOrder, int yOrder, int channel, ImagePoint offset, Result* result,
                      int scaleFactor = 0)
{
    ChannelMoments m;
    if (StatusCode bad = nullPointer(context, result)) return bad;
    if (StatusCode bad = m.read<Result>(context, xOrder, yOrder, channel)) return bad;
    *result = toResult<Result>(spatialMoment(m, xOrder, yOrder, offset.x, offset.y), scaleFactor);
    return StatusOk;
}

template <class Result>
StatusCode getCentral(const MomentContext* context, int xOrder, int yOrder, int channel, Result* result, int scaleFactor = 0)
{
    ChannelMoments m;
    if (StatusCode bad = nullPointer(context, result)) return bad;
    if (StatusCode bad = m.read<Result>(context, xOrder, yOrder, channel)) return bad;
    if (!m.canDivide()) return StatusMomentTooSmall;
    *result = toResult<Result>(centralMoment(m, xOrder, yOrder), scaleFactor);
    return StatusOk;
}

/// Divides the moment that get reports by a power of the sum of all elements.
template <class Result, class Get>
StatusCode getNormalised(const MomentContext* context, int xOrder, int yOrder, int channel, Result* result, int scaleFactor, Get get)
{
    Result moment;
    if (StatusCode bad = nullPointer(result)) return bad;
    if (StatusCode bad = get(&moment)) return bad;
    if constexpr (std::is_floating_point_v<Result>) *result = moment;  // callers find it there when it can't be divided
    ChannelMoments m;
    m.read<Result>(context, xOrder, yOrder, channel);
    if (!m.canDivide()) return StatusMomentTooSmall;
    *result = toResult<Result>(std::pow(m(0, 0), (xOrder + yOrder + 2) * -0.5) * static_cast<double>(moment), scaleFactor);
    return StatusOk;
}

/// The seven invariants of M. K. Hu: they don't change when the image is moved, scaled or rotated.
template <class Result> StatusCode getHu(const MomentContext* context, int channel, Result* results, int scaleFactor = 0)
{
    ChannelMoments m;
    if (StatusCode bad = nullPointer(context, results)) return bad;
    if (StatusCode bad = m.read<Result>(context, 0, 0, channel)) return bad;
    if (!m.canDivide()) return StatusMomentTooSmall;

    const double sum = m(0, 0), r = 1 / sum;
    const bool floats = std::is_floating_point_v<Result>;
    const double order2 = floats ? 1 / (sum * sum) : r * r, order3 = floats ? 1 / (std::sqrt(sum) * sum * sum) : std::sqrt(r) * r * r;
    const double n20 = centralMoment(m, 2, 0) * order2, n11 = centralMoment(m, 1, 1) * order2, n02 = centralMoment(m, 0, 2) * order2;
    const double n30 = centralMoment(m, 3, 0) * order3, n21 = centralMoment(m, 2, 1) * order3;
    const double n12 = centralMoment(m, 1, 2) * order3, n03 = centralMoment(m, 0, 3) * order3;
    const double a = n30 + n12, b = n21 + n03, c = 3 * n21 - n03, d = n30 - 3 * n12, e = n20 - n02;
    const double invariants[7] = {
        n20 + n02,
        e * e + n11 * (4 * n11),
        c * c + d * d,
        a * a + b * b,
        d * a * (a * a - 3 * b * b) + c * b * (3 * a * a - b * b),
        e * (a * a - b * b) + 4 * n11 * a * b,
        c * a * (a * a - 3 * b * b) - d * b * (3 * a * a - b * b),
    };
    for (int i = 0; i < 7; ++i) results[i] = toResult<Result>(invariants[i], scaleFactor);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define CONTEXT(tag, Value) \
    QRAI_ENTRY qraiMomentGetStateSize_##tag(int, int* pSize) { return getSize(pSize); } \
    QRAI_ENTRY qraiMomentInit_##tag(MomentContext* pContext, int) { return initialise<Value>(pContext); } \
    QRAI_ENTRY qraiMomentInitAlloc_##tag(MomentContext** ppContext, int) { return allocate<Value>(ppContext); } \
    QRAI_ENTRY qraiMomentFree_##tag(MomentContext* pContext) { return release<Value>(pContext); }
CONTEXT(64f, double)
CONTEXT(64s, uint64_t)

#define MOMENTS(kind, Value, tag, layout) \
    QRAI_ENTRY qraiMoments##kind##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext) \
    { \
        return compute<Value, layout, t_##tag>({pSrc, srcStep}, roiSize, pContext); \
    }
C1_C3_AC4(MOMENTS, 64f, double, 8u)
C1_C3_AC4(MOMENTS, 64f, double, 16u)
C1_C3_AC4(MOMENTS, 64f, double, 32f)
C1_C3_AC4(MOMENTS, 64s, uint64_t, 8u)
C1_C3_AC4(MOMENTS, 64s, uint64_t, 16u)

QRAI_ENTRY qraiGetSpatialMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, double* pMoment)
{
    return getSpatial(pContext, xOrder, yOrder, channel, offset, pMoment);
}

QRAI_ENTRY qraiGetSpatialMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, int64_t* pMoment,
                                    int scaleFactor)
{
    return getSpatial(pContext, xOrder, yOrder, channel, offset, pMoment, scaleFactor);
}

QRAI_ENTRY qraiGetCentralMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, double* pMoment)
{
    return getCentral(pContext, xOrder, yOrder, channel, pMoment);
}

QRAI_ENTRY qraiGetCentralMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, int64_t* pMoment, int scaleFactor)
{
    return getCentral(pContext, xOrder, yOrder, channel, pMoment, scaleFactor);
}

QRAI_ENTRY qraiGetNormalizedSpatialMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset,
                                              double* pMoment)
{
    return getNormalised(pContext, xOrder, yOrder, channel, pMoment, 0,
                         [=](double* moment) { return getSpatial(pContext, xOrder, yOrder, channel, offset, moment); });
}

QRAI_ENTRY qraiGetNormalizedSpatialMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset,
                                              int64_t* pMoment, int scaleFactor)
{
    return getNormalised(pContext, xOrder, yOrder, channel, pMoment, scaleFactor,
                         [=](int64_t* moment) { return getSpatial(pContext, xOrder, yOrder, channel, offset, moment); });
}

QRAI_ENTRY qraiGetNormalizedCentralMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, double* pMoment)
{
    return getNormalised(pContext, xOrder, yOrder, channel, pMoment, 0,
                         [=](double* moment) { return getCentral(pContext, xOrder, yOrder, channel, moment); });
}

QRAI_ENTRY qraiGetNormalizedCentralMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, int64_t* pMoment,
                                              int scaleFactor)
{
    return getNormalised(pContext, xOrder, yOrder, channel, pMoment, scaleFactor,
                         [=](int64_t* moment) { return getCentral(pContext, xOrder, yOrder, channel, moment); });
}

QRAI_ENTRY qraiGetHuMoments_64f(const MomentContext* pContext, int channel, double* pHuMoments)
{
    return getHu(pContext, channel, pHuMoments);
}

QRAI_ENTRY qraiGetHuMoments_64s(const MomentContext* pContext, int channel, int64_t* pHuMoments, int scaleFactor)
{
    return getHu(pContext, channel, pHuMoments, scaleFactor);
}
