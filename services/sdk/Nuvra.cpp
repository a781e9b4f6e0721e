#include "services/sdk/Nuvra.h"

#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "services/sdk/Journal.h"

namespace Outside {
namespace {

class LocalNuvra final : public Nuvra {
public:
    void Initialize(const NuvraServiceParams&, const ExternalSettings&) override { isInitialized = true; }
    bool IsInitialized() const override { return isInitialized; }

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
    void SetDelegate(Engine::Ref<INuvraAppsFlyerDelegate> receiver) override { TellAsync(receiver).Forget(); }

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
    static void Write(Engine::JsonWriter& json, const Engine::Decimal& value) { json.Plain(value.ToString()); }
    static void Write(Engine::JsonWriter& json, const auto& value) { json.Value(value); }

    /// Nobody advertises the game yet, so that all players find it by themselves.
    static Engine::Task<> TellAsync(Engine::Ref<INuvraAppsFlyerDelegate> receiver) {
        co_await Engine::NextFrame();
        if (receiver) receiver->OnConversionDataSuccess({{"af_status", "Organic"}});
    }

    bool isInitialized = false;
};

}  // namespace

std::string NuvraAppsFlyerParams::ToString() const {
    return Engine::Format("AppId={0}, WaitForCustomerUserId={1}, Debug={2}", AppId, WaitForCustomerUserId, Debug);
}

std::unique_ptr<Nuvra> Nuvra::MakeLocal() { return std::make_unique<LocalNuvra>(); }

}  // namespace Outside
