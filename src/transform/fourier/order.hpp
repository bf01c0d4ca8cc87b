/// What depends on nothing but a length: its stages, the slots of its frequencies, and its roots of unity.
#pragma once

#include "core/types.hpp"

namespace qrai::fourier {

/// From the natural order to the slots, or back.
enum class Way { scrambling, unscrambling };

/// The largest prime that has a butterfly.
inline constexpr int largestRadix = 97;
inline constexpr int longestLength = 1 << 28;

/// How a length is split, and where that leaves the frequencies.
///
/// Stage s splits blocks of size(s) points into radix(s) blocks of size(s + 1). Written with the radices as its digits, the
/// first radix the lowest, a frequency has its digits reversed to give its slot.
class Order {
public:
    /// What is left of the length after all primes up to largestRadix becomes the last radix.
    explicit Order(int length);

    /// Powers of two above this length have radices that read the same in both directions. Frequencies and slots then change
    /// places in pairs, which needs no memory.
    static constexpr int longestUnpaired = 2048;

    int length() const { return sizes[0]; }
    int stages() const { return count; }
    int radix(int stage) const { return radices[stage]; }
    int size(int stage) const { return sizes[stage]; }

    /// The last radix if it has no butterfly, or else 1.
    int rest() const { return count && radices[count - 1] > largestRadix ? radices[count - 1] : 1; }
    bool hasRest() const { return rest() > 1; }

    /// The slot of frequency k + 1 from that of k; frequency 0 has slot 0. With a stage, the same within one of its blocks.
    int next(int slot, int stage = 0) const
    {
        slot += sizes[stage + 1];
        for (; slot >= sizes[stage]; ++stage) slot += sizes[stage + 2] - sizes[stage];
        return slot;
    }

    /// The slot of frequency length - 1 - k from that of k.
    int opposite(int slot) const { return length() - 1 - slot; }

    /// The slot of frequency k, at the price of a division for each stage.
    int slotOf(int k) const;

private:
    void add(int radix);

    static constexpr int mostStages = 18;  // those of 2 x 3^17
    int count = 0;
    int radices[mostStages];
    int sizes[mostStages + 2];  // those behind the last stage are 1 and 0
};

/// The point of the unit circle after k / n of a turn, for k from 0 on. Mirror images have the same digits.
Complex64f rootOfUnity(int64_t k, int64_t n);

}  // namespace qrai::fourier
