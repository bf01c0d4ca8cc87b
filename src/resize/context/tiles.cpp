/// The functions that make a tile of the destination with a resize context: they check, clip, and hand the tables to an engine.
#include "resize/context/tile_axis.hpp"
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
    const void* buffer;

    // Gives zero when the job can go on. The other methods look the context up again without
    // testing the result, so each resize function has to call this first.
    StatusCode check(int kind) const
    {
        if (StatusCode bad = firstOf(nullPointer(src, dst, memory, buffer), nothingToDo(size))) return bad;
        // The context can't be read before this test. A tile with nothing to do has already
        // returned, without a lookup.
        const auto* const found = findContext(memory);
        if (!found) return StatusContextMismatch;
        constexpr ptrdiff_t element = sizeof(T);
        // An antialiasing context counts as -1 whatever its kernel is: one with the linear kernel
        // fails check(InterpolationLinear) and passes check(antialiasing).
        const int built = found->antialiases ? antialiasing : found->interpolation;
        // Steps must be whole numbers of samples, of either sign: with two-byte samples 101 leaves
        // 1 and gives StatusBadStep, while -102 passes.
        return firstOf(badSize(size), onlyIf(src.step % element || dst.step % element, StatusBadStep), found->badOffset(offset),
                       onlyIf(built != kind, StatusModeUnsupported));
    }

    const Context<RealFor<T>>& context() const { return *findContext(memory); }
    TileAxis<RealFor<T>> columns() const { return axisOf(context().columns, offset.x, size.width); }
    TileAxis<RealFor<T>> rows() const { return axisOf(context().rows, offset.y, size.height); }
    StatusCode warning() const { return context().warningFor(size); }

private:
    // Cuts the tile at the end of the destination: with dstLength 100, first 90 and count 20, the
    // positions are 90 to 99.
    TileAxis<RealFor<T>> axisOf(const AxisRecord<RealFor<T>>& record, int first, int count) const
    {
        return {context(), record, clipped(record, first, count), context().origin(record, first)};
    }
};

// copyNearest is instantiated for unsigned integers only, so wordsOf has to give both images as
// such.
template <class T> StatusCode resizeNearest(const Call<T>& call)
{
    if (StatusCode bad = call.check(InterpolationNearest)) return bad;
    copyNearest(samplingOf(call.layout), wordsOf(call.dst.data, call.dst.step), wordsOf(call.src.data, call.src.step),
                call.columns().nearest(), call.rows().nearest());
    return call.warning();
}

template <class T> StatusCode resizeSuper(const Call<T>& call)
{
    if (StatusCode bad = call.check(InterpolationSuper)) return bad;
    const PeriodicCells columns = call.columns().cells(), rows = call.rows().cells();
    // The scale comes from the records of the whole axes, not from the clipped positions, so it
    // doesn't depend on the tile.
    average<T>({samplingOf(call.layout), call.dst, call.src, columns.axis(), rows.axis(),
                superScale(call.context().columns, call.context().rows), storeTiesToEven});
    return call.warning();
}

template <class T> StatusCode resizeFiltered(int kind, const Call<T>& call, int border)
{
    if (StatusCode bad = firstOf(call.check(kind), badBorder(border))) return bad;
    // The in-memory kind stands for all four sides. With another kind the side bits count one by
    // one: if only BorderSideLeft is set, the columns lose their leading edges but keep the
    // trailing ones.
    const int inMemory = (border & kindBits) == BorderKindInMemory ? allSides : border;
    // Antialiasing cuts off and starts at 0.0; the other kinds round ties to even and start at
    // -0.0. Adding -0.0 to -0.0 keeps the minus, which a start of 0.0 would lose.
    resample<T>({.sampling = samplingOf(call.layout),
                 .dst = call.dst,
                 .src = call.src,
                 .columns = call.columns().filtered(inMemory & BorderSideLeft, inMemory & BorderSideRight),
                 .rows = call.rows().filtered(inMemory & BorderSideTop, inMemory & BorderSideBottom),
                 .store = kind == antialiasing ? storeTruncated<T> : storeTiesToEven,
                 .start = kind == antialiasing ? 0.0 : -0.0});
    return call.warning();
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

// The braces fill Call by position, so the order here has to follow its fields.
#define WITHOUT_BORDER(name, tag, layout) \
    QRAI_ENTRY qraiResize##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, ImagePoint tileOffset, \
                                                      RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer) \
    { \
        return resize##name<t_##tag>({layout, {pSrc, srcStep}, {pDst, dstStep}, tileOffset, tileSize, pContext, pBuffer}); \
    }

// The unnamed pointer after borderKind is accepted but not read. Handle must be the context type
// that Call picks for the sample type.
#define WITH_BORDER(name, kind, Handle, tag, layout) \
    QRAI_ENTRY qraiResize##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, ImagePoint tileOffset, \
                                                      RoiSize tileSize, int borderKind, const t_##tag*, const Handle* pContext, \
                                                      uint8_t* pBuffer) \
    { \
        return resizeFiltered<t_##tag>(kind, {layout, {pSrc, srcStep}, {pDst, dstStep}, tileOffset, tileSize, pContext, pBuffer}, \
                                       borderKind); \
    }

#define TILES(tag, Handle) \
    C1_C3_C4(WITHOUT_BORDER, Nearest, tag) \
    C1_C3_C4(WITHOUT_BORDER, Super, tag) \
    C1_C3_C4(WITH_BORDER, Linear, InterpolationLinear, Handle, tag) \
    C1_C3_C4(WITH_BORDER, Cubic, InterpolationCubicCatmullRom, Handle, tag) \
    C1_C3_C4(WITH_BORDER, Lanczos, InterpolationLanczos, Handle, tag) \
    C1_C3_C4(WITH_BORDER, Antialiasing, antialiasing, Handle, tag)

// Doubles get linear alone, through ResizeContext64f.
TYPES_WITH_CONTEXT(TILES, ResizeContext)
C1_C3_C4(WITH_BORDER, Linear, InterpolationLinear, ResizeContext64f, 64f)
