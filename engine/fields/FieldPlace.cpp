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
    const auto outerPath = outer->Path();
    if (index >= 0) return outerPath + "[" + std::to_string(index) + "]";
    return outerPath.empty() ? std::string(name) : outerPath + "." + std::string(name);
}

void FieldPlace::Fail(const std::string& what) const {
    const auto* root = this;
    while (root->outer) root = root->outer;
    std::string message = source.file;
    if (!root->name.empty()) message += ": \"" + std::string(root->name) + "\"";
    if (const auto path = Path(); !path.empty()) message += ": field \"" + path + "\"";
    throw FieldError(message + ": " + what);
}

}  // namespace Engine
