#pragma once

#include "engine/objects/Signal.h"
#include "framework/core/SingletonInstance.h"
#include "services/TypeRegistry.h"
#include "services/adapters/IAdapter.h"

namespace Orvex::Adapters {

/// Holds the adapters, one of each class.
class AdaptersService final : public Engine::Object, public Core::SingletonOf<AdaptersService> {
public:
    /// Creates the adapter; the caller has to initialise it.
    template <class T>
    Engine::Ref<T> RegisterAdapter() {
        const auto added = adapters.Add<T, AdapterAlreadyRegisteredException>("AdaptersService", "Adapter");
        adapterRegistered(added);
        return added;
    }
    template <class T>
    Engine::Task<Engine::Ref<T>> InitializeAdapterAsync() {
        const auto added = RegisterAdapter<T>();
        co_await added->InitializeAsync();
        co_return added;
    }

    /// Null if there is none.
    template <class T>
    Engine::Ref<T> GetAdapter() const {
        return adapters.Find<T>();
    }
    template <class T>
    bool IsAdapterRegistered() const {
        return static_cast<bool>(GetAdapter<T>());
    }
    const auto& Adapters() const { return adapters.All(); }
    Engine::Signal<Engine::Ref<IAdapter>>& AdapterRegistered() { return adapterRegistered; }

private:
    TypeRegistry<IAdapter> adapters;
    Engine::Signal<Engine::Ref<IAdapter>> adapterRegistered;
};

}  // namespace Orvex::Adapters
