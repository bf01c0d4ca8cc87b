/// What the figures of all resizes share: the sizes, the form of a name, and copies of an 8u image as the measure.
#pragma once

#include "bench.hpp"

namespace bench {

inline constexpr RoiSize full{1920, 1080}, twoThirds{1280, 720}, half{960, 540}, third{640, 360}, quarter{480, 270}, thumbnail{256, 144},
    hundredth{19, 11};

struct Figure {
    RoiSize from, to;
    double targets[2] = {};  // for x86-64-v3 and for x86-64-v4

    void time(const std::string& name, const std::function<void()>& function) const
    {
        run(name + " " + std::to_string(from.height) + " to " + std::to_string(to.height), byLevel(targets[0], targets[1]), plainCopy,
            function);
    }
};

}  // namespace bench
