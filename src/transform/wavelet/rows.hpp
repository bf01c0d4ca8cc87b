/// The filters of the wavelet transforms, a row of results at a time.
///
/// To keep every second result, or to put zeros between the values, is to treat the even and the odd pixels of a row as two rows.
/// So each filter here is a weighted sum of shifted rows, whatever their channels.
#pragma once

#include "core/image.hpp"

namespace qrai::wavelet {

/// So many pixels of a subband's row are computed at a time.
inline constexpr int stripWidth = 256;

/// The weights of neighbouring pixels, the first of which lies at an offset from the result. They were floats.
struct Taps {
    const double* weights;
    int count;
    int offset;
};

/// A filter down the columns of an image, for the results in its row 0.
struct Columns {
    Taps taps;
    Image<const float> image;
};

/// So many elements of the sum of one or two such filters. Each partial sum is rounded to a float.
void filterColumns(float* dst, ptrdiff_t length, Columns first, Columns second = {});

/// The even pixels of a row, and the odd ones.
struct PartedRow {
    const float* pixels[2];
};

/// Copies so many pixels, of one or three channels, into as much memory.
PartedRow part(float* memory, const float* row, ptrdiff_t pixels, int channels);

/// Pixel i is the result of the taps at pixel 2 i of the row, summed in double precision. Their offset isn't negative.
void halveRow(float* dst, int width, int channels, Taps taps, PartedRow row);

/// A row that stands for one of twice its width, with the taps that make the even and the odd pixels of that.
struct HalfRow {
    const float* pixels;
    Taps taps[2];
};

/// Twice so many pixels, no more than those of a strip: the results of the first row as floats, plus those of the second.
void doubleRows(float* dst, int width, int channels, const HalfRow& first, const HalfRow& second);

}  // namespace qrai::wavelet
