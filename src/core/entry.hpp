/// What the tables of exported functions are made of.
///
/// A family writes one macro for each form of an operation, which defines the function of one type and layout, and
/// applies it to the layouts that exist:
///
///     #define SQUARE(tag, layout) QRAI_ENTRY qraiSqr_##tag##_##layout##R(const t_##tag* pSrc, ...) { return square(layout, ...); }
///     C1_C3_C4_AC4(SQUARE, 8u)
///
/// The public header declares every function, so that a definition with other arguments doesn't compile.
#pragma once

#include "core/checks.hpp"

namespace qrai {

/// How a function takes constants that belong to channels: C1 functions take one by value, others the address of an
/// array. constants(argument) is the array in both cases.
template <Layout layout, class T> using PerChannel = std::conditional_t<layout == C1, T, const T*>;
template <class T> const T* constants(const T& value) { return &value; }
template <class T> const T* constants(const T* const& values) { return values; }

}  // namespace qrai

#define QRAI_ENTRY extern "C" QRAI_API(StatusCode)

// Some functions end with a hint that changes nothing. A form that takes one of these writes hint() behind its parameters.
#define NO_HINT()
#define HINT() , int

// clang-format off
#define C1_C3(form, ...) form(__VA_ARGS__, C1) form(__VA_ARGS__, C3)
#define C1_C3_C4(form, ...) C1_C3(form, __VA_ARGS__) form(__VA_ARGS__, C4)
#define C1_C3_AC4(form, ...) C1_C3(form, __VA_ARGS__) form(__VA_ARGS__, AC4)
#define C1_C3_C4_AC4(form, ...) C1_C3_C4(form, __VA_ARGS__) form(__VA_ARGS__, AC4)
// clang-format on
