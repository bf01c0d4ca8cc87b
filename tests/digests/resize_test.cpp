/*
 * Pins the bits of resizing at the level of the library's own tiles, below its public functions.
 * Each line prepares a context for its method and sizes, then makes the destination as a single
 * tile.
 */
#include "digests/digest.hpp"
#include "resize/prepared.hpp"

using namespace qrai::test;

namespace {

/// Makes the whole destination from a source of the usual size.
template <class T> StatusCode resize(Method method, int channels, RoiSize to)
{
    // The last argument tells whether the pixels are doubles. The context depends on the method
    // and both sizes, so none is shared between lines.
    const Prepared context(method, roi, to, std::is_same_v<T, double>);
    std::vector<uint8_t> buffer(1 << 20);
    return makeTile(method, TileCall<T>{channels, first, step, result, step, {0, 0}, to, BorderKindReplicate, buffer.data()}, context);
}

// The source has 131 by 67 pixels: the first size enlarges the width and reduces the height, the
// second reduces both a little, and the last reduces them about 11 and 7 times.
constexpr RoiSize other{150, 53}, smaller{101, 43}, tiny{12, 9};
constexpr Method thirds{.interpolation = InterpolationCubicCatmullRom, .b = 1.0f / 3, .c = 1.0f / 3};
constexpr Method twoLobes{.interpolation = InterpolationLanczos, .lobes = 2};

}  // namespace

TEST(Digests, ResizeByInterpolation)
{
    DIGEST(0xeb6d7a1f, resize<uint8_t>(linear, 3, other));
    DIGEST(0xd605db6c, resize<uint16_t>(linear, 1, other));
    DIGEST(0x7b43b064, resize<float>(linear, 1, other));
    DIGEST(0xfa3d51d6, resize<double>(linear, 1, other));
    DIGEST(0xd2bf6bcf, resize<uint8_t>(thirds, 1, other));
    DIGEST(0x632f99b8, resize<float>(thirds, 3, other));
    DIGEST(0x4480f175, resize<int16_t>(twoLobes, 4, other));
    DIGEST(0x080cf5d3, resize<float>(lanczos, 1, other));
}

TEST(Digests, ResizeByReduction)
{
    DIGEST(0x4ea30832, resize<uint8_t>(super, 3, smaller));
    DIGEST(0xc4c31048, resize<uint16_t>(super, 1, tiny));
    DIGEST(0x91429156, resize<float>(super, 1, smaller));
    DIGEST(0xa4cdb6fa, resize<uint8_t>(antialiased(thirds), 1, smaller));
    DIGEST(0x0ad9a9ec, resize<uint8_t>(antialiased(lanczos), 3, tiny));
    DIGEST(0xacc4b589, resize<int16_t>(antialiased(linear), 3, smaller));
    DIGEST(0xf00a81e4, resize<float>(antialiased(twoLobes), 1, smaller));
    DIGEST(0x4e9113af, resize<float>(antialiased(lanczos), 3, tiny));
}
