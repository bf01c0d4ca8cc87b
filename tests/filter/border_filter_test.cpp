/*
 * Checks the library's general filters with borders against a direct sum over the kernel for every
 * pixel. compareWithReference draws a kernel, a region, a divisor and a border for each round, and
 * works out the wanted image either in whole numbers or in double, depending on the types. It then
 * goes through the library's three steps: Prepared asks for the sizes, init builds the context
 * from the taps, and the filter runs with both pieces of memory. Separate tests hold a small
 * example worked out by hand, the reported sizes, the order of the argument checks and a sum
 * beyond 32 bits.
 */
#include <qrai/filter.h>

#include "support/bordered.hpp"
#include "support/rounding.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// A context and a buffer of the sizes that the library reports.
struct Prepared {
    // Growing the vectors fills them with zeros, so until init has run the context is a block of
    // zeros, which the filters must refuse. ASSERT_EQ can't be used in a constructor, hence
    // EXPECT_EQ.
    Prepared(RoiSize kernel, RoiSize roi, int dataType, int kernelType, int channels)
    {
        int contextSize = 0, bufferSize = 0;
        EXPECT_EQ(qraiFilterBorderGetSize(kernel, roi, dataType, kernelType, channels, &contextSize, &bufferSize), StatusOk);
        context.resize(contextSize);
        buffer.resize(bufferSize);
    }
    // Lets a Prepared stand wherever the library wants a context. The pointer holds as long as the
    // vector isn't resized or destroyed.
    operator FilterBorderContext*() { return reinterpret_cast<FilterBorderContext*>(context.data()); }

    std::vector<uint8_t> context, buffer;
};

StatusCode init(const int16_t* taps, RoiSize size, int divisor, int type, int channels, int mode, FilterBorderContext* context)
{
    return qraiFilterBorderInit_16s(taps, size, divisor, type, channels, mode, context);
}
// Float taps have no divisor. It is taken and ignored so that the template can call both overloads
// alike.
StatusCode init(const float* taps, RoiSize size, int, int type, int channels, int mode, FilterBorderContext* context)
{
    return qraiFilterBorderInit_32f(taps, size, type, channels, mode, context);
}

template <class T> struct Form {
    Layout layout;
    StatusCode (*filter)(const T*, int, T*, int, RoiSize, int, const T*, const FilterBorderContext*, uint8_t*);
};

