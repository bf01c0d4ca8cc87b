/// Byte counts that can't wrap: whatever a caller asks for, a size is either right or known to be too large.
#pragma once

#include "core/types.hpp"

#include <compare>
#include <limits>

namespace qrai {

/// A count that stays at its maximum once it has got there. Negative factors count as too large.
///
///     const Size bytes = Size(width) * channels * sizeof(float) + 64;
///     if (!bytes.fitsInt()) return StatusBadSize;
class Size {
public:
    constexpr Size() = default;
    template <class Integer> constexpr Size(Integer count) : value(count < 0 ? tooLarge : static_cast<uint64_t>(count)) {}

    friend constexpr Size operator+(Size a, Size b) { return a.value > tooLarge - b.value ? Size(most()) : Size(a.value + b.value); }
    friend constexpr Size operator*(Size a, Size b)
    {
        return b.value && a.value > tooLarge / b.value ? Size(most()) : Size(a.value * b.value);
    }
    friend constexpr auto operator<=>(Size, Size) = default;
    constexpr Size roundedUp(int multiple) const { return (*this + (multiple - 1)).value / multiple * Size(multiple); }

    /// Whether a number of that type can report it to a caller.
    template <class Count> constexpr bool fits() const { return value <= uint64_t{std::numeric_limits<Count>::max()}; }
    constexpr bool fitsInt() const { return fits<int>(); }
    constexpr int asInt() const { return static_cast<int>(value); }

    /// Whether memory of that size can exist.
    constexpr bool fitsMemory() const { return fits<ptrdiff_t>(); }
    constexpr std::size_t inMemory() const { return static_cast<std::size_t>(value); }

private:
    static constexpr uint64_t tooLarge = std::numeric_limits<uint64_t>::max();
    static constexpr uint64_t most() { return tooLarge; }
    uint64_t value = 0;
};

}  // namespace qrai
