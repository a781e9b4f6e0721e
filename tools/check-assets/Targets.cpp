#include "tools/check-assets/Targets.h"

#include "engine/assets/Assets.h"
#include "engine/fields/FieldPlace.h"
#include "engine/fields/JsonDocument.h"
#include "engine/files/WholeFile.h"
#include "framework/identity/Identity.h"

#include <algorithm>
#include <filesystem>
#include <functional>
#include <regex>
#include <set>

using Engine::Assets::ContentFolder;
using Orvex::IdentityManagement::Identity;

namespace {

std::string NameOf(std::string_view group, std::string_view id) { return std::string(group) + "/" + std::string(id); }

/// Finds calls such as `SetIdentity(object, {"Group", "Id", 0})`. An id that is built at run time matches any.
std::set<std::string> FindNamesInCode() {
    static const std::regex pattern(R"~(SetIdentity\([^{;]*\{"([^"]+)", (?:"([^"]+)")?)~");
    std::set<std::string> names;
    for (const auto* folder : {"game", "tutorials", "ui"}) {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder() / folder)) {
            if (entry.path().extension() != ".cpp") continue;
            const auto text = Engine::ReadWholeFile(entry.path()).value_or("");
            for (std::sregex_iterator found(text.begin(), text.end(), pattern), end; found != end; ++found) {
                names.insert(NameOf((*found)[1].str(), (*found)[2].matched ? (*found)[2].str() : "*"));
            }
        }
    }
    return names;
}

void ForEachKey(const Engine::JsonValue& value, const std::function<void(std::string_view, std::string_view)>& visit) {
    if (value.IsObject()) {
        const auto* group = value.Find("group");
        const auto* id = value.Find("id");
        if (group && id && group->IsText() && id->IsText()) visit(group->Text(), id->Text());
    }
    for (const auto& child : value) ForEachKey(child, visit);
}

}  // namespace

void Targets::Collect(const Engine::Component& component) {
    const auto* identity = dynamic_cast<const Identity*>(&component);
    if (!identity) return;
    names.push_back(NameOf(identity->Key().GetGroup().value_or(""), identity->Key().GetId().value_or("")));
}

std::vector<std::string> Targets::FindMissing() const {
    auto known = FindNamesInCode();
    known.insert(names.begin(), names.end());
    std::vector<std::string> missing;
    for (const auto& key : Engine::Assets::Keys()) {
        if (key.find("/Tutorials/") == key.npos || !key.ends_with(".asset")) continue;
        const auto json = Engine::ReadJson(ContentFolder() / key, key);
        ForEachKey(json.Root(), [&](std::string_view group, std::string_view id) {
            if (known.contains(NameOf(group, id)) || known.contains(NameOf(group, "*"))) return;
            missing.push_back(key + ": nothing is called " + NameOf(group, id));
        });
    }
    return missing;
}
