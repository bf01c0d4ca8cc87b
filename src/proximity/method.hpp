/// How the products of a kernel with its windows are summed up: directly, or through the spectra of tiles. The choice shows in the
/// last bits of a result, so it never depends on the processor.
#pragma once

#include "core/size.hpp"
#include "proximity/geometry.hpp"

namespace qrai::proximity {

/// Up to so many products of bytes add up in an int32_t.
inline constexpr int mostByteProducts = highest<int32_t> / (255 * 255);

struct Method {
    enum Kind { inIntegers, inDoubles, byTiles } kind;
    RoiSize block;          // how many results are made at a time
    RoiSize tile = {0, 0};  // of pixels
    Size bytes = 0;         // of work memory
};

/// What a method has to keep to.
struct Limits {
    Size bytes;
    int widestBlock = highest<int>;
    bool levelsTiles = false;  // whether the mean of each tile is taken off, for which overhanging windows need a row of doubles
};

/// For pixels of so many bytes.
Method directMethod(const Geometry& geometry, int pixelBytes, int widestBlock = highest<int>);
Method cheapestMethod(const Geometry& geometry, int pixelBytes, const Limits& limits);

}  // namespace qrai::proximity
