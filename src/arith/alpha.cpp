/// Alpha composition and premultiplication.
#include <qrai/arith/alpha.h>

#include "arith/fractions.hpp"
#include "core/constant.hpp"
#include "core/entry.hpp"
#include "core/rows.hpp"
#include "core/vector_rows.hpp"

#include <functional>

namespace qrai {
namespace {

template <class T> using Elements = typename Fractions<T>::Elements;

// ---------------------------------------------------------------------------------------------------------------------
// The kinds of composition: six formulas, for straight and for premultiplied colours
// ---------------------------------------------------------------------------------------------------------------------

constexpr int formulas = AlphaOpOverPremul, kinds = 2 * formulas;
// The kinds are numbered with the straight ones first and the premultiplied ones after them in the
// same order. So kind % formulas gives the formula for both, and formula + formulas gives the
// premultiplied kind. Changing the order of the enumerators breaks this arithmetic throughout.
constexpr bool isStraight(int kind) { return kind < formulas; }

/// What becomes of two premultiplied colours; ~alpha is 1 - alpha.
template <int formula, class Colours, class Alphas> QRAI_INLINE Colours composed(Colours a, Alphas alphaA, Colours b, Alphas alphaB)
{
    // With alphaA = 0.25, three quarters of b show through. The colours must already be
    // premultiplied: a = 0.25 over b = 1 gives 1, but an unmultiplied a = 1 would give 1.75.
    if constexpr (formula == AlphaOpOver) return a + b * ~alphaA;
    if constexpr (formula == AlphaOpIn) return a * alphaB;
    if constexpr (formula == AlphaOpOut) return a * ~alphaB;
    if constexpr (formula == AlphaOpAtop) return a * alphaB + b * ~alphaA;
    if constexpr (formula == AlphaOpXor) return a * ~alphaB + b * ~alphaA;
    // This sum can pass 1 even for proper input, as with 0.75 + 0.5 = 1.25; nothing here limits
    // it.
    if constexpr (formula == AlphaOpPlus) return a + b;
}

/// Colours, with an alpha for each. Straight ones are premultiplied first.
template <int kind, class T>
QRAI_INLINE Elements<T> composedColours(Elements<T> colours1, Elements<T> alphas1, Elements<T> colours2, Elements<T> alphas2)
{
    using F = Fractions<T>;
    const F a = F::of(colours1), alphaA = F::of(alphas1), b = F::of(colours2), alphaB = F::of(alphas2);
    // The result stays premultiplied for the straight kinds too, as nothing divides by the
    // resulting alpha. A straight colour 1 with alpha 0.5 over a fully transparent pixel gives
    // 0.5, not 1.
    if constexpr (isStraight(kind)) return composed<kind>(a * alphaA, alphaA, b * alphaB, alphaB).elements();
    else return composed<kind - formulas>(a, alphaA, b, alphaB).elements();
}

/// An alpha is composed like premultiplied white. Only atop knows its result without rounding.
template <int formula, class T> QRAI_INLINE Elements<T> composedAlphas(Elements<T> alphas1, Elements<T> alphas2)
{
    // For atop the formula is alpha1 alpha2 + alpha2 (1 - alpha1), which is just alpha2, so
    // returning it avoids two rounded products. The other formulas use the alphas as their own
    // colours: over with 0.5 and 0.5 gives 0.5 + 0.5 * 0.5 = 0.75.
    if constexpr (formula == AlphaOpAtop) return alphas2;
    else return composedColours<formulas + formula, T>(alphas1, alphas1, alphas2, alphas2);
}

/// Both at once, for four-channel pixels.
template <int kind, class T> QRAI_INLINE Elements<T> composedPixels(Elements<T> pixels1, Elements<T> pixels2)
{
    using F = Fractions<T>;
    const F a = F::of(pixels1), b = F::of(pixels2);
    const auto prepared = [](F pixels) { return isStraight(kind) ? premultiplied(pixels) : pixels; };
    // The alphas are taken from the pixels as they came in, and spread over the elements of each
    // pixel. The alpha element goes through the same formula as the colours, which comes out right
    // only if premultiplied leaves that element unmultiplied.
    const Elements<T> result = composed<kind % formulas>(prepared(a), alphasOf(a), prepared(b), alphasOf(b)).elements();
    // Atop keeps the second alpha, so it is put back exactly, as in composedAlphas, in place of
    // the rounded result.
    return kind % formulas == AlphaOpAtop ? withAlphas(result, pixels2) : result;
}

// alphaOp comes from the caller as a plain int, so negative values have to be refused too. The
// check must come before withConstant and before any use of kind % formulas.
constexpr StatusCode badKind(int kind, int count = kinds) { return onlyIf(kind < 0 || kind >= count, StatusAlphaKindBad); }

// ---------------------------------------------------------------------------------------------------------------------
// Images
// ---------------------------------------------------------------------------------------------------------------------

/// Like mapElements, for an operation on vectors. None of them begins within a four-channel pixel.
template <class T, class Operation, class... Src>
void mapVectors(Layout layout, RoiSize roi, Image<T> dst, Operation operation, Image<const Src>... src)
{
    // The layout decides where vectors may start. Operations that look for an alpha inside a
    // pixel, such as composedPixels and withAlphas, therefore have to be run with a four-channel
    // layout.
    mapRows(layout, roi, dst, vectorwise<Elements<T>>(operation), src...);
}

/// Three planes of colours and one of alphas.
template <class T> struct Planes {
    T* const* planes;
    // One step serves all the planes, so they can't have different row distances. The struct only
    // points to the caller's array and owns nothing.
    ptrdiff_t step;

    Image<T> operator[](int channel) const { return {planes[channel], step}; }
    // AC4.processed is the number of colours, and so also the index of the plane behind them;
    // loops over the colours stop just before it.
    Image<T> alphas() const { return (*this)[AC4.processed]; }
    // The array pointer is tested first, because the plane pointers can only be read through it.
    // All AC4.elements planes must be there, even for operations that leave the alphas alone.
    friend bool isNull(Planes image) { return !image.planes || nullPointerAmong(image.planes, AC4.elements); }
};

// ---------------------------------------------------------------------------------------------------------------------
// Composition with an alpha for each pixel
// ---------------------------------------------------------------------------------------------------------------------

template <class T> StatusCode composeAC4(Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int alphaOp)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badSize(roi), badKind(alphaOp))) return bad;
    // The kind becomes a template argument here, so the formula is picked once for the image and
    // composed has no choice left to make for each pixel.
    withConstant<kinds>(alphaOp, [&]<int kind>(Constant<kind>) {
        const auto pixels = [](Elements<T> a, Elements<T> b) { return composedPixels<kind, T>(a, b); };
        // C4 and not AC4, because the fourth element is a result here and has to be written like
        // the colours.
        mapVectors(C4, roi, dst, pixels, src1, src2);
    });
    return StatusOk;
}

