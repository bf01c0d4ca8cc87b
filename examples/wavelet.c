/* One level of a wavelet transform there and back. The edges come back too, because the image and its subbands are made to go on
   beyond them as if they were tiled. */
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

/* The filters reach up to two pixels beyond an image or a subband, and so all lie within larger ones. */
enum { Width = 120, Height = 90, Border = 2 };
static const RoiSize size = {Width, Height}, bandSize = {Width / 2, Height / 2};
static float image[Border + Height + Border][Border + Width + Border], result[Height][Width];
static float bands[4][Border + Height / 2 + Border][Border + Width / 2 + Border];
static const int step = sizeof image[0], resultStep = sizeof result[0], bandStep = sizeof bands[0][0];

static void fillBorder(float* first, int firstStep, RoiSize inner)
{
    const RoiSize whole = {Border + inner.width + Border, Border + inner.height + Border};
    CHECK(qraiCopyWrapBorder_32f_C1IR(first, firstStep, inner, whole, Border, Border));
}

static void transformThereAndBack(void)
{
    /* The 5/3 wavelet. Behind each filter stand its length and its anchor. */
    const float low[] = {-0.125f, 0.25f, 0.75f, 0.25f, -0.125f}, high[] = {-0.5f, 1, -0.5f};
    const float lowInverse[] = {0.5f, 1, 0.5f}, highInverse[] = {-0.125f, -0.25f, 0.75f, -0.25f, -0.125f};
    WTPlan_32f *forward, *inverse;
    CHECK(qraiWTFwdInitAlloc_32f_C1R(&forward, low, 5, 2, high, 3, 2));
    CHECK(qraiWTInvInitAlloc_32f_C1R(&inverse, lowInverse, 3, 1, highInverse, 5, 1));
    int forwardSize, inverseSize;
    CHECK(qraiWTFwdGetBufSize_C1R(forward, &forwardSize));
    CHECK(qraiWTInvGetBufSize_C1R(inverse, &inverseSize));
    uint8_t* buffer = malloc(forwardSize > inverseSize ? forwardSize : inverseSize);

    fillBorder(&image[Border][Border], step, size);
    float* band[4];
    for (int i = 0; i < 4; ++i) band[i] = &bands[i][Border][Border];
    CHECK(qraiWTFwd_32f_C1R(&image[Border][Border], step, band[0], bandStep, band[1], bandStep, band[2], bandStep, band[3], bandStep,
                            bandSize, forward, buffer));

    /* The first subband is the image at half the size, which a further level would transform again. The others hold its details:
       here is the place to round them, as picture coders do, or to take away small values, which are mostly noise. */

    for (int i = 0; i < 4; ++i) fillBorder(band[i], bandStep, bandSize);
    CHECK(qraiWTInv_32f_C1R(band[0], bandStep, band[1], bandStep, band[2], bandStep, band[3], bandStep, bandSize, result[0], resultStep,
                            inverse, buffer));

    free(buffer);
    CHECK(qraiWTFwdFree_32f_C1R(forward));
    CHECK(qraiWTInvFree_32f_C1R(inverse));
}

int main(void)
{
    /* Opposite edges differ, so that a wrong border would show. */
    for (int y = 0; y < Height; ++y)
        for (int x = 0; x < Width; ++x) image[Border + y][Border + x] = (float)(x + y);

    transformThereAndBack();

    double error;
    CHECK(qraiNormDiff_Inf_32f_C1R(&image[Border][Border], step, result[0], resultStep, size, &error));
    printf("largest error: %g\n", error);
    return error < 0.001 ? EXIT_SUCCESS : EXIT_FAILURE;
}
