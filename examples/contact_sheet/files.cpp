/// Reading and writing PNG files.
#include "sheet.hpp"

#include <png.h>

#include <algorithm>
#include <memory>

namespace {

/// With three bytes each, their count still fits an int.
constexpr uint64_t mostPixels = 500'000'000;

struct Png : png_image {
    explicit Png(const char* file) : png_image{}, file(file) { version = PNG_IMAGE_VERSION; }
    Png(const Png&) = delete;
    ~Png() { png_image_free(this); }
    [[noreturn]] void fail(const std::string& why) const { throw std::runtime_error(std::string(file) + ": " + why); }

    const char* file;
};

/// A larger image is reduced to means, and a smaller one shows its pixels as squares.
Picture fitted(const uint8_t* pixels, int step, RoiSize from)
{
    const bool reduces = from.width >= width && from.height >= height;
    int contextSize, initSize, bufferSize;
    CHECK(qraiResizeGetSize_8u(from, size, reduces ? InterpolationSuper : InterpolationNearest, 0, &contextSize, &initSize));
    Memory context(contextSize);
    CHECK((reduces ? qraiResizeSuperInit_8u : qraiResizeNearestInit_8u)(from, size, context));
    CHECK(qraiResizeGetBufferSize_8u(context, size, 3, &bufferSize));
    Memory buffer(bufferSize);
    Picture out;
    CHECK((reduces ? qraiResizeSuper_8u_C3R : qraiResizeNearest_8u_C3R)(pixels, step, out, out.step, {0, 0}, size, context, buffer));
    return out;
}

}  // namespace

Picture load(const char* file)
{
    Png png(file);
    if (!png_image_begin_read_from_file(&png, file)) png.fail(png.message);
    if (uint64_t(png.width) * png.height > mostPixels)
        png.fail(std::to_string(png.width) + " x " + std::to_string(png.height) + " pixels are too many");

    // Without the flag, 16 bits count as linear light unless the file says otherwise, and are brightened on their way to 8.
    png.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    png.format = PNG_FORMAT_RGB;
    // Memory that isn't cleared costs nothing where a file holds fewer pixels than it claims.
    const auto pixels = std::make_unique_for_overwrite<uint8_t[]>(PNG_IMAGE_SIZE(png));
    const png_color white{255, 255, 255};
    if (!png_image_finish_read(&png, &white, pixels.get(), 0, nullptr)) png.fail(png.message);

    const RoiSize all{int(png.width), int(png.height)};
    const RoiSize middle{std::clamp(all.height * width / height, 1, all.width), std::clamp(all.width * height / width, 1, all.height)};
    const int left = (all.width - middle.width) / 2, top = (all.height - middle.height) / 2, step = 3 * all.width;
    return fitted(&pixels[top * step + 3 * left], step, middle);
}

void save(const Picture& picture, const char* file)
{
    Png png(file);
    png.format = PNG_FORMAT_RGB;
    png.width = picture.size.width;
    png.height = picture.size.height;
    if (!png_image_write_to_file(&png, file, 0, picture.at(0, 0), 0, nullptr)) png.fail(png.message);
}
