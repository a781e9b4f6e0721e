#pragma once

#include "engine/fields/FieldPlace.h"
#include "engine/fields/JsonDocument.h"
#include "engine/values/Characters.h"
#include "engine/values/DateTime.h"
#include "engine/values/NameOf.h"
#include "engine/values/Numbers.h"
#include "engine/values/OrderedMap.h"
#include "engine/values/OrderedSet.h"

#include <charconv>
#include <cmath>
#include <concepts>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

/// Reads the values of fields from JSON. To support a type, describe its fields once (BOOST_DESCRIBE_CLASS, private
/// ones too) or give it a text form: `ToString()`, and either `Parse(text)` or a constructor that takes the text.
namespace Engine {

/// Parses "#F4513C" or, with alpha, "#F4513C80".
std::optional<glm::vec4> ParseColor(std::string_view text);

namespace Detail {

template <class T, template <class...> class Template>
inline constexpr bool IsA = false;
template <template <class...> class Template, class... Arguments>
inline constexpr bool IsA<Template<Arguments...>, Template> = true;

template <class T>
concept ParsesText = requires(std::string_view text) {
    { T::Parse(text) } -> std::convertible_to<std::optional<T>>;
};
/// Excludes aggregates, which could also be initialised with a text: it would become their first field.
template <class T>
concept ConstructibleFromText = std::is_class_v<T> && !std::is_aggregate_v<T> &&
                                std::constructible_from<T, std::string> && requires(const T& value) {
                                    { value.ToString() } -> std::convertible_to<std::string>;
                                };
template <class T>
concept Described = boost::describe::has_describe_members<T>::value;
template <class T>
concept DescribedEnum = boost::describe::has_describe_enumerators<T>::value;
template <class T>
concept Reference = IsA<T, Ref> || IsA<T, OptionalRef>;
template <class T>
concept List = IsA<T, std::vector>;
template <class T>
concept Map = requires {
    typename T::key_type;
    typename T::mapped_type;
};
template <class T>
concept Set = !Map<T> && requires { typename T::key_type; };

/// All fields of a class and of its described bases.
template <class T>
using FieldsOf = boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;

/// A wrapper around a single value, whose type it names `SingleValue`. Files written by hand may give that value
/// directly instead of the wrapper's fields.
template <class T>
concept WrapsSingleValue = requires { typename T::SingleValue; };

/// Whether `json` is an object that is empty or gives at least one of the class's fields.
template <class T>
bool HasFieldsOf(const JsonValue& json) {
    if (!json.IsObject()) return false;
    bool hasAny = json.Count() == 0;
    boost::mp11::mp_for_each<FieldsOf<T>>([&](auto field) { hasAny |= json.Find(field.name) != nullptr; });
    return hasAny;
}

Object* FindReference(const JsonValue& value, const FieldPlace& place, bool (*fits)(Object&), std::string_view type);
bool IsEmptyReference(const JsonValue& value);
/// Reads a date. One with an offset is converted to the device's local time.
DateTime ReadDateTime(const JsonValue& json, const FieldPlace& place);

}  // namespace Detail

template <class T>
void ReadField(T& value, const JsonValue& json, const FieldPlace& place);

/// Reads one member of a described class. Returns false if the class has no such field.
template <Detail::Described T>
bool ReadMember(T& value, const JsonValue& member, const FieldPlace& place) {
    bool found = false;
    const auto readMatching = [&](auto matches) {
        boost::mp11::mp_for_each<Detail::FieldsOf<T>>([&](auto field) {
            if (found || !matches(std::string_view(field.name))) return;
            found = true;
            ReadField(value.*field.pointer, member, FieldPlace(place, field.name));
        });
    };
    readMatching([&](std::string_view name) { return name == member.Key(); });
    if (!found && place.Source().isRecord) {
        readMatching([&](std::string_view name) { return EqualsIgnoreCase(name, member.Key()); });
    }
    return found;
}

/// Reads all members into a described class.
template <Detail::Described T>
void ReadMembers(T& value, const JsonValue& json, const FieldPlace& place) {
    if (!json.IsObject()) place.Fail("expected an object");
    for (const auto& member : json) {
        if (!ReadMember(value, member, place) && !place.Source().isRecord) {
            place.Fail(std::string(NameOf<T>()) + " has no field \"" + std::string(member.Key()) + "\"");
        }
    }
}

namespace Detail {

template <std::integral T>
void ReadInteger(T& value, const JsonValue& json, const FieldPlace& place) {
    if (json.Kind() != JsonKind::Number) place.Fail("expected a whole number");
    if (json.IsInteger()) {
        if (!std::in_range<T>(json.Integer())) place.Fail(std::to_string(json.Integer()) + " is out of range");
        value = static_cast<T>(json.Integer());
    } else if (const auto number = ParseNumber<T>(json.Text())) {  // beyond int64: only an unsigned type can hold it
        value = *number;
    } else {
        place.Fail("expected a whole number that fits, found " + std::string(json.Text()));
    }
}

template <std::floating_point T>
void ReadFloat(T& value, const JsonValue& json, const FieldPlace& place) {
    if (json.IsInteger()) {
        value = static_cast<T>(json.Integer());
    } else if (json.Kind() == JsonKind::Number) {
        // Parse the text itself: rounding to double first could give a slightly different float.
        const auto [end, error] = std::from_chars(json.Text().data(), json.Text().data() + json.Text().size(), value);
        if (error != std::errc()) value = static_cast<T>(json.Real());  // out of the type's range
        if (std::isinf(value)) place.Fail(std::string(json.Text()) + " is out of range");
    } else if (place.Source().isRecord && json.Text() == "NaN") {
        value = std::numeric_limits<T>::quiet_NaN();
    } else if (place.Source().isRecord && (json.Text() == "Infinity" || json.Text() == "-Infinity")) {
        value = json.Text()[0] == '-' ? -std::numeric_limits<T>::infinity() : std::numeric_limits<T>::infinity();
    } else {
        place.Fail("expected a number");
    }
}

template <DescribedEnum T>
bool ReadEnumerator(T& value, std::string_view name) {
    bool found = false;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>([&](auto enumerator) {
        if (found || name != enumerator.name) return;
        found = true;
        value = enumerator.value;
    });
    return found;
}

template <class T>
void ReadEnum(T& value, const JsonValue& json, const FieldPlace& place);

/// Reads a list of names and combines them, for enumerations of flags.
template <DescribedEnum T>
void ReadFlags(T& value, const JsonValue& json, const FieldPlace& place) {
    std::underlying_type_t<T> flags = 0;
    std::size_t index = 0;
    for (const auto& item : json) {
        T flag{};
        const FieldPlace inner(place, index++);
        if (!item.IsText()) inner.Fail("expected the name of a value of " + std::string(NameOf<T>()));
        ReadEnum(flag, item, inner);
        flags |= static_cast<std::underlying_type_t<T>>(flag);
    }
    value = static_cast<T>(flags);
}

template <class T>
void ReadEnum(T& value, const JsonValue& json, const FieldPlace& place) {
    if (json.IsInteger()) {
        std::underlying_type_t<T> number;
        ReadInteger(number, json, place);
        value = static_cast<T>(number);
        return;
    }
    if constexpr (DescribedEnum<T>) {
        if (json.IsText() && ReadEnumerator(value, json.Text())) return;
        if (json.IsList()) return ReadFlags(value, json, place);
    }
    place.Fail("expected a value of " + std::string(NameOf<T>()));
}

/// Reads a type that has a text form. JSON numbers are passed as text too, so that prices stay exact.
template <class T>
void ReadTextForm(T& value, std::string_view text, const FieldPlace& place) {
    if constexpr (ParsesText<T>) {
        const std::optional<T> parsed = T::Parse(text);
        if (!parsed) place.Fail("\"" + std::string(text) + "\" is no " + std::string(NameOf<T>()));
        value = *parsed;
    } else {
        value = T(std::string(text));
    }
}

template <class Key>
using IntegerTypeOf = std::conditional_t<std::is_enum_v<Key>, std::underlying_type<Key>, std::type_identity<Key>>;

template <class Key>
Key ReadKey(std::string_view text, const FieldPlace& place) {
    Key key{};
    if constexpr (std::same_as<Key, std::string>) {
        key = std::string(text);
    } else if constexpr (std::integral<Key> || std::is_enum_v<Key>) {
        if constexpr (DescribedEnum<Key>) {
            if (ReadEnumerator(key, text)) return key;
        }
        const auto number = ParseNumber<typename IntegerTypeOf<Key>::type>(text);
        if (!number) place.Fail("\"" + std::string(text) + "\" is no " + std::string(NameOf<Key>()));
        key = static_cast<Key>(*number);
    } else if constexpr (Reference<Key>) {
        using Target = std::remove_pointer_t<decltype(key.Get())>;
        for (auto* object : place.Source().Resolve(text)) {
            if (auto* target = dynamic_cast<Target*>(object)) return Key(target);
        }
        place.Fail("there is no " + std::string(NameOf<Target>()) + " \"" + std::string(text) + "\"");
    } else {
        ReadTextForm(key, text, place);
    }
    return key;
}

template <List T>
void ReadList(T& list, const JsonValue& json, const FieldPlace& place) {
    if (!place.Source().isRecord || json.IsNull()) list.clear();
    if (json.IsNull() && place.Source().isRecord) return;
    if (!json.IsList()) place.Fail("expected a list");
    list.reserve(list.size() + json.Count());
    std::size_t index = 0;
    for (const auto& item : json) {
        typename T::value_type value{};
        ReadField(value, item, FieldPlace(place, index++));
        list.push_back(std::move(value));
    }
}

template <Set T>
void ReadSet(T& set, const JsonValue& json, const FieldPlace& place) {
    std::vector<typename T::key_type> members;
    ReadList(members, json, place);
    if (!place.Source().isRecord || json.IsNull()) set.clear();
    for (auto& member : members) set.insert(std::move(member));
}

template <Map T>
void ReadMap(T& map, const JsonValue& json, const FieldPlace& place) {
    if (!place.Source().isRecord || json.IsNull()) map.clear();
    if (json.IsNull() && place.Source().isRecord) return;
    if (!json.IsObject()) place.Fail("expected an object");
    for (const auto& member : json) {
        const FieldPlace inner(place, member.Key());
        typename T::mapped_type value{};  // an existing entry is replaced, not added to
        ReadField(value, member, inner);
        const auto key = ReadKey<typename T::key_type>(member.Key(), inner);
        if (!place.Source().isRecord && map.contains(key)) inner.Fail("stands here twice");
        map[key] = std::move(value);
    }
}

template <Reference T>
void ReadReference(T& reference, const JsonValue& json, const FieldPlace& place) {
    using Target = std::remove_pointer_t<decltype(reference.Get())>;
    if (IsEmptyReference(json)) {
        if constexpr (!IsA<T, OptionalRef>) place.Fail("has to refer to something");
        reference = {};
        return;
    }
    auto* object = FindReference(
        json, place, [](Object& found) { return dynamic_cast<Target*>(&found) != nullptr; }, NameOf<Target>());
    reference = dynamic_cast<Target*>(object);
}

template <class Number>
void ReadNumber(Number& value, const JsonValue& json, const FieldPlace& place) {
    if constexpr (std::integral<Number>) {
        ReadInteger(value, json, place);
    } else {
        ReadFloat(value, json, place);
    }
}

template <int Size, class Number>
void ReadVector(glm::vec<Size, Number>& value, const JsonValue& json, const FieldPlace& place) {
    if constexpr (Size >= 3 && std::floating_point<Number>) {
        if (json.IsText()) {
            const auto color = ParseColor(json.Text());
            if (!color) place.Fail("\"" + std::string(json.Text()) + "\" is no colour such as #F4513C");
            value = glm::vec<Size, Number>(*color);
            return;
        }
    }
    if (json.Kind() == JsonKind::Number) {
        Number scalar;
        ReadNumber(scalar, json, place);
        value = glm::vec<Size, Number>(scalar);  // the same on all axes
        return;
    }
    if (!json.IsList() || json.Count() != Size) place.Fail("expected " + std::to_string(Size) + " numbers");
    int axis = 0;
    for (const auto& item : json) ReadNumber(value[axis++], item, place);
}

}  // namespace Detail

template <class T>
void ReadField(T& value, const JsonValue& json, const FieldPlace& place) {
    using namespace Detail;
    if constexpr (std::same_as<T, bool>) {
        if (json.Kind() != JsonKind::Bool) place.Fail("expected true or false");
        value = json.Bool();
    } else if constexpr (std::integral<T>) {
        ReadInteger(value, json, place);
    } else if constexpr (std::floating_point<T>) {
        ReadFloat(value, json, place);
    } else if constexpr (std::is_enum_v<T>) {
        ReadEnum(value, json, place);
    } else if constexpr (std::same_as<T, std::string>) {
        if (!json.IsText() && !(json.IsNull() && place.Source().isRecord)) place.Fail("expected a text");
        value = json.Text();
    } else if constexpr (IsA<T, std::optional>) {
        value.reset();
        if (!json.IsNull()) ReadField(value.emplace(), json, place);
    } else if constexpr (std::same_as<T, DateTime>) {
        value = ReadDateTime(json, place);
    } else if constexpr (requires { []<int Size, class Number>(const glm::vec<Size, Number>&) {}(value); }) {
        ReadVector(value, json, place);
    } else if constexpr (std::same_as<T, glm::quat>) {
        glm::vec4 parts;
        ReadVector(parts, json, place);
        value = glm::quat(parts.w, parts.x, parts.y, parts.z);
    } else if constexpr (Reference<T>) {
        ReadReference(value, json, place);
    } else if constexpr (ParsesText<T> || ConstructibleFromText<T>) {
        if (!json.IsText() && json.Kind() != JsonKind::Number) place.Fail("expected a text");
        const auto text = json.IsInteger() ? std::to_string(json.Integer()) : std::string(json.Text());
        ReadTextForm(value, text, place);
    } else if constexpr (List<T>) {
        ReadList(value, json, place);
    } else if constexpr (Map<T>) {
        ReadMap(value, json, place);
    } else if constexpr (Set<T>) {
        ReadSet(value, json, place);
    } else {
        static_assert(Described<T>, "Describe this type's fields (BOOST_DESCRIBE_CLASS) or give it a text form");
        if constexpr (WrapsSingleValue<T>) {
            if (!place.Source().isRecord && !HasFieldsOf<T>(json)) {
                typename T::SingleValue single{};
                ReadField(single, json, place);
                value = std::move(single);
                return;
            }
        }
        ReadMembers(value, json, place);
    }
}

}  // namespace Engine
