/* The library itself: its version, and memory for images. */
#ifndef QRAI_CORE_H
#define QRAI_CORE_H

#include <qrai/types.h>

/* The version of these headers. qraiGetLibVersion reports that of the library that is running. */
#define QRAI_VERSION_MAJOR 0
#define QRAI_VERSION_MINOR 1
#define QRAI_VERSION_PATCH 0

QRAI_BEGIN_DECLARATIONS

/* What the library is. The record and its texts stay valid for the life of the process. */
typedef struct LibraryVersion {
    int32_t major, minor, majorBuild, build;
    char targetCpu[4];     /* the processor level that this library is built for: "v1", "v3", "v4" or "gen"; filled up with zeros */
    const char* name;      /* "qrai", and the processor level in words */
    const char* version;   /* "1.2.3 (r45)": major, minor, majorBuild and build */
    const char* buildDate; /* "Jan  1 2030" */
} LibraryVersion;

/* Returns the version record of the library that is running. */
QRAI_API(const LibraryVersion*) qraiGetLibVersion(void);

/* Allocates an image of width x height pixels and reports its step, the distance in bytes between the starts of two rows.
   Every row starts at a multiple of 64 bytes: row y at (char*)image + (size_t)y * step. On processors with AVX-512, that makes some
   functions up to twice as fast as on images of malloc. The pixels hold arbitrary values.
   Returns null when a size is below 1 or the step wouldn't fit an int (the step is then 0), when pStepBytes is null, or when
   there isn't enough memory. Release the image with qraiFree. */
QRAI_API(uint8_t*) qraiMalloc_8u_C1(int width, int height, int* pStepBytes);
QRAI_API(uint8_t*) qraiMalloc_8u_C2(int width, int height, int* pStepBytes);
QRAI_API(uint8_t*) qraiMalloc_8u_C3(int width, int height, int* pStepBytes);
QRAI_API(uint8_t*) qraiMalloc_8u_C4(int width, int height, int* pStepBytes);
QRAI_API(uint8_t*) qraiMalloc_8u_AC4(int width, int height, int* pStepBytes);
QRAI_API(uint16_t*) qraiMalloc_16u_C1(int width, int height, int* pStepBytes);
QRAI_API(uint16_t*) qraiMalloc_16u_C2(int width, int height, int* pStepBytes);
QRAI_API(uint16_t*) qraiMalloc_16u_C3(int width, int height, int* pStepBytes);
QRAI_API(uint16_t*) qraiMalloc_16u_C4(int width, int height, int* pStepBytes);
QRAI_API(uint16_t*) qraiMalloc_16u_AC4(int width, int height, int* pStepBytes);
QRAI_API(int16_t*) qraiMalloc_16s_C1(int width, int height, int* pStepBytes);
QRAI_API(int16_t*) qraiMalloc_16s_C2(int width, int height, int* pStepBytes);
QRAI_API(int16_t*) qraiMalloc_16s_C3(int width, int height, int* pStepBytes);
QRAI_API(int16_t*) qraiMalloc_16s_C4(int width, int height, int* pStepBytes);
QRAI_API(int16_t*) qraiMalloc_16s_AC4(int width, int height, int* pStepBytes);
QRAI_API(int32_t*) qraiMalloc_32s_C1(int width, int height, int* pStepBytes);
QRAI_API(int32_t*) qraiMalloc_32s_C2(int width, int height, int* pStepBytes);
QRAI_API(int32_t*) qraiMalloc_32s_C3(int width, int height, int* pStepBytes);
QRAI_API(int32_t*) qraiMalloc_32s_C4(int width, int height, int* pStepBytes);
QRAI_API(int32_t*) qraiMalloc_32s_AC4(int width, int height, int* pStepBytes);
QRAI_API(float*) qraiMalloc_32f_C1(int width, int height, int* pStepBytes);
QRAI_API(float*) qraiMalloc_32f_C2(int width, int height, int* pStepBytes);
QRAI_API(float*) qraiMalloc_32f_C3(int width, int height, int* pStepBytes);
QRAI_API(float*) qraiMalloc_32f_C4(int width, int height, int* pStepBytes);
QRAI_API(float*) qraiMalloc_32f_AC4(int width, int height, int* pStepBytes);
QRAI_API(Complex32s*) qraiMalloc_32sc_C1(int width, int height, int* pStepBytes);
QRAI_API(Complex32s*) qraiMalloc_32sc_C2(int width, int height, int* pStepBytes);
QRAI_API(Complex32s*) qraiMalloc_32sc_C3(int width, int height, int* pStepBytes);
QRAI_API(Complex32s*) qraiMalloc_32sc_C4(int width, int height, int* pStepBytes);
QRAI_API(Complex32s*) qraiMalloc_32sc_AC4(int width, int height, int* pStepBytes);
QRAI_API(Complex32f*) qraiMalloc_32fc_C1(int width, int height, int* pStepBytes);
QRAI_API(Complex32f*) qraiMalloc_32fc_C2(int width, int height, int* pStepBytes);
QRAI_API(Complex32f*) qraiMalloc_32fc_C3(int width, int height, int* pStepBytes);
QRAI_API(Complex32f*) qraiMalloc_32fc_C4(int width, int height, int* pStepBytes);
QRAI_API(Complex32f*) qraiMalloc_32fc_AC4(int width, int height, int* pStepBytes);

/* Releases an image that qraiMalloc_... returned. Null is allowed. What an InitAlloc function made has a Free function of its own. */
QRAI_API(void) qraiFree(void* ptr);

QRAI_END_DECLARATIONS

#endif
