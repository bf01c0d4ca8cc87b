/* What every function of the library shares: the calling convention, records, status codes and option codes. */
#ifndef QRAI_TYPES_H
#define QRAI_TYPES_H

#include <stdint.h>

#ifdef __cplusplus
#define QRAI_BEGIN_DECLARATIONS extern "C" {
#define QRAI_END_DECLARATIONS }
#else
#define QRAI_BEGIN_DECLARATIONS
#define QRAI_END_DECLARATIONS
#endif

/* QRAI_API(type) starts every prototype: it exports the function and fixes how it is called. */
#if defined(_WIN32) && defined(QRAI_BUILDING)
#define QRAI_API(type) __declspec(dllexport) type __stdcall
#elif defined(_WIN32)
#define QRAI_API(type) __declspec(dllimport) type __stdcall
#elif defined(__GNUC__)
#define QRAI_API(type) __attribute__((visibility("default"))) type
#else
#define QRAI_API(type) type
#endif

/* ---------------------------------------------------------------------------------------------------------------------
   Records. Regions, points and complex constants travel by value.
   ------------------------------------------------------------------------------------------------------------------ */

/* The size in pixels of the region that a function works on. */
typedef struct RoiSize { int width, height; } RoiSize;

typedef struct ImagePoint { int x, y; } ImagePoint;
typedef struct ImagePoint64f { double x, y; } ImagePoint64f;
typedef struct ImageRect { int x, y, width, height; } ImageRect;

/* How many pixels beyond each side of an image a function may read. */
typedef struct BorderSize { int left, top, right, bottom; } BorderSize;

/* Complex pixels: the real part, then the imaginary part. */
typedef struct Complex16s { int16_t re, im; } Complex16s;
typedef struct Complex16u { uint16_t re, im; } Complex16u;
typedef struct Complex32s { int32_t re, im; } Complex32s;
typedef struct Complex32f { float re, im; } Complex32f;
typedef struct Complex64f { double re, im; } Complex64f;

/* ---------------------------------------------------------------------------------------------------------------------
   Status codes: what nearly every function returns. 0 is success. A positive value is a warning: the call has done its
   work, and something about it is worth knowing. A negative value is an error: the call hasn't done its work. Most
   functions have then written nothing, but some store a size of 0, clear their counts or the like: don't rely on what
   the outputs hold after an error, unless the function says what it is.

   Any function may return StatusNullPointer, StatusBadSize (for a size below 1, or too large for it) and StatusBadStep.
   Its comment names the other statuses that it can return.
   ------------------------------------------------------------------------------------------------------------------ */
typedef int StatusCode;

enum {
    StatusOk = 0,                       /* Done. */

