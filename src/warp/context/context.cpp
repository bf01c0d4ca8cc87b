/// The size of a WarpAffineContext, its inits, and what callers ask of it.
#include "warp/context/context.hpp"

#include "warp/context/scaling.hpp"
#include "warp/kernels.hpp"
#include "warp/spans.hpp"

#include <optional>

namespace qrai::warp {
namespace {

/// The least size of a buffer.
constexpr int spareBytes = 64;

/// What a context's reported size has for the record, whatever the platform, and for each region beside its rows.
constexpr int recordBytes = 200, regionBytes = 16;

// ---------------------------------------------------------------------------------------------------------------------
// Matrices. The order of the operations shows in the pixels, and isn't that of the warps without a context.
// ---------------------------------------------------------------------------------------------------------------------

Affine inverseByReciprocal(const Affine& m)
{
    const double r = 1 / (m[0][0] * m[1][1] - m[0][1] * m[1][0]);
    // For x' = 2x + 10 and y' = y, r is 0.5 and the first row becomes {0.5, 0, -5}, which leads 10
    // back to 0.
    return {{{m[1][1] * r, -m[0][1] * r, (m[0][1] * m[1][2] - m[1][1] * m[0][2]) * r},
             {-m[1][0] * r, m[0][0] * r, (m[1][0] * m[0][2] - m[0][0] * m[1][2]) * r}}};
}

/// The matrix that leads back, found from where a box lands.
Affine inverseThrough(Box box, const Affine& forward)
{
    // The inner box of a cubic can be as thin as its margins, and its corners then tell little.
    if (std::min(std::abs(box.width()), std::abs(box.height())) < 1e-9) return inverseByReciprocal(forward);

    const Quad quad = mapped(forward, cornersOf(box));
    // Two mapped edges are enough, as an affine map makes a parallelogram of the box. A 4 by 2
    // image has the box 0 to 3 by 0 to 1; doubled, top is (6, 0), right (0, 2) and area 12, so ofX
    // becomes 3 / 12 * (2, 0) = (0.5, 0).
    const Point top = quad[1] - quad[0], right = quad[2] - quad[1];
    const double area = cross(top, right);
    const Point ofX = box.width() / area * Point{right.y, -right.x}, ofY = box.height() / area * Point{-top.y, top.x};
    // The last column is chosen so that quad[0] leads back to the left top corner of the box.
    return {{{ofX.x, ofX.y, box.left - ofX.y * quad[0].y - ofX.x * quad[0].x},
             {ofY.x, ofY.y, box.top - ofY.x * quad[0].x - ofY.y * quad[0].y}}};
}

// ---------------------------------------------------------------------------------------------------------------------
// Regions
// ---------------------------------------------------------------------------------------------------------------------

/// From the centre of the source's first pixel to that of its last, and so much further.
Box sourceBox(const AffineContext& context, double margin = 0)
{
    // Written as a difference, a margin of 0 gives plus zero, where a mere change of sign would
    // give minus zero.
    return {0 - margin, 0 - margin, (context.srcSize.width - 1) + margin, (context.srcSize.height - 1) + margin};
}

/// The positions whose taps all lie in memory.
Box innerBox(const AffineContext& context)
{
    Box box = sourceBox(context);
    if (!context.isCubic()) return box;

    const int inMemory = context.leavesRest() ? context.border : 0;  // the size query ignores the flags of other kinds
    constexpr double inset = 1e-10;                                  // a whole position can belong to the cell on either side of it
    // A cubic reads one pixel before its cell and two after the first of it. In a row of 10 pixels
    // the positions from 1 to 8 have all their taps, and a side that goes on in memory keeps its
    // bound of 0 or 9. With 3 pixels both bounds meet at 1 and the insets make the width negative,
    // which is why inverseThrough() compares absolute sizes.
    if (!(inMemory & BorderSideLeft)) box.left = 1 + inset;
    if (!(inMemory & BorderSideTop)) box.top = 1 + inset;
    if (!(inMemory & BorderSideRight)) box.right = (box.right - 1) - inset;
    if (!(inMemory & BorderSideBottom)) box.bottom = (box.bottom - 1) - inset;
    return box;
}

/// The positions that are computed, if they are neither the inner ones nor all.
std::optional<Box> outerBox(const AffineContext& context)
{
    // So far outside the source a tap can still fall on the image and mix with the constant. For
    // linear sampling of 4 columns that is from -1 to 4.
    const double halfOfTaps = context.isCubic() ? 2 : context.interpolation == InterpolationLinear ? 1 : 0.5;
    if (context.kind() == BorderKindConst) return sourceBox(context, halfOfTaps);
    // Here the inner box stops short of the sides without a flag, yet pixels are computed up to
    // the outermost centres.
    if (context.kind() == BorderKindInMemorySides && context.isCubic()) return sourceBox(context);
    return {};
}

/// Where a box of the source lands in the destination.
struct Outline {
    Outline(const AffineContext& context, const Affine& forward, Box box, double tolerance)
        : quad(mapped(forward, cornersOf(box))),
          spans(quad, isClockwise(quad), boxOf({0, 0, context.dstSize.width, context.dstSize.height}), tolerance)
    {
    }

