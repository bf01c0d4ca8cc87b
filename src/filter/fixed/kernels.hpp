/// The kernels of the fixed filters. Each is laid over the pixels as it stands here, its middle on the pixel itself.
#pragma once

#include <array>

namespace qrai {

// Being arrays, these can be compared while compiling and can serve as template arguments
// themselves, which taking a kernel apart relies on.
template <int size> using FixedWeights = std::array<int, size>;

template <int side> struct FixedKernel {
    static constexpr int size = side;
    // A change here reaches the integer filters by itself, but some float filters, such as that of
    // gauss3, spell out the weights in formulas of their own. Weights that mirror each other must
    // be equal or opposite, or weightedSum won't compile.
    FixedWeights<side> rows[side];
    // Besides 1 and powers of two, roundedQuotient takes only odd divisors, and counts on a true
    // mean: no negative weights, and a sum equal to the divisor.
    int divisor = 1;
};

/// The kernel that weighs each row with one list, and the rows with another.
template <int size> constexpr FixedKernel<size> separable(FixedWeights<size> along, FixedWeights<size> down)
{
    FixedKernel<size> kernel{};
    // For sobelVert3 the middle row is 2 times {1, 0, -1}, so {2, 0, -2}.
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) kernel.rows[y][x] = down[y] * along[x];
    return kernel;
}

// clang-format off
inline constexpr FixedKernel<3> gauss3{{{1, 2, 1},
                                        {2, 4, 2},
                                        {1, 2, 1}}, 16};

// For bytes, resultsOf knows this kernel by its divisor alone. The two inner columns weigh 256
// together and the middle one 255, so their sums reach 65,280 and 65,025, which just fit 16 bits.
inline constexpr FixedKernel<5> gauss5{{{ 2,  7,  12,  7,  2},
                                        { 7, 31,  52, 31,  7},
                                        {12, 52, 127, 52, 12},
                                        { 7, 31,  52, 31,  7},
                                        { 2,  7,  12,  7,  2}}, 571};

inline constexpr FixedKernel<3> lowpass3{{{1, 1, 1},
                                          {1, 1, 1},
                                          {1, 1, 1}}, 9};

inline constexpr FixedKernel<5> lowpass5{{{1, 1, 1, 1, 1},
                                          {1, 1, 1, 1, 1},
                                          {1, 1, 1, 1, 1},
                                          {1, 1, 1, 1, 1},
                                          {1, 1, 1, 1, 1}}, 25};

/// The small Laplace kernel is this one too.
inline constexpr FixedKernel<3> hipass3{{{-1, -1, -1},
                                         {-1,  8, -1},
                                         {-1, -1, -1}}};

// The weights add up to 0, so a flat area gives 0. The float form has 25 = 24 + 1 written into it.
inline constexpr FixedKernel<5> hipass5{{{-1, -1, -1, -1, -1},
                                         {-1, -1, -1, -1, -1},
                                         {-1, -1, 24, -1, -1},
                                         {-1, -1, -1, -1, -1},
                                         {-1, -1, -1, -1, -1}}};

// Its columns have three shapes: {1, 3, 4, 3, 1} times -1, {1, 0, -2, 0, 1} times -3 and {2, -3,
// -10, -3, 2} times -2.
inline constexpr FixedKernel<5> laplace5{{{-1, -3, -4, -3, -1},
                                          {-3,  0,  6,  0, -3},
                                          {-4,  6, 20,  6, -4},
                                          {-3,  0,  6,  0, -3},
                                          {-1, -3, -4, -3, -1}}};

// 16 - 8 equals the divisor, so flat areas stay as they are. A 100 among 90s becomes (1600 - 720)
// / 8 = 110.
inline constexpr FixedKernel<3> sharpen{{{-1, -1, -1},
                                         {-1, 16, -1},
                                         {-1, -1, -1}}, 8};

// Edge operators are named by the edges that they find.      along           down
inline constexpr auto prewittHoriz      = separable<3>({ 1,  1,  1}, {-1,  0,  1});
inline constexpr auto prewittVert       = separable<3>({ 1,  0, -1}, { 1,  1,  1});
inline constexpr auto scharrHoriz       = separable<3>({ 3, 10,  3}, {-1,  0,  1});
// Right minus left, whereas prewittVert and the first-order Sobel kernels take left minus right: a
// step from 0 up to 10 gives 160 here, but -30 with prewittVert.
inline constexpr auto scharrVert        = separable<3>({-1,  0,  1}, { 3, 10,  3});
inline constexpr auto sobelHoriz3       = separable<3>({ 1,  2,  1}, {-1,  0,  1});
inline constexpr auto sobelVert3        = separable<3>({ 1,  0, -1}, { 1,  2,  1});
inline constexpr auto sobelHorizSecond3 = separable<3>({ 1,  2,  1}, { 1, -2,  1});
inline constexpr auto sobelVertSecond3  = separable<3>({ 1, -2,  1}, { 1,  2,  1});
// Adds the top right and bottom left corners and subtracts the other two.
inline constexpr auto sobelCross3       = separable<3>({ 1,  0, -1}, {-1,  0,  1});

inline constexpr auto sobelHoriz5       = separable<5>({ 1,  4,  6,  4,  1}, {-1, -2,  0,  2,  1});
inline constexpr auto sobelVert5        = separable<5>({ 1,  2,  0, -2, -1}, { 1,  4,  6,  4,  1});
// A second difference over two rows either way, so an even slope gives 0.
inline constexpr auto sobelHorizSecond5 = separable<5>({ 1,  4,  6,  4,  1}, { 1,  0, -2,  0,  1});
inline constexpr auto sobelVertSecond5  = separable<5>({ 1,  0, -2,  0,  1}, { 1,  4,  6,  4,  1});
inline constexpr auto sobelCross5       = separable<5>({ 1,  2,  0, -2, -1}, {-1, -2,  0,  2,  1});
// clang-format on

}  // namespace qrai
