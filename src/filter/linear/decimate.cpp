/// Reductions of an image to a fixed fraction of its height or width, filtered on the way.
#include <qrai/filter/decimate.h>

#include "core/constant.hpp"
#include "core/entry.hpp"
#include "core/vector.hpp"

#include <iterator>

namespace qrai {
namespace {

/// One of the pixels that a group of source pixels becomes. Its first tap meets the pixel at the offset from the group.
struct Phase {
    int offset;
    int taps[10];  // their sum is 256
};

struct Fraction {
    int sources, results;  // pixels in a group, and what becomes of them
    int after;             // pixels that the taps reach beyond the last group
    Phase phases[7];
};

constexpr Fraction fractions[] = {
    {2, 1, 4, {{-4, {2, -6, -15, 33, 114, 114, 33, -15, -6, 2}}}},
    {5,
     3,
     3,
     {{-4, {1, -2, -18, 49, 151, 92, -10, -9, 2}}, {-2, {2, -9, -10, 92, 151, 49, -18, -2, 1}}, {0, {1, -16, 13, 130, 130, 13, -16, 1}}}},
    {3, 2, 3, {{-3, {2, -18, 27, 163, 102, -16, -5, 1}}, {-2, {1, -5, -16, 102, 163, 27, -18, 2}}}},
    {10,
     7,
     3,
     {{-3, {3, -17, 25, 171, 94, -20, -1, 1}},
      {-2, {1, -5, -15, 119, 160, 7, -13, 2}},
      {0, {2, -21, 46, 180, 70, -22, 1}},
      {1, {2, -9, -6, 141, 141, -6, -9, 2}},
      {3, {1, -22, 70, 180, 46, -21, 2}},
      {4, {2, -13, 7, 160, 119, -15, -5, 1}},
      {5, {1, -1, -20, 94, 171, 25, -17, 3}}}},
    {4, 3, 3, {{-3, {2, -15, 22, 187, 81, -23, 2}}, {-2, {1, -4, -14, 145, 145, -14, -4, 1}}, {0, {2, -23, 81, 187, 22, -15, 2}}}},
};

constexpr ptrdiff_t resultsAtOnce = 512;

/// Computes a block of results that all belong to one phase. Its taps number i meet the source pixels line(i).
template <class Line> void weigh(ptrdiff_t count, const Phase& phase, Line line, uint8_t* __restrict results)
{
    spread<std::size(Phase{}.taps)>([&](auto... i) {
        const int tap[] = {phase.taps[i]...};
        const uint8_t* const pixels[] = {line(tap[i] ? i : 0)...};  // there may be no pixels for taps that don't exist
        for (ptrdiff_t x = 0; x < count; ++x) results[x] = saturate<uint8_t>((128 + ... + (tap[i] * pixels[i][x])) >> 8);
    });
}

void decimateColumns(Image<const uint8_t> src, RoiSize roi, Image<uint8_t> dst, int code)
{
    const Fraction& fraction = fractions[code];
    uint8_t results[resultsAtOnce];
    for (ptrdiff_t group = 0; group < roi.height / fraction.sources; ++group)
        for (ptrdiff_t i = 0; i < fraction.results; ++i)
            for (ptrdiff_t x = 0; x < roi.width; x += resultsAtOnce) {
                const Phase& phase = fraction.phases[i];
                const ptrdiff_t count = std::min(resultsAtOnce, roi.width - x);
                const auto line = [&](ptrdiff_t tap) { return src.row(group * fraction.sources + phase.offset + tap) + x; };
                weigh(count, phase, line, results);
                std::copy_n(results, count, dst.row(group * fraction.results + i) + x);
            }
}

/// A row is first sorted into lines, one for each place in a group: neighbours in a line then meet the same tap. Sorting, and
/// merging the results of the phases, become vector code only for groups whose size the compiler knows.
template <ptrdiff_t sources, ptrdiff_t phases>
void decimateRowsBy(Image<const uint8_t> src, RoiSize roi, Image<uint8_t> dst, const Fraction& fraction)
{
    constexpr ptrdiff_t mostBeyond = 8;
    uint8_t lines[sources][resultsAtOnce + mostBeyond], results[phases][resultsAtOnce];
    const ptrdiff_t groups = roi.width / sources, before = -fraction.phases[0].offset;
    assert(before + fraction.after <= mostBeyond * sources);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t group = 0; group < groups; group += resultsAtOnce) {
            const ptrdiff_t count = std::min(resultsAtOnce, groups - group);
            const uint8_t* const from = src.row(y) + group * sources - before;
            const ptrdiff_t pixels = before + count * sources + fraction.after, whole = pixels / sources;
            for (ptrdiff_t x = 0; x < whole; ++x)
                for (ptrdiff_t place = 0; place < sources; ++place) lines[place][x] = from[x * sources + place];
            for (ptrdiff_t place = 0; place < pixels % sources; ++place) lines[place][whole] = from[whole * sources + place];

            for (ptrdiff_t i = 0; i < phases; ++i) {
                const Phase& phase = fraction.phases[i];
                const auto line = [&](ptrdiff_t tap) {
                    const ptrdiff_t place = before + phase.offset + tap;
                    return lines[place % sources] + place / sources;
                };
                weigh(count, phase, line, results[i]);
            }

            uint8_t* const to = dst.row(y) + group * phases;
            for (ptrdiff_t x = 0; x < count; ++x)
                for (ptrdiff_t i = 0; i < phases; ++i) to[x * phases + i] = results[i][x];
        }
}

void decimateRows(Image<const uint8_t> src, RoiSize roi, Image<uint8_t> dst, int code)
{
    withConstant<std::size(fractions)>(
        code, [&]<int i>(Constant<i>) { decimateRowsBy<fractions[i].sources, fractions[i].results>(src, roi, dst, fractions[i]); });
}

template <class Decimate> StatusCode decimate(Image<const uint8_t> src, RoiSize roi, Image<uint8_t> dst, int fraction, Decimate run)
{
    const bool known = fraction >= 0 && fraction < static_cast<int>(std::size(fractions));
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src, dst), badSize(roi), onlyIf(!known, StatusDecimationBad))) return bad;
    run(src, roi, dst, fraction);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiDecimateFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction)
{
    return decimate({pSrc, srcStep}, srcRoiSize, {pDst, dstStep}, fraction, decimateRows);
}

QRAI_ENTRY qraiDecimateFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction)
{
    return decimate({pSrc, srcStep}, srcRoiSize, {pDst, dstStep}, fraction, decimateColumns);
}
