/*
 * Checks the convolution functions against definition(), a slow sum written out here, and against
 * answers worked out by hand. A Form tells definition() which order of summing, rounding and
 * divisor a function is held to. compareWithDefinition() gives both the same random sources and
 * demands equal bits, or closeness where sums go through transforms. The later tests fix ties,
 * totals beyond a float's digits, buffer sizes, and which error is reported when several arguments
 * are bad.
 */
#include "matching.hpp"

#include <qrai/transform/fft.h>

#include <array>
#include <climits>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr int Direct = ProximityAlgorithmDirect, FFT = ProximityAlgorithmFFT;

template <class T, class Function, class... Divisor> Call<T, T> buffered(Function function, Layout layout, int flags, Divisor... divisor)
{
    const auto query = [=](RoiSize first, RoiSize second, int flags, int* size) {
        return qraiConvGetBufferSize(first, second, dataType<T>, layout.elements, flags, size);
    };
    return inBuffer(query, function, flags, divisor...);
}

/// How a sum is made and becomes a pixel.
enum class Order { exact, rowsDown, rowsDownInFours, rowsUp, byRows, byRowsInSingle, byRoundedRows, scaledTaps, noisy };

struct Form {
    Layout layout;
    int shape;
    Order order;
    // Float functions leave this at 1, which makes the factor in definition() exactly 1.
    int divisor = 1;
};

/// One value of a result before it is rounded to a pixel.
template <class T> double definition(Form form, const TestImage<T>& image, const TestImage<T>& kernel, int x, int y, int channel)
{
    const Order order = form.order;
    // The divisor acts as a reciprocal in single precision, which can tip a tie: for 50 it is
    // slightly below 0.02, so 25 gives just under a half.
    const float factor = float(1.0 / form.divisor);
    const bool isValid = form.shape == Valid,
               tapByTap = order == Order::rowsDown || order == Order::rowsDownInFours || order == Order::rowsUp;
    const bool byRows = order == Order::byRows || order == Order::byRowsInSingle || order == Order::byRoundedRows;
    double total = 0;
    for (int r = 0; r < kernel.height; ++r) {
        // Valid and rowsUp begin with the last kernel row, which meets the upper image rows. The
        // order matters as soon as partial sums are rounded.
        const int j = isValid || order == Order::rowsUp ? kernel.height - 1 - r : r;
        double row = 0;
        for (int c = 0; c < kernel.width; ++c) {
            const bool inFour = order == Order::rowsDownInFours && c < kernel.width / 4 * 4;
            // Within each complete group of four the taps run backwards: a width of 10 gives
            // columns 3 2 1 0, 7 6 5 4, then 8 9 as they come.
            const int i = isValid ? kernel.width - 1 - c : inFour ? c / 4 * 4 + 3 - c % 4 : c;
            // Tap i meets pixel x - i. Valid results start where the kernel lies wholly inside,
            // hence the shift: with a width of 3, x = 0 covers pixels 0 to 2.
            const int u = x - i + (isValid ? kernel.width - 1 : 0), v = y - j + (isValid ? kernel.height - 1 : 0);
            // Taps outside the image are skipped and not multiplied by zero, which would make NaN
            // of an infinite tap.
            if (u < 0 || u >= image.width || v < 0 || v >= image.height) continue;
            // scaledTaps has the factor in the rounded tap already, so it must not be applied
            // again at the end.
            const float tap = order == Order::scaledTaps ? kernel.at(i, j, channel) * factor : kernel.at(i, j, channel);
            (byRows ? row : total) += double(tap) * image.at(u, v, channel);
            // A double holds the product of two floats exactly, so rounding the total after each
            // tap imitates a sum kept in single precision.
            if (tapByTap) total = float(total);
        }
        // The total is rounded before a row is added and not afterwards, so the last row counts in
        // full: 2^24 and a last row of 1 leave 2^24 + 1, which no float holds.
        if (byRows) total = float(total) + (order == Order::byRoundedRows ? float(row) : row);
    }
    if (order == Order::scaledTaps) return float(total);
    return tapByTap || order == Order::byRowsInSingle ? float(total) * factor : total * factor;
}

