/// Elements as patterns of bits: and, or, exclusive or, complements and shifts.
#include <qrai/arith/logic.h>
#include <qrai/arith/shift.h>

#include "arith/unary.hpp"
#include "core/constant.hpp"
#include "core/entry.hpp"
#include "core/rows.hpp"

#include <climits>
#include <functional>

namespace qrai {
namespace {

// The order of the checks decides which status a call with several bad arguments returns: pointers
// come before steps, and steps before the size.
template <class... T> StatusCode check(RoiSize roi, Image<T>... image)
{
    return firstOf(nullPointer(image...), badStep(image...), badSize(roi));
}

// ---------------------------------------------------------------------------------------------------------------------
// Logic
// ---------------------------------------------------------------------------------------------------------------------

template <class T> using And = std::bit_and<T>;
// LOGIC pastes the names of these aliases into those of the entry points, so renaming one renames
// its functions as well.
template <class T> using Or = std::bit_or<T>;
template <class T> using Xor = std::bit_xor<T>;

// Combines two images element by element. The in-place form passes its image both as src2 and as
// dst, so an element must not depend on any other element of the destination.
template <template <class> class Operation, class T>
StatusCode logic(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi)
{
    // For layouts that check the size first, a bad size outranks even a null pointer. For the
    // others, check() comes to the size last.
    if (StatusCode bad = firstOf(onlyIf(checksSizeFirst(layout), badSize(roi)), check(roi, src1, src2, dst))) return bad;
    mapElements(layout, roi, dst, Operation<T>(), src1, src2);
    return StatusOk;
}

// The overload for constants is chosen by its third argument, a pointer in place of an image. It
// holds a value for each processed channel.
template <template <class> class Operation, class T>
StatusCode logic(Layout layout, Image<const T> src, const T* values, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(values), check(roi, src, dst))) return bad;
    mapChannels(layout, roi, dst, Operation<T>(), src, values);
    return StatusOk;
}

// The complement of a byte is computed as an int and cut back to T by std::bit_not<T>: 0x0F
// becomes 0xF0.
template <class T> StatusCode invert(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(onlyIf(checksSizeFirst(layout), badSize(roi)), check(roi, src, dst))) return bad;
    mapElements(layout, roi, dst, std::bit_not<T>(), src);
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Shifts
// ---------------------------------------------------------------------------------------------------------------------

template <class T> constexpr uint32_t bitsIn = CHAR_BIT * sizeof(T);

// C++ leaves shifts by the width of the promoted type or more undefined, hence the test. Bits that
// leave the element are dropped without saturation: for bytes, 0x81 shifted by 1 is 0x02.
struct LShift {
    template <class T> T operator()(T x, uint32_t count) const { return count < bitsIn<T> ? static_cast<T>(x << count) : 0; }
};
struct RShift {
    template <class T> T operator()(T x, uint32_t count) const
    {
        // Signed elements keep their sign, so any count from the width minus one on gives the same
        // result, 0 or -1. An 8-bit -5 shifted by 200 is shifted by 7, which is -1.
        if constexpr (std::is_signed_v<T>) return static_cast<T>(x >> std::min(count, bitsIn<T> - 1));
        else return count < bitsIn<T> ? static_cast<T>(x >> count) : 0;
    }
};

/// The same count for all channels. Bytes get it as a compile-time constant: only then does the compiler shift them without
/// widening them.
template <class Shift, class T> void shiftAll(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, uint32_t count)
{
    const auto shiftBy = [&](auto bits) {
        const auto shifted = [bits](T x) { return Shift()(x, bits); };
        mapElements(layout, roi, dst, shifted, src);
    };
    // For bytes, 8 stands for all larger counts, as their results are the same. That leaves nine
    // constants, 0 to 8.
    if constexpr (sizeof(T) == 1) withConstant<bitsIn<T> + 1>(std::min(count, bitsIn<T>), shiftBy);
    else shiftBy(count);
}

