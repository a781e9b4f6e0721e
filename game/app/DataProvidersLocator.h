#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"
#include "engine/values/NameOf.h"
#include "framework/core/SingletonInstance.h"

#include <string_view>
#include <vector>

namespace DataProviders {

/// Loads one of the game's configurations and answers questions about it.
class IDataProvider {
public:
    virtual ~IDataProvider() = default;
    virtual Engine::Task<> InitializeAsync() = 0;
};

/// The registry of the configuration providers, found by class or interface. It never changes.
class DataProvidersLocator final : public Engine::Object, public Orvex::Core::SingletonOf<DataProvidersLocator> {
public:
    DataProvidersLocator();

    bool IsInitialized() const { return isInitialized; }
    /// Loads all configurations together.
    Engine::Task<> InitializeAsync();

    /// Throws when there is none.
    template <class T>
    Engine::Ref<T> Get() const {
        if (auto found = TryGet<T>()) return found;
        RaiseMissing(Engine::NameOf<T>());
    }
    template <class T>
    Engine::Ref<T> TryGet() const {
        for (const auto& provider : dataProviders) {
            if (auto* found = dynamic_cast<T*>(provider.Get())) return found;
        }
        return {};
    }

private:
    [[noreturn]] static void RaiseMissing(std::string_view type);

    std::vector<Engine::Own<IDataProvider>> dataProviders;
    bool isInitialized = false;
};

}  // namespace DataProviders