/// Direct results have every bit of the definition. The larger source comes first or second.
template <class T> void compareWithDefinition(const Call<T, T>& call, Form form, RoiSize imageSize, RoiSize kernelSize)
{
    SCOPED_TRACE(testing::Message() << imageSize.width << " x " << imageSize.height << " with " << kernelSize.width << " x "
                                    << kernelSize.height << ", " << form.layout.elements << " elements, order " << int(form.order));
    // There is one generator for each pixel type, and it runs on from call to call, so the sources
    // depend on earlier comparisons.
    static Random random;
    const auto smallTap = [&](int, int) { return random.between(0, 3); };  // no rounding changes a sum of those
    const TestImage<T> image = noise<T>(random, imageSize, form.layout.elements),
                       kernel = std::is_integral_v<T> && random.between(0, 1) ? imageOf<T>(kernelSize, smallTap, form.layout.elements)
                                                                              : noise<T>(random, kernelSize, form.layout.elements);
    // Convolution commutes, so a function must give the same result for either order of its
    // sources. The definition keeps image and kernel in their places.
    const bool swapped = imageSize.width > kernelSize.width && random.between(0, 1);
    const TestImage<T> got =
        resultOf(call, resultOf(form.shape, imageSize, kernelSize), swapped ? kernel : image, swapped ? image : kernel);

    const int taps = kernel.width * kernel.height;
    const double brightest = std::is_integral_v<T> ? std::numeric_limits<T>::max() : 300;
    // The tolerance grows with the largest possible sum: bytes with 255 taps and a divisor of
    // 30000 get about 0.0006. Integers get 0.5 more, as a noisy expectation isn't rounded below.
    const double noise = 1e-6 * brightest * brightest * taps / std::abs(form.divisor) + (std::is_integral_v<T> ? 0.5 : 0);
    // The definition is slow for large kernels, so results are sampled: 255 taps advance by 1 to
    // 16 pixels, fewer than 16 taps check each pixel.
    for (int i = 0; i < got.width * got.height; i += random.between(1, 1 + taps / 16))
        for (int channel = 0; channel < form.layout.elements; ++channel) {
            const int x = i % got.width, y = i / got.width;
            double expected = channel < form.layout.processed ? definition(form, image, kernel, x, y, channel) : 7;
            if constexpr (std::is_integral_v<T>) {
                expected = std::clamp<double>(expected, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
                // Halves go away from zero for exact and byRows, and to the even neighbour
                // otherwise, so 2.5 becomes 3 or 2.
                const bool halvesAway = form.order == Order::exact || form.order == Order::byRows;
                if (form.order != Order::noisy) expected = halvesAway ? std::round(expected) : std::nearbyint(expected);
            }
            if (form.order == Order::noisy) ASSERT_NEAR(got.at(x, y, channel), expected, noise) << x << ", " << y;
            else ASSERT_EQ(got.at(x, y, channel), T(expected)) << x << ", " << y;
        }
}

/// With kernels of less than 121 taps, and a row longer than a block.
template <class T> void checkSmallKernels(const Call<T, T>& call, Form form)
{
    static Random random;
    for (const RoiSize rest : {RoiSize{3, 3}, {40, 6}, {1000, 0}}) {
        // That is at most 11 x 9 = 99 taps. For the long row the image is as high as the kernel,
        // so a Valid result is one row of 1001 pixels.
        const RoiSize kernel{random.between(1, 11), random.between(1, rest.width > 100 ? 3 : 9)};
        compareWithDefinition(call, form, {kernel.width + rest.width, kernel.height + rest.height}, kernel);
    }
    // This kernel is higher than its image. With Valid, definition() would drop the rows that run
    // past the image.
    if (form.shape == Full) compareWithDefinition(call, form, {9, 2}, {9, 13});
}

template <class T> void checkTransforms(const Call<T, T>& call, Form form)
{
    compareWithDefinition(call, form, {130, 70}, {17, 15});
    compareWithDefinition(call, form, {40, 30}, {31, 19});
    if (form.shape == Full) compareWithDefinition(call, form, {120, 2}, {3, 90});
}

}  // namespace

