/// Linear and cubic warps with a context: which rule for edges holds for a pixel, and which form makes it.
///
/// To the fast forms of all warps it adds one for rows that share their columns. That too puts the taps and the weights of the
/// plain form into the lanes of vectors, and evaluates the same sums there.
#include "warp/context/kernels.hpp"
#include "warp/context/samplers.hpp"
#include "warp/context/walk.hpp"
#include "warp/stage.hpp"

namespace qrai::warp {
namespace {

/// What lies around the source of a pixel in the margins.
SourceEdges sourceEdgesOf(const AffineContext& context)
{
    const BorderSize reach = reachBeyond(context.interpolation);
    const auto beyond = [&](int side, int pixels) -> int64_t { return context.border & side ? pixels : 0; };
    const Extent columns{-beyond(BorderSideLeft, reach.left), context.srcSize.width - 1 + beyond(BorderSideRight, reach.right)};
    const Extent rows{-beyond(BorderSideTop, reach.top), context.srcSize.height - 1 + beyond(BorderSideBottom, reach.bottom)};
    if (context.kind() == BorderKindConst) return {columns, rows, AtEdges::constant, context.borderPixel};
    return {columns, rows, AtEdges::repeat};
}

// ---------------------------------------------------------------------------------------------------------------------
// Rows that share their columns: those that also share their taps read them once
// ---------------------------------------------------------------------------------------------------------------------

struct alignas(64) Strip {
    static constexpr int mostColumns = 256;

    double position[mostColumns];
    int64_t offset[mostColumns];  // of the first tap in its row, in bytes
    double across[4][mostColumns];

