/* Look-up tables of levels, with steps, lines or curves between them.

   Channels are treated one by one; the alpha of an AC4 destination stays as it was. For C1 images levels and values are
   plain lists; for others there is an array of pointers, one to the list of each channel, and an array of level counts:
   three for C3 and AC4, four for C4. */
#ifndef QRAI_STATS_LUT_H
#define QRAI_STATS_LUT_H

#include <qrai/types.h>

/* Replaces the elements of an image by what a table of levels and values gives for them, in three
   families that differ only in what lies between two levels: a constant, a straight line or a
   cubic. Each family repeats the same set of signatures for 8u, 16u, 16s and 32f elements, for C1,
   C3, AC4 and C4 layouts, and for a separate destination or work in place. The functions take all
   they need as arguments, with no context or preparing call before them. A rule given for the
   first family holds for the later ones unless their own comment changes it. */
QRAI_BEGIN_DECLARATIONS

/* Look-up by levels: an element from pLevels[k] up to, but not including, pLevels[k + 1] becomes pValues[k], saturated
   to the pixel type. Elements below the first level, and from the last one on, stay as they are: only a last level of
   256 includes the 255 of 8u images. There are at least two levels, none below the one before it, and as many values,
   the last of which isn't used. Both may lie beyond the range of the elements. Among the arguments the values come
   first. A table with an entry for each value of an element is a palette: see qraiLUTPalette.
   These and the following functions return StatusLutLevelsBad for fewer than two levels; with 16-bit and 32f images they
   may return StatusNoMemory. */
QRAI_API(StatusCode) qraiLUT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* One pointer and one step serve as source and destination, so elements outside the levels simply
   keep their value. With the levels {0, 100, 256} and the values {10, 300, 0}, 50 becomes 10,
   while 100 already belongs to the second interval and becomes 300, saturated to 255. The final 0
   only fills the place beside the last level. */
QRAI_API(StatusCode) qraiLUT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* Channel c uses pValues[c], pLevels[c] and levelCounts[c], so the tables may differ in length:
   the counts {2, 3, 5} are fine. Values and levels have the same type, so the compiler doesn't
   notice when the two are swapped. */
QRAI_API(StatusCode) qraiLUT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* To give all channels the same table, put the same list pointer three times into each array and
   repeat its count. Declare the arrays as const int32_t* lists[3]: C++ would also convert an array
   of plain int32_t*, but C wants a cast for that. */
QRAI_API(StatusCode) qraiLUT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Pixels have four elements, but the three arrays need only three entries. Since the destination's
   alpha isn't written, a newly allocated destination must get its alpha by other means; it doesn't
   come over from the source. */
QRAI_API(StatusCode) qraiLUT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Source and destination are the same image here, so it keeps its own alpha. */
QRAI_API(StatusCode) qraiLUT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* The fourth element is looked up like the others, so all three arrays need four entries; those
   made for AC4 are one too short. To pass the fourth channel through, give it levels beyond the
   range, such as {256, 257}: its elements all lie below the first and stay as they are. Unlike
   with AC4, the destination then gets the source's fourth channel. */
QRAI_API(StatusCode) qraiLUT_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Levels are 32 bits wide although the elements have 16, because the last one is excluded: to
   include 65535 it must be 65536, which a uint16_t can't hold. */
QRAI_API(StatusCode) qraiLUT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* The last level of 65536 is needed in the list of each channel whose 65535 is to be replaced; the
   channels don't share an upper end. */
QRAI_API(StatusCode) qraiLUT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Levels may be negative here. {-32768, 0, 32768} with the values {-1, 1, 0} covers the full range
   and gives the sign, with 0 counted as positive: -5 becomes -1, 0 and 7 become 1. A value of
   40000 would be saturated to 32767. */
QRAI_API(StatusCode) qraiLUT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Levels and values are floats like the elements. The last level is excluded here too, which
   matters for images from 0 to 1: the levels {0, 0.5, 1} leave a pixel of exactly 1 unchanged, so
   the last level has to lie above the brightest pixel. */
QRAI_API(StatusCode) qraiLUT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
/* Equal neighbours among the levels are allowed and make an empty interval: in {0, 0.5, 0.5, 2} no
   element is at least 0.5 and also below 0.5, so the value at index 1 is never used. This helps to
   bring the lists of several channels to one length. */
QRAI_API(StatusCode) qraiLUT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);

