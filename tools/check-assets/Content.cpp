#include "tools/check-assets/Content.h"

#include "engine/assets/Assets.h"
#include "engine/values/Format.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/BuffConfig.h"
#include "game/combat/configs/HeroStatsLibrary.h"
#include "game/combat/configs/ImpactionConfig.h"
#include "game/meta/BossArenaConfig.h"
#include "game/meta/CardsLibrary.h"
#include "game/meta/EquipmentLibrary.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>
#include <utility>

using namespace Engine;

namespace {

std::vector<std::string> problems;

void Report(const Asset& asset, const std::string& problem) { problems.push_back(asset.Key() + ": " + problem); }

/// What is found in the loaded assets of a class.
template <class T>
std::vector<Ref<const T>> All() {
    std::vector<Ref<const T>> found;
    for (const auto& asset : Assets::AllLoaded()) {
        if (const auto match = asset.template As<const T>()) found.push_back(match);
    }
    return found;
}

/// Whatever is given away has to be known to the wallet.
void CheckRewards() {
    std::set<std::string> known;
    for (const auto& config : All<Orvex::Wallet::ValuableConfig>()) known.insert(config->ValuableId().Id());
    const auto check = [&](const Asset& asset, const Orvex::Wallet::ValuableId& id) {
        if (!known.contains(id.Id())) Report(asset, "the wallet knows no \"" + id.Id() + "\"");
    };
    for (const auto& reward : All<Configs::ArenaProgressRewardConfig>()) {
        if (const auto given = reward->PredefinedReward()) check(*reward, given->Variant);
    }
    for (const auto& chest : All<Configs::Chests::ChestContentConfig>()) {
        for (const auto& id : chest->PredefinedItems().Keys()) check(*chest, id);
    }
    for (const auto& boss : All<Configs::BossRewardsConfig>()) {
        for (const auto& reward : boss->PhasesRewards()) check(*boss, reward.Variant);
        if (const auto& reward = boss->ConsolationReward()) check(*boss, reward->Variant);
    }
}

/// A card can be raised as often as there are steps for its kind. What it stands for has a row for each of them.
void CheckGrades() {
    using namespace Configs;
    std::map<std::pair<Equipment::EquipSlotType, Cards::CardRarity>, int> steps;
    for (const auto& step : All<Cards::CardGradeConfig>()) ++steps[{step->EquipSlot(), step->Rarity()}];
    std::map<std::string, int> grades;
    for (const auto& card : All<Cards::ACardConfig>()) {
        grades[card->Id()] = steps[{card->SlotType(), card->Rarity()}];
        if (grades[card->Id()] == 0) Report(*card, "there are no steps for \"" + card->Id() + "\"");
    }

    std::set<std::string> used;
    const auto check = [&](const std::string& id, const Asset& part, std::optional<int> rows) {
        used.insert(id);
        const auto card = grades.find(id);
        if (card == grades.end() || rows.value_or(card->second) == card->second) return;
        Report(part, Format("{0} grades, but the card \"{1}\" has {2}", *rows, id, card->second));
    };
    for (const auto& ability : All<Abilities::AbilityData>()) {
        check(ability->Id(), *ability, {});
        for (const auto& impaction : ability->Impactions()) check(ability->Id(), *impaction, impaction->GradesCount());
        for (const auto& buff : ability->Buffs()) check(ability->Id(), *buff, buff->GradesCount());
    }
    const auto count = [](const auto& item) { return static_cast<int>(item->Grades().size()); };
    for (const auto& hat : All<Equipment::HatConfig>()) check(hat->Id(), *hat, count(hat));
    for (const auto& cape : All<Equipment::CapeConfig>()) check(cape->Id(), *cape, count(cape));
    for (const auto& [id, rows] : grades) {
        if (!used.contains(id)) problems.push_back("nothing belongs to the card \"" + id + "\"");
    }
}

/// Effects have to know their ability: none of them answers what its own ability has done.
void CheckAbilities() {
    using Configs::Abilities::BuffFlags;
    for (const auto& ability : All<Configs::Abilities::AbilityData>()) {
        const auto checkOwner = [&](const auto& part) {
            if (part->SourceAbility() != ability) Report(*ability, "\"" + part->Name() + "\" has another owner");
        };
        std::ranges::for_each(ability->Impactions(), checkOwner);
        std::ranges::for_each(ability->Buffs(), checkOwner);
        for (const auto& buff : ability->Buffs()) {
            const bool countsTurns = !buff->HasFlag(BuffFlags::ManualStepsDec);
            if (!buff->HasFlag(BuffFlags::AppliesToCaster) || !countsTurns || buff->Duration() != 1) continue;
            Report(*ability, "\"" + buff->Name() + "\" is gone at the end of the turn in which it is cast");
        }
    }
}

void CheckLevels() {
    for (const auto& library : All<Configs::HeroStatsLibrary>()) {
        const auto exp = [](const auto& level) { return level->RequiredExp(); };
        if (std::ranges::is_sorted(library->Levels(), std::ranges::less_equal(), exp)) continue;
        Report(*library, "the levels' experience has to ascend");
    }
}

}  // namespace

std::vector<std::string> FindContentProblems() {
    problems.clear();
    CheckRewards();
    CheckGrades();
    CheckAbilities();
    CheckLevels();
    return problems;
}
