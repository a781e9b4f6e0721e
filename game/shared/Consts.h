#pragma once

#include <string_view>

/// Identifiers for analytics and the economy. They are sent, saved and compared as written, odd spellings included.
namespace Consts {

/// Names of the analytics events.
namespace Event {
inline constexpr std::string_view FirstSessionSteps = "first_session_steps";
inline constexpr std::string_view LevelUp = "level_up";
inline constexpr std::string_view MightUp = "might_up";
inline constexpr std::string_view BattleStart = "battle_start";
inline constexpr std::string_view BattleFinish = "battle_finish";
inline constexpr std::string_view ArenaChanged = "arena_changed";
inline constexpr std::string_view SpellUpgrade = "spell_upgrade";
inline constexpr std::string_view ItemUpgrade = "item_upgrade";
inline constexpr std::string_view QuestComplete = "quest_complete";
inline constexpr std::string_view CurrencyFlow = "currency_flow";
inline constexpr std::string_view CardsFlow = "cards_flow";
inline constexpr std::string_view TreasureRace = "treasure_race";
inline constexpr std::string_view TreasureRaceFinish = "treasure_race_finish";
inline constexpr std::string_view LiveopsStart = "liveops_event_start";
inline constexpr std::string_view LiveopsFinish = "liveops_event_finish";
inline constexpr std::string_view FirstShownBattlePassOffer = "first_open_battle_pass_offer_panel";
inline constexpr std::string_view PveTabOpenForm = "pve_tab_open_form";
inline constexpr std::string_view TabClick = "tab_click";
inline constexpr std::string_view OfferShowed = "offer_showed";
}  // namespace Event

/// Names of the events' parameters. `DefenderChest` and `BattlePass` also serve as ids of live-ops events.
namespace Param {
inline constexpr std::string_view SecondsSinceStartup = "seconds_since_startup";
inline constexpr std::string_view DurationSec = "duration_sec";
inline constexpr std::string_view Might = "might";
inline constexpr std::string_view Mode = "mode";
inline constexpr std::string_view Bot = "bot";
inline constexpr std::string_view Result = "result";
inline constexpr std::string_view HealthLeft = "health_left";
inline constexpr std::string_view Turns = "turns";
inline constexpr std::string_view Number = "number";
inline constexpr std::string_view Id = "id";
inline constexpr std::string_view Group = "group";
inline constexpr std::string_view Guid = "guid";
inline constexpr std::string_view TreasureRaceGuid = "treasure_race_guid";
inline constexpr std::string_view Level = "level";
inline constexpr std::string_view IdWithLevel = "id_with_level";
inline constexpr std::string_view Type = "type";
inline constexpr std::string_view Source = "source";
inline constexpr std::string_view Subsource = "subsource";
inline constexpr std::string_view Amount = "amount";
inline constexpr std::string_view Step = "step";
inline constexpr std::string_view SlotRed = "slot_red";
inline constexpr std::string_view SlotBlue = "slot_blue";
inline constexpr std::string_view SlotGreen = "slot_green";
inline constexpr std::string_view SlotPurple = "slot_purple";
inline constexpr std::string_view SlotYellow = "slot_yellow";
inline constexpr std::string_view SlotHat = "slot_hat";
inline constexpr std::string_view SlotCape = "slot_cape";
inline constexpr std::string_view SlotStaff = "slot_staff";
inline constexpr std::string_view Score = "score";
inline constexpr std::string_view Place = "place";
inline constexpr std::string_view RemainingSec = "remaining_sec";
inline constexpr std::string_view FinishedBots = "finished_bots";
inline constexpr std::string_view DefenderChest = "defender_chest";
inline constexpr std::string_view FinishType = "finish_type";
inline constexpr std::string_view BattlePass = "battle_pass";
inline constexpr std::string_view BotLevel = "bot_lvl";
inline constexpr std::string_view PhasesCount = "phases";
inline constexpr std::string_view ProductId = "product_id";
}  // namespace Param

/// Predefined parameter values.
namespace Value {
inline constexpr std::string_view PvP = "pvp";
inline constexpr std::string_view PvE = "pve";
inline constexpr std::string_view Tester = "tester";
inline constexpr std::string_view StepGdpr = "step_gdpr";
inline constexpr std::string_view ByTime = "by_time";
inline constexpr std::string_view ByWin = "by_win";
inline constexpr std::string_view TreasureRace = "treasure_race";
}  // namespace Value

/// Why the player received or spent a currency, card fragments or a reward.
namespace Source {
inline constexpr std::string_view Cheats = "cheats";
inline constexpr std::string_view Tutorials = "tutorials";
inline constexpr std::string_view BankAds = "bank_ads";
inline constexpr std::string_view BankFree = "bank_free";
inline constexpr std::string_view BankOffer = "bank_offer";
inline constexpr std::string_view BankPurchase = "bank_purchase";
inline constexpr std::string_view AranaProgress = "arena_progress";
inline constexpr std::string_view BattleReward = "battle_reward";
inline constexpr std::string_view PvPChest = "pvp_chest";
inline constexpr std::string_view QuestChest = "quest_chest";
inline constexpr std::string_view Quest = "quest";
inline constexpr std::string_view BattlePass = "battle_pass";
inline constexpr std::string_view ChestSpeedup = "chest_speedup";
inline constexpr std::string_view SpellUpgrade = "spell_upgrade";
inline constexpr std::string_view ItemUpgrade = "item_upgrade";
inline constexpr std::string_view RerollHand = "reroll_hand";
inline constexpr std::string_view TreasureRace = "treasure_race";
inline constexpr std::string_view DefenderChest = "defender_chest";
inline constexpr std::string_view DefenderSmallChest = "defender_chest_small_chest";
inline constexpr std::string_view BattlePassFree = "battle_pass_free";
inline constexpr std::string_view BattlePassPaid = "battle_pass_paid";
inline constexpr std::string_view BattlePassOffer = "battle_pass_offer";
inline constexpr std::string_view Portals = "portals";
inline constexpr std::string_view LobbyOffer = "lobby_offer";
}  // namespace Source

/// The kind of product in a purchase request.
namespace ProductType {
inline constexpr std::string_view LobbyOffer = "lobby_offer";
inline constexpr std::string_view BattlePass = "battle_pass";
}  // namespace ProductType

/// Names of the properties that describe the player.
namespace UserProperty {
inline constexpr std::string_view UserType = "user_type";
inline constexpr std::string_view SoftCurrent = "soft_current";
inline constexpr std::string_view HardCurrent = "hard_current";
inline constexpr std::string_view MaxHp = "max_hp";
inline constexpr std::string_view CurrentLevel = "current_level";
inline constexpr std::string_view CurrentArena = "current_arena";
inline constexpr std::string_view CurrentArenaRating = "current_arena_rating";
inline constexpr std::string_view Might = "might";
inline constexpr std::string_view ArenaStartBattles = "arena_start_battles";
inline constexpr std::string_view ArenaWinBattles = "arena_win_battles";
}  // namespace UserProperty

/// How a lobby offer's screen was opened.
namespace LobbyOfferOpenSource {
inline constexpr std::string_view Scheduler = "scheduler";
inline constexpr std::string_view OfferButton = "offer_button";
}  // namespace LobbyOfferOpenSource

}  // namespace Consts
