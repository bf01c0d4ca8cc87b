/*
 * Checks the transpose functions against a plain pixel loop, both from one image to another and in
 * place. FORMS lists the functions of one pixel type, and onWords lets types of equal width share
 * a table, so signed and float pixels are compared as unsigned words. compareWithReference then
 * runs each entry on random images. The last test pins which sizes are refused and that a null
 * pointer is reported first.
 */
#include <qrai/exchange.h>

#include "exchange/words.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> struct Form {
    const char* name;
    int elements;
    MoveFunction<T> apart;
    std::function<StatusCode(T*, int, RoiSize)> inPlace;
};

// Pastes tag and layout into both function names: FORM(8u, C3) takes qraiTranspose_8u_C3R and
// qraiTranspose_8u_C3IR.
#define FORM(tag, layout) \
    { \
#tag " " #layout, layout.elements, onWords(qraiTranspose_##tag##_##layout##R), onWords(qraiTranspose_##tag##_##layout##IR) \
    }
#define FORMS(tag) FORM(tag, C1), FORM(tag, C3), FORM(tag, C4)

// The result comes in by value, image.height wide and image.width high. Only its pixels are
// overwritten; the rest stays as the caller filled it.
template <class T> TestImage<T> transposed(const TestImage<T>& image, TestImage<T> result)
{
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            for (int c = 0; c < image.elements; ++c) result.at(y, x, c) = image.at(x, y, c);
    return result;
}

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 30; ++round) {
            // Now and then a side that is cut into bands.
            const int width = random.between(1, round % 10 ? 70 : 1200), height = random.between(1, round % 10 == 5 ? 1200 : 70);
            const auto src = TestImage<T>(width, height, form.elements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(height, width, form.elements, random.between(0, 5)).randomise(random);
            auto got = before;
            ASSERT_EQ(form.apart(src.data(), src.step, got.data(), got.step, src.size()), StatusOk);
            ASSERT_TRUE(identical(got, transposed(src, before))) << form.name;

            // Sides run from 1 to 150: a width of 70 gives 71, and 1200 gives 1.
            const auto square = TestImage<T>(width % 150 + 1, width % 150 + 1, form.elements, random.between(0, 5)).randomise(random);
            auto inPlace = square, samePointers = square;
            ASSERT_EQ(form.inPlace(inPlace.data(), square.step, square.size()), StatusOk);
            ASSERT_TRUE(identical(inPlace, transposed(square, square))) << form.name << " in place";
            // Equal pointers with equal steps have to give the in-place result.
            ASSERT_EQ(form.apart(samePointers.data(), square.step, samePointers.data(), square.step, square.size()), StatusOk);
            ASSERT_TRUE(identical(samePointers, inPlace)) << form.name;
        }
}

}  // namespace

TEST(Transpose, RowsBecomeColumns)
{
    compareWithReference<uint8_t>({FORMS(8u)});
    compareWithReference<uint16_t>({FORMS(16u), FORMS(16s)});
    compareWithReference<uint32_t>({FORMS(32s), FORMS(32f)});
}

TEST(Transpose, OnlySquaresInPlace)
{
    uint8_t pixels[64] = {};
    // The region is empty and not square as well, but the null pointer decides.
    EXPECT_EQ(qraiTranspose_8u_C1IR(nullptr, 8, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiTranspose_8u_C1IR(pixels, 8, {3, 4}), StatusBadSize);
    EXPECT_EQ(qraiTranspose_8u_C1R(pixels, 8, pixels, 8, {3, 4}), StatusBadSize);
    EXPECT_EQ(qraiTranspose_8u_C1R(pixels, 8, nullptr, 8, {0, 4}), StatusNullPointer);
    EXPECT_EQ(qraiTranspose_8u_C1R(pixels, 8, pixels + 32, 8, {3, -4}), StatusBadSize);
}