TEST(Convolution, TurnsItsKernel)
{
    // The first Valid result is 5 x 1 + 1 x 2 = 7; a kernel that isn't turned would give 1 + 10 =
    // 11. The Full result has the four Valid numbers in its middle.
    const TestImage<uint8_t> image(3, 3, 1, {1, 2, 3, 4, 5, 6, 7, 8, 9}), kernel(2, 2, 1, {1, 0, 0, 2});
    using Bytes = std::vector<uint8_t>;
    EXPECT_EQ(matched(with(qraiConvValid_8u_C1R, 1), Valid, image, kernel).values(), (Bytes{7, 10, 16, 19}));
    EXPECT_EQ(matched(with(qraiConvFull_8u_C1R, 1), Full, image, kernel).values(),
              (Bytes{1, 2, 3, 0, 4, 7, 10, 6, 7, 16, 19, 12, 0, 14, 16, 18}));
}

// Each call is paired with the order its layout, shape and interface are held to. A change to an
// inner loop that merely reorders additions can fail here.
TEST(Convolution, DirectSumsKeepTheirOrder)
{
    constexpr int forBytes = 1500, forWords = -70000;
    checkSmallKernels(with(qraiConvFull_8u_C1R, forBytes), {C1, Full, Order::exact, forBytes});
    checkSmallKernels(with(qraiConvFull_8u_AC4R, forBytes), {AC4, Full, Order::exact, forBytes});
    checkSmallKernels(with(qraiConvFull_16s_C1R, forWords), {C1, Full, Order::rowsUp, forWords});
    checkSmallKernels(with(qraiConvFull_16s_AC4R, forWords), {AC4, Full, Order::rowsUp, forWords});
    checkSmallKernels(with(qraiConvFull_32f_C1R), {C1, Full, Order::rowsDownInFours});
    checkSmallKernels(with(qraiConvFull_32f_C3R), {C3, Full, Order::rowsDown});
    // With a buffer, the same layout and shape goes tap by tap without the groups of four.
    checkSmallKernels(buffered<float>(qraiConv_32f_C1R, C1, Full), {C1, Full, Order::rowsDown});
    checkSmallKernels(buffered<int16_t>(qraiConv_16s_C3R, C3, Full, forWords), {C3, Full, Order::rowsUp, forWords});

    checkSmallKernels(with(qraiConvValid_8u_C3R, forBytes), {C3, Valid, Order::byRows, forBytes});
    checkSmallKernels(with(qraiConvValid_16s_C1R, forWords), {C1, Valid, Order::scaledTaps, forWords});
    checkSmallKernels(with(qraiConvValid_16s_C3R, forWords), {C3, Valid, Order::byRows, forWords});
    checkSmallKernels(with(qraiConvValid_32f_C1R), {C1, Valid, Order::exact});
    checkSmallKernels(with(qraiConvValid_32f_AC4R), {AC4, Valid, Order::byRows});
    checkSmallKernels(buffered<float>(qraiConv_32f_C4R, C4, Valid | Norm), {C4, Valid, Order::byRows});

    // Few results, and sums that are asked to be direct.
    compareWithDefinition(with(qraiConvValid_8u_C1R, 99999), {C1, Valid, Order::byRows, 99999}, {48, 40}, {40, 30});
    // This makes 8 x 6 = 48 results; with 49, the table in BufferSizes expects transforms for this
    // kernel.
    compareWithDefinition(with(qraiConvValid_16s_C1R, 400000), {C1, Valid, Order::byRowsInSingle, 400000}, {22, 20}, {15, 15});
    // With 121 taps, the function that was exact for small kernels rounds the sum of each row.
    compareWithDefinition(with(qraiConvValid_32f_C1R), {C1, Valid, Order::byRoundedRows}, {20, 18}, {11, 11});
    compareWithDefinition(with(qraiConvFull_32f_C1R), {C1, Full, Order::rowsDownInFours}, {20, 20}, {20, 20});
    compareWithDefinition(buffered<float>(qraiConv_32f_C1R, C1, Valid | Direct), {C1, Valid, Order::exact}, {60, 60}, {20, 20});
    compareWithDefinition(buffered<uint8_t>(qraiConv_8u_C4R, C4, Full | Direct, 30000), {C4, Full, Order::exact, 30000}, {30, 20},
                          {21, 19});
}

