/// Runs the tests against the library that the build names, and makes sure that the loader has found that one.
#include <qrai/core.h>

#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>

static const char* expectedLibrary() { return std::getenv("QRAI_EXPECTED_NAME"); }

static bool processorRuns([[maybe_unused]] const char* library)
{
#if defined(__x86_64__) || defined(__i386__)
    __builtin_cpu_init();
    if (std::strstr(library, "-v4")) return __builtin_cpu_supports("avx512bw") && __builtin_cpu_supports("avx512vl");
    if (std::strstr(library, "-v3")) return __builtin_cpu_supports("avx2") && __builtin_cpu_supports("bmi2");
#endif
    return true;
}

/// Runs before the tests register themselves, since those that are compiled for a level do so with its instructions.
[[gnu::constructor(101)]] static void skipWhatTheProcessorCantRun()
{
    constexpr int skipped = 77;
    if (!expectedLibrary() || processorRuns(expectedLibrary())) return;
    std::printf("this processor can't run %s\n", expectedLibrary());
    std::exit(skipped);
}

int main(int argc, char** argv)
{
    if (const char* found = qraiGetLibVersion()->name; expectedLibrary() && std::strcmp(found, expectedLibrary())) {
        std::printf("loaded \"%s\" in place of \"%s\"\n", found, expectedLibrary());
        return EXIT_FAILURE;
    }
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
