/// A contact sheet: one picture, worked on by many functions. Each file of this folder adds the tiles of a family:
///
///     static const Tile average("qraiAdd_8u_C3RSfs", "the picture and its mirror image, averaged",
///                               [](const Picture& in, Picture& out) { return qraiAdd_8u_C3RSfs(in.pixels(), in.step, ...); });
#pragma once

#include <qrai/qrai.h>

#include <cstddef>
#include <string>
#include <vector>

/// A red-green-blue picture, 8 bits a channel, or a grey one.
struct Picture {
    static constexpr int width = 384, height = 288;
    static constexpr RoiSize size{width, height};

    explicit Picture(int channels = 3) : step(width * channels), bytes(std::size_t(step) * height) {}
    uint8_t* pixels() { return bytes.data(); }
    const uint8_t* pixels() const { return bytes.data(); }

    int step;
    std::vector<uint8_t> bytes;
};

/// A picture's green channel, which is nearest to its brightness.
inline Picture greyOf(const Picture& colours)
{
    Picture grey(1);
    qraiCopy_8u_C3C1R(colours.pixels() + 1, colours.step, grey.pixels(), grey.step, Picture::size);
    return grey;
}

/// A grey picture in three equal channels.
inline StatusCode showGrey(const Picture& grey, Picture& out)
{
    return qraiDup_8u_C1C3R(grey.pixels(), grey.step, out.pixels(), out.step, Picture::size);
}

/// One function's work on the picture.
struct Tile {
    Tile(std::string function, std::string remark, StatusCode (*make)(const Picture& in, Picture& out));

    std::string function, remark;
    StatusCode (*make)(const Picture& in, Picture& out);
};
