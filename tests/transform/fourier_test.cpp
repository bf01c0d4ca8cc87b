/*
 * Checks the library's Fourier transforms against a slow one that is computed in doubles straight
 * from the definition. Noise images of many sizes pass through gridOf and transformed to give the
 * expected spectrum, packedAt picks from it what a packed real spectrum stores, and relativeError
 * measures the distance. Other tests use short inputs whose spectra are known exactly, or compare
 * library calls that must agree bit for bit, such as in place and apart. In the round trips the
 * inverse takes what the forward transform left, so the order of calls matters.
 */
#include <qrai/transform.h>

#include "transform/fourier_plans.hpp"

#include <climits>
#include <complex>
#include <numbers>

using namespace qrai;
using namespace qrai::test;

namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The definition
// ---------------------------------------------------------------------------------------------------------------------

using Number = std::complex<double>;

struct Grid {
    explicit Grid(RoiSize size) : width(size.width), height(size.height), numbers(std::size_t(width) * height) {}
    Number& operator()(int x, int y) { return numbers[std::size_t(y) * width + x]; }

    // These have to stand before numbers: members are initialised in the order of their
    // declaration, and the length of the vector is computed from both.
    int width, height;
    std::vector<Number> numbers;
};

// The angle is sign * 2 * pi * k / n. Taking k % n first keeps it within one turn: root(5, 4, -1)
// is the same as root(1, 4, -1), which is -i up to rounding.
Number root(int64_t k, int n, int sign) { return std::polar(1.0, sign * 2 * std::numbers::pi * double(k % n) / n); }

/// The transforms of the rows, as columns. Zeros are left out of the sums, so that long rows with few values are quick.
Grid transformedRows(Grid grid, int sign)
{
    std::vector<Number> roots;
    for (int k = 0; k < grid.width; ++k) roots.push_back(root(k, grid.width, sign));
    // Width and height change places, so a second pass works on the original columns.
    Grid result({grid.height, grid.width});
    for (int y = 0; y < grid.height; ++y)
        for (int x = 0; x < grid.width; ++x) {
            const Number value = grid(x, y);
            if (value == 0.0) continue;
            // The product needs 64 bits because both factors can come close to the width: at a
            // length of 1 << 17 it nears 1 << 34.
            for (int u = 0; u < grid.width; ++u) result(y, u) += value * roots[int64_t{u} * x % grid.width];
        }
    return result;
}

// The second pass transforms the former columns and turns the result upright again. A sign of -1
// gives the forward transform and 1 the inverse, both without a scale factor.
Grid transformed(const Grid& grid, int sign) { return transformedRows(transformedRows(grid, sign), sign); }

// The value that a packed spectrum stores at (x, y), looked up in the whole spectrum. A row begins
// with a real part of column 0, and then the real and imaginary parts of the columns 1, 2 and so
// on alternate, so odd places are real. With a width of 4, x = 1 and x = 2 are the two parts of u
// = 1, while x = 3 falls on u = 2.
double packedAt(Grid& spectrum, int x, int y)
{
    const auto part = [](Number z, int place) { return place % 2 || place == 0 ? z.real() : z.imag(); };
    const int u = (x + 1) / 2;
    // If 2 * u is 0 or the width, the column is conjugate symmetric in itself and is packed
    // downwards in the same manner, by y instead of x: at a height of 4, y = 3 gives the real part
    // of v = 2.
    return 2 * u % spectrum.width ? part(spectrum(u, y), x) : part(spectrum(u, (y + 1) / 2), y);
}

/// The root of the sum of the squared errors, against that of the expected values.
template <class Expected> double relativeError(const TestImage<float>& got, Expected expected)
{
    double errors = 0, values = 0;
    for (int y = 0; y < got.height; ++y)
        for (int x = 0; x < got.width; ++x)
            for (int part = 0; part < got.elements; ++part) {
                const double value = expected(x, y, part);
                errors += (got.at(x, y, part) - value) * (got.at(x, y, part) - value);
                values += value * value;
            }
    // Expected values that are all zero would divide by zero, and the infinity or NaN would fail
    // the EXPECT_LT of the callers.
    return std::sqrt(errors / values);
}

// ---------------------------------------------------------------------------------------------------------------------
// What is transformed
// ---------------------------------------------------------------------------------------------------------------------

