/// Cross-correlation of a template with an image: plain, normalised, and as a coefficient.
#include <qrai/proximity/correlation.h>

#include "proximity/entries.hpp"

namespace qrai::proximity {
namespace {

/// The floors of a template's energy.
constexpr double usualFloor = 0x1p-46, coarseFloor = 0x1p-23, floorOfDoubles = 0x1p-104;

/// Whether the valid coefficients of a single channel count as so few to a row that they are summed directly.
template <class T> bool isNarrow(const Geometry& geometry)
{
    const Axis& x = geometry.x;
    // A template 10 wide in an image 70 wide has 61 results to a row and is narrow; one 12 wide
    // has 59 and isn't, as the limit is then 27. In an image 44 wide its 33 results are few enough
    // again.
    const int mostResults = x.window <= 10 || x.image <= 44 ? 64 : 27;
    return !std::is_same_v<T, uint16_t> && x.results <= mostResults && geometry.taps() < 32512;
}

template <class T> Matching matchingFor(const Geometry& geometry, Flags flags, int scaleFactor, double floor, bool mayBeNarrow)
{
    // The clamp keeps the power of two within the normal range of a float, from 2^-126 to 2^127,
    // whatever factor the caller gives.
    const double scale = std::ldexp(1.0, std::clamp(scaleFactor, -126, 127));
    if (flags.norm == ProximityNormNone) return {Measure::correlation, scale};
    if (flags.norm == Norm) return {Measure::normalisedCorrelation, scale};
    // Any norm other than the two above ends here. Only the coefficient takes the floor and the
    // choice of direct sums; the other measures drop both arguments.
    return {Measure::coefficient, scale, floor, mayBeNarrow && flags.shape == Valid && isNarrow<T>(geometry)};
}

/// For a single result, the nominal tile need only cover the image.
MatchingTile tileFor(int shape, const Geometry& geometry)
{
    if (shape != Valid || geometry.x.results > 1 || geometry.y.results > 1) return {shape, geometry};
    const auto side = [](const Axis& axis) {
        const int order = NominalSide::covering(axis.image).order;
        // One order more than covers the image, unless that is the limit already: an order of 7
        // becomes 8, and orderLimit stays as it is.
        return NominalSide{order + (order < MatchingTile::orderLimit)};
    };
    return {shape, geometry, {side(geometry.x), side(geometry.y)}};
}

// ---------------------------------------------------------------------------------------------------------------------
// With a buffer
// ---------------------------------------------------------------------------------------------------------------------

Memory bufferFor(const Geometry& geometry, Flags flags, void* buffer)
{
    // The coefficient needs two doubles for a column, the normalised correlation one and the plain
    // one none, so the size query has to be given the same norm as the call that uses the buffer.
    const int doublesPerColumn = flags.norm == NormLevel ? 2 : flags.norm == Norm ? 1 : 0;
    return tileFor(flags.shape, geometry).inBuffer(buffer, doublesPerColumn);
}

StatusCode bufferSize(RoiSize image, RoiSize tpl, Flags flags, int* size)
{
    // A failed check returns before the size is written, so the caller's value stays.
    if (StatusCode bad = firstOf(nullPointer(size), badSizes(image, tpl), badFlags(flags, NormLevel))) return bad;
    return bufferFor({flags.shape, image, tpl}, flags, nullptr).report(size);
}

template <class T, class Dst>
StatusCode correlateInBuffer(Operand<T> image, Operand<T> tpl, Image<Dst> dst, int scaleFactor, Flags flags, void* buffer)
{
    if (StatusCode bad = firstOf(badImages(image, tpl, dst), nullPointer(buffer), badFlags(flags, NormLevel))) return bad;
    const Geometry geometry(flags.shape, image.size, tpl.size);
    // Asking for transforms also rules out the direct sums of narrow results. The floor is the
    // usual one for all types here, whereas correlate chooses it by type, layout and shape.
    const Matching matching = matchingFor<T>(geometry, flags, scaleFactor, usualFloor, flags.algorithm != ProximityAlgorithmFFT);
    return match(C1, geometry, image, tpl, dst, matching, bufferFor(geometry, flags, buffer));
}

// ---------------------------------------------------------------------------------------------------------------------
// Without one
// ---------------------------------------------------------------------------------------------------------------------

template <class T, class Dst> double floorFor(Layout layout, Flags flags)
{
    if (std::is_same_v<T, double>) return floorOfDoubles;
    // Bytes to floats keep the usual floor and bytes to bytes get the coarse one. Unsigned words
    // to floats get the coarse one only for valid results of a single channel; with the same shape
    // they keep the usual one.
    const bool isCoarse = std::is_integral_v<Dst> || (std::is_same_v<T, uint16_t> && layout == C1 && flags.shape == Valid);
    return isCoarse ? coarseFloor : usualFloor;
}

template <class T, class Dst>
[[gnu::noinline]] StatusCode correlate(Layout layout, Flags flags, Operand<T> image, Operand<T> tpl, Image<Dst> dst, int scaleFactor)
{
    if (StatusCode bad = badImages(image, tpl, dst)) return bad;
    const Geometry geometry(flags.shape, image.size, tpl.size);
    const MatchingTile tile = tileFor(flags.shape, geometry);
    // Transforms of doubles end one order before those of floats.
    if (std::is_same_v<T, double> && (tile.width.order > 27 || tile.height.order > 26)) return StatusFFTOrderBad;
    // This memory also stays in use if the tiles of the buffered function, tried next, don't come
    // out with StatusOk. A failure here isn't returned at once but handed on to match with the
    // memory.
    Memory memory = tile.allocated(layout);
    // These have the very values of the function with a buffer, and so its tiles.
    if (layout == C1 && flags.shape == Same && flags.norm == Norm)
        if (const Memory same = bufferFor(geometry, flags, nullptr); same.status == StatusOk) memory = same;
    // Without a buffer there is no algorithm to ask for, so the layout alone decides whether
    // narrow results may be summed directly: several channels never are.
    const Matching matching = matchingFor<T>(geometry, flags, scaleFactor, floorFor<T, Dst>(layout, flags), layout == C1);
    return match(layout, geometry, image, tpl, dst, matching, memory);
}

}  // namespace
}  // namespace qrai::proximity

