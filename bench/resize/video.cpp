/*
 * Times resizes of video layouts, in two planes or packed, along with super sampling, a resize by
 * filter and the resampling of rows. Each helper allocates its pictures and scratch memory, fills
 * a context where a call reads one, works out the steps in bytes and hands a lambda with the
 * library call to the timer. The table picks between entry points for the same job, so that those
 * with a context can be held against those that take the kind or the factors directly.
 */
#include "figure.hpp"

using namespace bench;

namespace {

// This is 8388608 bytes and stands in place of the size queries, so a larger size or ratio in the
// table has to be checked against it.
constexpr int enough = 8 << 20;  // bytes for any context or buffer here

// Any kind but InterpolationSuper is initialized as Lanczos, so a third kind would need branches
// both here and in the lambda.
void twoPlanes(int kind, bool inTiles, const char* name, const Figure& figure)
{
    const RoiSize from = figure.from, to = figure.to;
    Picture<uint8_t> srcY, srcUV(1, 2), dstY, dstUV;
    Memory context(enough), buffer(enough);
    // The function that reads the context must belong to the initializer that filled it; the
    // lambda therefore repeats this test.
    if (kind == InterpolationSuper) qraiResizeYUV420SuperInit(from, to, context);
    else qraiResizeYUV420LanczosInit(from, to, 3, context, buffer);
    // One step serves both planes: the second has half as many pixels a row but two bytes for
    // each, so 960 pairs take the same 1920 bytes as the first plane's row.
    const int in = from.width, out = to.width;
    figure.time(name, [&] {
        // The functions for tiles get the whole destination in a single call too, so both ways do
        // the same amount of work.
        if (!inTiles) qraiResizeYUV420_8u_P2R(srcY, in, srcUV, in, from, dstY, out, dstUV, out, to, kind, buffer);
        else if (kind == InterpolationSuper)
            qraiResizeYUV420Super_8u_P2R(srcY, in, srcUV, in, dstY, out, dstUV, out, {}, to, context, buffer);
        else
            qraiResizeYUV420Lanczos_8u_P2R(srcY, in, srcUV, in, dstY, out, dstUV, out, {}, to, BorderKindReplicate, nullptr, context,
                                           buffer);
    });
}

// Selects the entry point: with a context filled beforehand, with a region and a buffer, or with a
// region and two factors.
enum Way { InTiles, OfRegion, ByFactors };

// With InTiles the kind must be nearest or linear, since the initializer and the call both treat
// anything else as linear. The other two ways pass the kind on to the library.
void packed(int kind, Way way, const char* name, const Figure& figure)
{
    const RoiSize from = figure.from, to = figure.to;
    Picture<uint8_t> src(2), dst(2);
    Memory context(enough), buffer(enough);
    (kind == InterpolationNearest ? qraiResizeYUV422NearestInit : qraiResizeYUV422LinearInit)(from, to, context);
    // Two bytes a pixel: 3840 for a row of full, 2560 for one of twoThirds.
    const int in = 2 * from.width, out = 2 * to.width;
    const ImageRect whole{0, 0, from.width, from.height};
    // One factor serves both directions, which holds only while the two sizes have the same shape:
    // 1280 / 1920 equals 720 / 1080. With hundredth, 19 x 11, it wouldn't.
    const double factor = double(to.width) / from.width;
    figure.time(name, [&] {
        if (way == OfRegion) qraiResizeYCbCr422_8u_C2R(src, from, in, whole, dst, out, to, kind, buffer);
        else if (way == ByFactors) qraiResizeYUV422_8u_C2R(src, from, in, whole, dst, out, to, factor, factor, kind);
        else if (kind == InterpolationNearest) qraiResizeYUV422Nearest_8u_C2R(src, in, dst, out, {}, to, context, buffer);
        else qraiResizeYUV422Linear_8u_C2R(src, in, dst, out, {}, to, BorderKindReplicate, nullptr, context, buffer);
    });
}

// T and the function are deduced together from the pointer. The source keeps the step of its
// picture, while the destination is packed: 1152 floats of one channel make 4608 bytes.
template <class T>
void superSampling(StatusCode (*reduce)(const T*, int, RoiSize, T*, int, RoiSize, uint8_t*), int channels, const char* name,
                   const Figure& figure)
{
    Picture<T> src(channels), dst(channels);
    Memory buffer(enough);
    figure.time(name, [&] { reduce(src, src.step, figure.from, dst, figure.to.width * channels * int(sizeof(T)), figure.to, buffer); });
}

void filter(const char* name, const Figure& figure)
{
    Picture<uint8_t> src, dst;
    Memory context(enough);
    // The sizes set here must be those of the timed call, which reads the same context.
    qraiResizeFilterInit_8u_C1R(context, figure.from, figure.to, ResizeFilterTypeLanczos);
    figure.time(name, [&] { qraiResizeFilter_8u_C1R(src, figure.from.width, figure.from, dst, figure.to.width, figure.to, context); });
}

// The ratio is fixed in the context, so up and down reach the timed call only through the length:
// 2 and 3 give 2 * width, 2 and 1 give width.
void rows(int up, int down)
{
    Picture<float> src, dst;
    Memory context(enough), buffer(enough);
    qraiResampleRowInit_32f(context, ResampleRowFilterCubic, up, down);
    run("ResampleRow_32f " + std::to_string(up) + " for " + std::to_string(down), 0, plainCopy,
        [&] { qraiResampleRow_32f_C1(src, src.step, dst, dst.step, 0, width * std::min(up, down), height, context, buffer); });
}

}  // namespace

