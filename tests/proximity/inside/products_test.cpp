#include "proximity/products.hpp"

#include <gtest/gtest.h>

using namespace qrai;
using namespace qrai::proximity;

/// A full convolution that gets there has billions of products.
TEST(Products, DirectSumsOfBytesAreExactBeyond31Bits)
{
    const std::vector<uint8_t> white(mostByteProducts + 1, 255);
    for (const int taps : {mostByteProducts, mostByteProducts + 1}) {
        const Channel<const uint8_t> row{{white.data(), 0}, {taps, 1}, 1};
        const Geometry geometry(ProximityShapeValid, row.size, row.size);
        double sum = 0;
        sumDirectly<double>(Products<uint8_t>{geometry, row, row}, directMethod(geometry, 1),
                            [&](ptrdiff_t, ptrdiff_t, ptrdiff_t, const double* sums) { sum = *sums; });
        EXPECT_EQ(sum, 255.0 * 255 * taps);
    }
}
