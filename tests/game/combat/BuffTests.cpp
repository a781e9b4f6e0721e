/*
 * Checks how long buffs last, how they replace, block and order one another, and how hits and
 * spells change them. No battle runs here: the tests add buffs to two fighters and play the turns
 * by hand. A turn has two steps, BeginTurn, in which buffs act, and EndTurn, which counts them
 * down and drops those that have run out. Which step a buff is added before or after therefore
 * decides how often it acts.
 */
#include "game/battle/events/AbilityEvents.h"
#include "game/combat/configs/buffs/ModifierBuffs.h"
#include "game/combat/configs/buffs/StatusBuffs.h"
#include "game/combat/configs/impactions/DamageImpactions.h"
#include "game/combat/configs/impactions/SupportImpactions.h"
#include "tests/game/combat/SparringTest.h"

namespace Contexts::Game {
namespace {

using namespace Configs::Abilities;
using Engine::Ref;
using testing::ElementsAre;

/// A buff that only sets flags on its owner.
using Mark = AddFlagDebuff;

class BuffTest : public SparringTest {
protected:
    // A duration of 0 makes a mark that never runs out. Each call makes a new config, so two marks
    // do not count as a recast of each other unless the same one is added twice.
    Ref<Mark> NewMark(BuffFlags flags, int duration = 3, int order = 0) {
        return New<Mark>(
            std::pair("addFlags", flags), std::pair("duration", duration), std::pair("applicationOrder", order));
    }
    /// The two buff steps of a turn: before spells are cast, and at its end.
    static void BeginTurn(Ref<Fighter> fighter) { fighter->BuffsComponent()->ApplyAsync().Forget(); }
    static void EndTurn(Ref<Fighter> fighter) { fighter->BuffsComponent()->DecRemainingStepsCount(); }
    static void PlayTurn(Ref<Fighter> fighter) {
        BeginTurn(fighter);
        EndTurn(fighter);
    }
    // Lists the remaining steps in the order in which the fighter keeps its buffs; an endless buff
    // shows as -1.
    static std::vector<int> Steps(Ref<Fighter> fighter) {
        std::vector<int> steps;
        for (const auto& buff : fighter->BuffsComponent()->Buffs()) steps.push_back(buff->RemainingStepsCount());
        return steps;
    }
};

TEST_F(BuffTest, DurationsCountTheTurnsOfTheirOwner) {
    const auto mark = NewMark(BuffFlags::None);
    for (int duration = 1; duration <= 4; ++duration) {
        for (const bool isOnCaster : {true, false}) {
            SetFighters({}, {});
            Engine::SetField(*mark, "duration", duration);
            const auto owner = isOnCaster ? player : rival;
            BeginTurn(player);
            // Added between the two steps of the player's turn, as a spell would be: too late to
            // act in this turn, but in time to be counted down at its end.
            AddBuff(mark, owner, player);
            EndTurn(player);
            int ownersTurns = 0, othersTurns = 0;
            for (int turn = 0; turn < 12; ++turn) {
                const auto current = turn % 2 == 0 ? rival : player;
                BeginTurn(current);
                // Looks between the two steps, so a turn counts if the buff is still there before
                // the countdown.
                if (!owner->BuffsComponent()->Buffs().empty()) ++(current == owner ? ownersTurns : othersTurns);
                EndTurn(current);
            }
            // On its caster a buff loses one step at the end of the turn in which it was cast.
            // With a duration of 3, the caster has it for 2 more turns of their own, while a rival
            // has it for 3. The other fighter sees it for 2 turns in both cases.
            const int expected = isOnCaster ? duration - 1 : duration;
            EXPECT_EQ(ownersTurns, expected) << duration << isOnCaster;
            EXPECT_EQ(othersTurns, duration - 1) << duration << isOnCaster;
        }
    }
}

TEST_F(BuffTest, EffectsOverTimeActOnceForEachTurnTheyLast) {
    const auto burn = New<DamageOverTimeDebuff>(std::pair("grades", std::vector{8.0f}), std::pair("duration", 3));
    const auto regrowth = New<HealOverTimeBuff>(std::pair("grades", std::vector{10.0f}), std::pair("duration", 4));
    player->HealthComponent()->ForceSetHealth(500);
    rival->BuffsComponent()->Add(BuffProgress::Create(0, 2, rival, burn, player));
    AddBuff(regrowth, player, player);
    // Ends the turn in which the regrowth was cast: one of its 4 steps goes by without healing,
    // which leaves 3.
    EndTurn(player);
    // Six rounds are more than either effect lasts, so any extra tick would show in the health.
    for (int round = 0; round < 6; ++round) {
        PlayTurn(rival);
        PlayTurn(player);
    }
    // Grade value 8 with multiplier 2 makes 16 for each of the 3 turns.
    EXPECT_EQ(Health(rival), 1000 - 3 * 16);
    EXPECT_EQ(Health(player), 500 + 3 * 10);
}

TEST_F(BuffTest, IceArmourCountsHitsAndEndlessBuffsStay) {
    const auto ice = New<IceArmorBuff>(std::pair("grades", std::vector{0.1f}), std::pair("duration", 2));
    const auto endless = NewMark(BuffFlags::None, 0);
    AddBuff(ice, rival, rival);
    AddBuff(endless, rival, rival);
    for (int i = 0; i < 5; ++i) PlayTurn(rival);
    // Five ends of turn have taken nothing from either buff: the armour loses steps only through
    // hits.
    EXPECT_THAT(Steps(rival), ElementsAre(2, -1));
    const auto impaction = New<DamageImpaction>(std::pair("owner", Spell("red")));
    Hit(rival, 10, 1, *impaction);
    EXPECT_THAT(Steps(rival), ElementsAre(1, -1));
    Hit(rival, 10, 1, *impaction);
    Hit(rival, 10, 1, *impaction);  // used up, but removed only at the end of the turn
    EXPECT_THAT(Steps(rival), ElementsAre(0, -1));
    // Each hit costs the attacker 10 * 0.1 = 1. The third does so too, because the armour still
    // works with 0 steps until the turn ends.
    EXPECT_EQ(Health(player), 997);
    EndTurn(rival);
    EXPECT_THAT(Steps(rival), ElementsAre(-1));
}

TEST_F(BuffTest, ARecastReplacesABuffUnlessSeveralAreAllowed) {
    std::vector<std::string> events;
    Subscribe<GameEvents::BuffAddedEvent>(
        [&](const auto& event) { events.push_back("+" + event.Progress->Buff()->Name()); });
    Subscribe<GameEvents::BuffRemovedEvent>([&](const auto&) { events.push_back("-"); });
    const auto shield = Graded<ShieldBuff>(50);
    AddBuff(shield, player, player);
    player->BuffsComponent()->Add(BuffProgress::Create(0, 2, player, shield, player));
    // The old buff is removed before the new one is added, so listeners never see both at once.
    EXPECT_THAT(events, ElementsAre("+", "-", "+"));
    // The recast has multiplier 2, so 50 * 2 = 100. The 50 points of the first cast went with it
    // instead of adding up to 150.
    EXPECT_EQ(player->HealthComponent()->Shield(), 100);

    const auto stackable = NewMark(BuffFlags::AllowMultiple);
    AddBuff(stackable, player, player);
    AddBuff(stackable, player, player);
    // Two copies of the mark, next to the shield.
    EXPECT_EQ(player->BuffsComponent()->Buffs().size(), 3u);
}

TEST_F(BuffTest, BuffsAreSortedByOrderAndThenByArrival) {
    std::vector<std::shared_ptr<BuffProgress>> put;
    // Equal orders must keep the order of arrival, hence the repeated 0 and 5. The expected list
    // is -1, then both zeros, then the three fives.
    for (const int order : {5, 0, 5, -1, 0, 5})
        put.push_back(AddBuff(NewMark(BuffFlags::None, 3, order), player, player));
    EXPECT_THAT(player->BuffsComponent()->Buffs(), ElementsAre(put[3], put[1], put[4], put[0], put[2], put[5]));
}

TEST_F(BuffTest, SomeBuffsBlockOthers) {
    int blocked = 0;
    Subscribe<GameEvents::BuffBlockedEvent>([&](const auto&) { ++blocked; });
    const auto count = [&] { return player->BuffsComponent()->Buffs().size(); };
    AddBuff(New<SongOfForestBuff>(), player, player);
    // Cast by the rival on the player, whose first buff turns it away.
    AddBuff(NewMark(BuffFlags::None), player, rival);
    EXPECT_EQ(count(), 1u);
    const auto blocker = NewMark(BuffFlags::BlockBuffsCastedBySelf);
    AddBuff(blocker, player, player);
    // The first blocker got in although the player cast it, since it was not yet there to block.
    // The second is stopped by the first. The number of buffs alone would not tell this from a
    // recast, which also leaves 2, so the blocked events are counted as well.
    AddBuff(blocker, player, player);
    EXPECT_EQ(count(), 2u);
    EXPECT_EQ(blocked, 2);
}

TEST_F(BuffTest, ShieldBuffsEndWithTheirLastPoint) {
    const auto impaction = New<DamageImpaction>();
    AddBuff(Graded<ShieldBuff>(50), player, player);
    const auto colored = New<ColoredShieldBuff>(
        std::pair("grades", std::vector{20.0f}), std::pair("randomTypes", std::vector<std::string>{""}));
    AddBuff(colored, player, player);
    EXPECT_THAT(log.Texts().back(), " buffAnimatorIndex not found for ``");
    Hit(player, 30, 1, *impaction);
    // The coloured shield is used first: 30 damage takes its 20 points and 10 of the other 50, so
    // one buff with 40 points is left. The other way round, both buffs would still be there.
    EXPECT_EQ(player->BuffsComponent()->Buffs().size(), 1u);
    EXPECT_EQ(player->HealthComponent()->Shield(), 40);
    Hit(player, 40, 1, *impaction);
    EXPECT_TRUE(player->BuffsComponent()->Buffs().empty());
    EXPECT_EQ(Health(player), 1000);
}

TEST_F(BuffTest, SpellsExtendRemoveAndTriggerBuffs) {
    const auto cast = [&](const ImpactionConfig& impaction) {
        // These impactions must finish at once, without a frame in between, as the steps are read
        // right after the cast.
        EXPECT_TRUE(impaction.ApplyAsync(0, 1, player, rival).IsEnded());
    };
    const auto burn = New<DamageOverTimeDebuff>(std::pair("grades", std::vector{8.0f}), std::pair("duration", 3));
    const auto shortBurn = New<DamageOverTimeDebuff>(std::pair("grades", std::vector{1.0f}), std::pair("duration", 1));
    AddBuff(burn, rival, player);
    // A different config from the first burn, so it is added beside it and does not replace it.
    AddBuff(shortBurn, rival, player);
    AddBuff(New<SongOfForestBuff>(), player, player);

    cast(*New<AddDebuffStepsImpaction>(std::pair("grades", std::vector{1})));
    cast(*New<AddBuffStepsImpaction>(std::pair("grades", std::vector{2})));
    // One step more for each burn on the target: 3 + 1 and 1 + 1. The caster's own buff gets the
    // other 2.
    EXPECT_THAT(Steps(rival), ElementsAre(4, 2));
    EXPECT_THAT(Steps(player), ElementsAre(3));

    cast(*New<ApplyAllDotImpaction>());
    // That is 4 * (8 + 1) = 36. If each burn used only its own steps, it would be 4 * 8 + 2 * 1 =
    // 34.
    EXPECT_EQ(Health(rival), 1000 - 4 * 9);  // the shorter burn acts as often as the longer one
    EXPECT_THAT(Steps(rival), ElementsAre());

    AddBuff(New<SongOfForestBuff>(), rival, rival);
    AddBuff(NewMark(BuffFlags::None), rival, rival);
    cast(*New<ClearBuffsImpaction>());
    // The mark is what stays, with its duration of 3. The other buff starts with 1 step, as the 2
    // added above brought it to 3.
    EXPECT_THAT(Steps(rival), ElementsAre(3));
    AddBuff(NewMark(BuffFlags::None), player, player);
    cast(*New<AntidoteImpaction>());
    EXPECT_THAT(Steps(player), ElementsAre(3));
    cast(*New<AddBuffStepsImpaction>(std::pair("grades", std::vector{-3})));
    // Taking away all 3 steps removes the buff at once, without waiting for the end of the turn.
    EXPECT_THAT(Steps(player), ElementsAre());
}

TEST_F(BuffTest, CursesIncreaseTheDamageOfJudgement) {
    const auto judgement = New<CustomDamageImpaction>(
        std::pair("requiredFlags", BuffFlags::Curse), std::pair("grades", std::vector{CustomDamageGrade{100, 1.8f}}));
    judgement->ApplyAsync(0, 1, player, rival).Forget();
    AddBuff(NewMark(BuffFlags::Fury), rival, player);
    judgement->ApplyAsync(0, 1, player, rival).Forget();
    // Two hits of 100: a mark with another flag does not count.
    EXPECT_EQ(Health(rival), 800);
    AddBuff(NewMark(BuffFlags::Curse), rival, player);
    judgement->ApplyAsync(0, 1, player, rival).Forget();
    // With the required flag the hit is 100 * 1.8 = 180, so 800 falls to 620.
    EXPECT_EQ(Health(rival), 620);
}

}  // namespace
}  // namespace Contexts::Game
