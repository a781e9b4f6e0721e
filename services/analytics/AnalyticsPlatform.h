#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/adapters/AdaptersService.h"
#include "services/analytics/IAnalyticsPlatform.h"

#include <functional>
#include <string>

namespace Orvex::Analytics {

/// What the platforms have in common: they start once their family's adapter has, and calls wait for that.
class AnalyticsPlatform : public Core::InitializableInstance, public IAnalyticsPlatform {
protected:
    /// `connect` is the platform's own share of the start.
    template <class Adapter>
    Engine::Task<> StartWith(std::string tag, Engine::CancellationToken token, std::function<void()> connect = {}) {
        return StartAsync(
            std::move(tag), std::string(Engine::NameOf<Adapter>()),
            Adapters::AdaptersService::Singleton()->GetAdapter<Adapter>(), token, std::move(connect));
    }

    /// At once when the platform has started; an error of a call goes to the log.
    void WhenStarted(std::function<void()> call) { CallAsync(std::move(call)).Forget(); }

private:
    Engine::Task<> StartAsync(
        std::string tag, std::string adapterName, Engine::Ref<Adapters::IAdapter> adapter,
        Engine::CancellationToken token, std::function<void()> connect);
    Engine::Task<> CallAsync(std::function<void()> call);
};

}  // namespace Orvex::Analytics
