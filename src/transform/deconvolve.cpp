/// Deconvolution: by a division of spectra, and by the iteration of Lucy and Richardson.
#include <qrai/transform/deconvolve.h>

#include "core/complex.hpp"
#include "core/entry.hpp"
#include "core/rows.hpp"
#include "core/vector.hpp"
#include "filter/linear/convolve.hpp"
#include "transform/fourier/images.hpp"
#include "transform/fourier/sizes.hpp"

#include <new>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// What both methods share
// ---------------------------------------------------------------------------------------------------------------------

/// One channel of an image, or the real parts of a complex one.
template <class T> struct Channel {
    Image<T> image;
    int elements = 1;  // of a pixel

    T& operator()(ptrdiff_t x, ptrdiff_t y) const { return image.row(y)[x * elements]; }
};

float aboveOrZero(float value, float threshold) { return std::abs(value) > threshold ? value : 0; }

/// The beginning of every context. Unlike those that a Blueprint lays out, it owns its arrays: they may have more bytes than an
/// Offset can count.
struct Context {
    uint32_t tag;
    int channels;
    int kernelSize;
    float threshold;
    RoiSize room;            // for a region with its frame
    Scratch<float> kernels;  // one channel behind the other

    ptrdiff_t tapCount() const { return ptrdiff_t{kernelSize} * kernelSize; }
    const float* kernel(int channel) const { return &kernels[channel * tapCount()]; }

    /// A frame is as wide as this above and to the left of its region, and kernelSize - 1 in all.
    int before() const { return kernelSize / 2; }
    int after() const { return (kernelSize - 1) / 2; }
    RoiSize framed(RoiSize roi) const { return {roi.width + (kernelSize - 1), roi.height + (kernelSize - 1)}; }
};

/// Makes the context of a Method, whose prepare() finds memory for all but the kernels, or returns false.
template <class Method, class Handle>
StatusCode create(Handle** handle, const float* taps, int channels, int kernelSize, float threshold, RoiSize room)
{
    Method method{{Method::ownTag, channels, kernelSize, threshold, room, scratch<float>(Size(kernelSize) * kernelSize * channels)}};
    Scratch<Method> memory = scratch<Method>(1);
    if (!method.kernels || !memory) return StatusNoMemory;
    for (ptrdiff_t i = 0; i < method.tapCount(); ++i)
        for (int channel = 0; channel < channels; ++channel) method.kernels[channel * method.tapCount() + i] = taps[i * channels + channel];
    if (!method.prepare()) return StatusNoMemory;
    *handle = reinterpret_cast<Handle*>(new (memory.release()) Method(std::move(method)));
    return StatusOk;
}

/// Null for anything else.
template <class Method> Method* find(void* handle)
{
    return load<uint32_t>(handle) == Method::ownTag ? static_cast<Method*>(handle) : nullptr;
}

template <class Method> StatusCode destroy(void* handle)
{
    if (StatusCode bad = nullPointer(handle)) return bad;
    Method* const method = find<Method>(handle);
    if (!method) return StatusContextMismatch;
    method->~Method();
    qraFree(method);
    return StatusOk;
}

/// Negative steps are let through.
template <class T> StatusCode shortStep(Layout layout, Image<T> image, RoiSize roi)
{
    return onlyIf(image.step >= 0 && rowsOverlap(layout, image, roi.width), StatusBadStep);
}

/// The last check is the method's own; the options go to its restore().
template <class Method, class... Option>
StatusCode deconvolve(Layout layout, Image<const float> src, Image<float> dst, RoiSize roi, void* handle, StatusCode lastCheck,
                      Option... options)
{
    if (StatusCode bad = nullPointer(src, dst, handle)) return bad;
    Method* const method = find<Method>(handle);
    if (!method || method->channels != layout.elements) return StatusContextMismatch;
    const int frame = method->kernelSize - 1;
    const bool fits = roi.width <= method->room.width - frame && roi.height <= method->room.height - frame;
    if (StatusCode bad = firstOf(badSize(roi), onlyIf(!fits, StatusBadSize), shortStep(layout, src, roi), shortStep(layout, dst, roi),
                                 stepNotMultiple(src, dst), lastCheck))
        return bad;

    for (int channel = 0; channel < layout.elements; ++channel) {
        const Channel<float> sharp = method->restore(channel, {{src.data + channel, src.step}, layout.elements}, roi, options...);
        const Channel<float> result{{dst.data + channel, dst.step}, layout.elements};
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x) result(x, y) = aboveOrZero(sharp(x, y), method->threshold);
    }
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// The frame, in which the image fades out
// ---------------------------------------------------------------------------------------------------------------------

