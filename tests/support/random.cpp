/*
 * Scales the raw words of one seeded engine to ranges; each number moves the sequence on by one
 * word.
 */
#include "support/random.hpp"

namespace qrai::test {

Random::Random(unsigned seed) : engine(seed) {}

uint64_t Random::bits() { return engine(); }

int Random::between(int low, int high)
{
    // Needs 64 bits, since the full range of int has 2^32 values.
    const uint64_t count = int64_t{high} - low + 1;
    return int(low + int64_t((bits() >> 32) * count >> 32));
}

double Random::real(double low, double high) { return low + (high - low) * (double(int64_t(bits() >> 11)) * 0x1p-53); }

}  // namespace qrai::test
