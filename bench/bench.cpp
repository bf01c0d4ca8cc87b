/// The program around a family's figures. An argument keeps only the figures whose names contain it.
#include "bench.hpp"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstring>

namespace bench {

// Local to the function, as Groups in other files register before main in no fixed order, and a
// plain global might not exist yet.
static std::vector<void (*)()>& groups()
{
    static std::vector<void (*)()> all;
    return all;
}

Group::Group(void (*figures)()) { groups().push_back(figures); }

// Any name that does not end in v4 gets the v3 target.
double byLevel(double v3, double v4) { return std::string(qraiGetLibVersion()->name).ends_with("v4") ? v4 : v3; }

std::string named(const std::string& name, RoiSize size)
{
    return name + " " + std::to_string(size.width) + " x " + std::to_string(size.height);
}

static std::string wanted;

static double microseconds(const std::function<void()>& function)
{
    const auto start = std::chrono::steady_clock::now();
    function();
    return std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start).count();
}

// Reorders its argument, which must not be empty. Of an even count it takes the upper middle, so
// 1, 2, 3, 4 gives 3.
static double median(std::vector<double>& all)
{
    std::nth_element(all.begin(), all.begin() + all.size() / 2, all.end());
    return all[all.size() / 2];
}

void run(const std::string& name, double target, std::size_t bytes, const std::function<void()>& function)
{
    if (name.find(wanted) == std::string::npos) return;
    std::vector<char> from(bytes, 1), to(bytes, 2);
    const auto copy = [&] {
        // Nothing else uses the result, so without the empty asm the optimizer might drop the
        // copy.
        std::memcpy(to.data(), from.data(), bytes);
        asm volatile("" : : "r"(to.data()) : "memory");
    };
    std::vector<double> times, copies;
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::milliseconds(300);
    // At least five rounds, even if they outlast the 300 ms, and 500 at most.
    while (times.size() < 5 || (times.size() < 500 && std::chrono::steady_clock::now() < deadline)) {
        // The second of two runs finds the images where a program that works on them would: as near as they fit.
        function();
        times.push_back(microseconds(function));
        copy();
        copies.push_back(microseconds(copy));
    }
    const double time = median(times), ratio = time / median(copies);
    std::printf("%-38s %8.0f us %7.1f copies", name.c_str(), time, ratio);
    // A target of 2.5 counts as missed above 3.0.
    if (target) std::printf("  (target %g)%s", target, ratio > target * 1.2 ? "  MISSED" : "");
    std::printf("\n");
}

}  // namespace bench

int main(int argc, char** argv)
{
    // Has to be set before the figures are called, since run filters by it.
    if (argc > 1) bench::wanted = argv[1];
    std::printf("%s, %d x %d pixels\n", qraiGetLibVersion()->name, bench::width, bench::height);
    for (const auto figures : bench::groups()) figures();
}
