/// Sums over a window that slides, at a cost that doesn't depend on its size. There are three kinds:
///
///   - exact ones, of integers and their squares: what enters is added and what leaves is taken off;
///   - running ones in floating point, which do the same and are made afresh where that has spoilt them;
///   - ones that never subtract, and so can't drift. Their way serves minima and maxima too.
///
///     for (int y = 0; y < roi.height; ++y) {
///         slideSums<uint8_t>(windows, y, [&](ptrdiff_t j) { return rows[j - top]; }, sums);
///         ...  // sums[i] is the sum of the window of element i in row y
///     }
#pragma once

#include "core/rows.hpp"
#include "core/vector_rows.hpp"

#include <array>
#include <bit>
#include <tuple>

namespace qrai {

/// The windows of all elements of a region. Rows and columns count from the top left corner of the first window.
struct SlidingWindows {
    Layout layout;
    RoiSize roi, mask;

    ptrdiff_t inRow() const { return layout.rowLength(roi.width); }
    ptrdiff_t reach() const { return layout.rowLength(mask.width - 1); }  // from the first element in a window's row to the last
    ptrdiff_t columns() const { return inRow() + reach(); }
    ptrdiff_t rows() const { return roi.height - 1 + ptrdiff_t{mask.height}; }
    int64_t area() const { return areaOf(mask); }
};

/// Gives row j of what the windows cover. A row is asked for only while it is in the current window, or has just left it.
template <class T> using RowSource = std::type_identity_t<FunctionRef<const T*(ptrdiff_t j)>>;

/// What a sample adds to a sum: itself (power 1) or its square (2). V is a number, or a vector for the samples from there on.
template <class V, int power, class T> QRAI_INLINE V termAt(const T* sample)
{
    const V value = loadAs<V>(sample);
    return power == 2 ? V(value * value) : value;
}

// ---------------------------------------------------------------------------------------------------------------------
// Exact sums
// ---------------------------------------------------------------------------------------------------------------------

/// The sums of the windows along one row, from left to right. term(i, V{}) gives what element i adds to a sum, as a Sum or,
/// with those that follow, as a vector of them. A Sum has to hold all sums exactly, and their differences, unless it wraps.
template <class Sum, int elements, class Term> class SumsAlong {
public:
    SumsAlong(ptrdiff_t reach, Term term) : reach(reach), term(term)
    {
        for (ptrdiff_t i = 0; i < reach; i += elements) unrolled<elements>([&](int k) { begun[k] += term(i + k, Sum{}); });
    }

    /// Calls use(i, sums) for the next count elements, which i counts from 0, with single sums or vectors of them.
    template <class Use> [[gnu::flatten]] void next(ptrdiff_t count, Use use)
    {
        ptrdiff_t i = 0;
        if constexpr (lanes >= elements) i = nextVectors(count, use);
        for (; i < count; ++i) {
            const Sum sum = begun[0] + term(done + i + reach, Sum{});
            unrolled<elements - 1>([&](int k) { begun[k] = begun[k + 1]; });
            begun[elements - 1] = sum - term(done + i, Sum{});
            use(i, sum);
        }
        done += count;
    }

private:
    using V = Vector<Sum>;
    static constexpr int lanes = lanesIn<V>;
    // Except in the widest vectors, lanes move fastest within pieces of sixteen bytes. A piece has to hold a pixel.
    static constexpr int piece = vectorBytes == 64 ? lanes : std::max<int>(16 / sizeof(Sum), std::bit_ceil(unsigned{elements}));

    /// The same, as far as whole vectors go: exact sums may be formed in any order.
    template <class Use> ptrdiff_t nextVectors(ptrdiff_t count, Use use)
    {
        const auto [first, last, termOf] = std::tuple(done, done + reach, term);  // copies that no write can change
        V before = spread<lanes>([&](auto... lane) { return V{begun[lane % elements]...}; });
        ptrdiff_t i = 0;
        for (; i + lanes <= count; i += lanes) {
            const V leaves = termOf(first + i, V{}), changes = accumulated(termOf(last + i, V{}) - leaves);
            use(i, before + changes + leaves);
            before = lastPixelOf(changes) + (lanes % elements ? lastPixelOf(before) : before);
        }
        unrolled<elements>([&](int k) { begun[k] = before[k]; });
        return i;
    }

    /// Each lane with all those of its channel before it.
    static V accumulated(V v) { return acrossPieces<piece>(withinPieces<elements>(v)); }

    /// Each lane takes in the one that lies so far before it in its piece, then the one twice as far, and so on.
    template <int distance> static V withinPieces(V v)
    {
        [[maybe_unused]] constexpr auto earlier = [](int i) { return i % piece < distance ? i + piece - distance : lanes + i - distance; };
        if constexpr (distance < piece) v = withinPieces<2 * distance>(v + shuffle(V{}, v, earlier));
        return v;
    }

    /// Every second piece of that size takes in the last pixel of the one before it; then pieces of twice the size do.
    template <int size> static V acrossPieces(V v)
    {
        [[maybe_unused]] constexpr auto earlier = [](int i) {
            return i & size ? lanes + i - i % size - elements + i % size % elements : i;
        };
        if constexpr (size < lanes) v = acrossPieces<2 * size>(v + shuffle(V{}, v, earlier));
        return v;
    }

    /// For each lane of the next vector, the last lane of its channel in this one.
    static V lastPixelOf(V v)
    {
        // Where no instruction repeats three short lanes, sums with zeros do.
        if constexpr (!picksFast && sizeof(Sum) == 2 && elements == 3)
            return accumulated(shuffle(v, V{}, [](int i) { return lanes - elements + i; }));
        else return shuffle(v, [](int i) { return lanes - elements + i % elements; });
    }

    ptrdiff_t reach, done = 0;
    Term term;
    Sum begun[elements] = {};  // the windows of the next elements without their last pixels
};

/// Makes sums[i] the exact sum of the samples (power 1) or their squares (2) in the window of element i in row y, plus the
/// start. It is called for y = 0, 1, 2... with the same sums, and needs no other memory. A Sum has to hold every result; the
/// types that exist are listed at the end of sliding.cpp.
template <class T, int power = 1, class Sum>
void slideSums(const SlidingWindows& windows, ptrdiff_t y, RowSource<T> rows, Sum* sums, std::type_identity_t<Sum> start = 0);

// ---------------------------------------------------------------------------------------------------------------------
// Floating-point sums. A NaN or an infinity never leaves such a sum again, and each step leaves a rounding error behind, which
// shows where black follows. So all filters follow one rule: a running sum is made afresh from its window where it isn't finite
// after a step, or where its drift reaches 2^16 |sum|. The drift is 2^-6 times the sum of its magnitudes since it was last made,
// and at least the largest of them, which keeps small what a few far brighter samples leave behind.
//
//     sum += entering - leaving;
//     drift = driftWith(drift, sum);
//     if (!isSound(sum, drift)) {
//         sum = sumOfWindow();
//         drift = magnitudeOf(sum);
//     }
//
// Among samples of one sign a step errs by at most 2^-23 of the sum, and so all steps together by less than the sum that is left.
// That makes a window of zeros 0, whatever was above it, and no sum negative that has no negative sample.
//
// The functions take floats, doubles, or vectors of them.
// ---------------------------------------------------------------------------------------------------------------------

/// The drift after a step. That of a sum which isn't finite isn't either.
template <class V> QRAI_INLINE V driftWith(V drift, V sum)
{
    const V magnitude = magnitudeOf(sum);
    return greater(drift, magnitude) + magnitude * 0x1p-6f;
}

/// Whether a sum may be carried on, given the drift that includes it. 0 counts as 1: it is nearly always exact, and black areas are
/// common. With a drift of 0 any sum may.
template <class V> QRAI_INLINE auto isSound(V sum, V drift)
{
    const V magnitude = magnitudeOf(sum);
    return drift < (magnitude > 0 ? magnitude : broadcast<V>(1)) * 0x1p16f;
}

/// A row of such sums in floats, which moves down an image.
struct FloatSums {
    /// Writes the fresh sums of some elements, no more than a block.
    using Fresh = FunctionRef<void(ptrdiff_t first, ptrdiff_t count, double* sums)>;
    static constexpr ptrdiff_t block = 512;
    static constexpr ptrdiff_t nearby = 64;  // beyond it, it costs more to make the sums in between than to begin again

