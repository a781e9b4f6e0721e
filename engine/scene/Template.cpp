#include "engine/scene/Template.h"

#include "engine/fields/JsonDocument.h"
#include "engine/fields/RemapReferences.h"
#include "engine/scene/ObjectReader.h"

namespace Engine {

struct Template::PendingFile {
    JsonDocument json;
    ObjectReader reader;
};

Template::Template(const std::filesystem::path& file, const std::string& key)
    : pendingFile(new PendingFile{ReadJson(file, key), ObjectReader(key)}),
      root(pendingFile->reader.MakeTemplate(pendingFile->json.Root())) {}

Template::~Template() = default;

Own<Asset> Template::ReadFile(const std::filesystem::path& file, const std::string& key) {
    return Make<Template>(file, key);
}

void Template::ReadReferences() {
    pendingFile->reader.ReadFields();
    pendingFile.reset();
}

void Template::OnLoaded() { RemapReferencesBelow(*root, Replacements()); }

}  // namespace Engine
