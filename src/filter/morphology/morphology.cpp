/// Dilation and erosion: the extreme of the pixels under a mask.
#include <qrai/filter/morphology.h>

#include "core/entry.hpp"
#include "filter/checks.hpp"
#include "filter/morphology/forms.hpp"
#include "filter/morphology/reading_order.hpp"

namespace qrai::morphology {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The definitions. For floats the order decides what becomes of NaNs and which zero wins, and each form has its own.
// ---------------------------------------------------------------------------------------------------------------------

/// The next value is taken unless the one that is held is better. Only NaNs and the signs of zeros show the difference.
template <class Better> struct UnlessWorse {
    // The arguments are swapped, so a tie or a comparison with a NaN yields next. With Larger, 2
    // then NaN gives NaN, and a 1 after that gives 1: only a NaN that comes last survives.
    template <class V> V operator()(V held, V next) const { return Better()(next, held); }
};

/// Any mask: in the order of reading, after the worst finite value.
template <class Better, class T> [[gnu::noinline]] StatusCode inOrderOfReading(const Task<T>& task, const uint8_t* mask)
{
    const RoiSize size = task.windows.mask;
    alignas(64) T worst[stripLength<T>];
    // One add of this row puts the start value before the pixels of every window in a strip. As it
    // is finite, a window of floats that holds only the worse infinity ends at this value instead.
    std::fill_n(worst, stripLength<T>, worstFinite<Better, T>);
    RowFolder<T, UnlessWorse<Better>> folder;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, T* to) {
        folder.add(worst, strip.count);
        for (ptrdiff_t j = 0; j < size.height; ++j)
            for (ptrdiff_t x = 0; x < size.width; ++x)
                if (mask[j * size.width + x]) folder.add(task.under(x, y + j, strip), strip.count);
        folder.finish(to, strip.count);
    });
}

/// A square of 3: each column from the top; then the three, beginning with the one whose number is a multiple of 3 and going round.
template <class Better> StatusCode overSquare(const Task<float>& task)
{
    constexpr UnlessWorse<Better> pick;
    constexpr ptrdiff_t longest = stripLength<float>;
    // Phases are looked up by the place in the strip, not in the row. That holds only if a strip
    // begins at a multiple of 9 elements where a pixel has three, and of 12 where it has four.
    static_assert(longest % (3 * 3) == 0 && longest % (3 * 4) == 0, "each strip begins at a pixel whose number is a multiple of 3");
    const ptrdiff_t elements = task.windows.layout.elements;
    // Two pixels more than a strip, as the window of the last element reaches that far to the
    // right.
    alignas(64) float columns[longest + 2 * C4.elements];
    alignas(64) int32_t phases[longest];
    // With 3 elements to a pixel this gives 0 0 0 1 1 1 2 2 2, then repeats what stands nine
    // elements before.
    for (ptrdiff_t i = 0; i < std::min(longest, task.windows.inRow()); ++i)
        phases[i] = i < 3 * elements ? i / elements : phases[i - 3 * elements];

    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        const std::array rows{task.under(0, y, strip), task.under(0, y + 1, strip), task.under(0, y + 2, strip)};
        computeRow(columns, strip.count + 2 * elements,
                   [=]<class V>(ptrdiff_t i, V) { return pick(pick(load<V>(rows[0] + i), load<V>(rows[1] + i)), load<V>(rows[2] + i)); });
        computeRow(to, strip.count, [=, first = &columns[0], phaseOf = &phases[0]]<class V>(ptrdiff_t i, V like) {
            const V left = load<V>(first + i), centre = load<V>(first + i + elements), right = load<V>(first + i + 2 * elements);
            const auto phase = load<decltype(convertLanes<int32_t>(like))>(phaseOf + i);
            // All three orders are computed and each element keeps one. A window over columns 4,
            // 5, 6 has phase 1 and starts with 6, its right one, then takes 4 and 5. Over 5, 6, 7
            // the phase is 2: it starts with 6 in the centre, then takes 7 and 5.
            const V fromLeft = pick(pick(left, centre), right);
            const V fromRight = pick(pick(right, left), centre);
            const V fromCentre = pick(pick(centre, right), left);
            return phase == 0 ? fromLeft : phase == 1 ? fromRight : fromCentre;
        });
    });
}

