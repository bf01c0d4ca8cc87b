/// Batches of complex and of real lines.
#include "transform/fourier/batches.hpp"

namespace qrai::fourier {
namespace {

// Transforms many lines by copying a batch of them at a time into scratch memory, where one vector
// holds the same point of several lines. The two entry points pass inBatches a callback, which
// picks a vector type from the batch's width and runs the complex, forward real or inverse real
// routine on it. Each routine reads all its source lines before it writes a result, so the
// destination may be the source.
constexpr ptrdiff_t stackReals = 32 * 1024 / sizeof(float);

using BatchFunction = FunctionRef<void(const Points<float>&, int)>;

// Stays out of line so that only calls which use the 32 KiB array pay for it in their stack frame.
[[gnu::noinline]] void forBatchesOnStack(int sequences, int widest, BatchFunction use)
{
    alignas(alignment) float memory[stackReals];
    forBatches(sequences, memory, widest, use);
}

template <class V>
void complexBatch(const Transform& transform, Direction direction, float scale, const Lines<float>& dst, const Lines<const float>& src,
                  const Points<float>& batch)
{
    const Order& order = transform.order();
    gather(batch, src, order.length());
    transform.scramble(batch, direction);

    // Indexing by slot needs one V to fill exactly one slot, without gaps; the callers choose V
    // from batch.reals for this.
    const V* const slots = reinterpret_cast<const V*>(batch.data);
    Piece<V> piece;
    for (int first = 0, slot = 0; first < order.length(); first += piece.length) {
        const int count = std::min(piece.length, order.length() - first);
        // Slots are in scrambled order, so next() leads from the slot of one frequency to that of
        // the following one, starting with frequency 0 in slot 0.
        for (int i = 0; i < count; ++i, slot = order.next(slot)) piece.point[i] = slots[slot] * scale;
        scatter(dst.from(0, first), piece.points(), count);
    }
}

// Two real lines a and b are transformed as z = a + i b. Their spectra are their own conjugates at opposite frequencies, so
//
//     Z(k) = re + i im    and    Z(-k) = re - i im,    where re = Re A(k) + i Re B(k) and im = Im A(k) + i Im B(k).
//
// These two are neighbouring points of the spectra. At the real frequencies the point is Z itself. The first piece begins with
// those, and is one point shorter if that keeps it from parting two neighbours.

template <class V>
void forwardRealBatch(const Transform& transform, float scale, const Lines<float>& dst, const Lines<const float>& src,
                      const Points<float>& batch)
{
    const Order& order = transform.order();
    const int length = order.length();
    gather(batch, src, length);
    transform.scramble(batch, Direction::forward);

    const V* const slots = reinterpret_cast<const V*>(batch.data);
    const Rotations<V> rotations(Direction::forward);
    Piece<V> piece;
    piece.point[0] = slots[0] * scale;
    // Frequency length / 2 is its own opposite, so like frequency 0 it has no partner to be
    // separated from.
    if (length % 2 == 0) piece.point[1] = slots[order.slotOf(length / 2)] * scale;
    for (int first = 0, head = realFrequencies(length), slot = 0; first < length; head = 0) {
        // An odd length of 101 has head 1 and gives pieces of 63 and 38 points; an even length of
        // 100 has head 2 and gives 64 and 36.
        const int count = std::min(piece.length - head % 2, length - first);
        for (int i = head; i < count; i += 2) {
            // Must come before slot moves on: from the slot of frequency k - 1, opposite() gives
            // that of length - k, the partner of k.
            const V negative = slots[order.opposite(slot)];
            slot = order.next(slot);
            const V positive = slots[slot];
            piece.point[i] = (positive + negative) * (scale / 2);
            // The difference is 2 i im; the forward quarter turn multiplies by -i and leaves 2 im,
            // which scale / 2 halves.
            piece.point[i + 1] = rotations.quarter(positive - negative) * (scale / 2);
        }
        scatter(dst.from(0, first), piece.points(), count);
        first += count;
    }
}

// Undoes the split of forwardRealBatch: rebuilds Z(k) and Z(-k) from re and im, directly in
// scrambled slots.
template <class V>
void inverseRealBatch(const Transform& transform, float scale, const Lines<float>& dst, const Lines<const float>& src,
                      const Points<float>& batch)
{
    const Order& order = transform.order();
    const int length = order.length();
    V* const slots = reinterpret_cast<V*>(batch.data);
    const Rotations<V> rotations(Direction::inverse);
    Piece<V> piece;
    for (int first = 0, head = realFrequencies(length), slot = 0; first < length; head = 0) {
        const int count = std::min(piece.length - head % 2, length - first);
        gather(piece.points(), src.from(0, first), count);
        // Only the first piece has a nonzero head; in later ones points 0 and 1 are an ordinary
        // pair.
        if (head >= 1) slots[0] = piece.point[0] * scale;
        if (head == 2) slots[order.slotOf(length / 2)] = piece.point[1] * scale;
        for (int i = head; i < count; i += 2) {
            const V re = piece.point[i] * scale;
            // The inverse quarter turn multiplies by i, which makes this the i im of the formulas
            // above.
            const V turnedIm = rotations.quarter(piece.point[i + 1] * scale);
            slots[order.opposite(slot)] = re - turnedIm;
            slot = order.next(slot);
            slots[slot] = re + turnedIm;
        }
        first += count;
    }

    // Needs every slot filled, and leaves the points in natural order, so they can be scattered in
    // one go.
    transform.unscramble(batch, Direction::inverse);
    scatter(dst, batch, length);
}

}  // namespace

bool hasRoomForBatch(ptrdiff_t slots, const WorkBuffer& work) { return std::max(work.room<float>(alignment), stackReals) >= 2 * slots; }

void inBatches(int sequences, ptrdiff_t slots, WorkBuffer work, BatchFunction use)
{
    assert(hasRoomForBatch(slots, work));
    // The quotient is how many reals each slot may have. With 1000 slots the stack's 8192 reals
    // allow at most 8 per slot.
    const int inBuffer = widestWithin<float>(work.room<float>(alignment) / slots);
    const int onStack = widestWithin<float>(stackReals / slots);
    // On a tie the work buffer is used.
    if (onStack > inBuffer) forBatchesOnStack(sequences, onStack, use);
    else forBatches(sequences, work.take<float>(slots * inBuffer, alignment), inBuffer, use);
}

void transformComplexLines(const Transform& transform, Direction direction, float scale, const Lines<float>& dst,
                           const Lines<const float>& src, const WorkBuffer& work)
{
    inBatches(dst.count, transform.slots(), work, [&](const Points<float>& batch, int first) {
        withVector<float>(batch.reals,
                          [&]<class V>(V) { complexBatch<V>(transform, direction, scale, dst.from(first), src.from(first), batch); });
    });
}

void transformRealLines(const Transform& transform, Direction direction, float scale, const Lines<float>& dst,
                        const Lines<const float>& src, const WorkBuffer& work)
{
    inBatches(dst.count, transform.slots(), work, [&](const Points<float>& batch, int first) {
        withVector<float>(batch.reals, [&]<class V>(V) {
            if (direction == Direction::forward) forwardRealBatch<V>(transform, scale, dst.from(first), src.from(first), batch);
            else inverseRealBatch<V>(transform, scale, dst.from(first), src.from(first), batch);
        });
    });
}

}  // namespace qrai::fourier
