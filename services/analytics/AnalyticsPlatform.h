#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/adapters/AdaptersService.h"
#include "services/analytics/IAnalyticsPlatform.h"

#include <functional>
#include <string>

namespace Orvex::Analytics {

/// Base of the platforms: each starts once its adapter is initialised, and calls wait for that.
class AnalyticsPlatform : public Core::InitializableInstance, public IAnalyticsPlatform {
protected:
    /// Waits for the adapter, then calls `connect`, the platform's own part of the start-up.
    template <class Adapter>
    Engine::Task<> StartWith(std::string tag, Engine::CancellationToken token, std::function<void()> connect = {}) {
        return StartAsync(
            std::move(tag), std::string(Engine::NameOf<Adapter>()),
            Adapters::AdaptersService::Singleton()->GetAdapter<Adapter>(), token, std::move(connect));
    }

    /// Calls `call` at once or, while the platform is starting, afterwards. What it throws is logged.
    void WhenStarted(std::function<void()> call) { CallAsync(std::move(call)).Forget(); }

private:
    Engine::Task<> StartAsync(
        std::string tag, std::string adapterName, Engine::Ref<Adapters::IAdapter> adapter,
        Engine::CancellationToken token, std::function<void()> connect);
    Engine::Task<> CallAsync(std::function<void()> call);
};

}  // namespace Orvex::Analytics
