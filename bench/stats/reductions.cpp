#include "bench.hpp"

using namespace bench;

static const Group group([] {
    double result[4];
#define FIGURES(type, tag) { \
        Picture<type> a(1, 1), b(1, 2), blocks; \
        for (type& x : a.pixels) x = x / 2 + 1; /* an extreme of the type would end the search for extremes */ \
        type min, max; \
        int32_t x, y; \
        const auto figure = [&](const char* name, double target, auto function) { \
            run(std::string(name) + "_" #tag "_C1R", target, a.bytes(), function); \
        }; \
        figure("Sum", 1.5, [&] { qraiSum_##tag##_C1R(a, a.step, size, result); }); \
        figure("Mean", 1.5, [&] { qraiMean_##tag##_C1R(a, a.step, size, result); }); \
        figure("Max", 1.5, [&] { qraiMax_##tag##_C1R(a, a.step, size, &max); }); \
        figure("MinMax", 1.5, [&] { qraiMinMax_##tag##_C1R(a, a.step, size, &min, &max); }); \
        figure("MaxIndx", 1.5, [&] { qraiMaxIndx_##tag##_C1R(a, a.step, size, &max, &x, &y); }); \
        figure("BlockMinMax", 1.5, [&] { qraiBlockMinMax_##tag##_C1R(a, a.step, size, blocks, 4096, blocks + 1000000, 4096, {16, 16}, &min, &max); }); \
        figure("Norm_Inf", 1.5, [&] { qraiNorm_Inf_##tag##_C1R(a, a.step, size, result); }); \
        figure("Norm_L1", 1.5, [&] { qraiNorm_L1_##tag##_C1R(a, a.step, size, result); }); \
        figure("Norm_L2", 3, [&] { qraiNorm_L2_##tag##_C1R(a, a.step, size, result); }); \
        figure("NormDiff_L1", 0, [&] { qraiNormDiff_L1_##tag##_C1R(a, a.step, b, b.step, size, result); }); \
        figure("NormRel_L2", 0, [&] { qraiNormRel_L2_##tag##_C1R(a, a.step, b, b.step, size, result); }); \
    }
    FIGURES(uint8_t, 8u)
    FIGURES(uint16_t, 16u)
    FIGURES(int16_t, 16s)
});
