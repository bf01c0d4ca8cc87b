/*
 * Checks the inner parts of the Fourier engine: the bytes reported for plans and buffers, the
 * places that values are moved to, and the correlation of tiles. The reported sizes are compared
 * with fixed numbers or with what a batch or a tile uses. For the correlation, transformKernel and
 * then correlate run on random values in memory of two sizes, and the result is compared with a
 * plain sum of products.
 */
#include "transform/fourier/batches.hpp"
#include "transform/fourier/sizes.hpp"
#include "transform/fourier/tiles.hpp"

#include "support/memory.hpp"
#include "support/random.hpp"

#include <gtest/gtest.h>

using namespace qrai;
using namespace qrai::fourier;
using namespace qrai::test;

TEST(FourierEngine, SizesOfOneDimension)
{
    const struct {
        Sizes got;
        int plan, init, work;
    } cases[] = {
        {fftSizes(Data::complex, 5), 152, 0, 0},
        {fftSizes(Data::complex, 6), 896, 0, 0},
        {fftSizes(Data::complex, 11), 14656, 2176, 0},
        {fftSizes(Data::complex, 13), 76416, 9408, 1088},
        {fftSizes(Data::complex, 27), 1209022912, 134260224, 32832},
        {fftSizes(Data::real, 6), 448, 0, 0},
        {fftSizes(Data::real, 19), 2388352, 532928, 8256},
        {fftSizes(Data::real, 28), 1210087872, 268477952, 32832},
        {dftSizes(Data::complex, 16), 640, 0, 0},
        {dftSizes(Data::complex, 17), 832, 256, 256},
        {dftSizes(Data::complex, 18), 1024, 256, 384},
        {dftSizes(Data::complex, 79), 5376, 6144, 4352},
        {dftSizes(Data::complex, 96), 1984, 832, 960},
        {dftSizes(Data::complex, 2025), 25216, 16320, 16448},
        {dftSizes(Data::real, 17), 832, 256, 192},
        {dftSizes(Data::real, 18), 768, 256, 0},
        {dftSizes(Data::real, 79), 1280, 704, 384},
        {dftSizes(Data::real, 96), 1600, 832, 576},
    };
    for (const auto& [got, plan, init, work] : cases) {
        EXPECT_EQ(got.plan.asInt(), plan);
        EXPECT_EQ(got.init.asInt(), init) << plan;
        EXPECT_EQ(got.work.asInt(), work) << plan;
    }
}

TEST(FourierEngine, EveryBufferHasRoomForABatch)
{
    // Shorter lines have the stack.
    for (int n = 17; n < 1 << 23; n += 1 + n / 9000 * 97) {
        // Below 9000 the lengths go up by 1, later in steps that grow with them, such as 195 at
        // 20000. A batch takes 8 bytes for each slot. Complex rows whose length is a power of two
        // are left out of the first check.
        const Size batch = Size(Transform::slots(Order(n))) * 8;
        const auto work = [](Data data, RoiSize size) { return imageSizes(Family::dft, data, size).workOfAllocated; };
        ASSERT_TRUE(std::has_single_bit(unsigned(n)) || batch <= work(Data::complex, {n, 1})) << n;
        ASSERT_TRUE(batch <= work(Data::complex, {1, n})) << n;
        ASSERT_TRUE(batch <= work(Data::real, {n, 1})) << n;
        ASSERT_TRUE(batch + Size(n) * 8 + alignment <= work(Data::real, {1, n})) << n;  // behind the real columns
    }
}

// Applying slotOf twice must lead back to the start, which is what allows values to be exchanged
// in pairs within one array. Twenty random places stand for the rest of a length.
TEST(FourierEngine, LongPowersOfTwoChangePlacesInPairs)
{
    Random random;
    for (int length = 2 * Order::longestUnpaired; length <= longestLength; length *= 2) {
        const Order order(length);
        for (int i = 0; i < 20; ++i) {
            const int k = random.between(0, length - 1);
            ASSERT_EQ(order.slotOf(order.slotOf(k)), k) << length;
        }
    }
}

// The least memory of a tile has to fit into a real image of floats together with the reported
// plan and work buffer. The init size is not counted.
TEST(FourierEngine, TilesFitWhatAnFftReports)
{
    for (int x = 1; x <= 14; ++x)
        for (int y = 0; y <= 14; ++y) {
            const Sizes sizes = imageSizes(Family::fft, Data::real, {x, y});
            EXPECT_TRUE(Tiles<float>::leastBytes({1 << x, 1 << y}) <= Size(4 << x) * (1 << y) + sizes.plan + bufferSize(sizes.work));
        }
}

template <class Real> static void checkTiles(RoiSize size, double tolerance, Random& random)
{
    const int width = size.width, height = size.height;
    SCOPED_TRACE(std::to_string(width) + " x " + std::to_string(height));
    // Between half of the rows, rounded up, and all of them, but no more than the height: upTo(3)
    // is 2 or 3, and 1 in a tile of one row.
    const auto upTo = [&](int rows) { return std::min(height, random.between((rows + 1) / 2, rows)); };
    const int kernelRows = upTo(3), filled = upTo(height), taken = upTo(height);
    std::vector<Real> kernel(width * height), tile(width * height);
    for (int i = 0; i < kernelRows * width; ++i) kernel[i] = Real(random.real(-1, 1));
    for (int i = 0; i < filled * width; ++i) tile[i] = Real(random.real(-1, 1));
    const auto rowsOf = [&](const std::vector<Real>& from) { return [&](int y, Real* row) { std::copy_n(&from[y * width], width, row); }; };

    const auto correlated = [&](Size bytes) {
        const GuardedMemory memory(bytes.inMemory());
        // Bytes of 0xFF read as NaN in floats and doubles, so a value used before it is written
        // spoils the result.
        std::memset(memory.data, 0xFF, memory.size);
        const Tiles<Real> tiles(size, WorkBuffer(memory.data, bytes));
        std::vector<Real> spectrum(width * height, 1), result;
        const auto take = [&](int, const Real* row) { result.insert(result.end(), row, row + width); };
        tiles.transformKernel(spectrum.data(), kernelRows, rowsOf(kernel));
        tiles.correlate(spectrum.data(), filled, rowsOf(tile), taken, take);
        return result;
    };
    const std::vector<Real> got = correlated(Tiles<Real>::ampleBytes(size));
    ASSERT_EQ(int(got.size()), taken * width);
    // The least memory must give the same values as the ample one, without a tolerance.
    EXPECT_EQ(got, correlated(Tiles<Real>::leastBytes(size)));

    for (int y = 0; y < taken; ++y)
        for (int x = 0; x < width; ++x) {
            double sum = 0;
            for (int j = 0; j < kernelRows; ++j)
                for (int i = 0; i < width; ++i) {
                    const double product = double{kernel[j * width + i]} * tile[(y + j) % height * width + (x + i) % width];
                    // Columns beyond the right edge come back at the left with the sign reversed,
                    // while rows wrap unchanged. At width 4, x = 3 and i = 2 meet column 1 of the
                    // tile, and the product is subtracted.
                    sum += x + i >= width ? -product : product;
                }
            ASSERT_NEAR(got[y * width + x], sum, tolerance) << x << ", " << y;
        }
}

TEST(FourierEngine, TilesAreCorrelated)
{
    Random random;
    for (const RoiSize size : {RoiSize{2, 1}, {2, 4}, {4, 2}, {512, 1}, {32, 32}, {128, 128}, {30, 21}, {44, 13}}) {
        checkTiles<float>(size, 2e-5, random);
        checkTiles<double>(size, 1e-13, random);
    }
}