    // Spans includes its last row, while a Range ends after it: rows 3 to 7 become {3, 8}, of size
    // 5.
    Range rows() const { return {static_cast<int>(spans.firstRow), static_cast<int>(spans.lastRow + 1)}; }
    // Counts at least one row even for an empty region, whereas addTo() reserves just the rows
    // there are.
    Size reportedBytes() const { return Size(std::max(rows().size(), 1)) * sizeof(Range) + regionBytes; }

    Region addTo(ObjectParts& parts) const { return {rows(), parts.add<Range>(rows().size())}; }

    // Writes one entry for each row that addTo() reserved, from the first row on.
    // AffineContext::columnsOf() relies on that order when it indexes by y - rows.begin.
    void fill(Range* columns) const
    {
        for (int64_t y = spans.firstRow; y <= spans.lastRow; ++y) {
            const Span span = spans.of(y);
            *columns++ = {static_cast<int>(span.first), static_cast<int>(span.last + 1)};
        }
    }

    // Has to be declared before spans, whose initializer reads it.
    Quad quad;
    Spans spans;
};

// ---------------------------------------------------------------------------------------------------------------------
// What the size query and the inits do alike
// ---------------------------------------------------------------------------------------------------------------------

struct Request {
    RoiSize srcSize, dstSize;
    int type;
    // Stays the caller's memory; matrix() reads it anew at each call, so check() has to come
    // first.
    const double (*coefficients)[3];
    int interpolation, direction, border;

    int kind() const { return border & ~allSides; }
    Affine matrix() const { return fromCaller<Affine>(coefficients); }

    StatusCode check() const
    {
        // Stands apart from the list below, where matrix() already reads the coefficients.
        if (!coefficients) return StatusNullPointer;
        return firstOf(badSize(srcSize), badSize(dstSize), badDataType<t_8u, t_16u, t_16s, t_32f, t_64f>(type),
                       onlyIf(!isOneOf(interpolation, InterpolationNearest, InterpolationLinear, anyCubic), StatusInterpolationBad),
                       onlyIf(!isOneOf(direction, WarpDirectionForward, WarpDirectionBackward), StatusDirectionBad), badMatrix(matrix()),
                       onlyIf(!isOneOf(kind(), BorderKindConst, BorderKindReplicate, BorderKindInMemory, BorderKindInMemorySides),
                              StatusBorderKindBad));
    }
};

/// A context as far as a request that has passed its checks decides it.
struct Plan {
    explicit Plan(const Request& request)
        : record(recordOf(request)),
          forward(request.direction == WarpDirectionForward ? request.matrix() : inverseByReciprocal(request.matrix())),
          // Where it doesn't bound what is computed, the inner region only tells which formula makes a pixel.
          inner(record, forward, innerBox(record), record.leavesRest() && !outerBox(record) ? slack : 0)
    {
        if (const auto box = outerBox(record)) outer.emplace(record, forward, *box, slack);
        // A backward matrix is taken as the caller gave it. A forward one is inverted by way of
        // the inner box, so the border kind and the interpolation can influence the last bits of
        // the result.
        record.toSource = request.direction == WarpDirectionForward ? inverseThrough(innerBox(record), forward) : request.matrix();
        // Comes last, when the record it is given already has its toSource.
        record.scaled = scaledRegion(record, forward);
    }

