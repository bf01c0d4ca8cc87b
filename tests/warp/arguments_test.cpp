/// What all warps by coefficients or quads have in common: their checks, their edges, and that no numbers lead them astray.
#include "warp/reference.hpp"

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

// Numbers the functions in the order of the status columns below, so a new one needs its place in
// both. The last entry is their count.
enum Function {
    affine,
    affineBack,
    affineQuad,
    shear,
    perspective,
    perspectiveBack,
    perspectiveQuad,
    bilinear,
    bilinearBack,
    bilinearQuad,
    functions
};

/// The source lies within NaNs and at the end of its memory, the destination's region within zeros. The transform is a shear.
struct Arguments {
    // The source's 20 by 8 pixels start at 4, 4 of these 24 by 12, so its last pixel is also the
    // last of the plane. A read too far left or above brings in a NaN.
    Picture outer{{f32, p3}, {24, 12}, Values{notANumber}}, dst{outer.form, {90, 14}, Values{0}};
    const float* sources[3];
    // Lets a test take away either the whole list or one plane of it. It points into this very
    // object, so a copy would go on reading the list of the original.
    const float* const* src = sources;
    RoiSize size{20, 8};
    int step = outer.step;
    ImageRect srcRoi{0, 0, 20, 8}, dstRoi{2, 2, 86, 10};
    int interpolation = linear;
    double m[3][3] = {{1, 0.25, 3}, {0, 1, 2.5}, {0, 0, 1}}, product[2] = {1e-3, 0};
    // These are the corners that m gives and must change with it: 19, 7 goes to 19 + 7 / 4 + 3 =
    // 23.75 and 7 + 2.5 = 9.5.
    Corners from = cornersOf(srcRoi), to{{{3, 2.5}, {22, 2.5}, {23.75, 9.5}, {4.75, 9.5}}};
    bool withTransform = true;

    Arguments()
    {
        for (int plane = 0; plane < 3; ++plane) {
            sources[plane] = static_cast<const float*>(outer.origins[plane]) + 4 * 24 + 4;
            for (int i = 0; i < 20 * 8; ++i) outer.set(4 + i % 20, 4 + i / 20, plane, 8);
        }
    }

    StatusCode call(int function) const
    {
        // The bilinear functions take the factors of xy, x, y and 1, in this order.
        const double terms[2][4] = {{product[0], m[0][0], m[0][1], m[0][2]}, {product[1], m[1][0], m[1][1], m[1][2]}};
        const auto with = [&](auto warp, const auto* c) {
            return warp(src, size, step, srcRoi, dst, dst.step, dstRoi, withTransform ? c : nullptr, interpolation);
        };
        const auto between = [&](auto warp) {
            return warp(src, size, step, srcRoi, from.at, dst, dst.step, dstRoi, withTransform ? to.at : nullptr, interpolation);
        };
        switch (function) {
        case affine: return with(qraiWarpAffine_32f_P3R, m);
        case affineBack: return with(qraiWarpAffineBack_32f_P3R, m);
        case affineQuad: return between(qraiWarpAffineQuad_32f_P3R);
        // Takes its coefficients by value, so withTransform has no effect here, and its column
        // differs where the transform is missing.
        case shear:
            return qraiShear_32f_P3R(src, size, step, srcRoi, dst, dst.step, dstRoi, m[0][1], m[1][0], m[0][2], m[1][2], interpolation);
        case perspective: return with(qraiWarpPerspective_32f_P3R, m);
        case perspectiveBack: return with(qraiWarpPerspectiveBack_32f_P3R, m);
        case perspectiveQuad: return between(qraiWarpPerspectiveQuad_32f_P3R);
        case bilinear: return with(qraiWarpBilinear_32f_P3R, terms);
        case bilinearBack: return with(qraiWarpBilinearBack_32f_P3R, terms);
        default: return between(qraiWarpBilinearQuad_32f_P3R);
        }
    }