    StatusQuadNotConvex = -4,           /* No function returns this; a bad quadrangle is a StatusQuadBad. */
    StatusBadArgument = -5,             /* An argument is outside the values that the function knows. */
    StatusBadSize = -6,                 /* A size is zero, negative, or larger than the function can handle. */
    StatusRangeBad = -7,                /* A range ends before it begins. */
    StatusNullPointer = -8,             /* A pointer is null. */
    StatusNoMemory = -9,                /* Memory that the function needs for its work could not be allocated. */
    StatusDivisionByZero = -10,         /* The constant to divide by is zero. */
    StatusValueOutOfRange = -11,        /* A value lies outside its range, such as a tile's offset. */
    StatusDataTypeBad = -12,            /* The function doesn't support this data type code. */
    StatusScaleRangeEmpty = -13,        /* The range of values to scale to or from is empty. */
    StatusBadStep = -14,                /* A row step is zero, negative, or too small. */
    StatusFFTOrderBad = -15,            /* The order of the Fourier transform is out of range. */
    StatusNormFlagBad = -16,            /* The normalisation flag of the transform isn't one of the known ones. */
    StatusContextMismatch = -17,        /* The plan or context was built for another function, or never built. */
    StatusThresholdOrderBad = -18,      /* The high threshold lies below the low one. */
    StatusMomentTooSmall = -20,         /* The zero-order moment is too close to zero to divide by. */
    StatusMirrorAxisBad = -21,          /* The mirror axis isn't one of the known ones. */
    StatusInterpolationBad = -22,       /* The function doesn't support this kind of interpolation. */
    StatusResizeFactorBad = -23,        /* A resize factor is zero, negative, or not a number. */
    StatusFirLengthBad = -26,           /* No function returns this. */
    StatusFirPhaseBad = -28,            /* No function returns this. */
    StatusFirFactorBad = -29,           /* No function returns this. */
    StatusMaskSizeBad = -33,            /* The mask has a size that the function doesn't support. */
    StatusAnchorBad = -34,              /* The anchor lies outside the mask. */
    StatusEpsilonNegative = -36,        /* The tolerance is negative. */
    StatusStepTooSmall = -37,           /* A row step is smaller than the row. */
    StatusChannelBad = -47,             /* A channel number or a channel count is out of range. */
    StatusAlphaKindBad = -50,           /* The kind of alpha composition isn't one of the known ones. */
    StatusDivisorZero = -51,            /* The divisor of the filter's sum is zero. */
    StatusChannelCountBad = -53,        /* The function doesn't support this number of channels. */
    StatusCoefficientsBad = -56,        /* The transform's coefficients are singular or can't be used. */
    StatusSourceTooSmall = -57,         /* What is left of the source after clipping is smaller than 2 x 2 pixels. */
    StatusQuadBad = -58,                /* A quadrangle of the warp is degenerate. */
    StatusMaskEmpty = -59,              /* The mask has no element other than zero. */
    StatusChannelOrderBad = -60,        /* The channel order names a channel that doesn't exist. */
    StatusLutLevelsBad = -106,          /* The look-up table has fewer than two levels. */
    StatusHistogramLevelsBad = -107,    /* The histogram has fewer than two levels. */
    StatusStepNotMultiple = -108,       /* A row step is no multiple of the element size. */
    StatusNoiseLevelBad = -125,         /* The noise level lies outside 0 (included) to 1 (excluded). */
    StatusResizeTooSmall = -201,        /* The image is too small for this kind of interpolation. */
    StatusQualityIndexUndefined = -210, /* The quality index isn't defined for these images. */
    StatusMedianWeightBad = -211,       /* The weight of the median's centre pixel is out of range. */
    StatusDecimationBad = -212,         /* The decimation fraction isn't one of the known ones. */
    StatusRoundModeBad = -213,          /* The rounding mode isn't one of the known ones. */
    StatusBorderKindBad = -225,         /* The function doesn't support this kind of border. */
    StatusOffsetOdd = -227,             /* An offset is odd where the colour planes have half the resolution. */
    StatusProximityFlagsBad = -228,     /* The flags for algorithm, shape or normalisation don't go together. */
    StatusDirectionBad = -231,          /* The direction of the warp isn't one of the known ones. */
    StatusModeUnsupported = -9999,      /* The function doesn't support this mode. */

    StatusNothingDone = 1,              /* The region or tile is empty: there was nothing to do. */
    StatusSqrtNegative = 3,             /* A square root of a negative value was met. */
    StatusDivisionByZeroElement = 6,    /* A pixel was divided by zero. */
    StatusLnZero = 7,                   /* A logarithm of zero was met. */
    StatusLnNegative = 8,               /* A logarithm of a negative value was met. */
    StatusInfiniteArgument = 19,        /* No function returns this. */
    StatusQuadNotAffine = 28,           /* The quadrangles don't fit an affine transform; the first three corners were used. */
    StatusNoSourceOverlap = 29,         /* The region lies outside the source image; nothing was done. */
    StatusNoDestinationOverlap = 30,    /* The mapped region lies outside the destination; nothing was done. */
    StatusOddWidth = 35,                /* An odd size or offset was lowered to an even one. */
    StatusMedianWeightLowered = 39,     /* An even median weight was lowered by one. */
    StatusTapListIgnored = 46,          /* The request for the tap-list method was ignored. */
    StatusSizeAdjusted = 48             /* A tile is too large and was cut, a size is odd, or levels lie less than 1 apart. */
};

