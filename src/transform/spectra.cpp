/// Products of packed spectra.
#include <qrai/transform/spectra.h>

#include "core/complex.hpp"
#include "core/entry.hpp"
#include "core/rows.hpp"
#include "core/vector.hpp"
#include "transform/packed.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The products of two real and of two complex values
// ---------------------------------------------------------------------------------------------------------------------

template <class T> struct Parts {
    T re, im;
};

template <bool conjugated> struct FloatProduct {
    // A real number is its own conjugate, so conjugated makes no difference here.
    float operator()(float x, float y) const { return x * y; }
    Parts<float> operator()(Parts<float> x, Parts<float> y) const
    {
        // The second operand is the one conjugated: 1 + 2i times the conjugate of 3 + 4i is 11 +
        // 2i, but the other way round it would be 11 - 2i. In double the products of floats are
        // exact, and rounding to float comes last.
        const Complex64f exact = product({x.re, x.im}, {y.re, conjugated ? -y.im : y.im});
        return {static_cast<float>(exact.re), static_cast<float>(exact.im)};
    }
};

/// Exact products times 2^-scale, rounded down and saturated.
template <class T> class IntegerProduct {
    using Exact = std::conditional_t<sizeof(T) == 2, int32_t, int64_t>;
    using Wrapping = std::make_unsigned_t<Exact>;
    // The width of a factor. A product is computed in twice as many bits.
    static constexpr int bits = CHAR_BIT * sizeof(T);

public:
    // The limits keep each shift defined and change no result. A shift down by 2 * bits - 1 leaves
    // just 0 or -1, as any larger one would, and a shift up by bits already saturates all but 0.
    // The one value beyond Exact is 2^(2 * bits - 1), which fits Wrapping: for 16 bits and a scale
    // of 20, largest is 2^31 >> 20 = 2048. From a scale of 2 * bits on it is less than 1, and so
    // 0.
    explicit IntegerProduct(int scale)
        : down(std::clamp(scale, 0, 2 * bits - 1)), up(-std::clamp(scale, -bits, 0)),
          largest(scale < 2 * bits ? saturate<T>(static_cast<Wrapping>(lowest<Exact>) >> down) : 0)
    {
    }

    T operator()(T x, T y) const { return scaled(Exact{x} * y); }
    Parts<T> operator()(Parts<T> x, Parts<T> y) const
    {
        const Exact a = x.re, b = x.im;
        // Two products of lowest values add up to one more than Exact can hold, so the sum is
        // taken in unsigned numbers, where it may wrap. No other operands give lowest<Exact>: the
        // smallest true sum for 16 bits is -2^31 + 2^16. The real part can't overflow, because its
        // two products can't both reach that extreme with the signs it needs.
        const Exact im = static_cast<Exact>(static_cast<Wrapping>(a * y.im) + static_cast<Wrapping>(b * y.re));
        return {scaled(a * y.re - b * y.im), im == lowest<Exact> ? largest : scaled(im)};
    }

private:
    // The inner saturation leaves room for the shift up, and loses nothing, as a value beyond T
    // would only move further out. The shift down rounds toward minus infinity: -5 with a scale of
    // 1 gives -3. With a scale of -2, 10000 becomes 40000 and saturates to 32767 for 16 bits.
    T scaled(Exact exact) const { return saturate<T>(Exact{saturate<T>(exact >> down)} << up); }

    // The order of these members matters: largest is computed from down, which must be initialized
    // before it.
    int down, up;  // one of them is 0
    T largest;     // the result for the one imaginary part that wraps: that of four lowest values
};

// ---------------------------------------------------------------------------------------------------------------------
// The pairs of columns in a row: a pixel of real parts, then one of imaginary parts
// ---------------------------------------------------------------------------------------------------------------------

template <Layout layout, class T, class Multiply>
void multiplyPairs(ptrdiff_t count, T* dst, const T* x, const T* y, const Multiply multiply)
{
    constexpr int apart = layout.elements;
    for (ptrdiff_t k = 0; k < count; ++k)
        for (ptrdiff_t c = 0; c < layout.processed; ++c) {
            // With three channels, channel 1 of pair 2 has its real part at 13 and its imaginary
            // part at 16. Channels that the layout holds but doesn't process are skipped, and keep
            // their values in dst.
            const ptrdiff_t i = 2 * apart * k + c;
            // Both parts are computed before either is stored, so that dst may be one of the
            // sources.
            const Parts<T> result = multiply(Parts<T>{x[i], x[i + apart]}, Parts<T>{y[i], y[i + apart]});
            dst[i] = result.re;
            dst[i + apart] = result.im;
        }
}