/// Rows or columns of the kernel, from first to last.
struct Taps {
    int first, last;
    bool operator==(const Taps&) const = default;
};

/// Along one axis, the taps that reach the region from a position, and those that reach it from the nearest pixel.
struct Reach {
    Taps own, ofNearest;
    bool operator==(const Reach&) const = default;
};

/// The region has so many pixels, and begins at position 0.
Reach reachAt(const Context& context, int position, int extent)
{
    const int lastTap = context.kernelSize - 1, after = context.after();
    if (position < 0) return {{after - position, lastTap}, {after, lastTap}};
    const int last = std::min(lastTap, after + (extent - 1 - position));
    if (position >= extent) return {{0, last}, {0, after}};
    const Taps taps{std::max(0, context.before() - position), last};
    return {taps, taps};
}

double sumOf(const float* kernel, ptrdiff_t kernelSize, Taps columns, Taps rows)
{
    double sum = 0;
    for (int y = rows.first; y <= rows.last; ++y)
        for (int x = columns.first; x <= columns.last; ++x) sum += kernel[y * kernelSize + x];
    return sum;
}

/// Calls use(first, end, reach) for the runs of positions, from the frame's beginning to its end, that have the same reach.
template <class Use> void forRuns(const Context& context, int extent, Use use)
{
    const int frameEnd = extent + context.after();
    for (int first = -context.before(), end = first; first < frameEnd; first = end) {
        const Reach reach = reachAt(context, first, extent);
        while (end < frameEnd && reachAt(context, end, extent) == reach) ++end;
        use(first, end, reach);
    }
}

