// check-assets: loads every asset, template, scene and setting, and tells what is wrong with them.

#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "engine/frame/Program.h"
#include "engine/scene/ObjectReader.h"
#include "engine/scene/Template.h"
#include "framework/audio/AudioConfig.h"
#include "framework/containers/MarkedAssets.h"
#include "framework/wallet/ValuableConfig.h"
#include "game/app/Start.h"
#include "game/battle/configs/ChipsLibrary.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <iostream>
#include <string>

using namespace Engine;

template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<Orvex::Wallet::ValuableConfig> = "valuableId";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<Orvex::MelodaneSystem::AudioConfig> = "audioId";
template <>
inline constexpr std::string_view Orvex::Grimcase::IdField<Configs::Chips::ChipData> = "id";

namespace {

int problemCount = 0;

void Report(const std::string& file, const std::string& problem) {
    std::cout << file << ": " << problem << '\n';
    ++problemCount;
}

void Check(const std::string& file, const std::string& name, const Object& object) {
    const auto* info = Classes::TryOf(object);
    if (!info) return;
    for (const auto& problem : info->findProblems(object)) {
        Report(file, (name.empty() ? "" : "\"" + name + "\" ") + std::string(info->name) + ": " + problem);
    }
}

void CheckBelow(const std::string& file, const GameObject& object) {
    for (const auto& component : object.Components()) Check(file, object.Name(), *component);
    for (const auto& child : object.Children()) CheckBelow(file, *child);
}

void CheckScene(const std::string& key) {
    const auto json = ReadJson(Assets::ContentFolder() / key, key);
    for (const auto& object : ObjectReader(key).ReadScene(json.Root())) CheckBelow(key, *object);
}

/// Each catalogue's entries are looked up by their ids.
template <class... Configurations>
void CheckIds() {
    const auto report = [](const std::string& problem) { Report("ids", problem); };
    (std::ranges::for_each(Orvex::Grimcase::FindIdProblems<Configurations>(), report), ...);
}

template <class Load>
void Try(const std::string& key, Load load) {
    try {
        load();
    } catch (const std::exception& failure) {
        const std::string text = failure.what();
        Report(key, text.starts_with(key + ": ") ? text.substr(key.size() + 2) : text);
    }
}

void LoadEverything() {
    for (const auto& key : Assets::Keys()) {
        if (key.ends_with(".glsl")) continue;  // drawing reads shaders by itself
        Try(key, [&] { key.ends_with(".stelar") ? CheckScene(key) : (void)Assets::LoadKey(key); });
    }
    const auto resources = Assets::ContentFolder() / "Resources";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(resources)) {
        if (entry.path().extension() != ".asset") continue;
        const auto name = entry.path().lexically_relative(resources).replace_extension().generic_string();
        Try("Resources/" + name + ".asset", [&] { Assets::LoadResource(name); });
    }
}

}  // namespace

int main() try {
    const Program program({.window = false});
    Tessaril::AddClasses();
    LoadEverything();
    for (const auto& asset : Assets::AllLoaded()) {
        Check(asset->Key(), "", *asset);
        if (const auto shape = asset.As<Template>()) CheckBelow(asset->Key(), shape->Root());
    }
    CheckIds<Orvex::Wallet::ValuableConfig, Orvex::MelodaneSystem::AudioConfig, Configs::Chips::ChipData>();
    std::cout << (problemCount == 0 ? "All assets are in order.\n" : std::to_string(problemCount) + " problems\n");
    return problemCount == 0 ? 0 : 1;
} catch (const std::exception& failure) {
    std::cerr << failure.what() << '\n';
    return 2;
}
