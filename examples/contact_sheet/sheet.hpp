/// A contact sheet: one picture, worked on by many functions. Each row of it is a table of tiles in one of this folder's files.
#pragma once

#include <qrai/qrai.h>

#include <cstddef>
#include <stdexcept>
#include <string>
#include <vector>

/// Throws unless a call returns StatusOk.
#define CHECK(call) check(call, #call)
inline void check(StatusCode status, const char* call)
{
    if (status != StatusOk) throw std::runtime_error("status " + std::to_string(status) + " from " + call);
}

/// The size of the picture, and of every tile.
inline constexpr int width = 384, height = 288;
inline constexpr RoiSize size{width, height};
inline constexpr ImageRect whole{0, 0, width, height};

/// An image that begins black. Where a function wants a pointer, it stands for its first pixel.
template <class T, int channels> struct Image {
    explicit Image(RoiSize size = ::size)
        : size(size), step(size.width * channels * int(sizeof(T))), elements(std::size_t(size.width) * size.height * channels)
    {
    }
    T* at(int x, int y) { return &elements[(std::size_t(y) * size.width + x) * channels]; }
    const T* at(int x, int y) const { return &elements[(std::size_t(y) * size.width + x) * channels]; }
    operator T*() { return elements.data(); }
    operator const T*() const { return elements.data(); }

    RoiSize size;
    int step;
    std::vector<T> elements;
};
using Picture = Image<uint8_t, 3>;  // red, green and blue
using Grey = Image<uint8_t, 1>;

/// The picture with its edge pixels repeated around it, for the functions that read beyond their region.
struct Framed : Picture {
    static constexpr int frame = 64;

    explicit Framed(const Picture& in) : Picture({width + 2 * frame, height + 2 * frame})
    {
        CHECK(qraiCopyReplicateBorder_8u_C3R(in, in.step, in.size, *this, step, size, frame, frame));
    }
    const uint8_t* region() const { return at(frame, frame); }
};

/// Memory of a size that the library has reported. Where a function wants a context or a buffer, it stands for that.
struct Memory {
    explicit Memory(int size) : bytes(size) {}
    template <class T> operator T*() { return reinterpret_cast<T*>(bytes.data()); }

    std::vector<uint8_t> bytes;
};

/// A picture's green channel, which is nearest to its brightness.
inline Grey greyOf(const Picture& colours)
{
    Grey grey(colours.size);
    CHECK(qraiCopy_8u_C3C1R(colours.at(0, 0) + 1, colours.step, grey, grey.step, grey.size));
    return grey;
}

/// A grey picture in three equal channels.
inline Picture pictureOf(const Grey& grey)
{
    Picture colours(grey.size);
    CHECK(qraiDup_8u_C1C3R(grey, grey.step, colours, colours.step, grey.size));
    return colours;
}

/// Values as colours: from black for the lowest, over red and yellow, to white for the highest.
Picture glowing(const Grey& values);
Picture glowing(const Image<float, 1>& values, float lowest, float highest);

/// The picture with Gaussian noise of that standard deviation.
Picture withNoise(Picture picture, uint8_t deviation);

/// Shows a function's work in the right half, beside what it was given in the left.
Picture beforeAndAfter(const Picture& before, Picture after);

/// One function's work on the picture.
struct Tile {
    const char* function;
    const char* remark;
    Picture (*make)(const Picture& in);
};

struct Row {
    static constexpr int columns = 5;

    const char* title;
    Tile tiles[columns];
};

extern const Row exchangeRow, arithRow, statsRow, linearRow, rankRow, resizeRow, warpRow, transformRow, featuresRow;

/// The picture that is worked on when none is given.
Picture scene();

/// The middle of a PNG file, at the size of a tile; and a picture written as one. Both throw if they can't.
Picture load(const char* file);
void save(const Picture& picture, const char* file);
