/// What the exported functions that match templates share: their checks, and the forms of their tables.
#pragma once

#include "core/entry.hpp"
#include "proximity/match.hpp"

namespace qrai::proximity {

/// The template has to fit the image in every shape.
constexpr StatusCode badSizes(RoiSize image, RoiSize tpl)
{
    return firstOf(badSize(image), badSize(tpl), onlyIf(tpl.width > image.width || tpl.height > image.height, StatusBadSize));
}

template <class T, class Dst> StatusCode badImages(Operand<T> image, Operand<T> tpl, Image<Dst> dst)
{
    return firstOf(nullPointer(image.image, tpl.image, dst), badSizes(image.size, tpl.size), badStep(image.image, tpl.image, dst));
}

inline StatusCode badFlags(Flags flags, int lastNorm)
{
    return firstOf(badField(flags.algorithm, ProximityAlgorithmFFT), badField(flags.shape, ProximityShapeSame),
                   badField(flags.norm, lastNorm));
}

// What the names of the functions say.
inline constexpr int Full = ProximityShapeFull, Same = ProximityShapeSame, Valid = ProximityShapeValid;
inline constexpr int Norm = ProximityNormScaled, NormLevel = ProximityNormLevel;

}  // namespace qrai::proximity

#define MATCHING_IMAGES(from, to) \
    const t_##from *pSrc, int srcStep, RoiSize srcRoiSize, const t_##from *pTpl, int tplStep, RoiSize tplRoiSize, t_##to *pDst, int dstStep
// clang-format off
#define MATCHING_GIVEN {{pSrc, srcStep}, srcRoiSize}, {{pTpl, tplStep}, tplRoiSize}, {pDst, dstStep}
// clang-format on

// The twenty functions of a shape and a norm. They call use(layout, flags, image, template, destination, scale factor).
#define MATCHING_UNSCALED(name, use, shape, norm, types, from, to, layout) \
    QRAI_ENTRY qrai##name##shape##_##norm##_##types##_##layout##R(MATCHING_IMAGES(from, to)) \
    { \
        return use<t_##from, t_##to>(layout, Flags(shape | norm), MATCHING_GIVEN, 0); \
    }
#define MATCHING_SCALED(name, use, shape, norm, layout) \
    QRAI_ENTRY qrai##name##shape##_##norm##_8u_##layout##RSfs(MATCHING_IMAGES(8u, 8u), int scaleFactor) \
    { \
        return use<t_8u, t_8u>(layout, Flags(shape | norm), MATCHING_GIVEN, scaleFactor); \
    }
#define MATCHING_FAMILY(...) \
    C1_C3_C4_AC4(MATCHING_UNSCALED, __VA_ARGS__, 8u32f, 8u, 32f) \
    C1_C3_C4_AC4(MATCHING_UNSCALED, __VA_ARGS__, 8s32f, 8s, 32f) \
    C1_C3_C4_AC4(MATCHING_UNSCALED, __VA_ARGS__, 16u32f, 16u, 32f) \
    C1_C3_C4_AC4(MATCHING_UNSCALED, __VA_ARGS__, 32f, 32f, 32f) \
    C1_C3_C4_AC4(MATCHING_SCALED, __VA_ARGS__)

// The four functions with a buffer, and their query. They call use(image, template, destination, scale factor, flags, buffer).
#define MATCHING_TO_FLOATS(name, use, types, from) \
    QRAI_ENTRY qrai##name##_##types##_C1R(MATCHING_IMAGES(from, 32f), int flags, uint8_t* pBuffer) \
    { \
        return use<t_##from, t_32f>(MATCHING_GIVEN, 0, Flags(flags), pBuffer); \
    }
#define MATCHING_IN_BUFFER(name, use, query) \
    MATCHING_TO_FLOATS(name, use, 8u32f, 8u) \
    MATCHING_TO_FLOATS(name, use, 16u32f, 16u) \
    MATCHING_TO_FLOATS(name, use, 32f, 32f) \
    QRAI_ENTRY qrai##name##_8u_C1RSfs(MATCHING_IMAGES(8u, 8u), int scaleFactor, int flags, uint8_t* pBuffer) \
    { \
        return use<t_8u, t_8u>(MATCHING_GIVEN, scaleFactor, Flags(flags), pBuffer); \
    } \
    QRAI_ENTRY qrai##name##GetBufferSize(RoiSize srcRoiSize, RoiSize tplRoiSize, int flags, int* pBufferSize) \
    { \
        return query(srcRoiSize, tplRoiSize, Flags(flags), pBufferSize); \
    }
