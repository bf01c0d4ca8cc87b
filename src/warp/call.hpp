/// What the warps have in common: their arguments, the checks of those, and the way from spans and positions to pixels.
#pragma once

#include "core/entry.hpp"
#include "warp/edges.hpp"
#include "warp/sampler.hpp"

namespace qrai::warp {

struct Call {
    SourcePlanes src;
    RoiSize srcSize;
    ImageRect srcRoi;
    DestinationPlanes dst;
    ImageRect dstRoi;
    int interpolation;

    int kind() const { return interpolation & ~InterpolationFlagSmoothEdgeBlend; }
    bool smooths() const { return interpolation & InterpolationFlagSmoothEdgeBlend; }

    /// As far as it lies in the image.
    Box srcRegion() const { return intersection(boxOf(srcRoi), boxOf({0, 0, srcSize.width, srcSize.height})); }

    /// The same for positions, with what counts as lying on its sides.
    Box srcGate() const { return grown(srcRegion(), slack); }
    Box dstRegion() const { return boxOf(dstRoi); }
};

// ---------------------------------------------------------------------------------------------------------------------
// Checks
// ---------------------------------------------------------------------------------------------------------------------

inline bool isNull(const Call& call) { return isNull(call.src) || isNull(call.dst); }
inline StatusCode nullPlane(const Call& call) { return nullPlane(call.src, call.dst); }
inline StatusCode badSizes(const Call& call) { return firstOf(badSize(call.srcSize), badRect(call.srcRoi), badRect(call.dstRoi)); }
inline StatusCode badSteps(const Call& call) { return onlyIf(call.src.step < 1 || call.dst.step < 1, StatusBadStep); }

/// Each function knows the kinds of the samplers up to a highest one.
inline StatusCode badKind(const Call& call, int highest)
{
    for (const int known :
         {InterpolationNearest, InterpolationLinear, InterpolationCubicLagrange, InterpolationCubicCatmullRom, InterpolationLanczos})
        if (call.kind() == known && known <= highest) return StatusOk;
    return StatusInterpolationBad;
}

/// The order of the perspective and the bilinear warps.
inline StatusCode badArguments(const Call& call, int highestKind)
{
    return firstOf(nullPointer(call), badSizes(call), badSteps(call), badKind(call, highestKind), nullPlane(call));
}

inline StatusCode noSource(const Call& call) { return onlyIf(isEmpty(call.srcRegion()), StatusNoSourceOverlap); }

/// For the warps that map the source's region forward.
inline StatusCode sourceTooSmall(const Call& call)
{
    return firstOf(noSource(call), onlyIf(call.srcRegion().width() < 1 || call.srcRegion().height() < 1, StatusSourceTooSmall));
}

inline StatusCode badMappedQuad(const Quad& quad) { return onlyIf(!isConvex(quad), StatusCoefficientsBad); }
inline StatusCode badQuads(const Quad& a, const Quad& b) { return onlyIf(!isConvex(a) || !isConvex(b), StatusQuadBad); }

// ---------------------------------------------------------------------------------------------------------------------
// The work
// ---------------------------------------------------------------------------------------------------------------------

/// The kind that was asked for, or the next simpler one whose taps fit into the source image.
inline int fittingKind(const Call& call)
{
    const int side = std::min(call.srcSize.width, call.srcSize.height);
    if (side < 2) return InterpolationNearest;
    if (side < 4) return std::min<int>(call.kind(), InterpolationLinear);
    return side < 6 && call.kind() == InterpolationLanczos ? InterpolationCubicLagrange : call.kind();
}

/// How a warp treats its pixels, where that differs from the usual.
struct Manner {
    bool tested = false;  // positions outside the source's region leave their pixels alone
    bool smoothed = false;
    LinearOrder order = LinearOrder::byRows;
    bool keepsKind = false;  // however small the source image
};

/// Writes the pixels of the spans.
template <class Maker> StatusCode warpSpans(const Call& call, const Spans& spans, const Maker& positions, Manner manner = {})
{
    if (spans.empty()) return StatusNoDestinationOverlap;
    const Box gate = manner.tested ? call.srcGate() : everywhere;
    walk(spans, positions,
         Sampler(call.src, call.srcSize, call.dst, manner.keepsKind ? call.kind() : fittingKind(call), gate, manner.order));
    if (manner.smoothed) smoothEdges(call.dst, spans);
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// What the tables of exported functions are made of
// ---------------------------------------------------------------------------------------------------------------------

/// How a function takes an image: as the address of its pixels, or of an array of planes.
template <auto layout, class T>
using Pixels = std::conditional_t<std::is_same_v<std::remove_const_t<decltype(layout)>, Planar>, T* const*, T*>;

}  // namespace qrai::warp

#define SOURCE(tag, layout) Pixels<layout, const t_##tag> pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi
#define DESTINATION(tag, layout) Pixels<layout, t_##tag> pDst, int dstStep, ImageRect dstRoi
#define CALL(layout) \
    Call { {layout, pSrc, srcStep}, srcSize, srcRoi, {layout, pDst, dstStep}, dstRoi, interpolation }

#define BY_COEFFICIENTS(name, function, rows, columns, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(SOURCE(tag, layout), DESTINATION(tag, layout), const double coefficients[rows][columns], \
                                                int interpolation) \
    { \
        return function(CALL(layout), coefficients); \
    }

#define BY_QUADS(name, function, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(SOURCE(tag, layout), const double srcQuad[4][2], DESTINATION(tag, layout), \
                                                const double dstQuad[4][2], int interpolation) \
    { \
        return function(CALL(layout), srcQuad, dstQuad); \
    }

// clang-format off
#define ALL_LAYOUTS(form, ...) C1_C3_C4_AC4(form, __VA_ARGS__) form(__VA_ARGS__, P3) form(__VA_ARGS__, P4)
#define ALL_LAYOUTS_8U_16U_32F(...) ALL_LAYOUTS(__VA_ARGS__, 8u) ALL_LAYOUTS(__VA_ARGS__, 16u) ALL_LAYOUTS(__VA_ARGS__, 32f)
#define ALL_LAYOUTS_8U_16U_32F_64F(...) ALL_LAYOUTS_8U_16U_32F(__VA_ARGS__) ALL_LAYOUTS(__VA_ARGS__, 64f)
// clang-format on
