#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/values/OrderedMap.h"
#include "engine/words/LocalizedString.h"
#include "framework/time/LiveOpsConfig.h"
#include "framework/wallet/Payout.h"
#include "game/combat/configs/CharacterVariant.h"
#include "game/meta/rewards/ChestContentConfig.h"
#include "services/purchasing/StoreIapId.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Configs::Offers {

/// Selects players by their average payment and by the days since their first visit. All bounds are inclusive.
class LobbyOfferFilterConfig final : public Engine::Asset {
public:
    int AvgBillDays() const { return avgBillDays; }
    bool Match(float avgBill, double days) const {
        return minAvgBill <= avgBill && avgBill <= maxAvgBill && minRet <= days && days <= maxRet;
    }

private:
    float minAvgBill = 0;
    float maxAvgBill = 0;
    int minRet = 0;
    int maxRet = 0;
    int avgBillDays = 0;

    BOOST_DESCRIBE_CLASS(
        LobbyOfferFilterConfig, (Engine::Asset), (), (), (minAvgBill, maxAvgBill, minRet, maxRet, avgBillDays))
};

/// The contents and the price of an offer for a group of players.
class LobbyOfferGroupConfig final : public Engine::Asset {
public:
    const std::string& Id() const { return Name(); }
    Engine::Ref<LobbyOfferFilterConfig> Filter() const { return filter; }
    const Orvex::Purchasing::StoreIapId& StoreIapId() const { return storeIapId; }
    const std::string& ProductId() const { return productId; }
    int Discount() const { return discount; }  // percent
    const std::vector<Orvex::Wallet::Payout>& Payouts() const { return payouts; }
    /// Drawn at random once for each run of the offer.
    const std::vector<Chests::RandomChestItem>& RandomItems() const { return randomItems; }

private:
    Engine::Ref<LobbyOfferFilterConfig> filter;
    Orvex::Purchasing::StoreIapId storeIapId;
    std::string productId;
    int discount = 0;
    std::vector<Orvex::Wallet::Payout> payouts;
    std::vector<Chests::RandomChestItem> randomItems;

    BOOST_DESCRIBE_CLASS(
        LobbyOfferGroupConfig, (Engine::Asset), (), (), (filter, storeIapId, productId, discount, payouts, randomItems))
};

/// A temporary offer in the lobby. It lasts as long as the live event of its trigger.
class LobbyOfferConfig final : public Engine::Asset {
public:
    const std::string& Id() const { return Name(); }
    const std::string& LiveOpsId() const { return trigger->LiveOpsId(); }
    const Engine::LocalizedString& Title() const { return title; }
    Engine::Ref<Engine::Sprite> Button() const { return button; }
    /// Whether the window shows the player's hero wearing the offered items.
    bool EquipmentForm() const { return equipmentForm; }
    Engine::Ref<Engine::Sprite> Background() const { return background; }
    const Engine::OrderedMap<CharacterVariant, Engine::Ref<Engine::Sprite>>& Characters() const { return characters; }
    /// The first group that matches the player applies, or the last one if none does.
    const std::vector<Engine::Ref<LobbyOfferGroupConfig>>& Groups() const { return groups; }

private:
    Engine::Ref<Orvex::HorlanLoop::LiveOps::LiveOpsTrigger> trigger;
    Engine::LocalizedString title;
    Engine::Ref<Engine::Sprite> button;
    bool equipmentForm = false;
    Engine::Ref<Engine::Sprite> background;
    Engine::OrderedMap<CharacterVariant, Engine::Ref<Engine::Sprite>> characters;
    std::vector<Engine::Ref<LobbyOfferGroupConfig>> groups;

    BOOST_DESCRIBE_CLASS(
        LobbyOfferConfig, (Engine::Asset), (), (),
        (trigger, title, button, equipmentForm, background, characters, groups))
};

class LobbyOffersConfig final : public Engine::Asset {
public:
    /// In the order in which they are shown.
    const std::vector<Engine::Ref<LobbyOfferConfig>>& Offers() const { return offers; }

private:
    std::vector<Engine::Ref<LobbyOfferConfig>> offers;

    BOOST_DESCRIBE_CLASS(LobbyOffersConfig, (Engine::Asset), (), (), (offers))
};

}  // namespace Configs::Offers
