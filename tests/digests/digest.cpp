/*
 * Makes the noise that calls read, owns the memory they write to, and judges what they left there.
 * For each digest, markStack runs first, then the call under test, then hasDigest, which measures
 * the stack, digests the outputs and clears them. Inputs are generated once and kept, while all
 * calls share one block of outputs, so digests must be taken one at a time.
 */
#include "digests/digest.hpp"

#include "support/random.hpp"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <map>
#include <vector>

namespace qrai::test {
namespace {

constexpr int imageBytes = (roi.height + 2 * margin) * step;
constexpr int bytesBeforeRegion = margin * step + margin * largestPixel;

/// Every step is exact, so that no platform can round it in its own way.
template <class T> T noise(Random& random, bool withNegatives)
{
    if constexpr (std::is_floating_point_v<T>) {
        constexpr int digits = std::numeric_limits<T>::digits;
        // Setting the lowest bit keeps the fraction above 0 and uses its last digit. All divisors
        // are powers of two, which only change the exponent.
        const T fraction = T(int64_t(random.bits() >> (64 - digits) | 1)) / T(int64_t{1} << digits);
        const int octavesDown = random.between(0, 3) ? 0 : random.between(1, 30);
        const T magnitude = 256 * fraction / T(1 << octavesDown);
        return withNegatives && random.between(0, 1) ? -magnitude : magnitude;
    } else {
        return T(withNegatives ? random.bits() : random.bits() & std::numeric_limits<T>::max());
    }
}

// Both outputs lie here one after the other. The vector is never resized, so pointers into it stay
// valid.
std::vector<uint32_t> outputs(2 * imageBytes / sizeof(uint32_t));

/// A multiplication carries each bit upwards and the shift brings it down again, so that no two changes cancel by rule.
uint32_t digestOfOutputs()
{
    constexpr uint32_t goldenRatio = 0x9E3779B1;
    uint32_t digest = 0;
    for (const uint32_t word : outputs) {
        digest = (digest ^ word) * goldenRatio;
        digest ^= digest >> 15;
    }
    return digest;
}

// Twice the promise is marked, so that a call that breaks it can be measured, up to 128 KiB.
constexpr int promisedStack = 64 * 1024, markedStack = 2 * promisedStack;
constexpr uint8_t mark = 0xA5;
uintptr_t deepestMark;

/// The sanitizers and builds without optimisation have frames of their own size.
int stackUsed()
{
    int untouched = markedStack;
#if defined NDEBUG && !defined __SANITIZE_ADDRESS__
    const auto* const marks = reinterpret_cast<const volatile uint8_t*>(deepestMark);
    // The stack grows downwards, so the scan starts at the deepest byte and stops at the first one
    // overwritten. With 100000 bytes intact, 31072 were used.
    for (untouched = 0; untouched < markedStack && marks[untouched] == mark;) ++untouched;
#endif
    return markedStack - untouched;
}

}  // namespace

// It must not be inlined: its frame has to be gone before the call under test, which then runs
// over the same addresses.
[[gnu::noinline]] void markStack()
{
    volatile uint8_t marks[markedStack];
    for (volatile uint8_t& byte : marks) byte = mark;
    deepestMark = reinterpret_cast<uintptr_t>(marks);
}

template <class Element> const Element* Input::elements() const
{
    static std::map<unsigned, std::vector<Element>> images;
    // The seed alone is the key, so inputs that share a seed must agree on negatives too. An image
    // isn't changed once filled, so the pointers handed out stay valid.
    std::vector<Element>& image = images[seed];
    if (image.empty()) {
        Random random(seed);
        image.resize(imageBytes / sizeof(Element));
        for (Element& element : image) element = noise<Element>(random, withNegatives);
    }
    return image.data() + bytesBeforeRegion / sizeof(Element);
}

// The template is defined only in this file, so an element type without a line here fails to link.
template const uint8_t* Input::elements() const;
template const int8_t* Input::elements() const;
template const uint16_t* Input::elements() const;
template const int16_t* Input::elements() const;
template const uint32_t* Input::elements() const;
template const int32_t* Input::elements() const;
template const float* Input::elements() const;
template const double* Input::elements() const;

void* Output::start() const { return reinterpret_cast<char*>(outputs.data()) + number * imageBytes + bytesBeforeRegion; }

void* Output::copyOf(const void* image) const { return std::memcpy(start(), image, roi.height * step); }

testing::AssertionResult hasDigest(uint32_t expected, StatusCode status)
{
    // This must come first, as the calls below would overwrite the marks.
    const int stack = stackUsed();
    const uint32_t found = digestOfOutputs();
    // Clearing comes before any return, so that a failure can't spoil the next digest.
    std::fill(outputs.begin(), outputs.end(), 0);
    if (status < 0) return testing::AssertionFailure() << "status " << status;
    if (stack > promisedStack) return testing::AssertionFailure() << stack << " bytes of stack were used";
    // Words of 0 leave the digest at 0, so this also means that an expected 0 never passes.
    if (found == 0) return testing::AssertionFailure() << "nothing but zeros was written";
    if (found == expected) return testing::AssertionSuccess();
    char text[sizeof "0x12345678"];
    std::snprintf(text, sizeof text, "0x%08x", unsigned{found});
    return testing::AssertionFailure() << "the digest is " << text;
}

}  // namespace qrai::test
