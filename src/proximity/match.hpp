/// Template matching. Every measure is made of three things: the sum of the products of template and window, the energy of the
/// window, and that of the template.
#pragma once

#include "proximity/products.hpp"
#include "proximity/sizes.hpp"

namespace qrai::proximity {

/// Energies below this count as none, and norms are raised to it.
inline constexpr double faint = 0x1p-23;

struct Matching {
    Measure measure;
    double scale = 1;  // what results are divided by

    // For coefficients:
    double floor = 0;       // of the template's energy, and the share of that energy below which a window counts as flat
    bool isNarrow = false;  // the sums are direct, with floors, thresholds and a rounding of their own
};

template <class T, class Dst>
StatusCode match(Layout layout, const Geometry& geometry, Operand<T> image, Operand<T> tpl, Image<Dst> dst, const Matching& matching,
                 const Memory& memory);

}  // namespace qrai::proximity
