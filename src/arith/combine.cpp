/// Sums, differences and products: of two images, and of an image and constants.
#include <qrai/arith/add.h>
#include <qrai/arith/multiply.h>
#include <qrai/arith/subtract.h>

#include "core/complex.hpp"
#include "core/entry.hpp"
#include "core/rounding.hpp"
#include "core/rows.hpp"
#include "core/vector_rows.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The operations on two elements. Their results are exact, with room for rounding.
// ---------------------------------------------------------------------------------------------------------------------

template <class T> using Exact = std::conditional_t<std::is_floating_point_v<T>, T, std::conditional_t<sizeof(T) == 4, int64_t, int32_t>>;

// Widening x first makes the whole sum run in Exact<T>. For 32-bit parts, 2147483647 + 1 then fits
// into int64_t instead of overflowing.
struct Add {
    template <class T> Exact<T> operator()(T x, T y) const { return Exact<T>{x} + y; }
    // Works on whole vectors of the element's own width, so that 200 + 100 in 8u stops at 255.
    // Only computeSaturated uses it, when no scaling follows.
    template <class V> static V saturated(V x, V y) { return addSaturated(x, y); }
};
// Takes y from x, so the order of operands matters here, unlike in Add and Mul. An unsigned
// difference may be negative before rounding: 3 - 5 is -2 in int32_t, and the conversion to a
// pixel has to deal with it.
struct Sub {
    template <class T> Exact<T> operator()(T x, T y) const { return Exact<T>{x} - y; }
    template <class V> static V saturated(V x, V y) { return subtractSaturated(x, y); }
};

// Keeps both parts unrounded until Combined rounds each of them on its own.
template <class Part> struct ComplexProduct {
    Part re, im;
};

// Each overload picks the narrowest type that holds its products: 255 * 255 = 65025 and -32768 *
// -32768 = 1073741824 both fit into int32_t.
struct Mul {
    int32_t operator()(uint8_t x, uint8_t y) const { return x * y; }
    int32_t operator()(int16_t x, int16_t y) const { return x * y; }
    // 65535 * 65535 = 4294836225 needs all 32 bits without a sign. The cast has to come before the
    // multiplication, since uint16_t would otherwise be promoted to int and overflow.
    Product<uint32_t> operator()(uint16_t x, uint16_t y) const { return {uint32_t{x} * y}; }
    float operator()(float x, float y) const { return x * y; }

    // The parts are multiplied and added as doubles; withRounding turns them back into floats only
    // at the end, so that products that nearly cancel lose less.
    Complex64f operator()(Complex32f x, Complex32f y) const { return product({x.re, x.im}, {y.re, y.im}); }
    ComplexProduct<Product<int32_t>> operator()(Complex16s x, Complex16s y) const { return exact<int32_t>(x, y); }
    ComplexProduct<Product<int64_t>> operator()(Complex32s x, Complex32s y) const { return exact<int64_t>(x, y); }

private:
    /// Only the imaginary part can overflow, and by no more than one, when all four parts are the lowest value. The value
    /// before it rounds to the same result.
    template <class Integer, class T> static ComplexProduct<Product<Integer>> exact(T x, T y)
    {
        using Wrapping = std::make_unsigned_t<Integer>;
        // Copies in the wider type make the four products below run in Integer, where none of them
        // can overflow.
        const Integer a = x.re, b = x.im;
        // Adding as unsigned makes the overflow wrap instead of being undefined. With 16-bit parts
        // of -32768, 1073741824 + 1073741824 = 2147483648 wraps to the lowest int32_t. No other
        // input gives that value, as the smallest true sum is -2147418112, so it can serve as the
        // mark of an overflow.
        const Integer im = static_cast<Integer>(static_cast<Wrapping>(a * y.im) + static_cast<Wrapping>(b * y.re));
        // The real part needs no such care: its extremes for 16-bit parts are 2147450880 and
        // -2147450880, both within int32_t.
        return {{a * y.re - b * y.im}, {im == lowest<Integer> ? highest<Integer> : im}};
    }
};

/// The product of fractions of the highest value, rounded down.
struct MulScale {
    // The highest value stands for one: in 8u, 255 with y gives y, and 200 with 128 gives 25600 /
    // 255 = 100. Unsigned 32 bits are needed for 65535 * 65535. The quotient never exceeds the
    // highest value, so that a plain cast to the pixel is enough later.
    template <class T> Exact<T> operator()(T x, T y) const { return static_cast<uint32_t>(x) * y / highest<T>; }
};

// ---------------------------------------------------------------------------------------------------------------------
// From exact results to pixels
// ---------------------------------------------------------------------------------------------------------------------

