/// What only moves pixels. The plain copy is of half the bytes that a function reads and writes.
#include "bench.hpp"

using namespace bench;

/// Calls function(source, step, destination, step) on images whose pixels have so many elements. What else it reads of each
/// pixel, such as an alpha that it keeps, counts as well.
template <class T>
static void move(const std::string& name, double target, int srcElements, int dstElements, auto function, int alsoRead = 0)
{
    Picture<T> src(srcElements, 1), dst(dstElements, 2);
    // Generic lambdas would deduce Picture and copy it by value, so that the function wrote into a
    // temporary; pointers prevent this.
    const T* const from = src;
    T* const to = dst;
    // C4 to C1 touches 5 bytes a pixel, 10,368,000 in all, and is compared with a copy of half as
    // many, which reads and writes 10,368,000 too.
    const std::size_t touched = std::size_t(width) * height * (srcElements + dstElements + alsoRead) * sizeof(T);
    run(name, target, touched / 2, [&] { function(from, src.step, to, dst.step); });
}

/// The same for functions that work in place, and for fills.
template <class T> static void change(const std::string& name, double target, int elements, auto function, bool reads = true)
{
    Picture<T> image(elements);
    T* const pixels = image;
    // A function that reads and writes its image touches every byte twice, like a copy of all of
    // it; a fill touches each once, like a copy of half.
    run(name, target, reads ? image.bytes() : image.bytes() / 2, [&] { function(pixels, image.step); });
}

static const uint8_t colour[] = {10, 20, 30};
// Swaps the first and third elements and leaves the second and fourth, so applying it twice
// restores a pixel.
static const int order[] = {2, 1, 0, 3};

static const Group copies([] {
    move<uint8_t>("Copy_8u_C1R", 1.5, 1, 1, [](auto... images) { qraiCopy_8u_C1R(images..., size); });
    // The destination's alpha is kept, which counts as reading its 4 bytes: 12 bytes a pixel are
    // touched, so the unit is a copy of 6.
    move<uint8_t>(
        "Copy_8u_AC4R", byLevel(0.9, 1.5), 4, 4, [](auto... images) { qraiCopy_8u_AC4R(images..., size); }, 4);
    move<uint8_t>(
        "Copy_8u_C3AC4R", 1.2, 3, 4, [](auto... images) { qraiCopy_8u_C3AC4R(images..., size); }, 4);
    move<uint8_t>("Copy_8u_AC4C3R", 1.5, 4, 3, [](auto... images) { qraiCopy_8u_AC4C3R(images..., size); });
    move<uint8_t>("Copy_8u_C4C1R", 1.5, 4, 1, [](auto... images) { qraiCopy_8u_C4C1R(images..., size); });
    move<uint8_t>("Copy_8u_C1C4R", 5, 1, 4, [](auto... images) { qraiCopy_8u_C1C4R(images..., size); });
    move<uint8_t>("Copy_8u_C3P3R", 1.5, 3, 3, [](const uint8_t* src, int srcStep, uint8_t* dst, int) {
        // The planes lie one behind the other in the three-element image, each with rows of width
        // bytes. The image's own step is for interleaved rows and goes unused.
        uint8_t* const planes[] = {dst, dst + width * height, dst + 2 * width * height};
        qraiCopy_8u_C3P3R(src, srcStep, planes, width, size);
    });
    move<uint8_t>("Copy_8u_P3C3R", 1.5, 3, 3, [](const uint8_t* src, int, uint8_t* dst, int dstStep) {
        const uint8_t* const planes[] = {src, src + width * height, src + 2 * width * height};
        qraiCopy_8u_P3C3R(planes, width, dst, dstStep, size);
    });
    // Noise leaves about one mask byte in 256 at zero, so nearly all pixels are selected.
    Picture<uint8_t> mask;
    // One mask byte and one destination byte a pixel are counted on top; for C3 that is 1 + 3, for
    // AC4 1 + 4.
    move<uint8_t>(
        "Copy_8u_C1MR", byLevel(1, 1.3), 1, 1, [&](auto... images) { qraiCopy_8u_C1MR(images..., size, mask, mask.step); }, 2);
    move<uint8_t>(
        "Copy_8u_C3MR", 1.5, 3, 3, [&](auto... images) { qraiCopy_8u_C3MR(images..., size, mask, mask.step); }, 4);
    move<uint8_t>(
        "Copy_8u_AC4MR", 1.2, 4, 4, [&](auto... images) { qraiCopy_8u_AC4MR(images..., size, mask, mask.step); }, 5);
    move<uint8_t>("Dup_8u_C1C3R", 1.5, 1, 3, [](auto... images) { qraiDup_8u_C1C3R(images..., size); });
});