static const Group group([] {
    // In the names of twoPlanes and packed, a blank before the interpolation marks the calls that
    // aren't made in tiles; without it, two figures of the same sizes would share a name.
    twoPlanes(InterpolationLanczos, true, "YUV420Lanczos", {full, twoThirds, {24, 15}});
    twoPlanes(InterpolationLanczos, false, "YUV420 Lanczos", {full, twoThirds, {24, 15}});
    twoPlanes(InterpolationLanczos, false, "YUV420 Lanczos", {twoThirds, full});
    twoPlanes(InterpolationLanczos, false, "YUV420 Lanczos", {full, half});
    twoPlanes(InterpolationSuper, true, "YUV420Super", {full, half});
    twoPlanes(InterpolationSuper, false, "YUV420 super", {full, twoThirds});

    packed(InterpolationLinear, InTiles, "YUV422Linear", {full, twoThirds, {24, 15}});
    packed(InterpolationLinear, OfRegion, "YCbCr422 linear", {full, twoThirds, {18, 15}});
    packed(InterpolationLinear, ByFactors, "YUV422 linear", {full, twoThirds, {17, 13}});
    packed(InterpolationLinear, InTiles, "YUV422Linear", {twoThirds, full});
    packed(InterpolationLinear, InTiles, "YUV422Linear", {full, half});
    packed(InterpolationNearest, InTiles, "YUV422Nearest", {full, twoThirds});
    packed(InterpolationCubicCatmullRom, OfRegion, "YCbCr422 cubic", {full, twoThirds});
    packed(InterpolationLanczos, OfRegion, "YCbCr422 Lanczos", {full, twoThirds});
    packed(InterpolationCubicLagrange, ByFactors, "YUV422 cubic", {full, twoThirds});
    packed(InterpolationSuper, ByFactors, "YUV422 super", {full, twoThirds});
    packed(InterpolationSuper, ByFactors, "YUV422 super", {full, half});

    superSampling(qraiSuperSampling_8u_C1R, 1, "SuperSampling_8u_C1", {full, half, {1, 0.8}});
    superSampling(qraiSuperSampling_8u_C3R, 3, "SuperSampling_8u_C3", {full, thumbnail, {19, 13}});
    superSampling(qraiSuperSampling_8u_C1R, 1, "SuperSampling_8u_C1", {full, twoThirds});
    superSampling(qraiSuperSampling_8u_C1R, 1, "SuperSampling_8u_C1", {full, {1440, 810}});  // a sixteenth of its means are ties
    // 1152 / 1920 and 648 / 1080 are both 3/5, so a destination pixel spans 5/3 source pixels each
    // way.
    superSampling(qraiSuperSampling_32f_C1R, 1, "SuperSampling_32f_C1", {full, {1152, 648}});

    filter("ResizeFilter_8u_C1", {full, twoThirds});
    filter("ResizeFilter_8u_C1", {twoThirds, full});
    filter("ResizeFilter_8u_C1", {full, thumbnail});
    rows(2, 3);
    rows(2, 1);
    // 719 and 1079 have no common factor, so the ratio stays this large even in lowest terms.
    rows(719, 1079);
});
