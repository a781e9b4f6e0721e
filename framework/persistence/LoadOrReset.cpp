#include "framework/persistence/LoadOrReset.h"

#include "framework/core/Trace.h"

#include <exception>

namespace Orvex::PersistentData {

Engine::Task<> LoadOrResetAsync(Engine::Ref<RecordProvider> provider) {
    try {
        co_await provider->LoadAsync();
    } catch (const std::exception& failure) {
        Core::Logging::Trace::LogException(failure);
        provider->ResetData();
    }
}

}  // namespace Orvex::PersistentData