    Layout layout;
    ptrdiff_t count;
    float* sums;
    float* drifts;  // or none, for sums that are never mended

    /// Alpha becomes 0.
    void makeAfresh(Fresh fresh) const;

    /// After a step: brings the drifts up to date, and returns whether all sums are sound. Alpha becomes 0.
    bool updateDrifts() const;

    /// Makes afresh what isn't sound. Sums that lie no further apart than the distance are made in one go. Whatever a sum is, it is
    /// left alone if its drift isn't above 0.
    void mend(Fresh fresh, ptrdiff_t distance) const;
};

/// Such sums of the columns of an image.
struct ColumnSums : FloatSums {
    int32_t* infinities = nullptr;  // room for two counts of each column, or none: then infinities and NaNs can make it slow
    bool hasCounted = false;
};

/// Moves the sums of all columns that the windows cover to the windows of row y, for y = 0, 1, 2... The bias is added to
/// each sample. Sums of integers are exact up to 2^24, and are never mended. With a mask of one row no row leaves, and no
/// drifts are needed.
template <class T> void slideColumns(ColumnSums& columns, int maskHeight, ptrdiff_t y, RowSource<T> rows, int bias = 0);

// ---------------------------------------------------------------------------------------------------------------------
// Without subtraction. Rows or pixels are cut into groups as large as the window, which then covers the end of one group
// and the beginning of the next. The ends are folded backwards and the beginnings forwards: three operations an element.
// No result depends on a sample outside its window, so a NaN stays where it belongs and zeros sum to 0.
// ---------------------------------------------------------------------------------------------------------------------

/// Up to this width it is fastest to add up each window by itself, many side by side.
inline constexpr int narrowMask = 12;

/// Up to this reach, spans that double in a few passes of vectors beat the folds, which take one element at a time.
inline constexpr ptrdiff_t shortReach = 512;

/// addAlong for such a reach, from terms that lie in memory. It may overwrite them.
void addTerms(const SlidingWindows& windows, ptrdiff_t count, double* sums, double* terms);

/// The same from any terms.
template <class Term> void addInBlocks(const SlidingWindows& windows, ptrdiff_t count, double* sums, Term term)
{
    constexpr ptrdiff_t block = 512;
    alignas(64) double terms[block + shortReach];
    for (ptrdiff_t first = 0; first < count; first += block) {
        const ptrdiff_t part = std::min(block, count - first);
        computeRow(terms, part + windows.reach(), [=](ptrdiff_t i, auto like) { return term(first + i, like); });
        addTerms(windows, part, sums + first, terms);
    }
}

/// Makes sums[i] the sum of the terms i, i + elements and so on, over the width of the mask. The terms come as for SumsAlong.
template <class Term> void addAlong(const SlidingWindows& windows, ptrdiff_t count, double* sums, Term term)
{
    const ptrdiff_t elements = windows.layout.elements, reach = windows.reach();
    if (reach <= shortReach) return addInBlocks(windows, count, sums, term);
    for (ptrdiff_t group = 0; group < count; group += reach + elements)
        for (ptrdiff_t first = group; first < std::min(group + elements, count); ++first) {
            double end = 0, beginning = 0;
            for (ptrdiff_t i = first + reach; i >= first; i -= elements) {
                end += term(i, 0.0);
                if (i < count) sums[i] = end;
            }
            for (ptrdiff_t i = first + elements; i <= std::min(first + reach, count - 1); i += elements) {
                beginning += term(i + reach, 0.0);
                sums[i] += beginning;
            }
        }
}

/// Returns count columns folded over the rows of the windows of row y, for y = 0, 1, 2... rows(j) gives a row of any type, which
/// is used up before the next is asked for. ends(y) is memory for a row, which is needed until row y has been returned: as many
/// as the mask is high have to be distinct. Three spare rows hold the beginnings, by turns, and the result.
template <class T, class Fold, class Rows, class Ends>
const T* foldDown(const SlidingWindows& windows, ptrdiff_t y, ptrdiff_t count, Fold fold, Rows rows, Ends ends, std::array<T*, 3> spare)
{
    const ptrdiff_t last = y + windows.mask.height - 1, inGroup = y % windows.mask.height;
    const auto extended = [fold]<class V>(const T* part, const auto* row, ptrdiff_t i, V) {
        return part ? fold(load<V>(part + i), loadAs<V>(row + i)) : loadAs<V>(row + i);
    };
    if (inGroup == 0) {
        const T* end = nullptr;
        for (ptrdiff_t j = last; j >= y; --j) {
            T* const longer = j < windows.roi.height ? ends(j) : spare[j % 2];  // no window begins below the region
            computeRow(longer, count, [=, row = rows(j)](ptrdiff_t i, auto like) { return extended(end, row, i, like); });
            end = longer;
        }
        return end;
    }
    const T* const beginning = inGroup > 1 ? spare[y % 2] : nullptr;
    computeRow(spare[2], count, [=, row = rows(last), end = ends(y), longer = spare[1 - y % 2]]<class V>(ptrdiff_t i, V like) {
        const V begun = extended(beginning, row, i, like);
        store(longer + i, begun);
        return fold(load<V>(end + i), begun);
    });
    return spare[2];
}

}  // namespace qrai
