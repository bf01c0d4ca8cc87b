/* Finds how far a picture has moved since another was taken, by phase correlation: to steady a video, or to lay shots over each
   other. */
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

enum { Width = 160, Height = 120 };
static const RoiSize size = {Width, Height};
static const int step = Width * sizeof(float); /* of images of floats */

static void makeSpectrum(const uint8_t* picture, int pictureStep, float* spectrum, const DFT2DPlan_R_32f* plan)
{
    CHECK(qraiConvert_8u32f_C1R(picture, pictureStep, spectrum, step, size));

    /* To the transform, the right edge meets the left one. That seam never moves, and so has to be faded out. */
    CHECK(qraiWinHammingSep_32f_C1IR(spectrum, step, size));
    CHECK(qraiDFTFwd_RToPack_32f_C1R(spectrum, step, spectrum, step, plan, NULL));
}

/* How far things in the second picture lie to the right of where the first has them, and below. */
static ImagePoint findShift(const uint8_t* first, const uint8_t* second, int pictureStep)
{
    static float a[Height][Width], b[Height][Width], phases[Height][Width], ones[Height][Width];
    static Complex32f whole[Height][Width];

    DFT2DPlan_R_32f* plan;
    CHECK(qraiDFTInitAlloc_R_32f(&plan, Width, Height, FFTNormFlagDivInvByN, AlgorithmHintNone));
    makeSpectrum(first, pictureStep, a[0], plan);
    makeSpectrum(second, pictureStep, b[0], plan);

    /* The phases of b times conj a are the differences between theirs, and tell the shift. With magnitudes of 1, all frequencies
       count alike: on the way back they add up to one sharp peak. */
    CHECK(qraiMulPackConj_32f_C1IR(b[0], step, a[0], step, size));
    CHECK(qraiPhasePack_32f_C1R(a[0], step, phases[0], step, size));
    CHECK(qraiSet_32f_C1R(1, ones[0], step, size));
    CHECK(qraiPolarToCart_32fc_C1R(ones[0], phases[0], step, size, whole[0], sizeof whole[0]));
    CHECK(qraiCplxExtendToPack_32fc32f_C1R(whole[0], sizeof whole[0], size, a[0], step));
    CHECK(qraiDFTInv_PackToR_32f_C1R(a[0], step, a[0], step, plan, NULL));
    CHECK(qraiDFTFree_R_32f(plan));

    float peak;
    ImagePoint shift;
    CHECK(qraiMaxIndx_32f_C1R(a[0], step, size, &peak, &shift.x, &shift.y));

    /* A peak in the right or the lower half stands for a shift to the left or up. */
    if (shift.x > Width / 2) shift.x -= Width;
    if (shift.y > Height / 2) shift.y -= Height;
    return shift;
}

/* A scene of 500 random rectangles, through a lens that isn't quite sharp; and again with noise. */
enum { Side = 320 };
static uint8_t scene[Side][Side], noisy[Side][Side];

static void makeScene(void)
{
    static uint8_t boxes[500][5]; /* x, y, width, height, grey */
    const RoiSize boxesSize = {5, 500};
    uint32_t seed = 1;
    CHECK(qraiAddRandUniform_Direct_8u_C1IR(boxes[0], 5, boxesSize, 0, 255, &seed));
    for (int i = 0; i < 500; ++i) {
        const RoiSize boxSize = {boxes[i][2] / 4 + 1, boxes[i][3] / 4 + 1};
        CHECK(qraiSet_8u_C1R(boxes[i][4], &scene[boxes[i][1]][boxes[i][0]], Side, boxSize));
    }

    /* The filter reads two pixels beyond each side of its region. */
    const RoiSize inside = {Side - 4, Side - 4};
    CHECK(qraiFilterGauss_8u_C1R(&scene[2][2], Side, &scene[2][2], Side, inside, MaskSize5x5));
    CHECK(qraiCopy_8u_C1R(&scene[2][2], Side, &noisy[2][2], Side, inside));
    CHECK(qraiAddRandGauss_Direct_8u_C1IR(&noisy[2][2], Side, inside, 0, 3, &seed));
}

int main(void)
{
    makeScene();

    /* Where the camera looks further to the left, things lie further to the right. */
    const ImagePoint shifts[] = {{0, 0}, {7, 3}, {-12, 20}, {31, -1}, {-25, -18}};
    int wrong = 0;
    for (int i = 0; i < 5; ++i) {
        const ImagePoint shift = shifts[i], found = findShift(&scene[80][80], &noisy[80 - shift.y][80 - shift.x], Side);
        printf("moved by (%d, %d), found (%d, %d)\n", shift.x, shift.y, found.x, found.y);
        if (found.x != shift.x || found.y != shift.y) ++wrong;
    }
    return wrong == 0 ? EXIT_SUCCESS : EXIT_FAILURE;
}
