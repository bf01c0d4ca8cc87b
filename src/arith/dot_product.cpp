/// Dot products of two images, and weighted sums of rows.
#include <qrai/arith/dot_product.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

#include <cmath>

namespace qrai {
namespace {

/// Adds the products of 8-bit and 16-bit elements as integers, which is faster. While a double would hold every sum exactly
/// the result is that of adding doubles one by one; the rows from there on are left. Returns the first of them.
template <class T> int addExactly(Layout layout, Image<const T> src1, Image<const T> src2, RoiSize roi, ByChannel<double>& total)
{
    using Product = std::conditional_t<sizeof(T) == 1, std::conditional_t<std::is_signed_v<T>, int16_t, uint16_t>,
                                       std::conditional_t<std::is_signed_v<T>, int32_t, uint32_t>>;
    const auto product = [](int, T x, T y) { return static_cast<Product>(Product{x} * Product{y}); };
    const double mostInRow = std::ldexp(roi.width, 16 * int{sizeof(T)});
    for (int y = 0;;) {
        const double largest = std::max({std::abs(total[0]), std::abs(total[1]), std::abs(total[2]), std::abs(total[3])});
        const int rows = static_cast<int>(std::min<double>(roi.height - y, (0x1p53 - largest) / mostInRow));
        if (rows < 1) return y;
        const auto sum =
            sums(layout, {roi.width, rows}, product, Image<const T>{src1.row(y), src1.step}, Image<const T>{src2.row(y), src2.step});
        for (int c = 0; c < 4; ++c) total[c] += sum[c];
        y += rows;
    }
}

template <class T> StatusCode dotProduct(Layout layout, Image<const T> src1, Image<const T> src2, RoiSize roi, double* pDp)
{
    const bool zeroStep = src1.step == 0 || src2.step == 0;
    if (StatusCode bad = firstOf(nullPointer(src1, src2, pDp), badSize(roi), onlyIf(zeroStep, StatusBadSize))) return bad;
    ByChannel<double> total{};
    int y = 0;
    if constexpr (sizeof(T) <= 2) y = addExactly(layout, src1, src2, roi, total);

    const auto product = [](int, T x, T y) { return static_cast<double>(x) * static_cast<double>(y); };
    const ptrdiff_t length = layout.rowLength(roi.width);
    for (; y < roi.height; ++y) {
        if (layout.elements == 1) foldRow<1>(total.data(), length, Plus{}, product, src1.row(y), src2.row(y));
        else if (layout.elements == 3) foldRow<3>(total.data(), length, Plus{}, product, src1.row(y), src2.row(y));
        else foldRow<4>(total.data(), length, Plus{}, product, src1.row(y), src2.row(y));
    }
    std::copy_n(total.data(), layout.processed, pDp);
    return StatusOk;
}

/// The running sum has the type of the rows: floats are rounded after every row.
template <class T> StatusCode weightedSum(const T* const* rows, const T* weights, int count, T* dst, int length)
{
    if (StatusCode bad = firstOf(nullPointer(rows, weights, dst), badSize(length), badSize(count))) return bad;
    if (StatusCode bad = nullPointerAmong(rows, count)) return bad;
    // A first weight of 0 is 0 in floats, even where the row holds no numbers.
    const bool nothing = std::is_same_v<T, float> && weights[0] == 0;
    for (ptrdiff_t j = 0; j < length; ++j) dst[j] = nothing ? T{0} : static_cast<T>(rows[0][j] * double{weights[0]});
    for (int i = 1; i < count; ++i) {
        const T* const row = rows[i];
        const double weight = weights[i];
        for (ptrdiff_t j = 0; j < length; ++j) dst[j] = static_cast<T>(row[j] * weight + dst[j]);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define DOT_PRODUCT(hint, tag, layout) \
    QRAI_ENTRY qraiDotProd_##tag##64f_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, RoiSize roiSize, \
                                                  double* pDp hint()) \
    { \
        return dotProduct<t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, roiSize, pDp); \
    }

C1_C3_C4_AC4(DOT_PRODUCT, NO_HINT, 8u)
C1_C3_C4_AC4(DOT_PRODUCT, NO_HINT, 8s)
C1_C3_C4_AC4(DOT_PRODUCT, NO_HINT, 16u)
C1_C3_C4_AC4(DOT_PRODUCT, NO_HINT, 16s)
C1_C3_C4_AC4(DOT_PRODUCT, NO_HINT, 32u)
C1_C3_C4_AC4(DOT_PRODUCT, NO_HINT, 32s)
C1_C3_C4_AC4(DOT_PRODUCT, HINT, 32f)

#define WEIGHTED_SUM(tag) \
    QRAI_ENTRY qraiDotProdCol_##tag##_L2(const t_##tag* const* ppSrcRow, const t_##tag* pWeight, int numRows, t_##tag* pDst, int len) \
    { \
        return weightedSum(ppSrcRow, pWeight, numRows, pDst, len); \
    }

WEIGHTED_SUM(32f)
WEIGHTED_SUM(64f)
