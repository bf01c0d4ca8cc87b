/*
 * Times copies that surround an image with a constant, replicated or wrapped border, against a
 * copy of an image of the destination's size.
 */
#include "bench.hpp"

using namespace bench;

/// The destination has the usual size and the source is smaller by the border, so that hardly less is read than written.
template <class T> static void border(const std::string& name, int elements, auto copy)
{
    constexpr int around = 10;
    // 1900 x 1060 pixels, which with 10 on every side fill the 1920 x 1080 destination.
    constexpr RoiSize inside{width - 2 * around, height - 2 * around};
    Picture<T> src(elements), dst(elements);
    // The generic lambdas take their arguments by value and would copy a whole Picture; a pointer
    // keeps the pixels in place.
    const T* const from = src;
    T* const to = dst;
    run(name, 1.5, src.bytes(), [&] { copy(from, src.step, inside, to, dst.step, size, around, around); });
}

static const uint8_t colour[3] = {10, 20, 30};

static const Group group([] {
    // The fill value comes last, so the lambda appends it to the arguments that all these
    // functions share.
    border<uint8_t>("CopyConstBorder_8u_C1R", 1, [](auto... place) { qraiCopyConstBorder_8u_C1R(place..., 7); });
    border<uint8_t>("CopyConstBorder_8u_C3R", 3, [](auto... place) { qraiCopyConstBorder_8u_C3R(place..., colour); });
    border<uint8_t>("CopyConstBorder_8u_AC4R", 4, [](auto... place) { qraiCopyConstBorder_8u_AC4R(place..., colour); });
    border<uint8_t>("CopyReplicateBorder_8u_C1R", 1, qraiCopyReplicateBorder_8u_C1R);
    border<uint8_t>("CopyReplicateBorder_8u_C3R", 3, qraiCopyReplicateBorder_8u_C3R);
    border<uint8_t>("CopyReplicateBorder_8u_AC4R", 4, qraiCopyReplicateBorder_8u_AC4R);
    border<float>("CopyReplicateBorder_32f_C1R", 1, qraiCopyReplicateBorder_32f_C1R);
    border<float>("CopyWrapBorder_32f_C1R", 1, qraiCopyWrapBorder_32f_C1R);
});
