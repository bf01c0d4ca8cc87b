/// A region with what a border word puts around it, for the references of functions that look beyond their region.
#pragma once

#include "support/images.hpp"

namespace qrai::test {

/// One of these kinds; half of the time with flags for some sides.
inline int anyBorder(Random& random, std::initializer_list<int> kinds)
{
    const int kind = random.oneOf(kinds);
    return random.between(0, 1) ? kind : kind | 16 * random.between(0, 15);
}

/// Noise that has pixels beyond its region only on the sides where the border word says so.
template <class T> class BorderedImage {
public:
    BorderedImage(Random& random, RoiSize roi, int elements, BorderSize reach, int border, int gap = 0)
        : kind(border & 0xF), margin(inMemory(reach, border)),
          image(margin.left + roi.width + margin.right, margin.top + roi.height + margin.bottom, elements, gap), step(image.step)
    {
        image.randomise(random);
        for (T& channel : value) channel = random.value<T>();
    }

    /// The first pixel of the region, from which x and y count.
    T* data() const { return &image.at(margin.left, margin.top); }

    T at(int x, int y, int channel = 0) const
    {
        const int column = standIn(margin.left + x, image.width), row = standIn(margin.top + y, image.height);
        const bool outside = column != margin.left + x || row != margin.top + y;
        return outside && kind == BorderKindConst ? value[channel] : image.at(column, row, channel);
    }

    /// Replaces every element in memory by what the function makes of it.
    template <class Change> void change(Change change)
    {
        for (int y = 0; y < image.height; ++y)
            for (int i = 0; i < image.width * image.elements; ++i) image.row(y)[i] = change(image.row(y)[i]);
    }

    /// Moves most integers to the ends of their range. Floats become so large that they swallow the others, which shows the
    /// order of a sum.
    void harshen(Random& random)
    {
        const int highsToOneLow = random.between(1, 20);
        change([&](T value) -> T {
            if (random.between(0, 2) == 0) return value;
            if constexpr (std::is_floating_point_v<T>) return random.between(0, 1) ? 0x1p60f : -0x1p60f;
            else return random.between(0, highsToOneLow) ? std::numeric_limits<T>::max() : std::numeric_limits<T>::min();
        });
    }

    int kind;
    BorderSize margin;
    TestImage<T> image;
    int step;
    T value[4];

private:
    static BorderSize inMemory(BorderSize reach, int border)
    {
        const auto has = [&](int side) { return (border & 0xF) == BorderKindInMemory || border & side; };
        return {has(BorderSideLeft) * reach.left, has(BorderSideTop) * reach.top, has(BorderSideRight) * reach.right,
                has(BorderSideBottom) * reach.bottom};
    }

    /// Found by reflecting for as long as it takes.
    int standIn(int i, int size) const
    {
        while (i < 0 || i >= size) {
            const int edge = i < 0 ? 0 : size - 1;
            if (kind == BorderKindMirror && size > 1) i = 2 * edge - i;
            else if (kind == BorderKindMirrorRepeat) i = 2 * edge - i + (i < 0 ? -1 : 1);
            else i = edge;
        }
        return i;
    }
};

}  // namespace qrai::test
