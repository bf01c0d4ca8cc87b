#include <qrai/filter.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// Rows of 100 + their number from row -4 on, reduced in height: the first pixels of the results.
std::vector<int> reducedRamp(int fraction, int rows, int results)
{
    std::vector<uint8_t> ramp(rows + 8), result(results + 1, 77);
    for (int i = 0; i < rows + 8; ++i) ramp[i] = uint8_t(96 + i);
    EXPECT_EQ(qraiDecimateFilterColumn_8u_C1R(&ramp[4], 1, {1, rows}, result.data(), 1, fraction), StatusOk);
    EXPECT_EQ(result[results], 77);
    return {result.begin(), result.end() - 1};
}

}  // namespace

TEST(DecimateFilter, ReducesARamp)
{
    EXPECT_EQ(reducedRamp(0, 11, 5), (std::vector<int>{101, 103, 105, 107, 109}));
    EXPECT_EQ(reducedRamp(4, 11, 6), (std::vector<int>{100, 102, 103, 104, 106, 107}));
    EXPECT_EQ(reducedRamp(3, 9, 0), std::vector<int>{});  // less than one group

    // Every result lies where its pixel's centre does.
    const double shrink[] = {2, 5 / 3.0, 3 / 2.0, 10 / 7.0, 4 / 3.0};
    for (int fraction = 0; fraction < 5; ++fraction) {
        const std::vector<int> results = reducedRamp(fraction, 60, int(60 / shrink[fraction] + 0.5));
        for (int i = 0; i < int(results.size()); ++i)
            EXPECT_NEAR(results[i], 99.5 + (i + 0.5) * shrink[fraction], 0.6) << "fraction " << fraction << ", row " << i;
    }
}

TEST(DecimateFilter, RowsAndColumnsAgree)
{
    struct {
        int sources, results, before, after;
    } fractions[] = {{2, 1, 4, 4}, {5, 3, 4, 3}, {3, 2, 3, 3}, {10, 7, 3, 3}, {4, 3, 3, 3}};
    Random random;
    for (int fraction = 0; fraction < 5; ++fraction)
        for (int groups : {1, 2, 7, 600}) {
            const auto [sources, results, before, after] = fractions[fraction];
            const int lines = random.between(1, 5), length = groups * sources, reduced = groups * results;
            const auto rows = TestImage<uint8_t>(before + length + after, lines).randomise(random);
            TestImage<uint8_t> columns(lines, rows.width), narrow(reduced, lines), low(lines, reduced), turned(reduced, lines);
            for (int y = 0; y < lines; ++y)
                for (int x = 0; x < rows.width; ++x) columns.at(y, x) = rows.at(x, y);
            // Pixels that are left over when the last group is complete make no difference, nor do they need neighbours.
            ASSERT_EQ(qraiDecimateFilterRow_8u_C1R(&rows.at(before, 0), rows.step, {length + sources - 1, lines}, narrow.data(),
                                                   narrow.step, fraction),
                      StatusOk);
            ASSERT_EQ(
                qraiDecimateFilterColumn_8u_C1R(&columns.at(0, before), columns.step, {lines, length}, low.data(), low.step, fraction),
                StatusOk);
            for (int y = 0; y < lines; ++y)
                for (int x = 0; x < reduced; ++x) turned.at(x, y) = low.at(y, x);
            EXPECT_TRUE(identical(narrow, turned)) << "fraction " << fraction << ", " << groups << " groups";
        }
}

TEST(DecimateFilter, KeepsAConstantImage)
{
    const std::vector<uint8_t> grey(64, 201);
    for (int fraction = 0; fraction < 5; ++fraction) {
        uint8_t result[64] = {};
        EXPECT_EQ(qraiDecimateFilterRow_8u_C1R(&grey[4], 64, {50, 1}, result, 64, fraction), StatusOk);
        EXPECT_EQ(std::count(result, result + 25, 201), 25) << "fraction " << fraction;
    }
}

TEST(DecimateFilter, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[16] = {};
    EXPECT_EQ(qraiDecimateFilterRow_8u_C1R(bytes, 0, {0, 1}, nullptr, 1, 9), StatusNullPointer);
    EXPECT_EQ(qraiDecimateFilterRow_8u_C1R(bytes, 0, {0, 1}, bytes, 1, 9), StatusBadStep);
    EXPECT_EQ(qraiDecimateFilterRow_8u_C1R(bytes, 1, {0, 1}, bytes, 1, 9), StatusBadSize);
    EXPECT_EQ(qraiDecimateFilterRow_8u_C1R(bytes, 1, {1, 1}, bytes, 1, 5), StatusDecimationBad);
    EXPECT_EQ(qraiDecimateFilterRow_8u_C1R(bytes, 1, {1, 1}, bytes, 1, -1), StatusDecimationBad);
}
