#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/features/offers/LobbyOffersConfig.h"
#include "game/features/offers/LobbyOffersPersistentData.h"

#include <vector>

namespace Orvex::Purchasing {
struct PurchaseSuccessEvent;
}

namespace Contexts::Kernel::Controllers {

/// What the lobby offers for a while: to whom, at what price, and what is in it. That is settled once for each run of
/// an offer, and forgotten with its end. Who buys it ends it.
class LobbyOffersController final : public Engine::Object,
                                    public ::Controllers::IController,
                                    public ::Controllers::IStartableController,
                                    public Orvex::IDisposable {
public:
    using Offer = Configs::Offers::LobbyOfferConfig;
    using Group = Configs::Offers::LobbyOfferGroupConfig;
    /// In the payload of a purchase, the offer's id.
    static constexpr const char* ConfigIdKey = "ConfigId";

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override { disposables.Dispose(); }

    std::vector<Engine::Ref<Offer>> GetRunningOffers() const;
    static bool IsRunning(const Offer& offer);
    /// How long it still runs; nothing once it is over.
    static Engine::TimeSpan GetOfferElapsedTime(const Offer& offer);

    bool IsOfferShown(const Offer& offer) const;
    /// Its window has been open; it needn't open by itself again.
    void MakeOfferShown(const Offer& offer);

    /// The price for this player. Empty when the offer has none.
    Engine::Ref<Group> GetOfferGroupConfig(const Offer& offer);
    std::vector<Orvex::Wallet::Payout> GetCachedPayouts(const Offer& offer, const Group& group);

private:
    static Configs::Chests::ChestRewards Draw(const Group& group);
    void Update();
    void OnPurchased(const Orvex::Purchasing::PurchaseSuccessEvent& event);

    Engine::Ref<Persistent::LobbyOffersPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
