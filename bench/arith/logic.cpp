/*
 * Times bitwise operations and shifts on an image, with a second image or a constant as the other
 * operand where there is one, against a copy of one source.
 */
#include "bench.hpp"

using namespace bench;

template <class T, class Function> static void images(const std::string& name, double target, Function function, int elements = 1)
{
    Picture<T> a(elements, 1), b(elements, 2), result(elements);
    run(name, target, a.bytes(), [&] { function(a, a.step, b, b.step, result, result.step, size); });
}

template <class T, class Function, class Value>
static void constants(const std::string& name, double target, Function function, Value value, int elements = 1)
{
    // The value is a number for one channel and a pointer for three, so one template serves both.
    Picture<T> a(elements), result(elements);
    run(name, target, a.bytes(), [&] { function(a, a.step, value, result, result.step, size); });
}

static const Group group([] {
    images<uint8_t>("And_8u_C1R", 1.5, qraiAnd_8u_C1R);
    images<uint8_t>("Or_8u_C1R", 1.5, qraiOr_8u_C1R);
    images<uint8_t>("Xor_8u_C1R", 1.5, qraiXor_8u_C1R);
    images<uint8_t>("And_8u_AC4R", 0, qraiAnd_8u_AC4R, 4);
    images<uint16_t>("And_16u_C1R", 0, qraiAnd_16u_C1R);

    // Each channel has its own mask, so a vector of pixels needs a pattern that repeats every
    // three bytes instead of one repeated byte.
    static const uint8_t masks[] = {0xF0, 0x3C, 0x0F};
    constants<uint8_t>("AndC_8u_C1R", 1.2, qraiAndC_8u_C1R, 0x3C);
    constants<uint8_t>("OrC_8u_C1R", 1.2, qraiOrC_8u_C1R, 0x3C);
    constants<uint8_t>("XorC_8u_C1R", 1.2, qraiXorC_8u_C1R, 0x3C);
    constants<uint8_t>("AndC_8u_C3R", 0, qraiAndC_8u_C3R, masks, 3);
    Picture<uint8_t> a, result;
    run("Not_8u_C1R", 1.2, a.bytes(), [&] { qraiNot_8u_C1R(a, a.step, result, result.step, size); });

    // The counts are 32 bits wide for 8u and 16u images alike, and the middle one differs, so a
    // single shift for the whole pixel will not do.
    static const uint32_t counts[] = {3, 2, 3};
    constants<uint8_t>("LShiftC_8u_C1R", 1.2, qraiLShiftC_8u_C1R, 3);
    constants<uint8_t>("RShiftC_8u_C1R", 1.2, qraiRShiftC_8u_C1R, 3);
    // A signed right shift copies the sign, so it is timed apart from the unsigned one: shifted by
    // 3, the byte 0xF0 gives 30 unsigned but -2 signed.
    constants<int8_t>("RShiftC_8s_C1R", 0, qraiRShiftC_8s_C1R, 3);
    constants<uint16_t>("LShiftC_16u_C1R", 0, qraiLShiftC_16u_C1R, 4);
    constants<uint16_t>("RShiftC_16u_C1R", 0, qraiRShiftC_16u_C1R, 4);
    constants<int16_t>("RShiftC_16s_C1R", 0, qraiRShiftC_16s_C1R, 4);
    constants<int32_t>("RShiftC_32s_C1R", 0, qraiRShiftC_32s_C1R, 4);
    constants<uint8_t>("LShiftC_8u_C3R 3, 2, 3", 0, qraiLShiftC_8u_C3R, counts, 3);
    constants<uint8_t>("RShiftC_8u_C3R 3, 2, 3", 0, qraiRShiftC_8u_C3R, counts, 3);
    constants<uint16_t>("RShiftC_16u_C3R 3, 2, 3", 0, qraiRShiftC_16u_C3R, counts, 3);
});
