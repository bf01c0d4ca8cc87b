#include "core/rounding.hpp"

namespace qrai {

const float unseenZero = 0;

}  // namespace qrai
