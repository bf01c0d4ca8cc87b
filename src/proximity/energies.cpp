/// Energies from sliding sums: exact ones for integers, and for floating-point pixels those that never subtract.
#include "proximity/energies.hpp"

#include "core/sliding.hpp"
#include "proximity/method.hpp"

#include <functional>

namespace qrai::proximity {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The energy about the mean is squares - sum^2 / n, where nearly everything may cancel.
// ---------------------------------------------------------------------------------------------------------------------

struct Area {
    explicit Area(int64_t pixels) : n(static_cast<double>(pixels)), inverse(1 / n) {}

    double n, inverse;
};

/// Both products are exact.
double exactSpread(int32_t sum, int32_t squares, Area area)
{
    return fused<double>(area.n, squares, -static_cast<double>(sum) * sum) * area.inverse;
}

/// Here they might not be. So the sums are first moved, exactly, to the whole number nearest the mean.
template <class Sum> double exactSpread(Sum sum, Sum squares, Area area)
{
    const Sum level = static_cast<Sum>(nearestEven(static_cast<double>(sum) * area.inverse));
    const Sum rest = sum - level * static_cast<Sum>(area.n);
    const Sum aboutLevel = squares - level * (sum + rest);
    return static_cast<double>(aboutLevel) - static_cast<double>(rest) * static_cast<double>(rest) * area.inverse;
}

/// Of a flat window only rounding errors remain: less than three units of 2^-53 of the squares for each addition along a row and
/// down a column. The margin above that keeps the errors of other windows well below their energies.
double flatShare(RoiSize window) { return (128.0 + window.width + window.height) * 0x1p-51; }

double roundedSpread(double sum, double squares, Area area, double flatShare)
{
    const double spread = squares - sum * area.inverse * sum;
    return spread <= squares * flatShare ? 0 : spread;
}

// ---------------------------------------------------------------------------------------------------------------------
// The sums
// ---------------------------------------------------------------------------------------------------------------------

/// The fastest type for the exact sums of usual windows. The others have int64_t.
template <class T> using UsualSum = std::conditional_t<sizeof(T) == 1, int32_t, double>;
template <class T> bool isUsual(const Geometry& geometry)
{
    constexpr int mostWordProducts = 1 << 20;  // of 32 bits each, and one bit to spare
    return geometry.taps() <= (sizeof(T) == 1 ? mostByteProducts : mostWordProducts);
}

/// The rows that foldDown keeps; it has three spare ones, and one more holds the sums along a row.
ptrdiff_t endRows(const Geometry& geometry) { return std::min(geometry.y.window, geometry.result().height); }
constexpr int otherRows = 4;

/// In doubles. A row has the sums of squares, and behind them the sums if they are needed.
template <class T> Size lengthOfSums(const Geometry& geometry, bool aboutMean, int columns)
{
    const Size row = Size(columns) * (aboutMean ? 2 : 1);
    if (std::is_floating_point_v<T>) return row * (endRows(geometry) + otherRows);
    return isUsual<T>(geometry) && sizeof(T) == 1 ? Size(columns) : row;
}

/// For the row that enters and the one that leaves.
template <class T> Size lengthOfCopies(const Geometry& geometry, int columns)
{
    return (Size(columns) + geometry.x.window) * (std::is_floating_point_v<T> ? 1 : 2);
}

}  // namespace

template <class T> Size Energies<T>::bytes(const Geometry& geometry, bool aboutMean, int columns)
{
    return lengthOfSums<T>(geometry, aboutMean, columns) * sizeof(double) + Size(columns) * sizeof(Real)
           + lengthOfCopies<T>(geometry, columns) * sizeof(T) + 2 * alignment;
}

template <class T>
Energies<T>::Energies(const Geometry& geometry, Channel<const T> image, bool aboutMean, int columns, WorkBuffer& work)
    : geometry(geometry), image(image), aboutMean(aboutMean),
      sums(work.take<double>(lengthOfSums<T>(geometry, aboutMean, columns), alignment)), energies(work.take<Real>(columns, alignment)),
      copies(work.take<T>(lengthOfCopies<T>(geometry, columns)))
{
}