TEST(Convolution, ThroughTransforms)
{
    checkTransforms(with(qraiConvFull_8u_C3R, 30000), {C3, Full, Order::noisy, 30000});
    checkTransforms(with(qraiConvFull_32f_C1R), {C1, Full, Order::noisy});
    checkTransforms(with(qraiConvValid_16s_AC4R, -500000), {AC4, Valid, Order::noisy, -500000});
    for (const int shape : {Full, Valid}) {
        checkTransforms(buffered<int16_t>(qraiConv_16s_C4R, C4, shape, 500000), {C4, shape, Order::noisy, 500000});
        checkTransforms(buffered<float>(qraiConv_32f_C1R, C1, shape), {C1, shape, Order::noisy});
        // These kernels go down to a single tap, so the flag has to ask for transforms.
        checkSmallKernels(buffered<uint8_t>(qraiConv_8u_C1R, C1, shape | FFT, 1500), {C1, shape, Order::noisy, 1500});
    }
}

/// Sums of up to 2^24 are exact without transforms.
TEST(Convolution, FlatAreasStayFlat)
{
    const auto flat = flatImage<int16_t>({21, 21}, 30000);
    // The taps add up to zero, 224 against 224 times -1, so windows wholly inside the flat image
    // give 0. No partial sum passes 224 x 30000 = 6,720,000, well under 2^24.
    const auto edges = imageOf<int16_t>({15, 15}, [](int x, int y) { return x == 7 && y == 7 ? 224 : -1; });
    for (const int shape : {Full, Valid}) {
        const auto convolved = [&](int algorithm) {
            return matched(buffered<int16_t>(qraiConv_16s_C1R, C1, shape | algorithm, 1), shape, flat, edges).values();
        };
        EXPECT_EQ(convolved(FFT), convolved(Direct));
    }
}

/// A single window can reach over both sides of the image.
TEST(Convolution, KernelsMayBeWiderThanTheImage)
{
    const auto convolved = [](int algorithm) {
        // Results from x = 4 to 19 have all five image columns under the kernel. The sums are
        // whole numbers up to 5 x 3 = 15, and both ways must agree exactly.
        const auto image = flatImage<float>({5, 40}, 1), kernel = flatImage<float>({20, 3}, 1);
        return matched(buffered<float>(qraiConv_32f_C1R, C1, Full | algorithm), Full, image, kernel).values();
    };
    EXPECT_EQ(convolved(FFT), convolved(Direct));
}

/// What is taken off a tile is the mean of a few of its pixels, if that stands out. In noise it rarely does, and to take it off would
/// cost digits. Each channel has a mean of its own, so four channels try more of them.
TEST(Convolution, NarrowNoiseKeepsItsDigits)
{
    Random random;
    const auto pixel = [&](int, int) { return random.between(-1000, 1000); };
    // Each of the 11 results a channel adds 3000 whole numbers of at most 1000 in size. That stays
    // under 2^24, so the direct floats are exact and serve as reference.
    const auto ones = flatImage<float>({1, 3000}, 1, 4);
    constexpr int rounds = 5;
    double error = 0;
    for (int round = 0; round < rounds; ++round) {
        const auto noise = imageOf<float>({1, 3010}, pixel, 4);
        const auto convolved = [&](int algorithm) {
            return matched(buffered<float>(qraiConv_32f_C4R, C4, Valid | algorithm), Valid, noise, ones).values();
        };
        const std::vector<float> sums = convolved(FFT), exact = convolved(Direct);
        for (size_t i = 0; i < sums.size(); ++i) error += std::abs(sums[i] - exact[i]) / sums.size();
    }
    EXPECT_LT(error / rounds, 0.012);  // usually 0.001, but 0.024 where such a mean is taken off
}

