/*
 * Declares messages about currency, quests, chests and the battle pass; most are empty, so their
 * type is the whole message.
 */
#pragma once

#include "engine/objects/Ref.h"
#include "game/meta/Currency.h"

namespace Contexts::Kernel::Controllers {
// A declaration is enough here, because the event only holds a reference.
class Quest;
}

/// Events from outside the battles.
namespace Contexts::Game::GameEvents {

struct SpendCurrencyEvent {
    // Invalid until the publisher sets a real currency.
    Configs::Wallet::Currency CurrencyType = Configs::Wallet::Currency::Invalid;
    int Value = 0;
};

// Quests.
struct QuestAdsRewardedEvent {
    Engine::Ref<Kernel::Controllers::Quest> Quest;
};
struct DailyQuestsResetedEvent {};

// The defender's chest.
struct DefenderChestCollectCoinsEvent {};
struct DefenderChestCollectBonusEvent {};
struct OnActiveDefenderChestIcon {};
struct OnDefenderChestHideDoublePanel {};

// The battle pass.
struct BattlePassRewardCollect {};
struct BattlePassOfferRewardCollect {};

}  // namespace Contexts::Game::GameEvents
