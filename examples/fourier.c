/* A Fourier transform there and back, which on its way takes stripes out of an image. <qrai/transform/packed.h> tells where
   each frequency lies in the spectrum. */
#include <qrai/qrai.h>
#include <stdio.h>
#include <stdlib.h>

/* Ends the program unless a call returns StatusOk. */
#define CHECK(call) check(call, #call)
static void check(StatusCode status, const char* call)
{
    if (status == StatusOk) return;
    fprintf(stderr, "status %d from %s\n", status, call);
    exit(EXIT_FAILURE);
}

enum { Width = 120, Height = 90, Period = 4 };
static float clean[Height][Width], image[Height][Width], spectrum[Height][Width];
static const int step = sizeof image[0]; /* in bytes, not in floats */

static void removeStripes(void)
{
    /* The plan serves both directions and all images of this size. The flag makes the way back give the image's own scale. */
    DFT2DPlan_R_32f* plan;
    CHECK(qraiDFTInitAlloc_R_32f(&plan, Width, Height, FFTNormFlagDivInvByN, AlgorithmHintNone));
    int bufferSize;
    CHECK(qraiDFTGetBufSize_R_32f(plan, &bufferSize));
    uint8_t* buffer = malloc(bufferSize); /* given null, each transform allocates for itself */

    CHECK(qraiDFTFwd_RToPack_32f_C1R(image[0], step, spectrum[0], step, plan, buffer));

    /* Upright stripes are u waves across the image and none down it. F(u, 0) lies in columns 2u - 1 and 2u of row 0, or
       all in the last column if u is half the width. Stripes that aren't a plain wave have parts at the multiples of u, too.
       A real picture is seldom a whole number of periods wide, and then its stripes spread over the frequencies around them. Cut it
       so that it nearly is, and clear the neighbours as well. */
    const int u = Width / Period;
    spectrum[0][2 * u - 1] = 0;
    if (2 * u < Width) spectrum[0][2 * u] = 0;

    CHECK(qraiDFTInv_PackToR_32f_C1R(spectrum[0], step, image[0], step, plan, buffer));

    free(buffer);
    CHECK(qraiDFTFree_R_32f(plan));
}

static double largestError(void)
{
    const RoiSize size = {Width, Height};
    double error;
    CHECK(qraiNormDiff_Inf_32f_C1R(image[0], step, clean[0], step, size, &error));
    return error;
}

int main(void)
{
    /* A light rectangle on a dark ground. It is a whole number of periods wide, and so has nothing of the stripes' frequency. */
    const float stripes[Period] = {30, 10, -30, -10};
    for (int y = 0; y < Height; ++y)
        for (int x = 0; x < Width; ++x) {
            const int inside = 25 <= x && x < 25 + 12 * Period && 20 <= y && y < 70;
            clean[y][x] = inside ? 200.0f : 50.0f;
            image[y][x] = clean[y][x] + stripes[x % Period];
        }

    const double before = largestError();
    removeStripes();
    const double after = largestError();

    printf("largest error: %g with stripes, %g without\n", before, after);
    return after < 0.001 ? EXIT_SUCCESS : EXIT_FAILURE;
}
