/// The nearest pixel. Whatever the border, that is the one nearest to the position once this has been moved into the source.
#include "resize/nearest.hpp"

#include "warp/cells.hpp"
#include "warp/context/samplers.hpp"
#include "warp/context/walk.hpp"
#include "warp/sampler.hpp"
#include "warp/taps.hpp"

namespace qrai::warp {
namespace {

/// The rows of a patch share their columns, as those of a resize do.
[[gnu::noinline]] void copyRows(const Job& job, const Patch& patch)
{
    const auto nearest = [](int pixels, double position) { return static_cast<int32_t>(Nearest::cell(movedInto(pixels, position))); };

    int32_t rows[Patch::mostRows], columns[1024];
    for (int i = 0; i < patch.rows.size(); ++i) rows[i] = nearest(job.context.srcSize.height, patch.y[i].value);
    forEachPiece(patch.columns, std::size(columns), [&](Range strip) {
        std::generate_n(columns, strip.size(), [&] { return nearest(job.context.srcSize.width, patch.x.next()); });
        withType(job.context.type, [&]<class T>(T) {
            using Bits = Word<T>;
            resize::copyNearest({job.context.channels}, job.destinationAt<Bits>(strip.begin, patch.rows.begin), job.source<Bits>(),
                                resize::nearestAxis(strip.size(), columns), resize::nearestAxis(patch.rows.size(), rows));
        });
    });
}

}  // namespace

bool copyTile(const Job& job, Tile tile)
{
    constexpr int fewRows = 16;  // which don't pay for the tables of a resize
    const RoiSize size = job.context.srcSize;
    const Sampler sampler(job.src, size, job.dst, InterpolationNearest, everywhere, {});

    Positions block{};
    return walkTile(job.context, tile, [&](const Patch& patch) {
        if (patch.rows.size() > fewRows) return copyRows(job, patch);
        patch.forEachBlock(block, [&](int count, int x, int y) {
            const auto sample = [&] { return sampler(block, count, x - job.origin.x, y - job.origin.y); };

            // The sampler would move the positions itself, but then copy them one by one; and it leaves NaNs out.
            if (patch.isInner && sample() == 0) return;
            block = movedInto(size, block);
            sample();
        });
    });
}

}  // namespace qrai::warp
