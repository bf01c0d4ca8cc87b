/// contact-sheet SHEET.png [PICTURE.png]: works on the picture with many functions and writes the results side by side.
#include "font.hpp"
#include "sheet.hpp"

#include <png.h>

#include <algorithm>
#include <cstdio>
#include <cstring>

Picture scene();

static std::vector<const Tile*>& tiles()
{
    static std::vector<const Tile*> all;
    return all;
}

Tile::Tile(std::string function, std::string remark, StatusCode (*make)(const Picture& in, Picture& out))
    : function(std::move(function)), remark(std::move(remark)), make(make)
{
    tiles().push_back(this);
}

/// The middle of a PNG file, reduced to the size of a tile.
static bool load(const char* file, Picture& picture)
{
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&png, file)) return std::fprintf(stderr, "%s: %s\n", file, png.message), false;
    png.format = PNG_FORMAT_RGB;
    std::vector<uint8_t> all(PNG_IMAGE_SIZE(png));
    const png_color white{255, 255, 255};
    if (!png_image_finish_read(&png, &white, all.data(), 0, nullptr)) return std::fprintf(stderr, "%s: %s\n", file, png.message), false;

    const double scale = std::min(double(png.width) / Picture::width, double(png.height) / Picture::height);
    const double left = (png.width - scale * Picture::width) / 2, top = (png.height - scale * Picture::height) / 2;
    for (int y = 0; y < Picture::height; ++y)
        for (int x = 0; x < Picture::width; ++x) {
            // The average of the source pixels that the new one covers, at least one.
            const std::size_t x0 = std::size_t(left + x * scale), x1 = std::max<std::size_t>(x0 + 1, std::size_t(left + (x + 1) * scale));
            const std::size_t y0 = std::size_t(top + y * scale), y1 = std::max<std::size_t>(y0 + 1, std::size_t(top + (y + 1) * scale));
            for (int c = 0; c < 3; ++c) {
                std::size_t sum = 0;
                for (std::size_t sy = y0; sy < y1; ++sy)
                    for (std::size_t sx = x0; sx < x1; ++sx) sum += all[(sy * png.width + sx) * 3 + c];
                picture.pixels()[std::size_t(y) * picture.step + x * 3 + c] = uint8_t(sum / ((x1 - x0) * (y1 - y0)));
            }
        }
    return true;
}

/// The sheet as one large picture, and what is drawn on it.
class Sheet {
public:
    Sheet(int width, int height) : width(width), height(height), bytes(std::size_t(width) * height * 3, 24) {}

    void draw(const Picture& picture, int left, int top)
    {
        for (int y = 0; y < Picture::height; ++y)
            std::memcpy(at(left, top + y), picture.pixels() + std::size_t(y) * picture.step, Picture::width * 3);
    }

    void write(const std::string& text, int left, int top, int dot, uint8_t grey)
    {
        for (const char letter : text) {
            for (int x = 0; x < 5 * dot; ++x)
                for (int y = 0; y < 7 * dot; ++y)
                    if (font[letter - ' '][x / dot] >> (y / dot) & 1) std::memset(at(left + x, top + y), grey, 3);
            left += 6 * dot;
        }
    }

    bool save(const char* file) const
    {
        png_image png{};
        png.version = PNG_IMAGE_VERSION;
        png.format = PNG_FORMAT_RGB;
        png.width = width;
        png.height = height;
        if (png_image_write_to_file(&png, file, 0, bytes.data(), 0, nullptr)) return true;
        std::fprintf(stderr, "%s: %s\n", file, png.message);
        return false;
    }

private:
    uint8_t* at(int x, int y) { return &bytes[(std::size_t(y) * width + x) * 3]; }

    int width, height;
    std::vector<uint8_t> bytes;
};

int main(int argc, char** argv)
{
    if (argc < 2) return std::fprintf(stderr, "usage: contact-sheet SHEET.png [PICTURE.png]\n"), 2;
    Picture picture = scene();
    if (argc > 2 && !load(argv[2], picture)) return 1;

    constexpr int columns = 5, margin = 16, label = 36;
    const auto& all = tiles();
    const int rows = (int(all.size()) + columns - 1) / columns;
    Sheet sheet(columns * (Picture::width + margin) + margin, rows * (Picture::height + label + margin) + margin);
    for (std::size_t i = 0; i < all.size(); ++i) {
        const Tile& tile = *all[i];
        std::printf("%-40s %s\n", tile.function.c_str(), tile.remark.c_str());
        Picture result;
        if (const StatusCode status = tile.make(picture, result)) return std::fprintf(stderr, "status %d\n", status), 1;
        const int left = margin + int(i % columns) * (Picture::width + margin),
                  top = margin + int(i / columns) * (Picture::height + label + margin);
        sheet.draw(result, left, top);
        sheet.write(tile.function, left, top + Picture::height + 6, 2, 235);
        sheet.write(tile.remark, left, top + Picture::height + 25, 1, 170);
    }
    if (!sheet.save(argv[1])) return 1;
    std::printf("\n%zu pictures in %s\n", all.size(), argv[1]);
}
