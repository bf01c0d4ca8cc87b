/*
 * Stores test images as bytes and reads and writes their elements as doubles, so that tests need
 * not know the type. The constructors make one plane for packed layouts or one per channel, and
 * note where each begins in origins, which the library gets as its argument. Access goes through
 * address, and withElement turns the type from a value into a C++ type.
 */
#include "warp/pictures.hpp"

namespace qrai::test {
namespace {

template <class Use> auto withElement(Type type, Use use)
{
    return type == u8    ? use(uint8_t{})
           : type == u16 ? use(uint16_t{})
           : type == f32 ? use(float{})
           : type == f64 ? use(double{})
                         : use(int16_t{});
}

}  // namespace

std::vector<Form> formsUpTo(Type last)
{
    std::vector<Form> forms;
    // Counts through the enumerators, so their order matters: up to f32 gives three types in six
    // layouts, 18 forms.
    for (int type = u8; type <= last; ++type)
        for (int layout = c1; layout <= p4; ++layout) forms.push_back({Type(type), Arrangement(layout)});
    return forms;
}

std::ostream& operator<<(std::ostream& out, Form form)
{
    return out << std::array{"8u", "16u", "32f", "64f", "16s"}[form.type] << ' '
               << std::array{"C1", "C3", "C4", "AC4", "P3", "P4"}[form.layout];
}

Picture::Picture(Form form, RoiSize size, int gap) : form(form), size(size)
{
    const int count = form.planar() ? form.channels() : 1;
    // With the space reserved, no plane moves after its address went into origins. A 16u P3
    // picture gets three planes of 2 bytes per pixel, a C3 picture one of 6.
    planes.reserve(count);
    for (int i = 0; i < count; ++i)
        origins[i] = planes.emplace_back(size.width, size.height, form.channels() / count * form.elementBytes(), gap).data();
    step = planes[0].step;
}

Picture::Picture(Form form, RoiSize size, Random& random, int gapUnit) : Picture(form, size, random.between(0, 5) * gapUnit)
{
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x)
            for (int channel = 0; channel < form.channels(); ++channel)
                set(x, y, channel, withElement(form.type, [&]<class T>(T) -> double { return random.value<T>(); }));
}

Picture::Picture(Form form, RoiSize size, const std::vector<double>& values) : Picture(form, size, 0)
{
    // Goes row by row: 10, 11, 30 in a picture of three by two fill the first row, and the second
    // is 30 throughout.
    for (int i = 0; i < size.width * size.height; ++i)
        for (int channel = 0; channel < form.channels(); ++channel)
            set(i % size.width, i / size.width, channel, values[std::min<std::size_t>(i, values.size() - 1)]);
}

// A default copy would keep origins pointing into the other picture's planes, and a warp would
// then write there.
Picture::Picture(const Picture& other) : form(other.form), size(other.size), step(other.step), planes(other.planes)
{
    for (std::size_t i = 0; i < planes.size(); ++i) origins[i] = planes[i].data();
}

void* Picture::address(int x, int y, int channel) const
{
    return form.planar() ? &planes[channel].at(x, y) : &planes[0].at(x, y, channel * form.elementBytes());
}

double Picture::at(int x, int y, int channel) const
{
    return withElement(form.type, [&](auto element) -> double {
        std::memcpy(&element, address(x, y, channel), sizeof element);
        return element;
    });
}

// Integers lose their fraction here without rounding, and the value has to fit the type, since
// nothing clamps it.
void Picture::set(int x, int y, int channel, double value)
{
    withElement(form.type, [&]<class T>(T) {
        const T element = static_cast<T>(value);
        std::memcpy(address(x, y, channel), &element, sizeof element);
    });
}

std::vector<double> Picture::values(int channel) const
{
    std::vector<double> all;
    for (int i = 0; i < size.width * size.height; ++i) all.push_back(at(i % size.width, i / size.width, channel));
    return all;
}

// Walks the planes of got only, so both pictures must have the same form. The first plane that
// differs ends the comparison.
testing::AssertionResult identical(const Picture& got, const Picture& expected)
{
    for (std::size_t i = 0; i < got.planes.size(); ++i)
        if (auto result = identical(got.planes[i], expected.planes[i]); !result)
            return result << " (bytes of plane " << i << " of " << got.form << ")";
    return testing::AssertionSuccess();
}

}  // namespace qrai::test
