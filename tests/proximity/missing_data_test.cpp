/// Pixels that mark missing data spoil the results of the windows that hold them, and no others.
#include "matching.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// Compares an image that has a gap full of such marks with the same one without it. Both have a pixel that is bright but right.
template <class T> void checkBesideGap(const Call<T, T>& call, int shape, double tolerance, int side, ImageRect gap, T mark)
{
    SCOPED_TRACE(testing::Message() << side << " x " << side << ", shape " << shape << ", " << gap.width << " x " << gap.height << " of "
                                    << mark);
    Random random;
    auto image = imageOf<T>({250, 220}, [&](int, int) { return random.real(0, 1); });
    image.row(190)[40] = 100;
    // The template is cut before the gap is written. At side 64 it spans columns 20 to 83, left of
    // both gaps (which start at 125 and 130), and rows 30 to 93, above the bright pixel in row
    // 190.
    const auto tpl = cutFrom(image, {20, 30}, {side, side});
    const TestImage<T> expected = matched(call, shape, image, tpl);
    for (int y = 0; y < gap.height; ++y) std::fill_n(image.row(gap.y + y) + gap.x, gap.width, mark);
    const TestImage<T> got = matched(call, shape, image, tpl);

    // A result at x belongs to the window whose first column is x - anchorOf(shape, side), so left
    // and top are the results whose windows start at the corner of the gap. With an anchor of 0,
    // side 12 and a gap of one pixel at 130, the results 119 to 130 hold the mark.
    const int left = gap.x + anchorOf(shape, side), top = gap.y + anchorOf(shape, side);
    for (int y = 0; y < got.height; ++y)
        for (int x = 0; x < got.width; ++x) {
            const bool holdsMark = x > left - side && x < left + gap.width && y > top - side && y < top + gap.height;
            // Inside the gap's reach just a NaN is held to something: it has to come out as a NaN.
            // Elsewhere the negated comparison also fails for a result that is NaN, which a plain
            // "greater than tolerance" would let pass.
            if (holdsMark ? std::isnan(mark) && !std::isnan(got.at(x, y)) : !(std::abs(got.at(x, y) - expected.at(x, y)) <= tolerance))
                return void(ADD_FAILURE() << got.at(x, y) << " for " << expected.at(x, y) << " at " << x << ", " << y);
        }
}

template <class T> void check(const Call<T, T>& call, int shape, double tolerance)
{
    using Limits = std::numeric_limits<T>;
    for (const int side : {12, 64})
        for (const ImageRect gap : {ImageRect{130, 120, 1, 1}, {125, 0, 125, 220}})
            for (const T mark : {Limits::quiet_NaN(), Limits::infinity(), Limits::lowest(), T(1e20)})
                checkBesideGap(call, shape, tolerance, side, gap, mark);
}

}  // namespace

TEST(MissingData, ReachesNoOtherWindow)
{
    constexpr double ofNorms = 5e-3, ofSums = 0.02;
    check(inBuffer(qraiCrossCorrNormGetBufferSize, qraiCrossCorrNorm_32f_C1R, Valid | NormLevel), Valid, ofNorms);
    check(with(qraiCrossCorrFull_NormLevel_32f_C1R), Full, ofNorms);
    check(with(qraiCrossCorrValid_NormLevel_64f_C1R), Valid, ofNorms);
    check(with(qraiCrossCorrSame_Norm_32f_C1R), Same, ofNorms);
    check(with(qraiSqrDistanceValid_Norm_32f_C1R), Valid, ofNorms);
    check(with(qraiCrossCorrValid_32f_C1R), Valid, ofSums);
    check(with(qraiConvValid_32f_C1R), Valid, ofSums);
    check(with(qraiConvFull_32f_C1R), Full, ofSums);
}

/// A coefficient doesn't depend on the level of the image.
TEST(MissingData, HidesNoMatchAtAnotherLevel)
{
    Random random;
    for (const float mark : {1e6f, 1e10f, 1e15f}) {
        // The noise is tiny beside the level of 3000. A level taken from the mean of all 55000
        // pixels would move by about 18 for the mark 1e6, far more than the noise of 0.2.
        auto image = imageOf<float>({250, 220}, [&](int, int) { return 3000 + random.real(0, 0.2); });
        image.row(120)[130] = mark;
        // The template is the window at (100, 110) less its level, so the coefficient there is 1.
        // That window ends at column 115 and doesn't hold the mark at column 130.
        const auto tpl = imageOf<float>({16, 16}, [&](int x, int y) { return image.at(100 + x, 110 + y) - 3000; });
        EXPECT_NEAR(matched(with(qraiCrossCorrValid_NormLevel_32f_C1R), Valid, image, tpl).at(100, 110), 1, 1e-3) << mark;
    }
}
