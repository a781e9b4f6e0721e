#include "engine/fields/JsonDocument.h"

#include <algorithm>
#include <limits>
#include <new>
#include <type_traits>
#include <utility>

#include <nlohmann/json.hpp>

namespace Engine {

/// Builds a document's values from the parser's events.
class JsonBuilder : public nlohmann::json_sax<nlohmann::json> {
public:
    explicit JsonBuilder(JsonDocument& document) : document(document) {}

    bool null() override {
        Add(JsonKind::Null);
        return true;
    }
    bool boolean(bool value) override {
        Add(JsonKind::Bool).integer = value;
        return true;
    }
    bool number_integer(std::int64_t value) override {
        auto& added = Add(JsonKind::Number);
        added.isInteger = true;
        added.integer = value;
        return true;
    }
    bool number_unsigned(std::uint64_t value) override {
        if (value <= static_cast<std::uint64_t>(std::numeric_limits<std::int64_t>::max())) {
            return number_integer(static_cast<std::int64_t>(value));
        }
        auto& added = Add(JsonKind::Number);
        added.real = static_cast<double>(value);
        added.text = CopyText(std::to_string(value));
        return true;
    }
    bool number_float(double value, const std::string& text) override {
        auto& added = Add(JsonKind::Number);
        added.real = value;
        added.text = CopyText(text);
        return true;
    }
    bool string(std::string& value) override {
        Add(JsonKind::Text).text = CopyText(value);
        return true;
    }
    bool binary(nlohmann::json::binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(JsonKind::Object); }
    bool start_array(std::size_t) override { return Open(JsonKind::List); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(std::string& value) override {
        nextKey = CopyText(value);
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& error) override {
        // Leave out the library's error code in brackets, which means nothing to the reader.
        const std::string_view what = error.what();
        const auto begin = what.find("] ");
        throw JsonError(std::string(begin == std::string_view::npos ? what : what.substr(begin + 2)));
    }

private:
    struct Level {
        JsonValue* value;
        JsonValue* last;
    };

    std::string_view CopyText(std::string_view value) {
        if (value.empty()) return {};
        auto* bytes = static_cast<char*>(document.memory->allocate(value.size(), 1));
        std::ranges::copy(value, bytes);
        return {bytes, value.size()};
    }

    JsonValue& Add(JsonKind kind) {
        // The values are never destroyed, only their memory is freed.
        static_assert(std::is_trivially_destructible_v<JsonValue>);
        auto& added = *new (document.memory->allocate(sizeof(JsonValue), alignof(JsonValue))) JsonValue;
        added.kind = kind;
        added.key = std::exchange(nextKey, {});
        if (levels.empty()) {
            document.root = &added;
            return added;
        }
        auto& [parent, last] = levels.back();
        (last ? last->next : parent->first) = &added;
        last = &added;
        ++parent->count;
        return added;
    }

    bool Open(JsonKind kind) {
        if (levels.size() == JsonDocument::MaxDepth) throw JsonError("The text is nested too deeply");
        levels.push_back({&Add(kind), nullptr});
        return true;
    }
    bool Close() {
        levels.pop_back();
        return true;
    }

    JsonDocument& document;
    std::vector<Level> levels;
    std::string_view nextKey;
};

JsonDocument::JsonDocument(std::string_view text)
    : memory(std::make_unique<std::pmr::monotonic_buffer_resource>(text.size() + 256)) {
    JsonBuilder builder(*this);
    nlohmann::json::sax_parse(text, &builder);
}

const JsonValue* JsonValue::Find(std::string_view name) const {
    const JsonValue* found = nullptr;
    for (const auto& member : *this) {
        if (member.key == name) found = &member;
    }
    return found;
}

}  // namespace Engine
