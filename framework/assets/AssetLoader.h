#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Object.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Task.h"
#include "framework/core/IDisposable.h"
#include "framework/core/SingletonInstance.h"

#include <concepts>
#include <map>
#include <string>
#include <string_view>

namespace Orvex::AssetManagement {

/// Loads content by its path below the root, with its file's ending: "Ui/logo.svg".
///
/// Loading waits for the asset manager; what the catalogue lacks, or holds as another type, is empty. Everybody gets
/// the same asset. "Cards.asset[frost]" is the one that is described under the name "frost" inside of that file.
class AssetLoader final : public Engine::Object, public Core::SingletonOf<AssetLoader>, public IDisposable {
public:
    /// An asset; or, for a class of components, that component of a template.
    template <class T = Engine::Asset>
    Engine::Task<Engine::Ref<T>> LoadObjectAsync(std::string key) {
        const auto asset = co_await LoadAssetAsync(key);
        if constexpr (std::derived_from<T, Engine::Component>) {
            const auto source = asset.template As<Engine::Template>();
            co_return source ? source->Root().template GetComponent<T>() : Engine::Ref<T>();
        } else {
            co_return asset.template As<T>();
        }
    }
    template <class T = Engine::Asset>
    Engine::Task<Engine::Ref<T>> LoadConfigAssetAsync(std::string key) {
        return LoadObjectAsync<T>(key + ConfigEnding);
    }
    template <class T = Engine::Template>
    Engine::Task<Engine::Ref<T>> LoadTemplateAsync(std::string key) {
        return LoadObjectAsync<T>(key + TemplateEnding);
    }

    /// A copy of a template in the active scene.
    Engine::Task<Engine::Ref<Engine::GameObject>> InstantiateAsync(std::string key);
    template <std::derived_from<Engine::Component> T>
    Engine::Task<Engine::Ref<T>> InstantiateAsync(std::string key) {
        const auto source = co_await LoadTemplateAsync<T>(key);
        co_return source ? Engine::Copy(source) : Engine::Ref<T>();
    }

    /// Lets go of all that this loader has loaded. What nobody else has asked for is gone, also for those who still
    /// refer to it.
    void UnloadAll();
    Engine::Task<> UnloadAllAsync();
    void Dispose() override { UnloadAll(); }

    bool ContainsObject(std::string_view key) const;
    bool ContainsConfigAsset(std::string_view key) const { return ContainsObject(std::string(key) + ConfigEnding); }
    bool ContainsTemplate(std::string_view key) const { return ContainsObject(std::string(key) + TemplateEnding); }
    // The same for whoever can't know whether the asset manager is ready yet.
    Engine::Task<bool> ContainsObjectAsync(std::string key);
    Engine::Task<bool> ContainsConfigAssetAsync(std::string key) { return ContainsObjectAsync(key + ConfigEnding); }
    Engine::Task<bool> ContainsTemplateAsync(std::string key) { return ContainsObjectAsync(key + TemplateEnding); }

private:
    static constexpr const char* ConfigEnding = ".asset";
    static constexpr const char* TemplateEnding = ".template";

    Engine::Task<Engine::Ref<Engine::Asset>> LoadAssetAsync(std::string key);

    std::map<std::string, Engine::Ref<Engine::Asset>> handles;
};

}  // namespace Orvex::AssetManagement
