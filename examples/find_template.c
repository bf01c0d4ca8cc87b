/* Finds a part in a picture, although the light has changed. <qrai/proximity/flags.h> explains the shapes and the norms. */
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

enum { Width = 320, Height = 240, PartWidth = 32, PartHeight = 24 };
static uint8_t picture[Height][Width], part[PartHeight][PartWidth];

/* The shape Valid has a score for each place where all of the part lies inside the picture. */
enum { ScoresWidth = Width - PartWidth + 1, ScoresHeight = Height - PartHeight + 1 };
static float scores[ScoresHeight][ScoresWidth];

/* Stores where the part's top left pixel fits best, and returns how well: 1 is a perfect match, and 0 no likeness. */
static float find(ImagePoint* place)
{
    const RoiSize size = {Width, Height}, partSize = {PartWidth, PartHeight}, scoresSize = {ScoresWidth, ScoresHeight};

    /* NormLevel makes the scores correlation coefficients, which depend on neither brightness nor contrast. */
    const int flags = ProximityShapeValid | ProximityNormLevel | ProximityAlgorithmAuto;
    int bufferSize;
    CHECK(qraiCrossCorrNormGetBufferSize(size, partSize, flags, &bufferSize));
    uint8_t* buffer = malloc(bufferSize);
    CHECK(qraiCrossCorrNorm_8u32f_C1R(picture[0], sizeof picture[0], size, part[0], sizeof part[0], partSize, scores[0], sizeof scores[0],
                                      flags, buffer));
    free(buffer);

    float best;
    CHECK(qraiMaxIndx_32f_C1R(scores[0], sizeof scores[0], scoresSize, &best, &place->x, &place->y));
    return best;
}

int main(void)
{
    /* The picture is noise. The part is a piece of it, with half the contrast and in more light. */
    const RoiSize size = {Width, Height};
    uint32_t seed = 1;
    CHECK(qraiAddRandUniform_Direct_8u_C1IR(picture[0], sizeof picture[0], size, 0, 255, &seed));
    const ImagePoint cut = {201, 87};
    for (int y = 0; y < PartHeight; ++y)
        for (int x = 0; x < PartWidth; ++x) part[y][x] = (uint8_t)(picture[cut.y + y][cut.x + x] / 2 + 100);

    ImagePoint found;
    const float score = find(&found);

    printf("cut at (%d, %d), found at (%d, %d) with a score of %.3f\n", cut.x, cut.y, found.x, found.y, score);
    return found.x == cut.x && found.y == cut.y && 0.99f < score && score < 1.01f ? EXIT_SUCCESS : EXIT_FAILURE;
}
