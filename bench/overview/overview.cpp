/// The rows of README.md's table of speeds, which tools/speeds prints. All work on a grey image, and count its copies.
#include "bench.hpp"

#include <cstdio>
#include <cstdlib>

using namespace bench;

namespace {

/// A call that is refused would be very fast.
void check(StatusCode status)
{
    if (status == StatusOk) return;
    std::fprintf(stderr, "status %d\n", status);
    // Ends the whole program, so no row is printed for a call that did no work.
    std::exit(EXIT_FAILURE);
}

void row(const std::string& name, const std::function<StatusCode()>& call)
{
    // The status is checked on every timed call, not just the first. The unit is one grey image
    // even for rows that write fewer pixels.
    run(name, 0, plainCopy, [&] { check(call()); });
}

// Shared by the functions below. Each row overwrites dst and none reads it, so the order of the
// rows does not matter. Sources must stay unchanged for the same reason.
Picture<uint8_t> src(1, 1), other(1, 2), dst;

void pixels()
{
    row("add two images", [] { return qraiAdd_8u_C1RSfs(src, src.step, other, other.step, dst, dst.step, size, 0); });
    // The result is height pixels wide, so its rows are packed height bytes apart and fill exactly
    // as many bytes as the source has.
    row("transpose", [] { return qraiTranspose_8u_C1R(src, src.step, dst, height, size); });
}

void filters()
{
    // These 3 x 3 filters read one neighbour on every side, and src has no padding. Leaving out
    // the outermost rows and columns keeps all windows inside it.
    const RoiSize inner{width - 2, height - 2}, box{15, 15};
    // The step counts bytes, which here equal pixels: one row down and one pixel to the right.
    const uint8_t* const first = src + src.step + 1;
    row("Gauss filter, 3 x 3", [&] { return qraiFilterGauss_8u_C1R(first, src.step, dst, dst.step, inner, MaskSize3x3); });
    row("median, 3 x 3", [&] { return qraiFilterMedian_8u_C1R(first, src.step, dst, dst.step, inner, {3, 3}, {1, 1}); });

    int bufferSize;
    check(qraiFilterBoxBorderGetBufferSize(size, box, DataType8u, 1, &bufferSize));
    Memory buffer(bufferSize);
    // This form makes up its own border, so it covers the full region and starts at src itself.
    row("box filter, 15 x 15",
        [&] { return qraiFilterBoxBorder_8u_C1R(src, src.step, dst, dst.step, size, box, BorderKindReplicate, nullptr, buffer); });
}

void resizes()
{
    const RoiSize thumbnail{256, 144}, twoThirds{1280, 720};
    int contextSize, initSize, bufferSize;
    check(qraiSuperSamplingGetBufSize(size, thumbnail, 1, &bufferSize));
    Memory buffer(bufferSize);
    row("thumbnail of 256 x 144", [&] { return qraiSuperSampling_8u_C1R(src, src.step, size, dst, dst.step, thumbnail, buffer); });

    // The order is fixed: this gives the sizes, the initialisation fills the context, and only
    // then can the buffer size be asked for, since that query reads the context. The argument 1
    // asks for antialiasing; the linear resize below passes 0.
    check(qraiResizeGetSize_8u(size, thumbnail, InterpolationLanczos, 1, &contextSize, &initSize));
    Memory context(contextSize), initBuffer(initSize);
    check(qraiResizeAntialiasingLanczosInit(size, thumbnail, 3, context, initBuffer));
    check(qraiResizeGetBufferSize_8u(context, thumbnail, 1, &bufferSize));
    // Replaces the buffer that the lambda of the row above refers to, so that row must be finished
    // by now.
    buffer = Memory(bufferSize);
    row("thumbnail with antialiasing", [&] {
        return qraiResizeAntialiasing_8u_C1R(src, src.step, dst, dst.step, {0, 0}, thumbnail, BorderKindReplicate, nullptr, context,
                                             buffer);
    });

    check(qraiResizeGetSize_8u(size, twoThirds, InterpolationLinear, 0, &contextSize, &initSize));
    // The linear initialisation takes no work memory, so initSize has no use here.
    context = Memory(contextSize);
    check(qraiResizeLinearInit_8u(size, twoThirds, context));
    check(qraiResizeGetBufferSize_8u(context, twoThirds, 1, &bufferSize));
    buffer = Memory(bufferSize);
    row("resize to 1280 x 720, linear", [&] {
        return qraiResizeLinear_8u_C1R(src, src.step, dst, dst.step, {0, 0}, twoThirds, BorderKindReplicate, nullptr, context, buffer);
    });
}

void rotation()
{
    const ImageRect all{0, 0, width, height};
    row("rotate by 30 degrees, linear", [&] {
        // Source and destination rectangles are the same, so corners that turn out of the picture
        // are cut off.
        return qraiRotateCenter_8u_C1R(src, size, src.step, all, dst, dst.step, all, 30, width / 2, height / 2, InterpolationLinear);
    });
}

void fourier()
{
    Picture<float> image, spectrum;
    DFT2DPlan_R_32f* plan;
    int bufferSize;
    // Allocates the plan, which must be freed once the row is done. The flag puts the division by
    // N into the inverse, so the forward transform timed here has none.
    check(qraiDFTInitAlloc_R_32f(&plan, width, height, FFTNormFlagDivInvByN, AlgorithmHintNone));
    check(qraiDFTGetBufSize_R_32f(plan, &bufferSize));
    Memory buffer(bufferSize);
    // The spectrum of real data is symmetric, and the packed form keeps only half of it, so a
    // picture of the same size holds it.
    row("Fourier transform, as floats",
        [&] { return qraiDFTFwd_RToPack_32f_C1R(image, image.step, spectrum, spectrum.step, plan, buffer); });
    check(qraiDFTFree_R_32f(plan));
}

void matching()
{
    const RoiSize part{32, 32};
    // Only places where the template lies wholly inside count, so scores has 31 columns and 31
    // rows fewer than the image. The query and the call must get the same flags.
    const int flags = ProximityShapeValid | ProximityNormLevel;
    Picture<float> scores;
    int bufferSize;
    check(qraiCrossCorrNormGetBufferSize(size, part, flags, &bufferSize));
    Memory buffer(bufferSize);
    row("match a template of 32 x 32",
        [&] { return qraiCrossCorrNorm_8u32f_C1R(src, src.step, size, src, src.step, part, scores, scores.step, flags, buffer); });
}

const Group groups[] = {Group(pixels), Group(filters), Group(resizes), Group(rotation), Group(fourier), Group(matching)};

}  // namespace
