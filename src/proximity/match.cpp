/// From sums of products and energies to the measures of template matching.
#include "proximity/match.hpp"

#include "proximity/energies.hpp"

namespace qrai::proximity {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The template's part
// ---------------------------------------------------------------------------------------------------------------------

struct Statistics {
    Mean mean;  // or none
    double energy;
};

template <class T, class Use> void forEachPixel(const Channel<const T>& channel, Use use)
{
    for (int y = 0; y < channel.size.height; ++y)
        for (int x = 0; x < channel.size.width; ++x) use(static_cast<double>(channel.at(x, y)));
}

template <class T> Statistics statisticsOf(const Channel<const T>& tpl, bool aboutMean)
{
    const double pixels = static_cast<double>(tpl.size.width) * tpl.size.height;
    double sum = 0;
    if (aboutMean) forEachPixel(tpl, [&](double pixel) { sum += pixel; });
    const double mean = sum / pixels;

    double rest = 0, squares = 0;
    forEachPixel(tpl, [&](double pixel) {
        rest += pixel - mean;
        squares += (pixel - mean) * (pixel - mean);
    });
    // What is left corrects the mean, so that the taps of doubles add up to 0 too.
    if (aboutMean && std::is_same_v<T, double>) return {{mean, rest / pixels}, squares - rest / pixels * rest};
    return {{mean}, squares};
}

/// A NaN stays.
double atLeast(double floor, double value) { return value < floor ? floor : value; }

/// A denominator is the root of the window's energy times the factor, or 0 for an energy below the threshold.
template <class Real> struct Denominator {
    Real threshold, factor;

    Real operator()(Real energy) const { return std::sqrt(energy < threshold ? 0 : energy) * factor; }
};

template <class Real> Denominator<Real> denominatorOfNorms(double energy, double scale)
{
    return {faint, static_cast<Real>(atLeast(faint, std::sqrt(energy)) * scale)};
}

template <class Real> Denominator<Real> denominatorOfCoefficients(double energy, const Matching& matching)
{
    const Real scaled = static_cast<Real>(atLeast(matching.floor, energy) * matching.scale * matching.scale);
    return {static_cast<Real>(matching.floor * scaled), std::sqrt(scaled)};
}

template <class Real> Denominator<Real> denominatorOfNarrowCoefficients(double energy, double scale, bool forBytes)
{
    constexpr double epsilon = std::numeric_limits<Real>::epsilon();
    constexpr double floor = std::is_same_v<Real, float> ? epsilon : epsilon * epsilon;
    const double norm = std::sqrt(atLeast(floor, energy));
    return {static_cast<Real>(forBytes ? floor : floor * norm), static_cast<Real>(norm * scale)};
}

template <class Real> Denominator<Real> denominatorFor(const Matching& matching, double energy, bool forBytes)
{
    if (matching.measure != Measure::coefficient) return denominatorOfNorms<Real>(energy, matching.scale);
    if (matching.isNarrow) return denominatorOfNarrowCoefficients<Real>(energy, matching.scale, forBytes);
    return denominatorOfCoefficients<Real>(energy, matching);
}

// ---------------------------------------------------------------------------------------------------------------------
// The measures
// ---------------------------------------------------------------------------------------------------------------------

template <class Real> struct Formula {
    Measure measure;
    Real templateEnergy;
    Denominator<Real> denominator;

    /// The values may take the place of the products.
    [[gnu::noinline]] void apply(ptrdiff_t count, const Real* products, const Real* energies, Real* values) const
    {
        const auto each = [=](auto value) {
            for (ptrdiff_t i = 0; i < count; ++i) values[i] = value(products[i], energies[i]);
        };
        const auto distance = [ofTemplate = templateEnergy](Real product, Real energy) { return -2 * product + energy + ofTemplate; };
        const Denominator<Real> denominatorOf = denominator;
        switch (measure) {
        case Measure::distance: return each(distance);
        case Measure::normalisedDistance:
            return each([=](Real product, Real energy) {
                const Real divisor = denominatorOf(energy);
                return distance(product, energy) / (divisor == 0 ? Real{faint} : divisor);
            });
        default:
            return each([=](Real product, Real energy) {
                const Real divisor = denominatorOf(energy);
                return (divisor == 0 ? 0 : product) / (divisor == 0 ? 1 : divisor);
            });
        }
    }
};

/// A measure with a denominator has the scale in there.
Conversion conversionFor(const Matching& matching)
{
    const bool hasDenominator = matching.measure != Measure::correlation && matching.measure != Measure::distance;
    return {hasDenominator ? 1 : static_cast<float>(1 / matching.scale), matching.isNarrow ? RoundModeAway : RoundModeEven};
}

// ---------------------------------------------------------------------------------------------------------------------
// The plan. Energies come fastest in long rows, and tiles want all the memory. So where the destination can hold the products,
// it gets all of them first, and they become measures in a second pass. Bytes can't, and are finished as the products come.
// So are direct sums in integers, which come in long rows and need no memory.
// ---------------------------------------------------------------------------------------------------------------------

struct Plan {
    Method method;
    bool inTwoPasses = false;
    int columns = 0;  // of the rows that are finished at a time
    Size bytes = 0;
};

template <class T> Size bytesToFinish(const Geometry& geometry, bool aboutMean, int columns)
{
    return Energies<T>::bytes(geometry, aboutMean, columns) + Size(columns) * sizeof(RealFor<T>) + alignment;
}

/// As many as are of use and have room; whole vectors if they aren't all.
template <class T> int columnsWithin(Size bytes, const Geometry& geometry, bool aboutMean)
{
    constexpr int vector = 16;
    constexpr int longRow = std::is_integral_v<T> ? 2048 : 512;  // floats keep a window's height of rows, best in the second cache
    const int64_t useful = std::max<int64_t>(longRow, int64_t{4} * geometry.x.window / vector * vector);
    int columns = static_cast<int>(std::min(useful, geometry.x.results));
    while (columns > 1 && bytesToFinish<T>(geometry, aboutMean, columns) > bytes)
        columns = columns > 2 * vector ? (columns - columns / 8) / vector * vector : columns - 1;
    return columns;
}

template <class T> Plan planFor(const Geometry& geometry, const Matching& matching, bool forBytes, int64_t budget)
{
    const bool aboutMean = matching.measure == Measure::coefficient;
    const auto methodWithin = [&](Size bytes, int widestBlock) {
        return matching.isNarrow ? directMethod(geometry, sizeof(T), widestBlock)
                                 : cheapestMethod(geometry, sizeof(T), {bytes, widestBlock, aboutMean});
    };
    const auto finishing = [&](int columns) { return bytesToFinish<T>(geometry, aboutMean, columns); };

    const Method method = methodWithin(budget, highest<int>);
    if (matching.measure == Measure::correlation) return {.method = method, .bytes = method.bytes};
    if (method.kind != Method::inIntegers && !forBytes) {
        const int columns = columnsWithin<T>(budget, geometry, aboutMean);
        return {method, true, columns, std::max(method.bytes, finishing(columns))};
    }
    // Beside tiles the rows get an eighth of the memory.
    const int columns = columnsWithin<T>(method.kind == Method::byTiles ? budget / 8 : budget, geometry, aboutMean);
    const Method narrower = methodWithin(budget - finishing(columns).inMemory(), columns);
    return {narrower, false, columns, narrower.bytes + finishing(columns)};
}

// ---------------------------------------------------------------------------------------------------------------------
// A channel
// ---------------------------------------------------------------------------------------------------------------------

template <class T, class Dst> struct ChannelMatching {
    using Real = RealFor<T>;

    const Plan& plan;
    Products<T> products;
    double restOfMean;  // what the level of the products leaves of the template's mean
    Formula<Real> formula;
    Channel<Dst> dst;
    Conversion conversion;

    void run(WorkBuffer work) const
    {
        const auto store = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Real* sums) {
            writeRow(dst, y, x, count, sums, conversion);
        };
        if (formula.measure == Measure::correlation || plan.inTwoPasses) sumProducts(products, plan.method, work, store);
        if (formula.measure == Measure::correlation) return;

        Energies<T> energies(products.geometry, products.image, formula.measure == Measure::coefficient, plan.columns, work);
        Real* const row = work.take<Real>(plan.columns, alignment);
        const auto finish = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Real* sums) {
            finishRow(energies, y, x, count, sums, row);
        };
        if (!plan.inTwoPasses) sumProducts(products, plan.method, work, finish);
        else if constexpr (std::is_same_v<Dst, Real>) finishInPlace(energies, row);
    }

    /// Replaces the products that the destination holds, strip by strip.
    void finishInPlace(Energies<T>& energies, Real* row) const
    {
        for (int64_t x = 0; x < dst.size.width; x += plan.columns)
            for (ptrdiff_t y = 0; y < dst.size.height; ++y) {
                const ptrdiff_t count = std::min<int64_t>(plan.columns, dst.size.width - x);
                if (dst.pitch > 1) readRow<Real, Real>({dst.image, dst.size, dst.pitch}, y, x, count, row);
                finishRow(energies, y, x, count, dst.pitch > 1 ? row : &dst.at(x, y), row);
            }
    }

    /// The row is memory for the values, and may hold the sums.
    void finishRow(Energies<T>& energies, ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Real* sums, Real* row) const
    {
        expectRowsBelow(dst, y, x, count);
        const Real* const ofWindows = energies.ofRow(y, x, count);
        if (restOfMean != 0) {
            energies.takeOffSums(restOfMean, sums, row);
            sums = row;
        }
        if constexpr (std::is_same_v<Dst, Real>)
            if (dst.pitch == 1) return formula.apply(count, sums, ofWindows, &dst.at(x, y));
        formula.apply(count, sums, ofWindows, row);
        writeRow(dst, y, x, count, row, conversion);
    }
};

}  // namespace