/// A count for each channel. Vectors of bytes multiply faster than they shift: the shifted byte is the upper half of its
/// product with a shifted 256.
template <class Shift, class T> void shiftEach(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, const uint32_t* counts)
{
    if constexpr (sizeof(T) == 1) {
        uint16_t factors[C4.processed];
        // The limit of 8 matters for signed bytes shifted right: 256 >> 8 is 1, which still brings
        // the sign into the upper half, whereas a count of 9 would make the factor 0 and turn -5
        // into 0 instead of -1.
        for (int i = 0; i < layout.processed; ++i) factors[i] = Shift()(uint16_t{256}, std::min(counts[i], bitsIn<T>));
        // With a count of 3, the factor for a left shift is 2048: 33 * 2048 is 67584, or 2048 in
        // 16 bits, whose upper half is 8, the low byte of 264. For a right shift it is 32: 1056 >>
        // 8 is 4.
        const auto shifted = [](T x, uint16_t factor) { return static_cast<T>(static_cast<uint16_t>(x * factor) >> 8); };
        mapChannels(layout, roi, dst, shifted, src, std::cbegin(factors));
    } else {
        // Wider elements are shifted directly by the caller's counts, since Shift itself deals
        // with those that are too large.
        mapChannels(layout, roi, dst, Shift(), src, counts);
    }
}

template <class Shift, class T> StatusCode shift(Layout layout, Image<const T> src, const uint32_t* counts, Image<T> dst, RoiSize roi)
{
    // The counts are read right below to compare them, so their pointer has to be checked before
    // that.
    if (StatusCode bad = firstOf(nullPointer(counts), check(roi, src, dst))) return bad;
    // Only counts of processed channels are compared. With a single such channel they are always
    // equal, and shiftEach is never reached.
    if (std::count(counts, counts + layout.processed, counts[0]) == layout.processed) shiftAll<Shift>(layout, roi, dst, src, counts[0]);
    else shiftEach<Shift>(layout, roi, dst, src, counts);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// Makes four entry points: two images, two images with the second overwritten, an image with
// constants, and the latter in place. The layout argument serves both as part of the name and as
// the value passed on.
#define LOGIC(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                     t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return logic<operation, t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IR(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return logic<operation, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##operation##C_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, PerChannel<layout, t_##tag> value, t_##tag* pDst, \
                                                      int dstStep, RoiSize roiSize) \
    { \
        return logic<operation, t_##tag>(layout, {pSrc, srcStep}, constants(value), {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##operation##C_##tag##_##layout##IR(PerChannel<layout, t_##tag> value, t_##tag* pSrcDst, int srcDstStep, \
                                                       RoiSize roiSize) \
    { \
        return logic<operation, t_##tag>(layout, {pSrcDst, srcDstStep}, constants(value), {pSrcDst, srcDstStep}, roiSize); \
    }

// Counts are uint32_t whatever the type of the elements, so a negative count from a caller arrives
// as a huge one and is treated as such.
#define SHIFT(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##C_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, PerChannel<layout, uint32_t> count, t_##tag* pDst, \
                                                      int dstStep, RoiSize roiSize) \
    { \
        return shift<operation, t_##tag>(layout, {pSrc, srcStep}, constants(count), {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##operation##C_##tag##_##layout##IR(PerChannel<layout, uint32_t> count, t_##tag* pSrcDst, int srcDstStep, \
                                                       RoiSize roiSize) \
    { \
        return shift<operation, t_##tag>(layout, {pSrcDst, srcDstStep}, constants(count), {pSrcDst, srcDstStep}, roiSize); \
    }

// The form is itself the name of a macro, LOGIC or SHIFT, which is expanded for each type and
// layout.
#define ALL_TYPES(form, operation) \
    C1_C3_C4_AC4(form, operation, 8u) \
    C1_C3_C4_AC4(form, operation, 16u) \
    C1_C3_C4_AC4(form, operation, 32s)

// Of these types 32s is signed, so its right shifts copy the sign bit, while those of 8u and 16u
// fill with zeros.
ALL_TYPES(LOGIC, And)
ALL_TYPES(LOGIC, Or)
ALL_TYPES(LOGIC, Xor)
C1_C3_C4_AC4(QRAI_FUNCTION, Not, invert, 8u)

ALL_TYPES(SHIFT, LShift)
ALL_TYPES(SHIFT, RShift)
C1_C3_C4_AC4(SHIFT, RShift, 8s)
C1_C3_C4_AC4(SHIFT, RShift, 16s)
