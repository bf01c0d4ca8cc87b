/// contact-sheet SHEET.png [PICTURE.png]: works on the picture with many functions and writes the results side by side.
#include "font.hpp"
#include "sheet.hpp"

#include <array>
#include <cstdio>
#include <string_view>

namespace {

// Builds one large picture from a table of rows and writes it as a PNG file. main picks the input,
// sheetOf fills the ground and goes down this array, and draw runs each tile's function on the
// same input, copies the result into place and has write add the text. A failed call throws
// through all of them to the one handler in main, so a failure while drawing leaves no sheet
// saved. The order of the array is the order down the sheet.
const std::array rows{&exchangeRow, &arithRow, &statsRow, &linearRow, &rankRow, &resizeRow, &warpRow, &transformRow, &featuresRow};

constexpr int margin = 16, titleHeight = 40, labelHeight = 36;
constexpr int columnWidth = width + margin, rowHeight = titleHeight + height + labelHeight + margin;

using Colour = std::array<uint8_t, 3>;
constexpr Colour ground{24, 24, 24}, amber{250, 184, 92}, white{235, 235, 235}, grey{170, 170, 170};

/// Writes with dots of so many pixels a side.
void write(Picture& sheet, std::string_view text, int left, int top, int dot, const Colour& colour)
{
    for (const char letter : text) {
        // A glyph is five columns of seven dots, and bit y of a column is its dot in row y from
        // the top.
        for (int x = 0; x < 5; ++x)
            for (int y = 0; y < 7; ++y)
                if (font[letter - ' '][x] >> y & 1)
                    CHECK(qraiSet_8u_C3R(colour.data(), sheet.at(left + x * dot, top + y * dot), sheet.step, {dot, dot}));
        // Five columns and an empty one between letters: with dots of 2 pixels a letter takes 12,
        // so a name of 32 letters just fills the 384 pixels of a tile.
        left += 6 * dot;
    }
}

void draw(Picture& sheet, const Row& row, const Picture& picture, int top)
{
    std::printf("%s\n", row.title);
    write(sheet, row.title, margin, top + 8, 3, amber);
    top += titleHeight;
    int left = margin;
    for (const Tile& tile : row.tiles) {
        std::printf("    %-36s %s\n", tile.function, tile.remark);
        const Picture result = tile.make(picture);
        // Copies a full tile whatever came back, so make must return a picture of at least 384 x
        // 288 pixels.
        CHECK(qraiCopy_8u_C3R(result, result.step, sheet.at(left, top), sheet.step, size));
        write(sheet, tile.function, left, top + height + 6, 2, white);
        write(sheet, tile.remark, left, top + height + 25, 1, grey);
        left += columnWidth;
    }
}

Picture sheetOf(const Picture& picture)
{
    // The extra margin is for the left and the top edge, as columns and rows bring only their
    // right and lower ones: 16 + 5 * 400 = 2016 by 16 + 9 * 380 = 3436 pixels.
    Picture sheet({margin + Row::columns * columnWidth, margin + int(rows.size()) * rowHeight});
    CHECK(qraiSet_8u_C3R(ground.data(), sheet, sheet.step, sheet.size));
    for (int i = 0; i < int(rows.size()); ++i) draw(sheet, *rows[i], picture, margin + i * rowHeight);
    return sheet;
}

}  // namespace

int main(int argc, char** argv)
{
    if (argc != 2 && argc != 3) {
        std::fprintf(stderr, "usage: contact-sheet SHEET.png [PICTURE.png]\n");
        return 2;
    }
    try {
        save(sheetOf(argc == 3 ? load(argv[2]) : scene()), argv[1]);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    std::printf("\n%zu pictures in %s, made with %s\n", rows.size() * Row::columns, argv[1], qraiGetLibVersion()->name);
}
