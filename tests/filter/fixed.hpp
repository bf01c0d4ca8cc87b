/// What the tests of the fixed filters share: a filter as its weights and its formula for floats, and the comparison with it.
#pragma once

#include "support/bordered.hpp"
#include "support/rounding.hpp"

#include <functional>
#include <numeric>

namespace qrai::test {

/// The pixel so far to the right of the one that is computed, and so far below it.
using Around = std::function<double(int right, int below)>;

struct FixedDefinition {
    std::vector<int> weights;  // row by row
    int divisor;
    std::function<double(const Around& at, int y)> ofFloats;

    int radius() const { return weights.size() == 9 ? 1 : 2; }
    int mask() const { return radius() == 1 ? MaskSize3x3 : MaskSize5x5; }

    template <class Dst> Dst result(const Around& at, int y) const
    {
        if constexpr (std::is_floating_point_v<Dst>) return float(ofFloats(at, y));
        int64_t sum = 0;
        for (int i = 0, size = 2 * radius() + 1; i < size * size; ++i)
            sum += weights[i] * int(at(i % size - radius(), i / size - radius()));
        return saturated<Dst>(quotient(sum, divisor, RoundModeEven));
    }
};

/// Regions of a pixel or two, and those of a few vectors, come often; the first is longer than a block.
inline RoiSize regionOfRound(Random& random, int round, int elements)
{
    if (round == 0) return {2060 / elements + random.between(0, 20), 2};
    return {random.between(1, round % 2 ? 4 : 150 / elements), random.between(1, 7)};
}

/// Compares call(src, pDst, dstStep, roi) with the definition, for a random image with this border.
template <class Src, class Dst>
void compareWithDefinition(Random& random, const FixedDefinition& definition, Layout layout, RoiSize roi, int border, bool inPlace,
                           const std::function<StatusCode(const BorderedImage<Src>&, Dst*, int)>& call)
{
    const int radius = definition.radius();
    BorderedImage<Src> src(random, roi, layout.elements, {radius, radius, radius, radius}, border, random.between(0, 3) * sizeof(Src));
    if (random.between(0, 1)) src.harshen(random);

    const auto expect = [&](const TestImage<Dst>& image, int left, int top) {
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x)
                for (int c = 0; c < layout.processed; ++c)
                    image.at(left + x, top + y, c) = definition.result<Dst>([&](int i, int j) { return src.at(x + i, y + j, c); }, y);
    };
    SCOPED_TRACE(testing::Message() << "mask " << definition.mask() << ", border " << border << (inPlace ? ", in place" : ""));
    if constexpr (std::is_same_v<Src, Dst>)
        if (inPlace) {
            const auto want = src.image;
            expect(want, src.margin.left, src.margin.top);
            ASSERT_EQ(call(src, src.data(), src.step), StatusOk);
            ASSERT_TRUE(identical(src.image, want));
            return;
        }
    const auto got = TestImage<Dst>(roi.width, roi.height, layout.elements, random.between(0, 3) * sizeof(Dst)).randomise(random);
    const auto want = got;
    expect(want, 0, 0);
    ASSERT_EQ(call(src, got.data(), got.step), StatusOk);
    ASSERT_TRUE(identical(got, want));
}

/// The same over several regions, for a function whose neighbourhood lies in memory. It may take a mask.
template <class Src, class Dst, class... Mask>
void compareInMemory(const char* name, StatusCode (*filter)(const Src*, int, Dst*, int, RoiSize, Mask...), Layout layout,
                     const FixedDefinition& definition, bool worksInPlace = true)
{
    SCOPED_TRACE(name);
    Random random(unsigned(std::accumulate(name, name + std::strlen(name), 0)));
    for (int round = layout == C1 || layout == AC4 ? 0 : 1; round < 9 && !testing::Test::HasFailure(); ++round) {
        const RoiSize roi = regionOfRound(random, round, layout.elements);
        const bool inPlace = worksInPlace && random.between(0, 1);
        compareWithDefinition<Src, Dst>(random, definition, layout, roi, BorderKindInMemory, inPlace, [&](auto& src, Dst* dst, int step) {
            return filter(src.data(), src.step, dst, step, roi, Mask(definition.mask())...);
        });
    }
}

}  // namespace qrai::test

#define COMPARE(name, tag, definition, layout) \
    compareInMemory(#name "_" #tag "_" #layout, qraiFilter##name##_##tag##_##layout##R, layout, definition);
