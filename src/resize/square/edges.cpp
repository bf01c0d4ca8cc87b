/// The pixels around the written area that the picture covers in part: each takes that part of its neighbour within.
#include "resize/square/setup.hpp"

namespace qrai::resize::square {
namespace {

/// A position of an axis, the nearest one of the written area, and how much of it the picture covers.
struct Place {
    int position, inner;
    double cover;
};

template <class Use> void forBothEnds(const Mapping& mapping, Use use)
{
    if (mapping.coverBefore > 0) use(Place{-1, 0, mapping.coverBefore});
    if (mapping.coverBehind > 0) use(Place{mapping.count, mapping.count - 1, mapping.coverBehind});
}

template <class T> double smoothed(int flag, double old, double inner, Place column, Place row)
{
    if (flag == InterpolationFlagSmoothEdgeBlend) return old + (inner - old) * (row.cover * column.cover);

    // The upper corners of doubles round their products in another order.
    if (std::is_same_v<T, double> && row.position < 0) return (inner * row.cover) * column.cover;
    return inner * (row.cover * column.cover);
}

template <class T> void smoothEdges(const ResizeSqrPixelSetup<T>& setup, Image<T> area)
{
    const auto smooth = [&](Place column, Place row) {
        T* const pixel = area.row(row.position) + setup.sampling.offset(column.position);
        const T* const inner = area.row(row.inner) + setup.sampling.offset(column.inner);
        for (int c = 0; c < setup.sampling.channels; ++c)
            pixel[c] = stored<T>(smoothed<T>(setup.method.flag, pixel[c], inner[c], column, row), storeNudged);
    };
    forBothEnds(setup.rows, [&](Place row) {
        for (int x = 0; x < setup.columns.count; ++x) smooth({x, x, 1}, row);
        forBothEnds(setup.columns, [&](Place column) { smooth(column, row); });
    });
    forBothEnds(setup.columns, [&](Place column) {
        for (int y = 0; y < setup.rows.count; ++y) smooth(column, {y, y, 1});
    });
}

}  // namespace

template <class T> void smoothEdges(const ResizeSqrPixelSetup<T>& setup)
{
    for (const Plane<T>& plane : setup.planes) smoothEdges(setup, plane.dst);
}

#define INSTANTIATE(T) template void smoothEdges(const ResizeSqrPixelSetup<T>&);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize::square
