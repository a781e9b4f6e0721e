/*
 * Checks the arithmetic of hits and heals between two fighters with 1000 health: might, gear,
 * buffs, shields, ice armour and rounding. A test sets up the fighters, adds gear and then buffs,
 * strikes once or twice and compares the health that is left. Hits end at once, so results can be
 * read on the next line. Most expectations are exact numbers, and a change in the order of the
 * stages or in the rounding shows up as a difference of a few points.
 */
#include "game/battle/events/PlayerEvents.h"
#include "game/combat/configs/CapeConfig.h"
#include "game/combat/configs/HatConfig.h"
#include "game/combat/configs/buffs/ModifierBuffs.h"
#include "game/combat/configs/buffs/StatusBuffs.h"
#include "game/combat/configs/impactions/DamageImpactions.h"
#include "tests/game/combat/SparringTest.h"

#include <functional>

namespace Contexts::Game {
namespace {

using namespace Configs::Abilities;
using namespace Configs::Equipment;
using Engine::Ref;
using testing::ElementsAre;

/// The player hits the rival.
class HitTest : public SparringTest {
protected:
    // Both sources of damage are red: one belongs to a spell, the other stands for a merge of
    // chips. Gear and buffs that tell spells from merges can so be tested with the colour
    // unchanged.
    HitTest() {
        redSpell = Spell("red");
        red = Graded<DamageImpaction>(0, redSpell);
        merge = New<ChipsStackImpaction>(std::pair("impationType", std::string("red")));
    }

    // Makes an item with a single grade that affects red only. The name of the colour field is a
    // parameter because hats and capes spell it differently.
    template <class Item, class GradeConfig, class... Fields>
    Ref<Item> Gear(const char* colours, std::pair<const char*, Fields>... fields) {
        const std::vector<Ref<GradeConfig>> grades{New<GradeConfig>(fields...)};
        return New<Item>(std::pair("grades", grades), std::pair(colours, std::vector<std::string>{"red"}));
    }
    // Replaces both fighters, so it must come before any buff is added: buffs on the old pair
    // would be lost. The items are worn at grade 0, the only one that Gear creates.
    void Wear(float might, Ref<AEquipmentConfig> item, Ref<AEquipmentConfig> rivalsItem = {}) {
        PlayerInitializeArgs mine{.MightMul = might}, theirs{.MightMul = 3};  // the target's might doesn't affect hits
        if (item) mine.Equipment = {{item, 0}};
        if (rivalsItem) theirs.Equipment = {{rivalsItem, 0}};
        SetFighters(mine, theirs);
    }