/// Row j of what the windows of the strip cover.
template <class T> const T* Energies<T>::pixelsOf(ptrdiff_t j, T* copy) const
{
    const ptrdiff_t x = left - geometry.x.anchor, y = top - geometry.y.anchor + j, count = width + geometry.x.window - 1;
    const bool isInside = x >= 0 && x + count <= image.size.width && y >= 0 && y < image.size.height;
    if (isInside && image.pitch == 1) {
        expectRowsBelow(image, y, x, count);
        return &image.at(x, y);
    }
    readRow(image, y, x, count, copy);
    return copy;
}

template <class T> template <class Sum> void Energies<T>::slideExactly()
{
    const SlidingWindows windows{C1, {static_cast<int>(width), geometry.result().height}, geometry.window()};
    const ptrdiff_t y = last - top, count = width;
    // Both sums want the same rows, which may have to be copied.
    const T* const leaves = y > 0 ? pixelsOf(y - 1, copies + windows.columns()) : nullptr;
    const T* const enters = y > 0 ? pixelsOf(y + geometry.y.window - 1, copies) : nullptr;
    const auto rows = [&](ptrdiff_t j) { return y == 0 ? pixelsOf(j, copies) : j < y ? leaves : enters; };
    Sum* const squares = reinterpret_cast<Sum*>(sums);
    Sum* const plain = squares + count;
    Real* const to = energies;

    slideSums<T, 2>(windows, y, rows, squares);
    if (!aboutMean) return void(std::copy_n(squares, count, to));
    slideSums<T, 1>(windows, y, rows, plain);
    const Area area(geometry.taps());
    for (ptrdiff_t i = 0; i < count; ++i) to[i] = static_cast<Real>(exactSpread(plain[i], squares[i], area));
}

template <class T> void Energies<T>::addWithoutDrift()
{
    const SlidingWindows windows{C1, {static_cast<int>(width), geometry.result().height - static_cast<int>(top)}, geometry.window()};
    const ptrdiff_t count = width, length = aboutMean ? 2 * count : count;
    const auto row = [&](ptrdiff_t i) { return sums + i * length; };
    const auto along = [&](ptrdiff_t j) {
        const T* const pixels = pixelsOf(j, copies);
        addAlong(windows, count, row(0), [=]<class V>(ptrdiff_t i, V) { return termAt<V, 2>(pixels + i); });
        if (aboutMean) addAlong(windows, count, row(0) + count, [=]<class V>(ptrdiff_t i, V) { return termAt<V, 1>(pixels + i); });
        return row(0);
    };
    const auto ends = [&](ptrdiff_t y) { return row(otherRows + y % endRows(geometry)); };
    const double* const squares = foldDown<double>(windows, last - top, length, std::plus(), along, ends, {row(1), row(2), row(3)});
    Real* const to = energies;

    if (!aboutMean) return void(std::copy_n(squares, count, to));
    const Area area(geometry.taps());
    const double flat = flatShare(geometry.window());
    for (ptrdiff_t i = 0; i < count; ++i) to[i] = static_cast<Real>(roundedSpread(squares[count + i], squares[i], area, flat));
}

template <class T> auto Energies<T>::ofRow(ptrdiff_t y, ptrdiff_t x, ptrdiff_t count) -> const Real*
{
    if (x != left || count != width || y != last + 1) top = y;
    left = x;
    width = count;
    last = y;
    if constexpr (std::is_floating_point_v<T>) addWithoutDrift();
    else if (isUsual<T>(geometry)) slideExactly<UsualSum<T>>();
    else slideExactly<int64_t>();
    return energies;
}

template <class T> void Energies<T>::takeOffSums(double factor, const Real* values, Real* rest) const
{
    assert(aboutMean && sizeof(T) == 1 && isUsual<T>(geometry));
    const ptrdiff_t count = width;
    const int32_t* const plain = reinterpret_cast<const int32_t*>(sums) + count;
    for (ptrdiff_t i = 0; i < count; ++i) rest[i] = static_cast<Real>(values[i] - factor * plain[i]);
}

#define INSTANTIATE(T) \
    template Size Energies<T>::bytes(const Geometry&, bool, int); \
    template Energies<T>::Energies(const Geometry&, Channel<const T>, bool, int, WorkBuffer&); \
    template const RealFor<T>* Energies<T>::ofRow(ptrdiff_t, ptrdiff_t, ptrdiff_t); \
    template void Energies<T>::takeOffSums(double, const RealFor<T>*, RealFor<T>*) const;
INSTANTIATE(uint8_t)
INSTANTIATE(int8_t)
INSTANTIATE(uint16_t)
INSTANTIATE(float)
INSTANTIATE(double)

}  // namespace qrai::proximity