/// How many of the pairs can be read with a pixel as a vector of four. One of three channels reaches into the next pixel, which
/// the last pair may not have.
ptrdiff_t pairsOfVectors(Layout layout, ptrdiff_t count) { return layout == C3 ? std::max<ptrdiff_t>(count - 1, 0) : count; }

/// The same for floats, as many of the first pairs as suit whole vectors; returns how many. The bits are the same because
/// products of floats are exact in double, and each part is a single sum of two.
template <Layout layout, bool conjugated>
ptrdiff_t multiplyVectors(ptrdiff_t count, float* dst, const float* x, const float* y, FloatProduct<conjugated>)
{
    using Doubles = Vector<double, layout == C1 ? nativeLanes<double> : C4.elements>;
    const auto doubles = [](const float* from) { return convertLanes<double>(load<Vector<float, lanesIn<Doubles>>>(from)); };
    constexpr double sign = conjugated ? -1 : 1;

    if constexpr (layout == C1) {
        // The parts stay side by side.
        const Doubles signs = spread<lanesIn<Doubles>>([](auto... i) { return Doubles{(i % 2 ? sign : -sign)...}; });
        // A vector has an even number of lanes, so this cuts between pairs. With four lanes, 7
        // pairs are 14 reals, of which 12 are done here and one pair is left to multiplyPairs().
        const ptrdiff_t length = 2 * count - 2 * count % lanesIn<Doubles>;
        for (ptrdiff_t i = 0; i < length; i += lanesIn<Doubles>) {
            const Doubles first = doubles(x + i), swapped = shuffle(first, [](int lane) { return lane ^ 1; });
            const Doubles second = doubles(y + i);
            const Doubles re = shuffle(second, [](int lane) { return lane & ~1; }), im = shuffle(second, [](int lane) { return lane | 1; });
            // The fused sum has the same bits as separate operations, because the product that it
            // doesn't round was exact anyway.
            store(dst + i, convertLanes<float>(fused(first, re, swapped * im * signs)));
        }
        return length / 2;
    } else {
        constexpr int apart = layout.elements;
        const ptrdiff_t pairs = pairsOfVectors(layout, count);
        for (ptrdiff_t i = 0; i < 2 * apart * pairs; i += 2 * apart) {
            // All four pixels are loaded before anything is stored, which in-place calls need. The
            // sign on d alone conjugates the second factor.
            const Doubles a = doubles(x + i), b = doubles(x + i + apart), c = doubles(y + i), d = doubles(y + i + apart) * sign;
            const auto re = convertLanes<float>(a * c - b * d), im = convertLanes<float>(a * d + b * c);
            if constexpr (layout == C3) {
                // The real parts may reach into the imaginary ones, which follow. In place, a masked store of those would hold up
                // the next loads.
                store(dst + i, re);
                // Must follow the store of the real parts, whose fourth lane has just spilled into
                // the first imaginary part. It writes three floats and no more, since the next
                // pair has not been read yet.
                moveFew<layout.processed * sizeof(float)>(dst + i + apart, &im);
            } else {
                // The count keeps a channel that isn't processed as it was in dst.
                store(dst + i, re, layout.processed);
                store(dst + i + apart, im, layout.processed);
            }
        }
        return pairs;
    }
}

/// And for integers. Of several channels, the loop only becomes vector code once real and imaginary parts lie in rows of their own.
template <Layout layout, class T>
ptrdiff_t multiplyVectors(ptrdiff_t count, T* dst, const T* x, const T* y, const IntegerProduct<T> multiply)
{
    using Pixel = Vector<T, C4.elements>;
    constexpr ptrdiff_t apart = layout.elements, blockPairs = 64, room = blockPairs * C4.elements;
    alignas(vectorBytes) T xRe[room], xIm[room], yRe[room], yIm[room];

    // For one channel nothing is done here, and multiplyPairs() takes the whole row.
    const ptrdiff_t pairs = layout == C1 ? 0 : pairsOfVectors(layout, count);
    for (ptrdiff_t first = 0; first < pairs; first += blockPairs) {
        const ptrdiff_t length = std::min(blockPairs, pairs - first) * apart, offset = 2 * apart * first;
        for (ptrdiff_t i = 0; i < length; i += apart) {
            // Loads and stores move four values even where a pixel has three. The surplus one is
            // overwritten by the next pixel, so i must ascend, and after the last pixel it still
            // fits: the arrays have room for four values a pair.
            store(xRe + i, load<Pixel>(x + offset + 2 * i));
            store(xIm + i, load<Pixel>(x + offset + 2 * i + apart));
            store(yRe + i, load<Pixel>(y + offset + 2 * i));
            store(yIm + i, load<Pixel>(y + offset + 2 * i + apart));
        }
        for (ptrdiff_t i = 0; i < length; ++i) {
            const Parts<T> result = multiply(Parts<T>{xRe[i], xIm[i]}, Parts<T>{yRe[i], yIm[i]});
            // The results replace the copies of y, not y itself. A fourth channel that isn't
            // processed is multiplied too, which keeps the loop simple, but is left out when the
            // results are copied to dst.
            yRe[i] = result.re;
            yIm[i] = result.im;
        }
        for (ptrdiff_t i = 0; i < length; i += apart) {
            moveFew<layout.processed * sizeof(T)>(dst + offset + 2 * i, yRe + i);
            moveFew<layout.processed * sizeof(T)>(dst + offset + 2 * i + apart, yIm + i);
        }
    }
    return pairs;
}