Complex32f* complexOf(const TestImage<float>& image) { return reinterpret_cast<Complex32f*>(image.data()); }

// The factor that a normalisation flag asks of one direction, which the caller names by the flag
// that divides there. For 8 by 8 pixels it is 1 / 64 if the flags agree, 1 / 8 for the square root
// and otherwise 1.
double scaleOf(int flag, int dividingFlag, RoiSize size)
{
    const double pixels = double(size.width) * size.height;
    return flag == dividingFlag ? 1 / pixels : flag == FFTNormFlagDivBySqrtN ? 1 / std::sqrt(pixels) : 1;
}

/// Every butterfly, rests alone and behind other factors, and batches of every width that end anywhere.
std::vector<RoiSize> sizesToTry()
{
    std::vector<RoiSize> sizes = {{64, 64}, {101, 103}, {202, 38}, {38, 202}, {97, 79}};
    for (int width = 1; width <= 6; ++width)
        for (int height = 1; height <= 6; ++height) sizes.push_back({width, height});
    Random random;
    for (const int length :
         {7, 8, 9, 11, 16, 17, 18, 25, 32, 49, 63, 65, 66, 73, 76, 83, 128, 129, 146, 147, 158, 303, 404, 512, 1009, 1080}) {
        // The other side is at most 3 beside lengths from 200 on, because the work of the
        // definition grows with the pixels times the length.
        const int other = random.between(1, length < 200 ? 40 : 3);
        sizes.push_back({length, other});
        sizes.push_back({other, length});
    }
    // Too long for the stack and for the nearest cache.
    for (const int length : {2025, 2048, 4096, 4099, 8192, 8198, 101 * 103, 1 << 14, 1 << 17}) {
        sizes.push_back({length, 1});
        sizes.push_back({1, length});
    }
    return sizes;
}

/// Long lines have only a few values, which keeps the definition quick.
TestImage<float> noise(RoiSize size, int elements, Random& random)
{
    TestImage<float> image(size.width, size.height, elements, random.between(0, 9));
    if (std::max(size.width, size.height) < 2000) return image.randomise(random);
    // The index i % elements spreads the four values over the channels, so that an image of up to
    // four channels has one in each.
    for (int i = 0; i < 4; ++i)
        image.at(random.between(0, size.width - 1), random.between(0, size.height - 1), i % elements) = float(random.real(100, 200));
    return image;
}

Grid gridOf(const TestImage<float>& image)
{
    Grid grid(image.size());
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x) grid(x, y) = {image.at(x, y), image.elements == 2 ? image.at(x, y, 1) : 0};
    return grid;
}

}  // namespace

// The division is on the inverse side, so the forward transform gives plain sums and the way back
// restores the image exactly. For 1, 2, 3, 4 the sums are 10, -2 + 2i and -2, stored as 10, -2, 2,
// -2. Orders are exponents: {2, 1} means 4 by 2 pixels.
TEST(Fourier, KnownSpectra)
{
    const struct {
        RoiSize orders;
        std::vector<float> image, spectrum;
    } cases[] = {
        {{0, 0}, {3e38f}, {3e38f}},
        {{2, 0}, {1, 2, 3, 4}, {10, -2, 2, -2}},
        {{0, 2}, {1, 2, 3, 4}, {10, -2, 2, -2}},
        {{1, 1}, {1, 2, 3, 5}, {11, -3, -5, 1}},
        {{2, 2}, {1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}, {1, 1, 0, 1, 1, 1, 0, 1, 0, 1, 0, 0, 1, 1, 0, 1}},
        {{2, 1}, {7, 7, 7, 7, 7, 7, 7, 7}, {56, 0, 0, 0, 0, 0, 0, 0}},
    };
    for (const auto& [orders, image, spectrum] : cases) {
        const auto planned = realFft(orders, FFTNormFlagDivInvByN);
        const int step = 4 << orders.width;
        std::vector<float> values = image;
        ASSERT_EQ(qraiFFTFwd_RToPack_32f_C1IR(values.data(), step, planned.plan, planned.buffer), StatusOk);
        EXPECT_EQ(values, spectrum);
        ASSERT_EQ(qraiFFTInv_PackToR_32f_C1IR(values.data(), step, planned.plan, planned.buffer), StatusOk);
        EXPECT_EQ(values, image);
    }
}

