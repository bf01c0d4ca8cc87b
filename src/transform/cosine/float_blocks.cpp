/// The cosine transform of 8 x 8 floats: one pass down the columns and one along the rows, each with a line in every lane.
#include "transform/cosine/float_blocks.hpp"

#include <qrai/transform/dct8x8.h>

#include "core/entry.hpp"
#include "core/vector_rows.hpp"

#include <array>
#include <numbers>

namespace qrai::dct {
namespace {

using std::numbers::sqrt2;
using Doubles = Vector<double>;
using Line = std::array<Doubles, 8>;

// ---------------------------------------------------------------------------------------------------------------------
// Passes. Each leaves sqrt(8) times the orthonormal transform, so that frequency 0 is a plain sum.
// ---------------------------------------------------------------------------------------------------------------------

/// A reflection of the plane, which is its own inverse, and a factor.
struct Reflection {
    // Both are the cosine and sine of one angle times a common factor f, so applying the
    // reflection twice returns the input times f * f.
    double cosine, sine;

    QRAI_INLINE std::array<Doubles, 2> operator()(Doubles a, Doubles b) const { return {cosine * a + sine * b, sine * a - cosine * b}; }
};

// One angle serves two frequencies, as sin(pi/16) = cos(7 pi/16). Here f is 1.
constexpr Reflection of1And7{0.9807852804032304, 0.19509032201612828};                 // pi/16
// Here f is sqrt(2): there and back doubles the values, as y[0] + y[4] does in inverse.
constexpr Reflection of2And6{sqrt2 * 0.9238795325112867, sqrt2 * 0.3826834323650898};  // 2 pi/16
constexpr Reflection of3And5{0.8314696123025452, 0.5555702330196022};                  // 3 pi/16

// Sums of mirrored values give the even frequencies, their differences the odd ones.
QRAI_INLINE Line forward(const Line& x)
{
    const Doubles s0 = x[0] + x[7], s1 = x[1] + x[6], s2 = x[2] + x[5], s3 = x[3] + x[4];
    const auto [y2, y6] = of2And6(s0 - s3, s1 - s2);

    const Doubles d1 = x[1] - x[6], d2 = x[2] - x[5];
    // As cos(pi/16) + sin(pi/16) = sqrt(2) cos(3 pi/16), a difference that enters both arguments
    // of a reflection gets its weight there. So d1 and d2 need no factor, and only the outermost
    // and innermost differences are multiplied by sqrt(2).
    const Doubles p = sqrt2 * (x[0] - x[7]), r = d1 + d2;
    const Doubles q = sqrt2 * (x[3] - x[4]), s = d1 - d2;
    const auto [y1, y7] = of1And7(p + r, s + q);
    const auto [y3, y5] = of3And5(p - r, s - q);
    // Frequency 4 needs no multiplication, because sqrt(2) cos(pi/4) = 1.
    return {(s0 + s3) + (s1 + s2), y1, y2, y3, (s0 + s3) - (s1 + s2), y5, y6, y7};
}

/// The same steps backwards.
QRAI_INLINE Line inverse(const Line& y)
{
    const auto [outer, inner] = of2And6(y[2], y[6]);
    const Doubles sum = y[0] + y[4], difference = y[0] - y[4];
    // After forward, sum is 2 (s0 + s3) and outer is 2 (s0 - s3), so s0 returns fourfold.
    const Doubles s0 = sum + outer, s1 = difference + inner, s2 = difference - inner, s3 = sum - outer;

    const auto [a, b] = of1And7(y[1], y[7]);
    const auto [c, d] = of3And5(y[3], y[5]);
    const Doubles r = a - c, s = b + d;
    const Doubles d0 = sqrt2 * (a + c), d1 = r + s, d2 = r - s, d3 = sqrt2 * (b - d);
    // The differences are fourfold too, so a pass there and back multiplies by 8: 4 (x[0] + x[7])
    // + 4 (x[0] - x[7]) = 8 x[0].
    return {s0 + d0, s1 + d1, s2 + d2, s3 + d3, s3 - d3, s2 - d2, s1 - d1, s0 - d0};
}

// ---------------------------------------------------------------------------------------------------------------------
// Blocks
// ---------------------------------------------------------------------------------------------------------------------

/// Row i of dst receives the transform of column i of src, times the scale.
template <auto pass, class Dst, class Src> QRAI_INLINE void columnsToRows(Image<Dst> dst, Image<const Src> src, double scale)
{
    constexpr int lanes = lanesIn<Doubles>;
#pragma GCC unroll 4
    // The images must not overlap: with fewer than 8 lanes, rows are written before the later
    // columns are read.
    for (int column = 0; column < 8; column += lanes) {
        Line line;
        for (int i = 0; i < 8; ++i) line[i] = loadAs<Doubles>(src.row(i) + column);
        line = pass(line);
#pragma GCC unroll 4
        for (int first = 0; first < 8; first += lanes) {
            // Afterwards vector first + i holds the frequencies from first on of column + i, a
            // piece of one destination row.
            transposeLanes(&line[first]);
            for (int i = 0; i < lanes; ++i) store(dst.row(column + i) + first, convertLanes<Dst>(line[first + i] * scale));
        }
    }
}

template <auto pass> QRAI_INLINE void transformBlock(Image<float> dst, Image<const float> src)
{
    // Holding the whole first pass here lets dst be src.
    alignas(Doubles) double memory[64];
    const Image<double> between{memory, 8 * sizeof(double)};
    columnsToRows<pass, double, float>(between, src, 1);
    // The second turn restores the orientation. Two passes leave sqrt(8) * sqrt(8) = 8 times the
    // result, in either direction.
    columnsToRows<pass, float, double>(dst, between, 1. / 8);
}

template <auto transform> StatusCode transformDense(const float* src, float* dst)
{
    if (StatusCode bad = nullPointer(src, dst)) return bad;
    transform({dst, 8 * sizeof(float)}, {src, 8 * sizeof(float)});
    return StatusOk;
}

}  // namespace

// A block of ones becomes 8 in the first pass, 64 in the second, and 8 at frequency 0 after
// scaling.
void forwardBlock(Image<float> dst, Image<const float> src) { transformBlock<forward>(dst, src); }
void inverseBlock(Image<float> dst, Image<const float> src) { transformBlock<inverse>(dst, src); }

}  // namespace qrai::dct

using namespace qrai::dct;

QRAI_ENTRY qraiDCT8x8Fwd_32f_C1(const float* pSrc, float* pDst) { return transformDense<forwardBlock>(pSrc, pDst); }
QRAI_ENTRY qraiDCT8x8Fwd_32f_C1I(float* pSrcDst) { return transformDense<forwardBlock>(pSrcDst, pSrcDst); }
QRAI_ENTRY qraiDCT8x8Inv_32f_C1(const float* pSrc, float* pDst) { return transformDense<inverseBlock>(pSrc, pDst); }
QRAI_ENTRY qraiDCT8x8Inv_32f_C1I(float* pSrcDst) { return transformDense<inverseBlock>(pSrcDst, pSrcDst); }
