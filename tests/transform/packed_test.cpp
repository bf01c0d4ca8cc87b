/*
 * Checks the conversions between packed and whole spectra, and the magnitudes and phases of packed
 * ones. placeOf tells where a value of the whole spectrum is stored, and unpack and comparePacked
 * build the expected images from it value by value. compareMeasures needs no formula of its own:
 * it unpacks a random spectrum and expects the packed function to agree with the one for whole
 * spectra. Results are compared exactly, without a tolerance.
 */
#include <qrai/transform.h>

#include "transform/packed_places.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// Integers are negated in 64 bits, where the lowest value has a counterpart. The cast back wraps,
// so the lowest 32-bit value gives itself again instead of an overflow.
template <class T> T negated(T x)
{
    if constexpr (std::is_floating_point_v<T>) return -x;
    else return T(-int64_t{x});
}

// Fills the whole spectrum from the packed one. A value that isn't stored comes from its partner
// with the imaginary part negated: in a spectrum of 4 by 3, (3, 1) is the conjugate of (1, 2),
// whose parts are at the places (1, 2) and (2, 2).
template <class Complex> void unpack(const TestImage<Part<Complex>>& packed, TestImage<Complex>& whole)
{
    for (int v = 0; v < packed.height; ++v)
        for (int u = 0; u < packed.width; ++u)
            for (int c = 0; c < packed.elements; ++c) {
                const PackedPlace place = placeOf(u, v, packed.size());
                const Part<Complex> im = place.real ? 0 : packed.at(place.im.x, place.im.y, c);
                whole.at(u, v, c) = {packed.at(place.re.x, place.re.y, c), place.conjugated ? negated(im) : im};
            }
}

template <class Complex, class Function> void compareUnpacked(Function function)
{
    Random random;
    for (RoiSize size : spectrumSizes()) {
        const auto packed = randomImage<Part<Complex>>(size, 1, random);
        auto got = randomImage<Complex>(size, 1, random), want = got;
        unpack(packed, want);
        EXPECT_EQ(function(packed.data(), size, packed.step, got.data(), got.step), StatusOk);
        EXPECT_TRUE(identical(got, want));
    }
}

/// The source is no spectrum of a real image, so that a value from the wrong place shows.
template <class Complex, class Function> void comparePacked(Function function, int channels)
{
    Random random;
    for (RoiSize size : spectrumSizes()) {
        const auto whole = randomImage<Complex>(size, channels, random);
        auto got = randomImage<Part<Complex>>(size, channels, random), want = got;
        for (int v = 0; v < size.height; ++v)
            for (int u = 0; u < size.width; ++u)
                for (int c = 0; c < channels; ++c) {
                    const PackedPlace place = placeOf(u, v, size);
                    // The partner of this value is the one that is stored, and it fills those
                    // places in its own turn.
                    if (place.conjugated) continue;
                    want.at(place.re.x, place.re.y, c) = whole.at(u, v, c).re;
                    if (!place.real) want.at(place.im.x, place.im.y, c) = whole.at(u, v, c).im;
                }
        EXPECT_EQ(function(whole.data(), whole.step, size, got.data(), got.step), StatusOk);
        EXPECT_TRUE(identical(got, want));
    }
}

template <class Complex, class OfPacked, class OfWhole, class... Scale>
void compareMeasures(OfPacked ofPacked, OfWhole ofWhole, int channels, Scale... scale)
{
    using T = Part<Complex>;
    Random random;
    for (RoiSize size : spectrumSizes()) {
        auto packed = randomImage<T>(size, channels, random);
        // For floating-point types min() is the smallest positive normal number and not the lowest
        // value, so the loop runs for integers alone.
        for (int y = 0; std::is_integral_v<T> && y < size.height; ++y)  // a complex image can't hold the conjugate of the lowest value
            std::replace(packed.row(y), packed.row(y) + size.width * channels, std::numeric_limits<T>::min(), T(0));
        TestImage<Complex> whole(size.width, size.height, channels);
        unpack(packed, whole);

        auto got = randomImage<T>(size, channels, random), want = got;
        EXPECT_EQ(ofWhole(whole.data(), whole.step, want.data(), want.step, size, scale...), StatusOk);
        EXPECT_EQ(ofPacked(packed.data(), packed.step, got.data(), got.step, size, scale...), StatusOk);
        EXPECT_TRUE(identical(got, want)) << testing::PrintToString(std::tuple(scale...));
    }
}

}  // namespace

