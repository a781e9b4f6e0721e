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

/// A file says something that its fields can't take. The message names the file, the object and the field.
class FieldError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Reads a JSON file; what is wrong with it is said with its key.
JsonDocument ReadJson(const std::filesystem::path& file, const std::string& key);

/// Whoever reads a file's fields: knows the file, and what its references mean.
class FieldSource {
public:
    virtual ~FieldSource() = default;

    /// Files that we write are read strictly. Saved records skip fields that they don't know, find names in any case,
    /// and add to lists and maps that are there already.
    bool isRecord = false;
    std::string file;

    /// The objects that a reference may stand for, the best first; none when there is no such thing.
    virtual std::vector<Object*> Resolve(std::string_view reference);
    /// An object that is described right where it is referred to.
    virtual Object* MakeHere(const JsonValue& value, const class FieldPlace& place);
};

/// Where in a file the reading is; it costs nothing until something has to be said about it.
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
