#pragma once

#include "engine/words/LocalizedString.h"
#include "ui/bank/StandardOfferItem.h"
#include "ui/bank/UIOfferChestIcon.h"
#include "ui/deck/UICardInfo.h"
#include "ui/kit/UIBadgeView.h"

namespace UI {

/// An offer on one of the shop's shelves. Cards and chests look as they do elsewhere; an offer that isn't available now
/// is disabled and says why.
class OfferItem : public StandardOfferItem {
public:
    /// Updates a video offer: free, ready to be watched, or the time until it is available again.
    void SetupAdsOffer();

protected:
    void Setup() override;
    void ShowPayout(const PayoutData& payout) override;
    void ShowVideo(BaseAdsOfferConfig&) override { SetupAdsOffer(); }
    void SetPrice(std::string label, Picture icon = {}) override;

    virtual std::string GetAdsOfferLabel(const BaseAdsOfferConfig& offer) const;
    static bool IsAvailable(const BaseAdsOfferConfig& offer);

private:
    void ShowPicture(const Orvex::Wallet::ValuableId& id);

    Engine::OptionalRef<Engine::Text> titleLabel;
    Engine::OptionalRef<Engine::GameObject> soldOutIcon;
    Engine::OptionalRef<Engine::GameObject> videoIcon;
    Engine::OptionalRef<UIBadgeView> badge;
    Engine::OptionalRef<UIOfferChestIcon> chestIcon;
    Engine::OptionalRef<UICardInfo> spellIcon;
    Engine::OptionalRef<UICardInfo> equipIcon;
    Engine::LocalizedString adsFreeText;
    Engine::LocalizedString adsWatchText;

    BOOST_DESCRIBE_CLASS(
        OfferItem, (StandardOfferItem), (), (),
        (titleLabel, soldOutIcon, videoIcon, badge, chestIcon, spellIcon, equipIcon, adsFreeText, adsWatchText))
};

/// The bag that is filled by watching videos.
class AdvertisementPack final : public OfferItem {
public:
    void UpdateProgress(int current, int max);

private:
    Engine::Ref<Engine::Image> progress;
    Engine::Ref<Engine::Text> progressLabel;

    BOOST_DESCRIBE_CLASS(AdvertisementPack, (OfferItem), (), (), (progress, progressLabel))
};

/// Replaces today's daily offers with others.
class DailyRefresh final : public OfferItem {
    std::string GetAdsOfferLabel(const BaseAdsOfferConfig& offer) const override;

    Engine::LocalizedString buttonText;

    BOOST_DESCRIBE_CLASS(DailyRefresh, (OfferItem), (), (), (buttonText))
};

}  // namespace UI
