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

/// Loads assets by their path below the root, including the extension: "Ui/logo.svg".
///
/// Loading waits until the asset manager is initialised. It returns null if the catalogue has no such asset, or one of
/// another type; otherwise all callers share the same object. "Cards.asset[frost]" is the asset named "frost" inside
/// that file.
class AssetLoader final : public Engine::Object, public Core::SingletonOf<AssetLoader>, public IDisposable {
public:
    /// Loads an asset or, if `T` is a component class, that component of a template.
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
        return LoadObjectAsync<T>(key + ConfigExtension);
    }
    template <class T = Engine::Template>
    Engine::Task<Engine::Ref<T>> LoadTemplateAsync(std::string key) {
        return LoadObjectAsync<T>(key + TemplateExtension);
    }

    /// Instantiates a template in the active scene.
    Engine::Task<Engine::Ref<Engine::GameObject>> InstantiateAsync(std::string key);
    template <std::derived_from<Engine::Component> T>
    Engine::Task<Engine::Ref<T>> InstantiateAsync(std::string key) {
        const auto source = co_await LoadTemplateAsync<T>(key);
        co_return source ? Engine::Copy(source) : Engine::Ref<T>();
    }

    /// Releases everything this loader has loaded. Assets that nobody else has loaded are destroyed, even if there are
    /// still references to them.
    void UnloadAll();
    Engine::Task<> UnloadAllAsync();
    void Dispose() override { UnloadAll(); }

    bool ContainsObject(std::string_view key) const;
    bool ContainsConfigAsset(std::string_view key) const { return ContainsObject(std::string(key) + ConfigExtension); }
    bool ContainsTemplate(std::string_view key) const { return ContainsObject(std::string(key) + TemplateExtension); }
    // The same, but these first wait until the asset manager is initialised.
    Engine::Task<bool> ContainsObjectAsync(std::string key);
    Engine::Task<bool> ContainsConfigAssetAsync(std::string key) { return ContainsObjectAsync(key + ConfigExtension); }
    Engine::Task<bool> ContainsTemplateAsync(std::string key) { return ContainsObjectAsync(key + TemplateExtension); }

private:
    static constexpr const char* ConfigExtension = ".asset";
    static constexpr const char* TemplateExtension = ".template";

    Engine::Task<Engine::Ref<Engine::Asset>> LoadAssetAsync(std::string key);

    std::map<std::string, Engine::Ref<Engine::Asset>> handles;
};

}  // namespace Orvex::AssetManagement
