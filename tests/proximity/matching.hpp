/// Template matching as it is defined, and calls of the functions with images of the tests.
#pragma once

#include "support/images.hpp"

#include <qrai/proximity.h>

#include <cmath>
#include <functional>
#include <string>

namespace qrai::test {

// Shapes and norms are joined with |. The code below cuts the shape out again with 0xFF0000 and
// the norm with 0xFF00.
inline constexpr int Full = ProximityShapeFull, Same = ProximityShapeSame, Valid = ProximityShapeValid;
inline constexpr int NoNorm = ProximityNormNone, Norm = ProximityNormScaled, NormLevel = ProximityNormLevel;

inline RoiSize resultOf(int shape, RoiSize image, RoiSize tpl)
{
    // An image 5 wide and a template 2 wide give 4 results for Valid, 5 for Same and 6 for Full.
    // The shape must come without other flags, as Valid | Norm would count as Full.
    const int sign = shape == Valid ? -1 : shape == Same ? 0 : 1;
    return {image.width + sign * (tpl.width - 1), image.height + sign * (tpl.height - 1)};
}

// The index of the tap that lies on the result's own pixel: for a side of 4 it is 0 for Valid, 2
// for Same and 3 for Full.
inline int anchorOf(int shape, int side) { return shape == Valid ? 0 : shape == Same ? side / 2 : side - 1; }

// Calls value once for each element, with the same x and y for all channels of a pixel, so a
// random source gives each channel its own number. The gap at the end of a row counts elements,
// not bytes. Results are cast to T without rounding or clamping, which is left to value.
template <class T, class Value> TestImage<T> imageOf(RoiSize size, Value value, int elements = 1, int gap = 0)
{
    TestImage<T> image(size.width, size.height, elements, gap * int(sizeof(T)));
    for (int y = 0; y < size.height; ++y)
        for (int i = 0; i < size.width * elements; ++i) image.row(y)[i] = T(value(i / elements, y));
    return image;
}

template <class T> TestImage<T> flatImage(RoiSize size, T value, int elements = 1, int gap = 0)
{
    return imageOf<T>(
        size, [=](int, int) { return value; }, elements, gap);
}

template <class T> TestImage<T> noise(Random& random, RoiSize size, int elements = 1)
{
    // The random gap makes some steps longer than their rows.
    return imageOf<T>(
        size, [&](int, int) { return random.value<T>(); }, elements, random.between(0, 2));
}

// Copies one element per pixel. Nothing is clipped, so the cut must lie within the image.
template <class T> TestImage<T> cutFrom(const TestImage<T>& image, ImagePoint corner, RoiSize size)
{
    return imageOf<T>(size, [&](int x, int y) { return image.at(corner.x + x, corner.y + y); });
}

/// A function that has been given all but its images.
template <class T, class Dst> using Call = std::function<StatusCode(const T*, int, RoiSize, const T*, int, RoiSize, Dst*, int)>;

// Parameter and Argument are deduced separately, so that nullptr or a plain int can be given for a
// parameter of another type. The arguments are copied into the Call, which may outlive them.
template <class T, class Dst, class... Parameter, class... Argument>
Call<T, Dst> with(StatusCode (*function)(const T*, int, RoiSize, const T*, int, RoiSize, Dst*, int, Parameter...), Argument... more)
{
    return [=](auto... images) { return function(images..., more...); };
}

/// With a buffer of just the reported size, at an odd address. The flags follow the other arguments.
template <class Query, class T, class Dst, class... Parameter, class... Argument>
Call<T, Dst> inBuffer(Query query, StatusCode (*function)(const T*, int, RoiSize, const T*, int, RoiSize, Dst*, int, Parameter...),
                      int flags, Argument... more)
{
    return
        [=](const T* first, int firstStep, RoiSize firstSize, const T* second, int secondStep, RoiSize secondSize, Dst* dst, int dstStep) {
            int size = 0;
            // ASSERT_EQ can't be used in a function that returns a value, so a failed query is
            // recorded and the call still goes ahead.
            EXPECT_EQ(query(firstSize, secondSize, flags, &size), StatusOk);
            const GuardedMemory memory(size + 1);
            // Floats and doubles made of these bytes are NaN, so a function that reads scratch
            // memory before writing it spoils its results.
            std::memset(memory.data, 0xFF, memory.size);
            return function(first, firstStep, firstSize, second, secondStep, secondSize, dst, dstStep, more..., flags, memory);
        };
}

/// The result of a call, in an image that was full of sevens.
template <class T, class Dst>
TestImage<Dst> resultOf(const Call<T, Dst>& call, RoiSize size, const TestImage<T>& first, const TestImage<T>& second)
{
    // Elements that the call doesn't write keep their 7, which compare relies on for alpha. Odd
    // widths get a gap of one element.
    TestImage<Dst> dst = flatImage<Dst>(size, 7, first.elements, size.width % 2);
    EXPECT_EQ(call(first.data(), first.step, first.size(), second.data(), second.step, second.size(), dst.data(), dst.step), StatusOk);
    return dst;
}
template <class T, class Dst>
TestImage<Dst> matched(const Call<T, Dst>& call, int shape, const TestImage<T>& image, const TestImage<T>& tpl)
{
    // The shape only sets the size of the destination. It must agree with the one bound in the
    // call, or the function would write results of another size.
    return resultOf(call, resultOf(shape, image.size(), tpl.size()), image, tpl);
}

/// The sums of a window and a template, after their means have been taken off if that is asked for.
struct WindowSums {
    // The last two are sums of squares.
    double products = 0, ofWindow = 0, ofTemplate = 0;
};

template <class T> WindowSums windowSums(const TestImage<T>& image, const TestImage<T>& tpl, int flags, int x, int y, int channel)
{
    // The window may start outside the image: with Full, a template 2 wide and x = 0, left is -1.
    const int left = x - anchorOf(flags & 0xFF0000, tpl.width), top = y - anchorOf(flags & 0xFF0000, tpl.height);
    const auto forPixels = [&](auto use) {
        for (int j = 0; j < tpl.height; ++j)
            for (int i = 0; i < tpl.width; ++i) {
                // Pixels outside the image count as 0, in the means as well as in the sums.
                const bool inside = left + i >= 0 && left + i < image.width && top + j >= 0 && top + j < image.height;
                use(inside ? double(image.at(left + i, top + j, channel)) : 0, double(tpl.at(i, j, channel)));
            }
    };
    double windowSum = 0, templateSum = 0;
    if (flags & NormLevel)
        forPixels([&](double pixel, double tap) {
            windowSum += pixel;
            templateSum += tap;
        });
    // Without NormLevel both sums are still 0, so the means are too and one formula serves both
    // cases.
    const double windowMean = windowSum / (tpl.width * tpl.height), templateMean = templateSum / (tpl.width * tpl.height);
    WindowSums sums;
    forPixels([&](double pixel, double tap) {
        sums.products += (pixel - windowMean) * (tap - templateMean);
        sums.ofWindow += (pixel - windowMean) * (pixel - windowMean);
        sums.ofTemplate += (tap - templateMean) * (tap - templateMean);
    });
    return sums;
}

/// What a result should be, given the sums and how far off the sum of products may be.
struct Expected {
    // Both are in units before scaling; compare applies the scale factor.
    double value, tolerance;
};
using Definition = Expected (*)(const WindowSums& sums, int norm, double noise);

/// Compares the corners, and pixels in every row and every column, with the definition.
template <class T, class Dst>
void compare(const Call<T, Dst>& call, Definition definition, Layout layout, int flags, int scaleFactor, const TestImage<T>& image,
             const TestImage<T>& tpl, Random& random)
{
    SCOPED_TRACE(testing::Message() << tpl.width << " x " << tpl.height << " in " << image.width << " x " << image.height << ", flags "
                                    << std::hex << flags);
    const TestImage<Dst> dst = matched(call, flags & 0xFF0000, image, tpl);
    const double brightest = std::is_floating_point_v<T> ? 300 : std::numeric_limits<T>::max();
    // A relative error times the largest possible sum of products: 10 x 10 bytes give 2e-6 * 65025
    // * 100, about 13.
    const double noise = (std::is_same_v<T, double> ? 1e-14 : 2e-6) * brightest * brightest * tpl.width * tpl.height;
    const double factor = std::ldexp(1, -scaleFactor);

    std::vector<ImagePoint> places = {{0, 0}, {dst.width - 1, 0}, {0, dst.height - 1}, {dst.width - 1, dst.height - 1}};
    // Each place costs a whole template of work, so large ones are checked more sparsely: 30 x 30
    // gives a stride of 2, and below 500 pixels no row or column is skipped.
    const int stride = 1 + tpl.width * tpl.height / 500;
    for (int x = 0; x < dst.width; x += stride) places.push_back({x, random.between(0, dst.height - 1)});
    for (int y = 0; y < dst.height; y += stride) places.push_back({random.between(0, dst.width - 1), y});
    for (const ImagePoint place : places) {
        const int channel = random.between(0, layout.processed - 1);
        const Expected expected = definition(windowSums(image, tpl, flags, place.x, place.y, channel), flags & 0xFF00, noise);
        const double got = dst.at(place.x, place.y, channel);
        // An integral result is taken to be a byte. The 0.5 allows for its rounding, on top of the
        // scaled tolerance.
        if constexpr (std::is_integral_v<Dst>)
            ASSERT_NEAR(got, std::clamp(expected.value * factor, 0.0, 255.0), 0.5 + expected.tolerance * factor)
                << place.x << ", " << place.y;
        else ASSERT_NEAR(got, expected.value, expected.tolerance) << place.x << ", " << place.y;
        if (layout.keepsAlpha()) {
            ASSERT_EQ(dst.at(place.x, place.y, 3), 7);
        }
    }
}

/// For small templates, for those that go through one tile and through many, for thin ones, and for one of the image's size.
template <class T, class Dst>
void compareOnNoise(const Call<T, Dst>& call, Definition definition, Layout layout, int flags, int scaleFactor = 0)
{
    // Lives on between calls with the same T and Dst, so that each set of flags meets new noise.
    // The images therefore depend on the order of the calls.
    static Random random;
    const struct {
        RoiSize largestTemplate, largestRest;
    } kinds[] = {{{6, 6}, {150, 12}}, {{24, 24}, {90, 50}}, {{150, 2}, {300, 5}}, {{2, 150}, {40, 200}}, {{30, 30}, {0, 0}}};
    for (const auto& [largest, rest] : kinds) {
        // Sides run from a quarter of the largest, rounded up, to the largest: 38 to 150, or 1 to
        // 2.
        const RoiSize tpl{random.between((largest.width + 3) / 4, largest.width), random.between((largest.height + 3) / 4, largest.height)};
        // Never smaller than the template, so even Valid has a result; a rest of {0, 0} leaves
        // exactly one.
        const RoiSize image{tpl.width + random.between(0, rest.width), tpl.height + random.between(0, rest.height)};
        const TestImage<T> pixels = noise<T>(random, image, layout.elements), taps = noise<T>(random, tpl, layout.elements);
        compare(call, definition, layout, flags, scaleFactor, pixels, taps, random);
    }
}

}  // namespace qrai::test