    bool wrote() const { return dst.values() != Values(90 * 14, 0); }
};

double absurd(Random& random)
{
    // 1 / 19 and 1 / 7 are one over the source's spans, 20 - 1 and 8 - 1. As perspective terms
    // with a minus they bring the divisor to 0 right at the far edge.
    const double values[] = {0,   1,    1e-300, 1e-160, 1e-17, 1e-10,   1 / 19.0, 1 / 7.0,   1e9,
                             3e9, 1e17, 1e150,  1e160,  1e300, 1.7e308, infinity, notANumber};
    return values[random.between(0, int(std::size(values)) - 1)] * (random.between(0, 1) ? 1 : -1)
           * (random.between(0, 1) ? 1 : random.real(0.5, 1));
}

}  // namespace

TEST(Warps, WrongArgumentsDecideTheStatusInOrder)
{
    using A = Arguments;
    // Most rows spoil several arguments at once, and the status tells which check comes first.
    // That order isn't the same for all: with step and interpolation both 0, the three affine
    // functions return -22 and the other seven -14.
    const struct {
        void (*spoil)(A&);
        StatusCode status[functions];
    } cases[] = {
        {[](A&) {}, {0, 0, 0, 0, 0, 0, 0, 0, 0, 0}},
        {[](A& a) { a.src = nullptr, a.size.width = a.step = 0; }, {-8, -8, -8, -14, -8, -8, -8, -8, -8, -8}},
        {[](A& a) { a.withTransform = false, a.size.width = 0; }, {-8, -8, -8, -6, -8, -8, -8, -8, -8, -8}},
        {[](A& a) { a.dstRoi.y = -1, a.step = a.interpolation = 0; }, {-6, -6, -6, -14, -6, -6, -6, -6, -6, -6}},
        {[](A& a) { a.srcRoi.height = INT32_MIN; }, {-6, -6, -6, -6, -6, -6, -6, -6, -6, -6}},
        {[](A& a) { a.step = a.interpolation = 0; }, {-22, -22, -22, -14, -14, -14, -14, -14, -14, -14}},
        {[](A& a) { a.interpolation = lanczos, a.sources[2] = nullptr; }, {-22, -22, -22, -22, -22, -22, -22, -22, -22, -22}},
        {[](A& a) { a.interpolation = catmullRom | smooth; }, {0, -22, -22, 0, 0, -22, -22, -22, -22, -22}},
        {[](A& a) { a.sources[2] = nullptr, a.m[0][2] = a.to.at[0][0] = infinity; }, {-8, -8, -8, -8, -8, -8, -8, -8, -8, -8}},
        {[](A& a) { a.srcRoi.x = 20, a.m[0][2] = a.to.at[0][0] = notANumber; }, {-56, -56, -58, -56, -56, -56, -58, 29, -56, -58}},
        {[](A& a) { a.srcRoi.x = 20, a.m[1][0] = 4, a.from.at[0][0] = 19; }, {-56, -56, -58, -56, -56, -56, -58, 29, -56, -58}},
        {[](A& a) { a.m[1][2] = a.from.at[0][0] = -infinity; }, {-56, -56, -58, -56, -56, -56, -58, -56, -56, -58}},
        {[](A& a) { a.srcRoi.y = 8; }, {29, 29, 29, 29, 29, 29, 29, 29, 29, 29}},
        {[](A& a) { a.srcRoi.y = 7, a.m[1][2] = 2; }, {-57, -56, 30, -57, -57, 0, 0, -57, 0, 0}},
        {[](A& a) {
             a.dstRoi = {50, 2, 30, 10};
         },
         {30, 30, 30, 30, 30, 30, 30, 30, 30, 30}},
        {[](A& a) {
             // These corners start at column 20, one past the source's last. The functions that
             // take no source quad don't look at them and succeed.
             a.from = cornersOf({20, 0, 20, 8});
         },
         {0, 0, 30, 0, 0, 0, 30, 0, 0, 30}},
    };
    for (const auto& each : cases)
        for (int function = 0; function < functions; ++function) {
            Arguments a;
            each.spoil(a);
            EXPECT_EQ(a.call(function), each.status[function]) << "case " << &each - cases << ", function " << function;
            // A status other than 0, be it negative or positive, must leave the destination
            // untouched.
            EXPECT_FALSE(each.status[function] && a.wrote()) << "case " << &each - cases << ", function " << function;
        }
}

