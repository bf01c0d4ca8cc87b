/// The area average. Rows are added in vectors whose lanes are columns, and columns in vectors whose lanes are rows of the
/// destination: each lane does what the definition does.
#include "resize/area.hpp"

#include "resize/passes/columns.hpp"
#include "resize/passes/passes.hpp"

namespace qrai::resize {
namespace {

/// The columns of a chunk whose sums are floats, or doubles: both take the same room.
template <class Sum> constexpr int chunkOf = chunkColumns * sizeof(float) / sizeof(Sum);

// ---------------------------------------------------------------------------------------------------------------------
// Down the rows
// ---------------------------------------------------------------------------------------------------------------------

QRAI_INLINE Doubles addWeighted(Doubles sum, Doubles samples, double weight) { return sum + samples * weight; }

QRAI_INLINE Floats addWeighted(Floats sum, Floats samples, double weight)
{
    const auto add = [&](auto half) { return convertLanes<float>(addWeighted(doublesOf<half>(sum), doublesOf<half>(samples), weight)); };
    return spread<2>([&](auto... half) { return join(add(half)...); });
}

/// Whether a double holds every sum down the rows of the cell before it is rounded. A fused operation on floats then rounds it as
/// the definition does.
template <class T> bool fusesInFloats(const Cell& rows)
{
    // The last bit of such a weight is 2^-32 or more, and 32 samples add up to less than 2^21.
    const auto isShort = [](double weight) { return weight >= 0x1p-9 && weight <= 1 && weight == roundToFloat(weight); };
    return fuses && std::is_integral_v<T> && rows.pixels.size() <= 32 && isShort(rows.lead) && isShort(rows.tail);
}

/// Sums up some vectors of columns, in Floats or Doubles. samplesOf(row, i) loads vector i of a row.
template <int vectors, int apart, class Sums, class T, class SamplesOf>
QRAI_INLINE void addVectors(Sums* to, Image<const T> src, Extent source, const Cell& cell, bool mayFuse, SamplesOf samplesOf)
{
    constexpr ptrdiff_t toNextChunk = chunkOf<LaneOf<Sums>> * apart * sizeof(T);
    Sums sums[vectors] = {};
    const auto add = [&](int64_t y, double weight) {
        const T* const row = src.row(static_cast<ptrdiff_t>(source.nearest(y)));
        const auto samples = [&](int i) { return convertLanes<LaneOf<Sums>>(samplesOf(row, i)); };
        unrolled<cacheLinesOf(vectors * lanesIn<Sums> * apart * sizeof(T))>([&](int i) { prefetch(row, toNextChunk + cacheLine * i); });

        // The sum of two floats is the same whether it is rounded to a double first or not.
        if (weight == 1) unrolled<vectors>([&](int i) { sums[i] += samples(i); });
        else if (mayFuse) unrolled<vectors>([&](int i) { sums[i] = fused(samples(i), broadcast<Sums>(LaneOf<Sums>(weight)), sums[i]); });
        else unrolled<vectors>([&](int i) { sums[i] = addWeighted(sums[i], samples(i), weight); });
    };
    add(cell.pixels.first, cell.lead);
    for (int64_t y = cell.pixels.first + 1; y < cell.pixels.last; ++y) add(y, 1);
    if (cell.pixels.size() > 1) add(cell.pixels.last, cell.tail);
    unrolled<vectors>([&](int i) { to[i] = sums[i]; });
}

/// Whether the samples are every second byte of a row. The bytes between them then get no sums.
template <class T> bool alternates(Sampling sampling)
{
    return sizeof(T) == 1 && sampling.pixelStride == 2 * sampling.channels && (sampling.channels == 1 || sampling.channelStride == 2);
}

/// The sums of so many columns down the rows of a cell. They lie one or two elements apart, from the one that src stands at.
template <int apart, class Sums, class T>
[[gnu::flatten, gnu::noinline]] void addRows(Sums* sums, int count, Image<const T> src, Extent source, Cell cell)
{
    constexpr int lanes = lanesIn<Sums>;
    using Elements = Vector<T, apart * lanes>;
    const auto samplesAmong = [](Elements elements) {
        if constexpr (apart == 1) return elements;
        else return asLanesOf<uint16_t>(elements) & 0xFF;
    };
    const auto whole = [&](const T* row, int i) { return samplesAmong(load<Elements>(row + i * apart * lanes)); };
    const auto from = [&](int vector) { return Image<const T>{src.data + vector * apart * lanes, src.step}; };
    const int span = (count - 1) * apart + 1, vectors = span / lanesIn<Elements>, rest = span % lanesIn<Elements>;
    const bool mayFuse = std::is_same_v<Sums, Floats> && fusesInFloats<T>(cell);
    int done = 0;
    for (; done + 4 <= vectors; done += 4) addVectors<4, apart>(sums + done, from(done), source, cell, mayFuse, whole);
    for (; done < vectors; ++done) addVectors<1, apart>(sums + done, from(done), source, cell, mayFuse, whole);
    if (rest)
        addVectors<1, apart>(sums + done, from(done), source, cell, mayFuse,
                             [&](const T* row, int) { return samplesAmong(load<Elements>(row, rest)); });
}

/// Whether floats hold the sums down the rows of the cell as its precision wants them.
template <class T> bool addsUpInFloats(Precision precision, const Cell& rows)
{
    if (precision == Precision::floats) return true;
    if (rows.lead != 1 || rows.tail != 1) return false;

    // Floats hold all whole numbers up to 2^24, and the sum of two floats is rounded only once.
    if constexpr (std::is_integral_v<T>) return rows.pixels.size() <= 1 << (24 - 8 * sizeof(T));
    else return precision == Precision::floatColumns && rows.pixels.size() <= 2;
}

// ---------------------------------------------------------------------------------------------------------------------
// Along the rows
// ---------------------------------------------------------------------------------------------------------------------

constexpr int mostSamples = 192;  // of a strip

/// The cells of a strip, and the lines that their sums go to.
struct Strip {
    Sampling sampling;  // of the columns' sums
    const Cell* cells;
    double scale;
    bool rounds;  // whether the sum of a cell ends as a float
    Lines lines;

