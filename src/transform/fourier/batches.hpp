/// The transforms of many rows or columns, a batch of them at a time.
#pragma once

#include "core/function_ref.hpp"
#include "core/memory.hpp"
#include "transform/fourier/lines.hpp"
#include "transform/fourier/transform.hpp"

namespace qrai::fourier {

/// Whether the work buffer, or else the stack, has room for so many slots of one complex number. All below needs that much.
bool hasRoomForBatch(ptrdiff_t slots, const WorkBuffer& work);

/// Calls use(batch, first) for batches that together take all of so many sequences, each from its first on. They have so many
/// slots, and are as wide as there is room for.
void inBatches(int sequences, ptrdiff_t slots, WorkBuffer work, FunctionRef<void(const Points<float>& batch, int first)> use);

/// Points pass between their slots and the lines in their natural order, so many at a time.
template <class V> struct Piece {
    static constexpr int length = 64;
    V point[length];

    Points<float> points() { return Points<float>::dense(reinterpret_cast<float*>(point), lanesIn<V>); }
};

// In both of these the destination is the source or doesn't overlap it, and the result is multiplied by the scale.

void transformComplexLines(const Transform& transform, Direction direction, float scale, const Lines<float>& dst,
                           const Lines<const float>& src, const WorkBuffer& work);

/// From real lines to their spectra, or back. A spectrum begins with its real numbers: that of frequency 0, and of an even
/// length that of length / 2. The real and the imaginary parts of the frequencies between them follow. Lines 2 i and 2 i + 1
/// are transformed together, and each takes on a share of the other's rounding errors.
void transformRealLines(const Transform& transform, Direction direction, float scale, const Lines<float>& dst,
                        const Lines<const float>& src, const WorkBuffer& work);

/// How many real numbers the spectrum of a real line has.
constexpr int realFrequencies(int length) { return 2 - length % 2; }

}  // namespace qrai::fourier