/* ---------------------------------------------------------------------------------------------------------------------
   Option codes. Functions take them as int; each says which ones it accepts.
   ------------------------------------------------------------------------------------------------------------------ */

/* BorderKind: what a filter sees outside the image. Add BorderSide flags for the sides whose neighbouring pixels can be
   read from memory, for example because the region is a tile of a larger image.

   The constant is borderValue, or the values at pBorderValue, one for each channel. Other kinds don't read it, and the pointer
   may then be null; only qraiFilterBorder, qraiGradientVector and qraiHOG always refuse a null pointer. Resizes and binary
   patterns have the argument too, but know no constant border. */
enum {
    BorderKindConst = 0,           /* a constant value */
    BorderKindReplicate = 1,       /* the nearest edge pixel */
    BorderKindMirror = 3,          /* the image mirrored about its edge pixels, which aren't repeated */
    BorderKindMirrorRepeat = 4,    /* the image mirrored with its edge pixels repeated */
    BorderKindInMemory = 6,        /* the pixels that lie in memory around the region, on all four sides */
    BorderKindInMemorySides = 7,   /* memory on the flagged sides, the nearest edge pixel on the others */

    BorderSideTop = 0x10,
    BorderSideBottom = 0x20,
    BorderSideLeft = 0x40,
    BorderSideRight = 0x80
};

/* MaskSizeCode: the size of a fixed window, ten times its width plus its height. */
enum {
    MaskSize1x3 = 13,
    MaskSize1x5 = 15,
    MaskSize3x1 = 31,
    MaskSize5x1 = 51,
    MaskSize3x3 = 33,
    MaskSize5x5 = 55
};

/* InterpolationKind: how a resize or a warp computes a pixel between pixels. */
enum {
    InterpolationNearest = 1,
    InterpolationLinear = 2,
    InterpolationCubicLagrange = 4,    /* the cubic through four points */
    InterpolationCubicBSpline = 5,
    InterpolationCubicCatmullRom = 6,  /* with a resize or warp context: the cubic with the B and C given to its init */
    InterpolationCubicB05C03 = 7,      /* the cubic with B = 1/2 and C = 3/10 */
    InterpolationSuper = 8,            /* super-sampling: the average of all covered source pixels; for reductions */
    InterpolationLanczos = 16,         /* three lobes; with a resize context: the lobes given to its init */

    /* Flags that some functions accept with a kind, as in InterpolationLinear | InterpolationFlagSmoothEdgeBlend. */
    InterpolationFlagSmoothEdgeBlend = INT32_MIN, /* bit 31: the edge of the picture is blended into what the destination holds */
    InterpolationFlagSmoothEdgeScale = 1 << 30,   /* the edge of the picture fades to 0 */
    InterpolationFlagTapList = 1 << 29            /* the kernel is widened for reductions, so that every source pixel counts */
};

/* RoundMode: how a value between two integers is rounded. */
enum {
    RoundModeZero = 0, /* toward zero */
    RoundModeEven = 1, /* to the nearest integer, halves to the even one */
    RoundModeAway = 2  /* to the nearest integer, halves away from zero */
};

/* CompareOp: how an element a is compared with an element or a constant b. */
enum {
    CompareOpLess = 0,      /* a < b */
    CompareOpLessEq = 1,    /* a <= b */
    CompareOpEq = 2,        /* a == b */
    CompareOpGreaterEq = 3, /* a >= b */
    CompareOpGreater = 4    /* a > b */
};

/* AlgorithmHint: whether speed or accuracy matters more. Most functions that take one compute the same with every hint. */
enum {
    AlgorithmHintNone = 0,
    AlgorithmHintFast = 1,
    AlgorithmHintAccurate = 2
};

/* DataTypeCode: the pixel type, where a size or init function takes it as a number. */
enum {
    DataType8u = 1,
    DataType16u = 5,
    DataType16s = 7,
    DataType32s = 11,
    DataType32f = 13,
    DataType64f = 19
};

#endif
