/*
 * Times box filters, with and without a border, running window sums and Wiener filters. The
 * templates boxes and wiener take the pixel type and the functions to call, ask for the size of
 * the work memory, allocate it and hand run a lambda that filters one picture. Allocation stays
 * outside the lambdas, so a timed call holds the filter alone. The group at the end runs both
 * templates, then the cases with missing samples and with a narrow region.
 */
#include "bench.hpp"

#include <cmath>

using namespace bench;

template <class T, class Box, class BoxBorder>
static void boxes(const std::string& form, int elements, int dataType, Box box, BoxBorder boxBorder,
                  std::vector<std::pair<int, double>> masks)
{
    // The anchor {0, 0} lets a window reach side - 1 pixels to the right and down. The widest
    // mask, 101, needs 100 pixels beyond the region, which the 128 of Padded cover; a mask above
    // 129 would read past them.
    Padded<T> src(elements);
    Picture<T> dst(elements);
    for (const auto& [side, target] : masks) {
        const RoiSize mask{side, side};
        int bytes;
        // The size depends on the mask, the type and the channels, so each mask gets a buffer of
        // its own.
        qraiFilterBoxBorderGetBufferSize(size, mask, dataType, elements, &bytes);
        Memory buffer(bytes);
        run(named("FilterBox_" + form, mask), target, plainCopy, [&] { box(src, src.step, dst, dst.step, size, mask, {0, 0}); });
        run(named("FilterBoxBorder_" + form, mask), target, plainCopy,
            [&] { boxBorder(src, src.step, dst, dst.step, size, mask, BorderKindReplicate, nullptr, buffer); });
    }
}

template <class T, class Wiener> static void wiener(const std::string& form, Wiener filter)
{
    Padded<T> src;
    Picture<T> dst;
    int bytes;
    qraiFilterWienerGetBufferSize(size, {5, 5}, 1, &bytes);
    Memory buffer(bytes);
    for (const float level : {0.01f, 0.0f})
        run(named("FilterWiener_" + form, {5, 5}) + (level ? "" : ", estimated"), 0, plainCopy, [&] {
            // The filter takes the level by address. A fresh copy for each call keeps a value
            // written there from reaching the next one, where 0 would no longer ask for an
            // estimate.
            float noise = level;
            filter(src, src.step, dst, dst.step, size, {5, 5}, {4, 4}, &noise, buffer);
        });
}

/// One sample in a thousand is missing.
static void withGaps()
{
    const RoiSize mask{25, 25};
    Padded<float> src;
    Picture<float> dst;
    // A window of 25 x 25 holds 625 samples, so at one gap in 997 many windows have none and
    // others have one or more.
    for (std::size_t i = 0; i < src.pixels.size(); i += 997) src.pixels[i] = NAN;
    int bytes;
    qraiFilterWienerGetBufferSize(size, mask, 1, &bytes);
    Memory buffer(bytes);
    run(named("FilterBox_32f_C1R", mask) + ", gaps", 0, plainCopy, [&] {
        qraiFilterBox_32f_C1R(src, src.step, dst, dst.step, size, mask, {0, 0});
    });
    run(named("FilterWiener_32f_C1R", mask) + ", gaps", 0, plainCopy, [&] {
        float noise = 0.01f;
        qraiFilterWiener_32f_C1R(src, src.step, dst, dst.step, size, mask, {24, 24}, &noise, buffer);
    });
}

static void narrowStrip()
{
    Padded<uint8_t> src;
    Picture<uint8_t> dst;
    const RoiSize strip{48, height}, mask{5, 5};
    // The bytes are those of the strip, not of the picture, so the figure compares with a copy of
    // equally many pixels. The steps remain those of the full pictures.
    run(named("FilterBox_8u_C1R", mask) + ", 48 wide", 0, strip.width * strip.height, [&] {
        qraiFilterBox_8u_C1R(src, src.step, dst, dst.step, strip, mask, {0, 0});
    });
}

static const Group group([] {
    boxes<uint8_t>("8u_C1R", 1, DataType8u, qraiFilterBox_8u_C1R, qraiFilterBoxBorder_8u_C1R,
                   {{5, byLevel(12, 7)}, {31, byLevel(15, 9)}, {101, 0}});
    boxes<uint8_t>("8u_C3R", 3, DataType8u, qraiFilterBox_8u_C3R, qraiFilterBoxBorder_8u_C3R, {{5, 0}, {31, 0}});
    boxes<uint8_t>("8u_AC4R", 4, DataType8u, qraiFilterBox_8u_AC4R, qraiFilterBoxBorder_8u_AC4R, {{5, 0}});
    boxes<uint16_t>("16u_C1R", 1, DataType16u, qraiFilterBox_16u_C1R, qraiFilterBoxBorder_16u_C1R, {{5, 0}, {31, 0}});
    boxes<float>("32f_C1R", 1, DataType32f, qraiFilterBox_32f_C1R, qraiFilterBoxBorder_32f_C1R,
                 {{5, byLevel(40, 34)}, {7, 0}, {31, byLevel(50, 39)}});
    boxes<float>("32f_C3R", 3, DataType32f, qraiFilterBox_32f_C3R, qraiFilterBoxBorder_32f_C3R, {{5, 0}});

    Padded<uint8_t> src;
    Picture<float> sums;
    run("SumWindowRow_8u32f_C1R 15", 0, plainCopy, [&] { qraiSumWindowRow_8u32f_C1R(src, src.step, sums, sums.step, size, 15, 0); });
    run("SumWindowColumn_8u32f_C1R 15", 0, plainCopy, [&] { qraiSumWindowColumn_8u32f_C1R(src, src.step, sums, sums.step, size, 15, 0); });

    wiener<uint8_t>("8u_C1R", qraiFilterWiener_8u_C1R);
    wiener<int16_t>("16s_C1R", qraiFilterWiener_16s_C1R);
    wiener<float>("32f_C1R", qraiFilterWiener_32f_C1R);
    withGaps();
    narrowStrip();
});
