#include "engine/scene/Template.h"

#include "engine/fields/JsonDocument.h"
#include "engine/fields/RemapReferences.h"
#include "engine/scene/ObjectReader.h"

namespace Engine {

struct Template::Unread {
    JsonDocument json;
    ObjectReader reader;
};

Template::Template(const std::filesystem::path& file, const std::string& key)
    : unread(new Unread{ReadJson(file, key), ObjectReader(key)}),
      root(unread->reader.MakeTemplate(unread->json.Root())) {}

Template::~Template() = default;

Own<Asset> Template::ReadFile(const std::filesystem::path& file, const std::string& key) {
    return Make<Template>(file, key);
}

void Template::ReadReferences() {
    unread->reader.ReadFields();
    unread.reset();
}

void Template::OnLoaded() { RemapReferencesBelow(*root, Replacements()); }

}  // namespace Engine
