#pragma once

#include "engine/assets/Asset.h"
#include "engine/words/StringTables.h"
#include "framework/wallet/ValuableId.h"
#include "game/battle/configs/ChipsLibrary.h"
#include "game/combat/configs/AbilityData.h"
#include "game/features/quests/QuestGoToActions.h"
#include "game/features/quests/QuestType.h"

#include <memory>
#include <optional>
#include <string>

#include <boost/describe/class.hpp>

namespace Configs::Quests {

/// What the player has to do for a quest: the type of thing that is counted, and its parameters.
class QuestsConditionConfig : public Engine::Asset {
public:
    virtual QuestType Type() const = 0;
    /// Whether the player has advanced too far for the quest, so that it isn't offered.
    virtual bool IsLockedByGamePlay() const { return false; }
    /// The argument "Value" of the description; if empty, the number to reach is used.
    virtual std::optional<std::string> LocalizationValue() const { return {}; }
    /// Where the quest can be done; null if there is no such place.
    virtual std::unique_ptr<IQuestsGoToAction> GoToAction() const { return std::make_unique<GoToBattleAction>(); }

private:
    BOOST_DESCRIBE_CLASS(QuestsConditionConfig, (Engine::Asset), (), (), ())
};

namespace Conditions {

template <QuestType Kind>
class ConditionOf : public QuestsConditionConfig {
public:
    QuestType Type() const final { return Kind; }

private:
    BOOST_DESCRIBE_CLASS(ConditionOf, (QuestsConditionConfig), (), (), ())
};

/// Counts chips or spells of one colour.
template <QuestType Kind>
class ColouredCondition : public ConditionOf<Kind> {
public:
    const std::string& ChipId() const { return TargetChip->Id(); }

private:
    Engine::Ref<Chips::ChipData> TargetChip;

    BOOST_DESCRIBE_CLASS(ColouredCondition, (ConditionOf<Kind>), (), (), (TargetChip))
};

/// Counts the uses of one spell or staff. Not offered once its card has been upgraded.
template <QuestType Kind>
class AbilityCondition : public ConditionOf<Kind> {
public:
    const std::string& AbilityId() const { return TargetAbility->Id(); }
    bool IsLockedByGamePlay() const override;

private:
    Engine::Ref<Abilities::AbilityData> TargetAbility;

    BOOST_DESCRIBE_CLASS(AbilityCondition, (ConditionOf<Kind>), (), (), (TargetAbility))
};

// Conditions without further parameters. Each needs its own class, because files name the classes.
#define QUEST_CONDITION(Name, Base)                    \
    class Name final : public Base {                   \
        BOOST_DESCRIBE_CLASS(Name, (Base), (), (), ()) \
    }

QUEST_CONDITION(TotalMergedTilesCountCondition, ConditionOf<QuestType::TOTAL_MERGED_TILES_COUNT>);
QUEST_CONDITION(MergedTilesCountColorCondition, ColouredCondition<QuestType::MERGED_TILES_COUNT_COLOR>);
QUEST_CONDITION(TotalMovedTilesCountCondition, ConditionOf<QuestType::TOTAL_MOVED_TILES_COUNT>);
QUEST_CONDITION(MovedTilesCountColorCondition, ColouredCondition<QuestType::MOVED_TILES_COUNT_COLOR>);
QUEST_CONDITION(UseElementalAbilityCondition, ColouredCondition<QuestType::USE_ELEMENT_ABILITY_X_TIMES>);
QUEST_CONDITION(UseAbilityCondition, AbilityCondition<QuestType::USE_SPECIFIC_ABILITY_X_TIMES>);
QUEST_CONDITION(UseStaffCondition, ConditionOf<QuestType::TOTAL_STAFF_USES>);
QUEST_CONDITION(UseStaffAbilityCondition, AbilityCondition<QuestType::SPECIFIC_STAFF_USES>);
QUEST_CONDITION(WinCondition, ConditionOf<QuestType::WIN_X_TIMES_TODAY>);
QUEST_CONDITION(DealDamageCondition, ConditionOf<QuestType::DEAL_X_DAMAGE>);
QUEST_CONDITION(DealHealCondition, ConditionOf<QuestType::HEAL_FOR_X>);
QUEST_CONDITION(ObtainTotalFragmentsCondition, ConditionOf<QuestType::OBTAIN_X_FRAGMENTS>);
QUEST_CONDITION(UseBoosterCondition, ConditionOf<QuestType::USE_BOOSTER_X_TIMES>);
QUEST_CONDITION(CompleteQuestsCondition, ConditionOf<QuestType::COMPLETE_X_QUESTS>);
QUEST_CONDITION(ObtainArenaCupsCondition, ConditionOf<QuestType::OBTAIN_X_ARENA_RATING_POINTS>);
QUEST_CONDITION(UseAbilityInOneRoundCondition, ConditionOf<QuestType::USE_X_SPELLS_IN_ONE_ROUND>);
QUEST_CONDITION(ArenaFinishedCondition, ConditionOf<QuestType::FINISHED_ARENA_X_TIMES_TODAY>);
QUEST_CONDITION(UnlockTotalSpellsCondition, ConditionOf<QuestType::UNLOCK_TOTAL_SPELLS>);
QUEST_CONDITION(UseSpellsInOneTurnCondition, ConditionOf<QuestType::USE_SPELLS_IN_ONE_TURN>);
QUEST_CONDITION(PlayDaysInARowCondition, ConditionOf<QuestType::PLAY_DAYS_IN_A_ROW>);
QUEST_CONDITION(ReachHeroLevelCondition, ConditionOf<QuestType::REACH_HERO_LEVEL>);
QUEST_CONDITION(UnlockTotalEquipCondition, ConditionOf<QuestType::UNLOCK_TOTAL_EQUIP_ITEMS>);
QUEST_CONDITION(ReachHeroMightCondition, ConditionOf<QuestType::REACH_HERO_MIGHT>);
QUEST_CONDITION(PlaytimeMinutesCondition, ConditionOf<QuestType::REACH_PLAYTIME_MINUTES>);

#undef QUEST_CONDITION

class WatchAds final : public ConditionOf<QuestType::WATCH_ADS> {
public:
    std::unique_ptr<IQuestsGoToAction> GoToAction() const override { return {}; }

