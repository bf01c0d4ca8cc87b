/*
 * Times the resizes that take their factors and interpolation with each call instead of a context.
 * The macro turns a line of the table into a function, an interpolation and a name; time then
 * allocates the pictures and the buffer and works out the factors. Whatever the library prepares
 * for a size happens inside the timed call, as nothing but the buffer is handed over.
 */
#include "figure.hpp"

using namespace bench;

namespace {

template <class T, class... Rest>
void time(const std::string& name, StatusCode (*resize)(const T*, Rest...), int interpolation, int channels, const Figure& figure)
{
    const RoiSize from = figure.from, to = figure.to;
    const ImageRect srcRoi{0, 0, from.width, from.height}, dstRoi{0, 0, to.width, to.height};
    Picture<T> src(channels), dst(channels);
    // Pictures of doubles have a size query of their own, picked by sizeof(T) == 8. The
    // interpolation given to it must be the one given to the resize, flag included.
    int bufferSize;
    (sizeof(T) == 8 ? qraiResizeGetBufSize_64f : qraiResizeGetBufSize)(srcRoi, dstRoi, channels, interpolation, &bufferSize);
    Memory buffer(bufferSize);

    const int srcStep = from.width * channels * int(sizeof(T)), dstStep = to.width * channels * int(sizeof(T));
    // Destination over source: 0.667 from full to twoThirds and 1.5 back. Without the conversion
    // to double the first would be an integer division and give 0.
    const double xFactor = double(to.width) / from.width, yFactor = double(to.height) / from.height;
    figure.time("Sqr" + name,
                [&] { resize(src, from, srcStep, srcRoi, dst, dstStep, dstRoi, xFactor, yFactor, 0, 0, interpolation, buffer); });
}

// TIME pastes Interpolation before the kind, so these constants let Cubic, ListedCubic and
// ListedLanczos stand in the table like the library's own names.
constexpr int InterpolationCubic = InterpolationCubicCatmullRom;
constexpr int InterpolationListedCubic = InterpolationCubic | InterpolationFlagTapList;
constexpr int InterpolationListedLanczos = InterpolationLanczos | InterpolationFlagTapList;

// Linear, 8u, 4 becomes qraiResizeSqrPixel_8u_C4R with InterpolationLinear and the name
// Linear_8u_C4, which time prefixes with Sqr.
#define TIME(kind, tag, channels, ...) \
    time(#kind "_" #tag "_C" #channels, qraiResizeSqrPixel_##tag##_C##channels##R, Interpolation##kind, channels, {__VA_ARGS__})

}  // namespace

// But for the first four, the targets are those of the resizes with a context. Tap lists stand against their antialiasing.
static const Group group([] {
    TIME(Linear, 8u, 4, full, twoThirds, {22, 18});
    TIME(Linear, 8u, 4, twoThirds, full, {28, 23});
    TIME(Cubic, 8u, 1, full, twoThirds, {12, 7});
    TIME(ListedLanczos, 8u, 3, full, thumbnail, {108, 62});

    TIME(Nearest, 8u, 3, full, twoThirds, {5, 5});

    TIME(Linear, 8u, 1, full, twoThirds, {4.5, 3.5});
    TIME(Linear, 8u, 3, full, twoThirds, {15, 12});
    TIME(Linear, 32f, 1, full, twoThirds, {20, 11});
    TIME(Linear, 8u, 3, full, half);
    TIME(Linear, 8u, 3, full, quarter);
    TIME(Linear, 8u, 3, full, thumbnail);
    TIME(Linear, 8u, 1, thumbnail, full);
    TIME(Linear, 64f, 1, full, twoThirds);

    TIME(Cubic, 8u, 3, twoThirds, full, {43, 30});
    TIME(Cubic, 32f, 1, twoThirds, full);
    TIME(Lanczos, 8u, 1, twoThirds, full, {20, 13});
    TIME(Lanczos, 8u, 1, thumbnail, full);
    TIME(Lanczos, 64f, 1, full, twoThirds);

    // 15 and 10 are also the targets of AntialiasedCubic_8u_C1 for these sizes in context.cpp; a
    // change to one belongs in both.
    TIME(ListedCubic, 8u, 1, full, twoThirds, {15, 10});
    TIME(ListedCubic, 32f, 1, full, twoThirds);
    TIME(ListedLanczos, 8u, 1, full, twoThirds);
    TIME(ListedLanczos, 8u, 3, full, hundredth, {115, 68});
    TIME(ListedLanczos, 32f, 1, full, quarter);
    TIME(ListedLanczos, 64f, 1, full, thumbnail);

    TIME(Super, 8u, 1, full, half, {1, 0.8});
    TIME(Super, 8u, 3, full, thumbnail, {19, 13});
    TIME(Super, 8u, 1, full, twoThirds);
    TIME(Super, 16u, 1, full, quarter);
    TIME(Super, 32f, 1, full, half);
    TIME(Super, 32f, 1, full, quarter);
    TIME(Super, 64f, 1, full, twoThirds);
});