static const Group fills([] {
    change<uint8_t>(
        "Set_8u_C1R", 1.5, 1, [](auto... image) { qraiSet_8u_C1R(7, image..., size); }, false);
    change<float>(
        "Set_32f_C1R", 1.5, 1, [](auto... image) { qraiSet_32f_C1R(7, image..., size); }, false);
    change<uint8_t>(
        "Set_8u_C3R", 1.5, 3, [](auto... image) { qraiSet_8u_C3R(colour, image..., size); }, false);
    // Unlike the fills above, this one counts as reading too, because the alpha, for which colour
    // has no value, stays as it is.
    change<uint8_t>("Set_8u_AC4R", byLevel(1.1, 0.9), 4, [](auto... image) { qraiSet_8u_AC4R(colour, image..., size); });
});

static const Group orders([] {
    move<uint8_t>("SwapChannels_8u_C3R", 1.6, 3, 3, [](auto... images) { qraiSwapChannels_8u_C3R(images..., size, order); });
    move<uint8_t>("SwapChannels_8u_C4R", 1.3, 4, 4, [](auto... images) { qraiSwapChannels_8u_C4R(images..., size, order); });
    move<uint8_t>(
        "SwapChannels_8u_AC4R", 1, 4, 4, [](auto... images) { qraiSwapChannels_8u_AC4R(images..., size, order); }, 4);
    move<uint8_t>("SwapChannels_8u_C3C4R", 1.3, 3, 4, [](auto... images) { qraiSwapChannels_8u_C3C4R(images..., size, order, 255); });
    // Works on its own result, so every second call puts the channels back.
    change<uint8_t>("SwapChannels_8u_C3IR", 2, 3, [](auto... image) { qraiSwapChannels_8u_C3IR(image..., size, order); });
    move<float>("SwapChannels_32f_C3R", 1.4, 3, 3, [](auto... images) { qraiSwapChannels_32f_C3R(images..., size, order); });
});

static const Group mirrors([] {
    move<uint8_t>("Mirror_8u_C1R horizontal", 1.5, 1, 1, [](auto... images) { qraiMirror_8u_C1R(images..., size, MirrorAxisHorizontal); });
    move<uint8_t>("Mirror_8u_C1R vertical", 1.5, 1, 1, [](auto... images) { qraiMirror_8u_C1R(images..., size, MirrorAxisVertical); });
    move<uint8_t>("Mirror_8u_C3R both", 1.5, 3, 3, [](auto... images) { qraiMirror_8u_C3R(images..., size, MirrorAxisBoth); });
    move<uint8_t>(
        "Mirror_8u_AC4R vertical", 2.2, 4, 4, [](auto... images) { qraiMirror_8u_AC4R(images..., size, MirrorAxisVertical); }, 4);
    move<float>("Mirror_32f_C1R vertical", 1.9, 1, 1, [](auto... images) { qraiMirror_32f_C1R(images..., size, MirrorAxisVertical); });
    // As with the swap in place, the second call of each round restores the image.
    change<uint8_t>("Mirror_8u_C1IR horizontal", 1.5, 1, [](auto... image) { qraiMirror_8u_C1IR(image..., size, MirrorAxisHorizontal); });
    change<uint8_t>("Mirror_8u_C3IR both", 2.2, 3, [](auto... image) { qraiMirror_8u_C3IR(image..., size, MirrorAxisBoth); });
});

static const Group transpositions([] {
    // T comes from the type of the function pointer, so the calls below need not name it.
    const auto transpose = []<class T>(const std::string& name, int elements, StatusCode (*function)(const T*, int, T*, int, RoiSize)) {
        // The result has 1080 pixels a row. For 8u C3 that makes 5760 / 1920 * 1080 = 3240 bytes,
        // and 1920 such rows fill the buffer exactly.
        move<T>(name, elements == 3 ? 3.6 : 3, elements, elements,
                [=](const T* src, int step, T* dst, int) { function(src, step, dst, step / width * height, size); });
    };
    transpose("Transpose_8u_C1R", 1, qraiTranspose_8u_C1R);
    transpose("Transpose_8u_C3R", 3, qraiTranspose_8u_C3R);
    transpose("Transpose_8u_C4R", 4, qraiTranspose_8u_C4R);
    transpose("Transpose_16u_C1R", 1, qraiTranspose_16u_C1R);
    transpose("Transpose_16u_C3R", 3, qraiTranspose_16u_C3R);
    transpose("Transpose_32f_C1R", 1, qraiTranspose_32f_C1R);
    transpose("Transpose_32f_C3R", 3, qraiTranspose_32f_C3R);
    Picture<uint8_t> image;
    // Only a square keeps its shape when transposed in place, so the left 1080 x 1080 pixels are
    // used, and the copy has just as many bytes.
    const RoiSize square{height, height};
    run("Transpose_8u_C1IR", 3, height * height, [&] { qraiTranspose_8u_C1IR(image, image.step, square); });
});
