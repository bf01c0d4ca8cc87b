/// Rotations. Quarter and half turns by whole pixels are copies; all others are affine warps.
#include <qrai/warp/rotate.h>

#include "core/rows.hpp"
#include "core/trigonometry.hpp"
#include "exchange/mirror.hpp"
#include "exchange/transpose.hpp"
#include "warp/affine.hpp"

#include <numbers>

namespace qrai::warp {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Angles
// ---------------------------------------------------------------------------------------------------------------------

struct Turn {
    // Exactly 0, 1 or -1 for quarter turns, so that turnByCopies can make integers of them without
    // loss.
    double cos, sin;
    bool inQuarters;  // one, two or three of them
};

Turn turnOf(double degrees)
{
    // The remainder is exact and keeps the sign: -90 becomes 270 and 450 becomes 90. A multiple of
    // 360 isn't counted among the quarter turns and gets its cosine and sine below.
    degrees = std::fmod(degrees, 360);
    if (degrees < 0) degrees += 360;
    if (degrees == 90) return {0, 1, true};
    if (degrees == 180) return {-1, 0, true};
    if (degrees == 270) return {0, -1, true};
    const double angle = degrees / 180 * std::numbers::pi;
    return {cosine(angle), sine(angle), false};
}

// Counterclockwise on an image whose rows run downwards: at 90 degrees (1, 0) goes to (0, -1).
Affine rotationOf(Turn turn, Point shift) { return {{{turn.cos, turn.sin, shift.x}, {-turn.sin, turn.cos, shift.y}}}; }

/// The shift that brings the centre back to where it was.
Point shiftAbout(Point centre, double degrees)
{
    const Turn turn = turnOf(degrees);
    if (std::fmod(degrees, 360) == 0) return {0, 0};
    // Whole centres give whole shifts here, so that rotate() can copy. At 90 degrees the centre
    // (10, 4) turns to (4, -10), and the shift (6, 14) brings it back. The centre (9.5, 9.5) gives
    // (0, 19), which is whole too.
    if (turn.inQuarters) return turn.sin == 0 ? 2 * centre : centre + turn.sin * Point{-centre.y, centre.x};
    return {(centre.x - centre.x * turn.cos) - centre.y * turn.sin, (centre.y - centre.y * turn.cos) + centre.x * turn.sin};
}

// ---------------------------------------------------------------------------------------------------------------------
// Copies
// ---------------------------------------------------------------------------------------------------------------------

/// A plane of the source as the destination sees it: how many bytes lead to the next column, and to the next row.
struct Turned {
    // The source's pixel for the upper left one of the destination. Either step can be negative,
    // so this needn't be the lowest address.
    const char* first;
    ptrdiff_t across, down;
};

template <int bytes> void copyPlainly(RoiSize size, Image<char> dst, Turned src)
{
    for (ptrdiff_t y = 0; y < size.height; ++y)
        for (ptrdiff_t x = 0; x < size.width; ++x) std::memmove(dst.row(y) + x * bytes, src.first + y * src.down + x * src.across, bytes);
}

/// A half turn reverses rows. A quarter turn is a transposition, with one of the images upside down.
template <int bytes> void copyFast(RoiSize size, Image<char> dst, Turned src)
{
    // The last column has the lowest address of its row: with four pixels of 3 bytes it lies 9
    // bytes before the first.
    if (src.across == -bytes) {
        const char* const leftmost = src.first + (size.width - 1) * src.across;
        for (ptrdiff_t y = 0; y < size.height; ++y) reversePixels<bytes>(leftmost + y * src.down, dst.row(y), size.width);
        return;
    }
    // At 90 degrees a row down in the destination is a pixel to the left in the source. Starting
    // both images from the last row makes that step positive; at 270 degrees it already is.
    if (src.down == -bytes) {
        src.first += (size.height - 1) * src.down;
        dst = {dst.row(size.height - 1), -dst.step};
    }
    using Pixel = PixelOf<bytes>;
    transposePixels<bytes>(size.height, size.width, {reinterpret_cast<Pixel*>(dst.data), dst.step},
                           {reinterpret_cast<const Pixel*>(src.first), src.across});
}

template <int bytes> void copyWhole(RoiSize size, Image<char> dst, Turned src)
{
    // Three or four doubles make pixels of 24 or 32 bytes, too large for the fast way.
    if constexpr (bytes <= sizeof(SixteenBytes)) copyFast<bytes>(size, dst, src);
    else copyPlainly<bytes>(size, dst, src);
}

/// AC4 pixels are turned whole, a tile at a time, and then their colours are written.
template <class T> void copyColours(RoiSize size, Image<char> dst, Turned src)
{
    // A row of the tile takes 512 bytes: 128 pixels with channels of one byte, or 16 with doubles.
    // The detour keeps the source's fourth channel out of the destination.
    constexpr int bytes = 4 * sizeof(T), width = 512 / bytes, height = 32;
    char pixels[height * width * bytes];
    const Image<char> tile{pixels, width * bytes};
    for (ptrdiff_t top = 0; top < size.height; top += height)
        for (ptrdiff_t left = 0; left < size.width; left += width) {
            const RoiSize part{std::min(width, size.width - static_cast<int>(left)), std::min(height, size.height - static_cast<int>(top))};
            copyWhole<bytes>(part, tile, {src.first + top * src.down + left * src.across, src.across, src.down});
            for (int y = 0; y < part.height; ++y) writeColours<sizeof(T)>(dst.row(top + y) + left * bytes, tile.row(y), part.width);
        }
}

StatusCode turnByCopies(const Call& call, Turn turn, Point shift)
{
    if (StatusCode bad =
            firstOf(nullPointer(call), badSizes(call), nullPlane(call), onlyIf(!isFinite(shift), StatusCoefficientsBad), noSource(call)))
        return bad;
    const Box covered = intersection(boundsOf(mapped(rotationOf(turn, shift), cornersOf(call.srcRegion()))), call.dstRegion());
    if (isEmpty(covered)) return StatusNoSourceOverlap;

    // All of these are whole numbers.
    const auto whole = [](double value) { return static_cast<ptrdiff_t>(value); };
    // The opposite turn, with the sine negated, finds the source's pixel for the upper left corner
    // of what is covered. Take 90 degrees, the shift (0, 99) and a source region of 100 x 50
    // pixels from (0, 0): the corner (0, 0) less the shift is (0, -99), which turns back to (99,
    // 0).
    const Point first = mapped(rotationOf({turn.cos, -turn.sin, true}, {0, 0}), Point{covered.left, covered.top} - shift);
    // Both edges of the box are pixels to be written, hence the added 1.
    const RoiSize size{static_cast<int>(covered.width()) + 1, static_cast<int>(covered.height()) + 1};
    const Format& format = call.src.format;
    // A column on in the destination is (cos, sin) in the source, and a row down is (-sin, cos).
    // At 90 degrees, with pixels of 3 bytes and a step of 300, across is 300 and down is -3.
    const ptrdiff_t across = whole(turn.cos) * format.pixelBytes() + whole(turn.sin) * call.src.step;
    const ptrdiff_t down = whole(turn.cos) * call.src.step - whole(turn.sin) * format.pixelBytes();

    const auto copy = withType(format.type, [layout = format.layout]<class T>(T) {
        constexpr int bytes = sizeof(T);
        return layout == C1 ? copyWhole<bytes> : layout == C3 ? copyWhole<3 * bytes> : layout == C4 ? copyWhole<4 * bytes> : copyColours<T>;
    });
    for (int plane = 0; plane < format.planes; ++plane)
        copy(size, {call.dst.pixel(plane, whole(covered.left), whole(covered.top)), call.dst.step},
             {call.src.pixel(plane, whole(first.x), whole(first.y)), across, down});
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Rotations
// ---------------------------------------------------------------------------------------------------------------------

StatusCode rotate(const Call& call, double degrees, Point shift)
{
    // Has to come before turnOf, where the remainder of an infinite angle would be NaN.
    if (!std::isfinite(degrees)) return StatusValueOutOfRange;
    const Turn turn = turnOf(degrees);
    // Only a whole shift puts pixels onto pixels. An infinite one passes this test as well, and
    // turnByCopies refuses it.
    if (turn.inQuarters && std::floor(shift.x) == shift.x && std::floor(shift.y) == shift.y) return turnByCopies(call, turn, shift);
    return warpAffine(call, rotationOf(turn, shift));
}

// An infinite angle makes the shift NaN, but rotate() refuses the angle before it looks at the
// shift.
StatusCode rotateAbout(const Call& call, double degrees, Point centre) { return rotate(call, degrees, shiftAbout(centre, degrees)); }

/// These queries find no fault with any corners.
StatusCode whereItTurns(Answer answer, ImageRect rect, double (*result)[2], double degrees, Point shift)
{
    // The matrix is a temporary that lives until the end of this statement, so the pointer to its
    // data mustn't be kept.
    const StatusCode status = whereItLands<Affine>(answer, rect, result, rotationOf(turnOf(degrees), shift).data());
    return onlyIf(status != StatusCoefficientsBad, status);
}

}  // namespace
}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

