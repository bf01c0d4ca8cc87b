/*
 * Compares the Prewitt, Scharr and Sobel gradient functions with a direct convolution in double
 * precision. source makes a random image with its border, gradientAt convolves one pixel of it,
 * and magnitudeOf and atan2 turn that pair into the expected outputs, which must match exactly.
 * The macros at the end run this for each pixel type and layout. The remaining tests fix the
 * choice between channels, the reported buffer sizes and the order in which wrong arguments are
 * noticed.
 */
#include <qrai/features/gradient.h>

#include "support/bordered.hpp"
#include "support/buffer.hpp"

#include <cmath>
#include <numbers>

using namespace qrai;
using namespace qrai::test;

namespace {

/// gx is fall along the row and smooth down the column; gy is smooth along the row and rise down the column.
struct Operator {
    // The three lists have the same odd length, and gradientAt multiplies one of them along the
    // row with another down the column to get the full kernel.
    std::vector<int> smooth, fall, rise;

    int radius() const { return int(smooth.size()) / 2; }
    // Writes the side twice as decimal digits, the form in which the functions take a mask: 3
    // gives 33 and 5 gives 55.
    int mask() const { return 11 * int(smooth.size()); }
};

// The sign of gx depends on the operator. Prewitt and Sobel take left minus right, Scharr takes
// right minus left, while gy is below minus above for each of them.
const Operator prewitt{{1, 1, 1}, {1, 0, -1}, {-1, 0, 1}}, scharr{{3, 10, 3}, {-1, 0, 1}, {-1, 0, 1}};
const Operator sobel3{{1, 2, 1}, {1, 0, -1}, {-1, 0, 1}}, sobel5{{1, 4, 6, 4, 1}, {1, 2, 0, -2, -1}, {-1, -2, 0, 2, 1}};

struct Gradient {
    double x, y;
};

// Convolves each channel on its own and keeps the pair with the largest sum of squares, whichever
// norm the caller asked for. The comparison is strict and starts from zero, so the first of equal
// channels stays, a channel with a NaN gradient is passed over, and a flat pixel gives {0, 0}.
template <class Src> Gradient gradientAt(const Operator& op, const BorderedImage<Src>& src, int x, int y)
{
    Gradient strongest{};
    for (int c = 0; c < src.image.elements; ++c) {
        double gx = 0, gy = 0;
        for (int j = 0; j <= 2 * op.radius(); ++j)
            for (int i = 0; i <= 2 * op.radius(); ++i) {
                const double pixel = src.at(x + i - op.radius(), y + j - op.radius(), c);
                gx += op.fall[i] * op.smooth[j] * pixel;
                gy += op.smooth[i] * op.rise[j] * pixel;
            }
        if (gx * gx + gy * gy > strongest.x * strongest.x + strongest.y * strongest.y) strongest = {gx, gy};
    }
    return strongest;
}

// For gx 3 and gy 4 the L1 norm gives 7 and L2 gives 5. Integers are rounded to nearest, so gx 1
// and gy 1 give 1 in L2. The largest case for 8-bit pixels is Sobel 5x5, with 48 * 255 = 12240 on
// each axis, so even the L1 sum of 24480 fits int16_t.
template <class T> T magnitudeOf(double gx, double gy, int norm)
{
    const double exact = norm == NormKindL1 ? std::abs(gx) + std::abs(gy) : std::sqrt(gx * gx + gy * gy);
    return T(std::is_integral_v<T> ? std::round(exact) : exact);
}

/// Floats become sixteenths, whose sums are exact in any order.
template <class Src> BorderedImage<Src> source(Random& random, RoiSize roi, int channels, int radius, int border)
{
    BorderedImage<Src> src(random, roi, channels, {radius, radius, radius, radius}, border, random.between(0, 3) * sizeof(Src));
    if constexpr (std::is_floating_point_v<Src>) {
        const auto sixteenths = [](float value) { return std::floor(value * 16) / 16; };
        src.change(sixteenths);
        // The border value enters the same sums as the pixels, so it has to be a sixteenth too.
        std::ranges::transform(src.value, src.value, sixteenths);
    } else if (random.between(0, 1)) {
        src.harshen(random);
    }
    return src;
}

// The source type, output type and form of the border value are deduced from the function pointer;
// only the layout is named. Bits 1, 2, 4 and 8 of unwanted leave out gx, gy, magnitude and angle.
// As unwanted is round / 2, the 32 rounds go through its 16 values twice, from no output left out
// to no output at all.
template <Layout layout, class Src, class T, class Value>
void compare(const char* name, const Operator& op,
             StatusCode (*gradient)(const Src*, int, T*, int, T*, int, T*, int, float*, int, RoiSize, int, int, int, Value, uint8_t*))
{
    Random random;
    for (int round = 0; round < 32; ++round) {
        // Round 0 has rows of about 2100 bytes whatever the type: 2100 pixels for 8u C1, 175 for
        // 32f C3. After that odd rounds stay at most 9 wide, so that very narrow regions meet each
        // value of unwanted.
        const RoiSize roi = round == 0 ? RoiSize{2100 / layout.elements / int(sizeof(Src)), 2}
                                       : RoiSize{random.between(1, round % 2 ? 9 : 80), random.between(1, 9)};
        const int border = anyBorder(random, {0, 1, 6}), norm = random.between(0, 1) ? NormKindL1 : NormKindL2, unwanted = round / 2;
        SCOPED_TRACE(testing::Message() << name << ", mask " << op.mask() << ", border " << border << ", round " << round);
        const auto src = source<Src>(random, roi, layout.elements, op.radius(), border);
        const auto output = [&](auto element) { return TestImage<decltype(element)>(roi.width, roi.height, 1, 4 * random.between(0, 2)); };
        const auto gx = output(T()), gy = output(T()), magnitude = output(T());
        const auto angle = output(0.f);
        // The copies are taken before the call, so an output that is left out is expected to keep
        // its contents.
        const auto wantGx = gx, wantGy = gy, wantMagnitude = magnitude;
        const auto wantAngle = angle;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x) {
                const auto [dx, dy] = gradientAt(op, src, x, y);
                if (!(unwanted & 1)) wantGx.at(x, y) = T(dx);
                if (!(unwanted & 2)) wantGy.at(x, y) = T(dy);
                if (!(unwanted & 4)) wantMagnitude.at(x, y) = magnitudeOf<T>(dx, dy, norm);
                if (!(unwanted & 8)) wantAngle.at(x, y) = float(std::atan2(dy, dx));
            }

        int size = 0;
        ASSERT_EQ(qraiGradientVectorGetBufferSize(roi, op.mask(), dataType<Src>, layout.elements, &size), StatusOk);
        // A null pointer tells the function to skip that output. Its step is still passed.
        const auto unless = [&](int bit, const auto& image) { return unwanted & bit ? nullptr : image.data(); };
        ASSERT_EQ(gradient(src.data(), src.step, unless(1, gx), gx.step, unless(2, gy), gy.step, unless(4, magnitude), magnitude.step,
                           unless(8, angle), angle.step, roi, op.mask(), norm, border, each<layout>(src.value), TestBuffer(random, size)),
                  StatusOk);
        ASSERT_TRUE(identical(gx, wantGx));
        ASSERT_TRUE(identical(gy, wantGy));
        ASSERT_TRUE(identical(magnitude, wantMagnitude));
        ASSERT_TRUE(identical(angle, wantAngle));
    }
}

