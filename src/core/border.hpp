/// The surroundings of a region: what a filter sees where its window reaches beyond the region's edge.
///
/// One rule holds for every family. The region first grows by the window's reach on the sides whose neighbourhood lies in
/// memory. A pixel outside the grown region is a constant, the nearest pixel, or the mirrored one; rows and columns are
/// mapped independently of each other.
///
/// A filter takes the rows of the padded image from PaddedRows and needs to know nothing of borders, nor of working in
/// place:
///
///     PaddedRows<uint8_t> rows(layout, roi, src, dst.data, {.reach = {2, 2, 2, 2}, .border = borderKind, .value = &value});
///     if (!rows) return StatusNoMemory;
///     for (int y = 0; y < roi.height; ++y) {
///         const auto window = rows.window<5>(y);  // five rows of roi.width + 4 pixels
///         ...                                     // pixel x of dst sees the pixels x to x + 4 of each
///     }
#pragma once

#include "core/checks.hpp"
#include "core/memory.hpp"

#include <algorithm>
#include <array>

namespace qrai {

/// One axis of the grown region: which pixels of a row, or which rows, lie in memory, and what stands for the others.
struct BorderAxis {
    int kind;
    ptrdiff_t first, end;  // those from first up to end lie in memory; the region itself begins at 0

    /// The flags are the BorderSides at which the axis begins and ends; there the window reaches so far beyond the region.
    BorderAxis(int border, int size, int flagBefore, int reachBefore, int flagAfter, int reachAfter) : kind(border & 0xF)
    {
        if (kind == BorderKindInMemory) border = flagBefore | flagAfter;
        first = border & flagBefore ? -ptrdiff_t{reachBefore} : 0;
        end = size + (border & flagAfter ? ptrdiff_t{reachAfter} : 0);
    }

    /// Whether position i is neither in memory nor a copy of what is, but the border's constant.
    bool isConstant(ptrdiff_t i) const { return kind == BorderKindConst && (i < first || i >= end); }

    bool isMirror() const { return kind == BorderKindMirror || kind == BorderKindMirrorRepeat; }

