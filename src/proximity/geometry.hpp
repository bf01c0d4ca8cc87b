/// Where a window lies on an image for each pixel of a result. The three shapes differ in nothing else.
#pragma once

#include <qrai/proximity/flags.h>

#include "core/checks.hpp"
#include "core/rounding.hpp"

namespace qrai::proximity {

/// The fields of a caller's flags.
struct Flags {
    explicit Flags(int word) : algorithm(word & 0xFF), norm(word & 0xFF00), shape(word & 0xFF0000) {}

    int algorithm, norm, shape;
};

/// The values of a field are numbered from 0 up to the last that a function accepts.
constexpr StatusCode badField(int value, int last) { return onlyIf(value > last, StatusProximityFlagsBad); }

/// The rows or the columns. For result i the window begins at i - anchor.
struct Axis {
    Axis(int shape, int image, int window)
        : image(image), window(window), anchor(shape == ProximityShapeValid  ? 0
                                               : shape == ProximityShapeSame ? window / 2
                                                                             : window - 1),
          results(shape == ProximityShapeValid  ? image - window + 1
                  : shape == ProximityShapeSame ? image
                                                : int64_t{image} + window - 1)
    {
    }

    /// The pixels of a result's window that lie on the image.
    struct Part {
        int first, end;
    };
    Part onImage(int64_t result) const
    {
        const int64_t start = result - anchor;
        return {static_cast<int>(std::max<int64_t>(-start, 0)), static_cast<int>(std::min<int64_t>(image - start, window))};
    }

    int image, window, anchor;
    int64_t results;
};

/// For sizes from 1 on.
struct Geometry {
    Geometry(int shape, RoiSize image, RoiSize window) : x(shape, image.width, window.width), y(shape, image.height, window.height) {}

    RoiSize window() const { return {x.window, y.window}; }
    int64_t taps() const { return int64_t{x.window} * y.window; }

    /// Whether any window reaches over an edge of the image.
    bool overhangs() const { return x.anchor > 0 || y.anchor > 0; }

    /// A result needs a size like every image.
    StatusCode badResult() const
    {
        return onlyIf(std::min(x.results, y.results) < 1 || std::max(x.results, y.results) > highest<int>, StatusBadSize);
    }
    RoiSize result() const { return {static_cast<int>(x.results), static_cast<int>(y.results)}; }

    Axis x, y;
};

/// The pixels that the windows of a block cover. They may lie outside the image.
struct Cover {
    Cover(const Geometry& geometry, ImageRect block)
        : left(block.x - geometry.x.anchor), top(block.y - geometry.y.anchor), width(int64_t{block.width} + geometry.x.window - 1),
          height(int64_t{block.height} + geometry.y.window - 1)
    {
    }

    bool isWithin(RoiSize image) const { return left >= 0 && top >= 0 && left + width <= image.width && top + height <= image.height; }

    int64_t left, top, width, height;
};

}  // namespace qrai::proximity
