/// In copies of an 8u image.
#include "bench.hpp"

using namespace bench;

namespace {

// The longest filter below has 9 taps, so it reaches less far than this.
constexpr int margin = 16;  // pixels around the image, for the filters to reach into

/// The subbands are the quarters of one image.
template <class Init, class BufSize, class Free, class Transform>
void level(const std::string& name, int channels, int length, double target, Init init, BufSize bufSize, Free free, Transform transform)
{
    const std::vector<float> low(length, 0.3f), high(length, -0.2f);
    WTPlan_32f* plan;
    int bytes;
    // The plan must exist before its buffer size can be asked for, and is freed only after the
    // last run. Each filter is anchored at length / 2, which is 4 for 9 taps.
    init(&plan, low.data(), length, length / 2, high.data(), length, length / 2);
    bufSize(plan, &bytes);
    Memory buffer(bytes);

    // A row is counted in floats, for offsets into the vectors, but a step in bytes, for the
    // library.
    const int row = (width + 2 * margin) * channels, step = row * int(sizeof(float));
    std::vector<float> src(row * (height + 2 * margin), 1.f), dst = src;
    const int first = margin * row + margin * channels, right = width / 2 * channels, below = height / 2 * row;
    float *from = &src[first], *to = &dst[first];
    const RoiSize half{width / 2, height / 2};
    run(name + ", " + std::to_string(length) + " taps", target, plainCopy, [&] {
        // The forward transform reads one image and writes four quarters, and the inverse takes
        // them the other way round. The three-channel forward function has the same type as this
        // one, so it takes this branch too.
        if constexpr (std::is_same_v<Transform, decltype(&qraiWTFwd_32f_C1R)>)
            transform(from, step, to, step, to + below, step, to + right, step, to + below + right, step, half, plan, buffer);
        else transform(from, step, from + below, step, from + right, step, from + below + right, step, half, to, step, plan, buffer);
    });
    free(plan);
}

}  // namespace

// Pastes the direction and channels into the names of the four functions that belong together.
#define LEVEL(direction, channels, length, target) \
    level("WT" #direction "_32f_C" #channels "R", channels, length, target, qraiWT##direction##InitAlloc_32f_C##channels##R, \
          qraiWT##direction##GetBufSize_C##channels##R, qraiWT##direction##Free_32f_C##channels##R, \
          qraiWT##direction##_32f_C##channels##R)

static const Group group([] {
    const double target = byLevel(60, 45);
    for (const int length : {2, 4, 9}) {
        LEVEL(Fwd, 1, length, length == 4 ? target : 0);
        LEVEL(Inv, 1, length, length == 4 ? target : 0);
    }
    LEVEL(Fwd, 3, 4, 0);
    LEVEL(Inv, 3, 4, 0);
});
