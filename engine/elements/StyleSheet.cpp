#include "engine/elements/StyleSheet.h"

#include "engine/files/WholeFile.h"

namespace Engine {

Own<StyleSheet> StyleSheet::Parse(std::string_view, const std::string&) { return Make<StyleSheet>(); }

Own<Asset> StyleSheet::ReadFile(const std::filesystem::path& file, const std::string& key) {
    return Parse(ReadWholeFile(file).value_or(""), key);
}

}  // namespace Engine
