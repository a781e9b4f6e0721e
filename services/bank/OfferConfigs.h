#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "services/bank/BaseOfferItem.h"
#include "services/bank/PayoutData.h"
#include "services/purchasing/StoreIapId.h"

#include <string>
#include <vector>

namespace Orvex::Bank {

/// Something that the shop offers. Its asset's name is its id, also for videos and reports.
class BaseOfferConfig : public Engine::Asset {
public:
    Engine::Ref<Engine::Sprite> Icon() const { return icon; }
    /// How it is shown in the shop.
    Engine::Ref<BaseOfferItem> ItemTemplate() const { return itemTemplate; }

    /// Whether the shop shows it now.
    virtual bool IsEnabled() const { return true; }
    virtual std::vector<PayoutData> Payouts() const = 0;

private:
    Engine::OptionalRef<Engine::Sprite> icon;
    Engine::OptionalRef<BaseOfferItem> itemTemplate;

    BOOST_DESCRIBE_CLASS(BaseOfferConfig, (Engine::Asset), (), (), (icon, itemTemplate))
};

/// Is bought in the store, for money.
class BasePurchasingOfferConfig : public BaseOfferConfig {
public:
    const Purchasing::StoreIapId& StoreIapId() const { return storeIapId; }
    // What reports call it.
    const std::string& ProductId() const { return productId; }
    const std::string& ProductType() const { return productType; }

private:
    Purchasing::StoreIapId storeIapId;
    std::string productId;
    std::string productType;

    BOOST_DESCRIBE_CLASS(BasePurchasingOfferConfig, (BaseOfferConfig), (), (), (storeIapId, productId, productType))
};

/// Is paid for by watching a video, or by nothing at all while it is free.
class BaseAdsOfferConfig : public BaseOfferConfig {
public:
    /// Once a day.
    bool CanBeFree() const { return canBeFree; }
    /// How long it rests after each use.
    int RestartTimeMinutes() const { return restartTimeMinutes; }

    /// Whether a click now costs no video. Whoever shows the offer keeps this up to date.
    bool IsFree() const { return isFree; }
    void SetIsFree(bool value) { isFree = value; }

private:
    bool canBeFree = false;
    int restartTimeMinutes = 60;

    bool isFree = false;

    BOOST_DESCRIBE_CLASS(BaseAdsOfferConfig, (BaseOfferConfig), (), (), (canBeFree, restartTimeMinutes))
};

/// Is paid for with something that the wallet counts.
class BaseValuableOfferConfig : public BaseOfferConfig {
public:
    virtual Wallet::ValuableId ValuableId() const = 0;
    virtual int ValuableQuantity() const = 0;

private:
    BOOST_DESCRIBE_CLASS(BaseValuableOfferConfig, (BaseOfferConfig), (), (), ())
};

}  // namespace Orvex::Bank
