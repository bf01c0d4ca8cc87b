/// A call of a filter with a border that may work in place: its images, and what it should make of them.
#pragma once

#include "support/bordered.hpp"

namespace qrai::test {

/// The border is chosen at random, and every third call works in place.
template <class T> class BorderCall {
public:
    /// The source's elements are what change(noise) returns.
    template <class Change>
    BorderCall(Random& random, RoiSize roi, int elements, RoiSize reach, Change change)
        : border(anyBorder(random, {BorderKindConst, BorderKindReplicate, BorderKindInMemory})),
          source(random, roi, elements, {reach.width, reach.height, reach.width, reach.height}, border), inPlace(random.between(0, 2) == 0),
          got(destination(random, roi, change)), want(got)
    {
    }

    /// filter(src, srcStep, dst, dstStep)
    template <class Filter> StatusCode run(Filter filter)
    {
        T* const dst = &inRegion(got, 0, 0, 0);
        return filter(inPlace ? dst : source.data(), source.step, dst, got.step);
    }

    T& wanted(int x, int y, int channel = 0) { return inRegion(want, x, y, channel); }
    testing::AssertionResult isAsWanted() const { return identical(got, want) << ", border " << border << (inPlace ? ", in place" : ""); }

    int border;
    BorderedImage<T> source;

private:
    template <class Change> TestImage<T> destination(Random& random, RoiSize roi, Change change)
    {
        source.change(change);
        return inPlace ? source.image : TestImage<T>(roi.width, roi.height, source.image.elements, 8).randomise(random);
    }

    T& inRegion(const TestImage<T>& image, int x, int y, int channel) const
    {
        return image.at(x + inPlace * source.margin.left, y + inPlace * source.margin.top, channel);
    }

    bool inPlace;
    TestImage<T> got, want;
};

}  // namespace qrai::test
