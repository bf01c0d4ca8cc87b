/// How lengths are split into stages, and the roots of unity.
#include "transform/fourier/order.hpp"

#include "core/trigonometry.hpp"

#include <algorithm>
#include <bit>
#include <numbers>

namespace qrai::fourier {

Order::Order(int length)
{
    assert(length >= 1 && length <= longestLength);
    sizes[0] = length;

    // Eights stand at both ends. First they cut a large image down to the size of a cache soonest; last they keep the points
    // of the stages before them so far apart that a single row fills wide vectors. There is no radix 16: so many rows at a step
    // that is a power of two overflow their set of the cache.
    const int twos = std::countr_zero(static_cast<unsigned>(length));
    const int eights = twos / 6;
    for (int i = 0; i < eights; ++i) add(8);

    int odd = length >> twos;
    for (int prime = 3; prime <= std::min(odd, largestRadix); prime += 2)
        for (; odd % prime == 0; odd /= prime) add(prime);

    const int middle = 1 << twos % 6;
    if (middle == 32 && length > longestUnpaired && length == 1 << twos)
        for (const int radix : {4, 2, 4}) add(radix);
    else if (middle > 8)
        for (const int radix : {4, middle / 4}) add(radix);
    else if (middle > 1) add(middle);

    for (int i = 0; i < eights; ++i) add(8);
    if (odd > 1) add(odd);
    sizes[count + 1] = 0;
}

void Order::add(int radix)
{
    assert(count < mostStages);
    radices[count] = radix;
    sizes[count + 1] = sizes[count] / radix;
    ++count;
}

int Order::slotOf(int k) const
{
    int slot = 0;
    for (int stage = 0; stage < count; k /= radices[stage++]) slot += k % radices[stage] * sizes[stage + 1];
    return slot;
}

Complex64f rootOfUnity(int64_t k, int64_t n)
{
    // Whole numbers find the mirror image in the first eighth of the circle, without any rounding.
    const int64_t quarters = 4 * (k % n) / n;
    const int64_t beyond = 4 * (k % n) % n;
    const bool mirrored = 2 * beyond > n;
    const double angle = std::numbers::pi / 2 * static_cast<double>(mirrored ? n - beyond : beyond) / static_cast<double>(n);

    Complex64f root{cosine(angle), sine(angle)};
    if (mirrored) root = {root.im, root.re};
    for (int64_t i = 0; i < quarters; ++i) root = {0 - root.im, root.re};
    return root;
}

}  // namespace qrai::fourier
