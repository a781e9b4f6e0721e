#pragma once

#include "engine/objects/Object.h"
#include "engine/values/Guid.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/Payout.h"
#include "game/app/IController.h"
#include "game/combat/configs/EquipSlotType.h"
#include "game/meta/AnalyticsPersistentData.h"
#include "game/meta/Currency.h"
#include "services/analytics/AnalyticsParams.h"

#include <chrono>
#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace Contexts::Kernel::Controllers {

class ArenasController;
class CardsController;
class CurrencyController;
class DeckController;
class EquipmentController;
class HeroStatsController;

/// Reports what happens in the game, and the player's properties, to analytics. Event and parameter names are in
/// `Consts`.
class AnalyticsController final : public Engine::Object,
                                  public ::Controllers::IController,
                                  public ::Controllers::IStartableController,
                                  public Orvex::IDisposable {
public:
    using Params = Orvex::Analytics::AnalyticsParams;
    using OptionalGuid = std::optional<Engine::Guid>;

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override;

    /// Sends an event with the time since the program's start added.
    void TrackEvent(std::string_view eventName, Params parameters = {});
    void SetUserProperty(std::string_view name, int value);
    void TrackAllUserProperties();

    /// Reports a step once in the player's lifetime. Counted steps get ascending numbers, others -1.
    void TrackFirstSessionStep(const std::string& id, bool isCounted);
    void TrackLevelUp(int newLevel);
    void TrackMightUp(float multiplier);

    void TrackBattleStart(
        const Engine::Guid& battle, std::string_view mode, std::string_view bot, std::optional<int> botLevel = {},
        const OptionalGuid& treasureRace = {});
    void TrackBattleFinish(
        const Engine::Guid& battle, int result, int healthLeft, int turns, std::chrono::duration<double> duration,
        std::string_view mode, std::string_view bot, std::optional<int> botLevel = {},
        std::optional<int> phasesCount = {}, const OptionalGuid& treasureRace = {});

    void TrackLiveOpsStart(std::string_view id, const OptionalGuid& guid = {});
    void TrackLiveOpsFinish(std::string_view id, std::string_view finishType, const OptionalGuid& guid = {});
    void TrackArenaChanged(int arena);
    void TrackSpellUpgrade(const std::string& cardId, int newGrade);
    void TrackItemUpgrade(const std::string& cardId, int newGrade);
    /// `type` is the quest type's name.
    void TrackQuestComplete(std::string_view id, std::string_view type);

    // Amounts are positive for income and negative for spending. Sources are listed in `Consts::Source`.
    void TrackCurrencyFlow(
        Configs::Wallet::Currency currency, int amount, std::string_view source, std::string_view subsource);
    void TrackCardsFlow(const std::string& cardId, int amount, std::string_view source, std::string_view subsource);
    /// Reports a payout as a flow of currency or cards, depending on its id. Scores aren't reported.
    void TrackPayout(
        const Orvex::Wallet::ValuableId& id, int amount, std::string_view source, std::string_view subsource);
    void TrackPayouts(
        std::span<const Orvex::Wallet::Payout> payouts, std::string_view source, std::string_view subsource);

    void TrackOfferShowed(
        std::string_view offerId, std::string_view groupId, std::string_view productId, std::string_view openSource);
    void TrackPveTabOpenForm();
    void TrackTabClick(std::string_view contentId);

private:
    std::string GetCardIdWithLevel(const std::string& cardId, std::optional<int> grade = {}) const;
    /// The id and level of the equipped spell of a colour, or of the item in a slot; empty if there is none.
    std::string GetSpelldWithLevel(std::string_view chipId) const;
    std::string GetEquipIdWithLevel(Configs::Equipment::EquipSlotType slot) const;
    void TrackMaxHpProperty();
    void TrackLevelProperty();
    void TrackArenaProperty();
    void TrackArenaCupsProperty();
    void TrackMightProperty();
    void TrackArenaBattlesProperties();
    void TrackUpgrade(std::string_view eventName, const std::string& cardId, int newGrade);

    Engine::Ref<Persistent::AnalyticsPersistentDataProvider> persistentData;
    Engine::Ref<DeckController> deckController;
    Engine::Ref<CardsController> cardsController;
    Engine::Ref<ArenasController> arenasController;
    Engine::Ref<CurrencyController> currencyController;
    Engine::Ref<HeroStatsController> heroStatsController;
    Engine::Ref<EquipmentController> equipmentController;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