/// An operation whose exact result is rounded to a pixel, part by part.
template <class Operation, class T, class Rounded> struct Combined {
    // Chosen once by withRounding before the loops start, so no element has to look at the scale
    // again.
    Rounded rounded;
    T operator()(T x, T y) const
    {
        const auto exact = Operation()(x, y);
        // Only Mul gets here with complex pixels, because compute splits those of the other
        // operations into parts first.
        if constexpr (PartOf<T>::count == 2) return {rounded(exact.re), rounded(exact.im)};
        else return rounded(exact);
    }
};

/// Calls use(rounded) with what turns an exact result into an element. Only 32-bit integers know halves that go away from
/// zero.
template <class Operation, class T, class Use> void withRounding(int scale, bool halvesAway, Use use)
{
    // These results need no scale, which is ignored here: floats are stored as they are, and
    // MulScale has already rounded down into the range of T.
    if constexpr (std::is_floating_point_v<T> || std::is_same_v<Operation, MulScale>) {
        use([](auto exact) { return static_cast<T>(exact); });
    } else {
        // T is the type of a part here, so this covers the parts of 32sc pixels. If halvesAway is
        // false, control falls through to withScale below; for narrower types the flag has no
        // effect at all.
        if constexpr (sizeof(T) == 4)
            if (halvesAway)
                return use(
                    [factor = factorOf(scale)](int64_t exact) { return toInteger<T, RoundModeAway>(static_cast<double>(exact) * factor); });
        withScale<T>(scale, use);
    }
}

/// Sums and differences of small integers that are only saturated need no wider lanes: twice as many fit into a vector.
template <class Operation, class T>
constexpr bool hasSaturatedForm = sizeof(T) <= 2 && (std::is_same_v<Operation, Add> || std::is_same_v<Operation, Sub>);

// Must be called only with a scale of 0, since nothing here applies one.
template <class Operation, class T, class Right>
void computeSaturated(Layout layout, RoiSize roi, Image<T> dst, Image<const T> left, Right right)
{
    using V = Vector<T>;
    const auto saturated = [](V x, V y) { return Operation::saturated(x, y); };
    // A pointer means constants, which differ by channel, so the loop has to keep track of the
    // channel of each lane. Two images need only the same operation in every lane.
    if constexpr (std::is_pointer_v<Right>) mapChannelVectors(layout, roi, dst, saturated, left, right);
    else mapRows(layout, roi, dst, vectorwise<V, 2>(saturated), left, right);
}

/// The right operand is an image, or an array with a constant for each channel.
template <class Operation, class T, class Right>
void compute(Layout layout, RoiSize roi, Image<T> dst, Image<const T> left, Right right, int scale, bool halvesAway = false)
{
    // Other scales need the full sum: 200 + 100 = 300 must be scaled before it is cut to 255.
    // Complex 16-bit pixels are too large for this test at first, but pass it in the nested call
    // below, once they are seen as parts.
    if constexpr (hasSaturatedForm<Operation, T>)
        if (scale == 0) return computeSaturated<Operation>(layout, roi, dst, left, right);

    // Sums and differences see complex pixels as their parts.
    if constexpr (PartOf<T>::count == 2 && !std::is_same_v<Operation, Mul>)
        return compute<Operation>(partsLayout<T>(layout), roi, partsOf(dst), partsOf(left), partsOf(right), scale, halvesAway);
    else
        withRounding<Operation, Part<T>>(scale, halvesAway, [&](auto rounded) {
            // The lambda is compiled anew for each kind of rounding, which lets the rounding
            // become part of the loop. Its type is that of a part, while Combined still works on
            // whole pixels.
            const Combined<Operation, T, decltype(rounded)> operation{rounded};
            if constexpr (std::is_pointer_v<Right>) mapChannels(layout, roi, dst, operation, left, right);
            else mapElements(layout, roi, dst, operation, left, right);
        });
}

// ---------------------------------------------------------------------------------------------------------------------
// Two images, and an image and constants
// ---------------------------------------------------------------------------------------------------------------------

/// Only complex images and scaled products have their steps checked, the latter before the size.
template <class Operation, class T, class... Src> StatusCode check(RoiSize roi, Image<T> dst, Src... src)
{
    // Computed in any case, but reported only where one of the two conditions below lets it
    // through. No type meets both, as MulScale is used with 8u and 16u only.
    const StatusCode step = badStep(src..., dst);
    return firstOf(nullPointer(src..., dst), onlyIf(std::is_same_v<Operation, MulScale>, step), badSize(roi),
                   onlyIf(PartOf<T>::count == 2, step));
}

/// The first image is the right operand.
template <class Operation, class T>
StatusCode combine(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int scale = 0)
{
    // Decides which error a caller sees when several arguments are bad. In layouts that check the
    // size first, a bad width wins over a null pointer; a bad height does so only for 16u and
    // MulScale, and otherwise waits for check.
    const bool sizeFirst = checksSizeFirst(layout), heightToo = std::is_same_v<T, uint16_t> || std::is_same_v<Operation, MulScale>;
    if (StatusCode bad = firstOf(onlyIf(sizeFirst, badSize(roi.width)), onlyIf(sizeFirst && heightToo, badSize(roi.height)),
                                 check<Operation>(roi, dst, src1, src2)))
        return bad;
    // The swap matters for Sub: with 3 in src1 and 10 in src2 the result is 7. In place, src2 is
    // also the destination, so that the other image is subtracted from it.
    compute<Operation>(layout, roi, dst, src2, src1, scale);
    return StatusOk;
}

