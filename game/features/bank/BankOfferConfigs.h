#pragma once

#include "engine/words/LocalizedString.h"
#include "game/features/bank/BankGroup.h"
#include "game/meta/Currency.h"
#include "game/meta/rewards/ChestContentConfig.h"
#include "services/bank/OfferConfigs.h"

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

/// The shop's offers. Each class stands for a way to pay and a source of the goods.
namespace Configs::Bank {

using Orvex::Bank::PayoutData;
using PayoutList = std::vector<PayoutData>;

/// An offer's section and title.
class IOfferConfig {
public:
    virtual ~IOfferConfig() = default;

    BankGroup Group() const { return group; }
    std::string Title() const;

private:
    BankGroup group = BankGroup::DailyOffer;
    Engine::LocalizedString titleText;

    BOOST_DESCRIBE_CLASS(IOfferConfig, (), (), (), (group, titleText))
};

/// An offer whose goods are drawn at random each day. `DailyOffersController` updates the offer in place, so that all
/// its users see the day's goods.
class IGeneratedDailyOffer {
public:
    virtual ~IGeneratedDailyOffer() = default;

    virtual const std::string& DailyOfferId() const = 0;
    /// The possible kind and quantity of the goods.
    const Chests::RandomChestItem& Item() const { return item; }

    bool IsBought() const { return isBought; }
    void SetBought(bool value) { isBought = value; }
    void SetEnabled(bool value) { isEnabled = value; }
    void SetPayout(PayoutData value) { payout = std::move(value); }

protected:
    bool isEnabled = false;
    PayoutData payout;

private:
    Chests::RandomChestItem item;
    bool isBought = false;

    BOOST_DESCRIBE_CLASS(IGeneratedDailyOffer, (), (), (), (item))
};

/// An offer in exchange for watching a video; some are free once a day.
class AdsOfferConfig : public Orvex::Bank::BaseAdsOfferConfig, public IOfferConfig {
public:
    PayoutList Payouts() const override { return payouts; }

private:
    PayoutList payouts;

    BOOST_DESCRIBE_CLASS(AdsOfferConfig, (Orvex::Bank::BaseAdsOfferConfig, IOfferConfig), (), (), (payouts))
};

/// The bag that videos fill. `Payouts` is the reward for each video.
class AdsPackOfferConfig final : public AdsOfferConfig {
public:
    int BagCapacity() const { return std::max(1, bagCapacity); }
    const PayoutList& BagPayouts() const { return bagPayouts; }

private:
    int bagCapacity = 3;
    PayoutList bagPayouts;

    BOOST_DESCRIBE_CLASS(AdsPackOfferConfig, (AdsOfferConfig), (), (), (bagCapacity, bagPayouts))
};

/// A daily offer in exchange for watching a video.
class DailyAdsOfferConfig final : public Orvex::Bank::BaseAdsOfferConfig,
                                  public IOfferConfig,
                                  public IGeneratedDailyOffer {
public:
    const std::string& DailyOfferId() const override { return Name(); }
    bool IsEnabled() const override { return isEnabled; }
    /// The day's goods, followed by those that are always included.
    PayoutList Payouts() const override;

private:
    PayoutList payouts;

    BOOST_DESCRIBE_CLASS(
        DailyAdsOfferConfig, (Orvex::Bank::BaseAdsOfferConfig, IOfferConfig, IGeneratedDailyOffer), (), (), (payouts))
};

/// A daily offer sold for the game's currency, at a price per item.
class DailyValuableOfferConfig final : public Orvex::Bank::BaseValuableOfferConfig,
                                       public IOfferConfig,
                                       public IGeneratedDailyOffer {
public:
    const std::string& DailyOfferId() const override { return Name(); }
    bool IsEnabled() const override { return isEnabled; }
    PayoutList Payouts() const override { return {payout}; }
    Orvex::Wallet::ValuableId ValuableId() const override { return currencyType; }
    int ValuableQuantity() const override { return currencyCostPerItem * payout.Quantity(); }
    int CurrencyCostPerItem() const { return currencyCostPerItem; }

private:
    Wallet::Currency currencyType = Wallet::Currency::Soft;
    int currencyCostPerItem = 0;

    BOOST_DESCRIBE_CLASS(
        DailyValuableOfferConfig, (Orvex::Bank::BaseValuableOfferConfig, IOfferConfig, IGeneratedDailyOffer), (), (),
        (currencyType, currencyCostPerItem))
};

/// An offer sold for real money.
class PurchasingOfferConfig final : public Orvex::Bank::BasePurchasingOfferConfig, public IOfferConfig {
public:
    PayoutList Payouts() const override { return {payout}; }

private:
    PayoutData payout;

    BOOST_DESCRIBE_CLASS(
        PurchasingOfferConfig, (Orvex::Bank::BasePurchasingOfferConfig, IOfferConfig), (), (), (payout))
};

/// An offer sold for the game's currency.
class ValuableOfferConfig final : public Orvex::Bank::BaseValuableOfferConfig, public IOfferConfig {
public:
    PayoutList Payouts() const override { return {payout}; }
    Orvex::Wallet::ValuableId ValuableId() const override { return currencyType; }
    int ValuableQuantity() const override { return currencyCost; }

private:
    Wallet::Currency currencyType = Wallet::Currency::Soft;
    int currencyCost = 0;
    PayoutData payout;

    BOOST_DESCRIBE_CLASS(
        ValuableOfferConfig, (Orvex::Bank::BaseValuableOfferConfig, IOfferConfig), (), (),
        (currencyType, currencyCost, payout))
};

}  // namespace Configs::Bank
