/*
 * Times the resizes that take a context filled beforehand. For each line of the table the macro
 * forms the names, time allocates the pictures, contextFor fills a context for the kind and the
 * two sizes, and the size of the working buffer is then asked of that context. Only the resize
 * itself stands in the lambda handed to the figure, so the preparation isn't part of what is
 * timed. Kind, sizes and channels must agree between the context, the buffer and the call.
 */
#include "figure.hpp"

using namespace bench;

namespace {

// The order is relied on twice: a value is an index into the interpolations of contextFor, and
// everything from AntialiasedLinear on counts as antialiased. A new kind needs a place on the
// right side of that border, an entry in the array and a case in the switch.
enum Kind { Nearest, Linear, Cubic, Lanczos, Super, AntialiasedLinear, AntialiasedCubic, AntialiasedLanczos };

// The buffer here serves the initialization alone and goes out of scope on return; time gets
// another for the resize.
Memory contextFor(Kind kind, RoiSize from, RoiSize to)
{
    // Indexed by Kind, so the last three repeat earlier entries: AntialiasedCubic is 6 and finds
    // InterpolationCubicCatmullRom, as Cubic does at 2.
    constexpr int interpolations[] = {InterpolationNearest, InterpolationLinear, InterpolationCubicCatmullRom, InterpolationLanczos,
                                      InterpolationSuper,   InterpolationLinear, InterpolationCubicCatmullRom, InterpolationLanczos};
    int contextSize, bufferSize;
    // The comparison is the argument for antialiasing: Super is 4 and gives false,
    // AntialiasedLinear is 5 and gives true.
    qraiResizeGetSize_8u(from, to, interpolations[kind], kind >= AntialiasedLinear, &contextSize, &bufferSize);
    Memory context(contextSize), buffer(bufferSize);
    switch (kind) {
    case Nearest: qraiResizeNearestInit_8u(from, to, context); break;
    case Linear: qraiResizeLinearInit_8u(from, to, context); break;
    case Cubic: qraiResizeCubicInit_8u(from, to, 0, 0.75f, context, buffer); break;
    case Lanczos: qraiResizeLanczosInit_8u(from, to, 3, context, buffer); break;
    case Super: qraiResizeSuperInit_8u(from, to, context); break;
    case AntialiasedLinear: qraiResizeAntialiasingLinearInit(from, to, context, buffer); break;
    case AntialiasedCubic: qraiResizeAntialiasingCubicInit(from, to, 0, 0.5f, context, buffer); break;
    case AntialiasedLanczos: qraiResizeAntialiasingLanczosInit(from, to, 3, context, buffer); break;
    }
    return context;
}

// Rest is deduced from the parameters after the destination size, so one template takes functions
// with a border and without. The lambda captures the local pictures, context and buffer by
// reference and mustn't outlive this call.
template <class T, class... Rest>
void time(const std::string& name, StatusCode (*resize)(const T*, int, T*, int, ImagePoint, RoiSize, Rest...), Kind kind, int channels,
          const Figure& figure, bool isFlat = false)
{
    const RoiSize from = figure.from, to = figure.to;
    Picture<T> src(channels), dst(channels);
    if (isFlat) std::fill(src.pixels.begin(), src.pixels.end(), T(200));
    Memory context = contextFor(kind, from, to);
    int bufferSize;
    qraiResizeGetBufferSize_8u(context, to, channels, &bufferSize);
    Memory buffer(bufferSize);

    // Rows are packed at the width of the figure, not at that of the picture: 1280 pixels of 3
    // bytes make a step of 3840. The pictures need room for the largest size in the table.
    const int srcStep = from.width * channels * int(sizeof(T)), dstStep = to.width * channels * int(sizeof(T));
    figure.time(name, [&] {
        // Two remaining parameters are the context and the buffer; otherwise a border kind and a
        // border value come before them. The choice must be made by if constexpr, since a call
        // with the wrong number of arguments wouldn't compile.
        if constexpr (sizeof...(Rest) == 2) resize(src, srcStep, dst, dstStep, {0, 0}, to, context, buffer);
        else resize(src, srcStep, dst, dstStep, {0, 0}, to, BorderKindReplicate, nullptr, context, buffer);
    });
}

// The braces fill a Figure in the order of its members, so targets left out stay 0. The function
// and the kind are separate because the three antialiased kinds share qraiResizeAntialiasing.
#define TIME(function, kind, tag, channels, ...) \
    time(#kind "_" #tag "_C" #channels, qraiResize##function##_##tag##_C##channels##R, kind, channels, {__VA_ARGS__})

}  // namespace

static const Group group([] {
    TIME(Nearest, Nearest, 8u, 3, full, twoThirds, {5, 5});
    TIME(Nearest, Nearest, 8u, 1, full, twoThirds);
    TIME(Nearest, Nearest, 8u, 4, twoThirds, full);
    TIME(Nearest, Nearest, 8u, 3, full, quarter);

    TIME(Linear, Linear, 8u, 1, full, twoThirds, {4.5, 3.5});
    TIME(Linear, Linear, 8u, 3, full, twoThirds, {15, 12});
    TIME(Linear, Linear, 8u, 4, twoThirds, full, {58, 35});
    TIME(Linear, Linear, 8u, 4, full, twoThirds);
    TIME(Linear, Linear, 8u, 4, third, full);
    TIME(Linear, Linear, 8u, 1, half, full);
    TIME(Linear, Linear, 8u, 1, full, half);
    TIME(Linear, Linear, 32f, 1, full, twoThirds, {20, 11});
    TIME(Linear, Linear, 16u, 1, full, twoThirds);
    TIME(Linear, Linear, 8u, 3, full, half);
    TIME(Linear, Linear, 8u, 3, full, thumbnail);
    TIME(Linear, Linear, 32f, 3, full, half);

    TIME(Cubic, Cubic, 8u, 3, twoThirds, full, {43, 30});
    TIME(Cubic, Cubic, 8u, 1, full, twoThirds);
    TIME(Cubic, Cubic, 8u, 1, third, full);
    TIME(Cubic, Cubic, 8u, 3, full, half);
    TIME(Cubic, Cubic, 16s, 1, twoThirds, full);
    TIME(Cubic, Cubic, 32f, 1, twoThirds, full);
    TIME(Lanczos, Lanczos, 8u, 1, twoThirds, full, {20, 13});
    TIME(Lanczos, Lanczos, 8u, 1, thumbnail, full);

    TIME(Antialiasing, AntialiasedLinear, 8u, 1, full, twoThirds, {11, 8});
    TIME(Antialiasing, AntialiasedCubic, 8u, 1, full, twoThirds, {15, 10});
    // Written out because TIME passes neither a name of its own nor isFlat.
    time("AntialiasedCubic_8u_C1 flat", qraiResizeAntialiasing_8u_C1R, AntialiasedCubic, 1, {full, twoThirds, {14, 10}}, true);
    TIME(Antialiasing, AntialiasedCubic, 8u, 1, full, thumbnail, {10, 6});
    TIME(Antialiasing, AntialiasedLanczos, 8u, 1, full, thumbnail, {14, 9});
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, thumbnail, {40, 24});
    // The two factors differ a little here: 19 / 1920 is 0.0099 and 11 / 1080 is 0.0102.
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, hundredth, {115, 68});
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, half);
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, quarter);
    TIME(Antialiasing, AntialiasedLanczos, 8u, 1, full, hundredth);
    TIME(Antialiasing, AntialiasedLanczos, 32f, 1, full, quarter);

    TIME(Super, Super, 8u, 1, full, half, {1, 0.8});
    TIME(Super, Super, 8u, 3, full, thumbnail, {19, 13});
    TIME(Super, Super, 8u, 3, full, half, {5.5, 5.5});
    TIME(Super, Super, 8u, 4, full, half, {4.5, 3.5});
    TIME(Super, Super, 8u, 1, full, twoThirds);
    TIME(Super, Super, 8u, 1, full, quarter);
    TIME(Super, Super, 32f, 1, full, half);
});
