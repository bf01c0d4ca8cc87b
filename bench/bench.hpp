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

#include <algorithm>
#include <cstddef>
#include <functional>
#include <random>
#include <string>
#include <vector>

namespace bench {

inline constexpr int width = 1920, height = 1080;
inline constexpr RoiSize size{width, height};

/// The bytes of an 8u image, for figures that count its copies whatever their own type and layout.
inline constexpr std::size_t plainCopy = std::size_t(width) * height;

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

/// A source for functions with a window: the noise goes on for 128 pixels to the right of the image and below it.
template <class T> struct Padded : Picture<T> {
    explicit Padded(int elements = 1) : Picture<T>(elements), elements(elements)
    {
        this->step += 128 * elements * int(sizeof(T));
        const std::size_t noise = this->pixels.size();
        this->pixels.resize(std::size_t(this->step) / sizeof(T) * (height + 128));
        std::copy_n(this->pixels.begin(), this->pixels.size() - noise, this->pixels.begin() + noise);
    }

    /// The pixel that has so many to its left and above it.
    T* inside(int margin) { return *this + margin * (this->step / int(sizeof(T)) + elements); }

    int elements;
};

/// For a context or a work buffer.
struct Memory {
    explicit Memory(std::size_t count) : bytes(count) {}
    template <class T> operator T*() { return reinterpret_cast<T*>(bytes.data()); }

    std::vector<uint8_t> bytes;
};

/// Of the targets for x86-64-v3 and for x86-64-v4, the one for the library that is loaded.
double byLevel(double v3, double v4);

/// The name with a size behind it: "FilterMax_8u_C1R 15 x 15".
std::string named(const std::string& name, RoiSize size);

/// Runs the function and a copy of so many bytes by turns, and prints their medians. A target of 0 prints none.
void run(const std::string& name, double target, std::size_t bytes, const std::function<void()>& function);

struct Group {
    explicit Group(void (*figures)());
};

}  // namespace bench
