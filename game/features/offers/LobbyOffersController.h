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

/// The temporary offers in the lobby. The price and contents for the player are settled once for each run of an offer
/// and forgotten when it ends. Buying an offer ends it.
class LobbyOffersController final : public Engine::Object,
                                    public ::Controllers::IController,
                                    public ::Controllers::IStartableController,
                                    public Orvex::IDisposable {
public:
    using Offer = Configs::Offers::LobbyOfferConfig;
    using Group = Configs::Offers::LobbyOfferGroupConfig;
    /// The key of the offer's id in the payload of a purchase.
    static constexpr const char* ConfigIdKey = "ConfigId";

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override { disposables.Dispose(); }

    std::vector<Engine::Ref<Offer>> GetRunningOffers() const;
    static bool IsRunning(const Offer& offer);
    /// The remaining time of the offer; zero if it isn't running.
    static Engine::TimeSpan GetOfferElapsedTime(const Offer& offer);

    bool IsOfferShown(const Offer& offer) const;
    /// Records that the offer's window was shown, so that it doesn't open by itself again.
    void MakeOfferShown(const Offer& offer);

    /// Returns the group that applies to the player; null if the offer has no groups.
    Engine::Ref<Group> GetOfferGroupConfig(const Offer& offer);
    std::vector<Orvex::Wallet::Payout> GetCachedPayouts(const Offer& offer, const Group& group);

private:
    static Configs::Chests::ChestRewards DrawRewards(const Group& group);
    void OnLiveOpsChanged();
    void OnPurchased(const Orvex::Purchasing::PurchaseSuccessEvent& event);

    Engine::Ref<Persistent::LobbyOffersPersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
