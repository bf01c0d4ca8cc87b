/*
 * Times linear filters whose taps the caller supplies: integer and float kernels, single rows and
 * columns, a filter with a border, and decimation. The kernels are made once, and smaller masks
 * read the first taps of the same arrays. Most sources start at inside(8), as a centred window
 * also needs pixels above and to the left; the widest, 15 x 15, reaches 7.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    std::vector<int32_t> any(225), large(225), box(225, 1);
    // The inner assignment fills any, and large is built from it: i = 3 gives 9 % 7 + 1 = 3, then
    // 999 * 3 + 3 = 3000. In any the taps stay between 1 and 5, so a product with a byte is at
    // most 1275, while those of large go far beyond 16 bits.
    for (int i = 0; i < 225; ++i) large[i] = 999 * (any[i] = i * i % 7 + 1) + i;
    const std::vector<float> fractions(any.begin(), any.end());

    Padded<uint8_t> a(1), a3(3);
    Picture<uint8_t> d(1), d3(3);
    // The parameter size hides the region of the same name, hence bench::size below. No divisor is
    // less than the sum of its taps, so white cannot overflow a byte: the first 9 taps of any add
    // up to 24, and 255 * 24 / 36 = 170.
    const auto bytes = [&](const char* name, double target, const std::vector<int32_t>& kernel, int size, int divisor) {
        run(name, target, plainCopy, [&, size, divisor] {
            qraiFilter_8u_C1R(a.inside(8), a.step, d, d.step, bench::size, kernel.data(), {size, size}, {size / 2, size / 2}, divisor);
        });
    };
    bytes("Filter_8u_C1R 3 x 3", byLevel(18, 14), any, 3, 36);
    bytes("Filter_8u_C1R 5 x 5", byLevel(32, 26), any, 5, 100);
    bytes("Filter_8u_C1R 3 x 3, large taps", byLevel(26, 21), large, 3, 36000);
    bytes("Filter_8u_C1R 5 x 5, large taps", byLevel(55, 46), large, 5, 100000);
    bytes("Filter_8u_C1R 5 x 5 box", 0, box, 5, 25);
    bytes("Filter_8u_C1R 15 x 15", 0, any, 15, 900);
    bytes("Filter_8u_C1R 15 x 15 box", 0, box, 15, 225);
    run("Filter_8u_C3R 5 x 5", byLevel(85, 79), plainCopy, [&] {
        qraiFilter_8u_C3R(a3.inside(8), a3.step, d3, d3.step, size, any.data(), {5, 5}, {2, 2}, 100);
    });
    run("FilterRow_8u_C1R 5", 0, plainCopy, [&] { qraiFilterRow_8u_C1R(a.inside(8), a.step, d, d.step, size, any.data(), 5, 2, 20); });
    run("FilterColumn_8u_C1R 5", 0, plainCopy,
        [&] { qraiFilterColumn_8u_C1R(a.inside(8), a.step, d, d.step, size, any.data(), 5, 2, 20); });

    Padded<float> f(1);
    Picture<float> g(1);
    run("Filter_32f_C1R 3 x 3", byLevel(21, 14), plainCopy, [&] {
        qraiFilter_32f_C1R(f.inside(8), f.step, g, g.step, size, fractions.data(), {3, 3}, {1, 1});
    });
    run("Filter_32f_C1R 5 x 5", byLevel(54, 33), plainCopy, [&] {
        qraiFilter_32f_C1R(f.inside(8), f.step, g, g.step, size, fractions.data(), {5, 5}, {2, 2});
    });
    std::vector<float> uneven(25);
    // The cast comes before the division; in integers every tap would be 0, as the largest
    // numerator is 13.
    for (int i = 0; i < 25; ++i) uneven[i] = float(i * i % 13 + 1) / 101;
    run("Filter32f_8u_C1R 5 x 5", byLevel(60, 35), plainCopy, [&] {
        qraiFilter32f_8u_C1R(a.inside(8), a.step, d, d.step, size, uneven.data(), {5, 5}, {2, 2});
    });

    Memory context(10000), buffer(1);
    const std::vector<int16_t> taps(any.begin(), any.end());
    const uint8_t value = 0;
    // Must run before the filter, which gets its taps and divisor from the context alone.
    qraiFilterBorderInit_16s(taps.data(), {3, 3}, 36, DataType8u, 1, RoundModeEven, context);
    run("FilterBorder_8u_C1R 3 x 3", byLevel(19, 15), plainCopy,
        [&] { qraiFilterBorder_8u_C1R(a, a.step, d, d.step, size, BorderKindReplicate, &value, context, buffer); });

    // Here size is the region of the source, not of the result, and the last argument selects the
    // ratio: 0 for 1/2, 4 for 3/4.
    run("DecimateFilterRow_8u_C1R 1/2", byLevel(14, 8), plainCopy,
        [&] { qraiDecimateFilterRow_8u_C1R(a.inside(8), a.step, size, d, d.step, 0); });
    run("DecimateFilterRow_8u_C1R 3/4", 0, plainCopy, [&] { qraiDecimateFilterRow_8u_C1R(a.inside(8), a.step, size, d, d.step, 4); });
    run("DecimateFilterColumn_8u_C1R 1/2", 0, plainCopy, [&] { qraiDecimateFilterColumn_8u_C1R(a.inside(8), a.step, size, d, d.step, 0); });
});
