/*
 * Times conversions between pixel types, and scaling from one range to another. The conversion
 * template builds a source and a destination of the two types and compares with a copy of half
 * their bytes together, since a copy reads and writes too. Whatever a function takes after the
 * size, such as a rounding mode, a scale or a range, travels in a parameter pack. The two groups
 * run in the order in which they are defined.
 */
#include "bench.hpp"

using namespace bench;

template <class From, class To, class Function, class... Rounding>
static void conversion(const char* name, double target, Function function, Rounding... rounding)
{
    Picture<From> src;
    Picture<To> dst;
    // 8u to 32f reads 2,073,600 bytes and writes 8,294,400, so its unit is a copy of 5,184,000.
    run(name, target, (src.bytes() + dst.bytes()) / 2, [&] { function(src, src.step, dst, dst.step, size, rounding...); });
}

static const Group group([] {
    conversion<uint8_t, float>("Convert_8u32f_C1R", 1.5, qraiConvert_8u32f_C1R);
    // Float noise is made of whole numbers from 0 to 65535, so only about one in 256 fits 8u and
    // the rest lie above its range.
    conversion<float, uint8_t>("Convert_32f8u_C1R toward zero", 1.5, qraiConvert_32f8u_C1R, RoundModeZero);
    conversion<float, uint8_t>("Convert_32f8u_C1R to even", 1.5, qraiConvert_32f8u_C1R, RoundModeEven);
    conversion<float, uint8_t>("Convert_32f8u_C1R away from zero", 1.5, qraiConvert_32f8u_C1R, RoundModeAway);
    conversion<float, uint8_t>("Convert_32f8u_C1RSfs s=3", 0, qraiConvert_32f8u_C1RSfs, RoundModeEven, 3);
    conversion<float, int16_t>("Convert_32f16s_C1R to even", 0, qraiConvert_32f16s_C1R, RoundModeEven);
    conversion<float, int16_t>("Convert_32f16s_C1R away from zero", 0, qraiConvert_32f16s_C1R, RoundModeAway);
    conversion<float, int32_t>("Convert_32f32s_C1RSfs s=0", 0, qraiConvert_32f32s_C1RSfs, RoundModeEven, 0);
    conversion<float, uint32_t>("Convert_32f32u_C1RSfs s=0", 0, qraiConvert_32f32u_C1RSfs, RoundModeEven, 0);
    conversion<float, uint32_t>("Convert_32f32u_C1RSfs s=0 zero", 0, qraiConvert_32f32u_C1RSfs, RoundModeZero, 0);
    conversion<uint16_t, float>("Convert_16u32f_C1R", 0, qraiConvert_16u32f_C1R);
    conversion<uint32_t, float>("Convert_32u32f_C1R", 0, qraiConvert_32u32f_C1R);
    conversion<uint8_t, uint16_t>("Convert_8u16u_C1R", 0, qraiConvert_8u16u_C1R);
    conversion<uint16_t, uint8_t>("Convert_16u8u_C1R", 0, qraiConvert_16u8u_C1R);
    conversion<int16_t, uint8_t>("Convert_16s8u_C1R", 0, qraiConvert_16s8u_C1R);
    conversion<int32_t, uint8_t>("Convert_32s8u_C1R", 0, qraiConvert_32s8u_C1R);
    conversion<int32_t, uint32_t>("Convert_32s32u_C1Rs", 0, qraiConvert_32s32u_C1Rs);
    // About half of the 16s noise is negative, as 40000 wraps to -25536, while the 32s noise of
    // the figure above stays within 0 to 65535.
    conversion<int16_t, uint32_t>("Convert_16s32u_C1Rs", 0, qraiConvert_16s32u_C1Rs);
    conversion<uint16_t, int16_t>("Convert_16u16s_C1RSfs s=1", 0, qraiConvert_16u16s_C1RSfs, RoundModeEven, 1);
    conversion<int16_t, int8_t>("Convert_16s8s_C1RSfs s=8", 0, qraiConvert_16s8s_C1RSfs, RoundModeEven, 8);
    conversion<int16_t, int8_t>("Convert_16s8s_C1RSfs s=-8", 0, qraiConvert_16s8s_C1RSfs, RoundModeEven, -8);
    conversion<int32_t, int16_t>("Convert_32s16s_C1RSfs s=8", 0, qraiConvert_32s16s_C1RSfs, RoundModeEven, 8);
    conversion<int32_t, int16_t>("Convert_32s16s_C1RSfs s=-8", 0, qraiConvert_32s16s_C1RSfs, RoundModeEven, -8);
    conversion<uint32_t, uint8_t>("Convert_32u8u_C1RSfs s=8", 0, qraiConvert_32u8u_C1RSfs, RoundModeEven, 8);

    // Both directions use this pair, so the second figure reads floats that the first has written,
    // unless the filter skipped the first.
    Picture<uint8_t> bytes(4);
    Picture<float> floats(4);
    const std::size_t half = (bytes.bytes() + floats.bytes()) / 2;
    run("Convert_8u32f_AC4R", 0, half, [&] { qraiConvert_8u32f_AC4R(bytes, bytes.step, floats, floats.step, size); });
    run("Convert_32f8u_AC4R to even", 0, half,
        [&] { qraiConvert_32f8u_AC4R(floats, floats.step, bytes, bytes.step, size, RoundModeEven); });
});

static const Group ranges([] {
    conversion<uint8_t, uint16_t>("Scale_8u16u_C1R", 0, qraiScale_8u16u_C1R);
    conversion<uint8_t, float>("Scale_8u32f_C1R", 0, qraiScale_8u32f_C1R, -1.0f, 1.0f);
    // The range given is that of the noise, so the values spread over all of it instead of
    // gathering at one end.
    conversion<float, uint8_t>("Scale_32f8u_C1R", 0, qraiScale_32f8u_C1R, 0.0f, 65535.0f);
    conversion<uint16_t, uint8_t>("Scale_16u8u_C1R fast", 0, qraiScale_16u8u_C1R, 0);
    conversion<uint16_t, uint8_t>("Scale_16u8u_C1R accurate", 0, qraiScale_16u8u_C1R, AlgorithmHintAccurate);
    conversion<int32_t, uint8_t>("Scale_32s8u_C1R accurate", 0, qraiScale_32s8u_C1R, AlgorithmHintAccurate);
});
