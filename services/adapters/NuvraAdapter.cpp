#include "services/adapters/NuvraAdapter.h"

#include "framework/core/Trace.h"

#include <utility>

namespace Orvex::Adapters::Nuvra {

namespace Trace = Core::Logging::Trace;
using Core::Logging::LogLevel;

Engine::Task<> NuvraAdapter::InitializeAsync(Engine::CancellationToken) {
    return Initialize("NuvraAdapter", &StartServices);
}

Engine::Task<> NuvraAdapter::StartServices() {
    const auto settings = NuvraAdapterSettings::Singleton();
    if (!settings)
        throw Core::InitializationFailedException("NuvraAdapter: the settings \"NuvraAdapterSettings\" are missing.");
    Sdk::NuvraServiceParams parameters{.AppId = settings->AppId(), .AppSecret = settings->AppSecret()};
    parameters.AndroidExtraOptions.DeferredPushStart = true;
    parameters.Debug = settings->Debug();
    auto& services = Sdk::Nuvra::Instance();
    services.Initialize(parameters, ExternalSDKParams);
    if (!services.IsInitialized()) {
        throw Core::InitializationFailedException("NuvraAdapter: NuvraService.Instance.IsInitialized() is false.");
    }
    return {};
}

void NuvraAdapter::AddExternalSettings(std::shared_ptr<const Sdk::NuvraExternalSDKSettings> settings) {
    if (Trace::IsLevelEnabled(LogLevel::Verbose)) {
        Trace::Verbose("NuvraAdapter", "Add external settings: " + settings->ToString());
    } else {
        Trace::Debug("NuvraAdapter", "Add external settings: " + settings->TypeName());
    }
    ExternalSDKParams.push_back(std::move(settings));
}

}  // namespace Orvex::Adapters::Nuvra
