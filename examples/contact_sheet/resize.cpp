/// The tiles of resizing.
#include "sheet.hpp"

namespace {

/// A context that is still to be built, and the buffer for its init.
struct Resize {
    // Only reserves the memory, for a target that is a whole tile. The caller must then run the
    // init that fits the interpolation on context, before it calls buffer().
    Resize(RoiSize from, int interpolation, bool antialiasing = false)
    {
        int contextSize, initSize;
        CHECK(qraiResizeGetSize_8u(from, size, interpolation, antialiasing, &contextSize, &initSize));
        context = Memory(contextSize);
        initBuffer = Memory(initSize);
    }

    /// The buffer for making the whole tile, once the context is built.
    Memory buffer()
    {
        int bufferSize;
        CHECK(qraiResizeGetBufferSize_8u(context, size, 3, &bufferSize));
        return Memory(bufferSize);
    }

    // Memory has no default constructor, so both start empty and are replaced once the sizes are
    // known.
    Memory context{0}, initBuffer{0};
};

// Shrinks the picture by 2, 4, 8 and 16 and sets the results side by side, centred in height, on a
// black tile. With gaps of 4 they start at 4, 200, 300 and 352, and the last ends at 376 of 384.
Picture thumbnails(const Picture& in)
{
    constexpr int gap = 4;
    Picture out;
    int left = gap;
    for (int times = 2; times <= 16; times *= 2) {
        const RoiSize reduced{width / times, height / times};
        int bufferSize;
        CHECK(qraiSuperSamplingGetBufSize(size, reduced, 3, &bufferSize));
        Memory buffer(bufferSize);
        CHECK(qraiSuperSampling_8u_C3R(in, in.step, size, out.at(left, (height - reduced.height) / 2), out.step, reduced, buffer));
        left += reduced.width + gap;
    }
    return out;
}

/// The detail that is enlarged: an eighth of each side.
constexpr RoiSize detail{width / 8, height / 8};
// The detail covers columns 76 to 123 and rows 156 to 191. The pointer leads into the whole
// picture, so it goes with in.step and is valid only as long as the picture is.
const uint8_t* detailOf(const Picture& in) { return in.at(76, 156); }

Picture nearest(const Picture& in)
{
    Resize resize(detail, InterpolationNearest);
    CHECK(qraiResizeNearestInit_8u(detail, size, resize.context));
    Picture out;
    // The offset {0, 0} with the full size makes the tile in one piece. Each pixel of the detail
    // becomes a block of 8 x 8 equal ones.
    CHECK(qraiResizeNearest_8u_C3R(detailOf(in), in.step, out, out.step, {0, 0}, size, resize.context, resize.buffer()));
    return out;
}

Picture lanczos(const Picture& in)
{
    Resize resize(detail, InterpolationLanczos);
    CHECK(qraiResizeLanczosInit_8u(detail, size, 3, resize.context, resize.initBuffer));
    Picture out;
    // The filter reads beyond the detail. BorderKindInMemory lets it use the picture's own pixels
    // there, which works because the detail lies well inside the picture.
    CHECK(qraiResizeLanczos_8u_C3R(detailOf(in), in.step, out, out.step, {0, 0}, size, BorderKindInMemory, nullptr, resize.context,
                                   resize.buffer()));
    return out;
}

/// A test image with every frequency, most of them too fine for a tile.
Picture rings()
{
    Picture rings({4 * width, 4 * height});
    CHECK(qraiImageJaehne_8u_C3R(rings, rings.step, rings.size));
    return rings;
}

// Ignores its input and shrinks the rings from 1536 x 1152. Linear interpolation weighs only 2 x 2
// pixels, while each target pixel stands for 4 x 4, so waves finer than the tile can show turn
// into false, coarser ones.
Picture aliased(const Picture&)
{
    const Picture in = rings();
    Resize resize(in.size, InterpolationLinear);
    CHECK(qraiResizeLinearInit_8u(in.size, size, resize.context));
    Picture out;
    // Here the source is a whole image with nothing around it in memory, so its edge pixels are
    // repeated instead.
    CHECK(qraiResizeLinear_8u_C3R(in, in.step, out, out.step, {0, 0}, size, BorderKindReplicate, nullptr, resize.context, resize.buffer()));
    return out;
}

Picture antialiased(const Picture&)
{
    const Picture in = rings();
    // The flag has to be set here already, since the memory is sized for it and the antialiasing
    // init then fills that memory.
    Resize resize(in.size, InterpolationLanczos, true);
    CHECK(qraiResizeAntialiasingLanczosInit(in.size, size, 3, resize.context, resize.initBuffer));
    Picture out;
    CHECK(qraiResizeAntialiasing_8u_C3R(in, in.step, out, out.step, {0, 0}, size, BorderKindReplicate, nullptr, resize.context,
                                        resize.buffer()));
    return out;
}

}  // namespace

const Row resizeRow{
    "Resizing",
    {
        {"qraiSuperSampling_8u_C3R", "thumbnails, each half as wide as the last", thumbnails},
        {"qraiResizeNearest_8u_C3R", "a detail, 8 times as large", nearest},
        {"qraiResizeLanczos_8u_C3R", "the same, with what lies between the pixels", lanczos},
        {"qraiResizeLinear_8u_C3R", "fine rings at a quarter of their size: false ones appear", aliased},
        {"qraiResizeAntialiasing_8u_C3R", "the same, where what is too fine becomes grey", antialiased},
    },
};
