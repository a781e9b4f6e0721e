/*
 * Sets up the components that record providers share, and supplies the non-template half of the
 * load-or-reset helpers. Initialize fills in missing components and calls ResumeLastSave before it
 * reports Initialized. ResolveProvider throws until that state is reached, so no provider from
 * this manager can read a record earlier.
 */
#include "framework/persistence/PersistentDataManager.h"

#include "engine/frame/Log.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "framework/persistence/FileDataStorage.h"
#include "framework/persistence/JsonDataSerializer.h"

#include <utility>

namespace Orvex::PersistentData {
namespace {

namespace Trace = Core::Logging::Trace;
constexpr std::string_view Tag = "PersistentDataManager";

template <class Default, class T>
void SetOrDefault(std::unique_ptr<T>& target, std::unique_ptr<T> value, auto... arguments) {
    target = value ? std::move(value) : std::make_unique<Default>(arguments...);
}

template <class T>
std::string ClassOf(const T& component) {
    // `typeid` on a reference to a polymorphic class gives the class of the object itself, so the
    // trace names the implementation and not the interface.
    return Engine::TypeName(typeid(component));
}

}  // namespace

void PersistentDataManager::Initialize(
    std::unique_ptr<const IDataSerializer> newSerializer, std::unique_ptr<IDataStorage> newStorage,
    std::unique_ptr<const IDataNameResolver> newNameResolver) {
    Core::ThrowAnExceptionIfNotReadyToInitialize(*this);
    ChangeState(Core::InitializationState::Initializing);
    try {
        SetOrDefault<Serialization::JsonDataSerializer>(serializer, std::move(newSerializer), true);
        SetOrDefault<Storage::FileDataStorage>(storage, std::move(newStorage));
        SetOrDefault<DefaultNameResolver>(nameResolver, std::move(newNameResolver));
        Trace::Debug(
            Tag, "Initialize\n    Serializer=" + ClassOf(*serializer) + "\n    Storage=" + ClassOf(*storage) +
                     "\n    NameResolver=" + ClassOf(*nameResolver));
        Storage::FileDataStorage::ResumeLastSave();
        Trace::Debug(Tag, "Initialized.");
        ChangeState(Core::InitializationState::Initialized);
    } catch (const std::exception& failure) {
        // An exception from the block above ends here: the caller learns of the failure from the
        // state, not from a throw.
        ChangeState(Core::InitializationState::Failed);
        Trace::LogException(failure);
    }
}

// Taking the handle by value keeps it in the coroutine's frame during the wait, where a reference
// could dangle. After a parse error the provider's isStoredDamaged is still set, so the reset has
// the old bytes backed up before it writes defaults.
Engine::Task<> Detail::LoadOrResetAsync(Engine::Ref<RecordProvider> provider) {
    try {
        co_await provider->LoadAsync();
    } catch (const std::exception& failure) {
        Trace::LogException(failure);
        provider->ResetData();
    }
}

void Detail::LoadOrReset(RecordProvider& provider) {
    if (!Engine::Log::Guard([&] { provider.Load(); })) provider.ResetData();
}

}  // namespace Orvex::PersistentData