#define ROTATE(name, function, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(SOURCE(tag, layout), DESTINATION(tag, layout), double angle, double x, double y, \
                                                int interpolation) \
    { \
        return function(CALL(layout), angle, {x, y}); \
    }

ALL_LAYOUTS_8U_16U_32F_64F(ROTATE, Rotate, rotate)
ALL_LAYOUTS_8U_16U_32F_64F(ROTATE, RotateCenter, rotateAbout)

QRAI_ENTRY qraiGetRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift)
{
    if (StatusCode bad = nullPointer(xShift, yShift)) return bad;
    const Point shift = shiftAbout({xCenter, yCenter}, angle);
    *xShift = shift.x;
    *yShift = shift.y;
    return StatusOk;
}

// Adds to what the two shifts hold, so they must be set beforehand. The sum turns about the centre
// and then moves by the old shift.
QRAI_ENTRY qraiAddRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift)
{
    if (StatusCode bad = nullPointer(xShift, yShift)) return bad;
    const Point shift = shiftAbout({xCenter, yCenter}, angle);
    *xShift += shift.x;
    *yShift += shift.y;
    return StatusOk;
}

QRAI_ENTRY qraiGetRotateQuad(ImageRect srcRoi, double quad[4][2], double angle, double xShift, double yShift)
{
    return whereItTurns(Answer::quad, srcRoi, quad, angle, {xShift, yShift});
}

QRAI_ENTRY qraiGetRotateBound(ImageRect srcRoi, double bound[2][2], double angle, double xShift, double yShift)
{
    return whereItTurns(Answer::bound, srcRoi, bound, angle, {xShift, yShift});
}
