/// Deinterlacing: the odd rows of a frame are rebuilt from the rows of both fields around them.
#include <qrai/filter/deinterlace.h>

#include "core/entry.hpp"
#include "core/rounding.hpp"

#include <array>
#include <cstring>

namespace qrai {
namespace {

/// The row that is rebuilt, with three rows above it and three below.
using Window = std::array<const uint8_t*, 7>;

/// All values fit 16 bits, and so twice as many fit a vector.
void rebuild(int width, uint8_t* to, Window rows, uint16_t threshold)
{
    for (int x = 0; x < width; ++x) {
        const uint8_t above = rows[2][x], below = rows[4][x];
        const int16_t detail = 8 * rows[3][x] - 4 * (rows[1][x] + rows[5][x]);
        const int16_t sum = detail + 7 * (above + below) + rows[0][x] + rows[6][x] + 8;
        const uint8_t value = saturate<uint8_t>(static_cast<int16_t>(sum >> 4));
        const uint8_t between = std::min(std::max(value, std::min(above, below)), std::max(above, below));
        to[x] = static_cast<uint16_t>(std::abs(detail)) < threshold ? between : value;
    }
}

StatusCode deinterlace(Image<const uint8_t> src, Image<uint8_t> dst, uint16_t threshold, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), onlyIf(roi.height < 8 || roi.height % 2, StatusBadSize))) return bad;

    // A row beyond the frame is the nearest one of its field.
    const auto row = [&](int64_t y) { return src.row(std::clamp<int64_t>(y, y & 1, roi.height - 2 + (y & 1))); };
    for (int64_t y = 1; y < roi.height; y += 2) {
        std::memmove(dst.row(y - 1), row(y - 1), roi.width);
        rebuild(roi.width, dst.row(y), {row(y - 3), row(y - 2), row(y - 1), row(y), row(y + 1), row(y + 2), row(y + 3)}, threshold);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiDeinterlaceFilterCAVT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, uint16_t threshold,
                                            RoiSize roiSize)
{
    return deinterlace({pSrc, srcStep}, {pDst, dstStep}, threshold, roiSize);
}
