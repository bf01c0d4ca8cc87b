/* Enlarges a colour image tile by tile. The tiles may be made in any order, and by several threads at once: those share the
   context, and each has a buffer of its own. <qrai/resize/context.h> has the other kinds of interpolation. */
#include <qrai/qrai.h>
#include <stdio.h>
#include <stdlib.h>

/* Ends the program unless a call returns StatusOk. A malloc that failed shows here too, as StatusNullPointer. */
#define CHECK(call) check(call, #call)
static void check(StatusCode status, const char* call)
{
    if (status == StatusOk) return;
    fprintf(stderr, "status %d from %s\n", status, call);
    exit(EXIT_FAILURE);
}

enum { SrcWidth = 256, SrcHeight = 192, DstWidth = 600, DstHeight = 450, Channels = 3 };
static uint8_t src[SrcHeight][SrcWidth][Channels], dst[DstHeight][DstWidth][Channels];

static void resize(void)
{
    const RoiSize srcSize = {SrcWidth, SrcHeight}, dstSize = {DstWidth, DstHeight}, tileSize = {128, 64};
    const int srcStep = sizeof src[0], dstStep = sizeof dst[0];

    /* The context serves all images of these two sizes. B = 0 and C = 0.5 make the cubic the Catmull-Rom spline. */
    int contextSize, initBufferSize;
    CHECK(qraiResizeGetSize_8u(srcSize, dstSize, InterpolationCubicCatmullRom, 0, &contextSize, &initBufferSize));
    ResizeContext* context = malloc(contextSize);
    uint8_t* initBuffer = malloc(initBufferSize);
    CHECK(qraiResizeCubicInit_8u(srcSize, dstSize, 0, 0.5f, context, initBuffer));
    free(initBuffer);

    int bufferSize;
    CHECK(qraiResizeGetBufferSize_8u(context, tileSize, Channels, &bufferSize));
    uint8_t* buffer = malloc(bufferSize);

    /* The library cuts the last tiles to the destination. The border is that of the whole source, not of a tile. */
    for (int y = 0; y < DstHeight; y += tileSize.height)
        for (int x = 0; x < DstWidth; x += tileSize.width) {
            const ImagePoint tile = {x, y};
            ImagePoint from;
            CHECK(qraiResizeGetSrcOffset_8u(context, tile, &from));
            CHECK(qraiResizeCubic_8u_C3R(src[from.y][from.x], srcStep, dst[y][x], dstStep, tile, tileSize, BorderKindReplicate, NULL,
                                         context, buffer));
        }

    free(buffer);
    free(context);
}

/* Whether a value is the place in the source of destination pixel i, but for rounding and a little more at the edges. */
static int isPlaceOf(uint8_t value, int i, int srcLength, int dstLength)
{
    const double error = value - ((i + 0.5) * srcLength / dstLength - 0.5);
    return -0.6 < error && error < 0.6;
}

int main(void)
{
    /* Red is a pixel's column and green its row, so that each pixel of the result tells where it came from. */
    for (int y = 0; y < SrcHeight; ++y)
        for (int x = 0; x < SrcWidth; ++x) {
            src[y][x][0] = (uint8_t)x;
            src[y][x][1] = (uint8_t)y;
        }

    resize();

    int wrong = 0;
    for (int y = 0; y < DstHeight; ++y)
        for (int x = 0; x < DstWidth; ++x)
            if (!isPlaceOf(dst[y][x][0], x, SrcWidth, DstWidth) || !isPlaceOf(dst[y][x][1], y, SrcHeight, DstHeight)) ++wrong;
    printf("%d x %d pixels, %d of them wrong\n", DstWidth, DstHeight, wrong);
    return wrong == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}