// Sobel with only the magnitude as output. The function gets the reported number of buffer bytes,
// and the expected pixels come from the same gradientAt as in compare.
template <class Src, class T> void compareMagnitude(StatusCode (*sobel)(const Src*, int, T*, int, RoiSize, int, int, int, Src, uint8_t*))
{
    Random random;
    for (const Operator& op : {sobel3, sobel5})
        for (const int norm : {NormKindL1, NormKindL2}) {
            const auto src = source<Src>(random, {70, 5}, 1, op.radius(), BorderKindConst);
            const TestImage<T> got(70, 5), want(70, 5);
            for (int i = 0; i < 70 * 5; ++i) {
                const auto [gx, gy] = gradientAt(op, src, i % 70, i / 70);
                // Index i runs through the image row by row, so 75 is x 5 of row 1. This needs
                // rows without a gap, hence no extra argument for the images above.
                want.data()[i] = magnitudeOf<T>(gx, gy, norm);
            }
            int size = 0;
            ASSERT_EQ(qraiFilterSobelGetBufferSize(got.size(), op.mask(), norm, dataType<Src>, dataType<T>, 1, &size), StatusOk);
            const TestBuffer buffer(random, size);
            ASSERT_EQ(sobel(src.data(), src.step, got.data(), got.step, got.size(), op.mask(), norm, 0, src.value[0], buffer), StatusOk);
            ASSERT_TRUE(identical(got, want));
        }
}

}  // namespace

