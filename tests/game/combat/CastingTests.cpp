/*
 * Checks how spells and staffs are charged and locked, and what happens when they are cast. The
 * first tests feed chips straight into the charge counters. The later ones let fighters cast: a
 * cast runs its impactions in order, adds the buffs, and passes its grade and multiplier on to
 * both. Most of this finishes within the call, so results are read right away; only a cast that
 * has to wait needs frames.
 */
#include "game/battle/events/AbilityEvents.h"
#include "game/combat/configs/buffs/StatusBuffs.h"
#include "game/combat/configs/impactions/DamageImpactions.h"
#include "game/combat/configs/impactions/SupportImpactions.h"
#include "tests/game/combat/SparringTest.h"

#include <cmath>

namespace Contexts::Game {
namespace {

using namespace Configs::Abilities;
using Engine::Ref;
using testing::ElementsAre;

class CastingTest : public SparringTest {
protected:
    Ref<DeckAbilityConfig> NewSpell(const std::string& id, const std::string& chip) {
        AbilityActivateCondition condition;
        Engine::SetField(condition, "chipId", chip);
        return New<DeckAbilityConfig>(
            std::pair("cardId", Orvex::Wallet::ValuableId(id)), std::pair("activateCondition", condition));
    }
    Ref<StaffAbilityConfig> NewStaff(int chips) {
        StaffActivateCondition condition;
        Engine::SetField(condition, "chipsCount", chips);
        return New<StaffAbilityConfig>(std::pair("staffCondition", condition));
    }
};

TEST_F(CastingTest, ChipsChargeTheSpellsOfTheirColour) {
    const auto fire = NewSpell("fire", "red"), flame = NewSpell("flame", "red"), wave = NewSpell("wave", "blue");
    // Each spell in the deck is paired with its grade. The expected values below fit a price of 5
    // chips for a charge: 4 are too few, 7 are enough.
    const auto spells = Engine::Make<PlayerAbilities>(
        Controllers::PlayerType::LocalPlayer, PlayerAbilities::Deck{{fire, 2}, {flame, 0}, {wave, 1}}, 5);
    spells->Collect({"red", 4});
    EXPECT_THAT(spells->GetReadyAbilities(), ElementsAre());
    const int lock = 0, otherLock = 0;
    // Locks are told apart by address, so two of them can hold the same spell, and it stays locked
    // until both are released.
    spells->LockAbility("flame", &lock);
    spells->LockAbility("flame", &otherLock);
    spells->Collect({"red", 3});
    spells->Collect({"green", 9});
    // Locked, flame missed the 3 red chips and stays at 4, while fire has 7. No spell uses green,
    // so those chips are lost.
    EXPECT_THAT(spells->GetReadyAbilities(), ElementsAre("fire"));
    spells->UnlockAbility("flame", &lock);
    EXPECT_TRUE(spells->IsLocked("flame"));
    spells->UnlockAbility("flame", &otherLock);
    spells->Collect({"red", 7});
    spells->LockAbility("flame", &lock);  // too late: the spell is already charged
    EXPECT_THAT(spells->GetReadyAbilities(), ElementsAre("fire", "flame"));
    // Collected as 4 + 3 + 7, enough for two charges of 5.
    EXPECT_EQ(spells->CalcAbilityMultiplier("fire"), 2);  // 14 chips
    int multiplier = 0;
    EXPECT_TRUE(spells->TryConsumeAbility("flame", multiplier));
    // Without the 3 chips that came during the lock: 4 + 7.
    EXPECT_EQ(multiplier, 2);  // 11 chips
    EXPECT_FALSE(spells->TryConsumeAbility("flame", multiplier));
    spells->ClearProgress();
    EXPECT_THAT(spells->GetReadyAbilities(), ElementsAre());
    // Clearing takes the charge but not the grade.
    EXPECT_EQ(spells->GetGrade("fire"), 2);
    // Asking for the grade of an unknown spell gives -1, whereas asking whether it is ready
    // throws.
    EXPECT_EQ(spells->GetGrade("unknown"), -1);
    EXPECT_ANY_THROW(spells->IsAbilityReady("unknown"));
}

TEST_F(CastingTest, StaffsChargeOverTurnsAndFasterWithManyLayersAtOnce) {
    using Layers = std::vector<std::vector<int>>;  // the layers of each pass
    const struct {
        int chips;
        // Two layers of 3 in one pass count as 7.2 chips instead of 6, hence 0.72. The shown value
        // runs ahead and is full at 0.9: 0.72 / 0.9 = 0.8. In the longest case 7.2 + 4 exceeds 10,
        // and progress stops at 1.
        Layers layers;
        float progress, shown;
    } cases[] = {
        {10, {}, 0, 0},       {10, {{3, 3}}, 0.72f, 0.8f},
        {10, {{9}}, 0.9f, 1}, {10, {{3, 3}, {}, {4}}, 1, 1},
        {1, {}, 0, 0},        {1, {{1}}, 1, 1},
    };
    for (const auto& [chips, layers, progress, shown] : cases) {
        const auto staff = Engine::Make<PlayerStaff>(Controllers::PlayerType::LocalPlayer, NewStaff(chips));
        for (const auto& pass : layers) {
            // Must come before the layers of each pass, since the bonus is for layers of the same
            // pass. An empty pass is allowed.
            staff->OnGridProccessingStarted();
            for (const int count : pass) staff->Collect({"any", count});
        }
        EXPECT_FLOAT_EQ(staff->CalcStaffProgress(), progress);
        EXPECT_FLOAT_EQ(staff->CalcStaffVisualProgress(), shown);
        // Fills the staff whatever its progress, so that even the cases that collected nothing can
        // be consumed below.
        staff->ForceChargeStaff();
        float multiplier = 0;
        EXPECT_TRUE(staff->TryConsumeStaff(multiplier));
        EXPECT_EQ(multiplier, 1);
        EXPECT_EQ(staff->CalcStaffProgress(), 0);
    }
    // A player without a staff: chips and forced charging are accepted, but it never becomes
    // ready.
    const auto none = Engine::Make<PlayerStaff>(Controllers::PlayerType::LocalPlayer, Ref<const StaffAbilityConfig>());
    none->Collect({"any", 100});
    none->ForceChargeStaff();
    EXPECT_FALSE(none->IsStaffReady());
}

TEST_F(CastingTest, TheEndOfSilenceKeepsLocksOfOthers) {
    const auto fire = NewSpell("fire", "red");
    SetFighters({.Abilities = {{fire, 0}}}, {});
    const int other = 0;
    const auto spells = player->AbilitiesComponent();
    const auto silence = New<LockAllAbilitiesDebuff>();
    AddBuff(silence, player, rival);
    spells->LockAbility("fire", &other);
    // The silence runs out here and must release its own lock only.
    player->BuffsComponent()->DecRemainingStepsCount();
    EXPECT_TRUE(spells->IsLocked("fire"));
    spells->UnlockAbility("fire", &other);
    // The spell is free once the other lock goes, which shows that the silence did release its
    // own.
    EXPECT_FALSE(spells->IsLocked("fire"));
}

TEST_F(CastingTest, AnAbilityHitsBeforeItAddsItsBuffs) {
    // One buff config for both sides, so each fighter gets a buff of its own from the same cast.
    const auto both = BuffFlags::AppliesToCaster | BuffFlags::AppliesToTarget;
    const auto mark = New<AddFlagDebuff>(std::pair("addFlags", both), std::pair("duration", 2));
    const auto hit = Graded<DamageImpaction>(10);
    const auto drain = Graded<VampirismImpaction>(20);
    const auto spell = New<StaffAbilityConfig>(
        std::pair("impactions", std::vector<Ref<ImpactionConfig>>{hit, drain}),
        std::pair("buffs", std::vector<Ref<BuffConfig>>{mark}));
    player->HealthComponent()->ForceSetHealth(500);
    // A shield large enough to take all the damage, to show that the drain heals by the damage
    // dealt and not by the health lost.
    rival->HealthComponent()->SetShield(1000);
    EXPECT_TRUE(player->LaunchAbility(7, 2, spell).IsEnded());
    // The drain alone heals: 20 * 2 = 40. The shield also takes the plain hit of 10 * 2, which
    // makes 60.
    EXPECT_EQ(Health(player), 540);  // although the shield has taken all the damage
    EXPECT_EQ(rival->HealthComponent()->Shield(), 940);
    for (const auto& owner : {player, rival}) {
        ASSERT_EQ(owner->BuffsComponent()->Buffs().size(), 1u);
        const auto buff = owner->BuffsComponent()->Buffs().front();
        // The player counts as caster on both sides, also for the buff that landed on the rival.
        EXPECT_EQ(buff->Caster(), player);
        EXPECT_EQ(buff->Grade(), 7);
        EXPECT_EQ(buff->Multiplier(), 2);
    }
}

TEST_F(CastingTest, EachSparkRollsItsOwnHitAndCrit) {
    // Returns the damage done by 3 sparks of 7. Chances of 1 and more or below 0 leave nothing to
    // luck, so the totals are exact.
    const auto sparks = [&](float start, float change, float crit) {
        MultiDamageGrade row;
        Engine::SetField(row, "damage", 7);
        Engine::SetField(row, "repeats", 3);
        Engine::SetField(row, "hitChanceStart", start);
        Engine::SetField(row, "hitChanceChange", change);
        Engine::SetField(row, "critChance", crit);
        Engine::SetField(row, "critMul", 2.0f);
        rival->HealthComponent()->ForceSetHealth(1000);
        New<MultiDamageImpaction>(std::pair("grades", std::vector{row}))->ApplyAsync(0, 1, player, rival).Forget();
        return 1000 - Health(rival);
    };
    EXPECT_EQ(sparks(1, 0, -1), 21);
    EXPECT_EQ(sparks(1, 0, 1), 42);
    // The chance falls with each spark: 1.2, then -0.8, then -2.8. Only the first hits, as a crit:
    // 7 * 2 = 14.
    EXPECT_EQ(sparks(1.2f, -2, 1), 14);
    EXPECT_EQ(sparks(-1, 0, 1), 0);
}

/// By then the scene is gone, and the next battle may have begun.
TEST_F(CastingTest, ACastStopsWhenItsBattleEnds) {
    // This impaction takes time, so the hit behind it is still to come when the battle ends.
    const auto wait = New<CosmeticsSelfImpaction>();
    const auto hit = Graded<DamageImpaction>(100);
    const auto cast = player->CastImpactions(0, 1, {wait, hit});
    EXPECT_FALSE(cast.IsEnded());
    player->Dispose();
    // Gives the stopped cast the chance to go on, if it still could.
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_TRUE(cast.IsEnded());
    EXPECT_EQ(Health(rival), 1000);
    // A new cast by a disposed fighter must do nothing either.
    player->CastImpactions(0, 1, {hit}).Forget();
    EXPECT_EQ(Health(rival), 1000);

    // Also when the players themselves are gone.
    rival->CastImpactions(0, 1, {wait, hit}).Forget();
    const auto disposed = rival;
    disposed->Dispose();
    // Dispose comes before this, so the waiting cast is already stopped when the sparring goes
    // away.
    sparring.reset();
    for (int i = 0; i < 5; ++i) Frame();
    // A cast that went on without its fighters might only show up as a warning or an error in the
    // log.
    for (const auto& entry : log.entries) EXPECT_EQ(entry.kind, Engine::LogKind::Message) << entry.text;
}

TEST_F(CastingTest, TextsShowTheValuesOfTheFirstEffectThatHasThem) {
    const auto shield = New<ShieldBuff>(std::pair("grades", std::vector{50.0f, 60.0f}), std::pair("duration", 3));
    const auto hit = New<DamageImpaction>(std::pair("grades", std::vector{10.0f, 11.5f}));
    const auto buffsOnly = New<StaffAbilityConfig>(std::pair("buffs", std::vector<Ref<BuffConfig>>{shield}));
    const auto all = New<StaffAbilityConfig>(
        std::pair("impactions", std::vector<Ref<ImpactionConfig>>{hit}),
        std::pair("buffs", std::vector<Ref<BuffConfig>>{shield}));
    using Arguments = std::map<std::string, std::string>;
    // Grade 9 is past the end of the list, so the last value is used: 60 * 2 = 120.
    EXPECT_EQ(buffsOnly->GetAllFormattedArgs(9, 2), (Arguments{{"Duration", "3"}, {"Title", ""}, {"Value", "120"}}));
    // Impactions are asked before buffs, so the value is the 11.5 of the hit, rounded. The hit has
    // no duration, so that still comes from the shield.
    EXPECT_EQ(all->GetAllFormattedArgs(1, 1), (Arguments{{"Duration", "3"}, {"Title", ""}, {"Value", "12"}}));
    // A negative grade, as for a spell the player does not have, gives 0 and does not read before
    // the list.
    EXPECT_EQ(all->GetAllFormattedArgs(-1, 1).at("Value"), "0");
    EXPECT_EQ(all->CalcGradesCount(), 2);
}

}  // namespace
}  // namespace Contexts::Game