    /// The position in memory that stands for position i, unless that is constant.
    ptrdiff_t source(ptrdiff_t i) const
    {
        if (!isMirror()) return std::clamp(i, first, end - 1);
        // There and back again: the period of a mirror image between two mirrors.
        const ptrdiff_t size = end - first, repeated = kind == BorderKindMirrorRepeat, period = 2 * (size - 1 + repeated);
        if (!period) return first;
        const ptrdiff_t phase = ((i - first) % period + period) % period;
        return first + (phase < size ? phase : period - repeated - phase);
    }
};

/// The kind in a caller's border word has to be one of those that a function accepts.
template <class... Kind> constexpr StatusCode badBorderKind(int border, Kind... accepted)
{
    return onlyIf(!isOneOf(border & 0xF, accepted...), StatusBorderKindBad);
}

/// For functions that know every kind of border but the mirrors.
constexpr StatusCode badUnmirroredBorder(int border)
{
    return badBorderKind(border, BorderKindConst, BorderKindReplicate, BorderKindInMemory);
}

/// What a filter sees around its region.
template <class T> struct Surroundings {
    BorderSize reach;                 // how far the window reaches beyond its pixel, to each side: left, top, right, bottom
    int border = BorderKindInMemory;  // a BorderKind with BorderSide flags; which ones it accepts is the family's affair
    const T* value = nullptr;         // the constant of each channel that is processed; none means zeros
    bool slides = false;              // whether it also sees the row that has just left the window, as running sums do
};

/// An image with its surroundings, of which any part of any row can be read.
template <class T> class PaddedImage {
public:
    PaddedImage(Layout layout, RoiSize roi, Image<const T> src, const Surroundings<T>& around)
        : rows(around.border, roi.height, BorderSideTop, around.reach.top, BorderSideBottom, around.reach.bottom),
          columns(around.border, roi.width, BorderSideLeft, around.reach.left, BorderSideRight, around.reach.right), src(src),
          elements(layout.elements)
    {
        if (rows.kind == BorderKindConst && around.value) std::copy_n(around.value, layout.processed, constant);
    }

    /// Copies pixels of row y, from pixel x on, to elements of any type. Both count from the first pixel of the region.
    template <class To> [[gnu::noinline]] void copy(ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, To* to) const
    {
        const ptrdiff_t end = x + pixels;
        if (rows.isConstant(y)) return void(repeat(constant, pixels, to));
        const T* const row = src.row(rows.source(y));
        const auto pad = [&](ptrdiff_t until) {
            if (columns.isMirror())
                for (; x < until; ++x) to = repeat(row + columns.source(x) * elements, 1, to);
            else if (x < until) to = repeat(columns.kind == BorderKindConst ? constant : row + columns.source(x) * elements, until - x, to);
        };
        const ptrdiff_t first = std::clamp(columns.first, x, end), last = std::clamp(columns.end, first, end);
        pad(first);
        to = std::copy(row + first * elements, row + last * elements, to);
        x = last;
        pad(end);
    }

    const BorderAxis rows, columns;

private:
    template <class To> [[gnu::noinline]] To* repeat(const T* pixel, ptrdiff_t count, To* to) const
    {
        if (elements == 1) return std::fill_n(to, count, *pixel);
        for (; count > 0; --count) to = std::copy_n(pixel, elements, to);
        return to;
    }

    Image<const T> src;
    ptrdiff_t elements;
    T constant[4] = {};
};

/// The rows of an image with its surroundings. They are asked for from the top down.
///
/// Each row is copied and padded once, into a ring of those that a window covers. A filter may therefore write row y of its
/// destination as soon as it has asked for all rows of the window around y, even if that is the source itself. Rows that
/// need no padding are handed out as they lie in memory, unless the filter works in place.
template <class T> class PaddedRows {
public:
    /// The destination is only looked at to see whether it is the source. The ring is taken from a work buffer, or else
    /// allocated: at most the padded rows of one window, and one more for a window that slides.
    PaddedRows(Layout layout, RoiSize roi, Image<const T> src, const void* dst, const Surroundings<T>& around, WorkBuffer* work = nullptr)
        : src(src), elements(layout.elements), reach(around.reach), image(layout, roi, src, around),
          asTheyLie(src.data != dst && image.columns.first == -reach.left && image.columns.end - roi.width == reach.right)
    {
        // The constant rows above the image count as one more row of it, and so do those below.
        const bool constantAbove = image.rows.isConstant(-ptrdiff_t{reach.top} - around.slides);
        const bool constantBelow = image.rows.isConstant(ptrdiff_t{roi.height} + reach.bottom - 1);
        next = first = image.rows.first - constantAbove;
        const int64_t inWindow = int64_t{reach.top} + 1 + reach.bottom + around.slides;
        const int64_t inImage = int64_t{image.rows.end} + constantBelow - first;
        const int64_t rows = asTheyLie ? constantAbove || constantBelow : std::min(inWindow, inImage);
        if (!rows) return;

        const Size pixels = int64_t{reach.left} + roi.width + reach.right, count = pixels * elements * rows;
        if (!work) own = scratch<T>(count);
        ring = work ? work->take<T>(count) : own.get();
        slots = static_cast<ptrdiff_t>(rows);
        width = pixels.inMemory();
        if (ring && asTheyLie) image.copy(image.rows.end, -reach.left, width, ring);
    }

    /// Whether there was memory for them.
    explicit operator bool() const { return ring || !slots; }

    /// Row y, from -reach.top to roi.height + reach.bottom - 1. It begins with the reach.left pixels before the region, and is
    /// there until the window has left it.
    ///
    /// A window that slides may ask for row -reach.top - 1 too, so that a row can leave before the first window is complete:
    /// it holds anything, but the same each time.
    const T* operator[](ptrdiff_t y)
    {
        const bool isConstant = image.rows.isConstant(y);
        y = isConstant ? std::clamp(y, first, image.rows.end) : image.rows.source(y);
        if (asTheyLie) return isConstant ? ring : src.row(y) - reach.left * elements;
        for (; next <= y; ++next) image.copy(next, -reach.left, width, slot(next));
        assert(y >= next - slots);
        return slot(y);
    }

    /// The rows around row y, of a window whose height the compiler knows.
    template <int height> std::array<const T*, height> window(ptrdiff_t y)
    {
        assert(height == reach.top + 1 + reach.bottom);
        std::array<const T*, height> rows;
        for (int i = 0; i < height; ++i) rows[i] = (*this)[y - reach.top + i];
        return rows;
    }

private:
    T* slot(ptrdiff_t y) const { return ring + (y - first) % slots * width * elements; }

    Image<const T> src;
    ptrdiff_t elements;
    BorderSize reach;
    PaddedImage<T> image;
    bool asTheyLie;
    ptrdiff_t first, next;           // the first row of all, and the first that hasn't been loaded
    ptrdiff_t slots = 0, width = 0;  // of the ring: rows, and pixels in each
    Scratch<T> own;
    T* ring = nullptr;
};

}  // namespace qrai