using namespace qrai;
using namespace qrai::proximity;

// Shape and norm are fixed by the name in these families, so correlate doesn't check its flags.
// The functions with a buffer get theirs from the caller, and correlateInBuffer does check them.
MATCHING_FAMILY(CrossCorr, correlate, Full, Norm)
MATCHING_FAMILY(CrossCorr, correlate, Same, Norm)
MATCHING_FAMILY(CrossCorr, correlate, Valid, Norm)
MATCHING_FAMILY(CrossCorr, correlate, Full, NormLevel)
MATCHING_FAMILY(CrossCorr, correlate, Same, NormLevel)
MATCHING_FAMILY(CrossCorr, correlate, Valid, NormLevel)
MATCHING_UNSCALED(CrossCorr, correlate, Full, NormLevel, 64f, 64f, 64f, C1)
MATCHING_UNSCALED(CrossCorr, correlate, Valid, NormLevel, 64f, 64f, 64f, C1)
MATCHING_IN_BUFFER(CrossCorrNorm, correlateInBuffer, bufferSize)

#define PLAIN(types, from) \
    QRAI_ENTRY qraiCrossCorrValid_##types##_C1R(MATCHING_IMAGES(from, 32f)) \
    { \
        return correlate<t_##from, t_32f>(C1, Flags(Valid), MATCHING_GIVEN, 0); \
    }

PLAIN(8u32f, 8u)
PLAIN(8s32f, 8s)
PLAIN(16u32f, 16u)
PLAIN(32f, 32f)
