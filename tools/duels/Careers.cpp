#include "tools/duels/Careers.h"

#include "engine/values/Format.h"
#include "framework/time/Horlan.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/features/quests/QuestsController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/CardsController.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"
#include "game/meta/HeroStatsController.h"
#include "game/meta/rewards/ArenaRewardsController.h"
#include "game/meta/rewards/ChestsController.h"
#include "tools/Autopilot.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

using namespace Contexts::Kernel::Controllers;
using Controllers::Get;

namespace {

/// Moves the clock on, since only the first wins of a day bring experience.
void PassTime() {
    constexpr double DuelsADay = 15;
    const auto clock = Orvex::HorlanLoop::Horlan::Singleton();
    clock->SetTimeOffset(clock->TimeOffset() + Engine::TimeSpan::FromDays(1 / DuelsADay));
}

void CollectRewards() {
    const auto chests = Get<ChestsController>();
    for (int i = chests->GetChestsCount() - 1; i >= 0; --i) chests->ApplyChestReward(i);
    const auto arenas = Get<ArenasController>();
    for (int arena = 0; arena <= arenas->CurArena(); ++arena) {
        const auto config = arenas->GetArenaConfig(arena);
        const int available = Get<ArenaRewardsController>()->GetAvailableRewardsCount(*config);
        for (int i = 0; i < available; ++i) Get<ArenaRewardsController>()->TryApplyReward(*config, i);
    }
    const auto quests = Get<QuestsController>();
    for (const auto& stack : {quests->GetCurrentDailyQuestsStack(false), quests->GetCurrentStorysQuestsStack(false)}) {
        for (const auto& quest : stack) {
            if (quests->IsReadyToComplete(*quest)) quests->TryCompleteAsync(quest, {}).Forget();
        }
    }
    Get<HeroStatsController>()->CheckHeroLevelChanged();
}

void UpgradeCards() {
    const auto cards = Get<CardsController>();
    for (;;) {
        const auto affordable = cards->GetCardsWithIsEnoughAllResourcesForUpgrade();
        if (affordable.empty()) break;
        const auto weakest =
            std::ranges::min_element(affordable, {}, [&](const auto& card) { return cards->GetGrade(card->Id()); });
        cards->TryUpgradeCard((*weakest)->Id());
    }
    const auto deck = Get<DeckController>();
    for (const auto& spell : deck->GetAllActiveAbilities()) {
        const auto& equipped = deck->GetCurrentDeck().at(spell->ImpactionType());
        if (cards->GetGrade(spell->Id()) > cards->GetGrade(equipped)) deck->AddCurrentAbility(spell);
    }
    const auto equipment = Get<EquipmentController>();
    for (const auto& item : equipment->GetAllAvailableEquipment()) {
        const auto slots = equipment->GetCurrentSlots();
        const auto* equipped = slots.TryGet(item->SlotType());
        if (cards->GetGrade(item->Id()) > (equipped && *equipped ? cards->GetGrade((*equipped)->Id()) : -1)) {
            equipment->AddCurrentEquipment(item);
        }
    }
}

}  // namespace

void Careers::Play(unsigned seed) {
    HeadlessGame game(seed);
    if (!Get<ArenasController>()->GetArenaConfig(lastArena)) throw std::out_of_range("There is no such arena");
    const auto autopilot = Engine::Make<Contexts::Game::Autopilot>();
    int duels = 0, bossGrade = 0;
    for (int arena = -1;;) {
        const int current = Get<ArenasController>()->CurArena();
        if (current > arena) {
            arena = current;
            RecordArrival(arenas[arena]);
            using Configs::Features::FeatureId;
            const bool arePortalsOpen = Get<FeaturesController>()->IsEnabledFeature(FeatureId::Portals);
            if (arePortalsOpen) FightBosses(game, bossGrade++, arenas[arena]);
        }
        if (arena >= lastArena) break;
        const auto duel = game.Fight("Game");
        arenas[arena].duels.Add(duel);
        if (++duels <= 5) firstFive.Add(duel);
        CollectRewards();
        UpgradeCards();
        PassTime();
    }
    problemCount += game.ProblemCount();
}

void Careers::RecordArrival(Arena& arena) {
    ++arena.players;
    arena.heroLevel += Get<HeroStatsController>()->CurLevel();
    arena.might += Get<CardsController>()->GetMightPercentValue();
    const auto spells = Get<DeckController>()->GetCurrentAbilities();
    for (const auto& [spell, grade] : spells) arena.spellGrade += static_cast<double>(grade) / spells.size();
}

void Careers::FightBosses(HeadlessGame& game, int grade, Arena& arena) {
    const auto arenas = Get<ArenasController>();
    for (const auto& boss : arenas->BossArenas()) {
        const auto character = boss->BossArenaCharacter;
        while (arenas->GetBossCharacterGrade(character) < grade) arenas->IncreaseBossCharacterGrade(character);
        arenas->SetCurrentBossArena(character);
        arena.bosses[Engine::Format("{0}", character)].Add(game.Fight(boss->SceneName()));
    }
}

void Careers::Print() const {
    std::printf("\narena   hero  spells  might   duels     won  rounds  minutes\n");
    for (const auto& [index, arena] : arenas) {
        const double players = arena.players;
        std::printf(
            "%5d %6.1f %7.1f %5.1f %% %7.1f %5.1f %% %7.1f %8.1f\n", index, arena.heroLevel / players,
            arena.spellGrade / players, arena.might / players, arena.duels.fought / players, arena.duels.WonPercent(),
            arena.duels.Rounds(), arena.duels.Minutes());
    }
    std::printf("won of the first five duels %5.1f %%\n", firstFive.WonPercent());
    std::printf("\nboss               arena     won  rounds  minutes\n");
    for (const auto& [index, arena] : arenas) {
        for (const auto& [name, fights] : arena.bosses) {
            std::printf(
                "%-18s %5d %5.1f %% %7.1f %8.1f\n", name.c_str(), index, fights.WonPercent(), fights.Rounds(),
                fights.Minutes());
        }
    }
}