    BOOST_DESCRIBE_CLASS(WatchAds, (ConditionOf<QuestType::WATCH_ADS>), (), (), ())
};

class SpendSoftCurrency final : public ConditionOf<QuestType::SPEND_SOFT_CURRENCY> {
public:
    std::unique_ptr<IQuestsGoToAction> GoToAction() const override;

    BOOST_DESCRIBE_CLASS(SpendSoftCurrency, (ConditionOf<QuestType::SPEND_SOFT_CURRENCY>), (), (), ())
};

/// Not offered once the card has been upgraded.
class ObtainFragmentsCondition final : public ConditionOf<QuestType::OBTAIN_X_ITEM_FRAGMENTS> {
public:
    const std::string& Card() const { return CardId.Id(); }
    bool IsLockedByGamePlay() const override;

private:
    Orvex::Wallet::ValuableId CardId;

    BOOST_DESCRIBE_CLASS(ObtainFragmentsCondition, (ConditionOf<QuestType::OBTAIN_X_ITEM_FRAGMENTS>), (), (), (CardId))
};

class TotalMergedStacksTilesCountCondition final : public ConditionOf<QuestType::TOTAL_MERGED_STACKS_TILES_COUNT> {
public:
    int MinChips() const { return TilesCount; }

private:
    int TilesCount = 5;

    BOOST_DESCRIBE_CLASS(
        TotalMergedStacksTilesCountCondition, (ConditionOf<QuestType::TOTAL_MERGED_STACKS_TILES_COUNT>), (), (),
        (TilesCount))
};

/// The parameter of conditions that require one specific thing.
template <class T>
class IHasSpecificCondition {
public:
    virtual const T& Specific() const = 0;

protected:
    ~IHasSpecificCondition() = default;
};

class EquipSpecificItemCondition final : public ConditionOf<QuestType::EQUIP_SPECIFIC_ITEM>,
                                         public IHasSpecificCondition<Orvex::Wallet::ValuableId> {
public:
    const Orvex::Wallet::ValuableId& Specific() const override { return equipCardId; }
    std::optional<std::string> LocalizationValue() const override;
    std::unique_ptr<IQuestsGoToAction> GoToAction() const override;

private:
    Orvex::Wallet::ValuableId equipCardId;

    BOOST_DESCRIBE_CLASS(
        EquipSpecificItemCondition, (ConditionOf<QuestType::EQUIP_SPECIFIC_ITEM>), (), (), (equipCardId))
};

class ObtainSpecificChestCondition final : public ConditionOf<QuestType::OBTAIN_SPECIFIC_CHEST>,
                                           public IHasSpecificCondition<std::string> {
public:
    const std::string& Specific() const override { return skinId; }
    std::optional<std::string> LocalizationValue() const override;

private:
    std::string skinId;

    BOOST_DESCRIBE_CLASS(
        ObtainSpecificChestCondition, (ConditionOf<QuestType::OBTAIN_SPECIFIC_CHEST>), (), (), (skinId))
};

class CompleteSpecificArenaCondition final : public ConditionOf<QuestType::COMPLETE_SPECIFIC_ARENA>,
                                             public IHasSpecificCondition<int> {
public:
    const int& Specific() const override { return arenaIndex; }
    std::optional<std::string> LocalizationValue() const override;

private:
    int arenaIndex = 0;

    BOOST_DESCRIBE_CLASS(
        CompleteSpecificArenaCondition, (ConditionOf<QuestType::COMPLETE_SPECIFIC_ARENA>), (), (), (arenaIndex))
};

}  // namespace Conditions

/// Registers all conditions, so that files can name them.
void RegisterQuestConditions();

}  // namespace Configs::Quests
