/// The tiles of gradients, patterns and template matching.
#include "sheet.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// Computes strength and direction together in its constructor, for the two tiles that need one or
// the other.
struct Gradient {
    explicit Gradient(const Picture& in)
    {
        const uint8_t black[3] = {};  // not used, but needed
        int bufferSize;
        CHECK(qraiGradientVectorGetBufferSize(size, MaskSize3x3, DataType8u, 3, &bufferSize));
        Memory buffer(bufferSize);
        // The null pointers with steps of 0 stand for the horizontal and vertical derivatives,
        // which are not wanted.
        CHECK(qraiGradientVectorSobel_8u16s_C3C1R(in, in.step, nullptr, 0, nullptr, 0, magnitudes, magnitudes.step, angles, angles.step,
                                                  size, MaskSize3x3, NormKindL2, BorderKindReplicate, black, buffer));
    }

    Image<int16_t, 1> magnitudes;
    Image<float, 1> angles;
};

// Strong edges are light after the conversion, and the inversion makes them dark lines on a light
// ground: 200 becomes 55.
Picture drawn(const Picture& in)
{
    const Gradient gradient(in);
    Grey out;
    CHECK(qraiConvert_16s8u_C1R(gradient.magnitudes, gradient.magnitudes.step, out, out.step, size));
    CHECK(qraiNot_8u_C1IR(out, out.step, size));
    return pictureOf(out);
}

Picture directions(const Picture& in)
{
    const Gradient gradient(in);
    Picture out;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            for (int c = 0; c < 3; ++c) {
                // The channels are a third of a turn apart, so each direction has its own hue. At
                // an angle of 0 the first channel has a share of 2 and the others 0.5.
                const double share = 1 + std::cos(*gradient.angles.at(x, y) + c * 2 * std::numbers::pi / 3);
                // A share is at most 2, and the magnitude is capped at 127, so the product is at
                // most 254 and fits a byte.
                out.at(x, y)[c] = uint8_t(share * std::min(int(*gradient.magnitudes.at(x, y)), 127));
            }
    return out;
}

Picture patterns(const Picture& in)
{
    const Grey grey = greyOf(in);
    Grey out;
    CHECK(qraiLBPImage3x3_8u_C1R(grey, grey.step, out, out.step, size, BorderKindReplicate, 0));
    return pictureOf(out);
}

/// The template is cut from the picture, and looked for in a noisy copy.
constexpr RoiSize partSize{64, 64};
const uint8_t* partOf(const Picture& in) { return in.at(72, 160); }
// Called both for the scores and for the tile that shows the match. The noise is the same each
// time, so the place found belongs to the picture shown.
Picture searched(const Picture& in) { return withNoise(in, 40); }

/// How well the template fits, for each place of its top left pixel.
Image<float, 1> scoresOf(const Picture& in)
{
    Grey part(partSize);
    // The + 1 starts at the green channel. The template comes from the clean picture, and only the
    // image searched has noise.
    CHECK(qraiCopy_8u_C3C1R(partOf(in) + 1, in.step, part, part.step, partSize));
    const Grey image = greyOf(searched(in));
    const int flags = ProximityShapeValid | ProximityNormLevel;
    int bufferSize;
    CHECK(qraiCrossCorrNormGetBufferSize(size, partSize, flags, &bufferSize));
    Memory buffer(bufferSize);
    // Only places where the template lies wholly inside the image have a score: 100 pixels would
    // give 100 - 64 + 1 = 37 of them.
    Image<float, 1> scores({width - partSize.width + 1, height - partSize.height + 1});
    CHECK(qraiCrossCorrNorm_8u32f_C1R(image, image.step, size, part, part.step, partSize, scores, scores.step, flags, buffer));
    return scores;
}

/// Each score is shown where the template's centre lies.
Picture likeness(const Picture& in)
{
    // The scores are smaller than the tile by 63 each way. Shifted by half the template, they
    // leave a margin around them that this function doesn't write.
    const Picture scores = glowing(scoresOf(in), -0.1f, 0.7f);
    Picture out;
    CHECK(qraiCopy_8u_C3R(scores, scores.step, out.at(partSize.width / 2, partSize.height / 2), out.step, scores.size));
    return out;
}

/// Copies a piece of the template's size to a place, with a line around it.
void outline(const uint8_t* piece, int pieceStep, Picture& out, int x, int y)
{
    constexpr int line = 3;
    const uint8_t green[] = {40, 255, 90};
    const RoiSize outer{partSize.width + 2 * line, partSize.height + 2 * line};
    // Near an edge the frame is moved inward instead of being written outside the picture: with x
    // = 0 the corner would be at -3 and is put at 0.
    uint8_t* const corner = out.at(std::clamp(x - line, 0, width - outer.width), std::clamp(y - line, 0, height - outer.height));
    CHECK(qraiCopyConstBorder_8u_C3R(piece, pieceStep, partSize, corner, out.step, outer, line, line, green));
}

Picture found(const Picture& in)
{
    const Image<float, 1> scores = scoresOf(in);
    float best;
    int x, y;
    // The position is that of the template's top left pixel, so it can be used on the picture as
    // it is.
    CHECK(qraiMaxIndx_32f_C1R(scores, scores.step, scores.size, &best, &x, &y));

    // Kept apart from the output, so that the match is cut from pixels which the first outline
    // hasn't covered.
    const Picture noisy = searched(in);
    Picture out = noisy;
    outline(partOf(in), in.step, out, 12, 12);
    outline(noisy.at(x, y), noisy.step, out, x, y);
    return out;
}

}  // namespace

const Row featuresRow{
    "Gradients, patterns and template matching",
    {
        {"qraiGradientVectorSobel", "the strength of edges, as a drawing", drawn},
        {"qraiGradientVectorSobel", "their direction, as a colour", directions},
        {"qraiLBPImage3x3_8u_C1R", "a bit for each neighbour that is at least as light", patterns},
        {"qraiCrossCorrNorm_8u32f_C1R", "how much each place resembles the next tile's template", likeness},
        {"qraiMaxIndx_32f_C1R", "the template in the corner, found in spite of noise", found},
    },
};
