/// The choice of the code for a type, a layout and a kind, and of the form for each pixel.
#include "warp/sampler.hpp"

#include "warp/lanczos.hpp"
#include "warp/stage.hpp"

namespace qrai::warp {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// One pixel anywhere
// ---------------------------------------------------------------------------------------------------------------------

/// The taps of a position along an axis of so many pixels.
template <class Kernel> Taps<Kernel> tapsAmong(int size, double position)
{
    return tapsAt(Kernel{}, position, {0, size - 1}, Kernel::atEdges);
}

// The slowest way, for a single position: the taps of each axis are worked out on their own,
// against the whole extent of the source.
template <class T, class Kernel, class Sum>
void interpolatePixel(const SourcePlanes& src, RoiSize srcSize, Point position, const DestinationPlanes& dst, int64_t x, int64_t y)
{
    const auto across = tapsAmong<Kernel>(srcSize.width, position.x), down = tapsAmong<Kernel>(srcSize.height, position.y);
    sumTaps<T, Sum, RoundModeZero>(src, nullptr, across, down, dst, x, y);
}

// Copies the processed elements rather than pixelBytes(), so an element that the layout doesn't
// process keeps its value in the destination.
void copyPixel(const SourcePlanes& src, RoiSize srcSize, Point position, const DestinationPlanes& dst, int64_t x, int64_t y)
{
    const int64_t column = tapsAmong<Nearest>(srcSize.width, position.x).index[0];
    const int64_t row = tapsAmong<Nearest>(srcSize.height, position.y).index[0];
    for (int plane = 0; plane < src.format.planes; ++plane)
        std::memmove(dst.pixel(plane, x, y), src.pixel(plane, column, row), src.format.layout.processed * src.format.elementBytes);
}

// ---------------------------------------------------------------------------------------------------------------------
// Many at once
// ---------------------------------------------------------------------------------------------------------------------

template <class Kernel> PixelSet locateInside(const SourcePlanes& src, Box inner, const Positions& positions, int count, Cells& cells)
{
    // A plain function for each kernel, so that its address fits into a Method.
    return locate(Kernel{}, src, inner, positions, count, cells);
}

// Returns the chosen pixels that it has done. The caller takes these out of its set and does what
// remains one by one.
template <class Kernel, Blend blend>
PixelSet sampleAtEdges(const SourcePlanes& src, RoiSize srcSize, const Positions& positions, PixelSet chosen, Cells& cells,
                       const DestinationPlanes& dst, int64_t x, int64_t y)
{
    const SourceEdges around{{0, srcSize.width - 1}, {0, srcSize.height - 1}, Kernel::atEdges};
    return sampleStaged(Kernel{}, blend, src, around, positions, chosen, cells, dst, x, y);
}

// ---------------------------------------------------------------------------------------------------------------------
// The choice
// ---------------------------------------------------------------------------------------------------------------------

template <class T, int channels, class Kernel, class Sum> Sampler::Method interpolating()
{
    constexpr int taps = Kernel::taps;
    constexpr Blend blendCells = blend<T, channels, taps, weightCount<Kernel>, Sum>;
    Sampler::Method method{
        interpolatePixel<T, Kernel, Sum>, locateInside<Kernel>, blendCells, Kernel::before, {reachOf(taps, channels * sizeof(T)), taps}};
    // For kernels that don't fit, staged isn't set, and their pixels near the edges go through
    // interpolatePixel.
    if constexpr (fitsStage<Kernel>) method.staged = sampleAtEdges<Kernel, blendCells>;
    return method;
}

/// Catmull-Rom and Lanczos make no floats below the smallest normal one.
template <class T, class Sum> using FlushedIfFloat = std::conditional_t<std::is_same_v<T, float>, Flushed<Sum>, Sum>;

template <class T, int channels> Sampler::Method methodFor(int kind, bool planar, LinearOrder order)
{
    using Real = RealFor<T>;
    switch (kind) {
    case InterpolationNearest: return {copyPixel, locateInside<Nearest>, copyTaps<channels * sizeof(T)>};
    case InterpolationLinear:
        // Only remapping knows 16s, and its order is by rows.
        if constexpr (!std::is_same_v<T, int16_t>)
            if (order == LinearOrder::fromCorner) return interpolating<T, channels, Linear, LinearFromCorner<channels == 1>>();
        return interpolating<T, channels, Linear, LinearByRows>();
    case InterpolationCubicLagrange:
        // Planar and interleaved images take their weights in different orders, so merging the two
        // branches could change the last bits of the results.
        if (planar) return interpolating<T, 1, Lagrange<Real>, Weighted<0, 1, 2, 3>>();
        return interpolating<T, channels, Lagrange<Real>, Weighted<0, 3, 1, 2>>();
    case InterpolationCubicCatmullRom: return interpolating<T, channels, CatmullRom<Real>, FlushedIfFloat<T, Weighted<0, 1, 2, 3>>>();
    // Any kind not named above ends up here, so kinds have to be checked beforehand. For doubles
    // only the plain function is given, and each pixel is done singly.
    default:
        if constexpr (std::is_same_v<T, double>) return {interpolatePixel<T, Lanczos, LanczosSum>};
        else return interpolating<T, channels, EstimatedLanczos, FlushedIfFloat<T, CheckedLanczosSum>>();
    }
}

Sampler::Method methodFor(const Format& format, int kind, LinearOrder order)
{
    return withType(format.type, [&]<class T>(T) {
        if (format.layout.elements == 4) return methodFor<T, 4>(kind, false, order);
        if (format.layout.elements == 3) return methodFor<T, 3>(kind, false, order);
        // A planar image is sampled as one channel at a time, and only the number of planes tells
        // it from an image with a single channel.
        return methodFor<T, 1>(kind, format.planes > 1, order);
    });
}

}  // namespace

// Members are initialised in the order of their declaration, so method has to be declared ahead of
// inner, which is worked out from method.before and method.read. As inner is cut to the gate,
// pixels located within it need no test against the gate.
Sampler::Sampler(const SourcePlanes& src, RoiSize srcSize, const DestinationPlanes& dst, int kind, Box gate, LinearOrder order)
    : src(src), srcSize(srcSize), dst(dst), method(methodFor(src.format, kind, order)), gate(gate),
      inner(intersection(gate, innerPositions(srcSize, method.before, method.read)))
{
}

// Writes the pixels whose positions the gate accepts and returns the set of the others, which stay
// untouched. Three ways follow each other from fast to slow: located cells, the staged edges, then
// single pixels. With a count of 4, fast 0011 and accepted 0111, rest is 0100 and the result is
// 1000.
PixelSet Sampler::operator()(const Positions& positions, int count, int64_t x, int64_t y) const
{
    Cells cells;
    // Without a locate function nothing is fast, and all accepted pixels take the slower ways
    // below.
    const PixelSet all = lowestBits(count), fast = method.locate ? method.locate(src, inner, positions, count, cells) : 0;
    // Has to come before the staged way, which is handed the same cells.
    if (fast) writeCells(method.blend, src, cells, fast, dst, x, y);
    if (fast == all) return 0;

    const PixelSet accepted = within(gate, positions, count);
    if (PixelSet rest = accepted & ~fast) {
        // The gate has judged the original positions; both slower ways work with positions moved
        // into the source.
        const Positions inside = movedInto(srcSize, positions);
        if (method.staged) rest &= ~method.staged(src, srcSize, inside, rest, cells, dst, x, y);
        forEach(rest, [&](int i) { method.plain(src, srcSize, inside[i], dst, x + i, y); });
    }
    return all & ~accepted;
}

}  // namespace qrai::warp