template <class Tap, class T> void compareWithReference(std::initializer_list<Form<T>> forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 200; ++round) {
            const int elements = form.layout.elements, divisor = random.oneOf({1, 8, 10, -3, 30000}), mode = random.between(0, 2);
            const RoiSize roi{round % 50 ? random.between(1, 12) : 1100, random.between(1, 9)},
                size{random.between(1, 6), random.between(1, 6)};
            // With an even size the kernel reaches one pixel further to the left and top: width 4
            // gives 2 on the left and 1 on the right.
            const int left = size.width / 2, right = size.width - 1 - left, top = size.height / 2, bottom = size.height - 1 - top;
            std::vector<Tap> taps(size.width * size.height);
            // Float taps are multiples of 1/70, which binary fractions mostly can't hold, so
            // differences in rounding have a chance to show.
            for (Tap& tap : taps) tap = Tap(random.between(-30, 60)) / (std::is_floating_point_v<Tap> ? 70 : 1);

            const int border = anyBorder(random, {BorderKindConst, BorderKindReplicate, BorderKindInMemory});
            const BorderedImage<T> src(random, roi, elements, {left, top, right, bottom}, border);
            auto got = TestImage<T>(roi.width, roi.height, elements, random.between(0, 3) * int(sizeof(T))).randomise(random);
            auto want = got;

            constexpr bool integers = std::is_integral_v<Tap>;
            // Integer taps are summed exactly and divided once at the end for bytes, and for
            // int16_t with one element. For uint16_t, and int16_t with three or four elements,
            // they are turned into floats first, so the result can differ where a sum is near a
            // half.
            const bool keepsIntegers = integers && (sizeof(T) == 1 || (std::is_same_v<T, int16_t> && elements < 3));
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x)
                    for (int c = 0; c < elements; ++c) {
                        int64_t wholeSum = 0;
                        double sum = 0;
                        for (int v = 0; v < size.height; ++v)
                            for (int u = 0; u < size.width; ++u) {
                                // The kernel is turned by 180 degrees, as in a convolution: in a 3
                                // x 3 kernel the last tap, index 8, meets the top left pixel.
                                const Tap tap = taps[(size.height - 1 - v) * size.width + size.width - 1 - u];
                                const T pixel = src.at(x - left + u, y - top + v, c);
                                if (integers) wholeSum += int64_t(tap) * int64_t(pixel);
                                // Each tap is scaled and rounded to float before it is multiplied,
                                // and only the sum is in double. Tap 3 with divisor 10 becomes the
                                // float nearest to 0.3.
                                sum += (integers ? float(tap * (1.0 / divisor)) : double(tap)) * pixel;
                            }
                        // Rounding by the mode happens once, on the finished sum, and what doesn't
                        // fit is then clamped to the type's range.
                        if constexpr (std::is_floating_point_v<T>) want.at(x, y, c) = float(sum);
                        else want.at(x, y, c) = saturated<T>(keepsIntegers ? quotient(wholeSum, divisor, mode) : rounded(sum, mode));
                    }

            SCOPED_TRACE(testing::Message() << "C" << elements << ", " << roi.width << " x " << roi.height << ", kernel " << size.width
                                            << " x " << size.height << ", border " << border << ", divisor " << divisor << ", mode "
                                            << mode);
            Prepared context(size, roi, dataType<T>, integers ? DataType16s : DataType32f, elements);
            ASSERT_EQ(init(taps.data(), size, divisor, dataType<T>, elements, mode, context), StatusOk);
            // Bits above the flags mean nothing.
            ASSERT_EQ(
                form.filter(src.data(), src.step, got.data(), got.step, roi, border | 0x100, src.value, context, context.buffer.data()),
                StatusOk);
            ASSERT_TRUE(identical(got, want));
        }
}

#define FORMS(tag) \
    { \
        {C1, qraiFilterBorder_##tag##_C1R}, {C3, qraiFilterBorder_##tag##_C3R}, { C4, qraiFilterBorder_##tag##_C4R } \
    }

}  // namespace

TEST(FilterBorder, EveryFormSeesItsSurroundings)
{
    compareWithReference<int16_t, uint8_t>(FORMS(8u));
    compareWithReference<int16_t, int16_t>(FORMS(16s));
    compareWithReference<int16_t, uint16_t>(FORMS(16u));
    compareWithReference<float, uint8_t>(FORMS(8u));
    compareWithReference<float, int16_t>(FORMS(16s));
    compareWithReference<float, uint16_t>(FORMS(16u));
    compareWithReference<float, float>(FORMS(32f));
}

TEST(FilterBorder, TypicalRequest)
{
    const float smooth[] = {0, 0.125f, 0, 0.125f, 0.5f, 0.125f, 0, 0.125f, 0};
    const float image[] = {8, 0, 0, 0, 16, 0};
    // The filters refuse a null border value even where the border doesn't use it, so replication
    // needs this one too.
    float result[6], outside = 0;

    int contextSize, bufferSize;
    ASSERT_EQ(qraiFilterBorderGetSize({3, 3}, {3, 2}, DataType32f, DataType32f, 1, &contextSize, &bufferSize), StatusOk);
    std::vector<uint8_t> memory(contextSize), buffer(bufferSize);
    auto* const context = reinterpret_cast<FilterBorderContext*>(memory.data());
    ASSERT_EQ(qraiFilterBorderInit_32f(smooth, {3, 3}, DataType32f, 1, RoundModeEven, context), StatusOk);
    ASSERT_EQ(qraiFilterBorder_32f_C1R(image, 12, result, 12, {3, 2}, BorderKindReplicate, &outside, context, buffer.data()), StatusOk);
    // The first pixel is 0.5 * 8 plus 0.125 * (8 + 8) from the copies above and to the left, which
    // makes 6. The 16 gives 8, plus 0.125 * 16 from its copy below, which makes 10.
    EXPECT_EQ(std::vector<float>(result, result + 6), (std::vector<float>{6, 3, 0, 3, 10, 2}));
}

