#include "engine/elements/ElementStyle.h"

#include "engine/elements/Element.h"

#include <array>

#include <boost/mp11.hpp>

namespace Engine {
namespace {

using Properties = boost::describe::describe_members<ElementStyle, boost::describe::mod_public>;
constexpr std::size_t PropertyCount = boost::mp11::mp_size<Properties>::value;

}  // namespace

std::size_t InlineStyle::IndexOf(const void* field) const {
    static const auto offsets = [] {
        const ElementStyle style;
        std::array<std::ptrdiff_t, PropertyCount> found{};
        std::size_t index = 0;
        boost::mp11::mp_for_each<Properties>([&](auto property) {
            found[index++] =
                reinterpret_cast<const char*>(&(style.*property.pointer)) - reinterpret_cast<const char*>(&style);
        });
        return found;
    }();
    const auto offset = static_cast<const char*>(field) - reinterpret_cast<const char*>(&values);
    return static_cast<std::size_t>(std::ranges::find(offsets, offset) - offsets.begin());
}

void InlineStyle::Mark(const void* field, bool set) {
    isSet[IndexOf(field)] = set;
    element.MarkStyleChanged();
}

}  // namespace Engine