TEST(Convolution, EachPathHasItsTies)
{
    // Of a single product, with sources that are otherwise zero.
    const auto result = []<class T>(const Call<T, T>& call, int elements, int side, int pixel) {
        // Just the first pixel is set and all taps are 1, so the result at 0, 0 is that pixel over
        // the divisor in either shape.
        const auto corner = [=](int value) {
            return imageOf<T>(
                {side, side}, [=](int x, int y) { return x + y ? 0 : value; }, elements);
        };
        return resultOf(call, {2 * side, 2 * side}, corner(pixel), flatImage<T>({side, side}, 1, elements)).at(0, 0);
    };
    EXPECT_EQ(result(with(qraiConvFull_8u_C1R, 2), 1, 1, 5), 3);
    EXPECT_EQ(result(with(qraiConvValid_8u_C1R, 2), 1, 1, 5), 3);
    // The factor is a float just below 0.02, and the product, 0.49999999, is rounded as a double
    // to 0. In single precision it would become 0.5, and then 1.
    EXPECT_EQ(result(with(qraiConvValid_8u_C1R, 50), 1, 1, 25), 0);
    EXPECT_EQ(result(with(qraiConvValid_8u_C1R, -1), 1, 1, 5), 0);
    // Through transforms 2.5 goes to the even 2, not to 3 as in the direct sums above.
    EXPECT_EQ(result(buffered<uint8_t>(qraiConv_8u_C1R, C1, FFT, 2), 1, 1, 5), 2);
    EXPECT_EQ(result(with(qraiConvFull_16s_C3R, 2), 3, 1, -5), -2);
    EXPECT_EQ(result(with(qraiConvValid_16s_C1R, 2), 1, 1, -5), -2);
    EXPECT_EQ(result(with(qraiConvValid_16s_C1R, 2), 1, 15, -5), -2);
    EXPECT_EQ(result(with(qraiConvValid_16s_C3R, 2), 3, 1, -5), -3);
    // The quotient 32768 doesn't fit a word and has to saturate.
    EXPECT_EQ(result(with(qraiConvValid_16s_C3R, -1), 3, 1, -32768), 32767);
}

TEST(Convolution, LargeSumsOfBytes)
{
    // A total may pass 2^31.
    const auto white = flatImage<uint8_t>({190, 190}, 255);
    // The total is 190 x 190 x 255 x 255 = 2,347,402,500, which is 139.92 times 2^24. Wrapped to a
    // negative number it would give 0.
    EXPECT_EQ(resultOf(with(qraiConvValid_8u_C1R, 1 << 24), {1, 1}, white, white).at(0, 0), 140);

    // The valid shape loses each single 1 that it adds to 2^24 as a float, but for that of the last row.
    const auto column = [](int y) { return y < 258 ? 255 : y == 258 ? 27 : y == 259 ? 6 : 1; };
    // The kernel is the same column upside down, so once turned each value meets itself. The
    // squares make 258 x 65025 + 729 + 36 = 2^24 - 1, and 140 ones follow.
    const auto image = imageOf<uint8_t>({1, 400}, [&](int, int y) { return column(y); });
    const auto kernel = imageOf<uint8_t>({1, 400}, [&](int, int y) { return column(399 - y); });
    // The exact sum is 2^24 + 139, but with rounding before each row it ends at 2^24 + 1. Half of
    // this divisor, 2^24 + 50, lies between them, so 0 shows the rounding.
    EXPECT_EQ(resultOf(with(qraiConvValid_8u_C1R, (1 << 25) + 100), {1, 1}, image, kernel).at(0, 0), 0);
    EXPECT_EQ(resultOf(with(qraiConvValid_8u_C1R, 1 << 25), {1, 1}, image, kernel).at(0, 0), 1);
}

TEST(Convolution, LargeSumsOfWords)
{
    // The top row makes 2^24. As a float that loses each single 1 which the others add, but for the last one of the valid shape.
    const auto rows = [](int width, int elements, std::array<int, 5> values) {
        return imageOf<int16_t>(
            {width, 5}, [=](int, int y) { return values[y]; }, elements);
    };
    constexpr int wide = 3000;  // so much work that exact sums would be faster
    // After the turn -512 meets -32768, and the products from the top are 0, 0, 2^24, 1, 1.
    constexpr std::array pixels{0, 0, -32768, 1, 1}, taps{1, 1, -512, 0, 0};
    // Both ones are lost, which leaves exactly a half, and that goes to the even 0. The exact 2^24
    // + 2 would give 1.
    EXPECT_EQ(matched(with(qraiConvFull_16s_C1R, 1 << 25), Full, rows(wide, 1, pixels), rows(1, 1, taps)).at(0, 4), 0);
    // Here the last 1 survives. The factor is 2^-25 x (1 - 2^-24) as a float, so 2^24 + 1 ends a
    // hair below a half, while 2^24 + 2 would lie above it.
    EXPECT_EQ(matched(with(qraiConvValid_16s_C3R, (1 << 25) + 2), Valid, rows(wide, 3, pixels), rows(1, 3, taps)).at(0, 0), 0);
}

