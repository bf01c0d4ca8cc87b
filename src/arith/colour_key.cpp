/// Pixels of a key colour replaced by those of another image.
#include <qrai/arith/colour_key.h>

#include "core/entry.hpp"
#include "core/rows.hpp"

namespace qrai {
namespace {

/// Pixels of one or four channels are single words.
template <class Pixel, class T> void replaceWords(RoiSize roi, Image<T> dst, Image<const T> front, Image<const T> back, const T* key)
{
    Pixel keyPixel;
    std::memcpy(&keyPixel, key, sizeof keyPixel);
    const auto chosen = [keyPixel](Pixel first, Pixel second) { return first == keyPixel ? second : first; };
    const auto pixels = [](Image<const T> image) { return Image<const Pixel>{reinterpret_cast<const Pixel*>(image.data), image.step}; };
    mapElements(C1, roi, Image<Pixel>{reinterpret_cast<Pixel*>(dst.data), dst.step}, chosen, pixels(front), pixels(back));
}

/// A loop over pixels of three channels would have to take its vectors apart. So a first loop marks the elements at which a pixel
/// of the key colour begins, and a second replaces those that lie at a mark or up to two places behind one.
template <class T> void replaceTriples(RoiSize roi, Image<T> dst, Image<const T> front, Image<const T> back, const T* key)
{
    static constexpr T firstChannel[] = {1, 0, 0};
    const Channels<T> beginnings(C3, firstChannel);
    const auto block = [&](ptrdiff_t count, T* d, const T* first, const T* second) {
        const T red = key[0], green = key[1], blue = key[2];
        const T* const begins = beginnings.begin();
        T room[2 + blockLength];
        T* const marks = room + 2;
        marks[-2] = marks[-1] = marks[count - 2] = marks[count - 1] = 0;
        for (ptrdiff_t i = 0; i < count - 2; ++i)
            marks[i] = begins[i] & (first[i] == red) & (first[i + 1] == green) & (first[i + 2] == blue);
        for (ptrdiff_t i = 0; i < count; ++i) {
            // Reading both before the choice is what lets the loop become vector code.
            const T kept = first[i], replacement = second[i];
            d[i] = marks[i] | marks[i - 1] | marks[i - 2] ? replacement : kept;
        }
    };
    mapBlocks(C3, roi, dst, block, front, back);
}

template <class T> StatusCode replaceKey(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, const T* key)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst, key), badSize(roi), badStep(src1, src2, dst))) return bad;
    using FourChannels = std::conditional_t<sizeof(T) == 1, uint32_t, uint64_t>;
    const auto replace = layout == C1 ? replaceWords<T, T> : layout == C4 ? replaceWords<FourChannels, T> : replaceTriples<T>;
    replace(roi, wholeElements(dst), wholeElements(src1), wholeElements(src2), key);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define COLOUR_KEY(tag, layout) \
    QRAI_ENTRY qraiCompColorKey_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                                    int dstStep, RoiSize roiSize, PerChannel<layout, t_##tag> key) \
    { \
        return replaceKey(layout, wordsOf(pSrc1, src1Step), wordsOf(pSrc2, src2Step), wordsOf(pDst, dstStep), roiSize, \
                          wordsOf(constants(key))); \
    }

C1_C3_C4(COLOUR_KEY, 8u)
C1_C3_C4(COLOUR_KEY, 16u)
C1_C3_C4(COLOUR_KEY, 16s)
