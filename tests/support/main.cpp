/// Runs the tests against the library that the build names, and makes sure that the loader has found that one.
#include <qrai/core.h>

#include <gtest/gtest.h>

#include <cstdlib>
#include <cstring>

static bool processorRuns(const char* library)
{
#if defined(__x86_64__)
    __builtin_cpu_init();
    if (std::strstr(library, "-v4")) return __builtin_cpu_supports("avx512bw") && __builtin_cpu_supports("avx512vl");
    if (std::strstr(library, "-v3")) return __builtin_cpu_supports("avx2") && __builtin_cpu_supports("bmi2");
#endif
    return true;
}

int main(int argc, char** argv)
{
    constexpr int skipped = 77;
    if (const char* expected = std::getenv("QRAI_EXPECTED_NAME")) {
        if (!processorRuns(expected)) {
            std::printf("this processor can't run %s\n", expected);
            return skipped;
        }
        if (const char* found = qraiGetLibVersion()->name; std::strcmp(found, expected)) {
            std::printf("loaded \"%s\" in place of \"%s\"\n", found, expected);
            return EXIT_FAILURE;
        }
    }
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
