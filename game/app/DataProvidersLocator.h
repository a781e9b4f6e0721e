#pragma once

#include "engine/objects/Own.h"
#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"
#include "framework/core/SingletonInstance.h"
#include "game/app/Locator.h"

namespace DataProviders {

/// Loads one of the game's configurations and answers questions about it.
class IDataProvider {
public:
    virtual ~IDataProvider() = default;
    virtual Engine::Task<> InitializeAsync() = 0;
};

/// The registry of the configuration providers, found by class or interface. Its members never change.
class DataProvidersLocator final : public Engine::Object,
                                   public Tessaril::Locator<IDataProvider>,
                                   public Orvex::Core::SingletonOf<DataProvidersLocator> {
public:
    DataProvidersLocator();

    bool IsInitialized() const { return isInitialized; }
    /// Loads all configurations together.
    Engine::Task<> InitializeAsync();

private:
    bool isInitialized = false;
};

/// The usual way to a configuration: `DataProviders::Get<DataProviders::ArenasDataProvider>()`.
template <class T>
Engine::Ref<T> Get() {
    return DataProvidersLocator::Singleton()->Get<T>();
}

}  // namespace DataProviders
