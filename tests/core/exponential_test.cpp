/*
 * Compares exponentialOf with std::exp, within the few last-place units that ASSERT_DOUBLE_EQ
 * allows, and fixes its results at the ends of the range.
 */
#include "core/exponential.hpp"

#include "support/random.hpp"

#include <gtest/gtest.h>

using namespace qrai;

TEST(Exponential, AgreesWithTheStandardFunction)
{
    test::Random random;
    for (int i = 0; i < 20000; ++i) {
        const double x = i % 2 ? random.real(-708.39, 709.78) : random.real(-2, 2);
        ASSERT_DOUBLE_EQ(exponentialOf(x), std::exp(x)) << x;
    }
}

TEST(Exponential, TheEndsOfItsRange)
{
    EXPECT_EQ(exponentialOf(-0.0), 1);
    // Just below -708.396 the true result is subnormal; 0 is expected instead.
    for (const double x : {-708.4, -1e300, -HUGE_VAL}) EXPECT_EQ(exponentialOf(x), 0);
    for (const double x : {709.79, 1e300, HUGE_VAL}) EXPECT_EQ(exponentialOf(x), HUGE_VAL);
    EXPECT_TRUE(std::isnan(exponentialOf(NAN)));
}
