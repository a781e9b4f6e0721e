/*
 * Sets up a duel player, casts its spells and staff, and carries damage and heals through buffs
 * and equipment to the health. `Initialize` has to run first, because the other methods use the
 * providers and components that it fills in. A cast spends its charge, then passes through
 * `LaunchAbility` to the impactions and finally to the buffs. Damage starts on the player who
 * takes it, reads the modifiers of both sides, and lets the buffs of both react once the health
 * has changed.
 */
#include "game/combat/Player.h"

#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"
#include "engine/values/Format.h"
#include "framework/identity/IdentityManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/PlayerEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/combat/configs/BuffConfig.h"
#include "game/combat/configs/HeroStatsDataProvider.h"
#include "game/combat/configs/ImpactionConfig.h"
#include "game/combat/views/PlayerView.h"
#include "game/shared/Hierarchy.h"

#include <stdexcept>
#include <utility>

namespace Contexts::Game {

using namespace Configs::Abilities;
using Engine::Format;
using Engine::Ref;
using Engine::Task;

namespace {

Ref<PlayerView> FindView(Controllers::PlayerType side) {
    const auto identity =
        Orvex::IdentityManagement::IdentityManager::Singleton()->GetIdentity({"Players", Format("{0}", side), 0});
    const auto view = identity->GetComponent<PlayerView>();
    if (!view) {
        throw std::runtime_error("PlayerView not found " + GameUtils::GetNamesInHierarchy(identity->GetGameObject()));
    }
    return view;
}

// Used for the logs: an effect that comes from no ability shows an empty id.
std::string_view SourceId(const IHasSourceAbility& effect) {
    const auto source = effect.SourceAbility();
    return source ? std::string_view(source->Id()) : std::string_view();
}

}  // namespace

void Player::Initialize(const PlayerInitializeArgs& args) {
    commonDataProvider = DataProviders::Get<DataProviders::CommonDataProvider>();
    abilitiesDataProvider = DataProviders::Get<DataProviders::AbilitiesDataProvider>();
    heroStatsDataProvider = DataProviders::Get<DataProviders::HeroStatsDataProvider>();
    gameController = ::Controllers::Get<Controllers::GameController>();
    stacksGeneratorController = ::Controllers::Get<Controllers::StacksGeneratorController>();
    // The providers above must be set by now, since the next line reads the level and the layer
    // count from them. The view must be there before `SetCharacter`, which would otherwise only
    // send its event.
    viewComponent = FindView(args.PlayerType);
    CreateComponents(args, *GetLevel(args.HeroLevel), commonDataProvider->GetConsumingLayerCount());
    SetCharacter(args.CharId);
}

/// A bot configured for a level above the highest one gets the highest.
Ref<const Configs::HeroLevelConfig> Player::GetLevel(int index) const {
    const auto level = heroStatsDataProvider->GetHeroLevelConfig(index);
    if (level) return level;
    const auto& levels = heroStatsDataProvider->GetLibrary()->Levels();
    const auto message = Format("There is no hero level {0}, only {1} of them", index, levels.size());
    // With 30 levels, index 40 gives a bot `levels[29]` and logs the message, while the human
    // player gets the exception. A negative index or an empty library throws for bots too.
    if (!IsBot() || index < 0 || levels.empty()) throw std::out_of_range(message);
    Engine::Log::Error(message);
    return levels.back();
}

void Player::CreateComponents(
    const PlayerInitializeArgs& args, const Configs::HeroLevelConfig& level, int activateChipsCount) {
    // The type has to be set before the components are made, because three of them receive it in
    // their constructors.
    playerType = args.PlayerType;
    playerName = args.PlayerName;
    target = args.Target;
    heroLevel = args.HeroLevel;
    stackDamageMul = level.StackDamageMul();
    // The equipment comes before the health and the staff: it adjusts the maximum health and
    // supplies the staff's ability.
    equipComponent = Engine::Make<PlayerEquip>(args.Equipment, args.MightMul);
    // The override replaces only the base: with an override of 500 and a level health of 300, the
    // equipment modifies 500. An override of 0 also counts as set.
    const int maxHealth = equipComponent->ModifyMaxHealth(args.OverrideMaxHP.value_or(level.BaseHP()));
    healthComponent = Engine::Make<PlayerHealth>(playerType, maxHealth);
    abilitiesComponent = Engine::Make<PlayerAbilities>(playerType, args.Abilities, activateChipsCount);
    staffComponent = Engine::Make<PlayerStaff>(playerType, equipComponent->GetStaffAbility());
    buffsComponent = Engine::Make<PlayerBuffs>();
}

void Player::Dispose() {
    // A running `Cast` notices this before its next impaction; the one already being applied isn't
    // interrupted by that check.
    lifetime.Cancel();
    disposables.Dispose();
}

void Player::SetPlayerName(std::string newName) {
    playerName = std::move(newName);
    Announce(GameEvents::PlayerNameChangedEvent{playerType, playerName});
}

void Player::SetCharacter(Configs::CharacterVariant charId) {
    // A player set up through `CreateComponents` alone has no view, but the event is still sent.
    if (viewComponent) viewComponent->SetCharacter(charId);
    Announce(GameEvents::CharacterVariantChangedEvent{playerType, charId});
}

Ref<Player> Player::GetTargetPlayer() const { return gameController->GetPlayer(target); }

Task<int> Player::TryLaunchAbilities() { return LaunchReadyAbilities(this); }

Task<int> Player::LaunchReadyAbilities(Ref<Player> caster) {
    int count = 0;
    // The ids are a copy, so consuming a charge inside the loop doesn't disturb the iteration.
    // Spells that become ready during a cast wait for the next call.
    for (const auto& id : caster->abilitiesComponent->GetReadyAbilities()) {
        int multiplier = 0;
        // The charge may have been cleared while an earlier spell was awaited, so readiness is
        // checked again here.
        if (!caster->abilitiesComponent->TryConsumeAbility(id, multiplier)) continue;
        // The charge is spent by now: an id without a library entry is skipped and not counted.
        const auto* ability = caster->abilitiesDataProvider->DeskAbilities().TryGet(id);
        if (!ability) continue;
        const int grade = caster->abilitiesComponent->GetGrade(*ability);
        co_await caster->LaunchAbility(grade, static_cast<float>(multiplier), *ability);
        ++count;
    }
    co_return count;
}

Task<bool> Player::TryLaunchStaff() {
    float multiplier = 0;
    // The charge is taken during the call itself, before the returned task is awaited, so a second
    // call can't spend the same charge again.
    if (!staffComponent->TryConsumeStaff(multiplier)) return Task<bool>::FromResult(false);
    return LaunchStaff(this, multiplier);
}

Task<bool> Player::LaunchStaff(Ref<Player> caster, float multiplier) {
    co_await caster->LaunchAbility(
        caster->equipComponent->GetStaffGrade(), multiplier, caster->staffComponent->Ability());
    co_return true;
}

Task<> Player::LaunchAbility(int grade, float stackMultiplier, Ref<const AbilityData> data) {
    return Launch(this, grade, stackMultiplier, data);
}

Task<> Player::Launch(Ref<Player> caster, int grade, float stackMultiplier, Ref<const AbilityData> data) {
    // The buffs wait for the impactions, so a spell's own new buffs don't alter its damage. If the
    // cast is cancelled, the exception leaves here and no buffs are added.
    co_await caster->CastImpactions(grade, stackMultiplier, data->Impactions());
    caster->AddBuffs(grade, stackMultiplier, *data);
}

void Player::AddBuffs(int grade, float stackMultiplier, const AbilityData& data) {
    const auto add = [&](const Ref<Player>& owner, const Ref<BuffConfig>& buff) {
        owner->buffsComponent->Add(BuffProgress::Create(grade, stackMultiplier, owner, buff, this));
    };
    // A buff with both flags is added twice, as two separate `BuffProgress` objects with their own
    // step counts. In both cases this player is the caster.
    for (const auto& buff : data.Buffs()) {
        if (buff->HasFlag(BuffFlags::AppliesToCaster)) add(this, buff);
        if (buff->HasFlag(BuffFlags::AppliesToTarget)) add(GetTargetPlayer(), buff);
    }
}

Task<> Player::CastImpactions(int grade, float stackMultiplier, std::vector<Ref<ImpactionConfig>> impactions) {
    return Cast(this, grade, stackMultiplier, std::move(impactions));
}

// The list is taken by value because the coroutine still iterates over it after the caller's
// vector may be gone.
Task<> Player::Cast(
    Ref<Player> caster, int grade, float stackMultiplier, std::vector<Ref<ImpactionConfig>> impactions) {
    // Looked up once, so all impactions of a cast get the same target.
    const auto target = caster->GetTargetPlayer();
    for (const auto& impaction : impactions) {
        // Checked before each impaction, so the end of the battle stops a spell between two of
        // them.
        caster->LifetimeToken().ThrowIfCancelled();
        co_await impaction->ApplyAsync(grade, stackMultiplier, caster, target);
    }
}

void Player::DisposeAbilities() { abilitiesComponent->ClearProgress(); }

Task<> Player::ModifiyAndApplyDamageAsync(
    float value, float stackMul, Ref<Player> caster, Ref<const DamageType> damageType) {
    const auto& type = *damageType;
    // This unmodified value travels on beside the total. With a value of 10 and a multiplier of 2
    // it is 20; if the caster's buffs raise that to 30 and the target's items lower it to 25, the
    // health takes 25 but the buffs that react are told 20.
    const float casted = value * stackMul;
    const float casterBuffed = caster->buffsComponent->ModifyGivenDamage(casted, type);
    const float casterEquiped = caster->equipComponent->ModifyGivenDamage(casterBuffed, type);
    const float targetBuffed = buffsComponent->ModifyTakenDamage(casterEquiped, type);
    const float total = equipComponent->ModifyTakenDamage(targetBuffed, type);
    Engine::Log::Message(Format(
        "ApplyDamage {0} Ability: {1} base:{2:0.0}x{3:0.0} total: {4:0.0}\n"
        "casted:{5:0.0} casterBuffed:{6:0.0} casterEquiped:{7:0.0} targetBuffed:{8:0.0} targetEquiped:{9:0.0}",
        type.ImpactionType(), SourceId(type), value, stackMul, total, casted, casterBuffed, casterEquiped, targetBuffed,
        total));
    return ApplyModifiedDamageAsync(total, caster, casted, damageType);
}

Task<> Player::ApplyModifiedDamageAsync(
    float total, Ref<Player> caster, float casted, Ref<const DamageType> damageType) {
    return Hit(this, total, caster, casted, damageType);
}

Task<> Player::Hit(
    Ref<Player> target, float total, Ref<Player> caster, float casted, Ref<const DamageType> damageType) {
    // The health changes before the first await, so the reacting buffs already see the result of
    // the hit. The target's buffs finish before the caster's begin.
    target->healthComponent->TakeDamageDirect(total, damageType, caster);
    co_await target->buffsComponent->HandleAppliedDamageAsync(damageType, caster, casted);
    co_await caster->buffsComponent->HandleGivenDamageAsync(casted, damageType, target);
}

Task<> Player::ApplyHealAsync(float value, float stackMul, Ref<Player> caster, Ref<const DamageType> healType) {
    const auto& type = *healType;
    const float casted = value * stackMul;
    const float buffed = buffsComponent->ModifyHealValue(casted, type);
    const float equiped = equipComponent->ModifyHealValue(buffed, type);
    Engine::Log::Message(Format(
        "ApplyHeal {0} Ability: {1} base:{2:0.0}x{3:0.0} casted:{4:0.0} buffed:{5:0.0} equiped:{6:0.0}",
        type.ImpactionType(), SourceId(type), value, stackMul, casted, buffed, equiped));
    // The heal takes effect during the call; the returned task covers only the reaction of the
    // buffs, which get `casted` rather than the modified value.
    healthComponent->HealDirect(equiped, type);
    return buffsComponent->HandleAppliedHealAsync(casted, healType, caster);
}

}  // namespace Contexts::Game