// The bits are compared as integers, since a NaN equals nothing and a negative zero equals a
// positive one. Arithmetic on the signalling NaN could set its quiet bit, so equal bits mean that
// a single pixel is merely copied.
TEST(Fourier, ASinglePixelKeepsItsBits)
{
    const std::vector<uint32_t> bits = {0x7F812345, 0x80000000};  // a signalling NaN and a negative zero
    const auto src = reinterpret_cast<const Complex32f*>(bits.data());
    std::vector<uint32_t> got(2);
    const auto dst = reinterpret_cast<Complex32f*>(got.data());
    ASSERT_EQ(qraiFFTFwd_RToPack_32f_C1R(&src->re, 4, &dst->re, 4, realFft({0, 0}, FFTNormFlagNoDiv).plan, nullptr), StatusOk);
    EXPECT_EQ(got[0], bits[0]);
    // Cleared so that the complex transform has to write both parts itself; got[1] is still 0 from
    // its construction.
    got[0] = 0;
    ASSERT_EQ(qraiDFTInv_CToC_32fc_C1R(src, 8, dst, 8, complexDft({1, 1}, FFTNormFlagNoDiv).plan, nullptr), StatusOk);
    EXPECT_EQ(got, bits);
}

TEST(Fourier, ImpulsesAndConstantsAreExactAtShortLengths)
{
    for (int width = 1; width <= 32; ++width) {
        const auto planned = realDft({width, 1}, FFTNormFlagNoDiv);
        std::vector<float> impulse(width), got(width), flat(width);
        impulse[0] = 1;
        // An impulse has the value 1 at all frequencies. Packed, that is a 1 at place 0 and at the
        // odd places and a 0 for the imaginary parts: width 5 gives 1, 1, 0, 1, 0.
        for (int x = 0; x < width; ++x) flat[x] = x == 0 || x % 2;
        qraiDFTFwd_RToPack_32f_C1R(impulse.data(), 4, got.data(), 4, planned.plan, planned.buffer);
        EXPECT_EQ(got, flat);
        // The same array now serves as a packed spectrum with nothing but the zero frequency,
        // whose inverse is constant.
        qraiDFTInv_PackToR_32f_C1R(impulse.data(), 4, got.data(), 4, planned.plan, planned.buffer);
        EXPECT_EQ(got, std::vector<float>(width, 1));
    }
}

// The calls from image to image use one plan with its buffer, those in place another plan without
// a buffer. Both must give identical bits, so only one result of each pair is measured against the
// definition.
TEST(Fourier, RealImagesFollowTheDefinition)
{
    Random random;
    for (const RoiSize size : sizesToTry()) {
        SCOPED_TRACE(nameOf(size));
        const int flag = 1 << random.between(0, 3);
        const double forward = scaleOf(flag, FFTNormFlagDivFwdByN, size), inverse = scaleOf(flag, FFTNormFlagDivInvByN, size);
        const auto planned = realDft(size, flag);
        const TestImage<float> image = noise(size, 1, random);
        Grid spectrum = transformed(gridOf(image), -1);

        // A plan of the library's has the smallest buffer, and a call that is given none allocates just that.
        DFT2DPlan_R_32f* allocated;
        ASSERT_EQ(qraiDFTInitAlloc_R_32f(&allocated, size.width, size.height, flag, 0), StatusOk);

        TestImage<float> apart = image, inPlace = image;
        ASSERT_EQ(qraiDFTFwd_RToPack_32f_C1R(image.data(), image.step, apart.data(), apart.step, planned.plan, planned.buffer), StatusOk);
        ASSERT_EQ(qraiDFTFwd_RToPack_32f_C1IR(inPlace.data(), inPlace.step, allocated, nullptr), StatusOk);
        EXPECT_LT(relativeError(apart, [&](int x, int y, int) { return packedAt(spectrum, x, y) * forward; }), 5e-7);
        EXPECT_TRUE(identical(inPlace, apart));

        TestImage<float> back(size.width, size.height);
        ASSERT_EQ(qraiDFTInv_PackToR_32f_C1R(apart.data(), apart.step, back.data(), back.step, planned.plan, planned.buffer), StatusOk);
        // The inverse has to leave its source alone. inPlace still holds the same spectrum here,
        // so this check must come before the next call overwrites it.
        EXPECT_TRUE(identical(apart, inPlace));
        ASSERT_EQ(qraiDFTInv_PackToR_32f_C1IR(inPlace.data(), inPlace.step, allocated, nullptr), StatusOk);
        // What a round trip multiplies the image by: 1 if the flag divides in one direction or by
        // the root in both, and the number of pixels if it divides in neither.
        const double gain = forward * inverse * size.width * size.height;
        EXPECT_LT(relativeError(back, [&](int x, int y, int) { return image.at(x, y) * gain; }), 7e-7);
        EXPECT_EQ(inPlace.values(), back.values());
        EXPECT_EQ(qraiDFTFree_R_32f(allocated), StatusOk);
    }
}

