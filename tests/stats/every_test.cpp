/*
 * Checks the in-place minimum and maximum functions, which overwrite their second image, against
 * std::min and std::max. A table pairs both functions of each element type and layout, and
 * compareWithReference runs each pair on random images. Further tests pin NaNs, signed zeros and
 * the order of argument checks.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> struct Form {
    const char* name;
    Layout layout;
    StatusCode (*min)(const T*, int, T*, int, RoiSize);
    StatusCode (*max)(const T*, int, T*, int, RoiSize);
};

// FORM(8u, C3) becomes {"8u_C3", C3, qraiMinEvery_8u_C3IR, qraiMaxEvery_8u_C3IR}, and its trailing
// comma lets the entries follow one another in the list.
#define FORM(tag, layout) {#tag "_" #layout, layout, qraiMinEvery_##tag##_##layout##IR, qraiMaxEvery_##tag##_##layout##IR},

template <class T> void compareWithReference(std::initializer_list<Form<T>> forms)
{
    Random random;
    for (const Form<T>& form : forms) {
        const int width = random.between(1, 90), height = 3;
        const auto a = TestImage<T>(width, height, form.layout.elements, 1).randomise(random);
        const auto b = TestImage<T>(width, height, form.layout.elements, 2).randomise(random);
        // The expected images start as copies of b, so channels beyond layout.processed, such as
        // the alpha of AC4, must come out as they went in.
        auto min = b, max = b, wantMin = b, wantMax = b;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                for (int c = 0; c < form.layout.processed; ++c) {
                    wantMin.at(x, y, c) = std::min(a.at(x, y, c), b.at(x, y, c));
                    wantMax.at(x, y, c) = std::max(a.at(x, y, c), b.at(x, y, c));
                }
        SCOPED_TRACE(form.name);
        ASSERT_EQ(form.min(a.data(), a.step, min.data(), min.step, b.size()), StatusOk);
        ASSERT_TRUE(identical(min, wantMin));
        ASSERT_EQ(form.max(a.data(), a.step, max.data(), max.step, b.size()), StatusOk);
        ASSERT_TRUE(identical(max, wantMax));
    }
}

}  // namespace

TEST(MinEveryAndMaxEvery, EveryFormComputesWhatItsNameSays)
{
    compareWithReference<uint8_t>({ C1_C3_C4_AC4(FORM, 8u) });
    compareWithReference<uint16_t>({ C1_C3_C4_AC4(FORM, 16u) });
    compareWithReference<int16_t>({ C1_C3_C4_AC4(FORM, 16s) });
    compareWithReference<float>({ C1_C3_C4_AC4(FORM, 32f) });
}

TEST(MinEveryAndMaxEvery, OnlyALesserOrGreaterNumberReplacesAnElement)
{
    // In each pair the source is neither less nor greater, so all five elements stay. Bytes are
    // compared because == would miss a changed zero sign and reject an unchanged NaN.
    const float nan = NAN, src[] = {nan, 1, nan, 0.0f, -0.0f}, before[] = {1, nan, nan, -0.0f, 0.0f};
    for (auto every : {qraiMinEvery_32f_C1IR, qraiMaxEvery_32f_C1IR}) {
        float after[5];
        std::copy_n(before, 5, after);
        EXPECT_EQ(every(src, 20, after, 20, {5, 1}), StatusOk);
        EXPECT_FALSE(std::memcmp(after, before, sizeof after));
    }
}

TEST(MinEveryAndMaxEvery, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t image[4] = {};
    // Null pointers are reported before sizes, and sizes before steps.
    EXPECT_EQ(qraiMinEvery_8u_C1IR(image, 0, nullptr, 0, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiMinEvery_8u_C1IR(image, 0, image, 0, {0, 1}), StatusBadSize);
    EXPECT_EQ(qraiMinEvery_8u_C1IR(image, 1, image, 0, {1, 1}), StatusBadStep);
}
