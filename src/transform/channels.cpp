/// Channels are parted within the rows of the destination, so that no plane needs memory of its own.
#include "transform/channels.hpp"

#include "core/rows.hpp"

namespace qrai {
namespace {

template <int channels> void separateChannels(float* planes, const float* pixels, ptrdiff_t width)
{
    for (ptrdiff_t x = 0; x < width; ++x)
        for (int channel = 0; channel < channels; ++channel) planes[channel * width + x] = pixels[channels * x + channel];
}

template <int channels> void interleaveChannels(float* pixels, const float* planes, ptrdiff_t width)
{
    for (ptrdiff_t x = 0; x < width; ++x)
        for (int channel = 0; channel < channels; ++channel) pixels[channels * x + channel] = planes[channel * width + x];
}

}  // namespace

void byChannels(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src, WorkBuffer work,
                FunctionRef<void(Image<float>, Image<const float>)> transformPlane)
{
    if (roi.width == 1 && roi.height == 1) return copyPixels(layout, dst.data, src.data, 1);
    if (layout == C1) return transformPlane(dst, src);

    // For the time being, each row of the destination holds its channels one behind the other; its own alpha too.
    const ptrdiff_t length = layout.rowLength(roi.width);
    float* const row = work.take<float>(length);
    for (int y = 0; y < roi.height; ++y) {
        if (layout.keepsAlpha()) std::copy_n(dst.row(y), length, row);
        copyPixels(layout, row, src.row(y), roi.width);
        (layout == C3 ? separateChannels<3> : separateChannels<4>)(dst.row(y), row, roi.width);
    }
    for (int channel = 0; channel < layout.processed; ++channel) {
        const Image<float> plane{dst.data + ptrdiff_t{channel} * roi.width, dst.step};
        transformPlane(plane, plane);
    }
    for (int y = 0; y < roi.height; ++y) {
        std::copy_n(dst.row(y), length, row);
        (layout == C3 ? interleaveChannels<3> : interleaveChannels<4>)(dst.row(y), row, roi.width);
    }
}

}  // namespace qrai
