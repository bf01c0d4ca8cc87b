/// An image in the caller's memory: where it starts, and how far its rows lie apart.
#pragma once

#include "core/types.hpp"

#include <bit>
#include <tuple>
#include <type_traits>

namespace qrai {

/// The pointer moved by a number of bytes. Steps need be no multiple of the element size.
template <class T> T* moveBytes(T* pointer, ptrdiff_t bytes)
{
    using Byte = std::conditional_t<std::is_const_v<T>, const char, char>;
    return reinterpret_cast<T*>(reinterpret_cast<Byte*>(pointer) + bytes);
}

template <class T> struct Image {
    T* data;
    ptrdiff_t step;  // in bytes; may be zero or negative

    T* row(ptrdiff_t y) const { return moveBytes(data, y * step); }

    operator Image<const T>() const { return {data, step}; }
};

/// The same image for families whose rows lie whole elements apart, whatever the step says.
template <class T> Image<T> wholeElements(Image<T> image) { return {image.data, image.step - image.step % ptrdiff_t{sizeof(T)}}; }

/// Complex pixels seen as their parts.
template <class T> const Part<T>* partsOf(const T* pixels) { return reinterpret_cast<const Part<T>*>(pixels); }
template <class T> Image<Part<T>> partsOf(Image<T> image) { return {reinterpret_cast<Part<T>*>(image.data), image.step}; }
template <class T> Image<const Part<T>> partsOf(Image<const T> image) { return {reinterpret_cast<const Part<T>*>(image.data), image.step}; }

/// What only moves pixels sees them as words of their elements' size: the code of a few types serves all, and no bit of a
/// float changes on the way.
template <class T> using Word = std::tuple_element_t<std::countr_zero(sizeof(T)), std::tuple<uint8_t, uint16_t, uint32_t, uint64_t>>;
template <class T> const Word<T>* wordsOf(const T* elements) { return reinterpret_cast<const Word<T>*>(elements); }
template <class T> Image<Word<T>> wordsOf(T* data, ptrdiff_t step) { return {reinterpret_cast<Word<T>*>(data), step}; }
template <class T> Image<const Word<T>> wordsOf(const T* data, ptrdiff_t step) { return {wordsOf(data), step}; }

}  // namespace qrai
