/*
 * Times alpha blending, premultiplication and colour keys on noise images. Three templates cover
 * the signatures: an operation alone, one with a constant alpha for each source, and one with a
 * key. Each call of a template builds its own images, while the first three figures share a and b.
 * The ratios are multiples of one 8u image copy, whatever the type.
 */
#include "bench.hpp"

using namespace bench;

// The unit is 2,073,600 bytes, while one 8u AC4 source already has 8,294,400, so a mere copy of
// that source would count as about 4.
template <class T, class Function> static void compose(const std::string& name, Function function, int elements, int kind)
{
    Picture<T> a(elements, 1), b(elements, 2), result(elements);
    run(name + " kind " + std::to_string(kind), 0, plainCopy, [&] { function(a, a.step, b, b.step, result, result.step, size, kind); });
}

template <class T, class Function> static void fade(const std::string& name, Function function, int elements, T alpha1, T alpha2)
{
    Picture<T> a(elements, 1), b(elements, 2), result(elements);
    run(name + " kind 0", 0, plainCopy, [&] { function(a, a.step, alpha1, b, b.step, alpha2, result, result.step, size, AlphaOpOver); });
}

template <class T, class Function, class Key> static void keyed(const std::string& name, Function function, int elements, Key key)
{
    Picture<T> a(elements, 1), b(elements, 2), result(elements);
    run(name, 0, plainCopy, [&] { function(a, a.step, b, b.step, result, result.step, size, key); });
}

static const Group group([] {
    Picture<uint8_t> a(4, 1), b(4, 2);
    // Each call overwrites b, so from the second call on the blend starts from its own result.
    run("AlphaComp_8u_AC4R kind 6 in place", byLevel(7, 5), plainCopy,
        [&] { qraiAlphaComp_8u_AC4R(a, a.step, b, b.step, b, b.step, size, AlphaOpOverPremul); });
    run("AlphaPremul_8u_AC4R", byLevel(6.5, 5.8), plainCopy, [&] { qraiAlphaPremul_8u_AC4R(a, a.step, b, b.step, size); });
    run("AlphaPremulC_8u_C4R", 0, plainCopy, [&] { qraiAlphaPremulC_8u_C4R(a, a.step, 77, b, b.step, size); });

    for (int kind : {AlphaOpOverPremul, AlphaOpOver, AlphaOpXor}) compose<uint8_t>("AlphaComp_8u_AC4R", qraiAlphaComp_8u_AC4R, 4, kind);
    compose<uint8_t>("AlphaComp_8u_AC1R", qraiAlphaComp_8u_AC1R, 1, AlphaOpOver);
    compose<uint16_t>("AlphaComp_16u_AC4R", qraiAlphaComp_16u_AC4R, 4, AlphaOpOver);
    compose<int8_t>("AlphaComp_8s_AC4R", qraiAlphaComp_8s_AC4R, 4, AlphaOpOver);
    compose<int16_t>("AlphaComp_16s_AC4R", qraiAlphaComp_16s_AC4R, 4, AlphaOpOver);
    compose<uint32_t>("AlphaComp_32u_AC4R", qraiAlphaComp_32u_AC4R, 4, AlphaOpOver);
    compose<int32_t>("AlphaComp_32s_AC4R", qraiAlphaComp_32s_AC4R, 4, AlphaOpOver);
    compose<float>("AlphaComp_32f_AC4R", qraiAlphaComp_32f_AC4R, 4, AlphaOpOver);

    // The first alpha is partial and the second full for every type: 77 of 255 is about 0.3, like
    // the float's 0.3f.
    fade<uint8_t>("AlphaCompC_8u_C1R", qraiAlphaCompC_8u_C1R, 1, 77, 255);
    fade<uint8_t>("AlphaCompC_8u_AC4R", qraiAlphaCompC_8u_AC4R, 4, 77, 255);
    fade<uint16_t>("AlphaCompC_16u_C1R", qraiAlphaCompC_16u_C1R, 1, 7777, 65535);
    fade<float>("AlphaCompC_32f_C1R", qraiAlphaCompC_32f_C1R, 1, 0.3f, 1);

    static const uint8_t green[] = {0, 255, 0, 255};
    static const uint16_t deepGreen[] = {0, 65535, 0, 65535};
    // Key is deduced: a single-channel key is passed on as an int, an array as a pointer to its
    // first element.
    keyed<uint8_t>("CompColorKey_8u_C1R", qraiCompColorKey_8u_C1R, 1, 0);
    keyed<uint8_t>("CompColorKey_8u_C3R", qraiCompColorKey_8u_C3R, 3, green);
    keyed<uint8_t>("CompColorKey_8u_C4R", qraiCompColorKey_8u_C4R, 4, green);
    keyed<uint16_t>("CompColorKey_16u_C3R", qraiCompColorKey_16u_C3R, 3, deepGreen);
    keyed<uint16_t>("CompColorKey_16u_C4R", qraiCompColorKey_16u_C4R, 4, deepGreen);
});
