#include "services/adapters/IAdapter.h"

#include "framework/core/Trace.h"

namespace Orvex::Adapters {

namespace Trace = Core::Logging::Trace;

Engine::Task<> WaitForAdapterAsync(
    std::string tag, std::string adapterName, Engine::Ref<IAdapter> adapter, Engine::CancellationToken token) {
    if (!adapter) {
        const auto message = "Initialization is failed: " + adapterName + " was not registered";
        Trace::Fatal(tag, message);
        throw AdapterIsNotRegisteredException(message);
    }
    if (adapter->IsInitialized()) co_return;
    Trace::Debug(tag, "Wait \"" + adapterName + "\" initialization.");
    co_await Core::WaitInitializationAsync(adapter, token);
}

}  // namespace Orvex::Adapters
