/// One axis of a resize as the engines see it: which source pixels, or rows, make each one of the destination.
#pragma once

#include "core/rounding.hpp"

namespace qrai::resize {

/// Positions of the destination along one axis.
struct Range {
    int begin, end;

    int size() const { return end - begin; }
    bool operator==(const Range&) const = default;
};

/// Pixels of the source along one axis, both ends included. They count from the one that the source pointer stands at.
struct Extent {
    int64_t first = lowest<int64_t>, last = highest<int64_t>;

    int64_t size() const { return last - first + 1; }
    int64_t nearest(int64_t pixel) const { return std::clamp(pixel, first, last); }
    Extent nearest(Extent other) const { return {nearest(other.first), nearest(other.last)}; }
    bool holds(Extent other) const { return first <= other.first && other.last <= last; }
    bool operator==(const Extent&) const = default;
};

/// The most taps that an axis can have without keeping the further conditions of Axis::taps.
inline constexpr int fewTaps = 24;
inline constexpr int mostOverlap = 8;

/// What a length may lack after it was multiplied by a factor that has been a float, or the inverse of one. It is far below a pixel.
inline double slackOf(double scaledLength) { return std::clamp(scaledLength, 1.0, 0x1p20) * 0x1p-23; }

/// The weight that a ragged axis has in place of a tap.
inline constexpr float noTap = -0.0f;

/// A view of tables that somebody else keeps. Position 0 is where the destination pointer stands.
template <class Weight> struct Axis {
    int count;  // of positions

    /// Position i is made of so many neighbouring pixels, from indices[i] + shift on. The indices may rise or fall, but not
    /// both. With more than fewTaps they rise, and no pixel is a tap of more than mostOverlap positions.
    int taps;
    const int32_t* indices;
    int64_t shift = 0;

    /// One for each tap of each position. A linear axis has two taps, a and b, and one weight from 0 to 1 for each position:
    /// a + (b - a) weight.
    const Weight* weights = nullptr;
    bool isLinear = false;

    /// A tap outside takes the nearest pixel. Nothing is read but what lies between the first tap of the axis and its last.
    Extent source = {};

    /// So many positions at the start and at the end are edges, whose pixels skip a rounding: see resample.hpp.
    int leading = 0, trailing = 0;

    /// Whether positions may have fewer taps than that. Their last weights are noTap, and a NaN there spoils nothing.
    bool isRagged = false;

    ptrdiff_t direction = 1;  // in which the tables are read

    int weightCount() const { return isLinear ? 1 : taps; }
    const Weight* weightsOf(int position) const { return weights + position * direction * weightCount(); }
    int64_t firstTap(int position) const { return indices[position * direction] + shift; }
    bool isEdge(int position) const { return position < leading || position >= count - trailing; }

    int tapCountOf(int position) const
    {
        const auto isNoTap = [](Weight weight) { return weight == 0 && std::signbit(weight); };
        int used = taps;
        while (isRagged && isNoTap(weightsOf(position)[used - 1])) --used;
        return used;
    }

    /// Calls use(t, weight) once for each pixel that the taps of the position fall on, with the last of them and the sum of
    /// their weights.
    template <class Use> void forEachMergedTap(int position, Use use) const
    {
        const int64_t first = firstTap(position);
        double sum = -0.0;
        for (int t = 0; t < taps; ++t) {
            sum += weightsOf(position)[t];
            if (t + 1 == taps || source.nearest(first + t) != source.nearest(first + t + 1)) use(t, std::exchange(sum, -0.0));
        }
    }

    /// Whether both taps of a linear axis are the same pixel.
    bool tapsCoincide(int position) const { return firstTap(position) < source.first || firstTap(position) >= source.last; }

    /// The taps of one position or of several, whether the source has them or not.
    Extent tapsOf(int position) const { return {firstTap(position), firstTap(position) + taps - 1}; }
    Extent tapsOf(Range positions) const
    {
        const int64_t one = firstTap(positions.begin), other = firstTap(positions.end - 1);
        return {std::min(one, other), std::max(one, other) + taps - 1};
    }

    /// The pixels that may be read.
    Extent readable() const { return source.nearest(tapsOf({0, count})); }

    /// Those of some positions whose taps all lie in the source.
    Range insideOf(Range positions) const
    {
        while (positions.size() > 0 && !source.holds(tapsOf(positions.begin))) ++positions.begin;
        while (positions.size() > 0 && !source.holds(tapsOf(positions.end - 1))) --positions.end;
        return positions;
    }

    bool falls() const { return firstTap(count - 1) < firstTap(0); }

    /// The same axis from its last position to its first.
    Axis reversed() const
    {
        Axis other = *this;
        other.indices += (count - 1) * direction;
        other.weights = weightsOf(count - 1);
        other.direction = -direction;
        std::swap(other.leading, other.trailing);
        return other;
    }

    /// The same axis with only some of its positions.
    Axis part(Range positions) const
    {
        Axis other = *this;
        other.count = positions.size();
        other.indices += positions.begin * direction;
        other.weights = weightsOf(positions.begin);
        other.leading = std::clamp(leading - positions.begin, 0, other.count);
        other.trailing = std::clamp(trailing - (count - positions.end), 0, other.count);
        return other;
    }

    /// Cuts the positions where edges begin or end, and calls use(part, isEdge) for each part.
    template <class Use> void forEachPart(Range positions, Use use) const
    {
        const int inner = std::clamp(leading, positions.begin, positions.end);
        const int outer = std::clamp(count - trailing, inner, positions.end);
        if (inner == outer) return positions.size() ? use(positions, true) : void();
        for (const Range part : {Range{positions.begin, inner}, Range{inner, outer}, Range{outer, positions.end}})
            if (part.size()) use(part, isEdge(part.begin));
    }
};

}  // namespace qrai::resize
