/*
 * Times median and bilateral filters on artificial photographs, since pure noise would give a
 * false picture of them. Photograph builds the image together with a margin for windows that cross
 * the edge. Four helpers follow, one for each form of call: rectangles for a mask with an anchor,
 * shapes for a single code, withBorder for a border and a buffer, and discs for a radius with a
 * prepared context. Each makes source and destination once and then times its list of sizes.
 */
#include "bench.hpp"

#include <algorithm>
#include <cmath>

using namespace bench;

namespace {

// In pixels on each side. A centred window of 63 x 63, the largest here, reaches 31 pixels out;
// one of 67 would need 33 and read outside the array.
constexpr int margin = 32;

/// Like a photograph, with structure of every size: the time of a large median depends on how far it moves from pixel to pixel.
template <class T> struct Photograph {
    explicit Photograph(int elements = 1, float scale = 1)
        : elements(elements), length((width + 2 * margin) * elements), step(length * int(sizeof(T)))
    {
        // The generator has its default seed, so every run of the program filters the same image.
        std::mt19937 random;
        std::uniform_real_distribution<float> uniform(-1.7f, 1.7f);
        std::vector<float> noise(std::size_t(length) * (height + 2 * margin));
        for (float& value : noise) value = uniform(random);
        for (int y = 0; y < height + 2 * margin; ++y)
            for (int i = 0; i < length; ++i) {
                // Noise that is constant over squares of 1 << shift pixels, with each channel on
                // its own. With 3 elements and shift 2, i = 20 is channel 2 of pixel 6, which
                // falls in square 1 and reads sample 1 * 3 + 2 = 5 of its row. The index never
                // exceeds that of the pixel itself, so it stays inside noise.
                const auto at = [&](int shift) { return noise[(y >> shift) * length + (i / elements >> shift) * elements + i % elements]; };
                // The weights add up to 38.4, and 1.7 * 38.4 is about 65, so values lie between 62
                // and 194 and fit a byte. Larger weights could leave its range, where the
                // conversion is undefined.
                pixels.push_back(T(scale * (128 + 22 * at(8) + 9.6f * at(6) + 4.2f * at(4) + 1.8f * at(2) + 0.8f * at(0))));
            }
    }
    // Skips margin rows and then margin pixels, to the first pixel of the region.
    operator const T*() const { return pixels.data() + margin * (length + elements); }

    // The order counts: step is computed from the member length, which must therefore be
    // initialised first.
    int elements, length, step;
    std::vector<T> pixels;
};

template <class T, class Filter>
void rectangles(const char* name, Filter filter, int elements, float scale, std::vector<std::pair<RoiSize, double>> masks)
{
    const Photograph<T> src(elements, scale);
    Picture<T> dst(elements);
    for (const auto& [mask, target] : masks)
        run(named(name, mask), target, plainCopy, [&, mask = mask] {
            // The anchor is the centre, {3, 1} for a mask of 7 x 3. The capture mask = mask makes
            // a copy, because C++17 does not let a lambda capture a structured binding.
            filter(src, src.step, dst, dst.step, size, mask, {mask.width / 2, mask.height / 2});
        });
}

// The code is whatever int the function takes last: a mask size for the cross and colour medians,
// the weight of the centre for the weighted one.
template <class T, class Filter> void shapes(const std::string& name, Filter filter, int elements, std::initializer_list<int> codes)
{
    const Photograph<T> src(elements);
    Picture<T> dst(elements);
    for (const int code : codes)
        run(name + " " + std::to_string(code), 0, plainCopy, [&] { filter(src, src.step, dst, dst.step, size, code); });
}

// A caller that relies on the default image must name T, as it cannot be deduced from a default
// argument. That temporary lives until the whole call ends, so the lambdas may refer to it.
template <class T, class Filter>
void withBorder(const char* name, Filter filter, int dataType, std::initializer_list<int> sides, const Photograph<T>& src = Photograph<T>())
{
    Picture<T> dst;
    for (const int side : sides) {
        const RoiSize mask{side, side};
        int bufferSize;
        qraiFilterMedianBorderGetBufferSize(size, mask, dataType, 1, &bufferSize);
        Memory buffer(bufferSize);
        run(named(name, mask), 0, plainCopy, [&] { filter(src, src.step, dst, dst.step, size, mask, BorderKindReplicate, 0, buffer); });
    }
}

template <class T, class Filter>
void discs(const std::string& name, Filter filter, int dataType, int channels, std::vector<std::pair<int, double>> radii)
{
    const Photograph<T> src(channels);
    Picture<T> dst(channels);
    for (const auto& [radius, target] : radii) {
        int contextSize, bufferSize;
        qraiFilterBilateralBorderGetBufferSize(BilateralFilterGauss, size, radius, dataType, channels, BilateralDistanceSum, &contextSize,
                                               &bufferSize);
        Memory context(contextSize), buffer(bufferSize);
        // Query and initialisation must agree on method, region, radius, type and channels, or the
        // context would not fit. This happens once for each radius and outside the timed call.
        qraiFilterBilateralBorderInit(BilateralFilterGauss, size, radius, dataType, channels, BilateralDistanceSum, 625, 9, context);
        run(name + " radius " + std::to_string(radius), target, plainCopy,
            [&] { filter(src, src.step, dst, dst.step, size, BorderKindReplicate, nullptr, context, buffer); });
    }
}

const Group medians([] {
    rectangles<uint8_t>(
        "FilterMedian_8u_C1R", qraiFilterMedian_8u_C1R, 1, 1,
        {{{3, 3}, byLevel(4, 3)}, {{5, 5}, byLevel(16, 8)}, {{7, 3}, 0}, {{7, 7}, 0}, {{9, 9}, 0}, {{15, 15}, 260}, {{63, 63}, 0}});
    rectangles<uint8_t>("FilterMedian_8u_C3R", qraiFilterMedian_8u_C3R, 3, 1, {{{3, 3}, 0}, {{15, 15}, 0}});
    rectangles<uint8_t>("FilterMedian_8u_AC4R", qraiFilterMedian_8u_AC4R, 4, 1, {{{3, 3}, 0}});
    // The scale of 256 spreads the values from about 16000 to 49500, so the 16-bit medians do not
    // see a mere byte's worth of levels.
    rectangles<uint16_t>("FilterMedian_16u_C1R", qraiFilterMedian_16u_C1R, 1, 256, {{{3, 3}, 0}, {{5, 5}, 0}, {{9, 9}, 0}, {{15, 15}, 0}});
    rectangles<float>("FilterMedian_32f_C1R", qraiFilterMedian_32f_C1R, 1, 1,
                      {{{3, 3}, 0}, {{5, 5}, byLevel(110, 56)}, {{7, 7}, 0}, {{9, 9}, 0}});
    withBorder<uint8_t>("FilterMedianBorder_8u_C1R", qraiFilterMedianBorder_8u_C1R, DataType8u, {3, 5, 15});
    withBorder<uint16_t>("FilterMedianBorder_16u_C1R", qraiFilterMedianBorder_16u_C1R, DataType16u, {31});
    withBorder<float>("FilterMedianBorder_32f_C1R", qraiFilterMedianBorder_32f_C1R, DataType32f, {5, 9});
    Photograph<float> withGaps;
    // Counts through the margins as well. A 9 x 9 window has 81 samples, so it meets a NaN in most
    // places, while a 5 x 5 window meets one in about a quarter of them.
    for (std::size_t i = 0; i < withGaps.pixels.size(); i += 101) withGaps.pixels[i] = NAN;
    withBorder("FilterMedianBorder_32f_C1R with NaNs", qraiFilterMedianBorder_32f_C1R, DataType32f, {5, 9}, withGaps);
    shapes<uint8_t>("FilterMedianCross_8u_C1R", qraiFilterMedianCross_8u_C1R, 1, {MaskSize3x3, MaskSize5x5});
    shapes<uint8_t>("FilterMedianWeightedCenter3x3", qraiFilterMedianWeightedCenter3x3_8u_C1R, 1, {3});
    shapes<uint8_t>("FilterMedianColor_8u_C3R", qraiFilterMedianColor_8u_C3R, 3, {MaskSize3x3, MaskSize5x5});
});

const Group bilaterals([] {
    discs<uint8_t>("FilterBilateralBorder_8u_C1R", qraiFilterBilateralBorder_8u_C1R, DataType8u, 1, {{1, 0}, {3, byLevel(360, 200)}});
    discs<uint8_t>("FilterBilateralBorder_8u_C3R", qraiFilterBilateralBorder_8u_C3R, DataType8u, 3, {{3, byLevel(750, 440)}});
    discs<float>("FilterBilateralBorder_32f_C1R", qraiFilterBilateralBorder_32f_C1R, DataType32f, 1, {{1, 0}, {3, 0}});
});

}  // namespace
