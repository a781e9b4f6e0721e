#include "game/features/quests/QuestConditions.h"

#include "engine/fields/ClassInfo.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/shared/Localization.h"

namespace Configs::Quests {

namespace Trace = Orvex::Core::Logging::Trace;
using Contexts::Kernel::Controllers::ArenasController;
using Contexts::Kernel::Controllers::CardsController;
using Contexts::Kernel::Controllers::ChestsController;

namespace {

bool IsUpgraded(const std::string& cardId) { return ::Controllers::Get<CardsController>()->GetGrade(cardId) > 0; }

/// Returns null without the controller: texts may be requested where only a part of the game runs.
template <class T>
Engine::Ref<T> FindController(const Engine::Asset& caller) {
    const auto found = ::Controllers::ControllersLocator::Singleton()->TryGet<T>();
    if (!found) Trace::Fatal(Engine::Format("{0}: Failed to get {1}", caller.Name(), Engine::NameOf<T>()));
    return found;
}

}  // namespace

namespace Conditions {

template <QuestType Kind>
bool AbilityCondition<Kind>::IsLockedByGamePlay() const {
    return IsUpgraded(AbilityId());
}
template class AbilityCondition<QuestType::USE_SPECIFIC_ABILITY_X_TIMES>;
template class AbilityCondition<QuestType::SPECIFIC_STAFF_USES>;

bool ObtainFragmentsCondition::IsLockedByGamePlay() const { return IsUpgraded(Card()); }

std::unique_ptr<IQuestsGoToAction> SpendSoftCurrency::GoToAction() const {
    return std::make_unique<GoToLobbyTabAction>(UI::Forms::LobbyTabType::Bank);
}

std::unique_ptr<IQuestsGoToAction> EquipSpecificItemCondition::GoToAction() const {
    return std::make_unique<GoToCardUpgradeAction>(equipCardId);
}

std::optional<std::string> EquipSpecificItemCondition::LocalizationValue() const {
    const auto cards = FindController<CardsController>(*this);
    return cards ? std::optional(cards->GetTitle(equipCardId.Id())) : std::nullopt;
}

std::optional<std::string> ObtainSpecificChestCondition::LocalizationValue() const {
    const auto chests = FindController<ChestsController>(*this);
    if (!chests) return {};
    Engine::Ref<const Chests::ChestSkinConfig> skin;
    if (chests->TryGetChestSkinConfig(skinId, skin)) return skin->Name();
    Trace::Fatal(Engine::Format("{0}: Failed to get skinConfig with id: `{1}`", Name(), skinId));
    return {};
}

std::optional<std::string> CompleteSpecificArenaCondition::LocalizationValue() const {
    const auto arenas = FindController<ArenasController>(*this);
    if (!arenas) return {};
    return GameUtils::SafeGetLocalizedString(arenas->GetArenaConfig(arenaIndex)->ArenaName());
}

}  // namespace Conditions

void RegisterQuestConditions() {
    using namespace Conditions;
    Engine::Classes::Add<
        TotalMergedTilesCountCondition, MergedTilesCountColorCondition, TotalMovedTilesCountCondition,
        MovedTilesCountColorCondition, UseElementalAbilityCondition, UseAbilityCondition, UseStaffCondition,
        UseStaffAbilityCondition, WinCondition, WatchAds, SpendSoftCurrency, DealDamageCondition, DealHealCondition,
        ObtainTotalFragmentsCondition, ObtainFragmentsCondition, UseBoosterCondition, CompleteQuestsCondition,
        ObtainArenaCupsCondition, UseAbilityInOneRoundCondition, ArenaFinishedCondition,
        TotalMergedStacksTilesCountCondition>();
    Engine::Classes::Add<
        UnlockTotalSpellsCondition, EquipSpecificItemCondition, ObtainSpecificChestCondition,
        CompleteSpecificArenaCondition, UseSpellsInOneTurnCondition, PlayDaysInARowCondition, ReachHeroLevelCondition,
        UnlockTotalEquipCondition, ReachHeroMightCondition, PlaytimeMinutesCondition>();
}

}  // namespace Configs::Quests