template <class T> StatusCode composeAC1(Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int alphaOp)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badSize(roi), badKind(alphaOp))) return bad;
    // A straight kind and its premultiplied partner treat alphas alike, so both are brought down
    // to one formula: AlphaOpOverPremul % formulas is 0, the same as for plain over.
    withConstant<formulas>(alphaOp % formulas, [&]<int formula>(Constant<formula>) {
        const auto alphas = [](Elements<T> a, Elements<T> b) { return composedAlphas<formula, T>(a, b); };
        mapVectors(C1, roi, dst, alphas, src1, src2);
    });
    return StatusOk;
}

/// The alphas come last: they may take the place of a source's.
template <class T> StatusCode composeAP4(Planes<const T> src1, Planes<const T> src2, Planes<T> dst, RoiSize roi, int alphaOp)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badSize(roi), badKind(alphaOp))) return bad;
    withConstant<kinds>(alphaOp, [&]<int kind>(Constant<kind>) {
        const auto colours = [](auto... vectors) { return composedColours<kind, T>(vectors...); };
        // Each colour plane is composed with the alpha planes of both sources, in the order
        // composedColours expects: colours and alphas of the first, then of the second. The source
        // alphas are read again for each plane, so they must not change before this loop ends.
        for (int i = 0; i < AC4.processed; ++i) mapVectors(C1, roi, dst[i], colours, src1[i], src1.alphas(), src2[i], src2.alphas());
    });
    // The checks in composeAC1 are the ones passed above, so they find nothing new.
    return composeAC1(src1.alphas(), src2.alphas(), dst.alphas(), roi, alphaOp);
}

