/// Loops over a row in vectors, for formulas that are written once for a number and for a vector of them.
///
///     computeRow(to, count, [=]<class V>(ptrdiff_t i, V) { return greater(load<V>(a + i), load<V>(b + i)); });
#pragma once

#include "core/constant.hpp"
#include "core/rows.hpp"
#include "core/vector.hpp"

namespace qrai {

/// Calls use(elements) with the number of elements in a pixel, 1, 3 or 4, as a compile-time constant.
template <class Use> void withElements(Layout layout, Use use)
{
    assert(layout.elements != 2);
    if (layout.elements == 1) use(Constant<1>());
    else if (layout.elements == 3) use(Constant<3>());
    else use(Constant<4>());
}

/// The element at that address as a number of type V, or those from there on as a vector of type V.
template <class V, class T> QRAI_INLINE V loadAs(const T* from)
{
    if constexpr (std::is_arithmetic_v<V>) return static_cast<V>(*from);
    else if constexpr (sizeof(T) < 4 && sizeof(LaneOf<V>) == 8) return convertLanes<LaneOf<V>>(loadAs<Vector<int32_t, lanesIn<V>>>(from));
    else return convertLanes<LaneOf<V>>(load<Vector<T, lanesIn<V>>>(from));
}

/// Rows that don't fill a vector of so many lanes go in one of half as many, if there is one.
template <class T, int lanes> inline constexpr bool canHalve = lanes * sizeof(T) > 16;

/// Sets to[i] to value(i, like), which gives one T or, if it is shown a vector, those from i on. It may be asked twice.
template <class T, int lanes = nativeLanes<T>, class Value>
[[gnu::flatten]] QRAI_INLINE void computeRow(T* to, ptrdiff_t count, Value value)
{
    if constexpr (canHalve<T, lanes>)
        if (count < lanes) return computeRow<T, lanes / 2>(to, count, value);
    if (count < lanes) {
        for (ptrdiff_t i = 0; i < count; ++i) to[i] = opaque(value(i, T{}));  // too few for the compiler to make vectors of
        return;
    }
    using V = Vector<T, lanes>;
    for (ptrdiff_t i = 0; i < count - lanes; i += lanes) store(to + i, value(i, V{}));
    store(to + count - lanes, value(count - lanes, V{}));
}

/// The same for values that are made of the elements which they replace: the last vector, which overlaps, is computed first.
template <class T, int lanes = nativeLanes<T>, class Value>
[[gnu::flatten]] QRAI_INLINE void updateRow(T* row, ptrdiff_t count, Value value)
{
    if constexpr (canHalve<T, lanes>)
        if (count < lanes) return updateRow<T, lanes / 2>(row, count, value);
    if (count < lanes) return computeRow<T, lanes>(row, count, value);
    using V = Vector<T, lanes>;
    const V last = value(count - lanes, V{});
    for (ptrdiff_t i = 0; i < count - lanes; i += lanes) store(row + i, value(i, V{}));
    store(row + count - lanes, last);
}

/// Like elementwise, for an operation on vectors of type V, so many in each round of the loop. None of them begins within a
/// four-channel pixel.
template <class V, int atOnce = 1, class Operation> auto vectorwise(Operation operation)
{
    using T = LaneOf<V>;
    return [operation](ptrdiff_t count, T* d, const auto*... s) {
        const auto op = operation;  // a copy that no write to d can change
        const auto part = [&](ptrdiff_t first, ptrdiff_t lanes) { store(d + first, op(load<V>(s + first, lanes)...), lanes); };

        // Vectors as long as a cache line take half as long again where they straddle two. So they are stored to whole lines,
        // in short rows too, and the compiler is kept from loading them more than once.
        constexpr bool fillsLine = sizeof(V) == cacheLine;
        const auto loaded = [](const T* from) { return fillsLine ? opaque(load<V>(from)) : load<V>(from); };
        const auto whole = [&](ptrdiff_t first) { store(d + first, op(loaded(s + first)...)); };
        const ptrdiff_t pixelsToLine = (0 - reinterpret_cast<uintptr_t>(d)) % sizeof(V) / (C4.elements * sizeof(T));

        ptrdiff_t i = fillsLine ? std::min(pixelsToLine * C4.elements, count) : 0;
        if (i > 0) part(0, i);
        if constexpr (atOnce > 1)
            for (; i + atOnce * lanesIn<V> <= count; i += atOnce * lanesIn<V>) unrolled<atOnce>([&](int k) { whole(i + k * lanesIn<V>); });
        for (; i + lanesIn<V> <= count; i += lanesIn<V>) whole(i);
        if (i < count) part(i, count - i);
    };
}

/// Like mapChannels, for an operation on vectors.
template <class T, class Operation, class... Value>
void mapChannelVectors(Layout layout, RoiSize roi, Image<T> dst, Operation operation, Image<const T> src, const Value*... values)
{
    using V = Vector<T>;
    if (layout != C1) return mapChannelRows(layout, roi, dst, vectorwise<V, 2>(operation), src, values...);
    const auto withValues = [operation, ... value = *values](V x) { return operation(x, broadcast<V>(value)...); };
    mapRows(layout, roi, dst, vectorwise<V, 2>(withValues), src);
}

}  // namespace qrai