/// Of doubles: each row from the left, then the three rows from the top, by the other rule.
template <class Better> StatusCode overSquare(const Task<double>& task)
{
    const auto along = [pick = UnlessWorse<Better>()](const double* left) { return pick(pick(left[0], left[1]), left[2]); };
    for (ptrdiff_t y = 0; y < task.windows.roi.height; ++y) {
        const std::array rows{task.corner.row(y), task.corner.row(y + 1), task.corner.row(y + 2)};
        double* const to = task.dst.row(y);
        // Within a row a closing NaN wins, but between rows Better keeps what it holds. So the
        // result is a NaN only if the right pixel of the top row is one; a NaN from a lower row
        // never replaces the value above it.
        for (ptrdiff_t x = 0; x < task.windows.roi.width; ++x)
            to[x] = Better()(Better()(along(rows[0] + x), along(rows[1] + x)), along(rows[2] + x));
    }
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// The choice of the form, and the checks
// ---------------------------------------------------------------------------------------------------------------------

template <class Better, class T> StatusCode overSquare(const Task<T>& task) { return foldRectangle<Better>(task); }

/// The mask has so many pixels.
template <class Better, class T> StatusCode underMask(const Task<T>& task, const uint8_t* mask, int64_t pixels)
{
    const bool isRectangle = pixels == task.windows.area();
    // Runs are cut because foldRuns, unlike foldRectangle, does not split wide spans itself.
    // Without memory runs.all is empty, and formFor then returns the definition, which needs no
    // runs.
    const Runs runs(mask, task.windows.mask, widestSpan<T>);
    const Form form = formFor(task, runs.all, pixels);
    // foldRuns sorts runs.all by length, which destroys the order of reading that readRuns relies
    // on. A call reaches only one of the two.
    if (form == Form::anyOrder) return isRectangle ? foldRectangle<Better>(task) : foldRuns<Better>(task, runs.all);
    if constexpr (std::is_floating_point_v<T>)
        if (form == Form::inOrder) {
            const StatusCode status = isRectangle ? readRectangle<Better>(task) : readRuns<Better>(task, runs.all);
            // Lack of memory is no failure here: the definition below follows the same order
            // without a ring of rows.
            if (status != StatusNoMemory) return status;
        }
    return inOrderOfReading<Better>(task, mask);
}

template <class T> StatusCode shortStep(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask)
{
    return onlyIf(hasShortStep(layout, src, dst, roi, mask), StatusStepTooSmall);
}

template <class Better, class T> StatusCode withSquare(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    constexpr RoiSize square{3, 3};
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src, dst), badSize(roi), shortStep(layout, src, dst, roi, square)))
        return bad;
    return overSquare<Better>(Task<T>(layout, src, dst, roi, square, {1, 1}));
}

template <class Better, class T>
StatusCode withMask(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, const uint8_t* mask, RoiSize size, ImagePoint anchor)
{
    // These checks stand apart because the count below reads the mask, so its pointer and size
    // must have passed first.
    if (StatusCode bad = firstOf(nullPointer(src, dst, mask), badStep(src, dst), badSize(roi), badMaskSize(size))) return bad;
    // Zeros are subtracted, so every other value counts as set: a mask of 3 by 3 with four zeros
    // has 9 - 4 = 5 pixels.
    const int64_t pixels = areaOf(size) - std::count(mask, mask + areaOf(size), 0);
    // At least one pixel must be set, since the forms for runs take the first or last run without
    // looking whether there is one.
    if (StatusCode bad = firstOf(onlyIf(pixels == 0, StatusMaskEmpty), badAnchor(size, anchor), shortStep(layout, src, dst, roi, size)))
        return bad;
    return underMask<Better>(Task<T>(layout, src, dst, roi, size, anchor), mask, pixels);
}

// The names that the functions have.
using Dilate = Larger;
using Erode = Smaller;

}  // namespace
}  // namespace qrai::morphology

using namespace qrai;
using namespace qrai::morphology;

// SQUARE(Dilate, 8u, C1) makes qraiDilate3x3_8u_C1R. The name is also the type passed as Better,
// so it has to be one of the aliases above.
#define SQUARE(name, tag, layout) \
    QRAI_ENTRY qrai##name##3x3_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return withSquare<name, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define SQUARE_IN_PLACE(name, tag, layout) \
    QRAI_ENTRY qrai##name##3x3_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return withSquare<name, t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

#define MASK(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor) \
    { \
        return withMask<name, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, pMask, maskSize, anchor); \
    }

#define MASK_IN_PLACE(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, \
                                                 RoiSize maskSize, ImagePoint anchor) \
    { \
        return withMask<name, t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, pMask, maskSize, anchor); \
    }

#define MORPHOLOGY(name, tag) \
    C1_C3_C4_AC4(SQUARE, name, tag) \
    C1_C3_C4_AC4(SQUARE_IN_PLACE, name, tag) \
    C1_C3_C4_AC4(MASK, name, tag) \
    C1_C3_AC4(MASK_IN_PLACE, name, tag)

// Doubles get only the square in C1, and overSquare for doubles counts on that: it steps by one
// double from pixel to pixel.
#define ALL_TYPES(name) \
    MORPHOLOGY(name, 8u) \
    MORPHOLOGY(name, 16u) \
    MORPHOLOGY(name, 32f) \
    SQUARE(name, 64f, C1)

ALL_TYPES(Dilate)
ALL_TYPES(Erode)
