#pragma once

#include "framework/core/Exceptions.h"

#include <optional>
#include <utility>

#include <boost/describe.hpp>

namespace Orvex::Grimcase {

/// A value that a configuration may leave unset; the code that reads it then supplies a default. Files hold the value
/// alone or both fields: an unset one may keep a preset value, which is ignored until it is set.
template <class T>
class SerializableNullable {
public:
    using SingleValue = T;

    SerializableNullable() = default;
    SerializableNullable(bool hasValue, T value) : value(std::move(value)), hasValue(hasValue) {}
    SerializableNullable(T value) : SerializableNullable(true, std::move(value)) {}
    SerializableNullable(std::optional<T> optional) : value(optional.value_or(T())), hasValue(optional.has_value()) {}
    operator std::optional<T>() const { return hasValue ? std::optional<T>(value) : std::nullopt; }

    bool HasValue() const { return hasValue; }
    const T& Value() const {
        if (!hasValue) throw InvalidOperationException("SerializableNullable object must have a value.");
        return value;
    }
    T GetValueOrDefault(T defaultValue) const { return hasValue ? value : std::move(defaultValue); }

private:
    T value{};
    bool hasValue = false;

    BOOST_DESCRIBE_CLASS(SerializableNullable, (), (), (), (value, hasValue))
};

}  // namespace Orvex::Grimcase
