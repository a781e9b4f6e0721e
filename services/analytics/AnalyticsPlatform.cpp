#include "services/analytics/AnalyticsPlatform.h"

#include "framework/core/Trace.h"

namespace Orvex::Analytics {

namespace Trace = Core::Logging::Trace;

Engine::Task<> AnalyticsPlatform::StartAsync(
    std::string tag, std::string adapterName, Engine::Ref<Adapters::IAdapter> adapter, Engine::CancellationToken token,
    std::function<void()> connect) {
    Trace::Debug(tag, "Initialize...");
    Core::ThrowAnExceptionIfNotReadyToInitialize(*this);
    ChangeState(Core::InitializationState::Initializing);
    try {
        co_await Adapters::WaitForAdapterAsync(tag, adapterName, adapter, token);
        if (connect) connect();
    } catch (...) {
        if (Exists()) ChangeState(Core::InitializationState::Failed);
        throw;
    }
    Trace::Debug(tag, "Initialized.");
    ChangeState(Core::InitializationState::Initialized);
}

Engine::Task<> AnalyticsPlatform::CallAsync(std::function<void()> call) {
    if (!IsInitialized()) co_await Core::WaitInitializationAsync(Engine::Ref<Core::IInitializableInstance>(this));
    call();
}

}  // namespace Orvex::Analytics
