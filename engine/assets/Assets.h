#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Own.h"
#include "engine/tasks/Task.h"
#include "engine/values/NameOf.h"

#include <filesystem>
#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class FieldPlace;
class JsonValue;

/// Thrown when a required asset doesn't exist.
class MissingAssetError : public std::runtime_error {
public:
    MissingAssetError(std::string_view type, std::string_view path)
        : std::runtime_error("There is no " + std::string(type) + " \"" + std::string(path) + "\"") {}
};

/// The catalogue of all files under "Assets/Bundles/". Their keys are listed once, and no other file there is ever
/// opened.
///
/// Loading is synchronous, in `Scenes::LoadAsync` too. If a file is broken, the call throws and keeps nothing that it
/// has loaded.
namespace Assets {

inline constexpr std::string_view Root = "Assets/Bundles/";

/// The folder that contains "Assets/" and "Resources/". It is found above the program's file, unless tests set another.
std::filesystem::path ContentFolder();
void SetContentFolder(std::filesystem::path folder);

/// Whole paths with their extensions: "Assets/Bundles/Icons/coin.svg".
const std::set<std::string, std::less<>>& Keys();
bool Contains(std::string_view key);
/// Loads the asset of a key; empty if the catalogue has no such key.
Ref<Asset> LoadKey(std::string_view key);
/// Undoes one `LoadKey`. When nothing else has requested the file, its asset is unloaded, with everything described
/// inside the file. An asset that others refer to stays loaded.
void Release(const Asset& asset);

/// Loads all assets with this path below the root, whatever their extension: "Icons/coin".
std::vector<Ref<Asset>> LoadAll(std::string_view path);

/// Returns an empty reference if there is none of that class.
template <class T>
Ref<T> TryLoad(std::string_view path) {
    for (const auto& asset : LoadAll(path)) {
        if (auto found = asset.template As<T>()) return found;
    }
    return {};
}
/// Throws if there is none of that class.
template <class T>
Ref<T> Load(std::string_view path) {
    if (auto found = TryLoad<T>(path)) return found;
    throw MissingAssetError(NameOf<T>(), path);
}

/// Loads settings from "Resources/" by name, without extension: "Orvex/CoreSettings". Empty if there are none.
Ref<Asset> LoadResource(std::string_view name);

/// All loaded assets, including those described inside other files.
std::vector<Ref<Asset>> AllLoaded();

/// Creates an asset from a file, given its path and its key. Each extension has one reader.
using Reader = Own<Asset> (*)(const std::filesystem::path& file, const std::string& key);
void AddReader(std::string extension, Reader reader);

// Resolve the references in files: a path means its assets and, for templates, their parts; an asset may also be
// described inline, in place of a reference.
std::vector<Object*> Resolve(std::string_view reference);
Object* MakeInlineObject(const JsonValue& value, const FieldPlace& place);

/// Unloads everything and forgets the catalogue. Called when the program ends.
void Clear();

}  // namespace Assets

}  // namespace Engine