TEST(FilterBorder, ReportsTheSizesThatCallersKnow)
{
    // Only 5 x 5 taps tell whether they are kept in 2 bytes or in 4.
    struct {
        RoiSize kernel, roi;
        int dataType, kernelType, channels, context, buffer;
    } cases[] = {
        {{3, 3}, {100, 50}, DataType8u, DataType16s, 1, 447, 3263},  {{3, 3}, {100, 50}, DataType16s, DataType16s, 1, 447, 3967},
        {{3, 3}, {100, 50}, DataType16s, DataType16s, 3, 447, 3263}, {{3, 3}, {100, 50}, DataType8u, DataType16s, 3, 447, 4735},
        {{3, 3}, {100, 50}, DataType8u, DataType16s, 4, 447, 5183},  {{3, 3}, {100, 50}, DataType32f, DataType16s, 1, 447, 3263},
        {{1, 1}, {1, 1}, DataType8u, DataType16s, 1, 319, 127},      {{5, 5}, {640, 480}, DataType32f, DataType32f, 1, 831, 30783},
        {{5, 5}, {1, 1}, DataType8u, DataType16s, 1, 767, 575},      {{5, 5}, {1, 1}, DataType32f, DataType16s, 1, 767, 575},
        {{5, 5}, {1, 1}, DataType16u, DataType16s, 1, 831, 575},     {{5, 5}, {1, 1}, DataType16s, DataType16s, 3, 831, 575},
    };
    for (const auto& c : cases) {
        int context = 0, buffer = 0;
        EXPECT_EQ(qraiFilterBorderGetSize(c.kernel, c.roi, c.dataType, c.kernelType, c.channels, &context, &buffer), StatusOk);
        EXPECT_EQ(context, c.context);
        EXPECT_EQ(buffer, c.buffer);
    }
    // A value that no call here should replace. The checks go from sizes to data types, channels
    // and null pointers, so the first calls may pass null and still get another status.
    int size = 77;
    EXPECT_EQ(qraiFilterBorderGetSize({0, 1}, {1, 1}, 0, 0, 0, nullptr, nullptr), StatusBadSize);
    EXPECT_EQ(qraiFilterBorderGetSize({1, 1}, {1, 1}, DataType32s, DataType16s, 0, nullptr, nullptr), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterBorderGetSize({1, 1}, {1, 1}, DataType8u, DataType8u, 0, nullptr, nullptr), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterBorderGetSize({1, 1}, {1, 1}, DataType8u, DataType16s, 5, nullptr, nullptr), StatusChannelBad);
    EXPECT_EQ(qraiFilterBorderGetSize({1, 1}, {1, 1}, DataType8u, DataType16s, 4, &size, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFilterBorderGetSize({INT32_MAX, INT32_MAX}, {INT32_MAX, INT32_MAX}, DataType8u, DataType16s, 4, &size, &size),
              StatusBadSize);
    EXPECT_EQ(size, 77);
}

TEST(FilterBorder, WrongArgumentsDecideTheStatusInOrder)
{
    Prepared context({3, 3}, {4, 4}, DataType32f, DataType32f, 4);
    const int16_t taps[9] = {1};
    const float floats[9] = {1};
    // Each call is wrong in a further way that comes later in the order: null pointer, size, data
    // type, channels, rounding mode, divisor. Here the width of 0 must go unnoticed.
    EXPECT_EQ(qraiFilterBorderInit_16s(nullptr, {0, 3}, 1, DataType8u, 1, 0, context), StatusNullPointer);
    EXPECT_EQ(qraiFilterBorderInit_16s(taps, {0, 3}, 1, DataType32f, 1, 0, context), StatusBadSize);
    EXPECT_EQ(qraiFilterBorderInit_16s(taps, {3, 3}, 1, DataType32f, 0, 0, context), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterBorderInit_16s(taps, {3, 3}, 1, DataType8u, 0, 3, context), StatusChannelBad);
    EXPECT_EQ(qraiFilterBorderInit_16s(taps, {3, 3}, 0, DataType8u, 1, 3, context), StatusRoundModeBad);
    EXPECT_EQ(qraiFilterBorderInit_16s(taps, {3, 3}, 0, DataType8u, 1, 0, context), StatusDivisorZero);
    EXPECT_EQ(qraiFilterBorderInit_16s(taps, {65536, 65536}, 1, DataType8u, 1, 0, context), StatusBadSize);
    EXPECT_EQ(qraiFilterBorderInit_32f(floats, {65536, 65536}, DataType8u, 1, 0, context), StatusBadSize);

    uint8_t bytes[48] = {}, result[48], value[4] = {}, *const buffer = context.buffer.data();
    uint16_t words[16] = {}, wordResult[16];
    EXPECT_EQ(qraiFilterBorder_8u_C1R(bytes, 4, result, 4, {4, 4}, 1, value, context, buffer), StatusContextMismatch);  // never built
    ASSERT_EQ(qraiFilterBorderInit_16s(taps, {3, 3}, 1, DataType8u, 1, 0, context), StatusOk);
    EXPECT_EQ(qraiFilterBorder_8u_C1R(bytes, 4, result, 4, {0, 4}, 1, nullptr, context, buffer),
              StatusNullPointer);  // also where none is needed
    EXPECT_EQ(qraiFilterBorder_8u_C1R(bytes, 4, result, 4, {4, 4}, 1, value, context, nullptr), StatusNullPointer);
    // The empty region is reported ahead of the step of 0 and the unknown border, and the next
    // call shows that a step comes before the border.
    EXPECT_EQ(qraiFilterBorder_8u_C1R(bytes, 0, result, 4, {0, 4}, 2, value, context, buffer), StatusBadSize);
    EXPECT_EQ(qraiFilterBorder_8u_C1R(bytes, 4, result, 3, {4, 4}, 2, value, context, buffer), StatusBadStep);
    // Flags don't rescue an unknown kind: 0x13 is kind 3 with one side flagged.
    for (int kind : {2, 3, 4, 5, 7, 0x13, -1})
        EXPECT_EQ(qraiFilterBorder_8u_C1R(bytes, 4, result, 4, {4, 4}, kind, value, context, buffer), StatusBorderKindBad);
    // One element for each pixel makes a destination step long enough.
    EXPECT_EQ(qraiFilterBorder_8u_C3R(bytes, 12, result, 4, {4, 4}, 1, value, context, buffer), StatusOk);

    // Integer taps are for 8u and 16s images, float taps for all.
    EXPECT_EQ(qraiFilterBorder_16u_C1R(words, 8, wordResult, 8, {4, 4}, 1, words, context, buffer), StatusContextMismatch);
    // Built anew with float taps for 32f images, the same memory now also serves a 16u image,
    // which it refused with integer taps.
    ASSERT_EQ(qraiFilterBorderInit_32f(floats, {3, 3}, DataType32f, 1, 0, context), StatusOk);
    EXPECT_EQ(qraiFilterBorder_16u_C1R(words, 8, wordResult, 8, {4, 4}, 1, words, context, buffer), StatusOk);
}

TEST(FilterBorder, LargeKernelsDontOverflow)
{
    // 17 x 17 taps of 32767 over white make a sum that 32 bits can't hold.
    const std::vector<int16_t> taps(289, 32767);
    const uint8_t white = 255;
    uint8_t result = 0;
    Prepared context({17, 17}, {1, 1}, DataType8u, DataType16s, 1);
    ASSERT_EQ(qraiFilterBorderInit_16s(taps.data(), {17, 17}, 1 << 30, DataType8u, 1, RoundModeEven, context), StatusOk);
    ASSERT_EQ(qraiFilterBorder_8u_C1R(&white, 1, &result, 1, {1, 1}, BorderKindReplicate, &white, context, context.buffer.data()),
              StatusOk);
    // The sum is 289 * 32767 * 255 = 2414764065, and divided by 2^30 it is about 2.25. Wrapped to
    // a signed 32-bit number it would be negative and end as 0.
    EXPECT_EQ(result, 2);
}