TEST(Fourier, ComplexImagesFollowTheDefinition)
{
    Random random;
    for (const RoiSize size : sizesToTry()) {
        SCOPED_TRACE(nameOf(size));
        const int flag = 1 << random.between(0, 3);
        const auto planned = complexDft(size, flag);
        DFT2DPlan_C_32fc* allocated;
        ASSERT_EQ(qraiDFTInitAlloc_C_32fc(&allocated, size.width, size.height, flag, 0), StatusOk);
        const TestImage<float> image = noise(size, 2, random);

        for (const bool forward : {true, false}) {
            TestImage<float> apart = image, inPlace = image;
            const auto transform = forward ? qraiDFTFwd_CToC_32fc_C1R : qraiDFTInv_CToC_32fc_C1R;
            const auto transformInPlace = forward ? qraiDFTFwd_CToC_32fc_C1IR : qraiDFTInv_CToC_32fc_C1IR;
            ASSERT_EQ(transform(complexOf(image), image.step, complexOf(apart), apart.step, planned.plan, planned.buffer), StatusOk);
            ASSERT_EQ(transformInPlace(complexOf(inPlace), inPlace.step, allocated, nullptr), StatusOk);

            // The direction decides both the sign of the exponent and which of the two dividing
            // flags applies to it.
            Grid expected = transformed(gridOf(image), forward ? -1 : 1);
            const double scale = scaleOf(flag, forward ? FFTNormFlagDivFwdByN : FFTNormFlagDivInvByN, size);
            const auto partOf = [&](int x, int y, int part) { return scale * (part ? expected(x, y).imag() : expected(x, y).real()); };
            EXPECT_LT(relativeError(apart, partOf), 5e-7);
            EXPECT_TRUE(identical(inPlace, apart));
        }
        EXPECT_EQ(qraiDFTFree_C_32fc(allocated), StatusOk);
    }
}

// Both families run the same chain of three transforms and must end with the same bits. The orders
// {13, 1} stand for 8192 by 2 pixels, where noise sets only a few values.
TEST(Fourier, AnFftIsTheDftOfItsSize)
{
    Random random;
    for (const RoiSize orders : {RoiSize{5, 5}, {3, 6}, {13, 1}}) {
        const RoiSize size{1 << orders.width, 1 << orders.height};
        TestImage<float> fast = noise(size, 2, random), discrete = fast;
        qraiFFTFwd_CToC_32fc_C1IR(complexOf(fast), fast.step, complexFft(orders, FFTNormFlagDivFwdByN).plan, nullptr);
        qraiDFTFwd_CToC_32fc_C1IR(complexOf(discrete), fast.step, complexDft(size, FFTNormFlagDivFwdByN).plan, nullptr);
        const auto back = complexFft(orders, FFTNormFlagNoDiv);
        TestImage<float> apart = fast;
        // This call reads fast, so it has to come before the one in place that overwrites it.
        qraiFFTInv_CToC_32fc_C1R(complexOf(fast), fast.step, complexOf(apart), fast.step, back.plan, nullptr);
        qraiFFTInv_CToC_32fc_C1IR(complexOf(fast), fast.step, back.plan, nullptr);
        EXPECT_TRUE(identical(fast, apart));
        qraiDFTInv_CToC_32fc_C1IR(complexOf(discrete), fast.step, complexDft(size, FFTNormFlagNoDiv).plan, nullptr);
        // The complex image is now taken for a packed real spectrum. With the step unchanged, the
        // transform covers the first width floats of a row, and the other half lies outside it.
        qraiFFTInv_PackToR_32f_C1IR(fast.data(), fast.step, realFft(orders, FFTNormFlagDivBySqrtN).plan, nullptr);
        qraiDFTInv_PackToR_32f_C1IR(discrete.data(), fast.step, realDft(size, FFTNormFlagDivBySqrtN).plan, nullptr);
        EXPECT_TRUE(identical(fast, discrete));
    }
}

