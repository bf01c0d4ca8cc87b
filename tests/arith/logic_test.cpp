/*
 * Checks bitwise operations and shifts, by images and by constants, against one 64-bit function
 * for each operation. Macros turn the library's functions into Forms whose pointers share one
 * parameter order, so compareWithReference can run them all. It also wants unprocessed channels
 * left unchanged. Fixed cases add shifts worked out by hand and the precedence of wrong arguments.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// An operation on one type and layout, with its in-place form. Its right operands are an image, or a value for each channel.
template <class T, class Right = T> struct Form {
    const char* name;
    Layout layout;
    // If set, the right operands are read from the first pixel alone, one for each channel.
    bool constants;
    // Operands are widened to 64 bits and the result is cut back to T, so one function serves
    // several types.
    int64_t (*expected)(int64_t left, int64_t right);
    StatusCode (*apart)(const Right* right, int, const T* left, int, T*, int, RoiSize);
    StatusCode (*inPlace)(const Right* right, int, T* left, int, RoiSize);
};

int64_t And(int64_t x, int64_t y) { return x & y; }
int64_t Or(int64_t x, int64_t y) { return x | y; }
int64_t Xor(int64_t x, int64_t y) { return x ^ y; }
// Inverts 8 bits only, so it fits uint8_t but no wider type.
int64_t Not(int64_t x, int64_t) { return 255 - x; }
// A count of 64 or more would be undefined for int64_t. 32 already moves every bit out of the
// types tested, so larger counts may stop there.
int64_t LShift(int64_t x, int64_t count) { return x << std::min<int64_t>(count, 32); }
int64_t RShift(int64_t x, int64_t count) { return x >> std::min<int64_t>(count, 32); }

// clang-format off
#define IMAGES(operation, tag, layout) \
    {#operation "_" #tag "_" #layout, layout, false, operation, qrai##operation##_##tag##_##layout##R, qrai##operation##_##tag##_##layout##IR},
// Each entry ends in a comma, so lists can be joined without one. The lambdas drop the right
// operand's step, and the first one moves the constants behind the source, where the function
// takes them.
#define CONSTANTS(operation, tag, layout) \
    {#operation "C_" #tag "_" #layout, layout, true, operation, \
     [](auto values, int, auto s, int sStep, auto... rest) { return qrai##operation##C_##tag##_##layout##R(s, sStep, each<layout>(values), rest...); }, \
     [](auto values, int, auto... rest) { return qrai##operation##C_##tag##_##layout##IR(each<layout>(values), rest...); }},
// Drops the right operand and its step, as the function has neither.
#define ALONE(operation, tag, layout) \
    {#operation "_" #tag "_" #layout, layout, true, operation, \
     [](auto, int, auto... rest) { return qrai##operation##_##tag##_##layout##R(rest...); }, \
     [](auto, int, auto... rest) { return qrai##operation##_##tag##_##layout##IR(rest...); }},
#define LOGIC(form, tag) C1_C3_C4_AC4(form, And, tag) C1_C3_C4_AC4(form, Or, tag) C1_C3_C4_AC4(form, Xor, tag)
#define SHIFTS(tag) C1_C3_C4_AC4(CONSTANTS, LShift, tag) C1_C3_C4_AC4(CONSTANTS, RShift, tag)
// clang-format on

template <class T, class Right> void compareWithReference(const Form<T, Right>& form, const TestImage<Right>& right, Random& random)
{
    // About half of the runs have no gap. got below takes twice the gap, so its step differs from
    // that of left whenever there is one.
    const int width = right.width, height = right.height, elements = right.elements, gap = random.between(0, 1) * random.between(1, 9);
    const auto left = TestImage<T>(width, height, elements, gap).randomise(random);
    auto got = TestImage<T>(width, height, elements, 2 * gap).randomise(random);
    // got starts random and want copies it, so a write to an unprocessed channel makes them
    // differ.
    auto want = got;
    auto inPlace = left, wantInPlace = left;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (int c = 0; c < form.layout.processed; ++c)
                want.at(x, y, c) = wantInPlace.at(x, y, c) =
                    T(form.expected(left.at(x, y, c), form.constants ? right.at(0, 0, c) : right.at(x, y, c)));

    SCOPED_TRACE(testing::Message() << form.name << ", " << +right.at(0, 0));
    EXPECT_EQ(form.apart(right.data(), right.step, left.data(), left.step, got.data(), got.step, got.size()), StatusOk);
    EXPECT_TRUE(identical(got, want));
    EXPECT_EQ(form.inPlace(right.data(), right.step, inPlace.data(), inPlace.step, inPlace.size()), StatusOk);
    EXPECT_TRUE(identical(inPlace, wantInPlace));
}

template <class T> void compareLogic(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const auto& form : forms)
        for (int width : {random.between(1, 70), random.between(500, 600)})
            compareWithReference(form, TestImage<T>(width, 3, form.layout.elements, random.between(0, 1)).randomise(random), random);
}

template <class T> void compareShifts(const std::vector<Form<T, uint32_t>>& forms)
{
    const uint32_t counts[] = {0, 1, 3, 7, 8, 9, 15, 16, 17, 31, 32, 33, 256, 0x10001, 0x80000000, UINT32_MAX};
    Random random;
    for (const auto& form : forms)
        for (uint32_t count : counts) {
            TestImage<uint32_t> right(random.between(1, 150), 2, form.layout.elements);
            const bool equal = random.between(0, 2) == 0;
            // The first channel always gets count, so each form meets all of the counts. The
            // others get the same or a random one, which covers both equal and mixed shifts.
            for (int c = 0; c < right.elements; ++c) right.at(0, 0, c) = equal || c == 0 ? count : counts[random.between(0, 15)];
            compareWithReference(form, right, random);
        }
}

}  // namespace

TEST(Logic, EveryFormComputesWhatItsNameSays)
{
    compareLogic<uint8_t>({ LOGIC(IMAGES, 8u) LOGIC(CONSTANTS, 8u) C1_C3_C4_AC4(ALONE, Not, 8u) });
    compareLogic<uint16_t>({LOGIC(IMAGES, 16u) LOGIC(CONSTANTS, 16u)});
    compareLogic<int32_t>({LOGIC(IMAGES, 32s) LOGIC(CONSTANTS, 32s)});
}

TEST(Logic, EveryFormShiftsByAnyCount)
{
    compareShifts<uint8_t>({SHIFTS(8u)});
    compareShifts<uint16_t>({SHIFTS(16u)});
    compareShifts<int32_t>({SHIFTS(32s)});
    compareShifts<int8_t>({ C1_C3_C4_AC4(CONSTANTS, RShift, 8s) });
    compareShifts<int16_t>({ C1_C3_C4_AC4(CONSTANTS, RShift, 16s) });
}

TEST(Logic, KnownShifts)
{
    const uint32_t counts[] = {0, 3, 200};
    TestImage<int8_t> bytes(2, 1, 3, {-128, -100, -1, 127, 100, 127});
    EXPECT_EQ(qraiRShiftC_8s_C3IR(counts, bytes.data(), bytes.step, bytes.size()), StatusOk);
    // -100 / 8 is -12.5, and the arithmetic shift rounds it down to -13. Shifted by 200, -1 stays
    // -1 and 127 becomes 0.
    EXPECT_EQ(bytes.values(), (std::vector<int8_t>{-128, -13, -1, 127, 12, 0}));

    TestImage<int32_t> words(1, 1, 3, {INT32_MIN, 0x30000001, -1});
    EXPECT_EQ(qraiLShiftC_32s_C3IR(counts, words.data(), words.step, words.size()), StatusOk);
    // 0x30000001 shifted by 3 is 0x180000008, of which the low 32 bits, INT32_MIN + 8, are left.
    EXPECT_EQ(words.values(), (std::vector<int32_t>{INT32_MIN, INT32_MIN + 8, 0}));
}

TEST(Logic, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[16] = {};
    const uint32_t counts[4] = {};
    // Pointers, steps, the size.
    EXPECT_EQ(qraiAnd_8u_C1R(nullptr, 8, bytes, 0, bytes, 8, {0, 1}), StatusNullPointer);
    // The width of 0 is wrong too, but the negative step is reported first.
    EXPECT_EQ(qraiOr_8u_AC4R(bytes, 8, bytes, -8, bytes, 8, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiXor_8u_C1IR(bytes, 8, bytes, 8, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiAndC_8u_C3R(bytes, 0, nullptr, bytes, 8, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiAndC_8u_C4IR(bytes, bytes, 0, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiNot_8u_AC4IR(nullptr, 8, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiLShiftC_8u_C3R(bytes, 0, nullptr, bytes, 8, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiRShiftC_8u_C4R(bytes, 8, counts, bytes, 0, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiRShiftC_8u_C1IR(1, bytes, 8, {0, 1}), StatusBadSize);
    // Without constants, C3 and C4 look at the size first.
    EXPECT_EQ(qraiAnd_8u_C3R(nullptr, 8, bytes, 8, bytes, 8, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiNot_8u_C4IR(nullptr, 8, {0, 1}), StatusBadSize);
    // With a valid size, the pointer still comes before the step of 0.
    EXPECT_EQ(qraiNot_8u_C4IR(nullptr, 0, {1, 1}), StatusNullPointer);
}
