/*
 * Runs the same sum twice, once by blocks and once by single steps, and demands equal bits over
 * random starts, steps and block lengths.
 */
#include "support/random.hpp"
#include "warp/positions.hpp"

#include <gtest/gtest.h>

using namespace qrai::warp;

TEST(RunningSum, FillsBlocksWithTheBitsOfSingleSteps)
{
    qrai::test::Random random;
    for (int turn = 0; turn < 20000; ++turn) {
        // Near a power of two or anywhere, with steps of all sizes. Those of few digits make ties.
        const double power = std::ldexp(random.between(0, 1) ? 1 : -1, random.between(-3, 12));
        const double few = std::ldexp(random.between(-9, 9), random.between(-56, -50)) * power;
        const double step = turn % 3 == 0 ? few : turn % 3 == 1 ? random.between(-3, 3) / 8.0 + few : random.real(-2, 2);
        RunningSum fast{turn % 2 ? power - random.between(0, 70) * step : power * random.real(0, 2), step}, plain = fast;
        // The second block goes on from where the first ended, so a fill of fewer values than a
        // block must also leave the sum where that many single steps would.
        for (int blocks = 0; blocks < 2; ++blocks) {
            double block[blockPixels];
            const int count = random.between(0, 1) ? blockPixels : random.between(1, blockPixels);
            fast.fill(block, count);
            for (int i = 0; i < count; ++i)
                if (const double expected = plain.next(); block[i] != expected) FAIL() << "turn " << turn << ", value " << i;
        }
    }
}
