/// Norms: of an image, of the difference of two images, and of the difference relative to the second image.
#include <qrai/stats/norm.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

#include <cmath>

namespace qrai {
namespace {

enum Norm { Inf, L1, L2 };  // the largest distance, the sum of distances, the root of the sum of their squares

/// How far an element is from zero, or two elements from each other. Integers give an unsigned type of their own size,
/// which has room for every distance; floats are exact alone, and in double precision together.
template <class T> auto distance(T x, T y = 0)
{
    using Unsigned = std::make_unsigned_t<T>;
    return static_cast<Unsigned>(x > y ? Unsigned(x) - Unsigned(y) : Unsigned(y) - Unsigned(x));
}
float distance(float x) { return std::abs(x); }
double distance(float x, float y) { return std::abs(double{x} - y); }

uint16_t square(uint8_t x) { return static_cast<uint16_t>(x * x); }
uint32_t square(uint16_t x) { return uint32_t{x} * x; }
double square(double x) { return x * x; }

struct Distance {
    template <class... T> auto operator()(int, T... x) const { return distance(x...); }
};
struct SquaredDistance {
    template <class... T> auto operator()(int, T... x) const { return square(distance(x...)); }
};

/// What a norm is the root of.
template <Norm norm, int columnTotals, class... T> ByChannel<double> total(Layout layout, RoiSize roi, Image<const T>... src)
{
    if constexpr (norm == Inf) return toDouble(extremes<Larger>(layout, roi, decltype(distance(T{}...)){0}, Distance{}, src...));
    else if constexpr (norm == L1) return sums<columnTotals>(layout, roi, Distance{}, src...);
    else return sums<columnTotals>(layout, roi, SquaredDistance{}, src...);
}

template <Norm norm> double root(double total) { return norm == L2 ? std::sqrt(total) : total; }

/// The norm of an image or, with two images, of their difference.
template <Norm norm, class T, class... More>
ByChannel<double> normOf(Layout layout, RoiSize roi, Image<const T> src, Image<const More>... more)
{
    ByChannel<double> result{};
    if constexpr (norm == L2 && sizeof(T) == 1) {
        // The last bits of wide images depend on their having been measured in stripes, whose norms are squared and added.
        constexpr int stripe = 32768;
        for (ptrdiff_t x = 0; x < roi.width; x += stripe) {
            const auto from = [=](Image<const T> image) { return Image<const T>{image.data + x * layout.elements, image.step}; };
            const RoiSize size{static_cast<int>(std::min<ptrdiff_t>(stripe, roi.width - x)), roi.height};
            const ByChannel<double> part = total<norm, 1>(layout, size, from(src), from(more)...);
            for (int c = 0; c < layout.processed; ++c) result[c] += square(std::sqrt(part[c]));
        }
    } else {
        constexpr int columnTotals = norm == L2 && sizeof...(More) ? 1 : 2;  // the last bits depend on it
        result = total<norm, columnTotals>(layout, roi, src, more...);
    }
    for (double& value : result) value = root<norm>(value);
    return result;
}

/// 16u images have their steps checked before their size; their L1 norm checks its step even before the pointers.
template <Norm norm, class T, class... More>
StatusCode check(RoiSize roi, const double* result, Image<const T> src, Image<const More>... more)
{
    constexpr bool stepsFirst = std::is_same_v<T, uint16_t>;
    return firstOf(onlyIf(stepsFirst && norm == L1 && !sizeof...(More), badStep(src)), nullPointer(src, more..., result),
                   onlyIf(stepsFirst, badStep(src, more...)), badSize(roi), badStep(src, more...));
}

template <Norm norm, class... T> StatusCode absolute(Layout layout, RoiSize roi, double* result, Image<const T>... src)
{
    if (StatusCode bad = check<norm>(roi, result, src...)) return bad;
    std::copy_n(normOf<norm>(layout, roi, src...).begin(), layout.processed, result);
    return StatusOk;
}

template <Norm norm, class T> StatusCode relative(Layout layout, RoiSize roi, double* result, Image<const T> src, Image<const T> reference)
{
    if (StatusCode bad = check<norm>(roi, result, src, reference)) return bad;
    const auto vanishes = [](double total) { return total < std::numeric_limits<double>::min(); };  // not so a NaN
    if (layout == C1) {
        // One channel is divided before the root, several after it.
        const double difference = total<norm, 1>(layout, roi, src, reference)[0];
        const double whole = total<norm, 1>(layout, roi, reference)[0];
        *result = root<norm>(vanishes(whole) ? difference : difference / whole);
        return vanishes(whole) ? StatusDivisionByZeroElement : StatusOk;
    }
    const ByChannel<double> difference = normOf<norm>(layout, roi, src, reference);
    const ByChannel<double> whole = normOf<norm>(layout, roi, reference);
    const bool undivided = std::any_of(whole.begin(), whole.begin() + layout.processed, vanishes);
    for (int c = 0; c < layout.processed; ++c) result[c] = undivided ? difference[c] : difference[c] / whole[c];
    return undivided ? StatusDivisionByZeroElement : StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define NORM(hint, norm, tag, layout) \
    QRAI_ENTRY qraiNorm_##norm##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, double* pNorm hint()) \
    { \
        return absolute<norm>(layout, roiSize, pNorm, Image<const t_##tag>{pSrc, srcStep}); \
    }

#define NORMS(hint, norm, tag, layout) \
    NORM(hint, norm, tag, layout) \
    QRAI_ENTRY qraiNormDiff_##norm##_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                         RoiSize roiSize, double* pNorm hint()) \
    { \
        return absolute<norm>(layout, roiSize, pNorm, Image<const t_##tag>{pSrc1, src1Step}, Image<const t_##tag>{pSrc2, src2Step}); \
    } \
    QRAI_ENTRY qraiNormRel_##norm##_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                        RoiSize roiSize, double* pNorm hint()) \
    { \
        return relative<norm, t_##tag>(layout, roiSize, pNorm, {pSrc1, src1Step}, {pSrc2, src2Step}); \
    }

#define ALL_TYPES(floatHint, norm) \
    C1_C3_C4_AC4(NORMS, NO_HINT, norm, 8u) \
    C1_C3_C4_AC4(NORMS, NO_HINT, norm, 16u) \
    C1_C3_C4_AC4(NORMS, NO_HINT, norm, 16s) \
    C1_C3_C4_AC4(NORMS, floatHint, norm, 32f)

ALL_TYPES(NO_HINT, Inf)
ALL_TYPES(HINT, L1)
ALL_TYPES(HINT, L2)
NORM(NO_HINT, Inf, 32s, C1)
