/// Warps with a context: the calls for any type, layout and interpolation, and what they should make, one pixel at a time.
#pragma once

#include "warp/reference.hpp"

namespace qrai::test {

inline constexpr int cubic = InterpolationCubicCatmullRom;
inline constexpr int allSides = BorderSideLeft | BorderSideTop | BorderSideRight | BorderSideBottom;

using Matrix = std::array<std::array<double, 3>, 2>;

/// The layouts C1, C3 and C4 of all types.
std::vector<Form> formsWithContext();

/// The arguments of an init.
struct Warp {
    Form form{u8, c1};
    int interpolation = linear;
    RoiSize srcSize{100, 100}, dstSize{100, 100};
    Matrix matrix{{{1, 0, 0}, {0, 1, 0}}};
    int direction = WarpDirectionBackward;
    int border = BorderKindConst;
    std::array<double, 4> borderValues{7, 8, 9, 10};
    double b = 0, c = 0.5;
    int type = std::array{DataType8u, DataType16u, DataType32f, DataType64f, DataType16s}[form.type];
    int channels = form.channels(), flag = 0;

    const double (*coefficients() const)[3] { return reinterpret_cast<const double(*)[3]>(&matrix); }
    ImageRect whole() const { return {0, 0, dstSize.width, dstSize.height}; }

    /// How many pixels may be read around the source.
    BorderSize margins() const;

    /// The source with those.
    RoiSize sizeInMemory() const;

    struct Sizes {
        StatusCode status;
        int context = -1, initBuffer = -1;
    };
    Sizes sizes() const;
    StatusCode init(void* context, void* initBuffer) const;
};

std::ostream& operator<<(std::ostream& out, const Warp& warp);

/// The function for a form and an interpolation.
StatusCode callWarp(Form form, int interpolation, const void* src, int srcStep, void* dst, int dstStep, ImageRect tile, const void* context,
                    void* buffer);

/// A context in memory of just the reported size, which begins so many bytes earlier than it has to.
struct Prepared {
    explicit Prepared(const Warp& warp, int earlier = 0);

    const WarpAffineContext* context() const { return memory; }

    /// The pictures are the source with its margins, and the whole destination.
    StatusCode make(const Picture& src, Picture& dst, ImageRect tile) const;

    Warp warp;
    GuardedMemory memory;
    StatusCode status;
};

/// The whole destination, which was full of 99 before.
Picture warped(const Warp& warp, const Picture& src);

/// The pixels of a tile by the definition, for the backward direction. No position may lie on the edge of a region but for
/// rounding. Returns whether any was computed.
bool sampleTile(const Warp& warp, const Picture& src, Picture& dst, ImageRect tile);

/// The value as an image of that type holds it.
double storedAs(Type type, double value);

}  // namespace qrai::test