TEST(Fourier, EachChannelIsTransformedByItself)
{
    const struct {
        Layout layout;
        decltype(&qraiDFTFwd_RToPack_32f_C1R) transform, ofOne;
        decltype(&qraiDFTFwd_RToPack_32f_C1IR) inPlace;
    } forms[] = {
        {C3, qraiDFTFwd_RToPack_32f_C3R, qraiDFTFwd_RToPack_32f_C1R, qraiDFTFwd_RToPack_32f_C3IR},
        {C4, qraiDFTFwd_RToPack_32f_C4R, qraiDFTFwd_RToPack_32f_C1R, qraiDFTFwd_RToPack_32f_C4IR},
        {AC4, qraiDFTFwd_RToPack_32f_AC4R, qraiDFTFwd_RToPack_32f_C1R, qraiDFTFwd_RToPack_32f_AC4IR},
        {C3, qraiDFTInv_PackToR_32f_C3R, qraiDFTInv_PackToR_32f_C1R, qraiDFTInv_PackToR_32f_C3IR},
        {AC4, qraiDFTInv_PackToR_32f_AC4R, qraiDFTInv_PackToR_32f_C1R, qraiDFTInv_PackToR_32f_AC4IR},
    };
    Random random;
    for (const auto& form : forms)
        for (const RoiSize size : {RoiSize{1, 1}, {1, 6}, {67, 1}, {40, 19}, {256, 2}}) {
            const auto planned = realDft(size, FFTNormFlagDivBySqrtN);
            const TestImage<float> image = noise(size, form.layout.elements, random);
            // The destination starts as noise that expected shares. The loop below fills in just
            // the processed channels, so with AC4 the alpha of got has to keep its noise and that
            // of inPlace its source value.
            TestImage<float> got = noise(size, form.layout.elements, random), expected = got;
            TestImage<float> inPlace = image, expectedInPlace = image;
            for (int channel = 0; channel < form.layout.processed; ++channel) {
                TestImage<float> plane(size.width, size.height);
                for (int y = 0; y < size.height; ++y)
                    for (int x = 0; x < size.width; ++x) plane.at(x, y) = image.at(x, y, channel);
                form.ofOne(plane.data(), plane.step, plane.data(), plane.step, planned.plan, planned.buffer);
                for (int y = 0; y < size.height; ++y)
                    for (int x = 0; x < size.width; ++x) expected.at(x, y, channel) = expectedInPlace.at(x, y, channel) = plane.at(x, y);
            }
            ASSERT_EQ(form.transform(image.data(), image.step, got.data(), got.step, planned.plan, planned.buffer), StatusOk);
            ASSERT_EQ(form.inPlace(inPlace.data(), inPlace.step, planned.plan, planned.buffer), StatusOk);
            EXPECT_TRUE(identical(got, expected));
            EXPECT_TRUE(identical(inPlace, expectedInPlace));
        }
}

