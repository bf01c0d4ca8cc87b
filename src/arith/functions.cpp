/// Absolute values, squares, square roots and complements.
#include <qrai/arith/functions.h>

#include "arith/unary.hpp"
#include "arith/warning.hpp"
#include "core/entry.hpp"
#include "core/rounding.hpp"

#include <bit>
#include <cmath>

namespace qrai {
namespace {

/// C1 and C3 images of these functions use the whole elements of their steps only.
template <class T> Image<T> inWholeElements(Layout layout, Image<T> image)
{
    return layout == C1 || layout == C3 ? wholeElements(image) : image;
}

template <class T> StatusCode absolute(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    const auto element = [](T x) {
        if constexpr (std::is_same_v<T, float>) return std::fabs(x);
        else return static_cast<T>(std::abs(std::max<T>(x, -highest<T>)));
    };
    mapElements(layout, roi, inWholeElements(layout, dst), element, inWholeElements(layout, src));
    return StatusOk;
}

template <class T> StatusCode square(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    const auto map = [&](auto rounded) {
        const auto element = [=](T x) {
            if constexpr (std::is_same_v<T, uint16_t>) return rounded(Product<uint32_t>{uint32_t{x} * x});
            else return rounded(x * x);
        };
        mapElements(layout, roi, inWholeElements(layout, dst), element, inWholeElements(layout, src));
    };
    if constexpr (std::is_same_v<T, float>) map([](float exact) { return exact; });
    else withScale<T>(scale, map);
    return StatusOk;
}

/// Roots of floats take so little time that a loop of its own for the warning would add a third.
StatusCode rootsOfFloats(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src)
{
    const auto negative = [](float x) { return x >= 0 ? StatusOk : StatusSqrtNegative; };
    StatusCode warning = StatusOk;
    const auto row = [&](ptrdiff_t count, float* d, const float* s) {
        // The NaN that processors give. A compiler that saw it would take the root of any other NaN for as good.
        const uint32_t noBits = std::bit_cast<uint32_t>(unseenZero);
        const auto undefined = std::bit_cast<float>(0xFFC00000 | noBits);
        StatusCode any = StatusOk;
        for (ptrdiff_t i = 0; i < count; ++i) {
            // Without this step the compiler loads a vector again for each use, which is slow where it straddles two cache lines.
            const float x = std::bit_cast<float>(std::bit_cast<uint32_t>(s[i]) | noBits);
            any |= negative(x);
            d[i] = x >= 0 ? std::sqrt(x) : undefined;
        }
        // It may have been an alpha. Such pixels are computed aside, so that the source is still there.
        if (any && !warning) warning = layout.keepsAlpha() ? firstWarning(layout, count, s, negative) : any;
    };
    mapRows(layout, roi, dst, row, src);
    return warning;
}

template <class T> StatusCode root(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    src = inWholeElements(layout, src);
    dst = inWholeElements(layout, dst);
    if constexpr (std::is_same_v<T, float>) {
        return rootsOfFloats(layout, roi, dst, src);
    } else {
        const auto inPrecision = [&](auto factor) {
            using Real = decltype(factor);
            const auto element = [=](T x) { return toInteger<T, RoundModeEven>(x > 0 ? std::sqrt(static_cast<Real>(x)) * factor : 0); };
            const auto negative = [](int x) { return x >= 0 ? StatusOk : StatusSqrtNegative; };
            return mapWithWarning(layout, roi, dst, functionRow<T>(element), negative, src);
        };
        // Only results that grow need more than a float to be exact.
        const double factor = factorOf(scale);
        return scale < 0 ? inPrecision(factor) : inPrecision(static_cast<float>(factor));
    }
}

/// Between two's complement and a sign with a magnitude, in either direction.
StatusCode complement(Image<uint32_t> image, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(image), badStep(image), badSize(roi))) return bad;
    const auto element = [](uint32_t x) { return x >> 31 ? (0 - x) | 0x80000000 : x; };
    mapElements(C1, roi, image, element, Image<const uint32_t>(image));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

C1_C3_C4_AC4(QRAI_FUNCTION, Abs, absolute, 16s)
C1_C3_C4_AC4(QRAI_FUNCTION, Abs, absolute, 32f)

C1_C3_C4_AC4(QRAI_SCALED_FUNCTION, Sqr, square, 8u)
C1_C3_C4_AC4(QRAI_SCALED_FUNCTION, Sqr, square, 16u)
C1_C3_C4_AC4(QRAI_SCALED_FUNCTION, Sqr, square, 16s)
C1_C3_C4_AC4(QRAI_FUNCTION, Sqr, square, 32f)

C1_C3_AC4(QRAI_SCALED_FUNCTION, Sqrt, root, 8u)
C1_C3_AC4(QRAI_SCALED_FUNCTION, Sqrt, root, 16u)
C1_C3_AC4(QRAI_SCALED_FUNCTION, Sqrt, root, 16s)
C1_C3_AC4(QRAI_FUNCTION, Sqrt, root, 32f)
QRAI_ENTRY qraiSqrt_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize)
{
    return root<float>(C4, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize);
}

QRAI_ENTRY qraiComplement_32s_C1IR(int32_t* pSrcDst, int srcDstStep, RoiSize roiSize)
{
    return complement(wordsOf(pSrcDst, srcDstStep), roiSize);
}