/* The same with straight lines from each point (pLevels[k], pValues[k]) to the next one, for tone curves and the like: the
   levels {0, 50, 200, 256} with the values {0, 0, 255, 255} raise the contrast of bytes, {0, 256} with {255, -1} invert them.
   Integer results are rounded to the nearest integer, halves mostly up. Infinite levels give NaNs: take 1e30. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* With the contrast table above, 100 lies a third of the way from 50 to 200 and becomes 85; 49
   becomes 0 and 200 becomes 255. Unlike in the plain look-up, the last value counts: it is where
   the last line ends, even though the element at that level isn't replaced. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* Two points per channel are enough for a gain: the levels {0, 256} with the values {0, 320}
   multiply by 1.25, so that 200 becomes 250, and 240 becomes 300, saturated to 255. Other values
   in the other channels give a colour balance. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Inverting takes -1 as the last value because the line must fall by exactly 1 per level: 256
   steps from 255 end at -1. With {255, 0} the slope would be -255/256, and 255 would become 0.996,
   rounded to 1 instead of 0. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Suits tone curves for images whose opacity must not follow the curve, since only the three
   colour elements are looked up. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* A fourth channel that should come over unchanged can have the levels {0, 256} with the values
   {0, 256}, a line on which each element is its own result. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Inverting works as for bytes, with the levels {0, 65536} and the values {65535, -1}: 1000
   becomes 64535. */
QRAI_API(StatusCode) qraiLUT_Linear_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* Scaling down rounds too: the levels {0, 65536} with the values {0, 256} divide by 256, so that
   1000 becomes 3.9, rounded to 4. The top element 65535 becomes 255.996, rounded to 256, which no
   longer fits a byte; saturation here is to 16 bits. */
QRAI_API(StatusCode) qraiLUT_Linear_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Equal levels make a jump between two lines: {-32768, 0, 0, 32768} with the values {-100, -100,
   100, 100} turns -1 into -100 and 0 into 100, because an element equal to a level belongs to the
   line that starts there. */
QRAI_API(StatusCode) qraiLUT_Linear_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* The levels {-32768, 0, 32768} with the values {32768, 0, 32768} give the absolute value: -5
   becomes 5, and -32768 becomes 32768, saturated to 32767. */
QRAI_API(StatusCode) qraiLUT_Linear_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Results aren't rounded. To scale pixels from 0 to 1 up to 255, take the levels {0, 2} with the
   values {0, 510}: 0.5 becomes 127.5 and 1 becomes 255. With {0, 1} and {0, 255} a pixel of
   exactly 1 would stay 1. */
QRAI_API(StatusCode) qraiLUT_Linear_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
/* A line needs the distance between its two levels, which is why they must be finite. The levels
   {-1e30, 0, 1, 1e30} with the values {0, 0, 1, 1} clip to the range from 0 to 1: -3 becomes 0,
   0.25 stays and 7 becomes 1. */
QRAI_API(StatusCode) qraiLUT_Linear_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
/* All four channels need their own last level above their brightest element; an alpha of exactly 1
   under a last level of 1 wouldn't be replaced. */
QRAI_API(StatusCode) qraiLUT_Linear_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);

/* The same with curves: between two points runs the cubic through them and the next one on either side. The levels must
   increase. Where a channel has fewer than four, all channels get straight lines.
   Between unevenly spaced levels, such as 0.1, 1, 10 and 100, the curve swings far beyond its points, and bright pixels become
   dark. For such levels, clip the pixels to just inside them, here to 0.1001 and 99.9 (qraiThreshold_LTValGTVal), and look up
   their logarithms (qraiLn) by those of the levels. */
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* With the levels {0, 10, 20, 30} and the values {0, 10, 40, 90}, the curve from 10 to 20 runs
   through all four points, here x * x / 10: 12 becomes 14.4, rounded to 14. The straight line
   would give 16. Equal levels, which the other families allow, can't work here, since no curve
   passes through two values at one place. */
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
/* The counts {5, 3, 5} give straight lines in all three channels, not just in the second. To keep
   the curves, give the short channel a fourth point. Four points on one line still make that line:
   the levels {0, 85, 170, 256} with the same numbers as values leave the channel as it is. */
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Even between evenly spaced levels a curve can pass beyond its points: with {0, 64, 128, 192} and
   the values {0, 240, 240, 0}, 96 gets 9/16 * 480 = 270, saturated to 255. The straight line would
   stay at 240. */
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* The fourth channel's count also decides between curves and lines: a two-point table for it takes
   the curves from the colours. */
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Undershoot is cut off at 0 in unsigned images: the levels {0, 64, 128, 192} with the values
   {200, 0, 0, 200} give -25 at 96, which is stored as 0. */
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Signed images can hold such an undershoot: the same table stores -25 at 96, so later steps may
   meet negative elements although no value in the table is negative. */
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
/* Nothing is saturated, so the swings show in full. The levels {0.1, 1, 10, 100} with the values
   {0, 1, 2, 3} turn 5 into about 3.4, though it lies between the points with 1 and 2. */
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
/* Logarithms help because they space such levels evenly: those of 0.1, 1, 10 and 100 lie 2.303
   apart. The values {0, 1, 2, 3} are then on one line, and 5, whose logarithm is 1.609, becomes
   1.7. The values themselves stay as they were; only pixels and levels are converted. */
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
/* When the pixels have been replaced by their logarithms, the levels of all channels must be
   logarithms too, including those of a channel whose own levels were even. */
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);

/* Closes the block opened before the first function. New declarations belong above it, and both
   macros stay within the include guard so that a second inclusion expands neither. */
QRAI_END_DECLARATIONS

#endif
