/// The sizes that plans report. They are formulas that callers may rely on, the same on every platform, and say nothing of what
/// the engine keeps in that memory: it needs no more, and no init buffer at all. Other families build their sizes from these.
#pragma once

#include "core/memory.hpp"

namespace qrai::fourier {

enum class Data { complex, real };

/// An FFT is asked for by its order, a DFT by its length.
enum class Family { fft, dft };

struct Sizes {
    StatusCode status = StatusOk;  // if the transform is refused, all sizes are 0
    Size plan = 0;
    Size init = 0;
    Size work = 0;
    Size workOfAllocated = 0;  // what a plan in the library's memory asks for, which is less for some DFTs
};

/// Memory that is needed at all has room to be aligned.
constexpr Size alignable(Size bytes) { return bytes > 0 ? bytes + alignment : 0; }

/// Of the FFT of 2^order points in one dimension. Refuses a complex order above 27 and a real one above 28.
Sizes fftSizes(Data data, int order);

/// Of the DFT of a positive length in one dimension.
Sizes dftSizes(Data data, int length);

/// Of the transform of an image, whose extents are orders or lengths as the family has it. The work sizes are those from an
/// aligned address on; bufferSize() makes of one what the size query reports. Refuses what an int can't report. Without an
/// init buffer, it also refuses with StatusNullPointer the plans that ask for one.
Sizes imageSizes(Family family, Data data, RoiSize extents, bool hasInitBuffer = true);
Size bufferSize(Size work);

/// How a family refuses what is too large.
constexpr StatusCode tooLarge(Family family) { return family == Family::fft ? StatusFFTOrderBad : StatusBadSize; }

/// The size in pixels, for extents that imageSizes accepts.
constexpr RoiSize pixelsOf(Family family, RoiSize extents)
{
    return family == Family::fft ? RoiSize{1 << extents.width, 1 << extents.height} : extents;
}

}  // namespace qrai::fourier
