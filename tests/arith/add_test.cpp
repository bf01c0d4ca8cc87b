/*
 * Checks the addition and subtraction functions against a reference that calculates in doubles,
 * and against values worked out by hand. Macros build tables that pair each function with its
 * in-place form, and compareWithReference runs a table over random images and a list of scale
 * factors, comparing whole images afterwards. Further tests pin down rounding and saturation for
 * single bytes, which status wins when several arguments are wrong, and that zero and negative
 * steps are followed literally.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// One row of the table of functions: an operation on one type and layout, with its in-place form.
template <class T> struct Form {
    const char* name;
    // The result is then the second source minus the first, not the other way round.
    bool subtracts;
    Layout layout;
    StatusCode (*apart)(const T*, int, const T*, int, T*, int, RoiSize, int);
    // The second source is also the destination, so for a subtraction the image that is written to
    // is the one subtracted from.
    StatusCode (*inPlace)(const T*, int, T*, int, RoiSize, int);
};

// SCALED(Sub, 8u, C1) gives the name "Sub_8u_C1", the functions qraiSub_8u_C1RSfs and
// qraiSub_8u_C1IRSfs, and subtracts = true, which is read off the first letter of the operation.
#define SCALED(operation, tag, layout) \
    {#operation "_" #tag "_" #layout, #operation[0] == 'S', layout, qrai##operation##_##tag##_##layout##RSfs, qrai##operation##_##tag##_##layout##IRSfs}
// These functions take no scale factor. The lambdas accept one and drop it, so that both families
// fit the same Form.
#define FLOAT(operation, tag, layout) \
    {#operation "_" #tag "_" #layout, #operation[0] == 'S', layout, \
     [](auto a, int as, auto b, int bs, auto d, int ds, RoiSize roi, int) { return qrai##operation##_##tag##_##layout##R(a, as, b, bs, d, ds, roi); }, \
     [](auto a, int as, auto d, int ds, RoiSize roi, int) { return qrai##operation##_##tag##_##layout##IR(a, as, d, ds, roi); }}
#define REAL(form, tag) \
    {form(Add, tag, C1), form(Add, tag, C3), form(Add, tag, C4), form(Add, tag, AC4), form(Sub, tag, C1), form(Sub, tag, C3), form(Sub, tag, C4), form(Sub, tag, AC4)}
#define COMPLEX(form, tag) \
    {form(Add, tag, C1), form(Add, tag, C3), form(Add, tag, AC4), form(Sub, tag, C1), form(Sub, tag, C3), form(Sub, tag, AC4)}

/// The exact value times 2^-scale, to nearest with ties to even, saturated. Doubles hold all of it.
template <class T> T expected(double exact, int scale)
{
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(exact);
    else {
        // The clamp keeps the negation of INT32_MIN from overflowing and changes no result: a sum
        // of 32-bit values times 2^-99 rounds to 0, and any other than 0 times 2^99 saturates.
        // Ties go to even: 3 at scale 1 is 1.5 and gives 2, while 5 is 2.5 and gives 2 as well.
        const double rounded = std::nearbyint(std::ldexp(exact, -std::clamp(scale, -99, 99)));
        // Saturation has to come before the cast, since converting a double beyond the range of an
        // integer type is undefined.
        return static_cast<T>(std::clamp<double>(rounded, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
}

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    using P = Part<T>;
    constexpr int parts = PartOf<T>::count;
    Random random;
    for (const Form<T>& form : forms)
        for (int scale : {0, 1, 2, 5, 8, 9, 16, 17, 18, 32, 33, 64, INT32_MAX, -1, -3, -8, -15, -16, -30, -31, INT32_MIN}) {
            const int width = random.between(1, 70), height = random.between(1, 4), elements = form.layout.elements;
            const int gap = random.between(0, 1) * random.between(1, 9);
            const auto a = TestImage<T>(width, height, elements, gap).randomise(random);
            const auto b = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(width, height, elements, gap).randomise(random);

            auto want = before;
            auto wantInPlace = b;
            for (int y = 0; y < height; ++y)
                for (int i = 0; i < width * elements * parts; ++i) {
                    // i counts parts, so i / parts is the element and its remainder the channel.
                    // With 2 parts and 4 elements, i = 14 is element 7, channel 3. A channel that
                    // isn't processed keeps what the destination held, which in place is the
                    // second source.
                    if (i / parts % elements >= form.layout.processed) continue;
                    const double x = reinterpret_cast<P*>(a.row(y))[i], z = reinterpret_cast<P*>(b.row(y))[i];
                    const P result = expected<P>(form.subtracts ? z - x : z + x, scale);
                    reinterpret_cast<P*>(want.row(y))[i] = reinterpret_cast<P*>(wantInPlace.row(y))[i] = result;
                }

            SCOPED_TRACE(testing::Message() << form.name << ", scale factor " << scale);
            auto got = before;
            // A failed ASSERT leaves this function, so the first mismatch ends the table for this
            // type, but the test goes on with the next type.
            ASSERT_EQ(form.apart(a.data(), a.step, b.data(), b.step, got.data(), got.step, got.size(), scale), StatusOk);
            ASSERT_TRUE(identical(got, want));
            auto inPlace = b;
            ASSERT_EQ(form.inPlace(a.data(), a.step, inPlace.data(), inPlace.step, inPlace.size(), scale), StatusOk);
            ASSERT_TRUE(identical(inPlace, wantInPlace));
        }
}

}  // namespace

TEST(AddAndSub, EveryFormComputesWhatItsNameSays)
{
    compareWithReference<uint8_t>(REAL(SCALED, 8u));
    compareWithReference<uint16_t>(REAL(SCALED, 16u));
    compareWithReference<int16_t>(REAL(SCALED, 16s));
    compareWithReference<Complex16s>(COMPLEX(SCALED, 16sc));
    compareWithReference<Complex32s>(COMPLEX(SCALED, 32sc));
    // The scale factors make no difference here; they just give each form more random images.
    compareWithReference<float>(REAL(FLOAT, 32f));
    compareWithReference<Complex32f>(COMPLEX(FLOAT, 32fc));
}

TEST(AddAndSub, KnownValues)
{
    // At scale 9 the divisor is 512: 510 / 512 rounds up to 1, while 256 / 512 is a tie and goes
    // to 0. At scale -2, 140 * 4 saturates to 255 and 60 * 4 = 240 still fits.
    struct { int x, y, scale, sum, difference; } cases[] = {
        {200, 100, 0, 255, 0}, {200, 100, 1, 150, 0}, {1, 2, 1, 2, 0}, {2, 3, 1, 2, 0}, {40, 100, -2, 255, 240},
        {255, 255, 9, 1, 0}, {128, 128, 9, 0, 0}, {255, 255, 10, 0, 0}, {0, 1, -8, 255, 255}, {0, 0, INT32_MIN, 0, 0},
    };
    for (auto [x, y, scale, sum, difference] : cases) {
        const uint8_t a = uint8_t(x), b = uint8_t(y);
        // 77 is none of the expected sums, so an addition that writes nothing fails.
        uint8_t result = 77;
        EXPECT_EQ(qraiAdd_8u_C1RSfs(&a, 1, &b, 1, &result, 1, {1, 1}, scale), StatusOk);
        EXPECT_EQ(result, sum) << x << " + " << y << ", scale factor " << scale;
        EXPECT_EQ(qraiSub_8u_C1RSfs(&a, 1, &b, 1, &result, 1, {1, 1}, scale), StatusOk);
        EXPECT_EQ(result, difference) << y << " - " << x << ", scale factor " << scale;
    }
}

TEST(AddAndSub, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[64] = {};
    uint16_t words[64] = {};
    Complex32f complex[16] = {};
    // C1 looks at pointers first, C3 and C4 at the width; 16u also at the height.
    EXPECT_EQ(qraiAdd_8u_C1RSfs(nullptr, 8, bytes, 8, bytes, 8, {0, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAdd_8u_C3RSfs(nullptr, 8, bytes, 8, bytes, 8, {0, 1}, 0), StatusBadSize);
    EXPECT_EQ(qraiAdd_8u_C3RSfs(nullptr, 8, bytes, 8, bytes, 8, {1, 0}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAdd_16u_C3RSfs(nullptr, 8, words, 8, words, 8, {1, 0}, 0), StatusBadSize);
    EXPECT_EQ(qraiAdd_8u_C1RSfs(bytes, 8, bytes, 8, bytes, 8, {1, -1}, 0), StatusBadSize);
    // Only complex images have their steps checked.
    EXPECT_EQ(qraiAdd_32fc_C1R(complex, 8, complex, 8, complex, 0, {1, 1}), StatusBadStep);
    // The destination step is still 0, but the size is reported: it is checked before the steps.
    EXPECT_EQ(qraiAdd_32fc_C1R(complex, 8, complex, 8, complex, 0, {1, 0}), StatusBadSize);
}

TEST(AddAndSub, StepsAreUsedAsGiven)
{
    const uint8_t rows[3] = {1, 2, 3};
    uint8_t upwards[3] = {}, same[3] = {};
    // The second source stays on its first row, and the destination is filled from the bottom up:
    // 1 + 1, 2 + 1 and 3 + 1 land at indices 2, 1 and 0.
    EXPECT_EQ(qraiAdd_8u_C1RSfs(rows, 1, rows, 0, upwards + 2, -1, {1, 3}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(upwards, upwards + 3), (std::vector<int>{4, 3, 2}));
    // All three sums, 2, 4 and 6, go to the same byte. That 6 remains shows that the rows are
    // handled from first to last.
    EXPECT_EQ(qraiAdd_8u_C1RSfs(rows, 1, rows, 1, same, 0, {1, 3}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(same, same + 3), (std::vector<int>{6, 0, 0}));
}