// Here the image is the left operand and the constants are the right one, so Sub gives pixel minus
// constant.
template <class Operation, class T>
StatusCode combine(Layout layout, Image<const T> src, const T* values, Image<T> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = firstOf(nullPointer(values), check<Operation>(roi, dst, src))) return bad;
    // Has to be settled here: once compute has split the pixels into parts, neither the complex
    // type nor the original layout can be seen any more. So the flag is handed down through the
    // nested call.
    const bool halvesAway = std::is_same_v<T, Complex32s> && layout != C1;
    compute<Operation>(layout, roi, dst, src, values, scale, halvesAway);
    return StatusOk;
}

// The names that functions with constants have.
using AddC = Add;
using SubC = Sub;
using MulC = Mul;
using MulCScale = MulScale;

}  // namespace
}  // namespace qrai

using namespace qrai;

// The operation's name serves both as part of the function's name and as the template argument. In
// place, pSrcDst is passed as second source and as destination.
#define SCALED(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##RSfs(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                        t_##tag* pDst, int dstStep, RoiSize roiSize, int scaleFactor) \
    { \
        return combine<operation, t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IRSfs(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, \
                                                         RoiSize roiSize, int scaleFactor) \
    { \
        return combine<operation, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }

// Leaves the scale at its default of 0, which withRounding ignores for the floats and scaled
// products made with this macro.
#define UNSCALED(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                     t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return combine<operation, t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IR(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return combine<operation, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

// The type of value depends on the layout, and constants turns it into the pointer by which
// compute recognises constants. In place, value comes before the image.
#define SCALED_CONSTANT(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##RSfs(const t_##tag* pSrc, int srcStep, PerChannel<layout, t_##tag> value, \
                                                        t_##tag* pDst, int dstStep, RoiSize roiSize, int scaleFactor) \
    { \
        return combine<operation, t_##tag>(layout, {pSrc, srcStep}, constants(value), {pDst, dstStep}, roiSize, scaleFactor); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IRSfs(PerChannel<layout, t_##tag> value, t_##tag* pSrcDst, int srcDstStep, \
                                                         RoiSize roiSize, int scaleFactor) \
    { \
        return combine<operation, t_##tag>(layout, {pSrcDst, srcDstStep}, constants(value), {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }

#define UNSCALED_CONSTANT(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, PerChannel<layout, t_##tag> value, t_##tag* pDst, \
                                                     int dstStep, RoiSize roiSize) \
    { \
        return combine<operation, t_##tag>(layout, {pSrc, srcStep}, constants(value), {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IR(PerChannel<layout, t_##tag> value, t_##tag* pSrcDst, int srcDstStep, \
                                                      RoiSize roiSize) \
    { \
        return combine<operation, t_##tag>(layout, {pSrcDst, srcDstStep}, constants(value), {pSrcDst, srcDstStep}, roiSize); \
    }

// Integers go to the macro with a scale factor, floats to the one without. Complex types have no
// C4 form.
#define ALL_TYPES(operation, scaled, unscaled) \
    C1_C3_C4_AC4(scaled, operation, 8u) \
    C1_C3_C4_AC4(scaled, operation, 16u) \
    C1_C3_C4_AC4(scaled, operation, 16s) \
    C1_C3_AC4(scaled, operation, 16sc) \
    C1_C3_AC4(scaled, operation, 32sc) \
    C1_C3_C4_AC4(unscaled, operation, 32f) \
    C1_C3_AC4(unscaled, operation, 32fc)

// The names ending in C further down are aliases, not new types, so that comparisons with Add,
// Sub, Mul or MulScale hold for them too.
ALL_TYPES(Add, SCALED, UNSCALED)
ALL_TYPES(Sub, SCALED, UNSCALED)
ALL_TYPES(Mul, SCALED, UNSCALED)
C1_C3_C4_AC4(UNSCALED, MulScale, 8u)
C1_C3_C4_AC4(UNSCALED, MulScale, 16u)

ALL_TYPES(AddC, SCALED_CONSTANT, UNSCALED_CONSTANT)
ALL_TYPES(SubC, SCALED_CONSTANT, UNSCALED_CONSTANT)
ALL_TYPES(MulC, SCALED_CONSTANT, UNSCALED_CONSTANT)
C1_C3_C4_AC4(UNSCALED_CONSTANT, MulCScale, 8u)
C1_C3_C4_AC4(UNSCALED_CONSTANT, MulCScale, 16u)