// ---------------------------------------------------------------------------------------------------------------------
// Composition with an alpha for each image
// ---------------------------------------------------------------------------------------------------------------------

/// The composition of the colours of two images.
template <int kind, class T> auto withConstantAlphas(T alpha1, T alpha2)
{
    // The alphas are the same for every element, so no alpha is looked for in the pixels, and this
    // works for any layout. In a C4 image the fourth channel is composed as one more colour.
    return [=](Elements<T> a, Elements<T> b) {
        return composedColours<kind, T>(a, broadcast<Elements<T>>(alpha1), b, broadcast<Elements<T>>(alpha2));
    };
}

template <class T>
StatusCode compose(Layout layout, Image<const T> src1, T alpha1, Image<const T> src2, T alpha2, Image<T> dst, RoiSize roi, int alphaOp)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badSize(roi), badKind(alphaOp))) return bad;
    withConstant<kinds>(alphaOp, [&]<int kind>(Constant<kind>) {
        // The formulas for in and out use only a and alphaB. Then src1 stands in for src2, which
        // spares reading the second image and doesn't change the result. src2 must still not be
        // null, as the check above has already run.
        constexpr bool readsSecond = kind % formulas != AlphaOpIn && kind % formulas != AlphaOpOut;
        mapVectors(layout, roi, dst, withConstantAlphas<kind>(alpha1, alpha2), src1, readsSecond ? src2 : src1);
    });
    return StatusOk;
}

template <class T>
StatusCode compose(Planes<const T> src1, T alpha1, Planes<const T> src2, T alpha2, Planes<T> dst, RoiSize roi, int alphaOp)
{
    // The planes are all checked for null before the first is written. Size and kind are checked
    // by the call for the first plane, again before it writes, so a bad argument leaves all the
    // planes as they were.
    if (StatusCode bad = nullPointer(src1, src2, dst)) return bad;
    // Only the colours are composed; the alpha plane of dst has to be there but isn't written.
    for (int i = 0; i < AC4.processed; ++i)
        if (StatusCode bad = compose(C1, src1[i], alpha1, src2[i], alpha2, dst[i], roi, alphaOp)) return bad;
    return StatusOk;
}

StatusCode composeWithKey(Image<const uint8_t> src1, uint8_t alpha1, Image<const uint8_t> src2, uint8_t alpha2, Image<uint8_t> dst,
                          RoiSize roi, const uint8_t* key, int alphaOp)
{
    // The limit is formulas and not kinds: with a colour key only the straight kinds are accepted,
    // and the premultiplied ones give StatusAlphaKindBad.
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst, key), badSize(roi), badKind(alphaOp, formulas))) return bad;
    withConstant<formulas>(alphaOp, [&]<int kind>(Constant<kind>) {
        using Bytes = Elements<uint8_t>;
        using Pixels = Vector<uint32_t>;
        // The four bytes of the key are loaded once, before the loop, into a capture that hides
        // the pointer of the same name.
        const auto keyed = [key = load<uint32_t>(key), colours = withConstantAlphas<kind>(alpha1, alpha2)](Bytes a, Bytes b) {
            // Pixels are compared as whole 32-bit values, so the fourth byte counts too: the pixel
            // (1, 2, 3, 0) doesn't match the key (1, 2, 3, 255). A match takes the pixel of the
            // second image unchanged, without its alpha2.
            return Bytes(Pixels(a) == key ? Pixels(b) : Pixels(colours(a, b)));
        };
        mapVectors(AC4, roi, dst, keyed, src1, src2);
    });
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Premultiplication
// ---------------------------------------------------------------------------------------------------------------------

