/// Element types as numbers, the DataTypeCodes, as size queries and inits take them.
#pragma once

#include "core/checks.hpp"

namespace qrai {

template <class T>
inline constexpr int typeCode = std::is_same_v<T, uint8_t>    ? DataType8u
                                : std::is_same_v<T, uint16_t> ? DataType16u
                                : std::is_same_v<T, int16_t>  ? DataType16s
                                : std::is_same_v<T, float>    ? DataType32f
                                : std::is_same_v<T, double>   ? DataType64f
                                                              : 0;

/// Calls use(element) with a value of the type that has this code, one of those above.
template <class Use> auto withType(int code, Use use)
{
    switch (code) {
    case DataType8u: return use(uint8_t{});
    case DataType16u: return use(uint16_t{});
    case DataType16s: return use(int16_t{});
    case DataType32f: return use(float{});
    default: return use(double{});
    }
}

inline int elementBytesOf(int code)
{
    return withType(code, [](auto element) { return int{sizeof element}; });
}

/// The code has to be that of one of these types.
template <class... T> constexpr StatusCode badDataType(int code) { return onlyIf(!isOneOf(code, typeCode<T>...), StatusDataTypeBad); }

}  // namespace qrai