/// Writes the region with its frame. No run crosses an edge of the region: beyond it, each position has fewer taps of its own.
void copyFramed(const Context& context, const float* kernel, Channel<float> framed, Channel<const float> src, RoiSize roi)
{
    const int before = context.before();
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width; ++x) framed(before + x, before + y) = src(x, y);

    forRuns(context, roi.height, [&](int top, int bottom, Reach down) {
        forRuns(context, roi.width, [&](int left, int right, Reach across) {
            if (top >= 0 && top < roi.height && left >= 0 && left < roi.width) return;
            const double own = sumOf(kernel, context.kernelSize, across.own, down.own);
            float ofNearest = static_cast<float>(sumOf(kernel, context.kernelSize, across.ofNearest, down.ofNearest));
            if (std::abs(ofNearest) < context.threshold || ofNearest == 0) ofNearest = 1;
            for (int y = top; y < bottom; ++y)
                for (int x = left; x < right; ++x) {
                    const float nearest = src(std::clamp(x, 0, roi.width - 1), std::clamp(y, 0, roi.height - 1));
                    framed(before + x, before + y) = static_cast<float>(nearest * own / ofNearest);
                }
        });
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// Division
// ---------------------------------------------------------------------------------------------------------------------

Complex32f toFloats(Complex64f value) { return {static_cast<float>(value.re), static_cast<float>(value.im)}; }

/// Its room is the square that it transforms.
struct Division : Context {
    static constexpr uint32_t ownTag = 0x44636646;

    Size workBytes{};
    Scratch<uint8_t> work{};
    Scratch<float> table{};
    Scratch<Complex32f> square{};
    Scratch<Complex32f> reciprocals{};  // a square for each channel

    ptrdiff_t area() const { return ptrdiff_t{room.width} * room.height; }
    Image<float> image() const { return partsOf(Image<Complex32f>{square.get(), room.width * ptrdiff_t{sizeof(Complex32f)}}); }

    /// The real parts of a square of zeros.
    Channel<float> cleared()
    {
        std::fill_n(square.get(), area(), Complex32f{});
        return {image(), 2};
    }

    void transform(Direction direction, float scale)
    {
        const fourier::Transform side(room.width, table.get());
        fourier::transformComplex({side, side}, direction, scale, image(), image(), WorkBuffer(work.get(), workBytes));
    }

    bool prepare()
    {
        workBytes = fourier::imageSizes(fourier::Family::dft, fourier::Data::complex, room).work;
        work = scratch<uint8_t>(workBytes);
        table = scratch<float>(fourier::Transform::tableSize(room.width));
        square = scratch<Complex32f>(Size(room.width) * room.height);
        reciprocals = scratch<Complex32f>(Size(room.width) * room.height * channels);
        if (!work || !table || !square || !reciprocals) return false;

        fourier::Transform::makeTable(room.width, table.get());
        for (int channel = 0; channel < channels; ++channel) {
            const Channel<float> taps = cleared();
            for (ptrdiff_t i = 0; i < tapCount(); ++i) taps(i % kernelSize, i / kernelSize) = aboveOrZero(kernel(channel)[i], threshold);
            transform(Direction::forward, 1);
            for (ptrdiff_t i = 0; i < area(); ++i) reciprocals[channel * area() + i] = reciprocal(i);
        }
        return true;
    }

    /// Of a number of the kernel's spectrum, whose small parts count as 0. If it has no others, it is that of the middle tap alone,
    /// which leaves the frequency as it is, and in its place.
    Complex32f reciprocal(ptrdiff_t i) const
    {
        const double re = std::abs(square[i].re) < threshold ? 0 : square[i].re;
        const double im = std::abs(square[i].im) < threshold ? 0 : square[i].im;
        const double squared = re * re + im * im;
        if (std::abs(re) > threshold || std::abs(im) > threshold) return toFloats({re / squared, -im / squared});
        return toFloats(fourier::rootOfUnity(int64_t{before()} * (i % room.width + i / room.width), room.width));
    }

    Channel<float> restore(int channel, Channel<const float> src, RoiSize roi)
    {
        const Channel<float> realParts = cleared();
        copyFramed(*this, kernel(channel), realParts, src, roi);
        transform(Direction::forward, 1);
        const auto times = [](Complex32f x, Complex32f y) { return toFloats(product({x.re, x.im}, {y.re, y.im})); };
        std::transform(square.get(), square.get() + area(), &reciprocals[channel * area()], square.get(), times);
        transform(Direction::inverse, 1 / static_cast<float>(area()));
        return realParts;
    }
};

StatusCode createDivision(Layout layout, DeconvFFTContext** handle, const float* taps, int kernelSize, int order, float threshold)
{
    const int side = order < 0 ? 0 : order > 30 ? INT_MAX : 1 << order;
    if (StatusCode bad = firstOf(nullPointer(taps, handle), badSize(kernelSize), onlyIf(kernelSize > side, StatusBadSize),
                                 onlyIf(threshold < 0, StatusBadArgument),
                                 fourier::imageSizes(fourier::Family::fft, fourier::Data::complex, {order, order}).status))
        return bad;
    return create<Division>(handle, taps, layout.elements, kernelSize, threshold, {side, side});
}

// ---------------------------------------------------------------------------------------------------------------------
// Iteration
// ---------------------------------------------------------------------------------------------------------------------

struct Iteration : Context {
    static constexpr uint32_t ownTag = 0x44634C52;
    static constexpr float negligible = 1.17549435e-15f;

    Scratch<float> turnedKernel{};  // of the channel at hand, by half a turn
    Scratch<float> planes{};        // four, each with room for the framed region

    bool prepare()
    {
        turnedKernel = scratch<float>(tapCount());
        planes = scratch<float>(Size(room.width) * room.height * 4);
        return turnedKernel && planes;
    }

    Channel<float> restore(int channel, Channel<const float> src, RoiSize roi, int iterations)
    {
        const RoiSize size = framed(roi);
        const auto plane = [&](ptrdiff_t i) {
            return Image<float>{&planes[i * size.width * size.height], size.width * ptrdiff_t{sizeof(float)}};
        };
        const Image<float> observed = plane(0), estimate = plane(1), ratio = plane(2), correction = plane(3);
        copyFramed(*this, kernel(channel), {observed}, src, roi);
        std::copy(observed.row(0), observed.row(size.height), estimate.data);
        std::reverse_copy(kernel(channel), kernel(channel) + tapCount(), turnedKernel.get());

        // Beyond the frame both convolutions see zeros.
        const auto convolveWith = [&](const float* taps, int reachBefore, int reachAfter, Image<float> to, Image<const float> from) {
            const Surroundings<float> zeros{.reach = {reachBefore, reachBefore, reachAfter, reachAfter}, .border = BorderKindConst};
            convolve(C1, size, to, from, zeros, Kernel(taps, {kernelSize, kernelSize}));
        };
        // Quotients and products of floats are the same whether they are rounded to double precision first or not.
        const auto divided = [least = threshold](float seen, float blurred) { return std::abs(blurred) > least ? seen / blurred : 0; };
        const auto corrected = [](float value, float factor) {
            return std::abs(value) > negligible && std::abs(factor) > negligible ? value * factor : 0;
        };
        for (int i = 0; i < iterations; ++i) {
            convolveWith(kernel(channel), before(), after(), ratio, estimate);
            mapElements(C1, size, ratio, divided, Image<const float>(observed), Image<const float>(ratio));
            convolveWith(turnedKernel.get(), after(), before(), correction, ratio);
            mapElements(C1, size, estimate, corrected, Image<const float>(estimate), Image<const float>(correction));
        }
        return {{estimate.row(before()) + before(), estimate.step}};
    }
};

StatusCode createIteration(Layout layout, DeconvLRContext** handle, const float* taps, int kernelSize, RoiSize room, float threshold)
{
    if (StatusCode bad =
            firstOf(nullPointer(taps, handle), badSize(kernelSize), onlyIf(kernelSize > std::min(room.width, room.height), StatusBadSize),
                    onlyIf(threshold < 0, StatusBadArgument)))
        return bad;
    return create<Iteration>(handle, taps, layout.elements, kernelSize, threshold, room);
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define DECONVOLUTIONS(tag, layout) \
    QRAI_ENTRY qraiDeconvFFTInitAlloc_##tag##_##layout##R(DeconvFFTContext** ppContext, const float* pKernel, int kernelSize, \
                                                          int FFTorder, float threshold) \
    { \
        return createDivision(layout, ppContext, pKernel, kernelSize, FFTorder, threshold); \
    } \
    QRAI_ENTRY qraiDeconvFFT_##tag##_##layout##R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, \
                                                 DeconvFFTContext* pContext) \
    { \
        return deconvolve<Division>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, pContext, StatusOk); \
    } \
    QRAI_ENTRY qraiDeconvFFTFree_##tag##_##layout##R(DeconvFFTContext* pContext) { return destroy<Division>(pContext); } \
    QRAI_ENTRY qraiDeconvLRInitAlloc_##tag##_##layout##R(DeconvLRContext** ppContext, const float* pKernel, int kernelSize, \
                                                         RoiSize maxRoi, float threshold) \
    { \
        return createIteration(layout, ppContext, pKernel, kernelSize, maxRoi, threshold); \
    } \
    QRAI_ENTRY qraiDeconvLR_##tag##_##layout##R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int numIter, \
                                                DeconvLRContext* pContext) \
    { \
        return deconvolve<Iteration>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, pContext, onlyIf(numIter < 1, StatusBadArgument), \
                                     numIter); \
    } \
    QRAI_ENTRY qraiDeconvLRFree_##tag##_##layout##R(DeconvLRContext* pContext) { return destroy<Iteration>(pContext); }

C1_C3(DECONVOLUTIONS, 32f)
