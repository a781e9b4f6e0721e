#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"
#include "services/analytics/AnalyticsParams.h"
#include "services/sdk/ReplaceableInstance.h"
#include "services/sdk/Store.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

#include <boost/describe/enum.hpp>

namespace Sdk {

/// The start-up parameters of the publisher's services.
struct NuvraServiceParams {
    enum class AndroidPlatform { Android = 1 };
    struct AndroidOptions {
        AndroidPlatform Platform = AndroidPlatform::Android;
        bool DeferredPushStart = false;
    };

    std::string AppId;
    std::string AppSecret;
    AndroidOptions AndroidExtraOptions;
    bool Debug = false;
};

/// The settings of another SDK that starts together with the publisher's services.
class NuvraExternalSDKSettings {
public:
    virtual ~NuvraExternalSDKSettings() = default;
    /// For the log, so it must leave out secrets.
    virtual std::string ToString() const = 0;
    virtual std::string TypeName() const = 0;
};

class NuvraAppsFlyerParams final : public NuvraExternalSDKSettings {
public:
    NuvraAppsFlyerParams(std::string devKey, std::string appId) : DevKey(std::move(devKey)), AppId(std::move(appId)) {}

    std::string ToString() const override;
    std::string TypeName() const override { return "NuvraAppsFlyerParams"; }

    std::string DevKey;
    std::string AppId;
    bool WaitForCustomerUserId = false;
    bool Debug = false;
};

/// Receives attribution data, which tells where the player came from.
class INuvraAppsFlyerDelegate {
public:
    using Data = std::map<std::string, Orvex::Analytics::AnalyticsValue>;

    virtual ~INuvraAppsFlyerDelegate() = default;
    virtual void OnConversionDataSuccess(const Data& data) = 0;
    virtual void OnAppOpenAttribution(const Data& data) = 0;
};

enum class NuvraIntegrationCheckStatus { Disabled = 0, Passed = 1, Failed = 2 };
BOOST_DESCRIBE_ENUM(NuvraIntegrationCheckStatus, Disabled, Passed, Failed)

struct NuvraIntegrationCheckResult {
    NuvraIntegrationCheckStatus CheckStatus = NuvraIntegrationCheckStatus::Disabled;
    std::string CheckResult;
};

class Nuvra : public ReplaceableInstance<Nuvra> {
public:
    using ExternalSettings = std::vector<std::shared_ptr<const NuvraExternalSDKSettings>>;

    virtual ~Nuvra() = default;
    virtual void Initialize(const NuvraServiceParams& parameters, const ExternalSettings& settings) = 0;
    virtual bool IsInitialized() const = 0;
    /// Checks whether all services are integrated correctly, and reports on each.
    virtual Engine::Task<NuvraIntegrationCheckResult> CheckIntegrationAsync() = 0;
    virtual void SetUserId(const std::string& id) = 0;

    // Attribution: which campaign a player came from.
    virtual void TrackEvent(const std::string& name, const Orvex::Analytics::AnalyticsParams& parameters) = 0;
    virtual void SetDelegate(Engine::Ref<INuvraAppsFlyerDelegate> delegate) = 0;

    // The publisher's metrics.
    virtual void AddPurchase(const Store::Product& product) = 0;

    static std::unique_ptr<Nuvra> MakeLocal();
};

}  // namespace Sdk
