/// The stages in single precision.
#include "transform/fourier/butterflies.hpp"

template class qrai::fourier::Stages<float>;