// ---------------------------------------------------------------------------------------------------------------------
// Spectra
// ---------------------------------------------------------------------------------------------------------------------

template <Layout layout, class T, class Multiply>
StatusCode multiplyPacked(Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, Multiply multiply)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badStep(src1, src2, dst), badSize(roi))) return bad;
    const auto edge = [&](EdgeValue value) {
        for (int c = 0; c < layout.processed; ++c) {
            const ptrdiff_t i = value.column * layout.elements + c;
            const auto parts = [&](Image<const T> src) { return Parts<T>{src.row(value.reRow)[i], src.row(value.imRow)[i]}; };
            // The values without an imaginary part are those where u is 0 or half the width and v
            // is 0 or half the height. Here parts() reads the same number twice, so a complex
            // product would be wrong: 3 and 2 would give (3 + 3i)(2 + 2i) = 12i instead of 6.
            if (value.isReal()) {
                dst.row(value.reRow)[i] = multiply(parts(src1).re, parts(src2).re);
            } else {
                const Parts<T> result = multiply(parts(src1), parts(src2));
                dst.row(value.reRow)[i] = result.re;
                dst.row(value.imRow)[i] = result.im;
            }
        }
    };
    const auto pairs = [&](ptrdiff_t y) {
        // Pair k starts at column 1 + 2 k, behind the first column, which belongs to edge().
        const auto pair = [y](auto image, ptrdiff_t k) { return image.row(y) + (1 + 2 * k) * layout.elements; };
        // The type of multiply selects the overload for floats or for integers. What it leaves,
        // the end of the row or all of it, is done one value at a time from pair done on.
        const ptrdiff_t done = multiplyVectors<layout>(columnPairs(roi), pair(dst, 0), pair(src1, 0), pair(src2, 0), multiply);
        multiplyPairs<layout>(columnPairs(roi) - done, pair(dst, done), pair(src1, done), pair(src2, done), multiply);
    };
    // Columns of edge() and of pairs() don't overlap, and each value depends on those at its own
    // place alone. So the walk may write over a source.
    walkPacked(roi, edge, pairs);
    return StatusOk;
}

using MulPack = FloatProduct<false>;
using MulPackConj = FloatProduct<true>;

}  // namespace
}  // namespace qrai

using namespace qrai;

// The name serves twice, in that of the function and as the type of the product. In place, pSrcDst
// is the second factor, and so the one that MulPackConj conjugates.
#define PRODUCT(name, layout) \
    QRAI_ENTRY qrai##name##_32f_##layout##R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, \
                                            RoiSize roiSize) \
    { \
        return multiplyPacked<layout, float>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, name()); \
    } \
    QRAI_ENTRY qrai##name##_32f_##layout##IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return multiplyPacked<layout, float>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, name()); \
    }

// The shifts and the wrapped result are worked out once a call, when the product is constructed,
// not for each pixel.
#define SCALED_PRODUCT(tag, layout) \
    QRAI_ENTRY qraiMulPack_##tag##_##layout##RSfs(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                                  int dstStep, RoiSize roiSize, int scaleFactor) \
    { \
        return multiplyPacked<layout, t_##tag>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, \
                                               IntegerProduct<t_##tag>(scaleFactor)); \
    } \
    QRAI_ENTRY qraiMulPack_##tag##_##layout##IRSfs(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, \
                                                   int scaleFactor) \
    { \
        return multiplyPacked<layout, t_##tag>({pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, \
                                               IntegerProduct<t_##tag>(scaleFactor)); \
    }

C1_C3_C4_AC4(PRODUCT, MulPack)
C1_C3_C4_AC4(PRODUCT, MulPackConj)
C1_C3_C4_AC4(SCALED_PRODUCT, 16s)
C1_C3_C4_AC4(SCALED_PRODUCT, 32s)