    Range columns;  // of the destination
    Range blended;  // counted from the first of those: none, or at least a vector of them, whose words lie in memory
};

/// The taps of some rows of the destination. They differ only in their weights.
template <class Kernel> using Band = std::span<const Taps<Kernel>>;

/// The images begin with the first row of those taps, and with the first pixel of the band in the strip.
template <class T, int channels, class Sum, class Kernel>
[[gnu::flatten]] void blendBand(Image<const char> src, const Strip& strip, Band<Kernel> band, Image<char> dst)
{
    constexpr int pixelBytes = channels * sizeof(T), weights = weightCount<Kernel>;
    const Range columns = strip.blended;
    for (int next = columns.begin; next < columns.end; next += lanes) {
        const int i = std::min(next, columns.end - lanes);
        prefetchAround<pixelBytes>(src, Kernel::taps, strip.offset + i);
        const Window<T, channels, Kernel::taps> window(src, strip.offset + i);
        const auto across = weightsAt<weights>(strip.across, i);

        // The compiler takes what doesn't depend on the row out of this loop: the sums along the rows of taps.
        for (ptrdiff_t row = 0; row < std::ssize(band); ++row) {
            const auto down = spread<weights>([&](auto... k) { return std::array{broadcast<Doubles>(band[row].weights[k])...}; });
            window.template blend<Sum, RoundModeEven>(across, down, dst.row(row) + i * pixelBytes);
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// The choice
// ---------------------------------------------------------------------------------------------------------------------

/// The code for one type and layout.
template <class Kernel> struct Method {
    using Plain = void (*)(const SourcePlanes&, const char*, const Taps<Kernel>&, const Taps<Kernel>&, const DestinationPlanes&, int64_t,
                           int64_t);

    Plain plain, plainBesideConstant;
    Blend blend, blendBesideConstant;
    void (*blendBand)(Image<const char>, const Strip&, Band<Kernel>, Image<char>);
};

template <class T, int channels, class Kernel> Method<Kernel> methodFor()
{
    constexpr bool isLinear = Kernel::taps == 2;
    using Sum = std::conditional_t<isLinear, LinearFromTop<(channels > 1)>, CubicSum>;
    using SumBesideConstant = std::conditional_t<isLinear, LinearFromTop<false>, CubicSum>;

    return {.plain = sumTaps<T, Sum, RoundModeEven, Kernel>,
            .plainBesideConstant = sumTaps<T, SumBesideConstant, RoundModeEven, Kernel>,
            .blend = blend<T, channels, Kernel::taps, weightCount<Kernel>, Sum, RoundModeEven>,
            .blendBesideConstant = blend<T, channels, Kernel::taps, weightCount<Kernel>, SumBesideConstant, RoundModeEven>,
            .blendBand = blendBand<T, channels, Sum, Kernel>};
}

/// Makes the patches of a tile. An x and a y count from the first pixel of the job.
template <class Kernel> class Interpolator {
public:
    Interpolator(const Job& job, const Kernel& kernel, const Method<Kernel>& method)
        : job(job), kernel(kernel), method(method), source(sourceEdgesOf(job.context)),
          reach(reachOf(Kernel::taps, job.src.format.pixelBytes())),
          fastBox(innerPositions(job.context.srcSize, Kernel::before, {reach, Kernel::taps}))
    {
        // A position on those sides could be rounded into the cell before.
        fastBox.left += 0.5;
        fastBox.top += 0.5;
    }

    void operator()(const Patch& patch)
    {
        // In a source that is smaller than the taps no pixel is an inner one, whatever the regions say.
        const bool isInner = patch.isInner && std::min(source.columns.size(), source.rows.size()) >= Kernel::taps;
        if (isInner && patch.rows.size() > 1) return makeBands(patch);
        patch.forEachBlock(block, [&](int count, int x, int y) {
            if (isInner) makeInner(count, x - job.origin.x, y - job.origin.y);
            else makeMargin(count, x - job.origin.x, y - job.origin.y);
        });
    }

private:
    /// For a position that has been moved into the source. Before that, it can lie a little outside, or with absurd matrices anywhere.
    Taps<Kernel> innerTapsAt(double position, Extent axis) const { return tapsAt(kernel, position, axis, AtEdges::moveInward); }

    [[gnu::noinline]] void makeInner(int count, int x, int y)
    {
        Cells cells;
        const PixelSet fast = locate(kernel, job.src, fastBox, block, count, cells);
        if (fast) writeCells(method.blend, job.src, cells, fast, job.dst, x, y);
        PixelSet rest = lowestBits(count) & ~fast;
        if (rest) {
            block = movedInto(job.context.srcSize, block);
            rest &= ~sampleStaged(kernel, method.blend, job.src, {source.columns, source.rows, AtEdges::moveInward}, block, rest, cells,
                                  job.dst, x, y);
        }
        forEach(rest, [&](int i) {
            method.plain(job.src, nullptr, innerTapsAt(block.x[i], source.columns), innerTapsAt(block.y[i], source.rows), job.dst, x + i,
                         y);
        });
    }

    [[gnu::noinline]] void makeMargin(int count, int x, int y)
    {
        if (job.context.leavesRest()) block = movedInto(job.context.srcSize, block);
        Cells cells;
        const Blend blend = source.constant ? method.blendBesideConstant : method.blend;
        if (sampleStaged(kernel, blend, job.src, source, block, lowestBits(count), cells, job.dst, x, y)) return;

        const auto plain = source.constant ? method.plainBesideConstant : method.plain;
        for (int i = 0; i < count; ++i) {
            const auto across = tapsAt(kernel, block.x[i], source.columns, source.rule);
            const auto down = tapsAt(kernel, block.y[i], source.rows, source.rule);
            plain(job.src, source.constant, across, down, job.dst, x + i, y);
        }
    }

    [[gnu::noinline]] void makeBands(const Patch& patch) const
    {
        Taps<Kernel> down[Patch::mostRows];
        const int height = patch.rows.size();
        for (int row = 0; row < height; ++row)
            down[row] = innerTapsAt(movedInto(job.context.srcSize.height, patch.y[row].value), source.rows);

        forEachPiece(patch.columns, Strip::mostColumns, [&](Range columns) {
            const Strip strip = stripOf(columns, patch.x);
            for (int top = 0, bottom = 0; top < height; top = bottom) {
                while (bottom < height && down[bottom].index == down[top].index) ++bottom;
                makeBand(strip, {down + top, down + bottom}, patch.rows.begin + top);
            }
        });
    }

    Strip stripOf(Range columns, RunningSum& x) const
    {
        Strip strip;
        Range fitting{columns.size(), 0};
        for (int i = 0; i < columns.size(); ++i) {
            strip.position[i] = movedInto(job.context.srcSize.width, x.next());
            const auto taps = innerTapsAt(strip.position[i], source.columns);
            strip.offset[i] = taps.index[0] * job.src.format.pixelBytes();
            for (int k = 0; k < weightCount<Kernel>; ++k) strip.across[k][i] = taps.weights[k];

            // Positions only rise or only fall, so that those that fit are a range.
            if (taps.areNeighbours() && taps.index[0] + (reach - 1) <= source.columns.last) fitting = {std::min(fitting.begin, i), i + 1};
        }
        strip.columns = columns;
        strip.blended = fitting.size() >= lanes ? fitting : Range{};
        return strip;
    }

    void makeBand(const Strip& strip, Band<Kernel> band, int top) const
    {
        const Range blended = band[0].areNeighbours() ? strip.blended : Range{};
        if (blended.size())
            method.blendBand({job.src.pixel(0, 0, band[0].index[0]), job.src.step}, strip, band,
                             job.destinationAt<char>(strip.columns.begin, top));

        for (const Range rest : {Range{0, blended.begin}, Range{blended.end, strip.columns.size()}})
            for (int i = rest.begin; i < rest.end; ++i) {
                const auto across = innerTapsAt(strip.position[i], source.columns);
                const int x = strip.columns.begin + i - job.origin.x;
                int y = top - job.origin.y;
                for (const Taps<Kernel>& down : band) method.plain(job.src, nullptr, across, down, job.dst, x, y++);
            }
    }

    const Job& job;
    const Kernel kernel;
    const Method<Kernel> method;
    const SourceEdges source;
    const int reach;  // how many pixels of a row a blend reads
    Box fastBox;
    Positions block{};
};

template <class Kernel> [[gnu::noinline]] bool interpolate(const Job& job, Tile tile, const Kernel& kernel, const Method<Kernel>& method)
{
    Interpolator<Kernel> make(job, kernel, method);
    return walkTile(job.context, tile, [&](const Patch& patch) { make(patch); });
}

template <class T, int channels> bool interpolate(const Job& job, Tile tile)
{
    using Two = TwoTaps<RealFor<T>>;
    using Four = FourTaps<RealFor<T>>;
    if (job.context.interpolation == InterpolationLinear) return interpolate(job, tile, Two(), methodFor<T, channels, Two>());
    return interpolate(job, tile, Four(job.context.cubicB, job.context.cubicC), methodFor<T, channels, Four>());
}

}  // namespace

bool interpolateTile(const Job& job, Tile tile)
{
    return withType(job.context.type, [&]<class T>(T) {
        if (job.context.channels == 4) return interpolate<T, 4>(job, tile);
        if (job.context.channels == 3) return interpolate<T, 3>(job, tile);
        return interpolate<T, 1>(job, tile);
    });
}

}  // namespace qrai::warp
