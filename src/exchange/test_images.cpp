/// Synthetic images, computed from nothing but the places of their pixels.
#include <qrai/exchange/test_images.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "core/trigonometry.hpp"

namespace qrai {
namespace {

/// Sets all channels of each pixel to value(x, y).
template <class T, class Value> void draw(Layout layout, RoiSize roi, Image<T> dst, Value value)
{
    T block[blockLength];
    // The column counter below has 64 bits because adding blockLength to it near the top of an int
    // would overflow.
    for (int y = 0; y < roi.height; ++y)
        for (int64_t from = 0; from < roi.width; from += blockLength) {
            const int first = static_cast<int>(from), count = std::min<int>(blockLength, roi.width - first);
            T* const pixels = dst.row(y) + ptrdiff_t{first} * layout.elements;
            // With one element a pixel, the values go straight to the image; otherwise they are
            // computed once per pixel in block and then spread over the channels.
            T* const values = layout.elements == 1 ? pixels : block;
            for (int i = 0; i < count; ++i) values[i] = value(first + i, y);
            // Only the processed channels are filled, so an element of the pixel beyond them keeps
            // what it held.
            if (values == block)
                for (ptrdiff_t i = 0; i < count; ++i) std::fill_n(pixels + i * layout.elements, layout.processed, block[i]);
        }
}

template <class T> StatusCode jaehne(Layout layout, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(dst), badStep(dst), badSize(roi))) return bad;
    // Just short of one more than the highest value, so that nothing has to be saturated.
    constexpr bool isFloat = std::is_same_v<T, float>;
    constexpr double amplitude = isFloat ? 0.49999 : sizeof(T) == 1 ? 127.99999 : sizeof(T) == 2 ? 32767.99999 : 2147483647.99999;
    // Moves the sine from -1..1 to 0..2 for types that start at 0. For 8u the top is 2 *
    // 127.99999, which the cast cuts to 255; for 8s, without the lift, the values run from -127 to
    // 127.
    constexpr int lift = isFloat || std::is_unsigned_v<T> ? 1 : 0;
    // The centre lies between two pixels if a side is even: 1.5 for a width of 4, 2 for a width of
    // 5. Mirrored pixels are thus equally far from it.
    const double centreX = 0.5 * (roi.width - 1), centreY = 0.5 * (roi.height - 1), period = 4.0 * roi.height;

    // The upper left quarter tells the rest, as long as no row overwrites a part of the one before.
    const bool symmetric = !rowsOverlap(layout, dst, roi.width);
    // Rounds up, so that the middle column or row of an odd side is drawn too: 3 of 5, 2 of 4.
    const RoiSize drawn = symmetric ? RoiSize{roi.width - roi.width / 2, roi.height - roi.height / 2} : roi;
    draw(layout, drawn, dst, [=](int x, int y) {
        const double right = x - centreX, down = y - centreY;
        // The phase grows with the squared distance, so the rings get narrower outwards. At half
        // the height from the centre, one wave takes about 4 pixels.
        return static_cast<T>((sine((right * right + down * down) * 6.283185307179586 / period) + lift) * amplitude);
    });
    // With a width of 5, columns 3 and 4 are copied from 1 and 0. If the whole region was drawn,
    // neither this loop nor the next has anything to do.
    for (ptrdiff_t y = 0; y < drawn.height; ++y)
        for (ptrdiff_t x = drawn.width; x < roi.width; ++x)
            copyPixels(layout, dst.row(y) + x * layout.elements, dst.row(y) + (roi.width - 1 - x) * layout.elements, 1);
    // Comes after the columns, since it copies whole rows and needs their right halves finished.
    for (ptrdiff_t y = drawn.height; y < roi.height; ++y) copyPixels(layout, dst.row(y), dst.row(roi.height - 1 - y), roi.width);
    return StatusOk;
}

template <class T> StatusCode ramp(Layout layout, Image<T> dst, RoiSize roi, double offset, double slope, int axis)
{
    if (StatusCode bad = firstOf(nullPointer(dst), badStep(dst), badSize(roi))) return bad;
    // Takes the function that turns a pixel's place into the number that slope multiplies, so that
    // the axes share one drawing loop.
    const auto along = [&](auto place) {
        draw(layout, roi, wholeElements(dst), [=](int x, int y) {
            const double value = place(x, y) * slope + offset;
            if constexpr (std::is_same_v<T, float>) return static_cast<float>(value);
            else return toInteger<T, RoundModeAway>(value);
        });
    };
    if (axis == RampAxisHorizontal) along([](double x, double) { return x; });
    if (axis == RampAxisVertical) along([](double, double y) { return y; });
    // The places arrive as doubles, so the product can't overflow an int. It is 0 along the first
    // row and the first column, where only offset remains.
    if (axis == RampAxisBoth) along([](double x, double y) { return x * y; });
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define TEST_IMAGES(tag, layout) \
    QRAI_ENTRY qraiImageJaehne_##tag##_##layout##R(t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return jaehne<t_##tag>(layout, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiImageRamp_##tag##_##layout##R(t_##tag* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis) \
    { \
        return ramp<t_##tag>(layout, {pDst, dstStep}, roiSize, offset, slope, axis); \
    }

C1_C3_C4_AC4(TEST_IMAGES, 8u)
C1_C3_C4_AC4(TEST_IMAGES, 8s)
C1_C3_C4_AC4(TEST_IMAGES, 16u)
C1_C3_C4_AC4(TEST_IMAGES, 16s)
C1_C3_C4_AC4(TEST_IMAGES, 32s)
C1_C3_C4_AC4(TEST_IMAGES, 32f)
