#pragma once

#include "engine/objects/Own.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/combat/PlayerAbilities.h"
#include "game/combat/PlayerBuffs.h"
#include "game/combat/PlayerEquip.h"
#include "game/combat/PlayerHealth.h"
#include "game/combat/PlayerStaff.h"
#include "game/combat/configs/CharacterVariant.h"

#include <optional>
#include <string>
#include <vector>

namespace Configs {
class BotAIData;
class HeroLevelConfig;
}  // namespace Configs
namespace Configs::Abilities {
class AbilityData;
class IImpactionTypeInfo;
class ImpactionConfig;
}  // namespace Configs::Abilities
namespace DataProviders {
class AbilitiesDataProvider;
class CommonDataProvider;
class HeroStatsDataProvider;
}  // namespace DataProviders
namespace Contexts::Game::Controllers {
class GameController;
class StacksGeneratorController;
}  // namespace Contexts::Game::Controllers

namespace Contexts::Game {

class PlayerView;

/// Who comes to a battle, and with what.
struct PlayerInitializeArgs {
    Controllers::PlayerType PlayerType = Controllers::PlayerType::None;
    Configs::CharacterVariant CharId = Configs::CharacterVariant::CharFemale;
    std::optional<int> OverrideMaxHP;  ///< instead of the hero level's health; equipment still adds to it
    std::string PlayerName;
    int HeroLevel = 0;  ///< the first one is 0
    float MightMul = 1;
    PlayerEquip::ItemGrades Equipment;
    PlayerAbilities::Deck Abilities;
    Controllers::PlayerType Target = Controllers::PlayerType::None;
    Engine::Ref<const Configs::BotAIData> BotData;  ///< bots only
};

/// One of the two sides of a duel.
///
/// Every hit goes through `ModifiyAndApplyDamageAsync` of who takes it: the caster's buffs, the caster's might and
/// items, the taker's buffs, the taker's items, health; then the taker's buffs may answer and the caster's may follow
/// up. Heals know only who is healed. All steps wait for one another, what is seen included.
class Player : public Engine::Object, public Orvex::IDisposable {
public:
    /// Finds everything that it needs in the battle's scene and in the registries. Throws when its figure is missing or
    /// no hero level fits.
    virtual void Initialize(const PlayerInitializeArgs& args);
    /// Ends whatever it is still casting.
    void Dispose() override;

    virtual bool IsBot() const { return false; }
    Controllers::PlayerType PlayerType() const { return playerType; }
    const std::string& PlayerName() const { return playerName; }
    void SetPlayerName(std::string playerName);
    void SetCharacter(Configs::CharacterVariant charId);
    int HeroLevel() const { return heroLevel; }
    /// How much harder than their value its merges hit.
    float StackDamageMul() const { return stackDamageMul; }
    /// The side that it aims at.
    Controllers::PlayerType Target() const { return target; }

    // Health is announced while it is made: whoever listens to that finds no component yet.
    Engine::Ref<PlayerEquip> EquipComponent() const { return equipComponent; }
    Engine::Ref<PlayerBuffs> BuffsComponent() const { return buffsComponent; }
    Engine::Ref<PlayerStaff> StaffComponent() const { return staffComponent; }
    Engine::Ref<PlayerHealth> HealthComponent() const { return healthComponent; }
    Engine::Ref<PlayerAbilities> AbilitiesComponent() const { return abilitiesComponent; }
    Engine::Ref<PlayerView> ViewComponent() const { return viewComponent; }

    // The player's own part of its turn.
    virtual Engine::Task<> LaunchTurn() { return {}; }
    virtual void DisposeTurn() {}

    /// Casts all spells that are ready, and tells how many.
    virtual Engine::Task<int> TryLaunchAbilities();
    virtual Engine::Task<bool> TryLaunchStaff();
    /// Impactions first, then buffs.
    Engine::Task<> LaunchAbility(
        int grade, float stackMultiplier, Engine::Ref<const Configs::Abilities::AbilityData> data);
    /// Lets the target feel them, one after another.
    virtual Engine::Task<> CastImpactions(
        int grade, float stackMultiplier, std::vector<Engine::Ref<Configs::Abilities::ImpactionConfig>> impactions);
    /// Chips that were not enough for a spell are lost with the turn.
    virtual void DisposeAbilities();

    using DamageType = Configs::Abilities::IImpactionTypeInfo;
    /// Called on who takes the damage.
    Engine::Task<> ModifiyAndApplyDamageAsync(
        float value, float stackMul, Engine::Ref<Player> caster, Engine::Ref<const DamageType> damageType);
    /// The same without modifiers; `casted` is what it was before any.
    Engine::Task<> ApplyModifiedDamageAsync(
        float total, Engine::Ref<Player> caster, float casted, Engine::Ref<const DamageType> damageType);
    /// Called on who is healed.
    Engine::Task<> ApplyHealAsync(
        float value, float stackMul, Engine::Ref<Player> caster, Engine::Ref<const DamageType> healType);

    /// Over when the battle is: no step of a cast runs after that.
    Engine::CancellationToken Life() const { return life.Token(); }

protected:
    /// Everything that needs no scene. Simulations call it instead of `Initialize`.
    void Build(const PlayerInitializeArgs& args, const Configs::HeroLevelConfig& level, int activateChipsCount);
    virtual Engine::Ref<Player> GetTargetPlayer() const;

    Engine::Ref<PlayerView> viewComponent;
    Engine::Ref<DataProviders::CommonDataProvider> commonDataProvider;
    Engine::Ref<DataProviders::AbilitiesDataProvider> abilitiesDataProvider;
    Engine::Ref<DataProviders::HeroStatsDataProvider> heroStatsDataProvider;
    Engine::Ref<Controllers::GameController> gameController;
    Engine::Ref<Controllers::StacksGeneratorController> stacksGeneratorController;
    Orvex::Core::CompositeDisposable disposables;

private:
    Engine::Ref<const Configs::HeroLevelConfig> GetLevel(int index) const;
    void AddBuffs(int grade, float stackMultiplier, const Configs::Abilities::AbilityData& data);

    // What waits stands on no player, so that it ends quietly with the battle.
    static Engine::Task<int> LaunchReadyAbilities(Engine::Ref<Player> caster);
    static Engine::Task<bool> LaunchStaff(Engine::Ref<Player> caster, float multiplier);
    static Engine::Task<> Launch(
        Engine::Ref<Player> caster, int grade, float stackMultiplier,
        Engine::Ref<const Configs::Abilities::AbilityData> data);
    static Engine::Task<> Cast(
        Engine::Ref<Player> caster, int grade, float stackMultiplier,
        std::vector<Engine::Ref<Configs::Abilities::ImpactionConfig>> impactions);
    static Engine::Task<> Hit(
        Engine::Ref<Player> taker, float total, Engine::Ref<Player> caster, float casted,
        Engine::Ref<const DamageType> damageType);

    Controllers::PlayerType playerType = Controllers::PlayerType::None;
    std::string playerName;
    int heroLevel = 0;
    float stackDamageMul = 1;
    Controllers::PlayerType target = Controllers::PlayerType::None;
    Engine::Own<PlayerEquip> equipComponent;
    Engine::Own<PlayerBuffs> buffsComponent;
    Engine::Own<PlayerStaff> staffComponent;
    Engine::Own<PlayerHealth> healthComponent;
    Engine::Own<PlayerAbilities> abilitiesComponent;
    Engine::CancellationSource life;
};

}  // namespace Contexts::Game
