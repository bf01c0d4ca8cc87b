/// Resize contexts of exactly the reported size, and the tile functions of every kind, type and layout behind one call.
#pragma once

#include <qrai/resize.h>

#include "support/images.hpp"

namespace qrai::test {

// What selects an init and a tile function. The lobes matter to Lanczos alone, b and c to the
// cubic alone; their defaults are the Catmull-Rom weights.
struct Method {
    int interpolation;
    bool antialiases = false;
    int lobes = 3;
    float b = 0, c = 0.5f;

    // The taps on either side of a centre, before any stretching for antialiasing. The last
    // comparison yields 1 for linear and 0 for nearest and super.
    int reach() const
    {
        return interpolation == InterpolationLanczos           ? lobes
               : interpolation == InterpolationCubicCatmullRom ? 2
                                                               : interpolation == InterpolationLinear;
    }
};

inline constexpr Method nearest{InterpolationNearest}, linear{InterpolationLinear}, cubic{InterpolationCubicCatmullRom},
    lanczos{InterpolationLanczos}, super{InterpolationSuper};

constexpr Method antialiased(Method method)
{
    method.antialiases = true;
    return method;
}

// The inits of all types do the same, so the source's width picks one.
#define ANY_INIT(name) \
    std::array{qraiResize##name##Init_8u, qraiResize##name##Init_16u, qraiResize##name##Init_16s, qraiResize##name##Init_32f}[src.width & 3]

// The sign of the case tells antialiased kinds from plain ones, which needs positive interpolation
// codes. The default stands for antialiased Lanczos. A source 5 pixels wide has 5 & 3 = 1 and so
// takes the 16u init.
inline StatusCode init(Method method, RoiSize src, RoiSize dst, ResizeContext* context, uint8_t* buffer)
{
    switch (method.antialiases ? -method.interpolation : method.interpolation) {
    case InterpolationNearest: return ANY_INIT(Nearest)(src, dst, context);
    case InterpolationLinear: return ANY_INIT(Linear)(src, dst, context);
    case InterpolationCubicCatmullRom: return ANY_INIT(Cubic)(src, dst, method.b, method.c, context, buffer);
    case InterpolationLanczos: return ANY_INIT(Lanczos)(src, dst, method.lobes, context, buffer);
    case InterpolationSuper: return ANY_INIT(Super)(src, dst, context);
    case -InterpolationLinear: return qraiResizeAntialiasingLinearInit(src, dst, context, buffer);
    case -InterpolationCubicCatmullRom: return qraiResizeAntialiasingCubicInit(src, dst, method.b, method.c, context, buffer);
    default: return qraiResizeAntialiasingLanczosInit(src, dst, method.lobes, context, buffer);
    }
}

#undef ANY_INIT

/// The slack moves the context's start; its end lies that far from an unreadable page.
class Prepared {
public:
    // Sizes are asked for first, then the context is allocated and built. The init's work buffer
    // is freed at the end of the constructor, so the tile functions have to manage with the
    // context alone.
    Prepared(Method method, RoiSize src, RoiSize dst, bool forDoubles = false, int slack = 0)
        : method(method), sizes(sizesOf(method, src, dst, forDoubles)), memory(sizes.first + slack)
    {
        const GuardedMemory buffer(sizes.second);
        // With forDoubles the linear init is called whatever the method says, so pass it together
        // with a linear method.
        EXPECT_EQ(forDoubles ? qraiResizeLinearInit_64f(src, dst, *this) : init(method, src, dst, *this, buffer), StatusOk);
    }

    operator ResizeContext*() const { return memory; }
    operator ResizeContext64f*() const { return memory; }

    const Method method;

private:
    // Static, because it runs while the members are still being initialised. The 8u query serves
    // all types but double.
    static std::pair<int, int> sizesOf(Method method, RoiSize src, RoiSize dst, bool forDoubles)
    {
        int context = 0, buffer = 0;
        const auto getSize = forDoubles ? qraiResizeGetSize_64f : qraiResizeGetSize_8u;
        EXPECT_EQ(getSize(src, dst, method.interpolation, method.antialiases, &context, &buffer), StatusOk);
        return {context, buffer};
    }

    // Bytes of the context, then of the init's buffer. This must stay declared before the memory,
    // whose size is taken from it.
    std::pair<int, int> sizes;
    GuardedMemory memory;
};

// The arguments that the tile functions share. The border is passed on for linear, cubic, Lanczos
// and antialiased calls, and dropped for nearest and super.
template <class T> struct TileCall {
    int channels;
    const T* src;
    int srcStep;
    T* dst;
    int dstStep;
    ImagePoint offset;
    RoiSize size;
    int border;
    uint8_t* buffer;
};

#define LAYOUTS(name, tag) \
    std::array { qraiResize##name##_##tag##_C1R, qraiResize##name##_##tag##_C3R, qraiResize##name##_##tag##_C4R }
// Halving the channels gives the index: 1, 3 and 4 become 0, 1 and 2. The type's three functions
// must have the same signature to fit into one array.
#define CALL(name, tag, ...) \
    LAYOUTS(name, tag)[call.channels / 2](call.src, call.srcStep, call.dst, call.dstStep, call.offset, call.size, __VA_ARGS__, call.buffer)

// Defines one overload per type, chosen by the type of the call. Antialiasing is tested first,
// because an antialiased method keeps the interpolation code of its plain kind.
#define MAKE_TILE(tag) \
    inline StatusCode makeTile(Method method, const TileCall<t_##tag>& call, const ResizeContext* context) \
    { \
        if (method.antialiases) return CALL(Antialiasing, tag, call.border, nullptr, context); \
        switch (method.interpolation) { \
        case InterpolationNearest: return CALL(Nearest, tag, context); \
        case InterpolationSuper: return CALL(Super, tag, context); \
        case InterpolationLinear: return CALL(Linear, tag, call.border, nullptr, context); \
        case InterpolationLanczos: return CALL(Lanczos, tag, call.border, nullptr, context); \
        default: return CALL(Cubic, tag, call.border, nullptr, context); \
        } \
    }
MAKE_TILE(8u)
MAKE_TILE(16u)
MAKE_TILE(16s)
MAKE_TILE(32f)

inline StatusCode makeTile(Method, const TileCall<double>& call, const ResizeContext64f* context)
{
    // Doubles have the linear kind alone, so the method isn't looked at.
    return CALL(Linear, 64f, call.border, nullptr, context);
}

#undef MAKE_TILE
#undef CALL
#undef LAYOUTS

}  // namespace qrai::test
