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

/// Everything needed to set up one player of a battle.
struct PlayerInitializeArgs {
    Controllers::PlayerType PlayerType = Controllers::PlayerType::None;
    Configs::CharacterVariant CharId = Configs::CharacterVariant::CharFemale;
    std::optional<int> OverrideMaxHP;  ///< replaces the hero level's health; equipment still adds to it
    std::string PlayerName;
    int HeroLevel = 0;  ///< starts at 0
    float MightMul = 1;
    PlayerEquip::ItemGrades Equipment;
    PlayerAbilities::Deck Abilities;
    Controllers::PlayerType Target = Controllers::PlayerType::None;
    Engine::Ref<const Configs::BotAIData> BotData;  ///< bots only
};

/// One of the two players of a duel.
///
/// Every hit goes through the target's `ModifiyAndApplyDamageAsync`, which applies in this order: the caster's buffs,
/// the caster's might and items, the target's buffs, the target's items, and finally the health. Then the target's
/// buffs may respond to the hit, and the caster's may follow it up. Heals use only the healed player's buffs, might and
/// items. Each step waits for the previous one, visuals included.
class Player : public Engine::Object, public Orvex::IDisposable {
public:
    /// Looks up its dependencies in the scene and the registries. Throws without a figure or a matching hero level.
    virtual void Initialize(const PlayerInitializeArgs& args);
    /// Cancels any cast in progress.
    void Dispose() override;

    virtual bool IsBot() const { return false; }
    Controllers::PlayerType PlayerType() const { return playerType; }
    const std::string& PlayerName() const { return playerName; }
    void SetPlayerName(std::string playerName);
    void SetCharacter(Configs::CharacterVariant charId);
    int HeroLevel() const { return heroLevel; }
    /// Damage multiplier of the player's merges.
    float StackDamageMul() const { return stackDamageMul; }
    /// The player that this one attacks.
    Controllers::PlayerType Target() const { return target; }

    // The constructor of `PlayerHealth` publishes the first health event: its handlers may still get null here.
    Engine::Ref<PlayerEquip> EquipComponent() const { return equipComponent; }
    Engine::Ref<PlayerBuffs> BuffsComponent() const { return buffsComponent; }
    Engine::Ref<PlayerStaff> StaffComponent() const { return staffComponent; }
    Engine::Ref<PlayerHealth> HealthComponent() const { return healthComponent; }
    Engine::Ref<PlayerAbilities> AbilitiesComponent() const { return abilitiesComponent; }
    Engine::Ref<PlayerView> ViewComponent() const { return viewComponent; }

    // The player's own moves in its turn; no-ops by default.
    virtual Engine::Task<> LaunchTurn() { return {}; }
    virtual void DisposeTurn() {}

    /// Casts all charged spells and returns their number.
    virtual Engine::Task<int> TryLaunchAbilities();
    virtual Engine::Task<bool> TryLaunchStaff();
    /// Applies the impactions first, then the buffs.
    Engine::Task<> LaunchAbility(
        int grade, float stackMultiplier, Engine::Ref<const Configs::Abilities::AbilityData> data);
    /// Applies the impactions one after another.
    virtual Engine::Task<> CastImpactions(
        int grade, float stackMultiplier, std::vector<Engine::Ref<Configs::Abilities::ImpactionConfig>> impactions);
    /// Discards the charge of all spells: it isn't kept for the next turn.
    virtual void DisposeAbilities();

    using DamageType = Configs::Abilities::IImpactionTypeInfo;
    /// Called on the player who takes the damage.
    Engine::Task<> ModifiyAndApplyDamageAsync(
        float value, float stackMul, Engine::Ref<Player> caster, Engine::Ref<const DamageType> damageType);
    /// Applies damage that has already been modified; `casted` is the value before any modifiers.
    Engine::Task<> ApplyModifiedDamageAsync(
        float total, Engine::Ref<Player> caster, float casted, Engine::Ref<const DamageType> damageType);
    /// Called on the player who is healed.
    Engine::Task<> ApplyHealAsync(
        float value, float stackMul, Engine::Ref<Player> caster, Engine::Ref<const DamageType> healType);

    /// Cancelled at the end of the battle, which stops any cast in progress.
    Engine::CancellationToken LifetimeToken() const { return lifetime.Token(); }

protected:
    /// The part of `Initialize` that needs no scene; simulations call it instead.
    void CreateComponents(
        const PlayerInitializeArgs& args, const Configs::HeroLevelConfig& level, int activateChipsCount);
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

    // Static coroutines: they aren't bound to a player object, so that they end quietly with the battle.
    static Engine::Task<int> LaunchReadyAbilities(Engine::Ref<Player> caster);
    static Engine::Task<bool> LaunchStaff(Engine::Ref<Player> caster, float multiplier);
    static Engine::Task<> Launch(
        Engine::Ref<Player> caster, int grade, float stackMultiplier,
        Engine::Ref<const Configs::Abilities::AbilityData> data);
    static Engine::Task<> Cast(
        Engine::Ref<Player> caster, int grade, float stackMultiplier,
        std::vector<Engine::Ref<Configs::Abilities::ImpactionConfig>> impactions);
    static Engine::Task<> Hit(
        Engine::Ref<Player> target, float total, Engine::Ref<Player> caster, float casted,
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
    Engine::CancellationSource lifetime;
};

}  // namespace Contexts::Game
