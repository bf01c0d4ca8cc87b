/// Super-sampling in one call in the plainest way: lists of pixels and weights, and sums over them.
#pragma once

#include "resize/reference.hpp"

namespace qrai::test {

/// Each cell begins with the pixel that the one before has ended with.
inline std::vector<std::vector<Tap>> chainOfCells(int source, int length)
{
    // The pattern of cells repeats after each period. For 6 pixels into 4 cells there are 2
    // periods, each of s = 3 pixels and d = 2 cells, so the ratio is 1.5 and no rounding is
    // carried from one period into the next.
    const int periods = std::gcd(source, length), s = source / periods, d = length / periods;
    const std::size_t taps = s / d + std::min(s % d, 2);
    const float ratio = float(double(s) / d);
    // Shares up to 1e-7 are rounding leftovers. They become 0 here and are erased from the cell
    // below.
    const auto kept = [](float share) { return share > 1e-7 ? share : 0; };
    std::vector<std::vector<Tap>> cells(length);
    for (int period = 0; period < periods; ++period) {
        int pixel = period * s;
        float lead = 1;
        for (int i = 0; i < d; ++i) {
            std::vector<Tap>& cell = cells[period * d + i];
            cell.push_back({pixel++, kept(lead)});
            float rest = ratio - lead;
            // One place is kept for the last tap, even if its share is a whole pixel. With s = 3
            // and d = 2 the cells are {0: 1, 1: 0.5} and {1: 0.5, 2: 1}.
            for (; cell.size() + 1 < taps && rest >= 1; rest -= 1) cell.push_back({pixel++, 1});
            if (pixel < (period + 1) * s) cell.push_back({pixel, kept(rest)});
            std::erase_if(cell, [](Tap tap) { return tap.weight == 0; });
            lead = 1 - rest;
        }
    }
    return cells;
}

/// Of the first channels, for images that aren't equally large.
template <class T> void expectedMeans(const TestImage<T>& dst, RoiSize to, const TestImage<T>& src, RoiSize from, int channels)
{
    const auto columns = chainOfCells(from.width, to.width), rows = chainOfCells(from.height, to.height);
    // The reciprocal of a cell's area: 6 x 4 pixels into 3 x 2 give 0.25.
    const float scale = float(double(to.width) / from.width * (double(to.height) / from.height));
    for (int y = 0; y < to.height; ++y)
        for (int channel = 0; channel < channels; ++channel) {
            // The rows of a cell are summed first, for all columns of the source, and every
            // addition is rounded to float. The sum across the columns below runs in double and is
            // rounded once, before the scale is applied.
            std::vector<float> sums(from.width);
            for (const Tap& row : rows[y])
                for (int x = 0; x < from.width; ++x) sums[x] = float(src.at(x, row.pixel, channel) * row.weight + sums[x]);
            for (int x = 0; x < to.width; ++x) {
                double sum = 0;
                for (const Tap& column : columns[x]) sum += sums[column.pixel] * column.weight;
                const double mean = float(sum) * double{scale};
                if constexpr (std::is_floating_point_v<T>) dst.at(x, y, channel) = T(mean);
                else dst.at(x, y, channel) = saturated<T>(rounded(mean, RoundModeAway));
            }
        }
}

}  // namespace qrai::test
