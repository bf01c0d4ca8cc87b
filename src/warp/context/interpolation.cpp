/// Linear and cubic warps with a context: the three fast forms, and the choice of the code for a type and a layout.
///
/// All of them put the taps and the weights of the plain form into the lanes of vectors, and evaluate the same sums there.
#include "core/vector_rows.hpp"
#include "warp/cells.hpp"
#include "warp/context/samplers.hpp"
#include "warp/context/taps.hpp"
#include "warp/context/walk.hpp"

namespace qrai::warp {
namespace {

template <class Kernel> constexpr int weightsOf = std::tuple_size_v<decltype(TapRun<Kernel>::weights)>;

// ---------------------------------------------------------------------------------------------------------------------
// Beyond a repeated edge: the taps are copied to where they lie side by side
// ---------------------------------------------------------------------------------------------------------------------

/// Room for the taps of a block, and for the word that reaches beyond the last.
template <int taps> using Stage = char[taps][blockPixels * taps * 4 * sizeof(float) + sizeof(uint64_t)];

/// For positions within the ints. Makes the cells point into the stage.
template <int pixelBytes, class Kernel>
void stageTaps(const Bordered<Kernel>& original, const Positions& positions, int count, Stage<Kernel::taps>& stage, Cells& cells)
{
    constexpr int taps = Kernel::taps;
    const BorderAxis columns = original.columns, rows = original.rows;  // copies that no write to the stage can change
    const Image<const char> src = original.job.template source<char>();
    for (int i = 0; i < count; ++i) {
        const ptrdiff_t x = original.indexOf(Kernel::cell(positions.x[i]) - Kernel::before, columns);
        const ptrdiff_t y = original.indexOf(Kernel::cell(positions.y[i]) - Kernel::before, rows);
        cells.offset[i] = i * taps * pixelBytes;
        for (int row = 0; row < taps; ++row) {
            const char* const from = src.row(std::clamp(y + row, rows.first, rows.end - 1));
            for (int column = 0; column < taps; ++column)
                std::memcpy(stage[row] + (i * taps + column) * pixelBytes,
                            from + std::clamp(x + column, columns.first, columns.end - 1) * pixelBytes, pixelBytes);
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Rows that share their columns: those that also share their taps read them once
// ---------------------------------------------------------------------------------------------------------------------

struct alignas(64) Strip {
    static constexpr int mostColumns = 256;

    int64_t offset[mostColumns];  // of the first tap in its row, in bytes
    double across[4][mostColumns];
};

template <class Kernel> using Down = std::span<const TapRun<Kernel>>;

/// Makes some columns of a strip, at least a vector of them, in rows whose taps begin at the same one of the source.
template <class T, int channels, class Sum, class Kernel>
[[gnu::flatten]] void blendRows(Image<const char> src, const Strip& strip, Range columns, Down<Kernel> rows, Image<char> dst)
{
    constexpr int pixelBytes = channels * sizeof(T), weights = weightsOf<Kernel>;
    for (int next = columns.begin; next < columns.end; next += lanes) {
        const int i = std::min(next, columns.end - lanes);
        prefetchAround<pixelBytes>(src, Kernel::taps, strip.offset + i);
        const Window<T, channels, Kernel::taps> window(src, strip.offset + i);
        const auto across = weightsAt<weights>(strip.across, i);

        // What doesn't depend on the row is computed once.
        for (ptrdiff_t row = 0; row < std::ssize(rows); ++row) {
            const auto down = spread<weights>([&](auto... k) { return std::array{broadcast<Doubles>(rows[row].weights[k])...}; });
            window.template blend<Sum, RoundModeEven>(across, down, dst.row(row) + i * pixelBytes);
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// The choice
// ---------------------------------------------------------------------------------------------------------------------

/// The code for one type and layout. Doubles have only the plain form.
template <class Kernel> struct Code {
    using Plain = void (*)(const Bordered<Kernel>&, Point, bool isInner, char* pixel);

    Plain plain, plainInConstantMargin;
    Blend blend = nullptr;
    void (*stageTaps)(const Bordered<Kernel>&, const Positions&, int count, Stage<Kernel::taps>&, Cells&) = nullptr;
    void (*blendRows)(Image<const char>, const Strip&, Range, Down<Kernel>, Image<char>) = nullptr;
};

template <class T, int channels, class Kernel> Code<Kernel> codeFor()
{
    constexpr bool isLinear = Kernel::taps == 2;
    using Sum = std::conditional_t<isLinear, LinearFromTop<(channels > 1)>, CubicSum>;
    using MarginSum = std::conditional_t<isLinear, LinearFromTop<false>, CubicSum>;

    Code<Kernel> code{interpolateOne<T, Sum, Kernel>, interpolateOne<T, MarginSum, Kernel>};
    if constexpr (!std::is_same_v<T, double>) {
        code.blend = blend<T, channels, Kernel::taps, weightsOf<Kernel>, Sum, RoundModeEven>;
        code.stageTaps = stageTaps<channels * sizeof(T), Kernel>;
        code.blendRows = blendRows<T, channels, Sum, Kernel>;
    }
    return code;
}

template <class Kernel> class Interpolator {
public:
    Interpolator(const Job& job, const Kernel& kernel, const Code<Kernel>& code)
        : job(job), source(job, kernel), code(code), read{reachOf(Kernel::taps, job.src.format.pixelBytes()), Kernel::taps},
          fastBox(innerPositions(job.context.srcSize, Kernel::before, read))
    {
        // A position on those sides could be rounded into the cell before.
        fastBox.left += 0.5;
        fastBox.top += 0.5;
    }

    void operator()(const Patch& patch)
    {
        const bool isInner = patch.isInner && source.holdsAllTaps();
        if (isInner && code.blendRows && patch.rows.size() > 1) return makeRows(patch);
        patch.forEachBlock(block, [&](int count, int x, int y) {
            if (isInner) makeInner(count, x, y);
            else makeMargin(count, x, y);
        });
    }

private:
    void write(const SourcePlanes& taps, const Cells& cells, PixelSet chosen, int x, int y) const
    {
        writeCells(code.blend, taps, cells, chosen, job.dst, x - job.origin.x, y - job.origin.y);
    }

    [[gnu::noinline]] void makeInner(int count, int x, int y) const
    {
        Cells cells;
        const PixelSet fast = code.blend ? locate(source.kernel, job.src, fastBox, block, count, cells) : 0;
        if (fast) write(job.src, cells, fast, x, y);
        forEach(lowestBits(count) & ~fast, [&](int i) { code.plain(source, block[i], true, job.pixel(x + i, y)); });
    }

    void makeMargin(int count, int x, int y)
    {
        const bool isConstant = job.context.kind() == BorderKindConst;
        if (code.blend && !isConstant && count >= lanes) return makeStaged(count, x, y);
        for (int i = 0; i < count; ++i)
            (isConstant ? code.plainInConstantMargin : code.plain)(source, block[i], false, job.pixel(x + i, y));
    }

    [[gnu::noinline]] void makeStaged(int count, int x, int y)
    {
        for (int i = 0; i < blockPixels; ++i) block.set(i, {withinInts(block.x[i]), withinInts(block.y[i])});
        Cells cells;
        locate(source.kernel, job.src, Box{1, 1, 0, 0}, block, count, cells);

        Stage<Kernel::taps> stage;
        code.stageTaps(source, block, count, stage, cells);
        SourcePlanes staged = job.src;
        staged.origins[0] = stage[0];
        staged.step = sizeof stage[0];
        write(staged, cells, lowestBits(count), x, y);
    }

    [[gnu::noinline]] void makeRows(const Patch& patch) const
    {
        TapRun<Kernel> down[Patch::mostRows];
        const int height = patch.rows.size();
        for (int row = 0; row < height; ++row) down[row] = source.tapsAt(patch.y[row].value, source.rows, true);

        forEachPiece(patch.columns, Strip::mostColumns, [&](Range columns) {
            Strip strip;
            double positions[Strip::mostColumns];
            Range fast{columns.size(), 0};
            for (int i = 0; i < columns.size(); ++i) {
                positions[i] = patch.x.next();
                const auto across = source.tapsAt(positions[i], source.columns, true);
                strip.offset[i] = across.first * job.src.format.pixelBytes();
                for (int k = 0; k < weightsOf<Kernel>; ++k) strip.across[k][i] = across.weights[k];
                if (across.first >= source.columns.first && across.first + read.width <= source.columns.end)
                    fast = {std::min(fast.begin, i), i + 1};
            }
            if (fast.size() < lanes) fast = {};

            for (int top = 0, bottom = 0; top < height; top = bottom) {
                const ptrdiff_t first = down[top].first;
                while (bottom < height && down[bottom].first == first) ++bottom;
                const Range blended = first >= source.rows.first && first + Kernel::taps <= source.rows.end ? fast : Range{};
                const Image<char> dst = job.destinationAt<char>(columns.begin, patch.rows.begin + top);
                if (blended.size())
                    code.blendRows({job.src.pixel(0, 0, first), job.src.step}, strip, blended, {down + top, down + bottom}, dst);
                for (int row = top; row < bottom; ++row)
                    for (const Range rest : {Range{0, blended.begin}, Range{blended.end, columns.size()}})
                        for (int i = rest.begin; i < rest.end; ++i)
                            code.plain(source, {positions[i], patch.y[row].value}, true,
                                       job.pixel(columns.begin + i, patch.rows.begin + row));
            }
        });
    }

    const Job& job;
    const Bordered<Kernel> source;
    const Code<Kernel> code;
    const RoiSize read;  // how many pixels a blend reads
    Box fastBox;
    Positions block{};
};

template <class Kernel> [[gnu::noinline]] bool interpolate(const Job& job, Tile tile, const Kernel& kernel, const Code<Kernel>& code)
{
    Interpolator<Kernel> make(job, kernel, code);
    return walkTile(job.context, tile, [&](const Patch& patch) { make(patch); });
}

}  // namespace

bool interpolateTile(const Job& job, Tile tile)
{
    const AffineContext& context = job.context;
    bool found = false;
    withType(context.type, [&]<class T>(T) {
        withElements(job.src.format.layout, [&](auto channels) {
            const auto with = [&]<class Kernel>(const Kernel& kernel) {
                return interpolate(job, tile, kernel, codeFor<T, channels, Kernel>());
            };
            found = context.interpolation == anyCubic ? with(FourTaps<RealFor<T>>(context.cubicB, context.cubicC))
                                                      : with(TwoTaps<RealFor<T>>());
        });
    });
    return found;
}

}  // namespace qrai::warp
