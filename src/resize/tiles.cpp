/// The functions that make a tile of the destination with a resize context: they check, clip, and hand the tables to an engine.
#include "resize/context.hpp"
#include "resize/nearest.hpp"
#include "resize/resample.hpp"

namespace qrai::resize {
namespace {

/// What a function does: an InterpolationKind, or this with any kind of kernel.
constexpr int antialiasing = -1;

/// The arguments that all of them take.
template <class T> struct Call {
    Layout layout;
    Image<const T> src;
    Image<T> dst;
    ImagePoint offset;
    RoiSize size;
    const std::conditional_t<std::is_same_v<T, double>, ResizeContext64f, ResizeContext>* memory;
    // Has to be given, but is only checked for null here.
    const void* buffer;

    // Null pointers are ruled out before the context is looked up, and the context is found before
    // its fields are read. Of several faults in the later group, the first one listed is reported.
    StatusCode check(int kind) const
    {
        if (StatusCode bad = firstOf(nullPointer(src, dst, memory, buffer), nothingToDo(size))) return bad;
        const auto* const found = findContext(memory);
        if (!found) return StatusContextMismatch;
        // Steps are in bytes and must be multiples of an element, not of a pixel: for three
        // channels of 16 bits a step of 102 passes and 101 doesn't.
        constexpr ptrdiff_t element = sizeof(T);
        // A context that antialiases counts as that alone, whatever its kernel is. So the linear
        // function refuses one made for antialiasing with a linear kernel.
        const int built = found->antialiases ? antialiasing : found->interpolation;
        return firstOf(badSize(size), onlyIf(src.step % element || dst.step % element, StatusBadStep), found->badOffset(offset),
                       onlyIf(built != kind, StatusModeUnsupported));
    }

    // Doesn't test what it finds, so call this, columns() and rows() only after check() has
    // succeeded.
    const Context<WeightOf<T>>& context() const { return *findContext(memory); }
    Range columns() const { return clipped(context().columns, offset.x, size.width); }
    Range rows() const { return clipped(context().rows, offset.y, size.height); }
};

template <class T> StatusCode resizeNearest(const Call<T>& call)
{
    if (StatusCode bad = call.check(InterpolationNearest)) return bad;
    const Context<float>& context = call.context();
    // The table holds pixels of the whole source, while src points at the tile's origin, so the
    // shift takes that off: with an origin of 6, index 8 reads pixel 2 from src.
    const auto axisOf = [&](const AxisRecord<float>& axis, Range tile) {
        return Axis<float>{
            .count = tile.size(), .taps = 1, .indices = axis.indices.in(&context) + tile.begin, .shift = -axis.origin(tile.begin)};
    };
    copyNearest(samplingOf(call.layout), wordsOf(call.dst.data, call.dst.step), wordsOf(call.src.data, call.src.step),
                axisOf(context.columns, call.columns()), axisOf(context.rows, call.rows()));
    // The tile is already written here, so a warning comes with a finished result. It is given the
    // size that the caller asked for, not the clipped one.
    return context.warningFor(call.size);
}

template <class T> StatusCode resizeSuper(const Call<T>& call)
{
    if (StatusCode bad = call.check(InterpolationSuper)) return bad;
    const Context<float>& context = call.context();
    const auto cellsOf = [&](const AxisRecord<float>& axis, int offset) {
        return PeriodicCells(axis, axis.cells.in(&context), offset, context.origin(axis, offset));
    };
    // The cells start from the caller's offset; clipping only limits how many of them are
    // averaged.
    const PeriodicCells columns = cellsOf(context.columns, call.offset.x), rows = cellsOf(context.rows, call.offset.y);
    // The scale comes from the axes of the context, not from the tile, so it is the same for all
    // tiles. Ties go to even, unlike in superSample(): a mean of 2.5 becomes 2 here and 3 there.
    average<T>({samplingOf(call.layout), call.dst, call.src, columns.axis(call.columns().size()), rows.axis(call.rows().size()),
                superScale(context.columns, context.rows), storeTiesToEven});
    return context.warningFor(call.size);
}

// The kind serves to check the context and to choose the rounding. The taps and weights come from
// the context's tables.
template <class T> StatusCode resizeFiltered(int kind, const Call<T>& call, int border)
{
    if (StatusCode bad = firstOf(call.check(kind), badBorder(border))) return bad;
    using Weight = WeightOf<T>;
    const Context<Weight>& context = call.context();
    // The in-memory kind stands for all four sides; with any other kind the side flags in border
    // count one by one. Left and right then go to the columns, top and bottom to the rows.
    const int inMemory = (border & kindBits) == BorderKindInMemory ? allSides : border;
    const auto axisOf = [&](const AxisRecord<Weight>& axis, Range tile, int sideBefore, int sideBehind) {
        return context.tablesOf(axis).of(tile, axis.origin(tile.begin), inMemory & sideBefore, inMemory & sideBehind);
    };
    // Antialiasing differs from the other kinds in how it stores and in the zero it starts from. A
    // sum of negative zeros stays negative if it starts from -0.0, but becomes positive if it
    // starts from 0.0.
    resample<T>({.sampling = samplingOf(call.layout),
                 .dst = call.dst,
                 .src = call.src,
                 .columns = axisOf(context.columns, call.columns(), BorderSideLeft, BorderSideRight),
                 .rows = axisOf(context.rows, call.rows(), BorderSideTop, BorderSideBottom),
                 .store = kind == antialiasing ? storeTruncated : storeTiesToEven,
                 .start = kind == antialiasing ? 0.0 : -0.0});
    return context.warningFor(call.size);
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

// The braces fill a Call in the order of its fields, so a change of that order has to be made here
// and in WITH_BORDER too.
#define WITHOUT_BORDER(name, tag, layout) \
    QRAI_ENTRY qraiResize##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, ImagePoint tileOffset, \
                                                      RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer) \
    { \
        return resize##name<t_##tag>({layout, {pSrc, srcStep}, {pDst, dstStep}, tileOffset, tileSize, pContext, pBuffer}); \
    }

// The unnamed pointer is accepted but not used. Handle must be the context type that Call has for
// the element type, or the pointer doesn't convert.
#define WITH_BORDER(name, kind, Handle, tag, layout) \
    QRAI_ENTRY qraiResize##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, ImagePoint tileOffset, \
                                                      RoiSize tileSize, int borderKind, const t_##tag*, const Handle* pContext, \
                                                      uint8_t* pBuffer) \
    { \
        return resizeFiltered<t_##tag>(kind, {layout, {pSrc, srcStep}, {pDst, dstStep}, tileOffset, tileSize, pContext, pBuffer}, \
                                       borderKind); \
    }

// The cubic functions ask for the Catmull-Rom kind, so a context with another cubic kind gets
// StatusModeUnsupported.
#define TILES(tag, Handle) \
    C1_C3_C4(WITHOUT_BORDER, Nearest, tag) \
    C1_C3_C4(WITHOUT_BORDER, Super, tag) \
    C1_C3_C4(WITH_BORDER, Linear, InterpolationLinear, Handle, tag) \
    C1_C3_C4(WITH_BORDER, Cubic, InterpolationCubicCatmullRom, Handle, tag) \
    C1_C3_C4(WITH_BORDER, Lanczos, InterpolationLanczos, Handle, tag) \
    C1_C3_C4(WITH_BORDER, Antialiasing, antialiasing, Handle, tag)

TYPES_WITH_CONTEXT(TILES, ResizeContext)
C1_C3_C4(WITH_BORDER, Linear, InterpolationLinear, ResizeContext64f, 64f)
