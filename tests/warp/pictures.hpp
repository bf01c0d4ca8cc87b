/// Images whose type and layout are values, so that one test serves all forms of a function.
#pragma once

#include <qrai/warp.h>

#include "support/images.hpp"

#include <array>
#include <cmath>

namespace qrai::test {

inline constexpr int nearest = InterpolationNearest, linear = InterpolationLinear, lagrange = InterpolationCubicLagrange,
                     catmullRom = InterpolationCubicCatmullRom, lanczos = InterpolationLanczos, smooth = InterpolationFlagSmoothEdgeBlend;
inline constexpr double infinity = std::numeric_limits<double>::infinity(), notANumber = std::numeric_limits<double>::quiet_NaN();

// Every function has the first three types, some the fourth, and remapping all.
enum Type { u8, u16, f32, f64, s16 };
enum Arrangement { c1, c3, c4, ac4, p3, p4 };

struct Form {
    Type type;
    Arrangement layout;

    bool planar() const { return layout >= p3; }
    int channels() const { return layout == c1 ? 1 : layout == c3 || layout == p3 ? 3 : 4; }
    int written() const { return layout == ac4 ? 3 : channels(); }
    int elementBytes() const { return std::array{1, 2, 4, 8, 2}[type]; }
};

/// All layouts of the types up to this one.
std::vector<Form> formsUpTo(Type last);
std::ostream& operator<<(std::ostream& out, Form form);

class Picture {
public:
    /// Noise, with a few times so many bytes between the rows.
    Picture(Form form, RoiSize size, Random& random, int gapUnit = 1);

    /// The same values in every channel; the last one goes on to the end.
    Picture(Form form, RoiSize size, const std::vector<double>& values);

    Picture(const Picture& other);

    void* address(int x, int y, int channel = 0) const;
    double at(int x, int y, int channel = 0) const;
    void set(int x, int y, int channel, double value);
    std::vector<double> values(int channel = 0) const;
    ImageRect all() const { return {0, 0, size.width, size.height}; }

    /// As a function's argument: the pixels, or the array of planes.
    template <class T> operator T*() const
    {
        if constexpr (std::is_pointer_v<T>) return reinterpret_cast<T*>(origins);
        else return static_cast<T*>(origins[0]);
    }

    Form form;
    RoiSize size;
    int step;
    void* origins[4] = {};

    friend testing::AssertionResult identical(const Picture& got, const Picture& expected);

private:
    Picture(Form form, RoiSize size, int gap);

    std::vector<TestImage<uint8_t>> planes;
};

}  // namespace qrai::test

// A function object that takes a form, and calls the function of that form with its other arguments.
// clang-format off
#define IN_ITS_LAYOUT(name, tag) \
    (form.layout == c1 ? name##_##tag##_C1R(arguments...) : form.layout == c3 ? name##_##tag##_C3R(arguments...) \
     : form.layout == c4 ? name##_##tag##_C4R(arguments...) : form.layout == ac4 ? name##_##tag##_AC4R(arguments...) \
     : form.layout == p3 ? name##_##tag##_P3R(arguments...) : name##_##tag##_P4R(arguments...))
#define UP_TO_32F(name) (form.type == u8 ? IN_ITS_LAYOUT(name, 8u) : form.type == u16 ? IN_ITS_LAYOUT(name, 16u) : IN_ITS_LAYOUT(name, 32f))
#define UP_TO_64F(name) (form.type == f64 ? IN_ITS_LAYOUT(name, 64f) : UP_TO_32F(name))
#define ANY_FORM(choice) [](Form form, const auto&... arguments) { return choice; }
// clang-format on