TEST(Convolution, AnInfiniteTapSpoilsOnlyWhatItMeets)
{
    // The first result meets the tap 3 alone. Padding with zeros would add 0 x infinity, which is
    // NaN.
    const TestImage<float> image(2, 1, 1, {1, 2}), kernel(2, 1, 1, {3, INFINITY});
    EXPECT_EQ(matched(with(qraiConvFull_32f_C1R), Full, image, kernel).values(), (std::vector<float>{3, INFINITY, INFINITY}));
}

TEST(Convolution, BufferSizes)
{
    // The size where transforms are used: three parts, each rounded up to 64 bytes, then 8 bytes a
    // channel for each point, and 64 more. Orders 6 and 5 mean 64 x 32 points, enough for 33 x 25
    // results.
    const auto through = [](int orderX, int orderY, int channels = 1) {
        int plan, init, work;
        qraiFFTGetSize_R_32f(orderX, orderY, FFTNormFlagDivInvByN, 0, &plan, &init, &work);
        return (plan + 63) / 64 * 64 + (init + 63) / 64 * 64 + (work + 63) / 64 * 64 + (8 * channels << orderX << orderY) + 64;
    };
    // Neighbouring cases bracket the choice of method: with 121 taps, 33 x 25 = 825 results go
    // through transforms, and 32 x 25 = 800 don't.
    const struct {
        RoiSize first, second;
        // For refusals, a size of -1 means that nothing is written, and 0 that the size is
        // cleared. Cases with several bad arguments fix the order of checks: empty sizes, flags
        // without a valid shape, the channel count, and then Same, which convolution refuses.
        int type, channels, flags, size, status = StatusOk;
    } cases[] = {
        {{20, 20}, {5, 5}, DataType8u, 1, Full, 192},
        {{20, 20}, {5, 5}, DataType16s, 4, Full, 448},
        {{20, 20}, {20, 20}, DataType32f, 3, Full, 64},
        {{20, 20}, {20, 20}, DataType8u, 3, Full, through(6, 6, 3)},
        {{23, 15}, {11, 11}, DataType8u, 1, Full, through(6, 5)},  // 825 results
        {{22, 15}, {11, 11}, DataType8u, 1, Full, 192},
        {{1000, 1}, {1, 121}, DataType8u, 1, Full, through(2, 8)},
        {{8, 8}, {200, 1}, DataType8u, 1, Full, 896},
        {{8, 8}, {200, 1}, DataType8u, 1, Full | FFT, through(8, 3)},
        {{10, 10}, {100, 100}, DataType16s, 1, Valid, 512},
        {{20, 20}, {16, 16}, DataType16s, 1, Valid, 128},
        {{20, 20}, {16, 16}, DataType16s, 1, Valid | Direct, 1088},
        {{20, 20}, {16, 16}, DataType16s, 1, Valid | FFT, through(5, 5)},
        {{21, 21}, {15, 15}, DataType16s, 1, Valid, through(5, 5)},  // 49 results
        {{20, 20}, {16, 16}, DataType32f, 1, Valid, 384},
        {{20, 20}, {16, 16}, DataType32f, 4, Valid, 64},
        {{20, 20}, {16, 16}, DataType8u, 3, Valid, 128},
        {{900, 900}, {64, 65}, DataType32f, 1, Valid, through(8, 8)},
        {{0, 1}, {1, 1}, 0, 2, 3, -1, StatusBadSize},
        {{1, 1}, {1, 1}, 0, 2, 3, -1, StatusProximityFlagsBad},
        {{1, 1}, {1, 1}, 0, 2, Same, -1, StatusChannelCountBad},
        {{1, 1}, {1, 1}, 0, 1, Same, 0, StatusProximityFlagsBad},
        {{10, 20}, {20, 10}, DataType16u, 1, Valid, 0, StatusDataTypeBad},
        {{10, 20}, {20, 10}, DataType8u, 1, Valid, 0, StatusBadSize},
        {{5000, 5000}, {3000, 3000}, DataType8u, 4, Full, 0, StatusBadSize},
        {{INT_MAX, 1}, {2, 1}, DataType8u, 1, Full, 0, StatusBadSize},
        {{INT_MAX, INT_MAX}, {INT_MAX, INT_MAX}, DataType32f, 1, Full, 0, StatusFFTOrderBad},
    };
    for (const auto& [first, second, type, channels, flags, expected, status] : cases) {
        int size = -1;
        EXPECT_EQ(qraiConvGetBufferSize(first, second, type, channels, flags, &size), status) << first.width << ", " << expected;
        EXPECT_EQ(size, expected) << first.width;
    }
}