    /// Adds the columns of the chunk to the sums that earlier chunks have left, and scales those that are complete.
    [[gnu::flatten, gnu::noinline]] void addColumns(const Doubles* columns, Extent chunk, Range open) const
    {
        withChannels(sampling, [&, strip = *this](auto channels) {
            for (int x = open.begin; x < open.end; ++x) strip.addColumns<channels>(columns, chunk, x);
        });
    }

private:
    template <int channels> QRAI_INLINE void addColumns(const Doubles* columns, Extent chunk, int x) const
    {
        const Cell& cell = cells[x];
        const auto column = [&](int64_t pixel, int channel) { return columns[sampling.offset(pixel - chunk.first, channel)]; };
        const int64_t first = cell.pixels.first, last = cell.pixels.last;

        Doubles sums[channels];
        const auto forEachSum = [&](auto change) { unrolled<channels>([&](int c) { sums[c] = change(sums[c], c); }); };
        if (first >= chunk.first) unrolled<channels>([&](int c) { sums[c] = 0.0 + column(first, c) * cell.lead; });
        else unrolled<channels>([&](int c) { sums[c] = lines.column(x * channels + c); });

        for (int64_t pixel = std::max(first + 1, chunk.first); pixel < std::min(last, chunk.last + 1); ++pixel)
            forEachSum([&](Doubles sum, int c) { return sum + column(pixel, c); });

        if (last <= chunk.last) {
            if (last > first) forEachSum([&](Doubles sum, int c) { return sum + column(last, c) * cell.tail; });
            forEachSum([&](Doubles sum, int) { return (rounds ? roundToFloat(sum) : sum) * scale; });
        }
        unrolled<channels>([&](int c) { lines.column(x * channels + c) = sums[c]; });
    }
};

/// Fills the lines of a strip of so many cells with a batch of rows, whose columns are added up in floats or in doubles.
template <class Sum, class T>
[[gnu::noinline]] void averageBatchIn(const Averaging<T>& job, const Strip& strip, int width, const Cell* rows, int height)
{
    Vector<Sum> sums[doubleLanes][chunkOf<Sum> / nativeLanes<Sum>];
    const Sum* lanes[doubleLanes];
    for (int r = 0; r < doubleLanes; ++r) lanes[r] = reinterpret_cast<const Sum*>(sums[std::min(r, height - 1)]);

    auto add = addRows<1, Vector<Sum>, T>;
    if constexpr (sizeof(T) == 1)
        if (alternates<T>(job.sampling)) add = addRows<2, Vector<Sum>, T>;

    Extent added{1, 0};  // all chunks beside the source ask for the same pixel
    const auto fetch = [&](Doubles* columns, Extent pixels) {
        const Image<const T> src{job.src.data + job.sampling.offset(pixels.first), job.src.step};
        const int count = static_cast<int>(strip.sampling.span(pixels.size()));
        if (std::exchange(added, pixels) != pixels)
            for (int r = 0; r < height; ++r) add(sums[r], count, src, job.rows.source, rows[r]);
        turnIntoColumns(columns, lanes, count);
        if (std::is_same_v<Sum, double> && job.precision == Precision::floatColumns)
            for (int i = 0; i < count; ++i) columns[i] = roundToFloat(columns[i]);
    };

    Doubles columns[chunkOf<Sum>];
    const int most = chunkOf<Sum> / strip.sampling.pixelStride / floatLanes * floatLanes;
    const auto pixelsOf = [&](int x) { return strip.cells[x].pixels; };
    forEachChunk({0, width}, most, pixelsOf, [&](Extent chunk, Range open) {
        fillChunk(columns, strip.sampling, chunk, job.columns.source, fetch);
        strip.addColumns(columns, chunk, open);
    });
    strip.lines.turn(width * job.sampling.channels);
}

template <class T> void averageBatch(const Averaging<T>& job, const Strip& strip, int width, const Cell* rows, int height)
{
    if constexpr (!std::is_same_v<T, double>)
        if (std::all_of(rows, rows + height, [&](const Cell& cell) { return addsUpInFloats<T>(job.precision, cell); }))
            return averageBatchIn<float>(job, strip, width, rows, height);
    averageBatchIn<double>(job, strip, width, rows, height);
}

/// Makes the columns from the first on.
template <class T> [[gnu::noinline]] void averageInStrips(const Averaging<T>& job, int first)
{
    for (int x = 0; x < first; ++x) job.columns.cell(x);  // each may follow from the one before
    const Destination<T> dst(job.sampling, job.dst);
    const Sampling ofSums = alternates<T>(job.sampling) ? Sampling{job.sampling.channels} : job.sampling;
    forEachStrip({first, job.columns.count}, job.sampling.channels, mostSamples, [&](Range columns) {
        Cell cells[mostSamples];
        for (int x = 0; x < columns.size(); ++x) cells[x] = job.columns.cell(columns.begin + x).withoutEmptyEnds();
        Doubles lines[doubleLanes * vectorsInLine(mostSamples)];
        const Strip strip{ofSums, cells, job.scale, job.precision == Precision::floats, {lines, vectorsInLine(mostSamples)}};

        for (int top = 0, height; top < job.rows.count; top += height) {
            height = std::min(doubleLanes, job.rows.count - top);
            Cell rows[doubleLanes];
            for (int r = 0; r < height; ++r) rows[r] = job.rows.cell(top + r).withoutEmptyEnds();
            averageBatch(job, strip, columns.size(), rows, height);
            for (int r = 0; r < height; ++r) storeLine(dst, columns, top + r, strip.lines.line(r), job.store);
        }
    });
}

}  // namespace

template <class T> void average(const Averaging<T>& job)
{
    assert(job.sampling.pixelStride <= Sampling::mostStride);
    assert((!std::is_same_v<T, double>) || job.precision == Precision::doubles);
    if (job.columns.count < 1 || job.rows.count < 1) return;
    int made = 0;
    if constexpr (sizeof(T) == 1) made = averageByHalving(job) ? job.columns.count : averageSmallCells(job);
    if (made < job.columns.count) averageInStrips(job, made);
}

#define INSTANTIATE(T) template void average(const Averaging<T>&);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize
