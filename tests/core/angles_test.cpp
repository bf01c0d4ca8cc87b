/*
 * Holds the angle function for whole rows to the one for a single pair, bit for bit, first on
 * random integers and floats, then on pairs of special values.
 */
#include "core/angles.hpp"
#include "core/trigonometry.hpp"

#include "support/images.hpp"

#include <bit>

using namespace qrai;
using namespace qrai::test;

namespace {

// Takes images of one row. Comparing bits tells -0 from 0, which == would not; NaNs are compared
// as a class, since their bits may differ.
template <class T> void expectAnglesOfDefinition(const TestImage<T>& ys, const TestImage<T>& xs)
{
    const TestImage<float> angles(ys.width, 1);
    anglesOf(ys.width, angles.data(), ys.data(), xs.data());
    for (int i = 0; i < ys.width; ++i) {
        const float y = ys.at(i, 0), x = xs.at(i, 0), angle = angles.at(i, 0), expected = angleOf(y, x);
        if (std::isnan(expected)) ASSERT_TRUE(std::isnan(angle)) << y << ", " << x;
        else ASSERT_EQ(std::bit_cast<uint32_t>(angle), std::bit_cast<uint32_t>(expected)) << y << ", " << x;
    }
}

}  // namespace

TEST(Angles, OfRowsHaveTheBitsOfSingleOnes)
{
    Random random;
    // An odd count leaves a remainder after blocks of two, four, eight or more.
    constexpr int count = 100003;
    expectAnglesOfDefinition(TestImage<int16_t>(count, 1).randomise(random), TestImage<int16_t>(count, 1).randomise(random));
    expectAnglesOfDefinition(TestImage<float>(count, 1).randomise(random), TestImage<float>(count, 1).randomise(random));
}

TEST(Angles, OfZerosInfinitiesAndAnyBits)
{
    Random random;
    std::vector<float> values = {0.f, -0.f, 1.f, -1.f, 1e-45f, -3e-45f, 3e38f, -3e38f, INFINITY, -INFINITY, NAN};
    while (values.size() < 100) values.push_back(std::bit_cast<float>(uint32_t(random.bits())));
    const TestImage<float> ys(100 * 100, 1), xs(100 * 100, 1);
    // Pairs each of the 100 values with each other and itself: i = 205 takes y from entry 2 and x
    // from entry 5.
    for (int i = 0; i < 100 * 100; ++i) {
        ys.at(i, 0) = values[i / 100];
        xs.at(i, 0) = values[i % 100];
    }
    expectAnglesOfDefinition(ys, xs);
}
