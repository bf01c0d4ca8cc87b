/*
 * Runs one call again and again with other values in a few pixels of its input, and finds out
 * which output elements those pixels reach. Usual values come first and show the elements that may
 * change; then each mark may change no element beyond these. The state is shared at file level:
 * valueThere goes into the marked image when Input turns into a pointer, and readOutput learns the
 * element type when Output does. Both conversions therefore have to happen anew within each call,
 * after valueThere is set and before the output is read.
 */
#include "reach/reach.hpp"

#include "support/random.hpp"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>

namespace qrai::test {
namespace {

constexpr int imageBytes = (roi.height + 2 * margin) * step;
// The region starts 16 rows and 16 of the largest pixels into the memory: 16 * 2608 + 16 * 16 =
// 41984 bytes. For floats of one channel that leaves 64 elements to its left.
constexpr int bytesBeforeRegion = margin * step + margin * largestPixel;

/// Elements of rows: some lie at the edges of images with one, three or four channels, the others between them.
struct Place {
    int element, y;
};
// The places count elements, not pixels: 392 is the last channel of the last pixel in a row of
// three channels, but lies right of the region for one channel. A row holds just 326 doubles, so
// there element 392 of row 19 is element 66 of row 20.
constexpr Place markedPlaces[] = {{0, 0},
                                  {23, 16},
                                  {0, 35},
                                  {roi.width / 2, 21},
                                  {roi.width - 1, 48},
                                  {roi.width * 3 / 2, 44},
                                  {roi.width * 3 - 1, 19},
                                  {roi.width * 4 - 1, 62},
                                  {40, roi.height - 1}};
double valueThere;

template <class Element> std::vector<Element> noise(unsigned seed)
{
    Random random(seed);
    std::vector<Element> elements(imageBytes / sizeof(Element));
    for (Element& element : elements) element = Element(random.real(1, 2));
    return elements;
}

std::vector<char> output(imageBytes);
std::vector<double> (*readOutput)();

template <class Element> std::vector<double> elementsOfOutput()
{
    // The whole memory is returned, margins included, so a mark that leaks into what is written
    // outside the region shows too.
    const auto* const start = reinterpret_cast<const Element*>(output.data());
    return {start, start + imageBytes / sizeof(Element)};
}

std::string placeOf(int index, int elementCount)
{
    // For floats, element 10496 starts at byte 41984: row 16 - 16 = 0, and (256 - 256) / 4 = 0.
    // Places in the margins come out negative or past the region.
    const int bytes = imageBytes / elementCount, y = index * bytes / step - margin;
    return "element " + std::to_string((index * bytes % step - margin * largestPixel) / bytes) + " of row " + std::to_string(y);
}

}  // namespace

template <class Element> const Element* Input::elements() const
{
    // The noise is made once for each element type and then kept, so runs differ in the marked
    // places alone. The unmarked image is at index 0, the marked one at 1.
    static std::vector<Element> images[] = {noise<Element>(1), noise<Element>(2)};
    Element* const region = images[isMarked].data() + bytesBeforeRegion / sizeof(Element);
    if (isMarked)
        for (const Place place : markedPlaces) region[place.y * (step / sizeof(Element)) + place.element] = Element(valueThere);
    return region;
}

template const float* Input::elements() const;
template const double* Input::elements() const;

template <class Element> Element* Output::elements() const
{
    readOutput = elementsOfOutput<Element>;
    return reinterpret_cast<Element*>(output.data()) + bytesBeforeRegion / sizeof(Element);
}

template uint8_t* Output::elements() const;
template float* Output::elements() const;
template double* Output::elements() const;

constexpr double nan = std::numeric_limits<double>::quiet_NaN(), infinity = std::numeric_limits<double>::infinity();
constexpr double largest = std::numeric_limits<float>::max();

const Marks anyMark{{nan, infinity, -infinity, largest, -largest, 1e20}, {0, 3, 1.5}};
const Marks anyMarkInRange{anyMark.values, {1.01, 1.99, 1.5}};
// An infinity would be a proper extreme, so just a NaN is tried here.
const Marks notANumber{{nan}, {1.25, 1.75}};

testing::AssertionResult keepsToWindows(const Marks& marks, FunctionRef<StatusCode()> call)
{
    StatusCode status = StatusOk;
    const auto resultsWith = [&](double value) {
        valueThere = value;
        // Elements that the call doesn't write stay 0 in each run and so compare equal.
        std::fill(output.begin(), output.end(), 0);
        // The lowest status so far is kept, so a later success can't hide an earlier failure.
        status = std::min(status, call());
        return readOutput();
    };
    // The first comparison lets equal infinities pass, whose difference is a NaN. The negated one
    // makes a NaN differ from everything, even from another NaN. With a tolerance of 1e-5, a
    // result of 250 may be off by 0.0025, and one below 1 by 1e-5.
    const auto differ = [&](double a, double b) { return a != b && !(std::fabs(a - b) <= marks.tolerance * std::max(1.0, std::fabs(b))); };

    const std::vector<double> expected = resultsWith(marks.usual[0]);
    const int count = int(expected.size());
    std::vector<bool> isReached(count);
    for (const double value : marks.usual) {
        const std::vector<double> found = resultsWith(value);
        for (int i = 0; i < count; ++i) isReached[i] = isReached[i] || differ(found[i], expected[i]);
    }
    if (status < 0) return testing::AssertionFailure() << "status " << status;
    const auto written = count - std::count(expected.begin(), expected.end(), 0);
    // More than half of the nonzero results must be out of reach, or there would be too little
    // left to test with the marks. A call that writes nothing fails here as well, since 0 >= 0.
    if (2 * std::count(isReached.begin(), isReached.end(), true) >= written)
        return testing::AssertionFailure() << "too few results lie beyond the windows";

    for (const double mark : marks.values) {
        const std::vector<double> found = resultsWith(mark);
        for (int i = 0; i < count; ++i)
            if (!isReached[i] && differ(found[i], expected[i]))
                return testing::AssertionFailure()
                       << mark << " reaches " << placeOf(i, count) << ", which is " << found[i] << " in place of " << expected[i];
    }
    return testing::AssertionSuccess();
}

}  // namespace qrai::test
