/*
 * Gives combat tests two fighters without a scene or a battle, and shortcuts to create
 * configurations, add buffs and strike. Configurations are built in memory by setting their fields
 * by name, and the fixture owns them until the test ends. Tests hold plain references to them and
 * to the current fighters, which SetFighters can replace at any time.
 */
#pragma once

#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/BuffConfig.h"
#include "game/combat/configs/ImpactionConfig.h"
#include "tests/engine/SetField.h"
#include "tests/framework/ServicesTest.h"
#include "tools/spells/Sparring.h"

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Contexts::Game {

/// Two players with 1000 health, whom a test can hit, heal and buff without a battle.
class SparringTest : public Orvex::ServicesTest {
protected:
    SparringTest() {
        StartProgram();
        level = Engine::Make<Configs::HeroLevelConfig>();
        heroes = Engine::Make<Configs::HeroStatsLibrary>();
        // The library has this single level, so the fighters' arguments must not ask for a higher
        // one.
        Engine::SetField(*heroes, "levels", std::vector<Engine::Ref<Configs::HeroLevelConfig>>{level});
        SetFighters({}, {});
    }

    // Discards the old pair with its buffs, shields and gear. Components and buffs that a test
    // fetched before belong to the old fighters and must be fetched again.
    void SetFighters(PlayerInitializeArgs playerArgs, PlayerInitializeArgs rivalArgs) {
        sparring.reset();
        sparring.emplace(std::move(playerArgs), std::move(rivalArgs), *heroes);
        player = sparring->player;
        rival = sparring->rival;
    }

    /// Creates a configuration with these fields, as a file would.
    template <class T, class... Values>
    Engine::Ref<T> New(std::pair<const char*, Values>... fields) {
        auto config = Engine::Make<T>();
        (Engine::SetField(*config, fields.first, fields.second), ...);
        // The list owns the object, and the caller gets a reference without ownership. When the
        // list grows, only the owning pointers move, so earlier references stay valid.
        configs.push_back(std::move(config));
        return static_cast<T*>(configs.back().Get());
    }
    // For types with a list of grades and an owner: the list gets this one value. Without an owner
    // the field is set to an empty reference.
    template <class T>
    Engine::Ref<T> Graded(float value, Engine::Ref<Configs::Abilities::AbilityData> owner = {}) {
        return New<T>(std::pair("grades", std::vector{value}), std::pair("owner", owner));
    }
    /// An ability of this colour, as the owner of effects.
    Engine::Ref<Configs::Abilities::AbilityData> Spell(const std::string& colour) {
        return New<Configs::Abilities::StaffAbilityConfig>(std::pair("impactionType", colour));
    }

    std::shared_ptr<BuffProgress> AddBuff(
        Engine::Ref<Configs::Abilities::BuffConfig> buff, Engine::Ref<Fighter> owner, Engine::Ref<Fighter> caster) {
        // The returned progress is the one the fighter holds, so a test can watch its remaining
        // steps.
        const auto progress = BuffProgress::Create(0, 1, owner, buff, caster);
        owner->BuffsComponent()->Add(progress);
        return progress;
    }
    /// Hits a player. This ends at once, as nothing in it waits for game time.
    void Hit(
        Engine::Ref<Fighter> target, float damage, float multiplier, const Configs::Abilities::ImpactionConfig& by) {
        // The striker is always the other fighter, so a test can't make somebody hit himself with
        // this.
        const auto& caster = target == player ? rival : player;
        const auto hit = target->ModifiyAndApplyDamageAsync(damage, multiplier, caster, &by);
        EXPECT_TRUE(hit.IsEnded() && !hit.FailedOrCancelled());
    }
    static int Health(Engine::Ref<Fighter> fighter) { return fighter->HealthComponent()->CurrentHealth(); }

    // Members are destroyed from the last to the first, so the configurations, the level and the
    // library outlive the fighters that use them. Keep them above the sparring.
    std::vector<Engine::Own<Engine::Asset>> configs;
    Engine::Own<Configs::HeroLevelConfig> level;
    Engine::Own<Configs::HeroStatsLibrary> heroes;
    std::optional<Sparring> sparring;
    Engine::Ref<Fighter> player, rival;
    // Members exist before the constructor's body runs, so this also captures what is logged while
    // the program starts.
    const Engine::LogCapture log;
};

}  // namespace Contexts::Game