    static AffineContext recordOf(const Request& request)
    {
        // Starts from zeros: the channels, the cubic's B and C and the border pixel stay so in a
        // size query, and init() sets them later.
        AffineContext record{};
        record.srcSize = request.srcSize;
        record.dstSize = request.dstSize;
        record.type = request.type;
        record.interpolation = request.interpolation;
        // Four separate side flags mean the same as the whole image in memory, so both requests
        // get one form here, and innerBox() then moves no side inwards.
        const bool isAllInMemory = request.kind() == BorderKindInMemory || (request.border & allSides) == allSides;
        record.border = isAllInMemory ? BorderKindInMemory | allSides : request.border;
        return record;
    }

    StatusCode check() const
    {
        return onlyIf(!isConvex(inner.quad) || (outer && !isConvex(outer->quad)) || !isFinite(record.toSource), StatusCoefficientsBad);
    }

    Blueprint<AffineContext> blueprint() const
    {
        // The reported size is summed up on its own, from the regions, the scale tables if there
        // are any, and the fixed amount for the record. A change to what is stored doesn't change
        // it by itself.
        const Size tables =
            inner.reportedBytes() + (outer ? outer->reportedBytes() : 0) + (record.scaled.empty() ? 0 : scaleTableBytes(record));
        Blueprint<AffineContext> blueprint(AffineContext::tag, tables + recordBytes);
        blueprint.record = record;
        // These calls settle where each table goes, and the record keeps the offsets. The contents
        // follow in fill(), once there is memory.
        blueprint.record.inner = inner.addTo(blueprint);
        if (outer) blueprint.record.outer = outer->addTo(blueprint);
        addScaleTables(blueprint);
        return blueprint;
    }

    void fill(AffineContext& context) const
    {
        // Offsets are resolved against the context's own address, so this has to be given the
        // object in its final place, not a copy of the record.
        inner.fill(context.inner.columns.in(&context));
        if (outer) outer->fill(context.outer.columns.in(&context));
        fillScaleTables(context, forward);
    }

    // The order of these members matters: the constructor makes forward and inner in turn, and
    // inner reads the two before it.
    AffineContext record;
    Affine forward;
    Outline inner;
    std::optional<Outline> outer;
};

// ---------------------------------------------------------------------------------------------------------------------
// The size query and the inits
// ---------------------------------------------------------------------------------------------------------------------

StatusCode getSize(const Request& request, int* contextSize, int* initBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(contextSize, initBufferSize), request.check())) return bad;
    const int elementBytes = elementBytesOf(request.type);
    // For elements of 8 bytes this refuses heights from 134217728 on.
    if (request.srcSize.height >= (1 << 30) / elementBytes) return StatusBadSize;

    const Plan plan(request);
    if (StatusCode bad = plan.check()) return bad;
    if (StatusCode bad = plan.blueprint().report(contextSize)) return bad;
    report((plan.record.scaled.empty() ? 0 : scaleInitBufferBytes(plan.record)) + spareBytes, initBufferSize);  // less than the context

    // Both sizes have been dealt with by now, so this status doesn't keep them from the caller.
    // Constant and replicated borders don't get it, as they don't leave the rest of the
    // destination alone.
    const bool misses = plan.inner.spans.empty() && (!plan.outer || plan.outer->spans.empty());
    return onlyIf(misses && request.border != BorderKindConst && request.border != BorderKindReplicate, StatusNoDestinationOverlap);
}

/// What the inits are told beyond that.
struct Details {
    int channels;
    const double* borderValues;
    int flag;
    double cubicB = 0, cubicC = 0;
    // Set by the cubic init alone, which asks for a buffer but uses nothing of it beyond the null
    // check.
    bool lacksBuffer = false;

    StatusCode check(const Request& request) const
    {
        // Relies on the numbering of the kinds: those from BorderKindInMemory on may carry side
        // flags, and the lower ones are refused with them.
        const bool takesSides = request.kind() >= BorderKindInMemory;
        return firstOf(onlyIf(!takesSides && (request.border & allSides), StatusBorderKindBad),
                       onlyIf(request.kind() == BorderKindConst, nullPointer(borderValues)), badChannelCount(channels),
                       onlyIf(flag, StatusModeUnsupported), onlyIf(lacksBuffer, StatusNullPointer));
    }
};

