/// Comparisons of an image with another one or with constants, which write a mask of one byte for each pixel.
#include <qrai/stats/compare.h>

#include "core/entry.hpp"
#include "core/rows.hpp"

#include <cmath>
#include <functional>

namespace qrai {
namespace {

/// Compares elements: 255 where a relation holds, 0 elsewhere.
template <class T> using Test = FunctionRef<void(ptrdiff_t count, uint8_t* mask, const T* a, const T* b)>;

// Count is in elements, not pixels, so a block of 10 pixels with three channels comes in as 30.
template <class T, class Relation> void testElements(ptrdiff_t count, uint8_t* mask, const T* a, const T* b, Relation holds)
{
    for (ptrdiff_t i = 0; i < count; ++i) mask[i] = holds(a[i], b[i]) ? 255 : 0;
}

// Wraps a standard relation in a plain function, so that pointers to all of them have one type and
// fit into one table.
template <class T, class Relation> void testRelation(ptrdiff_t count, uint8_t* mask, const T* a, const T* b)
{
    testElements(count, mask, a, b, Relation());
}

/// Calls use(test) with the test that a function is asked for: a CompareOp, or equality within a tolerance.
template <class T, class Use> StatusCode withTest(int compareOp, Use use)
{
    // The operation itself is the index into this table, so the entries have to keep the order of
    // the CompareOp values.
    static constexpr void (*tests[])(ptrdiff_t, uint8_t*, const T*, const T*) = {
        testRelation<T, std::less<T>>,          testRelation<T, std::less_equal<T>>, testRelation<T, std::equal_to<T>>,
        testRelation<T, std::greater_equal<T>>, testRelation<T, std::greater<T>>,
    };
    // An unknown operation is no error: the call does nothing.
    if (compareOp >= CompareOpLess && compareOp <= CompareOpGreater) use(tests[compareOp]);
    return StatusOk;
}

// Chosen when the criterion is a float; an int goes to the table of relations above.
template <class T, class Use> StatusCode withTest(float tolerance, Use use)
{
    // A NaN isn't below zero and gets past this check. Nothing is then within the tolerance, and
    // the mask becomes 0 throughout.
    if (tolerance < 0) return StatusEpsilonNegative;
    // This lambda is a temporary that ends with the call, so use has to be done with the test when
    // it returns.
    use([=](ptrdiff_t count, uint8_t* mask, const T* a, const T* b) {
        // Elements are widened to double before they are subtracted. A NaN is never within the
        // tolerance, and neither are two equal infinities, as their difference is a NaN.
        testElements(count, mask, a, b, [=](double x, double y) { return std::abs(x - y) <= tolerance; });
    });
    return StatusOk;
}

/// A pixel passes when all its channels do.
[[gnu::noinline]] void joinChannels(Layout layout, ptrdiff_t count, uint8_t* mask, const uint8_t* channels)
{
    // Each byte is 0 or 255, so the bitwise AND is 255 only when all three are: 255 & 0 & 255
    // gives 0.
    if (layout.elements == 3) {
        for (ptrdiff_t i = 0; i < count; ++i) mask[i] = channels[3 * i] & channels[3 * i + 1] & channels[3 * i + 2];
    } else {
        // On a little-endian machine the top byte is the fourth channel. Where alpha is to be
        // ignored, it is forced to pass: the bytes 255, 255, 255, 0 read as 0x00FFFFFF, become
        // 0xFFFFFFFF and give 255.
        const uint32_t ignored = layout.keepsAlpha() ? 0xFF000000 : 0;
        for (ptrdiff_t i = 0; i < count; ++i) {
            uint32_t pixel;
            // The bytes are copied because a byte buffer may not be read through a uint32_t
            // pointer.
            std::memcpy(&pixel, channels + 4 * i, 4);
            mask[i] = (pixel | ignored) == UINT32_MAX ? 255 : 0;
        }
    }
}

/// Tests the elements of each row y, from any element x on, against those that begin at other(x, y).
template <class T>
void writeMask(Layout layout, RoiSize roi, Image<uint8_t> dst, Test<T> test, Image<const T> src,
               FunctionRef<const T*(ptrdiff_t x, ptrdiff_t y)> other)
{
    uint8_t channels[blockLength];
    // The division rounds down, so a block holds whole pixels only and its elements never outgrow
    // the buffer.
    const ptrdiff_t blockWidth = blockLength / layout.elements;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; x += blockWidth) {
            // The last block of a row may be narrower than the others.
            const ptrdiff_t count = std::min(blockWidth, roi.width - x), element = x * layout.elements;
            uint8_t* mask = dst.row(y) + x;
            // With one channel the element results already are the mask and go straight to the
            // destination; otherwise they wait in the buffer to be joined.
            test(count * layout.elements, layout == C1 ? mask : channels, src.row(y) + element, other(element, y));
            if (layout != C1) joinChannels(layout, count, mask, channels);
        }
}

template <class T, class Criterion>
StatusCode compare(Layout layout, Image<const T> src1, Image<const T> src2, Image<uint8_t> dst, RoiSize roi, Criterion criterion)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badStep(src1, src2, dst), badSize(roi))) return bad;
    return withTest<T>(criterion, [&](Test<T> test) {
        // Here x already counts elements, so it must not be multiplied by the number of channels
        // again.
        writeMask<T>(layout, roi, dst, test, src1, [=](ptrdiff_t x, ptrdiff_t y) { return src2.row(y) + x; });
    });
}

template <class T, class Criterion>
StatusCode compare(Layout layout, Image<const T> src, const T* constants, Image<uint8_t> dst, RoiSize roi, Criterion criterion)
{
    if (StatusCode bad = firstOf(nullPointer(src, constants, dst), badStep(src, dst), badSize(roi))) return bad;
    return withTest<T>(criterion, [&](Test<T> test) {
        // Built inside the callback, so a criterion that is turned down or unknown costs nothing,
        // and alive until writeMask returns.
        const Channels<T> repeated(layout, constants);
        // Each block starts with the first channel of a pixel, so the same run of repeated
        // constants fits them all, whatever the position.
        writeMask<T>(layout, roi, dst, test, src, [&](ptrdiff_t, ptrdiff_t) { return repeated.begin(); });
    });
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define FORMS(operation, tag, layout, Criterion) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, \
                                                     uint8_t* pDst, int dstStep, RoiSize roiSize, Criterion criterion) \
    { \
        return compare<t_##tag>(layout, {pSrc1, src1Step}, Image<const t_##tag>{pSrc2, src2Step}, {pDst, dstStep}, roiSize, criterion); \
    } \
    QRAI_ENTRY qrai##operation##C_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, PerChannel<layout, t_##tag> value, uint8_t* pDst, \
                                                      int dstStep, RoiSize roiSize, Criterion criterion) \
    { \
        return compare<t_##tag>(layout, {pSrc, srcStep}, constants(value), {pDst, dstStep}, roiSize, criterion); \
    }
#define RELATION(tag, layout) FORMS(Compare, tag, layout, int)
#define TOLERANCE(tag, layout) FORMS(CompareEqualEps, tag, layout, float)

C1_C3_C4_AC4(RELATION, 8u)
C1_C3_C4_AC4(RELATION, 16u)
C1_C3_C4_AC4(RELATION, 16s)
C1_C3_C4_AC4(RELATION, 32f)
C1_C3_C4_AC4(TOLERANCE, 32f)
