/// Sums of windows in doubles or in pairs, which take longer to load than to multiply.
///
/// So the sums of a tile of some rows and some vectors stay in registers, and a vector of pixels is loaded once for all the
/// rows whose windows cover it. Each sum still grows from 0 in the order of its own window.
#include "filter/linear/sum_tiles.hpp"

#include "core/vector_rows.hpp"

namespace qrai {
namespace {

/// A tile with its pixels, a weight, and for pairs a product, fits sixteen registers. Strips have a multiple of some elements,
/// which are whole tiles and whole pixels on every processor.
template <class Work> struct TileShape;
template <> struct TileShape<double> {
    static constexpr int rows = 4, vectors = 3, columnsPerTap = 1;
    static constexpr ptrdiff_t stripMultiple = pixelPeriod, longestStrip = 240;
};
template <> struct TileShape<Pair> {
    static constexpr int rows = 2, vectors = 4, columnsPerTap = 2;
    static constexpr ptrdiff_t stripMultiple = 64, longestStrip = sumsAtOnce;
};

template <class Work> constexpr ptrdiff_t lengthOfTile = TileShape<Work>::vectors* nativeLanes<Work>;
template <class Work> constexpr bool isPair = std::is_same_v<Work, Pair>;

template <class V> QRAI_INLINE V addProducts(V sums, V weights, V pixels)
{
    if constexpr (isPair<LaneOf<V>>) return sums + multiplyAddPairs(asLanesOf<int16_t>(weights), asLanesOf<int16_t>(pixels));
    else return fused(weights, pixels, sums);
}

/// A window over pixels of some elements, and its weights.
template <class Work> class Tiles {
public:
    Tiles(Layout layout, RoiSize window, Weights weight)
        : elements(layout.elements * columnsPerTap), width((window.width + columnsPerTap - 1) / columnsPerTap), height(window.height)
    {
        assert(width * height <= mostRingTaps);
        for (ptrdiff_t column = 0; column < width; ++column)
            for (ptrdiff_t row = 0; row < height; ++row)
                weights[column * height + row] = static_cast<Work>(weight(row, column * columnsPerTap));
    }

    /// Sums the tile whose first window begins at pixels(0); pixels(row) is the same place further down.
    template <class Pixels, class Sum> [[gnu::flatten]] QRAI_INLINE void sum(Pixels pixels, Image<Sum> sums) const
    {
        using V = Vector<Work>;
        V tile[tileRows][vectors] = {};
        for (ptrdiff_t row = 0; row < height + tileRows - 1; ++row) {
            const auto* from = pixels(row);
            for (ptrdiff_t tap = row; tap < row + width * height; tap += height, from += elements) {
                V loaded[vectors];
                unrolled<vectors>([&](auto i) { loaded[i] = opaque(loadAs<V>(from + i * lanesIn<V>)); });
                unrolled<tileRows>([&](auto y) {
                    if (row < y || row >= y + height) return;
                    const V factor = broadcast<V>(weights[tap - y]);
                    unrolled<vectors>([&](auto i) { tile[y][i] = addProducts(tile[y][i], factor, loaded[i]); });
                });
            }
        }
        unrolled<tileRows>(
            [&](auto y) { unrolled<vectors>([&](auto i) { store(sums.row(y) + i * lanesIn<V>, convertLanes<Sum>(tile[y][i])); }); });
    }

private:
    static constexpr int tileRows = TileShape<Work>::rows, vectors = TileShape<Work>::vectors,
                         columnsPerTap = TileShape<Work>::columnsPerTap;

    ptrdiff_t elements, width, height;  // from a tap to the next; and in taps
    Work weights[mostRingTaps];         // column by column
};

/// In low windows few rows share a pixel, and narrow ones are over before the tile has paid. Products of doubles that aren't fused
/// would need one more register.
template <class Work> bool suitsTiles(RoiSize window)
{
    return (fuses || isPair<Work>)&&window.height >= 3 && window.width >= 2 && window.height <= mostRingTaps / window.width;
}

}  // namespace

bool sumTilesOfFloats(Layout layout, RoiSize roi, RoiSize window, Weights weight, Image<const float> src, Image<float> dst)
{
    constexpr ptrdiff_t tileRows = TileShape<double>::rows, tileLength = lengthOfTile<double>;
    const ptrdiff_t length = layout.rowLength(roi.width);
    if (!suitsTiles<double>(window) || layout.keepsAlpha() || roi.height < tileRows || length < tileLength) return false;

    // The last tiles of either direction overlap those before them.
    const Tiles<double> tiles(layout, window, weight);
    for (ptrdiff_t y = 0; y < roi.height; y += tileRows)
        for (ptrdiff_t x = 0; x < length; x += tileLength) {
            const ptrdiff_t top = std::min<ptrdiff_t>(y, roi.height - tileRows), left = std::min(x, length - tileLength);
            tiles.sum([=](ptrdiff_t row) { return src.row(top + row) + left; }, Image<float>{dst.row(top) + left, dst.step});
        }
    return true;
}

template <class Work>
bool sumTiles(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    constexpr ptrdiff_t tileRows = TileShape<Work>::rows, tileLength = lengthOfTile<Work>;
    constexpr ptrdiff_t stripMultiple = TileShape<Work>::stripMultiple, longestStrip = TileShape<Work>::longestStrip;
    static_assert(stripMultiple % tileLength == 0 && longestStrip % stripMultiple == 0 && longestStrip <= sumsAtOnce);
    assert(stripMultiple % layout.elements == 0);

    if (!suitsTiles<Work>(window)) return false;
    const ptrdiff_t ringRows = window.height + tileRows - 1, overhang = layout.rowLength(window.width - 1);
    const ptrdiff_t length = std::min(longestStrip, (ringLength<Work> / ringRows - overhang) / stripMultiple * stripMultiple);
    if (length < std::max(overhang, stripMultiple)) return false;

    // Tiles that reach beyond the image find zeros or earlier pixels in the ring. Their sums there are dropped.
    alignas(64) Work ring[ringLength<Work>] = {}, sums[tileRows][longestStrip];
    Work* rows[mostRingTaps];
    assert(ringRows <= mostRingTaps);
    for (ptrdiff_t row = 0; row < ringRows; ++row) rows[row] = ring + row * (length + overhang);

    const Tiles<Work> tiles(layout, window, weight);
    const ptrdiff_t strip = length / layout.elements;
    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t pixels = std::min(strip, roi.width - x);
        for (ptrdiff_t y = 0; y < roi.height; y += tileRows) {
            const ptrdiff_t count = std::min<ptrdiff_t>(tileRows, roi.height - y), kept = y == 0 ? 0 : window.height - 1;
            for (ptrdiff_t row = kept; row < count + window.height - 1; ++row) load(y + row, x, pixels + window.width - 1, rows[row]);
            for (ptrdiff_t i = 0; i < pixels * layout.elements; i += tileLength)
                tiles.sum([&](ptrdiff_t row) { return rows[row] + i; }, Image<Work>{sums[0] + i, sizeof sums[0]});
            for (ptrdiff_t row = 0; row < count; ++row) store(y + row, x, pixels, sums[row]);
            std::rotate(rows, rows + tileRows, rows + ringRows);
        }
    }
    return true;
}

template bool sumTiles(Layout, RoiSize, RoiSize, Weights, LoadPixels<double>, StoreSums<double>);
template bool sumTiles(Layout, RoiSize, RoiSize, Weights, LoadPixels<Pair>, StoreSums<Pair>);

}  // namespace qrai