StatusCode init(const Request& request, const Details& details, WarpAffineContext* memory)
{
    if (StatusCode bad = firstOf(nullPointer(memory), request.check(), details.check(request))) return bad;
    Plan plan(request);
    if (StatusCode bad = plan.check()) return bad;

    // Has to happen before blueprint() copies the record, or the context would be built without
    // these values.
    plan.record.channels = details.channels;
    plan.record.cubicB = details.cubicB;
    plan.record.cubicC = details.cubicC;
    // Converts the constant once, to elements packed as in the images: with t_16u the third
    // channel starts at byte 4. Integers are rounded with ties to even.
    if (request.kind() == BorderKindConst)
        withType(request.type, [&]<class T>(T) {
            for (int channel = 0; channel < details.channels; ++channel)
                store(plan.record.borderPixel + channel * sizeof(T), elementOf<T, RoundModeEven>(details.borderValues[channel]));
        });

    const auto blueprint = plan.blueprint();
    // A failure to build goes before the warning that no pixel is computed.
    return firstOf(blueprint.build(memory, [&](AffineContext& context) { plan.fill(context); }), blueprint.record.warning());
}

}  // namespace
}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

QRAI_ENTRY qraiWarpAffineGetSize(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int interpolation,
                                 int direction, int borderKind, int* pContextSize, int* pInitBufferSize)
{
    return getSize({srcSize, dstSize, dataType, coefficients, interpolation, direction, borderKind}, pContextSize, pInitBufferSize);
}

// The name serves twice: INIT(Linear) defines qraiWarpAffineLinearInit and passes
// InterpolationLinear. Details keeps its defaults for B, C and the buffer.
#define INIT(name) \
    QRAI_ENTRY qraiWarpAffine##name##Init(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int direction, \
                                          int channelCount, int borderKind, const double* pBorderValue, int flag, \
                                          WarpAffineContext* pContext) \
    { \
        return init({srcSize, dstSize, dataType, coefficients, Interpolation##name, direction, borderKind}, \
                    {channelCount, pBorderValue, flag}, pContext); \
    }

INIT(Nearest)
INIT(Linear)

QRAI_ENTRY qraiWarpAffineCubicInit(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int direction,
                                   int channelCount, double b, double c, int borderKind, const double* pBorderValue, int flag,
                                   WarpAffineContext* pContext, uint8_t* pInitBuffer)
{
    return init({srcSize, dstSize, dataType, coefficients, anyCubic, direction, borderKind},
                {channelCount, pBorderValue, flag, b, c, !pInitBuffer}, pContext);
}

QRAI_ENTRY qraiWarpGetBorderSize(const WarpAffineContext* pContext, BorderSize* pBorderSize)
{
    if (StatusCode bad = nullPointer(pContext, pBorderSize)) return bad;
    const AffineContext* const context = findContext(pContext);
    if (!context) return StatusContextMismatch;
    // A context of no interpolation, such as zeroed memory, leaves the caller's value untouched
    // and still gets StatusOk.
    if (context->interpolation) *pBorderSize = reachBeyond(context->interpolation);
    return StatusOk;
}

QRAI_ENTRY qraiWarpGetBufferSize(const WarpAffineContext* pContext, RoiSize tileSize, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pContext, pBufferSize), onlyIf(tileSize.width < 0 || tileSize.height < 0, StatusBadSize)))
        return bad;
    const AffineContext* const context = findContext(pContext);
    // The null test comes first, and the context is read only after this line.
    if (StatusCode bad = firstOf(onlyIf(!context, StatusContextMismatch), resize::nothingToDo(tileSize))) return bad;

    *pBufferSize = spareBytes;  // which stays where the size is too large to report
    // A tile larger than the destination still gets its size, with a status that tells of it.
    return firstOf(report((context->scaled.empty() ? 0 : scaleBufferBytes(*context, tileSize)) + spareBytes, pBufferSize),
                   onlyIf(tileSize.width > context->dstSize.width || tileSize.height > context->dstSize.height, StatusSizeAdjusted));
}
