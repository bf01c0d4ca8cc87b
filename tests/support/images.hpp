/// Images for tests. Their last row ends at a page that can't be touched, so that a function that reads or writes one
/// byte too far is caught at once; every byte that a function mustn't write is checked by comparing whole images.
#pragma once

#include "core/entry.hpp"
#include "support/memory.hpp"
#include "support/random.hpp"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <limits>
#include <type_traits>
#include <vector>

namespace qrai::test {

/// An image of width x height pixels of some elements each, with gap more bytes between the rows.
template <class T> class TestImage {
public:
    TestImage(int width, int height, int elements = 1, int gap = 0)
        : width(width), height(height), elements(elements), step(width * elements * int(sizeof(T)) + gap),
          memory(std::size_t(step) * (height - 1) + width * elements * sizeof(T))
    {
    }
    TestImage(int width, int height, int elements, std::initializer_list<T> values) : TestImage(width, height, elements)
    {
        std::copy(values.begin(), values.end(), data());
    }

    /// Fills the whole memory, gaps included.
    TestImage& randomise(Random& random)
    {
        for (std::size_t i = 0; i < memory.size; ++i) memory.data[i] = char(random.between(0, 255));
        for (int y = 0; y < height; ++y)
            for (int i = 0; i < width * elements * PartOf<T>::count; ++i) {
                const Part<T> value = random.value<Part<T>>();
                std::memcpy(reinterpret_cast<Part<T>*>(row(y)) + i, &value, sizeof value);
            }
        return *this;
    }

    T* data() const { return reinterpret_cast<T*>(memory.data); }
    T* row(int y) const { return reinterpret_cast<T*>(memory.data + std::ptrdiff_t(y) * step); }
    T& at(int x, int y, int channel = 0) const { return row(y)[x * elements + channel]; }
    RoiSize size() const { return {width, height}; }
    std::vector<T> values() const
    {
        std::vector<T> all;
        for (int y = 0; y < height; ++y) all.insert(all.end(), row(y), row(y) + width * elements);
        return all;
    }

    int width, height, elements, step;

private:
    GuardedMemory memory;

    template <class U> friend testing::AssertionResult identical(const TestImage<U>&, const TestImage<U>&);
};

/// Whether two images hold the same bytes, those between the rows included; names the first element that differs.
template <class T> testing::AssertionResult identical(const TestImage<T>& got, const TestImage<T>& expected)
{
    if (!std::memcmp(got.memory.data, expected.memory.data, got.memory.size)) return testing::AssertionSuccess();
    for (int y = 0; y < got.height; ++y)
        for (int i = 0; i < got.width * got.elements; ++i)
            if (std::memcmp(&got.row(y)[i], &expected.row(y)[i], sizeof(T))) {
                auto failure = testing::AssertionFailure();
                failure << "pixel " << i / got.elements << ", " << y << ", channel " << i % got.elements << " of " << got.width << " x "
                        << got.height;
                if constexpr (std::is_arithmetic_v<T>) failure << ": " << +got.row(y)[i] << " in place of " << +expected.row(y)[i];
                return failure;
            }
    return testing::AssertionFailure() << "written between the rows";
}

template <class T>
inline constexpr int dataType = std::is_same_v<T, uint8_t>    ? DataType8u
                                : std::is_same_v<T, uint16_t> ? DataType16u
                                : std::is_same_v<T, int16_t>  ? DataType16s
                                : std::is_same_v<T, float>    ? DataType32f
                                                              : DataType64f;

/// The argument for constants that belong to channels: a C1 function wants the first of them.
template <Layout layout, class T> PerChannel<layout, T> each(const T* values)
{
    if constexpr (layout == C1) return *values;
    else return values;
}

}  // namespace qrai::test
