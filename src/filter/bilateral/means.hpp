/// The engine of the bilateral filters: means in which a neighbour weighs less the further away it lies, and the more its
/// colour differs. Colours differ by the sum of their channels' distances.
///
/// A Shape says who the neighbours are. shape.forEach(visit) calls visit(x, y, spatial weight) for each of them and for the
/// centre, in the order of the sums: row by row, but for a shape that startsAtCentre(). shape.reach is the most that x can be.
/// The centre weighs 1, whatever the tables say. Sources begin at the first centre.
#pragma once

#include "core/exponential.hpp"
#include "core/image.hpp"
#include "core/vector.hpp"

#include <bit>
#include <numbers>

namespace qrai::bilateral {

/// The k of a bell curve exp(k * distance^2). A variance of zero gives the limit, in which only a distance of zero counts.
inline float coefficientOf(float variance) { return variance == 0 ? -HUGE_VALF : -0.5f / variance; }

/// The coefficient as a factor that leaves a zero a zero.
inline double finiteFactor(float coefficient) { return std::clamp<double>(coefficient, lowest<double>, highest<double>); }

// ---------------------------------------------------------------------------------------------------------------------
// The definition
// ---------------------------------------------------------------------------------------------------------------------

/// A weighted mean from its sums. Three channels share one division.
template <int channels> double quotient(double sum, double total) { return channels == 1 ? sum / total : sum * (1 / total); }

/// One pixel of bytes. Floats have the same sums, but compute the weight of each distance where bytes look it up.
template <int channels, class Shape>
void exactMean(uint8_t* dst, Image<const uint8_t> centre, const Shape& shape, const float* colourWeights)
{
    double total = 0, sums[channels] = {};
    shape.forEach([&](int x, int y, double spatial) {
        const uint8_t* const neighbour = centre.row(y) + x * channels;
        int distance = 0;
        for (int c = 0; c < channels; ++c) distance += std::abs(neighbour[c] - centre.data[c]);
        const double weight = x == 0 && y == 0 ? 1 : colourWeights[distance] * spatial;
        total += weight;
        for (int c = 0; c < channels; ++c) sums[c] += weight * neighbour[c];
    });
    for (int c = 0; c < channels; ++c) dst[c] = static_cast<uint8_t>(truncate(quotient<channels>(sums[c], total) + 0.5));
}

// ---------------------------------------------------------------------------------------------------------------------
// Blocks of pixels, for loops in which each lane is a pixel
// ---------------------------------------------------------------------------------------------------------------------

inline constexpr ptrdiff_t blockPixels = 256;

/// Some pixels of a row and their neighbours, each channel by itself.
template <class Real, int channels, class T> class Block {
    static constexpr ptrdiff_t slack = 32;  // so many further neighbours of a row are converted with the first

public:
    explicit Block(int reach) : reach(reach) {}

    /// Goes on to other pixels.
    void moveTo(Image<const T> firstCentre, ptrdiff_t pixels)
    {
        src = firstCentre;
        count = pixels;
        convertedY = lowest<int>;
        split(count, centres, src.data);
    }

    /// Where in neighbours those begin that lie so far from the centres. In a row they are asked for from left to right.
    ptrdiff_t findNeighbours(int x, int y)
    {
        if (y != convertedY || x - convertedX > slack) {
            convertedX = x;
            convertedY = y;
            split(count + std::min<ptrdiff_t>(slack, reach - x), neighbours, src.row(y) + x * channels);
        }
        return x - convertedX;
    }

    /// The distance of the colours of a centre and its neighbour; of one channel, with a sign.
    Real distance(ptrdiff_t centre, ptrdiff_t neighbour) const
    {
        const auto along = [&](int channel) { return neighbours[channel][neighbour] - centres[channel][centre]; };
        if constexpr (channels == 1) return along(0);
        else return std::abs(along(0)) + std::abs(along(1)) + std::abs(along(2));
    }

    /// The number of pixels, rounded up to whole vectors. What the others hold is of no account.
    ptrdiff_t lanes() const { return (count + nativeLanes<float> - 1) & -nativeLanes<float>; }

    using Planes = Real[channels][blockPixels + slack];
    alignas(64) Planes centres = {};
    alignas(64) Planes neighbours = {};

private:
    [[gnu::noinline]] static void split(ptrdiff_t count, Planes& planes, const T* pixels)
    {
        for (ptrdiff_t x = 0; x < count; ++x)
            for (int channel = 0; channel < channels; ++channel) planes[channel][x] = pixels[x * channels + channel];
    }

    Image<const T> src{};
    ptrdiff_t count = 0;
    int reach, convertedX = 0, convertedY = 0;
};

// ---------------------------------------------------------------------------------------------------------------------
// Floats
// ---------------------------------------------------------------------------------------------------------------------

/// Each lane takes its neighbours in the order of the definition. Weights are doubles; sums are rounded to a Sum at each step.
template <int channels, class Sum, class Shape>
[[gnu::noinline]] void meansOfFloats(RoiSize roi, Image<float> dst, Image<const float> src, const Shape& shape, float colourCoefficient)
{
    const double factor = finiteFactor(colourCoefficient);
    Block<double, channels, float> block(shape.reach);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t first = 0; first < roi.width; first += blockPixels) {
            const ptrdiff_t count = std::min(blockPixels, roi.width - first);
            block.moveTo({src.row(y) + first * channels, src.step}, count);
            alignas(64) Sum totals[blockPixels], sums[channels][blockPixels];
            std::fill_n(totals, block.lanes(), 0);
            const Sum nothing = shape.startsAtCentre() ? -0.f : 0.f;  // a sum that starts as the centre keeps the sign of its zero
            for (auto& ofChannel : sums) std::fill_n(ofChannel, block.lanes(), nothing);

            const auto add = [&](ptrdiff_t i, double weight, const auto& planes, ptrdiff_t place) {
                totals[i] = static_cast<Sum>(totals[i] + weight);
                for (int c = 0; c < channels; ++c) sums[c][i] = static_cast<Sum>(sums[c][i] + weight * planes[c][place]);
            };
            shape.forEach([&](int across, int down, double spatial) {
                const ptrdiff_t lanes = block.lanes();
                if (across == 0 && down == 0) {
                    for (ptrdiff_t i = 0; i < lanes; ++i) add(i, 1, block.centres, i);
                    return;
                }
                const ptrdiff_t offset = block.findNeighbours(across, down);
                for (ptrdiff_t i = 0; i < lanes; ++i) {
                    const double distance = block.distance(i, offset + i);
                    add(i, exponentialOf(factor * (distance * distance)) * spatial, block.neighbours, offset + i);
                }
            });

            float* const means = dst.row(y) + first * channels;
            for (ptrdiff_t i = 0; i < count; ++i)
                for (int c = 0; c < channels; ++c) means[i * channels + c] = static_cast<float>(quotient<channels>(sums[c][i], totals[i]));
        }
}