template <class T> QRAI_INLINE Elements<T> times(Elements<T> colours, Elements<T> alphas)
{
    return (Fractions<T>::of(colours) * Fractions<T>::of(alphas)).elements();
}

template <class T> StatusCode premultiply(Layout layout, Image<const T> src, T alpha, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    const auto colours = [alpha](Elements<T> x) { return times<T>(x, broadcast<Elements<T>>(alpha)); };
    const auto pixels = [alpha, colours](Elements<T> x) { return withAlphas(colours(x), broadcast<Elements<T>>(alpha)); };
    // An AC4 image is run as C4 so that the constant alpha can be written into each pixel. For a
    // true C4 image the fourth channel is a colour like the others and gets multiplied.
    if (layout == AC4) mapVectors(C4, roi, dst, pixels, src);
    else mapVectors(layout, roi, dst, colours, src);
    return StatusOk;
}

template <class T> StatusCode premultiply(Planes<const T> src, T alpha, Planes<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    // The status can be dropped, since the null and size checks of the inner call have already
    // passed for all the planes.
    for (int i = 0; i < AC4.processed; ++i) premultiply(C1, src[i], alpha, dst[i], roi);
    // With no source image, mapElements just fills the plane: the constant alpha becomes the alpha
    // of each pixel, as in the AC4 form.
    mapElements(C1, roi, dst.alphas(), [alpha] { return alpha; });
    return StatusOk;
}

template <class T> StatusCode premultiply(Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    // Each pixel is multiplied by its own alpha, so running this twice on the same image in place
    // darkens it twice: 1 with alpha 0.5 becomes 0.5 and then 0.25.
    const auto pixels = [](Elements<T> x) { return premultiplied(Fractions<T>::of(x)).elements(); };
    mapVectors(C4, roi, dst, pixels, src);
    return StatusOk;
}

template <class T> StatusCode premultiply(Planes<const T> src, Planes<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    const auto colours = [](Elements<T> x, Elements<T> alphas) { return times<T>(x, alphas); };
    // The colours come before the alphas, which are read once for each colour plane.
    for (int i = 0; i < AC4.processed; ++i) mapVectors(C1, roi, dst[i], colours, src[i], src.alphas());

    // In place, the alphas are already where they belong and the copy is skipped. Both the address
    // and the step must agree, because the same start with another step means other rows.
    const bool inPlace = src.alphas().data == dst.alphas().data && src.step == dst.step;
    if (!inPlace) mapElements(C1, roi, dst.alphas(), std::identity(), src.alphas());
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// Here the layout is pasted into the name of the function called, composeAC4 or composeAC1,
// whereas COMPOSE_CONSTANT passes it on as a value.
#define COMPOSE(tag, layout) \
    QRAI_ENTRY qraiAlphaComp_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                                 int dstStep, RoiSize roiSize, int alphaOp) \
    { \
        return compose##layout<t_##tag>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, alphaOp); \
    }

#define COMPOSE_CONSTANT(tag, layout) \
    QRAI_ENTRY qraiAlphaCompC_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, t_##tag alpha1, const t_##tag* pSrc2, int src2Step, \
                                                  t_##tag alpha2, t_##tag* pDst, int dstStep, RoiSize roiSize, int alphaOp) \
    { \
        return compose<t_##tag>(layout, {pSrc1, src1Step}, alpha1, {pSrc2, src2Step}, alpha2, {pDst, dstStep}, roiSize, alphaOp); \
    }

