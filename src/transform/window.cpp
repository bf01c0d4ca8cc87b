/// Images multiplied by a window of their own size, which fades them out toward their edges.
#include <qrai/transform/window.h>

#include "core/complex.hpp"
#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/trigonometry.hpp"

#include <numbers>

namespace qrai {
namespace {

constexpr double turn = 2 * std::numbers::pi;

// ---------------------------------------------------------------------------------------------------------------------
// The windows. Each has weights for the first half of a line, and turns distances from the centre into weights.
// ---------------------------------------------------------------------------------------------------------------------

struct Bartlett {
    /// Pixels outside the ellipse become 0, whatever they were.
    static constexpr bool clearsOutside = true;

    static void firstHalf(float* weights, int length)
    {
        const double rise = 2.0 / (length - 1);
        double weight = 0;
        for (int i = 0; i < length / 2; ++i, weight += rise) weights[i] = static_cast<float>(weight);
    }

    static double radial(double distance, int width) { return 1 - distance * (2.0 / width); }
};

/// That of floats in place, whose weights are rounded differently.
struct BartlettFromRim : Bartlett {
    static double radial(double distance, int width) { return (width * 0.5 - distance) * (2.0 / width); }
};

struct Hamming {
    static constexpr bool clearsOutside = false;
    template <class T> static constexpr double outside = std::is_same_v<T, float> ? double{0.08f} : 0.08;

    static double ofCosine(double value) { return 0.54 - value * 0.46; }

    /// A point goes round the unit circle, step by step.
    static void firstHalf(float* weights, int length)
    {
        const double stepCosine = cosine(turn / (length - 1));
        const double stepSine = std::sqrt(1 - stepCosine * stepCosine);
        Complex64f point{1, 0};
        for (int i = 0; i < length / 2; ++i) {
            weights[i] = static_cast<float>(ofCosine(point.re));
            point = product(point, {stepCosine, stepSine});
        }
    }

    static double radial(double distance, int width) { return ofCosine(cosine((width * 0.5 - distance) * (turn / width))); }
};

/// The weights of a whole line.
template <class Window> void makeLine(float* weights, int length)
{
    Window::firstHalf(weights, length);
    if (length % 2) weights[length / 2] = 1;
    std::reverse_copy(weights, weights + length / 2, weights + (length - length / 2));
}

// ---------------------------------------------------------------------------------------------------------------------
// The shapes
// ---------------------------------------------------------------------------------------------------------------------

/// Multiplies pixels by the weight of their row, and then by their own. Integers need no saturation, since no weight is above 1.
template <class T, class Weight> void weigh(T* dst, const T* src, double ofRow, const Weight* weights, ptrdiff_t count)
{
    for (ptrdiff_t x = 0; x < count; ++x) {
        const double value = src[x] * ofRow * weights[x];
        if constexpr (std::is_integral_v<T>) dst[x] = static_cast<T>(static_cast<int32_t>(value + 0.5));
        else dst[x] = static_cast<T>(value);
    }
}

/// The weights in one dimension: across the image, one for each column, and down it.
struct LineWeights {
    const float* across;
    const float* down;
};

struct Separable {
    template <class Window, class T> static StatusCode apply(RoiSize roi, Image<T> dst, Image<const T> src, LineWeights lines)
    {
        for (int y = 0; y < roi.height; ++y) weigh(dst.row(y), src.row(y), lines.down[y], lines.across, roi.width);
        return StatusOk;
    }
};

/// The ellipse that is inscribed in the image, as a row of its upper half meets it. A pixel counts by its outer corner.
class EllipseRow {
public:
    EllipseRow(RoiSize roi, int y) : radiusX(roi.width * 0.5), radiusY(roi.height * 0.5), dy(radiusY - y) {}

    /// From the centre, with the ellipse stretched to a circle of its width. For the left half.
    double distance(int x) const
    {
        const double dx = radiusX - x, aspect = radiusY / radiusX;
        return std::sqrt(dx * dx + dy * dy / (aspect * aspect));
    }

    bool contains(int x) const
    {
        if (radiusX == radiusY) return distance(x) < radiusX;
        const double dx = radiusX - x;
        return dx * dx / (radiusX * radiusX) + dy * dy / (radiusY * radiusY) < 1;
    }

private:
    double radiusX, radiusY, dy;
};

struct Radial {
    /// A row of weights serves two rows of pixels. The middle column and row of an odd size have the weights of a line.
    template <class Window, class T> static StatusCode apply(RoiSize roi, Image<T> dst, Image<const T> src, LineWeights lines)
    {
        const Scratch<double> memory = scratch<double>(roi.width);
        if (!memory) return StatusNoMemory;
        double* const weights = memory.get();
        if constexpr (!Window::clearsOutside) std::fill_n(weights, roi.width, Window::template outside<T>);

        const int half = roi.width / 2;
        int outside = half;  // so many pixels at each end of a row; ever fewer
        for (int y = 0; y < roi.height / 2; ++y) {
            const EllipseRow ellipse(roi, y);
            while (outside > 0 && ellipse.contains(outside - 1)) --outside;
            // The roots become vector code if they have a loop without cosines.
            for (int x = outside; x < half; ++x) weights[x] = ellipse.distance(x);
            for (int x = outside; x < half; ++x) weights[x] = Window::radial(weights[x], roi.width);
            if (roi.width % 2) weights[half] = lines.down[y];
            std::reverse_copy(weights + outside, weights + half, weights + (roi.width - half));

            const int cleared = Window::clearsOutside ? outside : 0;
            for (const int row : {y, roi.height - 1 - y}) {
                std::fill_n(dst.row(row), cleared, T{});
                weigh(dst.row(row) + cleared, src.row(row) + cleared, 1, weights + cleared, roi.width - 2 * cleared);
                std::fill_n(dst.row(row) + (roi.width - cleared), cleared, T{});
            }
        }
        if (roi.height % 2) weigh(dst.row(roi.height / 2), src.row(roi.height / 2), 1, lines.across, roi.width);
        return StatusOk;
    }
};

template <class Window, class Shape, class T> StatusCode window(Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), onlyIf(roi.width < 3 || roi.height < 3, StatusBadSize), badStep(src, dst)))
        return bad;
    const Scratch<float> across = scratch<float>(roi.width), down = scratch<float>(roi.height);
    if (!across || !down) return StatusNoMemory;
    makeLine<Window>(across.get(), roi.width);
    makeLine<Window>(down.get(), roi.height);
    return Shape::template apply<Window>(roi, dst, src, {across.get(), down.get()});
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define WINDOW(name, tag, Shape, Window, WindowInPlace) \
    QRAI_ENTRY qraiWin##name##_##tag##_C1R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return window<Window, Shape, t_##tag>({pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiWin##name##_##tag##_C1IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return window<WindowInPlace, Shape, t_##tag>({pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

#define ALL_WINDOWS(tag, RadialBartlettInPlace) \
    WINDOW(Bartlett, tag, Radial, Bartlett, RadialBartlettInPlace) \
    WINDOW(BartlettSep, tag, Separable, Bartlett, Bartlett) \
    WINDOW(Hamming, tag, Radial, Hamming, Hamming) \
    WINDOW(HammingSep, tag, Separable, Hamming, Hamming)

ALL_WINDOWS(8u, Bartlett)
ALL_WINDOWS(16u, Bartlett)
ALL_WINDOWS(32f, BartlettFromRim)
