// Loading scenes from files; the rest of `Scenes` is in Scene.cpp.
#include "engine/assets/Assets.h"
#include "engine/fields/FieldPlace.h"
#include "engine/fields/JsonDocument.h"
#include "engine/scene/ObjectReader.h"
#include "engine/scene/Scene.h"

namespace Engine {
namespace {

std::string KeyOf(std::string_view scene) { return std::string(Assets::Root) + std::string(scene) + ".stelar"; }

}  // namespace

bool Scenes::Exists(std::string_view name) { return Assets::Contains(KeyOf(name)); }

Task<Ref<Scene>> Scenes::LoadAsync(std::string name) {
    const auto key = KeyOf(name);
    if (!Assets::Contains(key)) throw MissingAssetError("scene", name);
    const auto json = ReadJson(Assets::ContentFolder() / key, key);
    auto objects = ObjectReader(key).ReadScene(json.Root());
    const auto scene = Create(name.substr(name.rfind('/') + 1));
    scene->Adopt(std::move(objects));
    co_return scene;
}

}  // namespace Engine
