/// Convolutions that make the surroundings of their region themselves, with a kernel that a context keeps.
#include <qrai/filter.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "filter/convolve.hpp"

using namespace qrai;

/// The taps follow the header. It has no pointers, so that a context can be copied to a place of the same alignment.
struct FilterBorderContext {
    // The tag tells filterBorder how to read the bytes after the header. Any other value makes
    // fits refuse the context, so a new form of taps needs its own tag and a branch in
    // filterBorder.
    enum : uint32_t { IntegerTaps = 0x71464901, FloatTaps = 0x71464902 } tag;
    RoiSize kernelSize;
    // A context with float taps holds 1 here, because init has already divided the taps.
    int divisor;  // of integer taps
    int roundMode;

    // The taps start at this distance from the aligned header, whatever the header's own size. The
    // 191 bytes that sizes adds are these 128 and 63 more, so a larger header distance means
    // changing both.
    static constexpr int headerBytes = 128;
    template <class Tap> Tap* taps() { return reinterpret_cast<Tap*>(reinterpret_cast<char*>(this) + headerBytes); }
    template <class Tap> const Tap* taps() const { return const_cast<FilterBorderContext*>(this)->taps<Tap>(); }
};

namespace qrai {
namespace {

constexpr bool isOneOf(int value, std::initializer_list<int> values) { return std::find(values.begin(), values.end(), value) != values.end(); }
constexpr StatusCode badDataType(bool known) { return known ? StatusOk : StatusDataTypeBad; }
constexpr StatusCode badChannelCount(int count) { return count < 1 || count > 4 ? StatusChannelBad : StatusOk; }
// The product is formed as a Size, not as an int: a kernel of 65536 x 65536 has 2^32 taps and
// gives StatusBadSize.
constexpr StatusCode tooManyTaps(RoiSize kernel) { return (Size(kernel.width) * kernel.height).fitsInt() ? StatusOk : StatusBadSize; }

/// Integer kernels keep their taps only for some images. For the others they become single-precision ones.
constexpr bool keepsIntegers(int dataType, int channels) { return dataType != DataType16u && (dataType != DataType16s || channels < 3); }

/// Callers may rely on these sizes, although the filters need no buffer any more.
StatusCode sizes(RoiSize kernel, RoiSize roi, int dataType, int kernelType, int channels, int* contextSize, int* bufferSize)
{
    const bool knownTypes = isOneOf(dataType, {DataType8u, DataType16u, DataType16s, DataType32f}) && isOneOf(kernelType, {DataType16s, DataType32f});
    if (StatusCode bad = firstOf(badSize(kernel), badSize(roi), badDataType(knownTypes), badChannelCount(channels), nullPointer(contextSize, bufferSize))) return bad;

    // This must follow the same rule as init. A 16s kernel for 16u images counts four bytes a tap,
    // as init will store floats.
    const bool integers = kernelType == DataType16s && keepsIntegers(dataType, channels);
    const int pixelBytes = channels * (dataType == DataType8u ? 1 : dataType == DataType32f ? 4 : 2);
    // In 64 bits, 3 * width - 2 and roi.width + width - 1 can't overflow, as they could in int for
    // very large sizes.
    const int64_t width = kernel.width, height = kernel.height;
    const Size taps = Size(width) * height;

    // For a 3 x 3 integer kernel and 8u images this is 192 + 64 + 191 = 447 bytes. The first term
    // is room that init leaves unused; it writes the header and the taps alone.
    const Size context = (Size(width).roundedUp(2) * height * 16).roundedUp(64) + (taps * (integers ? 2 : 4)).roundedUp(64) + 191;
    // Example for 8u, one channel, a 3 x 3 kernel and a region of 100 x 50: rows take 128 * 4 =
    // 512 bytes and columns 64 * 50 = 3200. The larger counts, there are no sums, and the result
    // is 3200 + 63 = 3263.
    const Size rows = (Size(roi.width + width - 1) * pixelBytes).roundedUp(64) * (2 * height - 2);
    const Size columns = (Size(3 * width - 2) * pixelBytes).roundedUp(64) * roi.height;
    const bool hasSums = integers && (dataType == DataType8u ? channels > 2 : dataType == DataType16s && channels == 1);
    const Size sums = hasSums ? (taps * 16 + (Size(roi.width) * channels).roundedUp(4) * 4 + 128).roundedUp(64) : Size(0);
    const Size buffer = std::max(rows, columns) + sums + 63;
    // Both sizes are tested before either is written, so a failure leaves the caller's two
    // variables as they were.
    if (!context.fitsInt() || !buffer.fitsInt()) return StatusBadSize;
    *contextSize = context.asInt();
    *bufferSize = buffer.asInt();
    return StatusOk;
}

StatusCode checkInit(const void* taps, RoiSize kernel, bool knownType, int channels, int roundMode, const FilterBorderContext* context)
{
    return firstOf(nullPointer(taps, context), badSize(kernel), badDataType(knownType), badChannelCount(channels), badRoundMode(roundMode));
}

StatusCode init(const int16_t* taps, RoiSize kernel, int divisor, int dataType, int channels, int roundMode, FilterBorderContext* context)
{
    const bool knownType = isOneOf(dataType, {DataType8u, DataType16u, DataType16s});
    // The null check has to return before the context is aligned and written, and the test for a
    // zero divisor before the reciprocal is taken.
    if (StatusCode bad = firstOf(checkInit(taps, kernel, knownType, channels, roundMode, context), zeroDivisor(divisor), tooManyTaps(kernel))) return bad;
    // filterBorder aligns the pointer it gets in the same way, so both find the header in the same
    // place when the caller passes the same address.
    context = aligned(context);
    const ptrdiff_t count = ptrdiff_t{kernel.width} * kernel.height;
    // With 16s images of three channels, a tap of 4 and a divisor of 16 become the float 0.25,
    // stored with divisor 1. The factor stays in double until the product is turned into a float.
    if (keepsIntegers(dataType, channels)) {
        *context = {FilterBorderContext::IntegerTaps, kernel, divisor, roundMode};
        std::copy_n(taps, count, context->taps<int16_t>());
    } else {
        *context = {FilterBorderContext::FloatTaps, kernel, 1, roundMode};
        std::transform(taps, taps + count, context->taps<float>(), [factor = 1.0 / divisor](int16_t tap) { return static_cast<float>(tap * factor); });
    }
    return StatusOk;
}

StatusCode init(const float* taps, RoiSize kernel, int dataType, int channels, int roundMode, FilterBorderContext* context)
{
    // Unlike integer taps, float taps are also taken for 32f images.
    const bool knownType = isOneOf(dataType, {DataType8u, DataType16u, DataType16s, DataType32f});
    if (StatusCode bad = firstOf(checkInit(taps, kernel, knownType, channels, roundMode, context), tooManyTaps(kernel))) return bad;
    context = aligned(context);
    *context = {FilterBorderContext::FloatTaps, kernel, 1, roundMode};
    std::copy_n(taps, ptrdiff_t{kernel.width} * kernel.height, context->taps<float>());
    return StatusOk;
}

/// Integer taps are for 8u and 16s images, float taps for all.
template <class T> bool fits(const FilterBorderContext& context)
{
    constexpr bool takesIntegers = std::is_same_v<T, uint8_t> || std::is_same_v<T, int16_t>;
    // The context records neither the type nor the channels it was made for, so the tag and the
    // kernel size are all there is to compare. An integer context is refused for 16u and 32f.
    const bool known = context.tag == FilterBorderContext::FloatTaps || (takesIntegers && context.tag == FilterBorderContext::IntegerTaps);
    return known && !badSize(context.kernelSize);
}

template <class T>
StatusCode filterBorder(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int border, const T* value, const FilterBorderContext* context, const void* buffer)
{
    // A destination step has always been enough when it has room for one element of each pixel.
    const bool shortStep = dst.step < roi.width * int64_t{sizeof(T)};
    // The value must not be null even for border kinds other than BorderKindConst, and neither
    // must the buffer, which is tested here and not used afterwards.
    if (StatusCode bad = firstOf(nullPointer(src, dst, value, context, buffer), badSize(roi), badStep(src), shortStep ? StatusBadStep : StatusOk,
                                 isBorderKind(border, BorderKindConst, BorderKindReplicate, BorderKindInMemory) ? StatusOk : StatusBorderKindBad))
        return bad;
    context = aligned(context);
    // The kernel size and the taps may be read only after this test, since the header comes from
    // the caller's memory.
    if (!fits<T>(*context)) return StatusContextMismatch;

    const auto [width, height] = context->kernelSize;
    // A kernel of even size reaches further to the left and upwards: a width of 4 gives 2 on the
    // left and 4 - 1 - 2 = 1 on the right, a width of 3 gives 1 on both sides.
    const int left = width / 2, top = height / 2;
    const Surroundings<T> around{.reach = {left, top, width - 1 - left, height - 1 - top}, .border = border, .value = value};
    // Integer taps leave the division to the end, where the sum is divided and rounded in one
    // step. Float taps have it inside them, so their sums need rounding alone.
    if (context->tag == FilterBorderContext::IntegerTaps)
        convolve<T, T>(layout, src, around, dst, roi, {context->taps<int16_t>(), context->kernelSize}, Rounding::quotient(context->divisor, context->roundMode));
    else
        convolve<T, T>(layout, src, around, dst, roi, {context->taps<float>(), context->kernelSize}, Rounding::exact(context->roundMode));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

QRAI_ENTRY qraiFilterBorderGetSize(RoiSize kernelSize, RoiSize dstRoiSize, int dataType, int kernelType, int32_t channelCount, int32_t* pContextSize, int32_t* pBufferSize)
{
    return sizes(kernelSize, dstRoiSize, dataType, kernelType, channelCount, pContextSize, pBufferSize);
}

QRAI_ENTRY qraiFilterBorderInit_16s(const int16_t* pKernel, RoiSize kernelSize, int32_t divisor, int dataType, int32_t channelCount, int roundMode, FilterBorderContext* pContext)
{
    return init(pKernel, kernelSize, divisor, dataType, channelCount, roundMode, pContext);
}

QRAI_ENTRY qraiFilterBorderInit_32f(const float* pKernel, RoiSize kernelSize, int dataType, int32_t channelCount, int roundMode, FilterBorderContext* pContext)
{
    return init(pKernel, kernelSize, dataType, channelCount, roundMode, pContext);
}

// The layout serves twice, as part of the function's name and as the Layout argument: 8u with C1
// gives qraiFilterBorder_8u_C1R, which calls filterBorder<t_8u>(C1, ...).
#define FILTER_BORDER(tag, layout) \
    QRAI_ENTRY qraiFilterBorder_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, int borderKind, const t_##tag* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer) \
    { return filterBorder<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, borderKind, pBorderValue, pContext, pBuffer); }

C1_C3_C4(FILTER_BORDER, 8u)
C1_C3_C4(FILTER_BORDER, 16s)
C1_C3_C4(FILTER_BORDER, 16u)
C1_C3_C4(FILTER_BORDER, 32f)
