/// Squared distances between a template and the windows of an image: plain, and normalised.
#include <qrai/proximity/distance.h>

#include "proximity/entries.hpp"

namespace qrai::proximity {
namespace {

/// Seven bits of the magnitude count. They move the exponent of a float, whose lowest one stands for 0.
double scaleOfNorms(int scaleFactor)
{
    // The remainder keeps its sign, so exponents run from -127 to 127: 130 gives 2 and a scale of
    // 4, while -127 gives 0.
    const int exponent = scaleFactor % 128;
    return exponent == -127 ? 0 : std::ldexp(1.0, exponent);
}

Matching matchingFor(Flags flags, int scaleFactor)
{
    if (flags.norm == Norm) return {Measure::normalisedDistance, scaleOfNorms(scaleFactor)};
    // Inverted because conversionFor turns it over again to multiply the distances; the normalised
    // measure instead carries its scale in the denominator.
    return {Measure::distance, 1 / factorOf(scaleFactor)};
}

// Query and run both come through here with the same shape and sizes, so the reported size fits
// what the run lays out.
Memory bufferFor(const Geometry& geometry, Flags flags, void* buffer) { return MatchingTile(flags.shape, geometry).inBuffer(buffer, 1); }

StatusCode bufferSize(RoiSize image, RoiSize tpl, Flags flags, int* size)
{
    if (StatusCode bad = firstOf(nullPointer(size), badSizes(image, tpl), badFlags(flags, Norm))) return bad;
    return bufferFor({flags.shape, image, tpl}, flags, nullptr).report(size);
}

template <class T, class Dst>
StatusCode measureInBuffer(Operand<T> image, Operand<T> tpl, Image<Dst> dst, int scaleFactor, Flags flags, void* buffer)
{
    // Must precede the geometry, which holds only for sizes from 1 on. The flags are the caller's
    // own word here, hence their check.
    if (StatusCode bad = firstOf(badImages(image, tpl, dst), nullPointer(buffer), badFlags(flags, Norm))) return bad;
    const Geometry geometry(flags.shape, image.size, tpl.size);
    return match(C1, geometry, image, tpl, dst, matchingFor(flags, scaleFactor), bufferFor(geometry, flags, buffer));
}

template <class T, class Dst>
[[gnu::noinline]] StatusCode measure(Layout layout, Flags flags, Operand<T> image, Operand<T> tpl, Image<Dst> dst, int scaleFactor)
{
    // Flags need no check, as the macros build them from constants.
    if (StatusCode bad = badImages(image, tpl, dst)) return bad;
    const Geometry geometry(flags.shape, image.size, tpl.size);
    return match(layout, geometry, image, tpl, dst, matchingFor(flags, scaleFactor), MatchingTile(flags.shape, geometry).allocated(layout));
}

}  // namespace
}  // namespace qrai::proximity

using namespace qrai;
using namespace qrai::proximity;

// Shape and norm are pasted into the exported name and also evaluated as the constants Full and
// Norm, so renaming those constants changes the interface.
MATCHING_FAMILY(SqrDistance, measure, Full, Norm)
MATCHING_FAMILY(SqrDistance, measure, Same, Norm)
MATCHING_FAMILY(SqrDistance, measure, Valid, Norm)
MATCHING_IN_BUFFER(SqrDistanceNorm, measureInBuffer, bufferSize)
