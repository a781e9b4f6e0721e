#pragma once

#include "engine/objects/Own.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <concepts>
#include <memory>
#include <vector>

namespace Orvex::PersistentData {

/// Holds the one provider of each saved record, and what they read and write with.
class PersistentDataManager final : public Core::InitializableInstance,
                                    public Core::SingletonOf<PersistentDataManager> {
public:
    /// What is none becomes indented JSON, files and the default names.
    void Initialize(
        std::unique_ptr<const IDataSerializer> serializer, std::unique_ptr<IDataStorage> storage,
        std::unique_ptr<const IDataNameResolver> nameResolver);

    /// The provider of that class, made on the first call. It loads nothing by itself.
    template <std::derived_from<RecordProvider> Provider>
    Engine::Ref<Provider> ResolveProvider() {
        Core::ThrowAnExceptionIfNotInitialized(*this);
        for (const auto& provider : providers) {
            const RecordProvider& held = *provider;
            if (typeid(held) == typeid(Provider)) return static_cast<Provider*>(provider.Get());
        }
        return static_cast<Provider*>(providers.emplace_back(Engine::Make<Provider>()).Get());
    }
    /// In the order in which they were first asked for.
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

/// Gives an owner its record's provider at once, and ends when the record is loaded. For those that can go on without
/// it: one that can't be understood is logged, and its defaults take its place.
template <std::derived_from<RecordProvider> Provider>
Engine::Task<> LoadOrResetAsync(Engine::Ref<Provider>& provider) {
    provider = PersistentDataManager::Singleton()->ResolveProvider<Provider>();
    return Detail::LoadOrResetAsync(provider);
}
/// The same for small records without which their owner can't even be made: loaded when this returns.
template <std::derived_from<RecordProvider> Provider>
void LoadOrReset(Engine::Ref<Provider>& provider) {
    provider = PersistentDataManager::Singleton()->ResolveProvider<Provider>();
    Detail::LoadOrReset(*provider);
}

}  // namespace Orvex::PersistentData