TEST(Packed, AKnownSpectrumIsUnpacked)
{
    const TestImage<int32_t> packed(4, 3, 1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12});
    // The const covers the image object and not its pixels, which the call below writes.
    const TestImage<int32_t> whole(4, 3, 2);
    EXPECT_EQ(qraiPackToCplxExtend_32s32sc_C1R(packed.data(), {4, 3}, packed.step, reinterpret_cast<Complex32s*>(whole.data()), whole.step),
              StatusOk);
    // clang-format off
    EXPECT_EQ(whole.values(), (std::vector<int32_t>{1,  0,    2,  3,   4,   0,    2,  -3,
                                                    5,  9,    6,  7,   8,  12,   10, -11,
                                                    5, -9,   10, 11,   8, -12,    6,  -7}));
    // clang-format on
}

TEST(Packed, SpectraOfEverySizeAreUnpacked)
{
    compareUnpacked<Complex32f>(qraiPackToCplxExtend_32f32fc_C1R);
    compareUnpacked<Complex32s>(qraiPackToCplxExtend_32s32sc_C1R);
}

// With 32s and C3 this becomes comparePacked<t_32sc>(qraiCplxExtendToPack_32sc32s_C3R,
// C3.elements).
#define PACKED(tag, layout) comparePacked<t_##tag##c>(qraiCplxExtendToPack_##tag##c##tag##_##layout##R, layout.elements);

TEST(Packed, SpectraOfEverySizeArePacked)
{
    C1_C3(PACKED, 16s)
    C1_C3(PACKED, 32s)
    C1_C3(PACKED, 32f)
}

#define MEASURES(name, layout) \
    compareMeasures<Complex32f>(qrai##name##Pack_32f_##layout##R, qrai##name##_32fc32f_##layout##R, layout.elements);
#define SCALED_MEASURES(name, tag, layout) \
    compareMeasures<t_##tag##c>(qrai##name##Pack_##tag##_##layout##RSfs, qrai##name##_##tag##c##tag##_##layout##RSfs, layout.elements, \
                                scale);

TEST(Packed, MagnitudesAndPhasesAreThoseOfTheWholeSpectrum)
{
    C1_C3(MEASURES, Magnitude)
    C1_C3(MEASURES, Phase)
    for (int scale : {0, 2}) {
        C1_C3(SCALED_MEASURES, Magnitude, 16s)
        C1_C3(SCALED_MEASURES, Magnitude, 32s)
    }
    // An angle of pi times 2 to the 14th is 51472, which 16 signed bits can't hold but 32 can. At
    // -30 the 32-bit results are clamped too.
    for (int scale : {2, -14, -30}) {
        C1_C3(SCALED_MEASURES, Phase, 16s)
        C1_C3(SCALED_MEASURES, Phase, 32s)
    }
}

TEST(Packed, ThePhaseOfAConjugateHasTheOtherSignEvenForTheLowestValue)
{
    // The scale of -8 multiplies by 256. The value at u = 1 is -32768i with the phase -pi / 2,
    // hence -402. Its conjugate at u = 2 would need an imaginary part of 32768, too much for 16
    // bits, so the phase has to be found without storing that part.
    const TestImage<int16_t> packed(3, 1, 1, {-1, 0, INT16_MIN}), phases(3, 1);
    EXPECT_EQ(qraiPhasePack_16s_C1RSfs(packed.data(), packed.step, phases.data(), phases.step, {3, 1}, -8), StatusOk);
    EXPECT_EQ(phases.values(), (std::vector<int16_t>{804, -402, 402}));
}

// Several calls break more than one rule, which shows the order: a null pointer comes before a bad
// size, and that before a step of 0 or less.
TEST(Packed, WrongArgumentsDecideTheStatusInOrder)
{
    float reals[1] = {};
    Complex32f complex[1] = {};
    EXPECT_EQ(qraiCplxExtendToPack_32fc32f_C1R(complex, 0, {0, 1}, nullptr, 4), StatusNullPointer);
    EXPECT_EQ(qraiCplxExtendToPack_32fc32f_C3R(complex, 0, {1, 0}, reals, 4), StatusBadSize);
    EXPECT_EQ(qraiCplxExtendToPack_32fc32f_C1R(complex, 8, {1, 1}, reals, 0), StatusBadStep);
    EXPECT_EQ(qraiPackToCplxExtend_32f32fc_C1R(nullptr, {0, 1}, 0, complex, 8), StatusNullPointer);
    EXPECT_EQ(qraiMagnitudePack_32f_C3R(reals, 0, reals, 4, {0, 1}), StatusBadSize);
    EXPECT_EQ(qraiPhasePack_32f_C1R(reals, -4, reals, 4, {1, 1}), StatusBadStep);
}