template <class T, class Dst>
StatusCode match(Layout layout, const Geometry& geometry, Operand<T> image, Operand<T> tpl, Image<Dst> dst, const Matching& matching,
                 const Memory& memory)
{
    using Real = RealFor<T>;
    constexpr bool forBytes = std::is_integral_v<Dst>;
    if (StatusCode bad = firstOf(memory.status, geometry.badResult())) return bad;
    const Plan plan = planFor<T>(geometry, matching, forBytes, memory.budget());
    const bool aboutMean = matching.measure == Measure::coefficient;

    return memory.lend(plan.bytes, [&](WorkBuffer work) {
        Real threshold = 0;  // the first channel's holds for all
        for (int channel = 0; channel < layout.processed; ++channel) {
            const Channel<const T> kernel = channelOf(layout, tpl, channel);
            const Statistics statistics = statisticsOf(kernel, aboutMean);
            const Denominator<Real> denominator = denominatorFor<Real>(matching, statistics.energy, forBytes);
            if (channel == 0) threshold = denominator.threshold;

            const bool inIntegers = plan.method.kind == Method::inIntegers;
            const Mean mean = inIntegers ? Mean{nearestEven(statistics.mean.level)} : statistics.mean;
            const ChannelMatching<T, Dst> one{
                .plan = plan,
                .products = {geometry, channelOf(layout, image, channel), kernel, mean, matching.measure, statistics.energy},
                .restOfMean = inIntegers ? statistics.mean.level - mean.level : 0,
                .formula = {matching.measure, static_cast<Real>(statistics.energy), {threshold, denominator.factor}},
                .dst = channelOf(layout, dst, geometry.result(), channel),
                .conversion = conversionFor(matching),
            };
            one.run(work);
        }
    });
}

#define INSTANTIATE(T, Dst) \
    template StatusCode match(Layout, const Geometry&, Operand<T>, Operand<T>, Image<Dst>, const Matching&, const Memory&);
INSTANTIATE(uint8_t, uint8_t)
INSTANTIATE(uint8_t, float)
INSTANTIATE(int8_t, float)
INSTANTIATE(uint16_t, float)
INSTANTIATE(float, float)
INSTANTIATE(double, double)

}  // namespace qrai::proximity