#define COMPOSE_PLANES(tag) \
    QRAI_ENTRY qraiAlphaComp_##tag##_AP4R(const t_##tag* const* pSrc1, int src1Step, const t_##tag* const* pSrc2, int src2Step, \
                                          t_##tag* const* pDst, int dstStep, RoiSize roiSize, int alphaOp) \
    { \
        return composeAP4<t_##tag>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, alphaOp); \
    } \
    QRAI_ENTRY qraiAlphaCompC_##tag##_AP4R(const t_##tag* const* pSrc1, int src1Step, t_##tag alpha1, const t_##tag* const* pSrc2, \
                                           int src2Step, t_##tag alpha2, t_##tag* const* pDst, int dstStep, RoiSize roiSize, int alphaOp) \
    { \
        return compose<t_##tag>({pSrc1, src1Step}, alpha1, {pSrc2, src2Step}, alpha2, {pDst, dstStep}, roiSize, alphaOp); \
    }

// The in-place form takes alpha as its first parameter, ahead of the image.
#define PREMULTIPLY_CONSTANT(tag, layout) \
    QRAI_ENTRY qraiAlphaPremulC_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag alpha, t_##tag* pDst, int dstStep, \
                                                    RoiSize roiSize) \
    { \
        return premultiply<t_##tag>(layout, {pSrc, srcStep}, alpha, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiAlphaPremulC_##tag##_##layout##IR(t_##tag alpha, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return premultiply<t_##tag>(layout, {pSrcDst, srcDstStep}, alpha, {pSrcDst, srcDstStep}, roiSize); \
    }

// T is given explicitly because it couldn't be deduced from the braced arguments. The pointer type
// then picks the overload: a plain pointer makes an Image, a pointer to pointers makes Planes, as
// in PREMULTIPLY_PLANES.
#define PREMULTIPLY(tag) \
    QRAI_ENTRY qraiAlphaPremul_##tag##_AC4R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return premultiply<t_##tag>({pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiAlphaPremul_##tag##_AC4IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return premultiply<t_##tag>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

#define PREMULTIPLY_PLANES(tag) \
    QRAI_ENTRY qraiAlphaPremul_##tag##_AP4R(const t_##tag* const* pSrc, int srcStep, t_##tag* const* pDst, int dstStep, RoiSize roiSize) \
    { \
        return premultiply<t_##tag>({pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiAlphaPremul_##tag##_AP4IR(t_##tag* const* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return premultiply<t_##tag>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiAlphaPremulC_##tag##_AP4R(const t_##tag* const* pSrc, int srcStep, t_##tag alpha, t_##tag* const* pDst, int dstStep, \
                                             RoiSize roiSize) \
    { \
        return premultiply<t_##tag>({pSrc, srcStep}, alpha, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiAlphaPremulC_##tag##_AP4IR(t_##tag alpha, t_##tag* const* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return premultiply<t_##tag>({pSrcDst, srcDstStep}, alpha, {pSrcDst, srcDstStep}, roiSize); \
    }

#define ALL_LAYOUTS(tag) \
    COMPOSE(tag, AC4) \
    COMPOSE(tag, AC1) \
    C1_C3_C4_AC4(COMPOSE_CONSTANT, tag) \
    COMPOSE_PLANES(tag) \
    C1_C3_C4_AC4(PREMULTIPLY_CONSTANT, tag) \
    PREMULTIPLY(tag) \
    PREMULTIPLY_PLANES(tag)

// These types get composition only, with a constant alpha just for C1, and no premultiplication. A
// tag added to either list needs a t_ type and a Fractions that works for it.
#define FEW_LAYOUTS(tag) \
    COMPOSE(tag, AC4) \
    COMPOSE(tag, AC1) \
    COMPOSE_CONSTANT(tag, C1)

ALL_LAYOUTS(8u)
ALL_LAYOUTS(16u)
FEW_LAYOUTS(8s)
FEW_LAYOUTS(16s)
FEW_LAYOUTS(32u)
FEW_LAYOUTS(32s)
FEW_LAYOUTS(32f)

QRAI_ENTRY qraiAlphaCompColorKey_8u_AC4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step,
                                         uint8_t alpha2, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pColorKey, int alphaOp)
{
    // pColorKey must point to four readable bytes, one whole pixel in the byte order of the image.
    return composeWithKey({pSrc1, src1Step}, alpha1, {pSrc2, src2Step}, alpha2, {pDst, dstStep}, roiSize, pColorKey, alphaOp);
}
