#include "engine/words/StringTable.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Log.h"
#include "engine/values/Characters.h"
#include "engine/words/Message.h"

#include <algorithm>

namespace Engine {
namespace {

/// Turns each \n that is written in the file into a line break.
std::string WithLineBreaks(std::string_view text) {
    std::string result(text);
    for (std::size_t at = 0; (at = result.find("\\n", at)) != std::string::npos; ++at) result.replace(at, 2, "\n");
    return result;
}

/// Doubles all braces, so that players see a broken message as it was written.
std::string WithPlainBraces(std::string_view text) {
    std::string result;
    for (const char character : text) result.append(character == '{' || character == '}' ? 2 : 1, character);
    return result;
}

}  // namespace

StringTable::StringTable(std::string_view lines, std::string_view source) {
    for (int number = 1; !lines.empty(); ++number) {
        const auto end = std::min(lines.find('\n'), lines.size());
        const auto line = Trim(lines.substr(0, end));
        lines.remove_prefix(std::min(end + 1, lines.size()));
        if (line.empty() || line[0] == '#') continue;
        const auto logError = [&](std::string_view why) { Log::Error(Format("{0}:{1}: {2}", source, number, why)); };
        const auto equals = line.find('=');
        if (equals == std::string_view::npos) {
            logError("neither \"entry = text\" nor a comment");
            continue;
        }
        const std::string entry(Trim(line.substr(0, equals)));
        auto text = WithLineBreaks(Trim(line.substr(equals + 1)));
        try {
            PlaceholdersOf(text);
        } catch (const FormatError& error) {
            logError(Format("\"{0}\": {1}", entry, error.what()));
            text = WithPlainBraces(text);
        }
        if (!texts.emplace(entry, text).second) logError(Format("\"{0}\" is there already", entry));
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
