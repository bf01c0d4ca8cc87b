/*
 * Pins the bits of conversions between floating-point numbers and integers, with several ways of
 * rounding, and of generated test images.
 */
#include <qrai/exchange.h>

#include "digests/digest.hpp"

using namespace qrai::test;

TEST(Digests, Conversions)
{
    DIGEST(0x69034988, qraiConvert_32s32f_C1R(first, step, result, step, roi));
    DIGEST(0x8e3e213c, qraiConvert_32u32f_C1R(first, step, result, step, roi));
    // The conversions from float to integers have to round, so between them these lines use three
    // modes: to even, away from zero and towards zero.
    DIGEST(0x80ff9144, qraiConvert_32f8u_C1R(first, step, result, step, roi, RoundModeEven));
    DIGEST(0xbe4dfbbb, qraiConvert_32f16s_C1RSfs(first, step, result, step, roi, RoundModeAway, -8));
    DIGEST(0x846f7c5e, qraiConvert_32f32s_C1RSfs(first, step, result, step, roi, RoundModeZero, -24));
    DIGEST(0xa7986abd, qraiConvert_32f32u_C1RSfs(first, step, result, step, roi, RoundModeEven, -25));
    DIGEST(0x8e893be8, qraiScale_8u32f_C1R(first, step, result, step, roi, -0.7f, 3.1f));
    DIGEST(0x16440a5d, qraiScale_32f8u_C1R(first, step, result, step, roi, -200.3f, 190.1f));
    DIGEST(0x9ab4ebff, qraiScale_32s8u_C1R(first, step, result, step, roi, 0));
}

TEST(Digests, TestImages)
{
    // These calls read no input: the result follows from the region and the numbers given.
    DIGEST(0x3de99f87, qraiImageJaehne_8u_C1R(result, step, roi));
    DIGEST(0xf95213f3, qraiImageJaehne_32f_C1R(result, step, roi));
    DIGEST(0xd4300718, qraiImageRamp_32f_C1R(result, step, roi, 0.1f, 0.37f, 2));
}