    Ref<AbilityData> redSpell;
    Ref<DamageImpaction> red;
    Ref<ChipsStackImpaction> merge;
};

TEST_F(HitTest, EveryStageCountsAndOnlyHealthIsRounded) {
    const auto song = New<SongOfForestBuff>();
    const auto spell = Spell("blue");
    // Ice with this share for two steps. The owner matters, since ice doesn't throw back hits of
    // the spell that it came from.
    const auto armour = [&](float share, Ref<AbilityData> owner) {
        return New<IceArmorBuff>(
            std::pair("grades", std::vector{share}), std::pair("owner", owner), std::pair("duration", 2));
    };
    // Each hit starts from 1000 health on both sides, and a half is rounded to the even number: 10
    // * 1.25 leaves 987.5, which becomes 988, while 9 * 1.5 leaves 986.5, which becomes 986. Half
    // a point of damage leaves 999.5 and so changes nothing.
    const struct {
        const char* name;
        std::function<void()> prepare;
        float damage, multiplier;
        bool isMerge;
        int rivalHealth, playerHealth;
    } cases[] = {
        {"plain", [] {}, 10, 1.5f, false, 985, 1000},
        {"a half goes to the even number", [] {}, 10, 1.25f, false, 988, 1000},
        {"a half goes up to the even number", [] {}, 9, 1.5f, false, 986, 1000},
        {"half a point", [] {}, 1, 0.5f, false, 1000, 1000},
        {"might", [&] { Wear(2, {}); }, 10, 1, false, 980, 1000},
        {"a hat for spells",
         [&] {
             // Only the factor for spells may count here: 10 * 1.2 = 12 leaves 988. If the factor
             // for merges were used, 970 would be left.
             const auto hat = Gear<HatConfig, HatGradeConfig>(
                 "affectsImpactionsTypes", std::pair("abilityDamageMul", 1.2f), std::pair("chipStackDamageMul", 3.0f));
             Wear(1, hat);
         },
         10, 1, false, 988, 1000},
        {"a hat for merges",
         [&] {
             Wear(1, Gear<HatConfig, HatGradeConfig>("affectsImpactionsTypes", std::pair("chipStackDamageMul", 3.0f)));
         },
         10, 1, true, 970, 1000},
        {"a cape against merges",
         [&] {
             // A resistance above 1 takes away the whole hit, so the rival keeps 1000.
             Wear(
                 1, {}, Gear<CapeConfig, CapeGradeConfig>("affectsImpactionTypes", std::pair("chipStackResist", 1.5f)));
         },
         10, 1, true, 1000, 1000},
        {"a cape that would make it worse",
         [&] {
             // A negative resistance is ignored: the hit stays at 10 and doesn't grow to 12.
             Wear(1, {}, Gear<CapeConfig, CapeGradeConfig>("affectsImpactionTypes", std::pair("abilityResist", -0.2f)));
         },
         10, 1, false, 990, 1000},
        {"buffs on both sides",
         [&] {
             // The factors of the two sides multiply: 10 * 1.5 * 2 = 30.
             AddBuff(Graded<MulGivenDamageBuff>(1.5f), player, player);
             AddBuff(Graded<MulTakenDamageDebuff>(2), rival, player);
         },
         10, 1, false, 970, 1000},
        {"a certain miss", [&] { AddBuff(Graded<FailChanceDebuff>(1), player, rival); }, 10, 1, false, 1000, 1000},
        {"nothing hurts", [&] { AddBuff(song, rival, rival); }, 10, 1, false, 1000, 1000},
        {"ice throws back", [&] { AddBuff(armour(0.3f, spell), rival, rival); }, 100, 1, false, 930, 970},
        {"too much ice", [&] { AddBuff(armour(1.5f, spell), rival, rival); }, 100, 1, false, 1000, 850},
        {"ice of the same spell", [&] { AddBuff(armour(0.3f, redSpell), rival, rival); }, 100, 1, false, 930, 1000},
        {"ice on both",
         [&] {
             // The rival takes 50 and throws 50 back. The player's own ice halves that to 25, and
             // the answer ends there: the rival stays at 950.
             AddBuff(armour(0.5f, spell), rival, rival);
             AddBuff(armour(0.5f, spell), player, player);
         },
         100, 1, false, 950, 975},
        {"behind a shield it is answered all the same",
         [&] {
             // The ice comes before the shield. It throws back 30 of the 100, and the shield takes
             // the other 70, so the rival's health stays whole.
             AddBuff(armour(0.3f, spell), rival, rival);
             rival->HealthComponent()->SetShield(500);
         },
         100, 1, false, 1000, 970},
        {"own blows hurt", [&] { AddBuff(Graded<DamageSelfDebuff>(0.25f, spell), player, rival); }, 40, 1, false, 960,
         990},
        {"own merges hurt", [&] { AddBuff(Graded<DamageSelfDebuff>(0.25f, spell), player, rival); }, 4, 1, true, 996,
         999},
        {"the totem follows merges up",
         [&] {
             // The totem adds its share to merges of its colours: 6 * 1.5 = 9 leaves 991. The next
             // two cases change one condition each, and the damage stays at 6.
             const auto totem = Graded<TotemSummonBuff>(0.5f, spell);
             Engine::SetField(*totem, "affectsImpactionsTypes", std::vector<std::string>{"red"});
             AddBuff(totem, player, player);
         },
         6, 1, true, 991, 1000},
        {"the totem doesn't care for spells",
         [&] {
             const auto totem = Graded<TotemSummonBuff>(0.5f, spell);
             Engine::SetField(*totem, "affectsImpactionsTypes", std::vector<std::string>{"red"});
             AddBuff(totem, player, player);
         },
         6, 1, false, 994, 1000},
        {"the totem doesn't care for other colours",
         [&] { AddBuff(Graded<TotemSummonBuff>(0.5f, spell), player, player); }, 6, 1, true, 994, 1000},
    };
    for (const auto& hit : cases) {
        SCOPED_TRACE(hit.name);
        // Fresh fighters keep the cases apart. The preparation must run after this, since it looks
        // up the current player and rival when it is called.
        SetFighters({}, {});
        hit.prepare();
        hit.isMerge ? Hit(rival, hit.damage, hit.multiplier, *merge) : Hit(rival, hit.damage, hit.multiplier, *red);
        EXPECT_EQ(Health(rival), hit.rivalHealth);
        EXPECT_EQ(Health(player), hit.playerHealth);
    }
}

// A red hit of 10 uses up the red shield of 4 and the plain shield of 3, and 3 points reach
// health. A blue shield is left at 4, so only the plain one helps and 7 get through.
TEST_F(HitTest, ColouredShieldsTakeOnlyHitsOfTheirColour) {
    const struct {
        const char* colour;
        int health, shield, colored;
    } cases[] = {{"red", 997, 0, 0}, {"blue", 993, 0, 4}};
    std::vector<int> damages;
    Subscribe<GameEvents::PlayerTakenDamageEvent>([&](const auto& event) { damages.push_back(event.Damage); });
    for (const auto& [colour, health, shield, colored] : cases) {
        SetFighters({}, {});
        const auto target = rival->HealthComponent();
        target->SetShield(3);
        target->SetColoredShield(4, colour);
        Hit(rival, 10, 1, *red);
        EXPECT_EQ(target->CurrentHealth(), health) << colour;
        EXPECT_EQ(target->Shield(), shield) << colour;
        EXPECT_EQ(target->ColoredShield(), colored) << colour;
    }
    EXPECT_THAT(damages, ElementsAre(10, 10));  // the event includes damage taken by shields
}

TEST_F(HitTest, AHitWithoutDamageIsReported) {
    int negatedHits = 0;
    Subscribe<GameEvents::PlayerDamageNegatedEvent>([&](const auto&) { ++negatedHits; });
    // Health decides whether a hit counts as negated. Here 999.5 is rounded back to 1000 and the
    // event is sent, while the 0.6 below leaves 999.4, which becomes 999, and no event follows.
    Hit(rival, 0.5f, 1, *red);
    EXPECT_EQ(negatedHits, 1);
    Hit(rival, 0.6f, 1, *red);
    EXPECT_EQ(negatedHits, 1);
    EXPECT_EQ(Health(rival), 999);
}

TEST_F(HitTest, OnlyTheFirstIceArmourReacts) {
    const auto own = New<IceArmorBuff>(
        std::pair("grades", std::vector{0.5f}), std::pair("owner", redSpell), std::pair("duration", 2));
    const auto other = New<IceArmorBuff>(std::pair("grades", std::vector{0.5f}), std::pair("duration", 2));
    // The order of these two lines is what the test is about, as the armour added first is the one
    // that answers.
    const auto first = AddBuff(own, rival, rival);
    const auto second = AddBuff(other, rival, rival);
    Hit(rival, 100, 1, *red);  // by the spell that owns the first armour
    // The first armour keeps quiet for its own spell, and the second doesn't step in for it. No
    // step is used up either.
    EXPECT_EQ(Health(player), 1000);
    EXPECT_EQ(first->RemainingStepsCount(), 2);
    Hit(rival, 100, 1, *merge);
    // A merge doesn't come from the owning spell, so the first armour throws 50 back and spends
    // one step.
    EXPECT_EQ(Health(player), 950);
    EXPECT_EQ(first->RemainingStepsCount(), 1);
    EXPECT_EQ(second->RemainingStepsCount(), 2);
}

TEST_F(HitTest, DamageByBuffsIsThrownBackButHasNoFollowUps) {
    AddBuff(Graded<DamageSelfDebuff>(0.5f, Spell("blue")), player, rival);
    AddBuff(New<IceArmorBuff>(std::pair("grades", std::vector{0.1f})), rival, rival);
    AddBuff(Graded<DamageOverTimeDebuff>(100, redSpell), rival, player);
    rival->BuffsComponent()->ApplyAsync().Forget();
    // The ice keeps 10 of the 100 away. If the player's debuff reacted to this damage as well, the
    // player would have less than 990.
    EXPECT_EQ(Health(rival), 910);
    EXPECT_EQ(Health(player), 990);  // the ice throws 10 back, but there is no damage to oneself
}

TEST_F(HitTest, HealsDependOnlyOnWhoIsHealed) {
    // Starts from 500, so that a heal isn't hidden by the maximum of 1000.
    const auto heal = [&](Ref<Fighter> target, Ref<Fighter> caster) {
        target->HealthComponent()->ForceSetHealth(500);
        target->ApplyHealAsync(100, 1, caster, red).Forget();
        return Health(target);
    };
    Wear(2, Gear<HatConfig, HatGradeConfig>("affectsImpactionsTypes", std::pair("abilityHealMul", 1.5f)));
    // The healed player's own might and hat count: 100 * 2 * 1.5 = 300.
    EXPECT_EQ(heal(player, player), 800);
    SetFighters({.MightMul = 2}, {});
    // The caster's might of 2 has no effect on the rival, who gets the plain 100.
    EXPECT_EQ(heal(rival, player), 600);
    AddBuff(Graded<MulHealDebuff>(0.5f), rival, player);
    EXPECT_EQ(heal(rival, player), 550);

    // Poisoned: a share of the heal turns into damage, which nothing modifies.
    SetFighters({.MightMul = 1.2f}, {});
    AddBuff(Graded<HealToDamageDebuff>(0.4f, Spell("blue")), player, rival);
    // This buff stops ordinary hits, so the 48 points lost below show that the poison's damage
    // passes it by. The heal is 100 * 1.2 = 120, of which 0.4 is 48, and 72 are left to heal.
    AddBuff(New<SongOfForestBuff>(), player, player);
    EXPECT_EQ(heal(player, player), 500 + 72 - 48);
}

TEST_F(HitTest, HitsOnTheDeadDoNoDamageButAreStillThrownBack) {
    AddBuff(New<IceArmorBuff>(std::pair("grades", std::vector{0.5f})), rival, rival);
    rival->HealthComponent()->ForceSetHealth(0);
    Hit(rival, 100, 1, *red);
    // A heal doesn't bring a dead fighter back.
    rival->ApplyHealAsync(100, 1, rival, red).Forget();
    EXPECT_EQ(Health(rival), 0);
    EXPECT_EQ(Health(player), 950);
}

/// The end of the battle removes the loser's buffs while the deadly hit is still being reported.
TEST_F(HitTest, ADeadlyHitLeavesNoShieldBehind) {
    AddBuff(Graded<ShieldBuff>(50), rival, rival);
    // With 5 health the hit is deadly even if the shield takes 50 of its 100.
    rival->HealthComponent()->ForceSetHealth(5);
    // The handler runs inside the hit, so the buffs disappear while the damage is still being
    // worked through. The hit mustn't write back a rest of the shield afterwards.
    Subscribe<GameEvents::PlayerHealthUpdatedEvent>([&](const auto& event) {
        if (event.CurrentHealth == 0) rival->BuffsComponent()->RemoveAll({});
    });
    Hit(rival, 100, 1, *red);
    EXPECT_EQ(rival->HealthComponent()->Shield(), 0);
    EXPECT_TRUE(rival->BuffsComponent()->Buffs().empty());
}

TEST_F(HitTest, HealthStaysInBounds) {
    const auto health = rival->HealthComponent();
    health->ForceSetHealth(5000);
    EXPECT_EQ(health->CurrentHealth(), 1000);
    health->ForceSetHealth(500);
    // The amount is far beyond the range of an int, so it has to be limited before it is
    // converted.
    health->HealDirect(1e10f, *red);
    EXPECT_EQ(health->CurrentHealth(), 1000);
    health->ForceSetHealth(-5);
    EXPECT_EQ(health->CurrentHealth(), 0);
    health->SetShield(-5);
    EXPECT_EQ(health->Shield(), 0);
}

}  // namespace
}  // namespace Contexts::Game
