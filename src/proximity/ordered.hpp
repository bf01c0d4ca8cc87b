/// Direct convolutions that carry their totals in single precision. Every rounding shows in a result, so the order of each is one
/// that callers rely on.
#pragma once

#include "proximity/channel.hpp"
#include "proximity/geometry.hpp"

namespace qrai::proximity {

template <class T> struct Convolution {
    Layout layout;
    Geometry geometry;
    Operand<T> image, kernel;
    Image<T> dst;
    float factor;  // of integer results
};

/// Of the full shape: each product is added in double precision, and the total rounded. The kernel's rows come from the top down,
/// for integers from the bottom up; its columns from the left, or in fours from the right of each.
template <class T> void convolveTapByTap(const Convolution<T>& convolution, bool inFours);

/// Of the valid shape: the products of each row of the window are added up in double precision, and the total is rounded after
/// each row. How it ends depends on the type and on whether there is a single channel.
template <class T> void convolveRowByRow(const Convolution<T>& convolution);

/// Whether exact sums of integers give the same pixels as either of these, and sooner.
template <class T> bool isFasterExactly(const Convolution<T>& convolution);

}  // namespace qrai::proximity
