/// Running sums that needn't wait for each other.
#include "warp/positions.hpp"

#include "core/vector.hpp"

namespace qrai::warp {
namespace {

uint64_t signAndExponentOf(double value) { return std::bit_cast<uint64_t>(value) >> 52; }

/// Between two powers of two all doubles are multiples of one unit, so that every addition of the step rounds alike: ties from
/// the second one on. There the sums are evenly spaced, and their products are exact. Returns whether that holds for count steps.
template <int room> QRAI_INLINE bool fillEvenly(RunningSum& sum, double* to, int count)
{
    const double start = sum.value, second = start + sum.step, stride = second - start;
    if ((second + sum.step) - second != stride || signAndExponentOf(start + (count + 1) * stride) != signAndExponentOf(start)) return false;

    constexpr int lanes = nativeLanes<double>;
    const Vector<double> first = start + spread<lanes>([](auto... i) { return Vector<double>{double{i}...}; }) * stride;
    unrolled<room / lanes>([&](int i) { store(to + i * lanes, first + i * lanes * stride); });
    sum.value = start + count * stride;
    return true;
}

}  // namespace

void RunningSum::fill(double (&block)[blockPixels], int count)
{
    RunningSum sum = *this;  // which no write to the block can change
    if (!fillEvenly<blockPixels>(sum, block, count)) {
        constexpr int piece = blockPixels / 4;
        for (int first = 0; first < count; first += piece) {
            const int length = std::min(piece, count - first);
            if (!fillEvenly<piece>(sum, block + first, length)) std::generate_n(block + first, length, [&] { return sum.next(); });
        }
    }
    value = sum.value;
}

}  // namespace qrai::warp
