/*
 * Times Fourier transforms of real and complex images, forward and inverse, and two
 * deconvolutions. All helpers read src and write dst, two blocks of floats that the table
 * allocates first and frees last, and lay their own packed rows over them whatever the size. Each
 * helper makes its plan or context, runs its figures and releases it again.
 */
#include "bench.hpp"

using namespace bench;

namespace {

/// Room for the largest image, at an aligned address as the library's allocator gives it.
float* noise(unsigned seed)
{
    // 4194304 floats, which is exactly what 2048 x 2048 with one element takes, and 1024 x 1024
    // with four. A larger region in the table needs a larger side.
    constexpr int side = 2048;
    int step;
    float* const floats = qraiMalloc_32f_C1(side, side, &step);
    // A fixed seed gives the same numbers in each run. They are whole and lie in 0 to 255.
    std::minstd_rand random(seed);
    for (int i = 0; i < side * side; ++i) floats[i] = float(random() % 256);
    return floats;
}
// Null until the table sets them; the helpers use them without a test.
float *src, *dst;

// An FFT runs the same code as the DFT of its size.

void real(RoiSize roi, double target = 0, bool withChannels = false)
{
    // One plan serves all the figures of a size, whatever their channels, and the size of the
    // buffer is read from it.
    DFT2DPlan_R_32f* plan;
    int bytes;
    qraiDFTInitAlloc_R_32f(&plan, roi.width, roi.height, FFTNormFlagDivInvByN, 0);
    qraiDFTGetBufSize_R_32f(plan, &bytes);
    Memory buffer(bytes);
    const auto figure = [&](const char* name, double target, int elements, auto transform) {
        const int step = roi.width * elements * int(sizeof(float));
        run(named(name, roi), target, plainCopy, [&] { transform(src, step, dst, step, plan, buffer); });
    };
    figure("Fwd_RToPack_32f_C1R", target, 1, qraiDFTFwd_RToPack_32f_C1R);
    // The inverse reads src as well, so it takes noise for a packed spectrum and doesn't depend on
    // the figure before it.
    figure("Inv_PackToR_32f_C1R", target, 1, qraiDFTInv_PackToR_32f_C1R);
    if (withChannels) {
        figure("Fwd_RToPack_32f_C3R", 0, 3, qraiDFTFwd_RToPack_32f_C3R);
        figure("Fwd_RToPack_32f_AC4R", 0, 4, qraiDFTFwd_RToPack_32f_AC4R);
    }
    qraiDFTFree_R_32f(plan);
}

void complex(RoiSize roi, double target = 0)
{
    DFT2DPlan_C_32fc* plan;
    int bytes;
    qraiDFTInitAlloc_C_32fc(&plan, roi.width, roi.height, FFTNormFlagDivInvByN, 0);
    qraiDFTGetBufSize_C_32fc(plan, &bytes);
    Memory buffer(bytes);
    const int step = roi.width * int(sizeof(Complex32f));
    // Each complex element covers two floats, so 1024 x 1024 takes half of the memory.
    const auto from = reinterpret_cast<Complex32f*>(src), to = reinterpret_cast<Complex32f*>(dst);
    run(named("Fwd_CToC_32fc_C1R", roi), target, plainCopy, [&] { qraiDFTFwd_CToC_32fc_C1R(from, step, to, step, plan, buffer); });
    run(named("Inv_CToC_32fc_C1R", roi), target, plainCopy, [&] { qraiDFTInv_CToC_32fc_C1R(from, step, to, step, plan, buffer); });
    qraiDFTFree_C_32fc(plan);
}

void deconvolutions()
{
    // 25 equal weights that add up to 1, for a kernel of 5 x 5.
    const std::vector<float> kernel(25, 1 / 25.f);
    const int step = width * int(sizeof(float));
    DeconvFFTContext* division;
    DeconvLRContext* iteration;
    qraiDeconvFFTInitAlloc_32f_C1R(&division, kernel.data(), 5, 11, 1e-3f);
    // The image grows by 5 - 1 = 4 in each direction, the reach of the kernel over both edges
    // together.
    qraiDeconvLRInitAlloc_32f_C1R(&iteration, kernel.data(), 5, {width + 4, height + 4}, 1e-3f);
    run("DeconvFFT_32f_C1R 5 x 5", 0, plainCopy, [&] { qraiDeconvFFT_32f_C1R(src, step, dst, step, size, division); });
    run("DeconvLR_32f_C1R 5 x 5, 4 iterations", 0, plainCopy, [&] { qraiDeconvLR_32f_C1R(src, step, dst, step, size, 4, iteration); });
    qraiDeconvFFTFree_32f_C1R(division);
    qraiDeconvLRFree_32f_C1R(iteration);
}

}  // namespace

static const Group group([] {
    // This must come before the first helper. Filling dst too means that its memory has been
    // written once before any timing.
    src = noise(1);
    dst = noise(2);
    real({256, 256}, byLevel(1.2, 0.8));
    real({1024, 1024}, byLevel(24, 18), true);
    real({2048, 2048}, byLevel(120, 86));
    complex({1024, 1024}, byLevel(45, 33));
    real({1920, 1080}, byLevel(60, 52));
    // 1009 is a prime, so the length can't be split into smaller transforms. Of the sizes below,
    // 1001 is 7 * 11 * 13 and 1067 is 11 * 97.
    real({1009, 1009}, byLevel(115, 113));

    // Shapes and factors that mustn't fall off a cliff.
    for (const RoiSize roi :
         {RoiSize{980, 980}, {1001, 1001}, {1067, 1067}, {1010, 1010}, {16384, 64}, {16, 65536}, {1 << 20, 1}, {1, 1 << 20}})
        real(roi);
    complex({1 << 20, 1});
    complex({1, 1 << 20});

    deconvolutions();
    // The counterpart of the allocation in noise. The pointers keep their old addresses, so no
    // helper may be called after this.
    qraiFree(src);
    qraiFree(dst);
});