// The plan itself doesn't divide, so scale alone sets the size of the results: they are divided by
// 2 to the power of scale, rounded with halves going to the even neighbour, and clamped to the
// type.
TEST(Fourier, IntegersAreScaledRoundedAndSaturated)
{
    FFT2DPlan_R_32s* plan;
    ASSERT_EQ(qraiFFTInitAlloc_R_32s(&plan, 2, 0, FFTNormFlagNoDiv, 0), StatusOk);
    const uint8_t pixels[] = {1, 2, 3, 4};
    // Scale 2 turns 10, -2, 2, -2 into 2.5, -0.5, 0.5, -0.5, which round to 2 and zeros. Scale -31
    // multiplies by 2 to the 31st and leaves the range of an int on both sides.
    const std::pair<int, std::vector<int32_t>> spectra[] = {{0, {10, -2, 2, -2}},
                                                            {2, {2, 0, 0, 0}},
                                                            {-1, {20, -4, 4, -4}},
                                                            {-31, {INT_MAX, INT_MIN, INT_MAX, INT_MIN}},
                                                            {INT_MAX, {0, 0, 0, 0}}};
    for (const auto& [scale, expected] : spectra) {
        std::vector<int32_t> got(4);
        ASSERT_EQ(qraiFFTFwd_RToPack_8u32s_C1RSfs(pixels, 4, got.data(), 16, plan, scale, nullptr), StatusOk);
        EXPECT_EQ(got, expected) << scale;
    }
    const int32_t spectrum[] = {6, -2, 2, -2};  // of 0, 4, 8, 12
    // Scale 3 turns 0, 4, 8, 12 into 0, 0.5, 1, 1.5, and the halves go to 0 and 2. Scale -5
    // multiplies by 32, so 256 and 384 are clamped to 255.
    const std::pair<int, std::vector<uint8_t>> images[] = {{0, {0, 4, 8, 12}}, {3, {0, 0, 1, 2}}, {-5, {0, 128, 255, 255}}};
    for (const auto& [scale, expected] : images) {
        std::vector<uint8_t> got(4);
        ASSERT_EQ(qraiFFTInv_PackToR_32s8u_C1RSfs(spectrum, 16, got.data(), 4, plan, scale, nullptr), StatusOk);
        EXPECT_EQ(got, expected) << scale;
    }
    EXPECT_EQ(qraiFFTFree_R_32s(plan), StatusOk);
}

// The forward transform magnifies by 8 and the inverse divides by 8 again, so that rounding the
// spectrum to integers moves a part by at most 1 / 16. The inverse averages these errors over the
// pixels, far below the half that would change a byte. The largest sum, 37 * 20 * 255 * 8 =
// 1509600, still fits an int.
TEST(Fourier, BytesComeBackFromTheirSpectra)
{
    const struct {
        Layout layout;
        decltype(&qraiDFTFwd_RToPack_8u32s_C1RSfs) forward;
        decltype(&qraiDFTInv_PackToR_32s8u_C1RSfs) inverse;
    } forms[] = {
        {C1, qraiDFTFwd_RToPack_8u32s_C1RSfs, qraiDFTInv_PackToR_32s8u_C1RSfs},
        {C3, qraiDFTFwd_RToPack_8u32s_C3RSfs, qraiDFTInv_PackToR_32s8u_C3RSfs},
        {C4, qraiDFTFwd_RToPack_8u32s_C4RSfs, qraiDFTInv_PackToR_32s8u_C4RSfs},
        {AC4, qraiDFTFwd_RToPack_8u32s_AC4RSfs, qraiDFTInv_PackToR_32s8u_AC4RSfs},
    };
    Random random;
    for (const auto& form : forms)
        for (const RoiSize size : {RoiSize{1, 1}, {37, 20}, {202, 1}, {2, 101}}) {
            DFT2DPlan_R_32s* plan;
            int bytes;
            ASSERT_EQ(qraiDFTInitAlloc_R_32s(&plan, size.width, size.height, FFTNormFlagDivInvByN, 0), StatusOk);
            ASSERT_EQ(qraiDFTGetBufSize_R_32s(plan, &bytes), StatusOk);
            const GuardedMemory memory(bytes);
            const auto buffer = reinterpret_cast<uint8_t*>(memory.data);

            TestImage<uint8_t> image(size.width, size.height, form.layout.elements, 3), back = image;
            TestImage<int32_t> spectrum(size.width, size.height, form.layout.elements, 4);
            image.randomise(random);
            // randomise fills back itself and expected gets a copy, so an alpha that the inverse
            // leaves alone agrees at the end.
            TestImage<uint8_t> expected = back.randomise(random);
            const TestImage<int32_t> before = spectrum.randomise(random);
            ASSERT_EQ(form.forward(image.data(), image.step, spectrum.data(), spectrum.step, plan, -3, buffer), StatusOk);
            ASSERT_EQ(form.inverse(spectrum.data(), spectrum.step, back.data(), back.step, plan, 3, buffer), StatusOk);
            for (int y = 0; y < size.height; ++y)
                for (int x = 0; x < size.width; ++x) {
                    std::copy_n(&image.at(x, y), form.layout.processed, &expected.at(x, y));
                    ASSERT_TRUE(!form.layout.keepsAlpha() || spectrum.at(x, y, 3) == before.at(x, y, 3));
                }
            EXPECT_TRUE(identical(back, expected));
            EXPECT_EQ(qraiDFTFree_R_32s(plan), StatusOk);
        }
}
