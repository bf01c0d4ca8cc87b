/// Fourier plans and buffers of exactly their sizes.
#pragma once

#include <qrai/transform.h>

#include "support/images.hpp"

#include <memory>

namespace qrai::test {

// The -1 stands for a value not written, so comparing with Reported{} shows that a refused query
// left its outputs alone.
struct Reported {
    int plan = -1, init = -1, buffer = -1;
    bool operator==(const Reported&) const = default;
};

/// The sizes are multiples of 64, so that the memory begins at an aligned address, or else right behind one.
template <class Handle> struct Planned {
    template <class GetSize, class Init> Planned(GetSize getSize, Init init, RoiSize extents, int flag)
    {
        Reported sizes;
        EXPECT_EQ(getSize(extents.width, extents.height, flag, 0, &sizes.plan, &sizes.init, &sizes.buffer), StatusOk);
        // Extents with an odd sum, such as {3, 2}, get 63 more bytes, those with an even one, such
        // as {1, 1}, none; so the choice of extents selects the placement.
        const int shift = (extents.width + extents.height) % 2 * 63;
        planMemory = std::make_unique<GuardedMemory>(sizes.plan + shift);
        bufferMemory = std::make_unique<GuardedMemory>(sizes.buffer + shift);
        plan = reinterpret_cast<Handle*>(planMemory->data);
        buffer = reinterpret_cast<uint8_t*>(bufferMemory->data);
        // Lives only as long as this constructor runs, so a plan may not refer to it later.
        std::vector<uint8_t> initBuffer(sizes.init);
        EXPECT_EQ(init(extents.width, extents.height, flag, 0, plan, initBuffer.data()), StatusOk);
    }

    // These own what plan and buffer point into, so both are valid only while this object exists.
    std::unique_ptr<GuardedMemory> planMemory, bufferMemory;
    Handle* plan;
    uint8_t* buffer;
};

inline auto realDft(RoiSize size, int flag) { return Planned<DFT2DPlan_R_32f>(qraiDFTGetSize_R_32f, qraiDFTInit_R_32f, size, flag); }
// The extents are exponents here: {1, 1} means 2 x 2.
inline auto realFft(RoiSize orders, int flag) { return Planned<FFT2DPlan_R_32f>(qraiFFTGetSize_R_32f, qraiFFTInit_R_32f, orders, flag); }
inline auto complexDft(RoiSize size, int flag) { return Planned<DFT2DPlan_C_32fc>(qraiDFTGetSize_C_32fc, qraiDFTInit_C_32fc, size, flag); }
inline auto complexFft(RoiSize orders, int flag)
{
    return Planned<FFT2DPlan_C_32fc>(qraiFFTGetSize_C_32fc, qraiFFTInit_C_32fc, orders, flag);
}

inline std::string nameOf(RoiSize size) { return std::to_string(size.width) + " x " + std::to_string(size.height); }

}  // namespace qrai::test
