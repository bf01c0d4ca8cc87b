/*
 * Times filters with built-in kernels: Gauss, lowpass, highpass, Laplace, sharpening and the edge
 * filters. Almost all of them share the start of their signature, so one template, time, makes the
 * pictures and calls whichever function it is given. Those that treat the border themselves go
 * through withBorder, which adds the arguments they have in common and ends in time as well. The
 * deinterlacing filter has another order of parameters and calls run directly.
 */
#include "bench.hpp"

using namespace bench;

namespace {

/// All figures are in copies of an 8u image.
template <class Src, class Dst, class... Parameter, class... Argument>
void time(const char* name, double target, int elements, StatusCode (*filter)(const Src*, int, Dst*, int, RoiSize, Parameter...),
          Argument... arguments)
{
    // The pixel types are deduced from the function pointer, so a filter from 8u to 16s gets a
    // destination of 16-bit values without being told. The function must begin with source, step,
    // destination, step and region; all that follows comes from arguments, which may be empty.
    Padded<Src> src(elements);
    Picture<Dst> dst(elements);
    // The offset of 2 is the radius of a 5 x 5 mask, the largest here; a wider one would need
    // more. The unit remains a copy of one grey image for colour too, so the target for C3R at 5 x
    // 5 is 30, three times the 10 for grey.
    run(name, target, plainCopy, [&] { filter(src.inside(2), src.step, dst, dst.step, size, arguments...); });
}

}  // namespace

static const Group group([] {
    const double of3x3 = byLevel(4.5, 3), of5x5 = byLevel(10, 6);  // for filters of grey bytes
    const double ofSimple5x5 = byLevel(7.5, 5.6);                  // where the columns have one or two shapes
    time("FilterGauss_8u_C1R 3 x 3", of3x3, 1, qraiFilterGauss_8u_C1R, MaskSize3x3);
    time("FilterGauss_8u_C3R 3 x 3", byLevel(14, 10), 3, qraiFilterGauss_8u_C3R, MaskSize3x3);
    time("FilterGauss_8u_AC4R 3 x 3", 0, 4, qraiFilterGauss_8u_AC4R, MaskSize3x3);
    time("FilterGauss_8u_C1R 5 x 5", of5x5, 1, qraiFilterGauss_8u_C1R, MaskSize5x5);
    time("FilterGauss_8u_C3R 5 x 5", byLevel(30, 18), 3, qraiFilterGauss_8u_C3R, MaskSize5x5);
    time("FilterGauss_16s_C1R 3 x 3", 0, 1, qraiFilterGauss_16s_C1R, MaskSize3x3);
    time("FilterGauss_16u_C1R 5 x 5", 0, 1, qraiFilterGauss_16u_C1R, MaskSize5x5);
    time("FilterGauss_32f_C1R 3 x 3", byLevel(29, 17), 1, qraiFilterGauss_32f_C1R, MaskSize3x3);
    time("FilterGauss_32f_C1R 5 x 5", byLevel(50, 31), 1, qraiFilterGauss_32f_C1R, MaskSize5x5);
    time("FilterLowpass_8u_C1R 3 x 3", of3x3, 1, qraiFilterLowpass_8u_C1R, MaskSize3x3);
    time("FilterLowpass_8u_C1R 5 x 5", ofSimple5x5, 1, qraiFilterLowpass_8u_C1R, MaskSize5x5);
    time("FilterLowpass_32f_C1R 5 x 5", 0, 1, qraiFilterLowpass_32f_C1R, MaskSize5x5);
    time("FilterHipass_8u_C1R 3 x 3", of3x3, 1, qraiFilterHipass_8u_C1R, MaskSize3x3);
    time("FilterHipass_8u_C1R 5 x 5", ofSimple5x5, 1, qraiFilterHipass_8u_C1R, MaskSize5x5);
    time("FilterLaplace_8u_C1R 5 x 5", of5x5, 1, qraiFilterLaplace_8u_C1R, MaskSize5x5);
    time("FilterSharpen_8u_C1R", of3x3, 1, qraiFilterSharpen_8u_C1R);

    // One buffer of 131072 bytes serves every filter in withBorder. No size is queried, so a
    // filter added there must manage with this much.
    Memory buffer(1 << 17);
    const auto withBorder = [&](const char* name, double target, auto filter) {
        // The raw pointer matters: time takes its arguments by value, and buffer itself would be
        // passed as a whole object.
        time(name, target, 1, filter, MaskSize3x3, BorderKindReplicate, 0, buffer.bytes.data());
    };
    time("FilterPrewittVert_8u_C1R", of3x3, 1, qraiFilterPrewittVert_8u_C1R);
    time("FilterRobertsUp_8u_C1R", 1.7, 1, qraiFilterRobertsUp_8u_C1R);
    time("FilterScharrVert_8u16s_C1R", of3x3, 1, qraiFilterScharrVert_8u16s_C1R);
    time("FilterSobelHoriz_8u16s_C1R 3 x 3", of3x3, 1, qraiFilterSobelHoriz_8u16s_C1R, MaskSize3x3);
    time("FilterSobelVert_8u16s_C1R 3 x 3", of3x3, 1, qraiFilterSobelVert_8u16s_C1R, MaskSize3x3);
    time("FilterSobelVert_8u16s_C1R 5 x 5", ofSimple5x5, 1, qraiFilterSobelVert_8u16s_C1R, MaskSize5x5);
    time("FilterSobelVert_32f_C1R", 0, 1, qraiFilterSobelVert_32f_C1R);
    withBorder("FilterSobelHorizBorder_8u16s_C1R", of3x3, qraiFilterSobelHorizBorder_8u16s_C1R);
    withBorder("FilterSobelVertBorder_8u16s_C1R", of3x3, qraiFilterSobelVertBorder_8u16s_C1R);
    withBorder("FilterSobelVertBorder_32f_C1R", 0, qraiFilterSobelVertBorder_32f_C1R);

    Picture<uint8_t> frame, whole;
    // The threshold stands before the region, so this function does not fit the signature that
    // time expects.
    run("DeinterlaceFilterCAVT_8u_C1R", 0, frame.bytes(),
        [&] { qraiDeinterlaceFilterCAVT_8u_C1R(frame, frame.step, whole, whole.step, 500, size); });
});
