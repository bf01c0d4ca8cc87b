/// Convolutions that make the surroundings of their region themselves, with a kernel that a context keeps.
#include <qrai/filter/border_filter.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/type_codes.hpp"
#include "filter/checks.hpp"
#include "filter/linear/convolve.hpp"
#include "filter/mask.hpp"

#include <functional>

namespace qrai {
namespace {

/// What a FilterBorderContext holds: integer taps or floats.
struct Taps {
    static constexpr uint32_t tag = 0x71464901;
    static constexpr int boundary = alignment;

    RoiSize size;
    // Read only along with integer taps. Where integer taps became floats the division is already
    // inside them, and float kernels just store 1.
    int divisor;  // of integer taps
    int roundMode;
    // build sets exactly one of the two offsets. filterBorder tests this one to choose between
    // integer and float taps.
    Offset<int16_t> integers;
    Offset<float> floats;
};

// reportSizes and build share this formula, so the size that a caller is told matches the one that
// the blueprint is made with. A 5x5 kernel reserves 6 * 5 * 16 = 480, rounded up to 512. Taps of 2
// bytes add 50, rounded up to 64, and with 191 that makes 767; taps of 4 bytes make it 831.
Size contextSize(RoiSize kernel, int tapBytes)
{
    const Size reserve = Size(kernel.width).roundedUp(2) * kernel.height * 16;
    return reserve.roundedUp(64) + (Size(kernel.width) * kernel.height * tapBytes).roundedUp(64) + 191;
}

/// What a context is made for.
struct Purpose {
    RoiSize kernel;
    int dataType, channels;

