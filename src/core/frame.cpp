/// The version record, and images allocated by the library.
#include <qrai/core.h>

#include "core/memory.hpp"

using namespace qrai;

QRAI_API(const LibraryVersion*) qraiGetLibVersion(void)
{
    // The build defines all but the three numbers of the version.
    static constexpr LibraryVersion version = {
        QRAI_VERSION_MAJOR, QRAI_VERSION_MINOR, QRAI_VERSION_PATCH, QRAI_BUILD_NUMBER,
        QRAI_TARGET_CODE,   QRAI_NAME,          QRAI_VERSION_TEXT,  QRAI_BUILD_DATE,
    };
    return &version;
}

QRAI_API(void) qraiFree(void* ptr) { qraFree(ptr); }

/// Rows start at multiples of 64 bytes. The step is reported also when the memory can't be had.
template <class Pixel> static Pixel* allocateImage(int elements, int width, int height, int* pStepBytes)
{
    if (!pStepBytes) return nullptr;
    *pStepBytes = 0;
    if (width < 1 || height < 1) return nullptr;
    const Size step = (Size(width) * elements * sizeof(Pixel)).roundedUp(alignment);
    if (!step.fitsInt()) return nullptr;
    *pStepBytes = step.asInt();
    return static_cast<Pixel*>(qraMalloc(step * height));
}

#define MALLOC(tag, layout) \
    QRAI_API(t_##tag*) qraiMalloc_##tag##_##layout(int width, int height, int* pStepBytes) \
    { \
        return allocateImage<t_##tag>(layout.elements, width, height, pStepBytes); \
    }
#define ALL_LAYOUTS(tag) MALLOC(tag, C1) MALLOC(tag, C2) MALLOC(tag, C3) MALLOC(tag, C4) MALLOC(tag, AC4)

ALL_LAYOUTS(8u)
ALL_LAYOUTS(16u)
ALL_LAYOUTS(16s)
ALL_LAYOUTS(32s)
ALL_LAYOUTS(32f)
ALL_LAYOUTS(32sc)
ALL_LAYOUTS(32fc)