TEST(Convolution, Refusals)
{
    const int16_t src[400] = {};
    int16_t dst[9] = {7};
    uint8_t buffer[256];
    const RoiSize one{1, 1}, huge{20000, 20000};
    // Pairs of bad arguments show which check comes first: a null pointer before an empty size,
    // that before a step of 0, and a divisor of 0 before sizes of which neither holds the other.
    EXPECT_EQ(qraiConvFull_16s_C1R(src, 2, {0, 1}, nullptr, 2, one, dst, 2, 1), StatusNullPointer);
    EXPECT_EQ(qraiConvFull_16s_C1R(src, 0, one, src, 2, {1, 0}, dst, 2, 1), StatusBadSize);
    EXPECT_EQ(qraiConvValid_16s_C1R(src, 2, {1, 2}, src, 2, {2, 1}, dst, 2, 0), StatusDivisorZero);
    EXPECT_EQ(qraiConvValid_16s_C1R(src, 2, {1, 2}, src, 2, {2, 1}, dst, 2, 1), StatusBadSize);
    // The sources have 400 pixels, so the call must give up before it reads them.
    EXPECT_EQ(qraiConvFull_16s_C1R(src, 2, huge, src, 2, huge, dst, 2, 1), StatusNoMemory);
    // The next four calls remove one bad argument at a time: the step is checked before the
    // buffer, that before the divisor, and the flags last.
    EXPECT_EQ(qraiConv_16s_C1R(src, 2, one, src, 2, one, dst, 0, 0, 3, nullptr), StatusBadStep);
    EXPECT_EQ(qraiConv_16s_C1R(src, 2, one, src, 2, one, dst, 2, 0, 3, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiConv_16s_C1R(src, 2, one, src, 2, one, dst, 2, 0, 3, buffer), StatusDivisorZero);
    EXPECT_EQ(qraiConv_16s_C1R(src, 2, one, src, 2, one, dst, 2, 1, Same, buffer), StatusProximityFlagsBad);
    EXPECT_EQ(qraiConv_16s_C1R(src, 2, huge, src, 2, huge, dst, 2, 1, Full, buffer), StatusBadSize);

    // Only the forms that are filters compare steps with rows.
    const float floats[400] = {};
    float result[3] = {7};
    // A row of two words takes 4 bytes, so a step of 2 is too small, first for the image and then
    // for the result.
    EXPECT_EQ(qraiConvValid_16s_C1R(src, 2, {2, 1}, src, 2, one, dst, 4, 1), StatusBadStep);
    EXPECT_EQ(qraiConvValid_16s_C1R(src, 4, {2, 1}, src, 2, one, dst, 2, 1), StatusBadStep);
    EXPECT_EQ(qraiConvValid_32f_C1R(floats, 4, {2, 1}, floats, 4, one, result, 8), StatusBadStep);
    EXPECT_EQ(qraiConvValid_32f_C1R(floats, 4, {300, 1}, floats, 4, {300, 1}, result, 4), StatusBadStep);
    // This stands before the calls that succeed, since they write to these arrays.
    EXPECT_EQ(dst[0], 7);
    EXPECT_EQ(result[0], 7);
    // Just the image's step fits its row. The kernel's row takes 1196 bytes and the result's 8,
    // yet their steps of 4 are accepted.
    EXPECT_EQ(qraiConvValid_32f_C1R(floats, 1200, {300, 1}, floats, 4, {299, 1}, result, 4), StatusOk);
    // A kernel this long isn't run as a filter, so the function that refused short steps above
    // accepts them.
    EXPECT_EQ(qraiConvValid_16s_C1R(src, 2, {300, 1}, src, 2, {300, 1}, dst, 2, 1), StatusOk);
    EXPECT_EQ(qraiConvValid_16s_C3R(src, 2, {2, 1}, src, 2, one, dst, 2, 1), StatusOk);
    EXPECT_EQ(qraiConvFull_32f_C1R(floats, 4, {2, 1}, floats, 4, one, result, 4), StatusOk);
}
