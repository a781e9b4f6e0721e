#pragma once

#include "engine/objects/Own.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <concepts>
#include <memory>
#include <vector>

namespace Orvex::PersistentData {

/// Holds the provider of each saved record, and the serialiser, storage and name resolver that they use by default.
class PersistentDataManager final : public Core::InitializableInstance,
                                    public Core::SingletonOf<PersistentDataManager> {
public:
    /// Null arguments are replaced by indented JSON, files and the default names.
    void Initialize(
        std::unique_ptr<const IDataSerializer> serializer, std::unique_ptr<IDataStorage> storage,
        std::unique_ptr<const IDataNameResolver> nameResolver);

    /// Returns the provider of that class, which is created on the first call. Doesn't load the record.
    template <std::derived_from<RecordProvider> Provider>
    Engine::Ref<Provider> ResolveProvider() {
        Core::ThrowAnExceptionIfNotInitialized(*this);
        for (const auto& provider : providers) {
            const RecordProvider& existing = *provider;
            if (typeid(existing) == typeid(Provider)) return static_cast<Provider*>(provider.Get());
        }
        return static_cast<Provider*>(providers.emplace_back(Engine::Make<Provider>()).Get());
    }
    /// In the order of creation.
    const std::vector<Engine::Own<RecordProvider>>& Providers() const { return providers; }

    const IDataSerializer& Serializer() const { return *serializer; }
    IDataStorage& Storage() const { return *storage; }
    const IDataNameResolver& NameResolver() const { return *nameResolver; }

private:
    std::unique_ptr<const IDataSerializer> serializer;
    std::unique_ptr<IDataStorage> storage;
    std::unique_ptr<const IDataNameResolver> nameResolver;
    std::vector<Engine::Own<RecordProvider>> providers;
};

namespace Detail {
Engine::Task<> LoadOrResetAsync(Engine::Ref<RecordProvider> provider);
void LoadOrReset(RecordProvider& provider);
}  // namespace Detail

/// Sets `provider` immediately, and completes when its record is loaded. For callers that can go on with default
/// values: a record that can't be parsed is logged and reset.
template <std::derived_from<RecordProvider> Provider>
Engine::Task<> LoadOrResetAsync(Engine::Ref<Provider>& provider) {
    provider = PersistentDataManager::Singleton()->ResolveProvider<Provider>();
    return Detail::LoadOrResetAsync(provider);
}
/// The synchronous version, for small records that are needed in a constructor.
template <std::derived_from<RecordProvider> Provider>
void LoadOrReset(Engine::Ref<Provider>& provider) {
    provider = PersistentDataManager::Singleton()->ResolveProvider<Provider>();
    Detail::LoadOrReset(*provider);
}

}  // namespace Orvex::PersistentData
