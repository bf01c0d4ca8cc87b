/// The stages in double precision.
#include "transform/fourier/butterflies.hpp"

template class qrai::fourier::Stages<double>;
