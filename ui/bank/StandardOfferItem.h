#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "services/bank/OfferConfigs.h"

#include <string>

namespace UI {

/// Shows what an offer contains and what it costs.
class StandardOfferItem : public Orvex::Bank::BaseOfferItem {
protected:
    using PayoutData = Orvex::Bank::PayoutData;
    using BaseAdsOfferConfig = Orvex::Bank::BaseAdsOfferConfig;
    using Picture = Engine::Ref<Engine::Sprite>;

    void Setup() override;
    /// Called for the first payout only.
    virtual void ShowPayout(const PayoutData& payout);
    virtual void ShowVideo(BaseAdsOfferConfig& offer);
    /// Prices with and without an icon have labels of their own.
    virtual void SetPrice(std::string label, Picture icon = {});

    Engine::OptionalRef<Engine::Text> quantityLabel;
    Engine::OptionalRef<Engine::Image> icon;

private:
    void ShowPrice();

    Engine::OptionalRef<Engine::Text> simplePriceLabel;
    Engine::OptionalRef<Engine::Text> iconPriceLabel;
    Engine::OptionalRef<Engine::Image> priceIcon;

    BOOST_DESCRIBE_CLASS(
        StandardOfferItem, (Orvex::Bank::BaseOfferItem), (), (quantityLabel, icon),
        (simplePriceLabel, iconPriceLabel, priceIcon))
};

}  // namespace UI
