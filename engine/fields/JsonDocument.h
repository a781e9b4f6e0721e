#pragma once

#include <cstdint>
#include <memory>
#include <memory_resource>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Thrown when a text isn't valid JSON. The message says where the error is.
class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

enum class JsonKind : std::uint8_t { Null, Bool, Number, Text, List, Object };

/// A value in a `JsonDocument`. Members and items keep the order of the text.
class JsonValue {
public:
    JsonKind Kind() const { return kind; }
    bool IsNull() const { return kind == JsonKind::Null; }
    bool IsText() const { return kind == JsonKind::Text; }
    bool IsList() const { return kind == JsonKind::List; }
    bool IsObject() const { return kind == JsonKind::Object; }

    bool Bool() const { return integer != 0; }
    /// The content of a string, or the digits of a number that isn't `IsInteger`, as written.
    std::string_view Text() const { return text; }
    double Real() const { return isInteger ? static_cast<double>(integer) : real; }
    /// Whether this is a number without point and exponent that fits into `Integer`.
    bool IsInteger() const { return isInteger; }
    std::int64_t Integer() const { return integer; }

    /// The member's name; empty for list items and the root.
    std::string_view Key() const { return key; }
    /// Returns the member of that name, or null. If a name occurs twice, the last one counts.
    const JsonValue* Find(std::string_view name) const;

    /// Returns a copy of this value under another name.
    JsonValue Renamed(std::string_view name) const {
        auto renamed = *this;
        renamed.key = name;
        return renamed;
    }

    class Iterator {
    public:
        using value_type = JsonValue;
        using difference_type = std::ptrdiff_t;
        Iterator() = default;
        explicit Iterator(const JsonValue* value) : value(value) {}
        const JsonValue& operator*() const { return *value; }
        const JsonValue* operator->() const { return value; }
        Iterator& operator++() {
            value = value->next;
            return *this;
        }
        Iterator operator++(int) {
            auto old = *this;
            ++*this;
            return old;
        }
        bool operator==(const Iterator&) const = default;

    private:
        const JsonValue* value = nullptr;
    };
    Iterator begin() const { return Iterator(first); }
    Iterator end() const { return Iterator(); }
    std::size_t Count() const { return count; }

private:
    friend class JsonDocument;
    friend class JsonBuilder;

    JsonKind kind = JsonKind::Null;
    bool isInteger = false;
    std::uint32_t count = 0;
    std::string_view key;
    std::string_view text;
    std::int64_t integer = 0;
    double real = 0;
    const JsonValue* first = nullptr;
    const JsonValue* next = nullptr;
};

/// A parsed JSON text.
class JsonDocument {
public:
    /// Deeper than any real file, and low enough for recursive functions.
    static constexpr int MaxDepth = 200;

    /// Throws if the text is invalid, nested too deeply or continues after the end of its value.
    explicit JsonDocument(std::string_view text);
    JsonDocument(JsonDocument&&) = default;

    const JsonValue& Root() const { return *root; }

private:
    friend class JsonBuilder;

    std::unique_ptr<std::pmr::monotonic_buffer_resource> memory;  // holds all values and strings
    const JsonValue* root = nullptr;
};

}  // namespace Engine
