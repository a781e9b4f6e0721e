/*
 * Stands in for the publisher's services by writing user ids, events and purchases to the journal
 * as JSON. Initialize only stores its settings, which the integration check later lists together
 * with the state of the neighbouring services. The check and the attribution answer run as static
 * tasks that carry their own data, so they don't depend on this object while they wait.
 */
#include "services/sdk/Nuvra.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "services/sdk/Firebase.h"
#include "services/sdk/IronSource.h"
#include "services/sdk/Journal.h"
#include "services/sdk/NuvraNotificationCenter.h"
#include "services/sdk/Stelar.h"

namespace Sdk {
namespace {

class LocalNuvra final : public Nuvra {
public:
    void Initialize(const NuvraServiceParams&, const ExternalSettings& settings) override {
        isInitialized = true;
        // Copies the list but shares the settings objects in it. A second call replaces the
        // earlier list.
        externalSettings = settings;
    }
    bool IsInitialized() const override { return isInitialized; }
    void SetUserId(const std::string& id) override { Journal::WriteUserId("nuvra", id); }

    // Not a coroutine itself: it reads the members now and hands the finished text to a static
    // one, which stays valid if the service is replaced during the wait.
    Engine::Task<NuvraIntegrationCheckResult> CheckIntegrationAsync() override {
        std::string report = Engine::Format("Nuvra: {0}\n", isInitialized ? "Initialized" : "Uninitialized");
        for (const auto& each : externalSettings) report += each->TypeName() + ": Initialized\n";
        return CheckOthersAsync(std::move(report));
    }

    void TrackEvent(const std::string& name, const Orvex::Analytics::AnalyticsParams& parameters) override {
        Journal::Write("nuvra", [&](auto& json) {
            json.Key("event");
            json.Value(name);
            json.Key("parameters");
            json.BeginObject();
            for (const auto& [key, value] : parameters) {
                json.Key(key);
                std::visit([&](const auto& content) { Write(json, content); }, value.Get());
            }
            json.EndObject();
        });
    }
    // The delegate isn't stored. Each call sends one answer of its own, a frame later.
    void SetDelegate(Engine::Ref<INuvraAppsFlyerDelegate> delegate) override {
        SendAttributionAsync(delegate).Forget();
    }

    void AddPurchase(const Store::Product& product) override {
        Journal::Write("nuvra", [&](auto& json) {
            json.Key("purchase");
            json.Value(product.definition.id);
            json.Key("price");
            Write(json, product.localizedPrice);
            json.Key("currency");
            json.Value(product.isoCurrencyCode);
        });
    }

private:
    static void Write(Engine::JsonWriter& json, std::monostate) { json.Null(); }
    // Puts the decimal's own digits into the JSON unquoted, so a price of 4.99 stays a number. As
    // a non-template it is preferred to the generic overload below, and so is the one for an empty
    // value, which becomes null.
    static void Write(Engine::JsonWriter& json, const Engine::Decimal& value) { json.RawValue(value.ToString()); }
    static void Write(Engine::JsonWriter& json, const auto& value) { json.Value(value); }

    static Engine::Task<NuvraIntegrationCheckResult> CheckOthersAsync(std::string report) {
        // Read before the wait, whereas the notification and Stelar states are read after Firebase
        // has answered.
        const bool hasVideo = IronSource::Instance().IsRewardedVideoAvailable();
        const auto firebase = co_await Firebase::Instance().CheckAndFixDependenciesAsync();
        const bool canRemind = NuvraNotificationCenter::Instance().IsNuvraNotificationsEnabled();
        report += Engine::Format(
            "NuvraNotificationCenter: {0}\nStelar: {1}\nIronSource: {2}\nFirebase: {3}\n",
            canRemind ? "Enabled" : "Disabled", Stelar::Instance().State(), hasVideo ? "Video available" : "No video",
            firebase);
        // The status is Passed whatever the states are; they show in the text alone.
        co_return {NuvraIntegrationCheckStatus::Passed, std::move(report)};
    }

    /// The game isn't advertised yet, so every player counts as organic.
    static Engine::Task<> SendAttributionAsync(Engine::Ref<INuvraAppsFlyerDelegate> delegate) {
        co_await Engine::NextFrame();
        // Tested after the wait, because the delegate may have gone in the meantime.
        if (delegate) delegate->OnConversionDataSuccess({{"af_status", "Organic"}});
    }

    bool isInitialized = false;
    ExternalSettings externalSettings;
};

}  // namespace

std::string NuvraAppsFlyerParams::ToString() const {
    // DevKey is left out, since this text is meant for the log.
    return Engine::Format("AppId={0}, WaitForCustomerUserId={1}, Debug={2}", AppId, WaitForCustomerUserId, Debug);
}

std::unique_ptr<Nuvra> Nuvra::MakeLocal() { return std::make_unique<LocalNuvra>(); }

}  // namespace Sdk
