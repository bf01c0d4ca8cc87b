/// Sums of the absolute differences between a template and the windows of an image.
#include <qrai/proximity/differences.h>

#include "core/sliding.hpp"
#include "core/type_codes.hpp"
#include "proximity/entries.hpp"

namespace qrai::proximity {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The sums of a run of neighbouring windows. The image begins with the first of them. Each form names the next narrower one.
// ---------------------------------------------------------------------------------------------------------------------

template <class T> using SumOf = std::conditional_t<std::is_integral_v<T>, int64_t, double>;

/// The definition.
struct OneByOne {
    static constexpr int windows = 1;

    template <class T> static void sum(Image<const T> image, Operand<T> tpl, SumOf<T>* sums)
    {
        using Difference = std::conditional_t<std::is_integral_v<T>, int, double>;
        SumOf<T> sum = 0;
        for (int y = 0; y < tpl.size.height; ++y)
            for (int x = 0; x < tpl.size.width; ++x) sum += std::abs(Difference{image.row(y)[x]} - tpl.image.row(y)[x]);
        *sums = sum;
    }
};

/// Lanes are windows, and each does what the definition does.
template <int count> struct OfFloats {
    static constexpr int windows = count;
    using Narrower = std::conditional_t<(count > 2), OfFloats<count / 2>, OneByOne>;

    [[gnu::flatten]] static void sum(Image<const float> image, Operand<float> tpl, double* sums)
    {
        using V = Vector<double, std::min(windows, nativeLanes<double>)>;
        constexpr int vectors = windows / lanesIn<V>;
        V totals[vectors] = {};
        for (int y = 0; y < tpl.size.height; ++y)
            for (int x = 0; x < tpl.size.width; ++x) {
                const V tap = broadcast<V>(tpl.image.row(y)[x]);
                unrolled<vectors>([&](auto i) { totals[i] += magnitudeOf(loadAs<V>(image.row(y) + x + i * lanesIn<V>) - tap); });
            }
        unrolled<vectors>([&](auto i) { store(sums + i * lanesIn<V>, totals[i]); });
    }
};

/// For few windows over bytes. Lanes are neighbours in a row of the template: sixteen at once, then eight, and so on.
template <int count> struct AlongRows {
    static constexpr int windows = count;
    using Narrower = AlongRows<count / 2>;

    [[gnu::flatten]] static void sum(Image<const uint8_t> image, Operand<uint8_t> tpl, int64_t* sums)
    {
        Vector<int64_t, 2> totals[windows] = {};
        ptrdiff_t first = 0;
        const auto addPieces = [&]<class Piece>(Piece) {
            const ptrdiff_t end = tpl.size.width - tpl.size.width % int{sizeof(Piece)};
            if (first == end) return;
            for (int y = 0; y < tpl.size.height; ++y) {
                const uint8_t *pixels = image.row(y), *row = tpl.image.row(y);
                for (ptrdiff_t x = first; x < end; x += sizeof(Piece)) {
                    const SixteenBytes taps = withZeros<Piece>(row + x);
                    unrolled<windows>([&](auto i) { totals[i] += addDifferencesOfEight(withZeros<Piece>(pixels + x + i), taps); });
                }
            }
            first = end;
        };
        addPieces(SixteenBytes{});
        addPieces(uint64_t{});
        addPieces(uint32_t{});
        addPieces(uint16_t{});
        addPieces(uint8_t{});
        unrolled<windows>([&](auto i) { sums[i] = totals[i][0] + totals[i][1]; });
    }

private:
    template <class Piece> static SixteenBytes withZeros(const uint8_t* from)
    {
        if constexpr (sizeof(Piece) == 16) return load<Piece>(from);
        else return SixteenBytes(Vector<uint64_t, 2>{load<Piece>(from)});
    }
};

/// Lanes are windows again. The differences of two neighbours are added as one word of twice the size, and the upper ones by
/// themselves too: what those have added to the words can be taken off in the end.
template <class T, int count> struct OfIntegers {
    static constexpr int windows = count;
    using ForFew = std::conditional_t<sizeof(T) == 1, AlongRows<8>, OneByOne>;
    using Narrower = std::conditional_t<(count * sizeof(T) > 16), OfIntegers<T, count / 2>, ForFew>;

    using V = Vector<T, std::min(windows, nativeLanes<T>)>;
    using Wide = std::conditional_t<sizeof(T) == 1, uint16_t, uint32_t>;
    using Words = Vector<Wide, lanesIn<V> / 2>;
    static constexpr int vectors = windows / lanesIn<V>, bits = CHAR_BIT * sizeof(T);
    static constexpr int capacity = 1 << bits;  // so many differences fit a word

    static void sum(Image<const T> image, Operand<T> tpl, int64_t* sums)
    {
        std::fill_n(sums, windows, 0);
        for (int x = 0, width; x < tpl.size.width; x += width) {
            width = std::min(capacity, tpl.size.width - x);
            for (int y = 0, height; y < tpl.size.height; y += height) {
                height = std::min(capacity / width, tpl.size.height - y);
                addPiece({image.row(y) + x, image.step}, {{tpl.image.row(y) + x, tpl.image.step}, {width, height}}, sums);
            }
        }
    }

private:
    [[gnu::flatten]] static void addPiece(Image<const T> image, Operand<T> piece, int64_t* sums)
    {
        Words both[vectors] = {}, upper[vectors] = {};
        for (int y = 0; y < piece.size.height; ++y)
            for (int x = 0; x < piece.size.width; ++x) {
                const V tap = broadcast<V>(piece.image.row(y)[x]);
                unrolled<vectors>([&](auto i) {
                    const Words differences = Words(differenceOf(load<V>(image.row(y) + x + i * lanesIn<V>), tap));
                    both[i] += differences;
                    upper[i] += differences >> bits;
                });
            }
        unrolled<vectors>([&](auto i) { addTo(sums + i * lanesIn<V>, both[i] - (upper[i] << bits), upper[i]); });
    }

    static auto differenceOf(V a, V b) { return asLanesOf<Word<T>>(greater(a, b)) - asLanesOf<Word<T>>(lesser(a, b)); }

    static void addTo(int64_t* sums, Words lower, Words upper)
    {
        Wide inOrder[lanesIn<V>];
        store(inOrder, interleave<1, 0>(lower, upper));
        store(inOrder + lanesIn<Words>, interleave<1, 1>(lower, upper));
        updateRow(sums, lanesIn<V>, [&]<class Sums>(ptrdiff_t i, Sums) { return load<Sums>(sums + i) + loadAs<Sums>(inOrder + i); });
    }
};

/// For templates of at least eight bytes to a row, which are compared at once. A vector then holds every eighth window.
template <int bytes> struct InEights {
    using V = Vector<uint8_t, bytes>;
    using Sums = Vector<int64_t, bytes / 8>;
    static constexpr int windows = bytes;
    using Narrower = std::conditional_t<(bytes > 16), InEights<bytes / 2>, AlongRows<8>>;

    [[gnu::flatten]] static void sum(Image<const uint8_t> image, Operand<uint8_t> tpl, int64_t* sums)
    {
        // The last eight of a row may overlap those before them, and then count only where they don't.
        const int last = tpl.size.width - 8, rest = tpl.size.width % 8;
        const V fresh = V(broadcast<Vector<uint64_t, bytes / 8>>(~lowestBits(CHAR_BIT * (8 - rest))));
        Sums totals[8] = {};
        for (int y = 0; y < tpl.size.height; ++y) {
            const auto add = [&](int x, V mask) {
                const V taps = V(broadcast<Sums>(load<int64_t>(tpl.image.row(y) + x))) & mask;
                unrolled<8>([&](auto i) { totals[i] += addDifferencesOfEight(load<V>(image.row(y) + x + i) & mask, taps); });
            };
            for (int x = 0; x <= last; x += 8) add(x, ~V{});
            if (rest) add(last, fresh);
        }
        unrolled<8 / lanesIn<Sums>>([&](auto square) {
            Sums* const rows = totals + square * lanesIn<Sums>;
            transposeLanes(rows);
            unrolled<lanesIn<Sums>>([&](auto i) { store(sums + 8 * i + square * lanesIn<Sums>, rows[i]); });
        });
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// All windows
// ---------------------------------------------------------------------------------------------------------------------

/// A template, the image that it is laid over, and what takes the sums: those of row y, from window x on.
template <class T> struct Search {
    Image<const T> image;
    Operand<T> tpl;
    RoiSize result;
    FunctionRef<void(ptrdiff_t y, ptrdiff_t x, int count, const SumOf<T>* sums)> take;
};

/// Sums a run of windows of row y, from window x on.
template <class Form, class T> [[gnu::noinline]] void sumRun(const Search<T>& search, ptrdiff_t y, ptrdiff_t x)
{
    alignas(64) SumOf<T> sums[Form::windows];
    Form::sum(Image<const T>{search.image.row(y) + x, search.image.step}, search.tpl, sums);
    search.take(y, x, Form::windows, sums);
}

/// Sums all windows of row y from x on. If its runs fit into a row, a form leaves only as much as the next narrower one does in a
/// single run. The last run may overlap the one before it.
template <class Form, class T> void sumRow(const Search<T>& search, ptrdiff_t y, ptrdiff_t x)
{
    const ptrdiff_t width = search.result.width;
    if constexpr (Form::windows == 1) {
        for (; x < width; ++x) sumRun<Form>(search, y, x);
    } else {
        using Narrower = typename Form::Narrower;
        if (width >= Form::windows)
            for (; width - x > Narrower::windows; x += Form::windows) sumRun<Form>(search, y, std::min(x, width - Form::windows));
        if (x < width) sumRow<Narrower>(search, y, x);
    }
}

/// From top to bottom with every form, as shows where the destination's step is shorter than its rows.
template <class Form, class T> void sumRows(const Search<T>& search)
{
    for (ptrdiff_t y = 0; y < search.result.height; ++y) sumRow<Form>(search, y, 0);
}

template <class T> void sumAll(const Search<T>& search)
{
    if constexpr (sizeof(T) == 1)
        if (search.tpl.size.width >= 8) return sumRows<InEights<vectorBytes>>(search);
    if constexpr (std::is_integral_v<T>) sumRows<OfIntegers<T, 4 * nativeLanes<T>>>(search);
    else sumRows<OfFloats<8 * nativeLanes<double>>>(search);
}

// ---------------------------------------------------------------------------------------------------------------------
// The checks. Addresses are compared as numbers: those of a result without pixels lie anywhere.
// ---------------------------------------------------------------------------------------------------------------------

/// The addresses of an image's elements.
struct Extent {
    template <class T>
    Extent(Image<T> image, RoiSize size) : first(reinterpret_cast<uintptr_t>(image.data)), step(image.step), element(sizeof(T)), size(size)
    {
    }

    uintptr_t at(int x, int y) const { return first + y * step + x * element; }

    /// Whether the address lies between the first element of a row and the last one.
    bool holds(uintptr_t address) const
    {
        if (size.width < 1 || size.height < 1 || address < first) return false;
        const int row = static_cast<int>(std::min<uintptr_t>((address - first) / step, size.height - 1));
        return address <= at(size.width - 1, row);
    }

    bool holdsCornerOf(const Extent& other) const
    {
        const int right = other.size.width - 1, bottom = other.size.height - 1;
        return holds(other.at(0, 0)) || holds(other.at(right, 0)) || holds(other.at(0, bottom)) || holds(other.at(right, bottom));
    }

    uintptr_t first, step, element;
    RoiSize size;
};

constexpr StatusCode badFlags(int flags) { return onlyIf(flags != ProximityShapeValid, StatusModeUnsupported); }

template <class T, class Dst> StatusCode sumDifferences(Operand<T> image, Operand<T> tpl, Image<Dst> dst, int flags, int scaleFactor = 0)
{
    if (StatusCode bad = firstOf(nullPointer(image.image, tpl.image, dst), badStep(image.image, tpl.image, dst),
                                 onlyIf(stepNotMultiple(image.image, tpl.image, dst), StatusBadStep), badSize(image.size),
                                 badSize(tpl.size), badFlags(flags)))
        return bad;
    const RoiSize result{image.size.width - tpl.size.width + 1, image.size.height - tpl.size.height + 1};
    const Extent ofImage(image.image, image.size), ofTemplate(tpl.image, tpl.size), ofResult(dst, result);
    const bool overlaps = ofImage.holdsCornerOf(ofResult) || ofTemplate.holdsCornerOf(ofResult) || ofResult.holdsCornerOf(ofTemplate);
    if (StatusCode bad = firstOf(onlyIf(overlaps, StatusModeUnsupported), onlyIf(scaleFactor < 0, StatusBadArgument))) return bad;
    if (result.width < 1) return StatusOk;  // without a walk through all rows

    const auto sumWith = [&](auto rounded) {
        const auto take = [=](ptrdiff_t y, ptrdiff_t x, int count, const SumOf<T>* sums) {
            std::transform(sums, sums + count, dst.row(y) + x, rounded);
        };
        sumAll(Search<T>{image.image, tpl, result, take});
    };
    if constexpr (std::is_integral_v<T>) withScale<Dst>(scaleFactor % 32, sumWith);
    else sumWith([](double sum) { return static_cast<float>(sum); });
    return StatusOk;
}

}  // namespace
}  // namespace qrai::proximity

using namespace qrai;
using namespace qrai::proximity;

#define OF_INTEGERS(tag) \
    QRAI_ENTRY qraiSAD_##tag##32s_C1RSfs(MATCHING_IMAGES(tag, 32s), int flags, int scaleFactor, uint8_t*) \
    { \
        return sumDifferences<t_##tag, t_32s>(MATCHING_GIVEN, flags, scaleFactor); \
    }

OF_INTEGERS(8u)
OF_INTEGERS(16u)
OF_INTEGERS(16s)

QRAI_ENTRY qraiSAD_32f_C1R(MATCHING_IMAGES(32f, 32f), int flags, uint8_t*) { return sumDifferences<t_32f, t_32f>(MATCHING_GIVEN, flags); }

QRAI_ENTRY qraiSADGetBufferSize(RoiSize srcRoiSize, RoiSize tplRoiSize, int dataType, int channelCount, int flags, int* pBufferSize)
{
    if (StatusCode bad =
            firstOf(nullPointer(pBufferSize), badSize(srcRoiSize), badSize(tplRoiSize), badDataType<t_8u, t_16u, t_16s, t_32f>(dataType),
                    onlyIf(channelCount != 1, StatusModeUnsupported), badFlags(flags)))
        return bad;
    *pBufferSize = 0;
    return StatusOk;
}
