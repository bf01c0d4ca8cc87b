/// Sums of windows in doubles, which take longer to load than to multiply.
///
/// So the sums of a tile of some rows and some vectors stay in registers, and a vector of pixels is loaded once for all the
/// rows whose windows cover it. Each sum still grows from 0 in the order of its own window.
#include "filter/sum_tiles.hpp"

#include "core/vector_rows.hpp"

namespace qrai {
namespace {

constexpr int tileRows = 4, tileVectors = 3;  // with the pixels and a weight they fill sixteen registers
constexpr ptrdiff_t tileLength = tileVectors * nativeLanes<double>;

/// A window over pixels of some elements, and its weights.
class Tiles {
public:
    Tiles(Layout layout, RoiSize window, Weights weight) : elements(layout.elements), width(window.width), height(window.height)
    {
        assert(width * height <= mostRingTaps);
        for (ptrdiff_t column = 0; column < width; ++column)
            for (ptrdiff_t row = 0; row < height; ++row) weights[column * height + row] = weight(row, column);
    }

    /// Sums the tile whose first window begins at pixels(0); pixels(row) is the same place further down.
    template <class Pixels, class Sum> [[gnu::flatten]] QRAI_INLINE void sum(Pixels pixels, Image<Sum> sums) const
    {
        using V = Vector<double>;
        V tile[tileRows][tileVectors] = {};
        for (ptrdiff_t row = 0; row < height + tileRows - 1; ++row) {
            const auto* from = pixels(row);
            for (ptrdiff_t tap = row; tap < row + width * height; tap += height, from += elements) {
                V loaded[tileVectors];
                unrolled<tileVectors>([&](auto i) { loaded[i] = opaque(loadAs<V>(from + i * lanesIn<V>)); });
                unrolled<tileRows>([&](auto y) {
                    if (row < y || row >= y + height) return;
                    const V factor = broadcast<V>(weights[tap - y]);
                    unrolled<tileVectors>([&](auto i) { tile[y][i] = fused(factor, loaded[i], tile[y][i]); });
                });
            }
        }
        unrolled<tileRows>(
            [&](auto y) { unrolled<tileVectors>([&](auto i) { store(sums.row(y) + i * lanesIn<V>, convertLanes<Sum>(tile[y][i])); }); });
    }

private:
    ptrdiff_t elements, width, height;
    double weights[mostRingTaps];  // column by column
};

/// In low windows few rows share a pixel, and narrow ones are over before the tile has paid. Products that aren't fused would
/// need one more register.
bool suitsTiles(RoiSize window) { return fuses && window.height >= 3 && window.width >= 2 && window.height <= mostRingTaps / window.width; }

/// Strips have a multiple of this many elements, which are whole tiles and whole pixels on every processor.
constexpr ptrdiff_t stripMultiple = 24, longestStrip = 240;
static_assert(stripMultiple % tileLength == 0 && stripMultiple % pixelPeriod == 0 && longestStrip <= sumsAtOnce);

}  // namespace

bool sumTilesOfFloats(Layout layout, RoiSize roi, RoiSize window, Weights weight, Image<const float> src, Image<float> dst)
{
    const ptrdiff_t length = layout.rowLength(roi.width);
    if (!suitsTiles(window) || layout.keepsAlpha() || roi.height < tileRows || length < tileLength) return false;

    // The last tiles of either direction overlap those before them.
    const Tiles tiles(layout, window, weight);
    for (ptrdiff_t y = 0; y < roi.height; y += tileRows)
        for (ptrdiff_t x = 0; x < length; x += tileLength) {
            const ptrdiff_t top = std::min<ptrdiff_t>(y, roi.height - tileRows), left = std::min(x, length - tileLength);
            tiles.sum([=](ptrdiff_t row) { return src.row(top + row) + left; }, Image<float>{dst.row(top) + left, dst.step});
        }
    return true;
}

bool sumTiles(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<double> load, StoreSums<double> store)
{
    if (!suitsTiles(window)) return false;
    const ptrdiff_t ringRows = window.height + tileRows - 1, overhang = layout.rowLength(window.width - 1);
    const ptrdiff_t length = std::min(longestStrip, (ringLength<double> / ringRows - overhang) / stripMultiple * stripMultiple);
    if (length < std::max(overhang, stripMultiple)) return false;

    // Tiles that reach beyond the image find zeros or earlier pixels in the ring. Their sums there are dropped.
    alignas(64) double ring[ringLength<double>] = {}, sums[tileRows][longestStrip];
    double* rows[mostRingTaps];
    assert(ringRows <= mostRingTaps);
    for (ptrdiff_t row = 0; row < ringRows; ++row) rows[row] = ring + row * (length + overhang);

    const Tiles tiles(layout, window, weight);
    const ptrdiff_t strip = length / layout.elements;
    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t pixels = std::min(strip, roi.width - x);
        for (ptrdiff_t y = 0; y < roi.height; y += tileRows) {
            const ptrdiff_t count = std::min<ptrdiff_t>(tileRows, roi.height - y), kept = y == 0 ? 0 : window.height - 1;
            for (ptrdiff_t row = kept; row < count + window.height - 1; ++row) load(y + row, x, pixels + window.width - 1, rows[row]);
            for (ptrdiff_t i = 0; i < pixels * layout.elements; i += tileLength)
                tiles.sum([&](ptrdiff_t row) { return rows[row] + i; }, Image<double>{sums[0] + i, sizeof sums[0]});
            for (ptrdiff_t row = 0; row < count; ++row) store(y + row, x, pixels, sums[row]);
            std::rotate(rows, rows + tileRows, rows + ringRows);
        }
    }
    return true;
}

}  // namespace qrai
