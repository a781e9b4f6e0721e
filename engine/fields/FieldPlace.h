#pragma once

#include "engine/objects/Ref.h"

#include <cstddef>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class JsonDocument;
class JsonValue;

/// Thrown when a file's content doesn't fit its fields. The message names the file, the object and the field.
class FieldError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Reads a JSON file. Errors refer to the file by `key`.
JsonDocument ReadJson(const std::filesystem::path& file, const std::string& key);

/// The file that fields are read from. Resolves the references in it.
class FieldSource {
public:
    virtual ~FieldSource() = default;

    /// Whether the file is a saved record. Records may have unknown fields, which are skipped, and names in any case;
    /// they add to existing lists and maps. Files written by hand are read strictly.
    bool isRecord = false;
    std::string file;

    /// Returns the objects that a reference may stand for, best match first; empty if there is no such thing.
    virtual std::vector<Object*> Resolve(std::string_view reference);
    /// Creates an object that is described inline, in place of a reference.
    virtual Object* MakeInlineObject(const JsonValue& value, const class FieldPlace& place);
};

/// The position in a file, for error messages. Cheap to create: the path is only built when needed.
class FieldPlace {
public:
    FieldPlace(FieldSource& source, std::string_view object) : source(source), name(object) {}
    FieldPlace(const FieldPlace& outer, std::string_view name) : source(outer.source), outer(&outer), name(name) {}
    FieldPlace(const FieldPlace& outer, std::size_t index)
        : source(outer.source), outer(&outer), index(static_cast<std::ptrdiff_t>(index)) {}

    FieldSource& Source() const { return source; }
    /// "rewards[2].count".
    std::string Path() const;
    [[noreturn]] void Fail(const std::string& what) const;

private:
    FieldSource& source;
    const FieldPlace* outer = nullptr;
    std::string_view name;
    std::ptrdiff_t index = -1;
};

}  // namespace Engine
