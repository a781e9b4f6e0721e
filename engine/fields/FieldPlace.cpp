#include "engine/fields/FieldPlace.h"

#include "engine/fields/JsonDocument.h"
#include "engine/files/WholeFile.h"

namespace Engine {

JsonDocument ReadJson(const std::filesystem::path& file, const std::string& key) {
    const auto text = ReadWholeFile(file);
    if (!text) throw FieldError(key + ": can't be read");
    try {
        return JsonDocument(*text);
    } catch (const JsonError& error) {
        throw FieldError(key + ": " + error.what());
    }
}

std::vector<Object*> FieldSource::Resolve(std::string_view) { return {}; }

Object* FieldSource::MakeInlineObject(const JsonValue&, const FieldPlace& place) {
    place.Fail("nothing can be described here");
}

std::string FieldPlace::Path() const {
    if (!outer) return {};
    const auto before = outer->Path();
    if (index >= 0) return before + "[" + std::to_string(index) + "]";
    return before.empty() ? std::string(name) : before + "." + std::string(name);
}

void FieldPlace::Fail(const std::string& what) const {
    const auto* object = this;
    while (object->outer) object = object->outer;
    std::string message = source.file;
    if (!object->name.empty()) message += ": \"" + std::string(object->name) + "\"";
    if (const auto path = Path(); !path.empty()) message += ": field \"" + path + "\"";
    throw FieldError(message + ": " + what);
}

}  // namespace Engine
