/*
 * Checks how objects with tables of varying length are laid out in one block of memory, either the
 * caller's or allocated, and how a work buffer deals out aligned arrays. A Blueprint collects the
 * arrays, then builds the record and calls back to fill them; findObject and releaseObject
 * recognise the result by its tag.
 */
#include "core/memory.hpp"

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

struct Tables {
    static constexpr uint32_t tag = 77;
    static constexpr int boundary = 32;

    Offset<uint8_t> bytes;
    Offset<double> doubles;
};

Blueprint<Tables> describe(Size size)
{
    Blueprint<Tables> blueprint(Tables::tag, size);
    // A braced list is evaluated from left to right, so the 3 bytes are added first and the
    // doubles need padding to reach their boundary of 32.
    blueprint.record = {blueprint.add<uint8_t>(3), blueprint.add<double>(5, 32)};
    return blueprint;
}

bool isAligned(const void* address, int boundary) { return reinterpret_cast<uintptr_t>(address) % boundary == 0; }

}  // namespace

TEST(Blueprint, ObjectsFitAtEveryAddressAndGetTheirTagLast)
{
    const Size size = describe(0).bytesNeeded();
    for (int shift = 0; shift < 32; ++shift) {
        const GuardedMemory memory(size.inMemory() + shift);
        // The second round builds over a finished object, whose old tag must be gone by the time
        // the tables are filled.
        for (int again = 0; again < 2; ++again)
            EXPECT_EQ(StatusOk, describe(size).build(memory.data, [&](Tables& tables) {
                EXPECT_FALSE(findObject<Tables>(memory.data, Tables::tag));
                EXPECT_TRUE(isAligned(tables.doubles.in(&tables), 32));
                // Padding for alignment must be part of the bytes needed, wherever the block
                // starts.
                EXPECT_LE(reinterpret_cast<char*>(tables.doubles.in(&tables) + 5), memory.data + size.inMemory());
                std::fill_n(tables.doubles.in(&tables), 5, 0.1);
                std::fill_n(tables.bytes.in(&tables), 3, 255);
            }));
        const Tables* const tables = findObject<Tables>(memory.data, Tables::tag);
        ASSERT_TRUE(tables);
        EXPECT_EQ(*tables->doubles.in(tables), 0.1);
        EXPECT_FALSE(findObject<Tables>(memory.data, Tables::tag + 1));
        // The object lies in memory that wasn't allocated for it, so releasing it is refused.
        EXPECT_EQ(releaseObject<Tables>(memory.data, Tables::tag), StatusContextMismatch);
    }
}

TEST(Blueprint, AllocatesOnlyWhatAnIntCanReport)
{
    void* handle = nullptr;
    int size = 0;
    // 2^31 is one more than an int can hold.
    EXPECT_EQ(describe(int64_t{1} << 31).report(&size), StatusBadSize);
    EXPECT_EQ(describe(int64_t{1} << 31).allocate(&handle, [](Tables&) {}), StatusBadSize);
    EXPECT_EQ(describe(200).allocate(&handle, [](Tables&) {}), StatusOk);
    // A wrong tag must leave the object alone, since the next line releases it.
    EXPECT_EQ(releaseObject<Tables>(handle, Tables::tag + 1), StatusContextMismatch);
    EXPECT_EQ(releaseObject<Tables>(handle, Tables::tag), StatusOk);
}

TEST(WorkBuffer, AlignsItsArraysAndKnowsWhatIsLeft)
{
    const GuardedMemory memory(99);
    WorkBuffer work(memory.data, memory.size);
    EXPECT_EQ(work.take<char>(1), memory.data);
    // Of 99 bytes 98 are left: 2 go to alignment and 96 hold 12 doubles. At a boundary of 64, 34
    // are skipped and 64 hold 8. This relies on the block ending at a multiple of 64.
    EXPECT_EQ(work.room<double>(), 12);
    EXPECT_EQ(work.room<double>(64), 8);
    EXPECT_TRUE(isAligned(work.take<double>(8, 64), 64));
    EXPECT_EQ(work.room<char>(), 0);
}