// ---------------------------------------------------------------------------------------------------------------------
// Bytes
// ---------------------------------------------------------------------------------------------------------------------

/// The weight of each distance of colours: table[0] * exp(coefficient * distance^2) at first, and 0 from some distance on.
struct ColourWeights {
    const float* table;
    float coefficient;
};

/// The means in floats, with weights from a polynomial in place of the table. They round to the bytes of the definition unless
/// they lie near a half, and those are named, to be done again.
template <int channels> class Estimate {
public:
    template <class Shape> Estimate(const Shape& shape, ColourWeights colour) : block(shape.reach), peak(colour.table[0])
    {
        // So steep a curve has nothing but zeros after its peak, and neither has any steeper one.
        constexpr double steepest = -64;
        slope = static_cast<float>(std::max(colour.coefficient * std::numbers::log2e, steepest));
        const auto firstZero = static_cast<float>(std::find(colour.table, colour.table + 256 * channels, 0.f) - colour.table);
        cutSquare = firstZero * firstZero;

        // A weight is off by less than 8e-6 of itself, and pixels lie less than 128 from their mean on average. Each neighbour
        // adds a rounding to the sum and one to the total, each of which moves the mean by no more than 255 / 2^24.
        constexpr double ofWeights = 1.1e-3, ofNeighbour = 3.1e-5;
        bool falls = colour.coefficient <= 0 && peak <= 1;
        int64_t neighbours = 0;
        shape.forEach([&](int, int, float spatial) {
            falls = falls && spatial <= 1;
            neighbours += counts(spatial);
        });
        doubt = falls ? static_cast<float>(ofWeights + ofNeighbour * static_cast<double>(neighbours)) : 1;
    }

    /// Whether it leaves few enough pixels in doubt.
    bool isWorthwhile() const { return doubt < 0.3f; }

    /// Writes up to a block of means, and for each whether it is in doubt.
    template <class Shape> void means(ptrdiff_t count, uint8_t* dst, bool* areInDoubt, Image<const uint8_t> src, const Shape& shape)
    {
        block.moveTo(src, count);
        std::fill_n(totals, block.lanes(), 1.f);
        for (auto& ofChannel : sums) std::fill_n(ofChannel, block.lanes(), 0.f);
        shape.forEach([&](int x, int y, float spatial) {
            if ((x != 0 || y != 0) && counts(spatial)) addNeighbours(block.findNeighbours(x, y), spatial * peak);
        });
        finish(count, dst, areInDoubt);
    }

private:
    /// Neighbours that are lighter don't show in the mean, and leaving them out keeps all weights above the subnormal numbers.
    bool counts(float spatial) const { return spatial * peak > 1e-16f; }

    /// The sums are those of the differences from the centre.
    [[gnu::noinline]] void addNeighbours(ptrdiff_t offset, float scale)
    {
        // 2^fraction for fractions up to a half, to within 2.7e-6 of itself.
        float polynomial[] = {0.009570102f, 0.05591786f, 0.24024744f, 0.69312181f, 0.99999926f};
        for (float& coefficient : polynomial) coefficient *= scale;
        const auto [c4, c3, c2, c1, c0] = polynomial;
        constexpr float noFraction = 0x1.8p23f;
        constexpr int exponentShift = 23;  // where floats keep their exponents
        const ptrdiff_t lanes = block.lanes();
        for (ptrdiff_t i = 0; i < lanes; ++i) {
            const float distance = block.distance(i, offset + i), square = distance * distance;
            const float whole = fused(square, slope, noFraction), fraction = fused(square, slope, noFraction - whole);
            const float power = fused(fused(fused(fused(c4, fraction, c3), fraction, c2), fraction, c1), fraction, c0);
            const uint32_t bits = std::bit_cast<uint32_t>(power) + (std::bit_cast<uint32_t>(whole) << exponentShift);
            const float weight = std::bit_cast<float>(square < cutSquare ? bits : 0);
            for (int c = 0; c < channels; ++c)
                sums[c][i] = fused(weight, block.neighbours[c][offset + i] - block.centres[c][i], sums[c][i]);
            totals[i] += weight;
        }
    }

    [[gnu::noinline]] void finish(ptrdiff_t count, uint8_t* dst, bool* areInDoubt) const
    {
        const float certain = 0.5f - doubt;
        for (ptrdiff_t i = 0; i < count; ++i) {
            const float reciprocal = 1 / totals[i];
            float furthest = 0;
            for (int c = 0; c < channels; ++c) {
                const float change = sums[c][i] * reciprocal, rounded = nearestEven(change);
                dst[i * channels + c] = static_cast<uint8_t>(static_cast<int32_t>(block.centres[c][i] + rounded));
                furthest = greater(furthest, std::abs(change - rounded));
            }
            areInDoubt[i] = furthest > certain;
        }
    }

    Block<float, channels, uint8_t> block;
    alignas(64) float totals[blockPixels], sums[channels][blockPixels];
    float peak, slope, cutSquare;  // a weight is peak * 2^(slope * square) for the squares of distances below the cut
    float doubt;                   // the most by which a mean is off
};

template <int channels, class Shape>
[[gnu::noinline]] void meansOfBytes(RoiSize roi, Image<uint8_t> dst, Image<const uint8_t> src, const Shape& shape, ColourWeights colour)
{
    Estimate<channels> estimate(shape, colour);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t first = 0; first < roi.width; first += blockPixels) {
            const ptrdiff_t count = std::min(blockPixels, roi.width - first);
            const uint8_t* const centres = src.row(y) + first * channels;
            uint8_t* const means = dst.row(y) + first * channels;
            bool areInDoubt[blockPixels];
            if (estimate.isWorthwhile()) estimate.means(count, means, areInDoubt, {centres, src.step}, shape);
            else std::fill_n(areInDoubt, count, true);

            const auto nextInDoubt = [&](ptrdiff_t from) {
                const void* const found = std::memchr(areInDoubt + from, true, count - from);
                return found ? static_cast<const bool*>(found) - areInDoubt : count;
            };
            for (ptrdiff_t x = nextInDoubt(0); x < count; x = nextInDoubt(x + 1))
                exactMean<channels>(means + x * channels, {centres + x * channels, src.step}, shape, colour.table);
        }
}

}  // namespace qrai::bilateral
