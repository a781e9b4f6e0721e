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

/// Something asked for an asset that has to be there.
class MissingAssetError : public std::runtime_error {
public:
    MissingAssetError(std::string_view type, std::string_view path)
        : std::runtime_error("There is no " + std::string(type) + " \"" + std::string(path) + "\"") {}
};

/// The catalogue: all files under "Assets/Bundles/". Its keys are read once, and only they are ever opened.
///
/// Files are read inside the call that asks for them, so a task of `LoadAsync` has always ended. A broken file throws
/// and leaves nothing behind.
namespace Assets {

inline constexpr std::string_view Root = "Assets/Bundles/";

/// Where "Assets/" and "Resources/" lie: above the program's file, unless tests name another folder.
std::filesystem::path ContentFolder();
void SetContentFolder(std::filesystem::path folder);

/// Whole paths with their endings: "Assets/Bundles/Icons/coin.svg".
const std::set<std::string, std::less<>>& Keys();
bool Contains(std::string_view key);
/// Empty when the catalogue has no such key.
Ref<Asset> LoadKey(std::string_view key);
/// Takes a `LoadKey` back. With the last request for it a file's asset is gone, and all that is described inside of it;
/// what other assets refer to stays.
void Release(const Asset& asset);

/// The assets of that path below the root, whatever their endings: "Icons/coin".
std::vector<Ref<Asset>> LoadAll(std::string_view path);

/// Empty when there is none of that class.
template <class T>
Ref<T> TryLoad(std::string_view path) {
    for (const auto& asset : LoadAll(path)) {
        if (auto found = asset.template As<T>()) return found;
    }
    return {};
}
/// Throws when there is none of that class.
template <class T>
Ref<T> Load(std::string_view path) {
    if (auto found = TryLoad<T>(path)) return found;
    throw MissingAssetError(NameOf<T>(), path);
}

/// Settings from "Resources/", by name without ending: "Orvex/CoreSettings". Empty when missing.
Ref<Asset> LoadResource(std::string_view name);

/// Everything that has been loaded, also what was described inside of other files.
std::vector<Ref<Asset>> AllLoaded();

/// How files of an ending become assets. The reader gets the file's place and its key.
using Reader = Own<Asset> (*)(const std::filesystem::path& file, const std::string& key);
void AddReader(std::string ending, Reader reader);

// What references in files mean: the assets of a path, and what templates are made of; or an asset that is described
// right where it is referred to.
std::vector<Object*> Resolve(std::string_view reference);
Object* MakeHere(const JsonValue& value, const FieldPlace& place);

/// Forgets everything: the end of a program's run.
void Clear();

}  // namespace Assets

}  // namespace Engine
