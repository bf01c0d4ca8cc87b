/*
 * Checks image moments up to third order against values worked out here from their definitions.
 * One test adds the pixels in the documented order and expects exactly equal results, in double
 * and in 64-bit integers that may wrap; others use a small uneven image whose raw sums a double
 * holds exactly. A context has to be initialised and then filled by a moments call before a query
 * can answer, and the last image decides which channels exist. The remaining tests settle scaling,
 * results out of range, the order of argument checks and allocation.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>
#include <complex>

using namespace qrai;
using namespace qrai::test;

namespace {

/// A context at an odd address.
template <class Value> class Context {
public:
    // Both state sizes are checked whatever Value is, since the memory below counts on 400. Value
    // then picks the initialiser, so Context<double> serves the 64f functions and Context<int64_t>
    // the 64s ones.
    Context()
    {
        int size = 0;
        EXPECT_EQ(qraiMomentGetStateSize_64f(0, &size), StatusOk);
        EXPECT_EQ(size, 400);
        EXPECT_EQ(qraiMomentGetStateSize_64s(0, &size), StatusOk);
        EXPECT_EQ(size, 400);
        EXPECT_EQ((std::is_same_v<Value, double> ? qraiMomentInit_64f : qraiMomentInit_64s)(*this, 7), StatusOk);
    }
    operator MomentContext*() { return memory; }

    // Asks with a zero offset and, for integers, scale factor 0, so the plain sum comes back and
    // can be compared directly.
    Value get(int xOrder, int yOrder, int channel)
    {
        Value value = -1;
        if constexpr (std::is_same_v<Value, double>)
            EXPECT_EQ(qraiGetSpatialMoment_64f(*this, xOrder, yOrder, channel, {0, 0}, &value), StatusOk);
        else EXPECT_EQ(qraiGetSpatialMoment_64s(*this, xOrder, yOrder, channel, {0, 0}, &value, 0), StatusOk);
        return value;
    }

private:
    // One byte more than the 400 of a state. Members are built before the constructor's body runs,
    // so the initialiser called there can already use it.
    GuardedMemory memory{401};
};

/// The documented order of operations: sums of each row from left to right, then the powers of the row number. Sum is
/// double, or unsigned so that integers may wrap.
template <class Sum, class T>
void compareWithReference(Layout layout, StatusCode (*moments)(const T*, int, RoiSize, MomentContext*), int width)
{
    using Value = std::conditional_t<std::is_same_v<Sum, double>, double, int64_t>;
    Random random(width);
    const auto image = TestImage<T>(width, 5, layout.elements, random.between(0, 5)).randomise(random);
    Context<Value> context;
    ASSERT_EQ(moments(image.data(), image.step, image.size(), context), StatusOk);
    for (int c = 0; c < layout.processed; ++c)
        for (int xOrder = 0; xOrder <= 3; ++xOrder)
            for (int yOrder = 0; yOrder <= 3 - xOrder; ++yOrder) {
                // Wrapping is a real case: in a 16u image 4100 wide, x cubed adds up to about
                // 7.06e13 per row, times 65535 gives 4.6e18, and five such rows exceed 2^63, about
                // 9.2e18. Signed overflow would be undefined, hence the unsigned Sum.
                Sum total = 0;
                for (int y = 0; y < image.height; ++y) {
                    Sum rowSum = 0;
                    for (int x = 0; x < width; ++x) {
                        Sum term = Sum(image.at(x, y, c));
                        // The power is built up from the pixel, one factor at a time. With float
                        // pixels each product may round, so (p * x) * x can differ in its last bit
                        // from p * (x * x).
                        for (int i = 0; i < xOrder; ++i) term *= Sum(x);
                        rowSum += term;
                    }
                    for (int i = 0; i < yOrder; ++i) rowSum *= Sum(y);
                    total += rowSum;
                }
                // Queries answer by way of a double. Unless it is volatile, GCC for 32-bit x86 drops the rounding to it.
                const volatile double rounded = double(Value(total));
                EXPECT_EQ(context.get(xOrder, yOrder, c), Value(rounded))
                    << width << " columns, order " << xOrder << ", " << yOrder << ", channel " << c;
            }
    Value unused;
    // Channels count from 0, so layout.processed is the first one that must be refused.
    if constexpr (std::is_same_v<Sum, double>)
        EXPECT_EQ(qraiGetCentralMoment_64f(context, 0, 0, layout.processed, &unused), StatusChannelBad);
    else EXPECT_EQ(qraiGetCentralMoment_64s(context, 0, 0, layout.processed, &unused, 0), StatusChannelBad);
}

/// An image without symmetry, and its moments about a point by their definition.
struct Shape {
    TestImage<uint8_t> image{9, 7};

    // The upper limit x * y grows from 0 in the first row and column to 48 in the far corner,
    // which pulls the weight to one side.
    Shape()
    {
        Random random;
        for (int y = 0; y < 7; ++y)
            for (int x = 0; x < 9; ++x) image.at(x, y) = uint8_t(random.between(0, x * y));
    }
    // Order 0 relies on std::pow(0, 0) being 1, so pixels at x0 or y0 still count. With a
    // whole-numbered point all terms are small integers and the sum is exact.
    double moment(int xOrder, int yOrder, double x0 = 0, double y0 = 0) const
    {
        double sum = 0;
        for (int y = 0; y < 7; ++y)
            for (int x = 0; x < 9; ++x) sum += std::pow(x - x0, xOrder) * std::pow(y - y0, yOrder) * image.at(x, y);
        return sum;
    }
    double central(int xOrder, int yOrder) const
    {
        return moment(xOrder, yOrder, moment(1, 0) / moment(0, 0), moment(0, 1) / moment(0, 0));
    }
    double normalised(int xOrder, int yOrder) const
    {
        // Dividing by 2.0 keeps the half: third order gives the exponent 2.5, where integer
        // division would give 2.
        return central(xOrder, yOrder) / std::pow(moment(0, 0), 1 + (xOrder + yOrder) / 2.0);
    }
};

}  // namespace

TEST(Moments, EveryFormComputesThemInTheDocumentedOrder)
{
    // A double is exact up to 2^53, about 9.0e15. In order 3, 0 a full-scale 16u row passes that
    // at 1000 columns with 1.6e16, an 8u row only at 4100 with 1.8e16.
    for (int width : {1, 63, 200, 1000, 4100}) {  // from some width on sums are rounded
        compareWithReference<double>(C1, qraiMoments64f_8u_C1R, width);
        compareWithReference<double>(C3, qraiMoments64f_8u_C3R, width);
        compareWithReference<double>(AC4, qraiMoments64f_8u_AC4R, width);
        compareWithReference<double>(C1, qraiMoments64f_16u_C1R, width);
        compareWithReference<double>(C3, qraiMoments64f_16u_C3R, width);
        compareWithReference<double>(AC4, qraiMoments64f_16u_AC4R, width);
        compareWithReference<double>(C1, qraiMoments64f_32f_C1R, width);
        compareWithReference<double>(C3, qraiMoments64f_32f_C3R, width);
        compareWithReference<double>(AC4, qraiMoments64f_32f_AC4R, width);
        compareWithReference<uint64_t>(C1, qraiMoments64s_8u_C1R, width);
        compareWithReference<uint64_t>(C3, qraiMoments64s_8u_C3R, width);
        compareWithReference<uint64_t>(AC4, qraiMoments64s_8u_AC4R, width);
        compareWithReference<uint64_t>(C1, qraiMoments64s_16u_C1R, width);
        compareWithReference<uint64_t>(C3, qraiMoments64s_16u_C3R, width);
        compareWithReference<uint64_t>(AC4, qraiMoments64s_16u_AC4R, width);
    }
}

TEST(Moments, QueriesFollowFromTheirDefinitions)
{
    const Shape shape;
    Context<double> floats;
    Context<int64_t> integers;
    ASSERT_EQ(qraiMoments64f_8u_C1R(shape.image.data(), shape.image.step, shape.image.size(), floats), StatusOk);
    ASSERT_EQ(qraiMoments64s_8u_C1R(shape.image.data(), shape.image.step, shape.image.size(), integers), StatusOk);
    for (int i = 0; i <= 3; ++i)
        for (int j = 0; j <= 3 - i; ++j) {
            SCOPED_TRACE(testing::Message() << "order " << i << ", " << j);
            const double power = std::pow(shape.moment(0, 0), 1 + (i + j) / 2.0);
            double value;
            int64_t integer;
            // The offset is added to the coordinates, so the reference takes its negative as the
            // point: pixel (8, 6) counts as (38, -14).
            ASSERT_EQ(qraiGetSpatialMoment_64f(floats, i, j, 0, {30, -20}, &value), StatusOk);
            EXPECT_EQ(value, shape.moment(i, j, -30, 20));
            // A positive scale factor divides by that power of two, here 2. The cast in the
            // reference truncates towards zero, which matters because odd yOrder makes these
            // moments negative.
            ASSERT_EQ(qraiGetSpatialMoment_64s(integers, i, j, 0, {30, -20}, &integer, 1), StatusOk);
            EXPECT_EQ(integer, int64_t(shape.moment(i, j, -30, 20) / 2));
            ASSERT_EQ(qraiGetNormalizedSpatialMoment_64f(floats, i, j, 0, {30, -20}, &value), StatusOk);
            EXPECT_DOUBLE_EQ(value, shape.moment(i, j, -30, 20) / power);
            ASSERT_EQ(qraiGetNormalizedSpatialMoment_64s(integers, i, j, 0, {30, -20}, &integer, -20), StatusOk);
            EXPECT_EQ(integer, int64_t(shape.moment(i, j, -30, 20) / power * (1 << 20)));

            // First-order central moments vanish by definition. Computing them would leave a
            // rounding residue, as the centroid is a rounded quotient.
            const double central = i + j == 1 ? 0 : shape.central(i, j);
            ASSERT_EQ(qraiGetCentralMoment_64f(floats, i, j, 0, &value), StatusOk);
            EXPECT_NEAR(value, central, 1e-8);
            ASSERT_EQ(qraiGetCentralMoment_64s(integers, i, j, 0, &integer, -3), StatusOk);
            EXPECT_EQ(integer, int64_t(central * 8));
            ASSERT_EQ(qraiGetNormalizedCentralMoment_64f(floats, i, j, 0, &value), StatusOk);
            EXPECT_NEAR(value, central / power, 1e-12);
            ASSERT_EQ(qraiGetNormalizedCentralMoment_64s(integers, i, j, 0, &integer, -20), StatusOk);
            // The integer form normalises the whole part of the central moment: 10.7 would enter
            // as 10. Without the inner trunc the reference would come out too large in magnitude.
            EXPECT_EQ(integer, int64_t(std::trunc(central) / power * (1 << 20)));
        }
}

TEST(Moments, HuInvariantsAreProductsOfComplexMoments)
{
    const Shape shape;
    const auto n = [&](int i, int j) { return shape.normalised(i, j); };
    // Turning the image by an angle multiplies c20 by a phase of 2 angles, c30 by 3 and c12 by -1.
    // Products whose phases add up to 0 therefore stay the same.
    const std::complex<double> c20(n(2, 0) - n(0, 2), 2 * n(1, 1)), c30(n(3, 0) - 3 * n(1, 2), 3 * n(2, 1) - n(0, 3)),
        c12(n(3, 0) + n(1, 2), -n(2, 1) - n(0, 3));
    // For complex numbers norm is the squared magnitude, without a root. In c30 * c12^3 the phases
    // cancel as 3 - 3, in c20 * c12^2 as 2 - 2.
    const double expected[7] = {
        n(2, 0) + n(0, 2),          norm(c20), norm(c30), norm(c12), real(c30 * c12 * c12 * c12), real(c20 * c12 * c12),
        imag(c30 * c12 * c12 * c12)};

    Context<double> floats;
    Context<int64_t> integers;
    qraiMoments64f_8u_C1R(shape.image.data(), shape.image.step, shape.image.size(), floats);
    qraiMoments64s_8u_C1R(shape.image.data(), shape.image.step, shape.image.size(), integers);
    double hu[7];
    int64_t scaled[7];
    ASSERT_EQ(qraiGetHuMoments_64f(floats, 0, hu), StatusOk);
    ASSERT_EQ(qraiGetHuMoments_64s(integers, 0, scaled, -60), StatusOk);
    for (int i = 0; i < 7; ++i) {
        EXPECT_NEAR(hu[i] / expected[i], 1, 1e-9) << i;
        // Scale factor -60 multiplies by 2^60. The tolerance is one unit plus a relative 2^-30: an
        // expected 2^-10 becomes 2^50 and may be off by 2^20 + 1.
        EXPECT_NEAR(double(scaled[i]), std::ldexp(expected[i], 60), 1 + std::abs(std::ldexp(expected[i], 30))) << i;
    }
}

TEST(Moments, ResultsThatDoNotFitBecomeTheLowestInteger)
{
    const uint8_t pixel = 100;
    Context<int64_t> context;
    qraiMoments64s_8u_C1R(&pixel, 1, {1, 1}, context);
    // The only pixel is 100, so 100 / 8 = 12.5 is cut to 12. As 100 lies between 2^6 and 2^7,
    // shifting by 56 stays below 2^63, while 57 passes it and gives INT64_MIN.
    struct {
        int scaleFactor;
        int64_t result;
    } cases[] = {{0, 100}, {3, 12}, {INT32_MAX, 0}, {-56, 100ll << 56}, {-57, INT64_MIN}, {INT32_MIN, INT64_MIN}};
    for (auto [scaleFactor, result] : cases) {
        // No case expects 1, so a query that writes nothing is noticed.
        int64_t value = 1;
        EXPECT_EQ(qraiGetSpatialMoment_64s(context, 0, 0, 0, {0, 0}, &value, scaleFactor), StatusOk);
        EXPECT_EQ(value, result) << scaleFactor;
    }
}

TEST(Moments, WrongArgumentsDecideTheStatusInOrder)
{
    const uint8_t image[12] = {};
    Context<double> floats;
    Context<int64_t> integers;
    double value = 7;
    EXPECT_EQ(qraiGetSpatialMoment_64f(floats, 0, 0, 0, {0, 0}, &value), StatusChannelBad);  // no image yet
    EXPECT_EQ(qraiMoments64f_8u_C1R(nullptr, 0, {0, 0}, integers), StatusNullPointer);
    // Image, step and size are wrong in several ways at once, and the status tells which check
    // comes first: null pointer, context kind, step, size, then step against row length.
    EXPECT_EQ(qraiMoments64f_8u_C1R(image, 0, {0, 0}, integers), StatusContextMismatch);
    EXPECT_EQ(qraiMoments64s_8u_C1R(image, 0, {0, 0}, floats), StatusContextMismatch);
    EXPECT_EQ(qraiMoments64f_8u_C1R(image, 0, {0, 0}, floats), StatusBadStep);
    EXPECT_EQ(qraiMoments64f_8u_C1R(image, 1, {2, 0}, floats), StatusBadSize);
    EXPECT_EQ(qraiMoments64f_8u_C3R(image, 5, {2, 1}, floats), StatusStepTooSmall);
    // A row needs 3 * INT32_MAX = 6442450941 bytes. Wrapped to 32 bits that is 2147483645, which
    // the step would seem to cover.
    EXPECT_EQ(qraiMoments64f_8u_C3R(image, INT32_MAX, {INT32_MAX, 1}, floats), StatusStepTooSmall);
    // Two rows of 6 bytes use up the 12 zeros and leave three valid channels with zero moments, on
    // which the rest of the test builds.
    EXPECT_EQ(qraiMoments64f_8u_C3R(image, 6, {2, 2}, floats), StatusOk);

    // The order is judged before the channel, as {2, 2, 3} shows. INT32_MAX twice would wrap to -2
    // if simply added, yet must still count as too high.
    struct {
        int xOrder, yOrder, channel;
        StatusCode status;
    } cases[] = {
        {2, 2, 3, StatusBadSize},    {-1, 2, 0, StatusBadSize},    {0, -1, 0, StatusBadSize}, {INT32_MAX, INT32_MAX, 0, StatusBadSize},
        {3, 0, 3, StatusChannelBad}, {3, 0, -1, StatusChannelBad}, {0, 3, 2, StatusOk},
    };
    for (auto [xOrder, yOrder, channel, status] : cases)
        EXPECT_EQ(qraiGetSpatialMoment_64f(floats, xOrder, yOrder, channel, {0, 0}, &value), status);
    // The last case succeeds and replaces the 7 with the zero moment of the black image.
    EXPECT_EQ(value, 0);
    // Without any mass there is no centroid to refer to, so central and Hu moments are refused.
    EXPECT_EQ(qraiGetCentralMoment_64f(floats, 2, 0, 0, &value), StatusMomentTooSmall);
    double hu[7];
    EXPECT_EQ(qraiGetHuMoments_64f(floats, 0, hu), StatusMomentTooSmall);
    EXPECT_EQ(qraiGetHuMoments_64f(integers, 0, hu), StatusContextMismatch);
}

TEST(Moments, ContextsCanBeAllocated)
{
    MomentContext *floats = nullptr, *integers = nullptr;
    ASSERT_EQ(qraiMomentInitAlloc_64f(&floats, 0), StatusOk);
    ASSERT_EQ(qraiMomentInitAlloc_64s(&integers, 0), StatusOk);
    // A refused free leaves the context alive, so the matching function must still release it on
    // the next line.
    EXPECT_EQ(qraiMomentFree_64f(integers), StatusContextMismatch);
    EXPECT_EQ(qraiMomentFree_64s(integers), StatusOk);
    EXPECT_EQ(qraiMomentFree_64f(floats), StatusOk);
    EXPECT_EQ(qraiMomentFree_64f(nullptr), StatusNullPointer);
}
