#include "bench.hpp"

#include <cstring>

using namespace bench;

namespace {

enum Kind { Nearest, Linear, Cubic, Lanczos, Super, AntialiasedCubic, AntialiasedLanczos };

std::vector<uint8_t> contextFor(Kind kind, RoiSize from, RoiSize to)
{
    constexpr int interpolations[] = {InterpolationNearest, InterpolationLinear, InterpolationCubicCatmullRom,
                                      InterpolationLanczos, InterpolationSuper,  InterpolationCubicCatmullRom,
                                      InterpolationLanczos};
    int contextSize, bufferSize;
    qraiResizeGetSize_8u(from, to, interpolations[kind], kind >= AntialiasedCubic, &contextSize, &bufferSize);
    std::vector<uint8_t> memory(contextSize), buffer(bufferSize);
    auto* const context = reinterpret_cast<ResizeContext*>(memory.data());
    switch (kind) {
    case Nearest: qraiResizeNearestInit_8u(from, to, context); break;
    case Linear: qraiResizeLinearInit_8u(from, to, context); break;
    case Cubic: qraiResizeCubicInit_8u(from, to, 0, 0.75f, context, buffer.data()); break;
    case Lanczos: qraiResizeLanczosInit_8u(from, to, 3, context, buffer.data()); break;
    case Super: qraiResizeSuperInit_8u(from, to, context); break;
    case AntialiasedCubic: qraiResizeAntialiasingCubicInit(from, to, 0, 0.5f, context, buffer.data()); break;
    case AntialiasedLanczos: qraiResizeAntialiasingLanczosInit(from, to, 3, context, buffer.data()); break;
    }
    return memory;
}

/// Targets are given for x86-64-v3 and for x86-64-v4.
struct Figure {
    RoiSize from, to;
    double targets[2] = {};
    bool isFlat = false;
};

template <class T, class... Rest>
void time(const std::string& name, StatusCode (*resize)(const T*, int, T*, int, ImagePoint, RoiSize, Rest...), Kind kind, int channels,
          const Figure& figure)
{
    const auto [from, to, targets, isFlat] = figure;
    Picture<T> src(channels), dst(channels);
    if (isFlat) std::fill(src.pixels.begin(), src.pixels.end(), T(200));
    const std::vector<uint8_t> memory = contextFor(kind, from, to);
    const auto* const context = reinterpret_cast<const ResizeContext*>(memory.data());
    int bufferSize;
    qraiResizeGetBufferSize_8u(context, to, channels, &bufferSize);
    std::vector<uint8_t> buffer(bufferSize);

    const int srcStep = from.width * channels * int(sizeof(T)), dstStep = to.width * channels * int(sizeof(T));
    const std::string title = name + " " + std::to_string(from.height) + " to " + std::to_string(to.height) + (isFlat ? " flat" : "");
    const double target = targets[std::strstr(qraiGetLibVersion()->name, "v4") != nullptr];
    run(title, target, std::size_t(width) * height, [&, to = to] {
        if constexpr (sizeof...(Rest) == 2) resize(src, srcStep, dst, dstStep, {0, 0}, to, context, buffer.data());
        else resize(src, srcStep, dst, dstStep, {0, 0}, to, BorderKindReplicate, nullptr, context, buffer.data());
    });
}

#define TIME(function, kind, tag, channels, ...) \
    time(#kind "_" #tag "_C" #channels, qraiResize##function##_##tag##_C##channels##R, kind, channels, {__VA_ARGS__})

constexpr RoiSize full{1920, 1080}, twoThirds{1280, 720}, half{960, 540}, quarter{480, 270}, thumbnail{256, 144}, hundredth{19, 11};

}  // namespace

static const Group group([] {
    TIME(Nearest, Nearest, 8u, 3, full, twoThirds, {7, 7});
    TIME(Nearest, Nearest, 8u, 1, full, twoThirds);
    TIME(Nearest, Nearest, 8u, 4, twoThirds, full);
    TIME(Nearest, Nearest, 8u, 3, full, quarter);

    TIME(Linear, Linear, 8u, 1, full, twoThirds, {10, 6});
    TIME(Linear, Linear, 8u, 3, full, twoThirds, {30, 18});
    TIME(Linear, Linear, 8u, 4, twoThirds, full, {58, 35});
    TIME(Linear, Linear, 32f, 1, full, twoThirds, {20, 11});
    TIME(Linear, Linear, 16u, 1, full, twoThirds);
    TIME(Linear, Linear, 8u, 3, full, half);
    TIME(Linear, Linear, 8u, 3, full, thumbnail);
    TIME(Linear, Linear, 32f, 3, full, half);

    TIME(Cubic, Cubic, 8u, 3, twoThirds, full, {43, 30});
    TIME(Cubic, Cubic, 8u, 1, full, twoThirds);
    TIME(Cubic, Cubic, 8u, 3, full, half);
    TIME(Cubic, Cubic, 16s, 1, twoThirds, full);
    TIME(Cubic, Cubic, 32f, 1, twoThirds, full);
    TIME(Lanczos, Lanczos, 8u, 1, twoThirds, full, {20, 13});
    TIME(Lanczos, Lanczos, 8u, 1, thumbnail, full);

    TIME(Antialiasing, AntialiasedCubic, 8u, 1, full, twoThirds, {14, 9});
    TIME(Antialiasing, AntialiasedCubic, 8u, 1, full, twoThirds, {}, true);
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, thumbnail, {108, 62});
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, hundredth, {216, 124});
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, half);
    TIME(Antialiasing, AntialiasedLanczos, 8u, 3, full, quarter);
    TIME(Antialiasing, AntialiasedLanczos, 8u, 1, full, thumbnail);
    TIME(Antialiasing, AntialiasedLanczos, 8u, 1, full, hundredth);
    TIME(Antialiasing, AntialiasedLanczos, 32f, 1, full, quarter);

    TIME(Super, Super, 8u, 1, full, half, {1, 0.8});
    TIME(Super, Super, 8u, 3, full, thumbnail, {26, 19});
    TIME(Super, Super, 8u, 3, full, half);
    TIME(Super, Super, 8u, 4, full, half);
    TIME(Super, Super, 8u, 1, full, twoThirds);
    TIME(Super, Super, 8u, 1, full, quarter);
    TIME(Super, Super, 32f, 1, full, half);
});