TEST(Warps, SmoothEdgesOnlyForwardAndOfWholeQuads)
{
    for (const bool whole : {true, false})
        for (int function = 0; function < functions; ++function) {
            Arguments plain, smoothed;
            smoothed.interpolation |= smooth;
            // With 19 columns the region cuts off the source quad, which still spans 20. The quad
            // functions then smooth nothing, while the forward ones by coefficients still do. An
            // overhang of 1e-9 must not count as such a cut.
            plain.srcRoi.width = smoothed.srcRoi.width = whole ? 20 : 19;
            plain.from.at[0][0] = smoothed.from.at[0][0] = -1e-9;  // as computed corners are
            ASSERT_EQ(plain.call(function), StatusOk);
            ASSERT_EQ(smoothed.call(function), StatusOk);
            const bool back = function == affineBack || function == perspectiveBack || function == bilinearBack;
            const bool quads = function == affineQuad || function == perspectiveQuad || function == bilinearQuad;
            EXPECT_EQ(bool(identical(plain.dst, smoothed.dst)), back || (quads && !whole)) << "function " << function;
        }
}

TEST(Warps, AbsurdNumbersStayWithinTheImages)
{
    Random random;
    const Arguments usual;
    Arguments a;
    int warped = 0;
    for (int turn = 0; turn < 6000; ++turn) {
        std::memcpy(a.m, usual.m, sizeof a.m);
        a.from = Scene::quadAbout(a.srcRoi, 0.1, random);
        a.to = Scene::quadAbout(a.dstRoi, 0.3, random);
        for (double& term : a.product) term = random.between(0, 2) ? random.real(-0.01, 0.01) : absurd(random);
        for (int spoilt = random.between(1, 3); spoilt > 0; --spoilt) {
            // One matrix entry and one corner coordinate are spoilt per round. For i = 8 the
            // corner index wraps around, 8 / 2 % 4 = 0, and stays in range.
            const int i = random.between(0, 8);
            a.m[i / 3][i % 3] = absurd(random);
            (random.between(0, 1) ? a.from : a.to).at[i / 2 % 4][i % 2] = absurd(random);
        }
        // Leaves a determinant of 1.5e-10 times m[0][1] * m[1][0], on the verge of a matrix that
        // can't be inverted.
        if (turn % 7 == 0) a.m[1][1] = a.m[0][1] * a.m[1][0] / a.m[0][0] * (1 + 1.5e-10);
        if (turn % 3 == 0) {
            const double scale = absurd(random);
            // Stretches or flattens the quad along one axis, down to a line when the scale is 0.
            for (auto& corner : a.to.at) corner[turn % 2] = (corner[turn % 2] - 7) * scale;
        }
        a.interpolation = random.oneOf({nearest, linear, lagrange}) | smooth;
        warped += a.call(turn % functions) == StatusOk;

        // A NaN can only have come from around the source.
        for (int i = 0; turn % 50 == 49 && i < 90 * 14; ++i) {
            const double value = a.dst.at(i % 90, i / 90);
            // The destination isn't cleared between turns, so a stray write outside its region by
            // an earlier turn still shows here.
            ASSERT_TRUE(contains(a.dstRoi, {1.0 * (i % 90), 1.0 * (i / 90)}) ? !std::isnan(value) : value == 0)
                << "turn " << turn << ", pixel " << i;
        }
    }
    // Without this the test would also pass if nearly all calls were refused and nothing was
    // warped.
    EXPECT_GT(warped, 1000);
}
