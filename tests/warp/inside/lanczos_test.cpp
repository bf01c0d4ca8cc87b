#include "warp/lanczos.hpp"

#include <gtest/gtest.h>

using namespace qrai::warp;

TEST(Lanczos, EstimatesKeepTheirBound)
{
    // The first tap lies from a hair less than two to three pixels before the position; floats there are 2^-22 apart.
    for (const int start : {-1, 0, 1})
        for (int floats = start; floats <= 1 << 22; floats += 1 << 12) {
            const double position = 2 + floats * 0x1p-22;
            const auto estimates = EstimatedLanczos::weights(-position);
            const auto exact = Lanczos::weights(-position);
            for (int i = 0; i < 6; ++i) ASSERT_NEAR(estimates[i], exact[i], EstimatedLanczos::error) << position << ", tap " << i;
        }
}
