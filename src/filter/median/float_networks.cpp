/// The networks of floats and doubles, which take the compiler as long as those of integers, and so have a file of their own.
#include "filter/median/networks.hpp"

namespace qrai {

template void mediansByNetwork(Layout, RoiSize, Image<float>, Image<const float>, RoiSize);
template void mediansByNetwork(Layout, RoiSize, Image<double>, Image<const double>, RoiSize);

}  // namespace qrai
