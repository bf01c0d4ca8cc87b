/*
 * Checks the library's version record and its image allocator. The allocator returns the memory
 * and reports through a pointer the step, which is the row's bytes rounded up to a multiple of 64;
 * a failure returns null. Images go back through qraiFree.
 */
#include <qrai/core.h>

#include <gtest/gtest.h>

#include <cstdint>
#include <cstring>
#include <regex>
#include <string>

TEST(Version, TextsHaveTheirForm)
{
    const LibraryVersion* version = qraiGetLibVersion();
    // Both calls must return the same record, not a fresh one.
    EXPECT_EQ(version, qraiGetLibVersion());
    const std::string numbers = std::to_string(version->major) + "." + std::to_string(version->minor) + "."
                                + std::to_string(version->majorBuild) + " (r" + std::to_string(version->build) + ")";
    EXPECT_EQ(version->version, numbers);
    // A day below 10 has a space in place of its first digit, as in __DATE__.
    EXPECT_TRUE(std::regex_match(version->buildDate, std::regex("[A-Z][a-z]{2} [ 123][0-9] [0-9]{4}"))) << version->buildDate;
}

TEST(Malloc, RowsStartAtMultiplesOf64Bytes)
{
    // The allocators return different pointer types, so lambdas bring them to one signature. Pixel
    // sizes set the steps: 22 * 3 = 66 bytes need 128, while 2 * 32 = 64 fit exactly.
    struct {
        int width, step;
        void* (*allocate)(int, int, int*);
    } cases[] = {
        {1, 64, [](int w, int h, int* s) -> void* { return qraiMalloc_8u_C1(w, h, s); }},
        {64, 64, [](int w, int h, int* s) -> void* { return qraiMalloc_8u_C1(w, h, s); }},
        {65, 128, [](int w, int h, int* s) -> void* { return qraiMalloc_8u_C1(w, h, s); }},
        {22, 128, [](int w, int h, int* s) -> void* { return qraiMalloc_8u_C3(w, h, s); }},
        {11, 128, [](int w, int h, int* s) -> void* { return qraiMalloc_16s_C3(w, h, s); }},
        {2, 64, [](int w, int h, int* s) -> void* { return qraiMalloc_32fc_C4(w, h, s); }},
        {3, 128, [](int w, int h, int* s) -> void* { return qraiMalloc_32fc_AC4(w, h, s); }},
    };
    for (auto [width, expected, allocate] : cases) {
        int step = 0;
        void* image = allocate(width, 3, &step);
        ASSERT_TRUE(image);
        EXPECT_EQ(step, expected);
        EXPECT_EQ(reinterpret_cast<uintptr_t>(image) % 64, 0u);
        // Touches the padding of the rows too, the last one included.
        std::memset(image, 1, 3 * step);
        qraiFree(image);
    }
}

TEST(Malloc, RefusesWhatItCantCountOrAllocate)
{
    int step = 1;
    EXPECT_EQ(qraiMalloc_8u_C1(8, 8, nullptr), nullptr);
    EXPECT_EQ(qraiMalloc_8u_C1(0, 8, &step), nullptr);
    EXPECT_EQ(step, 0);
    // Set to 1 again so that the 0 below must come from the call.
    step = 1;
    EXPECT_EQ(qraiMalloc_8u_C1(8, -1, &step), nullptr);
    EXPECT_EQ(step, 0);
    // The step itself fits no int.
    step = 1;
    EXPECT_EQ(qraiMalloc_32fc_C4(INT32_MAX, 1, &step), nullptr);
    EXPECT_EQ(step, 0);
    // The step fits, the image doesn't fit any memory: 2^31 bytes by 2^31 rows.
    EXPECT_EQ(qraiMalloc_8u_C1(INT32_MAX - 64, INT32_MAX, &step), nullptr);
    // The step is reported although the allocation fails: 2^31 - 65 rounds up to 2^31 - 64.
    EXPECT_EQ(step, INT32_MAX - 63);
    qraiFree(nullptr);
}
