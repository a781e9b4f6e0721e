/*
 * Gives each described field of `ElementStyle` an index and a CSS name, so that text can set a
 * field and code can copy, inherit or compare fields in bulk. The table in `All` pairs each name
 * with a reader, and the field's type selects the `ReadValue` overload at compile time.
 * Inheritance and the layout comparison work on ranges of indices, so the order of the fields
 * decides which group a field belongs to. Invalid text ends in an exception that quotes it.
 */
#include "engine/elements/StyleProperties.h"

#include "engine/fields/Fields.h"
#include "engine/values/Characters.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>
#include <vector>

#include <boost/mp11.hpp>

namespace Engine {
namespace {

using Properties = boost::describe::describe_members<ElementStyle, boost::describe::mod_public>;
constexpr std::size_t Count = boost::mp11::mp_size<Properties>::value;

// The bounds of the groups in `ElementStyle`.
constexpr auto LastLayoutProperty = &ElementStyle::whiteSpace;
// The inherited fields are all those from this one to `LastInherited` in the order of description.
// A field placed between them is inherited without further code.
constexpr auto FirstInherited = &ElementStyle::fontSize;
constexpr auto LastInherited = &ElementStyle::textAlign;

/// Calls a function with each property and its index.
void ForEach(auto function) {
    std::size_t index = 0;
    // Each call passes a different type, so the function has to be a generic lambda. The indices
    // follow the order of description.
    boost::mp11::mp_for_each<Properties>([&](auto property) { function(property, index++); });
}

template <class T>
std::size_t IndexOfMember(T ElementStyle::* member) {
    // Only the distance of the member from the start of the object matters, so any instance serves
    // to turn a member pointer into an index.
    static const ElementStyle style;
    return StyleProperties::IndexOf(style, &(style.*member));
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        const auto end = std::min(text.find(separator), text.size());
        // Empty parts are dropped, so several spaces between two values count as one separator.
        if (const auto part = Trim(text.substr(0, end)); !part.empty()) parts.push_back(part);
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return parts;
}

[[noreturn]] void ThrowInvalid(std::string_view text) {
    throw std::runtime_error("can't understand \"" + std::string(text) + "\"");
}

float ReadNumber(std::string_view text, std::string_view unit) {
    auto number = text;
    // The unit is optional here: "12" and "12px" both give 12. A caller that insists on a unit
    // checks for it itself.
    if (number.ends_with(unit)) number.remove_suffix(unit.size());
    const auto value = ParseNumber<float>(number);
    if (!value || !std::isfinite(*value)) ThrowInvalid(text);
    return *value;
}

void ReadValue(float& value, std::string_view text) {
    // Times are kept in seconds: "250ms" gives 0.25. This test has to come first, because "250ms"
    // also ends with the "s" that the other branch removes.
    if (text.ends_with("ms")) {
        value = ReadNumber(text, "ms") / 1000;
    } else {
        value = ReadNumber(text, text.ends_with("px") ? "px" : "s");
    }
}

void ReadValue(Length& value, std::string_view text) {
    if (text == "auto" || text == "none") {
        value = {};
    } else if (text.ends_with('%')) {
        value = Length::Percent(ReadNumber(text, "%"));
    } else {
        value = ReadNumber(text, "px");
        // Only zero may go without a unit: "0" is accepted, "12" throws.
        if (value.value != 0 && !text.ends_with("px")) ThrowInvalid(text);
    }
}

void ReadValue(Translation& value, std::string_view text) {
    const auto parts = Split(text, ' ');
    if (parts.empty() || parts.size() > 2) ThrowInvalid(text);
    // Clears both axes first, so that a single value leaves `y` at its default and not at what the
    // field held before.
    value = {};
    ReadValue(value.x, parts.front());
    if (parts.size() == 2) ReadValue(value.y, parts.back());
}

void ReadValue(Transitions& value, std::string_view text) {
    value = {};
    for (const auto name : Split(text, ',')) {
        if (name != "opacity" && name != "translate" && name != "all") ThrowInvalid(name);
        // Each test excludes only the other name, so "all" sets both flags. The flags add up over
        // a list such as "opacity, translate".
        value.opacity |= name != "translate";
        value.translate |= name != "opacity";
    }
}

void ReadValue(glm::vec4& value, std::string_view text) {
    const auto color = text == "transparent" ? glm::vec4(0) : ParseColor(text);
    if (!color) ThrowInvalid(text);
    value = *color;
}

template <Detail::DescribedEnum T>
void ReadValue(T& value, std::string_view text) {
    std::string enumName(text);  // "flex-start" is FlexStart, "nowrap" is NoWrap
    std::erase(enumName, '-');
    bool found = false;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>([&](auto enumerator) {
        if (!EqualsIgnoreCase(enumName, enumerator.name)) return;
        value = enumerator.value;
        // The visit can't be ended early, so a flag tells afterwards whether an enumerator
        // matched.
        found = true;
    });
    if (!found) ThrowInvalid(text);
}

void ReadPicture(OptionalRef<Sprite>& value, std::string_view text, const StyleProperties::PictureFinder& pictures) {
    value = {};
    // Returns before the finder is called, because `StyleBlock::Add` passes an empty one for
    // values that it reads at once.
    if (text == "none") return;
    if (!text.starts_with("url(\"") || !text.ends_with("\")")) ThrowInvalid(text);
    // The 7 counts the five characters before the name and the two after it: url("icon") has 11
    // characters, which leaves 4 for the name.
    const std::string name(text.substr(5, text.size() - 7));
    value = pictures(name);
    if (!value) throw std::runtime_error("there is no picture \"" + name + "\"");
}

using Reader = void (*)(ElementStyle&, std::string_view, const StyleProperties::PictureFinder&);

struct Property {
    std::string name;
    Reader read;
};

/// Converts a field's name: "marginLeft" to "margin-left".
std::string ToCss(std::string_view name) {
    std::string css;
    for (const char character : name) {
        if (character >= 'A' && character <= 'Z') {
            css += '-';
            css += static_cast<char>(character - 'A' + 'a');
        } else {
            css += character;
        }
    }
    return css;
}

const std::array<Property, Count>& All() {
    static const auto all = [] {
        std::array<Property, Count> properties;
        ForEach([&](auto property, std::size_t index) {
            properties[index] = {
                ToCss(property.name),
                [](ElementStyle& style, std::string_view text, const StyleProperties::PictureFinder& pictures) {
                    // The member pointer comes from the type of `property`, so the lambda captures
                    // nothing and can convert to the plain function pointer `Reader`.
                    auto& field = style.*decltype(property)::pointer;
                    if constexpr (std::is_same_v<std::decay_t<decltype(field)>, OptionalRef<Sprite>>) {
                        ReadPicture(field, text, pictures);
                    } else {
                        ReadValue(field, text);
                    }
                }};
        });
        return properties;
    }();
    return all;
}

}  // namespace

void StyleValues::ApplyTo(ElementStyle& style) const {
    ForEach([&](auto property, std::size_t index) {
        // Fields that aren't set keep what the target style already has, which lets several sets
        // of values be applied one after another.
        if (isSet[index]) style.*property.pointer = values.*property.pointer;
    });
}

namespace StyleProperties {

std::size_t IndexOf(const ElementStyle& style, const void* field) {
    static const auto offsets = [] {
        const ElementStyle sample;
        std::array<std::ptrdiff_t, Count> found{};
        ForEach([&](auto property, std::size_t index) {
            found[index] =
                reinterpret_cast<const char*>(&(sample.*property.pointer)) - reinterpret_cast<const char*>(&sample);
        });
        return found;
    }();
    const auto offset = static_cast<const char*>(field) - reinterpret_cast<const char*>(&style);
    // The binary search needs ascending offsets, so the fields must be described in the order in
    // which they are declared. The address has to be that of a described field in `style`: for
    // another one the result is the index of the next field, or `Count` past the last.
    return static_cast<std::size_t>(std::ranges::lower_bound(offsets, offset) - offsets.begin());
}

std::optional<std::size_t> Find(std::string_view name) {
    const auto found = std::ranges::find(All(), name, &Property::name);
    return found == All().end() ? std::nullopt : std::optional(static_cast<std::size_t>(found - All().begin()));
}

void Read(std::size_t property, std::string_view value, ElementStyle& style, const PictureFinder& pictures) {
    All()[property].read(style, value, pictures);
}

ElementStyle InheritFrom(const ElementStyle& parent) {
    static const std::size_t first = IndexOfMember(FirstInherited), last = IndexOfMember(LastInherited);
    ElementStyle style;
    ForEach([&](auto property, std::size_t index) {
        // Both ends belong to the group. The other fields keep the defaults of the new style.
        if (index >= first && index <= last) style.*property.pointer = parent.*property.pointer;
    });
    return style;
}

bool HaveSameLayout(const ElementStyle& a, const ElementStyle& b) {
    static const std::size_t last = IndexOfMember(LastLayoutProperty);
    bool same = true;
    ForEach([&](auto property, std::size_t index) {
        // Fields after the last layout property are ignored. Once a difference is found, `same`
        // stays false and no further values are compared.
        if (index <= last) same = same && a.*property.pointer == b.*property.pointer;
    });
    return same;
}

}  // namespace StyleProperties
}  // namespace Engine
