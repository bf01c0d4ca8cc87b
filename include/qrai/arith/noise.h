/* Uniform and Gaussian noise that can be repeated. */
#ifndef QRAI_ARITH_NOISE_H
#define QRAI_ARITH_NOISE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Add noise to an image, in place. The numbers depend only on the seed, the region's size and the layout, so that noise
   can be repeated. pSeed points to any number; on return it holds the seed for a next call. Pass that on: seeds that lie close
   together, such as 1 and 2, give related numbers.

   Uniform: numbers between low and high, each as likely as any other.
   Gauss: normally distributed numbers of the given mean and standard deviation.
   For integer images each number is cut toward zero before it is added: uniform noise from 0 to 4 adds 0, 1, 2 or 3, and
   from -2 to 2 it adds 0 half of the time. The sum is saturated. */
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);

QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);

QRAI_END_DECLARATIONS

#endif
