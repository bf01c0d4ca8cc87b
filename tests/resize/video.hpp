/// Video pictures for tests, and their planes sample by sample.
#pragma once

#include "resize/reference.hpp"

namespace qrai::test {

/// A plane of random bytes, with a frame of more in memory. It may be stored from the bottom up.
struct Picture {
    Picture(int rowBytes, int height, Random& random, BorderSize frame = {})
        : image(frame.left + rowBytes + frame.right, frame.top + height + frame.bottom, 1, random.between(0, 5))
    {
        image.randomise(random);
        const bool isBottomUp = random.between(0, 2) == 0;
        step = isBottomUp ? -image.step : image.step;
        start = (isBottomUp ? frame.bottom + height - 1 : frame.top) * image.step + frame.left;
    }

    uint8_t* at(int byte, int y) const { return image.data() + start + y * step + byte; }

    TestImage<uint8_t> image;
    int step, start;
};

/// The samples of one channel of a picture.
struct Component {
    int first, stride;  // bytes
    int across, down;   // pixels that share a sample

    uint8_t& of(const Picture& picture, int x, int y) const { return *picture.at(first + x * stride, y); }
};

/// Luma, U and V.
inline constexpr Component planar[] = {{0, 1, 1, 1}, {0, 2, 2, 2}, {1, 2, 2, 2}}, packed[] = {{0, 2, 1, 1}, {1, 4, 2, 1}, {3, 4, 2, 1}};

/// Sets the samples of a picture of that size, as far as they have chroma, to sample(x, y).
template <class Sample> void fill(const Picture& picture, RoiSize size, Component component, Sample sample)
{
    for (int y = 0; y < size.height / component.down; ++y)
        for (int x = 0; x < size.width / 2 * 2 / component.across; ++x) component.of(picture, x, y) = uint8_t(sample(x, y));
}

inline uint8_t nudged(double sum) { return saturated<uint8_t>(sum + 0.5000001); }

}  // namespace qrai::test