// C3C1 reads three channels and writes one. The last statement has no semicolon, as the place of
// use supplies it.
#define BOTH_LAYOUTS(name, op, tag) \
    compare<C1>(#name " " #tag " C1", op, qraiGradientVector##name##_##tag##_C1R); \
    compare<C3>(#name " " #tag " C3", op, qraiGradientVector##name##_##tag##_C3C1R)

#define ALL_OPERATORS(tag) \
    BOTH_LAYOUTS(Prewitt, prewitt, tag); \
    BOTH_LAYOUTS(Scharr, scharr, tag); \
    BOTH_LAYOUTS(Sobel, sobel3, tag); \
    BOTH_LAYOUTS(Sobel, sobel5, tag); \
    compareMagnitude(qraiFilterSobel_##tag##_C1R)

TEST(Gradients, EveryChoiceOfOutputsWithEveryBorder)
{
    ALL_OPERATORS(8u16s);
    ALL_OPERATORS(16s32f);
    ALL_OPERATORS(16u32f);
    ALL_OPERATORS(32f);
}

// Each case is a row of two pixels, and the first pixel is checked. With the edges repeated,
// Prewitt gives gx = 3 * (left - right) for each channel and gy = 0. In the first case the
// channels give -15, 15 and 0; the tie keeps -15, whose angle is pi. In the second they give -15,
// 18 and -18, so 18 stays. In the third the NaN channel is passed over and 6 beats -3.
TEST(Gradients, OnlyAStrongerChannelReplacesAnEarlierOne)
{
    const struct {
        float left[3], right[3], gx, angle;
    } cases[] = {
        {{0, 5, 0}, {5, 0, 0}, -15, std::numbers::pi_v<float>},
        {{0, 6, 0}, {5, 0, 6}, 18, 0},
        {{2, NAN, 0}, {0, 0, 1}, 6, 0},
        {{7, 7, 7}, {7, 7, 7}, 0, 0},
    };
    for (const auto& c : cases) {
        float image[6], gx[2], angle[2];
        // The inner copy returns the end of what it wrote, so the right pixel follows the left
        // one.
        std::copy_n(c.right, 3, std::copy_n(c.left, 3, image));
        uint8_t buffer[256];
        ASSERT_EQ(qraiGradientVectorPrewitt_32f_C3C1R(image, 24, gx, 8, nullptr, 0, nullptr, 0, angle, 8, {2, 1}, 33, 0, 1, image, buffer),
                  0);
        EXPECT_EQ(gx[0], c.gx);
        EXPECT_EQ(angle[0], c.angle);
    }
}

TEST(Gradients, ReportTheSizesThatCallersKnow)
{
    const struct {
        RoiSize roi;
        // One number serves both outcomes: StatusOk is 0, and a refused call has to leave size at
        // 0.
        int mask, dataType, channels, sizeOrStatus;
    } cases[] = {
        {{640, 480}, 33, DataType8u, 1, 4486},
        {{640, 480}, 55, DataType32f, 3, 51488},
        {{100, 6}, 55, DataType32f, 3, 13280},
        {{3, 200}, 33, DataType16s, 1, 2044},
        {{1, 1}, 33, DataType8u, 1, 13},
        {{INT32_MAX, INT32_MAX}, 55, DataType32f, 3, StatusBadSize},
        {{0, 1}, 34, 0, 2, StatusBadSize},
        {{1, 1}, 34, 0, 2, StatusMaskSizeBad},
        {{1, 1}, 33, DataType32s, 2, StatusDataTypeBad},
        {{1, 1}, 33, DataType16u, 2, StatusChannelCountBad},
    };
    for (const auto& c : cases) {
        int size = 0;
        const StatusCode status = qraiGradientVectorGetBufferSize(c.roi, c.mask, c.dataType, c.channels, &size);
        EXPECT_EQ(status + size, c.sizeOrStatus);
    }
    // This query looks at the mask first, then norm, data types and channels, and at the pointer
    // for the result last. The empty region is not what decides in these calls.
    EXPECT_EQ(qraiFilterSobelGetBufferSize({0, 1}, 34, 3, 0, 0, 3, nullptr), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterSobelGetBufferSize({0, 1}, 33, 3, 0, 0, 3, nullptr), StatusBadArgument);
    EXPECT_EQ(qraiFilterSobelGetBufferSize({0, 1}, 33, 2, DataType8u, DataType32f, 3, nullptr), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterSobelGetBufferSize({0, 1}, 33, 2, DataType8u, DataType16s, 3, nullptr), StatusChannelCountBad);
    EXPECT_EQ(qraiFilterSobelGetBufferSize({0, 1}, 33, 2, DataType8u, DataType16s, 1, nullptr), StatusNullPointer);
}

// Each call mends the fault that the call before reported and leaves the later ones in place, so
// the sequence spells out the order of the checks. Moving a check in the library changes one of
// these results.
TEST(Gradients, WrongArgumentsDecideTheStatusInOrder)
{
    const uint8_t pixel[3] = {};
    uint8_t buffer[64];
    int16_t word;
    float angle;
    // gy is null with a step of -1, which must not be reported, since the later calls get past the
    // step checks. Mask 55 does not exist for Prewitt and is noticed only when the rest is right.
    const auto call = [&](int srcStep, uint8_t* work, int gxStep, int norm, int angleStep, int width, int border, const uint8_t* value) {
        return qraiGradientVectorPrewitt_8u16s_C3C1R(pixel, srcStep, &word, gxStep, nullptr, -1, &word, 2, &angle, angleStep, {width, 1},
                                                     55, norm, border, value, work);
    };
    EXPECT_EQ(call(0, nullptr, 0, 3, 6, 0, 3, nullptr), StatusBadStep);
    EXPECT_EQ(call(3, nullptr, 0, 3, 6, 0, 3, nullptr), StatusNullPointer);
    EXPECT_EQ(call(3, buffer, -1, 3, 6, 0, 3, nullptr), StatusBadStep);
    EXPECT_EQ(call(3, buffer, 3, 3, 6, 0, 3, nullptr), StatusStepNotMultiple);
    EXPECT_EQ(call(3, buffer, 6, 3, 6, 0, 3, nullptr), StatusBadArgument);
    EXPECT_EQ(call(3, buffer, 6, 2, 6, 0, 3, nullptr), StatusStepNotMultiple);
    EXPECT_EQ(call(3, buffer, 6, 2, 4, 0, 3, nullptr), StatusBadSize);
    EXPECT_EQ(call(3, buffer, 6, 2, 4, 1, 3, nullptr), StatusBadArgument);
    EXPECT_EQ(call(3, buffer, 6, 2, 4, 1, 6, nullptr), StatusNullPointer);
    EXPECT_EQ(call(3, buffer, 6, 2, 4, 1, 1, pixel), StatusMaskSizeBad);

    // The Sobel filter has an order of its own: the source step of 0 is wrong in each of these
    // calls but is reported last, while the gradient functions above report it first.
    EXPECT_EQ(qraiFilterSobel_8u16s_C1R(pixel, 0, nullptr, 3, {0, 1}, 34, 3, 3, 0, buffer), StatusNullPointer);
    EXPECT_EQ(qraiFilterSobel_8u16s_C1R(pixel, 0, &word, 3, {0, 1}, 34, 3, 3, 0, buffer), StatusBadSize);
    EXPECT_EQ(qraiFilterSobel_8u16s_C1R(pixel, 0, &word, 3, {1, 1}, 34, 3, 3, 0, buffer), StatusStepNotMultiple);
    EXPECT_EQ(qraiFilterSobel_8u16s_C1R(pixel, 0, &word, 2, {1, 1}, 34, 3, 3, 0, buffer), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterSobel_8u16s_C1R(pixel, 0, &word, 2, {1, 1}, 33, 2, 3, 0, buffer), StatusBadArgument);
    EXPECT_EQ(qraiFilterSobel_8u16s_C1R(pixel, 0, &word, 2, {1, 1}, 33, 2, 1, 0, buffer), StatusBadStep);
}
