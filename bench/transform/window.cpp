/// Each figure is a multiple of a copy of its source.
#include "bench.hpp"

using namespace bench;

// T is deduced from the function's signature, so callers need not name it. Source and destination
// have the same type and size, and the source's bytes are what the time is measured against.
template <class T> static void window(const char* name, StatusCode (*function)(const T*, int, T*, int, RoiSize))
{
    Picture<T> src, dst;
    run(name, 0, src.bytes(), [&] { function(src, src.step, dst, dst.step, size); });
}

static const Group group([] {
    window("WinHammingSep_8u_C1R", qraiWinHammingSep_8u_C1R);
    window("WinHammingSep_16u_C1R", qraiWinHammingSep_16u_C1R);
    window("WinHammingSep_32f_C1R", qraiWinHammingSep_32f_C1R);
    window("WinBartlett_8u_C1R", qraiWinBartlett_8u_C1R);
    window("WinBartlett_32f_C1R", qraiWinBartlett_32f_C1R);
    window("WinHamming_32f_C1R", qraiWinHamming_32f_C1R);
});
