#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/PackageSettings.h"
#include "services/adapters/IAdapter.h"
#include "services/sdk/Nuvra.h"

#include <memory>
#include <string>

#include <boost/describe/class.hpp>

namespace Orvex::Adapters::Nuvra {

class NuvraAdapterSettings final : public Core::PackageSettings<NuvraAdapterSettings> {
public:
    const std::string& AppId() const { return appId; }
    const std::string& AppSecret() const { return appSecret; }
    bool Debug() const { return debug; }

private:
    std::string appId;
    std::string appSecret;
    bool debug = false;

    BOOST_DESCRIBE_CLASS(NuvraAdapterSettings, (Engine::Asset), (), (), (appId, appSecret, debug))
};

/// Starts the publisher's services and, together with them, the SDKs in the external settings.
class NuvraAdapter final : public Core::InitializableInstance, public IAdapter {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;

    /// Only has an effect before the adapter is initialised.
    static void AddExternalSettings(std::shared_ptr<const Sdk::NuvraExternalSDKSettings> settings);
    static void ClearExternalSettings() { ExternalSDKParams.clear(); }

private:
    static Engine::Task<> StartServices();

    static inline Sdk::Nuvra::ExternalSettings ExternalSDKParams;
};

}  // namespace Orvex::Adapters::Nuvra