    /// Integer kernels keep their taps only for some images. For the others they become single-precision ones.
    bool keepsIntegers() const { return dataType == DataType8u || (dataType == DataType16s && channels < 3); }
};

// The caller passes the verdict on types because integer kernels take fewer image types than float
// ones. The order decides which status wins: kernel size, then types, then channels.
StatusCode check(const Purpose& purpose, StatusCode badTypes)
{
    return firstOf(badSize(purpose.kernel), badTypes, onlyIf(purpose.channels < 1 || purpose.channels > 4, StatusChannelBad));
}

/// Callers may rely on these sizes, although the filters leave the buffer alone.
StatusCode reportSizes(Purpose purpose, RoiSize roi, int kernelType, int* pContextSize, int* pBufferSize)
{
    const auto [kernel, dataType, channels] = purpose;
    if (StatusCode bad = firstOf(badSize(kernel), badSize(roi))) return bad;
    const StatusCode badTypes = firstOf(badDataType<t_8u, t_16u, t_16s, t_32f>(dataType), badDataType<t_16s, t_32f>(kernelType));
    // Pointers come last here, so a bad size or type wins over a null pointer. Both init functions
    // test pointers first.
    if (StatusCode bad = firstOf(check(purpose, badTypes), nullPointer(pContextSize, pBufferSize))) return bad;

    const int pixelBytes = channels * elementBytesOf(dataType);
    // Has to agree with the type that init keeps: 16-bit taps that turn into floats, as for 16u
    // images, need 4 bytes each.
    const bool shortTaps = kernelType == DataType16s && (purpose.keepsIntegers() || dataType == DataType32f);
    // 64 bits keep sums such as roi.width + width - 1 from overflowing before they become a Size.
    const int64_t width = kernel.width, height = kernel.height;
    const Size taps = Size(width) * height, context = contextSize(kernel, shortTaps ? 2 : 4);

    // For 16s taps, a 3x3 kernel and a 640x480 region of 8u pixels with 3 channels, rows take 1984
    // * 4 = 7936 bytes and columns 64 * 480 = 30720. The sums add 144 + 7680 + 128, rounded up to
    // 8000. The larger of the first two, the sums and 63 give 38783.
    const Size rows = (Size(roi.width + width - 1) * pixelBytes).roundedUp(64) * (2 * height - 2);
    const Size columns = (Size(3 * width - 2) * pixelBytes).roundedUp(64) * roi.height;
    const bool hasSums = kernelType == DataType16s && (dataType == DataType8u ? channels > 2 : dataType == DataType16s && channels == 1);
    const Size sums = hasSums ? (taps * 16 + (Size(roi.width) * channels).roundedUp(4) * 4 + 128).roundedUp(64) : Size(0);
    const Size buffer = std::max(rows, columns) + sums + 63;
    // Both results are tested before either is written, so a failure leaves the caller's variables
    // as they were.
    if (!context.fitsInt() || !buffer.fitsInt()) return StatusBadSize;
    *pContextSize = context.asInt();
    *pBufferSize = buffer.asInt();
    return StatusOk;
}

/// Builds a context around the taps, which toTap turns into those of the type that the context keeps.
template <class Kept, class Tap, class ToTap>
StatusCode build(FilterBorderContext* context, const Tap* taps, const Taps& record, Offset<Kept> Taps::*kept, ToTap toTap)
{
    const Size count = Size(record.size.width) * record.size.height;
    Blueprint<Taps> blueprint(Taps::tag, contextSize(record.size, sizeof(Kept)));
    blueprint.record = record;
    // The offset has to be set after the record is copied, as the copy would overwrite it with an
    // empty one.
    blueprint.record.*kept = blueprint.add<Kept>(count);
    return blueprint.build(context, [&](Taps& built) { std::transform(taps, taps + count.inMemory(), (built.*kept).in(&built), toTap); });
}

StatusCode init(const int16_t* taps, int divisor, Purpose purpose, int roundMode, FilterBorderContext* context)
{
    const StatusCode badType = badDataType<t_8u, t_16u, t_16s>(purpose.dataType);
    if (StatusCode bad = firstOf(nullPointer(taps, context), check(purpose, badType), badRoundMode(roundMode), zeroDivisor(divisor)))
        return bad;
    const Taps record{purpose.kernel, divisor, roundMode, {}, {}};
    // Kept integers stay undivided. The division waits for filterBorder, which rounds the exact
    // quotient.
    if (purpose.keepsIntegers()) return build(context, taps, record, &Taps::integers, std::identity());
    // The product is formed in double precision and rounded to a float once: tap 3 with divisor 16
    // becomes 0.1875.
    return build(context, taps, record, &Taps::floats, [factor = 1.0 / divisor](int16_t tap) { return static_cast<float>(tap * factor); });
}

StatusCode init(const float* taps, Purpose purpose, int roundMode, FilterBorderContext* context)
{
    const StatusCode badType = badDataType<t_8u, t_16u, t_16s, t_32f>(purpose.dataType);
    if (StatusCode bad = firstOf(nullPointer(taps, context), check(purpose, badType), badRoundMode(roundMode))) return bad;
    return build(context, taps, {purpose.kernel, 1, roundMode, {}, {}}, &Taps::floats, std::identity());
}

template <class T>
StatusCode filterBorder(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int border, const T* value,
                        const FilterBorderContext* context, const void* buffer)
{
    // A destination step is enough when it has room for one element of each pixel.
    const bool shortStep = rowsOverlap(C1, dst, roi.width);
    if (StatusCode bad = firstOf(nullPointer(src, dst, value, context, buffer), badSize(roi), badStep(src),
                                 onlyIf(shortStep, StatusBadStep), badUnmirroredBorder(border)))
        return bad;

    const Taps* const kept = findObject<Taps>(context, Taps::tag);
    constexpr bool takesIntegers = std::is_same_v<T, uint8_t> || std::is_same_v<T, int16_t>;
    // Only 8u and 16s images can use integer taps, so a context made from 16s taps for 8u images
    // is refused for 16u or 32f ones. Float taps serve every pixel type.
    if (!kept || (kept->integers && !takesIntegers)) return StatusContextMismatch;

    const RoiSize kernel = kept->size;
    const Surroundings<T> around{.reach = reachOf(kernel, centreOf(kernel)), .border = border, .value = value};
    const auto convolveWith = [&](const Kernel& taps, Rounding rounding) { convolve<T, T>(layout, roi, dst, src, around, taps, rounding); };
    // Integer taps are divided after summing, while float taps already hold the division. Images
    // of floats ignore the rounding, and with it the round mode.
    if (kept->integers) convolveWith({kept->integers.in(kept), kernel}, Rounding::quotient(kept->divisor, kept->roundMode));
    else convolveWith({kept->floats.in(kept), kernel}, Rounding::exact(kept->roundMode));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiFilterBorderGetSize(RoiSize kernelSize, RoiSize dstRoiSize, int dataType, int kernelType, int channelCount,
                                   int* pContextSize, int* pBufferSize)
{
    return reportSizes({kernelSize, dataType, channelCount}, dstRoiSize, kernelType, pContextSize, pBufferSize);
}

QRAI_ENTRY qraiFilterBorderInit_16s(const int16_t* pKernel, RoiSize kernelSize, int divisor, int dataType, int channelCount, int roundMode,
                                    FilterBorderContext* pContext)
{
    return init(pKernel, divisor, {kernelSize, dataType, channelCount}, roundMode, pContext);
}

QRAI_ENTRY qraiFilterBorderInit_32f(const float* pKernel, RoiSize kernelSize, int dataType, int channelCount, int roundMode,
                                    FilterBorderContext* pContext)
{
    return init(pKernel, {kernelSize, dataType, channelCount}, roundMode, pContext);
}

#define FILTER_BORDER(tag, layout) \
    QRAI_ENTRY qraiFilterBorder_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                    int borderKind, const t_##tag* pBorderValue, const FilterBorderContext* pContext, \
                                                    uint8_t* pBuffer) \
    { \
        return filterBorder<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, borderKind, pBorderValue, pContext, pBuffer); \
    }

C1_C3_C4(FILTER_BORDER, 8u)
C1_C3_C4(FILTER_BORDER, 16s)
C1_C3_C4(FILTER_BORDER, 16u)
C1_C3_C4(FILTER_BORDER, 32f)
