/// The contexts of video pictures. They hold the tables of the luma, as a ResizeContext does. The chroma has the same ratio, so
/// that its tables are the first half of these.
#pragma once

#include <qrai/resize/yuv420.h>
#include <qrai/resize/yuv422.h>

#include "resize/context/context.hpp"
#include "resize/video/planes.hpp"

namespace qrai::resize::video {

/// What tells the two kinds of pictures apart.
struct Format {
    uint32_t tag;
    Subsampling chroma;

    const Context<float>* find(const void* memory) const { return findObject<Context<float>>(memory, tag); }

    StatusCode badOffset(const Context<float>& context, ImagePoint offset) const
    {
        return firstOf(context.badOffset(offset), onlyIf(chroma.splits(offset), StatusOffsetOdd));
    }

    StatusCode warningFor(const Context<float>& context, RoiSize tile) const
    {
        return firstOf(context.warningFor(tile), onlyIf(chroma.splits(tile), StatusSizeAdjusted));
    }

    /// The source pixel that callers point at for a tile.
    ImagePoint origin(const Context<float>& context, ImagePoint offset) const
    {
        const auto [x, y] = chroma.whole({context.origin(context.columns, offset.x), context.origin(context.rows, offset.y)});
        return {x, y};
    }
};

inline constexpr Format yuv420{0x4B61738A, ofChroma420}, yuv422{0x4B61738B, ofChroma422};

}  // namespace qrai::resize::video
