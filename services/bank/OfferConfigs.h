#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "services/bank/BaseOfferItem.h"
#include "services/bank/PayoutData.h"
#include "services/purchasing/StoreIapId.h"

#include <string>
#include <vector>

namespace Orvex::Bank {

/// An offer in the shop. Its asset's name is its id, also used for videos and in analytics.
class BaseOfferConfig : public Engine::Asset {
public:
    Engine::Ref<Engine::Sprite> Icon() const { return icon; }
    /// The template of its view in the shop.
    Engine::Ref<BaseOfferItem> ItemTemplate() const { return itemTemplate; }

    /// Whether the shop shows the offer at present.
    virtual bool IsEnabled() const { return true; }
    virtual std::vector<PayoutData> Payouts() const = 0;

private:
    Engine::OptionalRef<Engine::Sprite> icon;
    Engine::OptionalRef<BaseOfferItem> itemTemplate;

    BOOST_DESCRIBE_CLASS(BaseOfferConfig, (Engine::Asset), (), (), (icon, itemTemplate))
};

/// An offer that is bought in the store, for real money.
class BasePurchasingOfferConfig : public BaseOfferConfig {
public:
    const Purchasing::StoreIapId& StoreIapId() const { return storeIapId; }
    // Names for analytics.
    const std::string& ProductId() const { return productId; }
    const std::string& ProductType() const { return productType; }

private:
    Purchasing::StoreIapId storeIapId;
    std::string productId;
    std::string productType;

    BOOST_DESCRIBE_CLASS(BasePurchasingOfferConfig, (BaseOfferConfig), (), (), (storeIapId, productId, productType))
};

/// An offer that is paid for by watching a video, and is free at times.
class BaseAdsOfferConfig : public BaseOfferConfig {
public:
    /// Whether the offer is free once a day.
    bool CanBeFree() const { return canBeFree; }
    /// Minutes until the offer is available again after each use.
    int RestartTimeMinutes() const { return restartTimeMinutes; }

    /// Whether the offer is free right now. The screen that shows it keeps this up to date.
    bool IsFree() const { return isFree; }
    void SetIsFree(bool value) { isFree = value; }

private:
    bool canBeFree = false;
    int restartTimeMinutes = 60;

    bool isFree = false;

    BOOST_DESCRIBE_CLASS(BaseAdsOfferConfig, (BaseOfferConfig), (), (), (canBeFree, restartTimeMinutes))
};

/// An offer that is paid for with valuables from the wallet.
class BaseValuableOfferConfig : public BaseOfferConfig {
public:
    virtual Wallet::ValuableId ValuableId() const = 0;
    virtual int ValuableQuantity() const = 0;

private:
    BOOST_DESCRIBE_CLASS(BaseValuableOfferConfig, (BaseOfferConfig), (), (), ())
};

}  // namespace Orvex::Bank
