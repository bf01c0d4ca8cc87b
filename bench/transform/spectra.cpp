/// Each figure is a multiple of a copy of its first source.
#include "bench.hpp"

using namespace bench;

// Runs a function of two equal sources. The pack at the end is empty for the float forms and holds
// the scale factor for the Sfs forms, so the same call fits both: product<int16_t>(..., 1, 15)
// ends its arguments with size, 15.
template <class T, class Function, class... Scale>
static void product(const std::string& name, Function function, int elements, Scale... scale)
{
    Picture<T> a(elements, 1), b(elements, 2), result(elements);
    run(name, 0, a.bytes(), [&] { function(a, a.step, b, b.step, result, result.step, size, scale...); });
}

/// The source has so many elements a pixel: twice its channels if it is complex.
template <class Src, class T, class Function, class... Scale>
static void measure(const std::string& name, Function function, int elements, Scale... scale)
{
    // Counts the result's elements by bytes. Complex32f to float gives 2 * 4 / 8 = 1 element a
    // pixel, and float to float with three channels 3 * 4 / 4 = 3. The product must come before
    // the division, since 4 / 8 alone is 0 in integers.
    Picture<T> a(elements), result(elements * sizeof(T) / sizeof(Src));
    const auto* const pixels = reinterpret_cast<const Src*>(a.pixels.data());
    run(name, 0, a.bytes(), [&] { function(pixels, a.step, result, result.step, size, scale...); });
}

// Neither Complex nor T can be deduced from the arguments, so callers name both. The scale, if
// there is one, goes before size here and not at the end.
template <class Complex, class T, class Function, class... Scale>
static void fromPolar(const std::string& name, Function function, Scale... scale)
{
    Picture<T> magnitudes(1, 1), phases(1, 2), result(2);
    auto* const pixels = reinterpret_cast<Complex*>(result.pixels.data());
    // One step serves both sources, which holds because they are pictures of the same type and
    // element count.
    run(name, 0, magnitudes.bytes(), [&] { function(magnitudes, phases, phases.step, scale..., size, pixels, result.step); });
}

static const Group group([] {
    product<float>("MulPack_32f_C1R", qraiMulPack_32f_C1R, 1);
    product<float>("MulPack_32f_C3R", qraiMulPack_32f_C3R, 3);
    product<float>("MulPack_32f_C4R", qraiMulPack_32f_C4R, 4);
    product<float>("MulPack_32f_AC4R", qraiMulPack_32f_AC4R, 4);
    product<float>("MulPackConj_32f_C1R", qraiMulPackConj_32f_C1R, 1);
    // A scale factor of 15 divides by 32768, which brings a product of two 16-bit values back into
    // range: 32767 * 32767 / 32768 is about 32766.
    product<int16_t>("MulPack_16s_C1RSfs", qraiMulPack_16s_C1RSfs, 1, 15);
    product<int16_t>("MulPack_16s_C3RSfs", qraiMulPack_16s_C3RSfs, 3, 15);
    product<int16_t>("MulPack_16s_C4RSfs", qraiMulPack_16s_C4RSfs, 4, 15);
    product<int32_t>("MulPack_32s_C1RSfs", qraiMulPack_32s_C1RSfs, 1, 8);
    product<int32_t>("MulPack_32s_C3RSfs", qraiMulPack_32s_C3RSfs, 3, 8);

    Picture<float> packed, zeros, whole(2);
    auto* const complex = reinterpret_cast<Complex32f*>(whole.pixels.data());
    // The in-place calls multiply this picture by the other and leave the result in it. From zeros
    // it stays zero however often they run, where other values could grow or shrink with each
    // call.
    std::fill(zeros.pixels.begin(), zeros.pixels.end(), 0.f);
    run("MulPack_32f_C1IR", 0, packed.bytes(), [&] { qraiMulPack_32f_C1IR(packed, packed.step, zeros, zeros.step, size); });
    // Three channels are read from a picture with one element a pixel, so the width is a third. Up
    // to two elements at the end of a row are left out.
    run("MulPack_32f_C3IR", 0, packed.bytes(), [&] {
        qraiMulPack_32f_C3IR(packed, packed.step, zeros, zeros.step, {size.width / 3, size.height});
    });
    run("PackToCplxExtend_32f32fc_C1R", 0, packed.bytes(),
        [&] { qraiPackToCplxExtend_32f32fc_C1R(packed, size, packed.step, complex, whole.step); });
    // The source is now the complex picture, with two floats a pixel, so its bytes are the measure
    // and not those of the packed one.
    run("CplxExtendToPack_32fc32f_C1R", 0, whole.bytes(),
        [&] { qraiCplxExtendToPack_32fc32f_C1R(complex, whole.step, size, packed, packed.step); });

    measure<float, float>("MagnitudePack_32f_C1R", qraiMagnitudePack_32f_C1R, 1);
    measure<float, float>("MagnitudePack_32f_C3R", qraiMagnitudePack_32f_C3R, 3);
    measure<int16_t, int16_t>("MagnitudePack_16s_C1RSfs", qraiMagnitudePack_16s_C1RSfs, 1, 1);
    measure<int32_t, int32_t>("MagnitudePack_32s_C1RSfs", qraiMagnitudePack_32s_C1RSfs, 1, 0);
    measure<float, float>("PhasePack_32f_C1R", qraiPhasePack_32f_C1R, 1);
    measure<float, float>("PhasePack_32f_C3R", qraiPhasePack_32f_C3R, 3);
    // The negative factor multiplies: pi * 8192 is about 25736, which fits 16 bits, while twice
    // that would not. With -29 below, pi becomes about 1.69e9, within 32 bits.
    measure<int16_t, int16_t>("PhasePack_16s_C1RSfs", qraiPhasePack_16s_C1RSfs, 1, -13);
    measure<int32_t, int32_t>("PhasePack_32s_C1RSfs", qraiPhasePack_32s_C1RSfs, 1, -29);

    measure<Complex32f, float>("Magnitude_32fc32f_C1R", qraiMagnitude_32fc32f_C1R, 2);
    measure<Complex16s, int16_t>("Magnitude_16sc16s_C1RSfs", qraiMagnitude_16sc16s_C1RSfs, 2, 1);
    // Two parts of 65535 have a magnitude of about 92680, too much for 16 bits. The factor of 1
    // halves it to 46340.
    measure<Complex16u, uint16_t>("Magnitude_16uc16u_C1RSfs", qraiMagnitude_16uc16u_C1RSfs, 2, 1);
    measure<Complex32s, int32_t>("Magnitude_32sc32s_C1RSfs", qraiMagnitude_32sc32s_C1RSfs, 2, 0);
    measure<Complex32f, float>("Phase_32fc32f_C1R", qraiPhase_32fc32f_C1R, 2);
    measure<Complex16s, int16_t>("Phase_16sc16s_C1RSfs", qraiPhase_16sc16s_C1RSfs, 2, -13);
    measure<Complex32s, int32_t>("Phase_32sc32s_C1RSfs", qraiPhase_32sc32s_C1RSfs, 2, -29);

    fromPolar<Complex32f, float>("PolarToCart_32fc_C1R", qraiPolarToCart_32fc_C1R);
    fromPolar<Complex16s, int16_t>("PolarToCart_16sc_C1R", qraiPolarToCart_16sc_C1R, 13);
    fromPolar<Complex32s, int32_t>("PolarToCart_32sc_C1R", qraiPolarToCart_32sc_C1R, 13);
});
