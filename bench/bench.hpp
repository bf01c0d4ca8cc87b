/// Times functions on a 1920 x 1080 image, in multiples of a plain copy of the same image: absolute times differ from
/// machine to machine, this ratio hardly does.
///
///     Add_8u_C1RSfs s=0                  73 us    2.2 copies  (target 2.5)
///
/// Each file of a family adds its figures to the family's program:
///
///     static const bench::Group group([] { run("Add_8u_C1RSfs", 2.5, a.bytes(), [&] { qraiAdd_8u_C1RSfs(...); }); });
#pragma once

#include <qrai/qrai.h>

#include <cstddef>
#include <functional>
#include <random>
#include <string>
#include <vector>

namespace bench {

inline constexpr int width = 1920, height = 1080;
inline constexpr RoiSize size{width, height};

/// An image without gaps between its rows, filled with noise.
template <class T> struct Picture {
    explicit Picture(int elements = 1, unsigned seed = 1)
        : step(width * elements * int(sizeof(T))), pixels(std::size_t(width) * height * elements)
    {
        std::mt19937 random(seed);
        for (T& pixel : pixels) pixel = T(random() >> 16);
    }
    operator T*() { return pixels.data(); }
    std::size_t bytes() const { return pixels.size() * sizeof(T); }

    int step;
    std::vector<T> pixels;
};

/// Runs the function and a copy of so many bytes by turns, and prints their medians. A target of 0 prints none.
void run(const std::string& name, double target, std::size_t bytes, const std::function<void()>& function);

struct Group {
    explicit Group(void (*figures)());
};

}  // namespace bench
