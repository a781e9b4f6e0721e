#include "engine/words/StringTable.h"

#include "engine/files/WholeFile.h"
#include "engine/values/Characters.h"
#include "engine/words/Message.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

/// A line break is written as \n.
std::string WithLineBreaks(std::string_view text) {
    std::string result(text);
    for (std::size_t at = 0; (at = result.find("\\n", at)) != std::string::npos; ++at) result.replace(at, 2, "\n");
    return result;
}

}  // namespace

StringTable::StringTable(std::string_view lines, std::string_view source) {
    for (int number = 1; !lines.empty(); ++number) {
        const auto end = std::min(lines.find('\n'), lines.size());
        const auto line = Trim(lines.substr(0, end));
        lines.remove_prefix(std::min(end + 1, lines.size()));
        if (line.empty() || line[0] == '#') continue;
        const auto fail = [&](const char* why) {
            throw std::runtime_error(Format("{0}:{1}: {2}", source, number, why));
        };
        const auto equals = line.find('=');
        if (equals == std::string_view::npos) fail("neither \"entry = text\" nor a comment");
        const auto text = WithLineBreaks(Trim(line.substr(equals + 1)));
        HasPlaces(text);  // its braces are looked at before a player needs them
        if (!texts.emplace(Trim(line.substr(0, equals)), text).second) fail("the entry is there already");
    }
}

const std::string* StringTable::Find(std::string_view entry) const {
    const auto found = texts.find(entry);
    return found == texts.end() ? nullptr : &found->second;
}

Own<Asset> ReadStringTable(const std::filesystem::path& file, const std::string& key) {
    return Make<StringTable>(ReadWholeFile(file).value_or(""), key);
}

}  // namespace Engine
