/*
 * Keeps one player's buffs in a list sorted by `ApplicationOrder` and runs them in that order. Hit
 * and heal values pass through the modifying buffs at once, while turn actions, reflections and
 * repeats are coroutines that work on copied lists, since a buff may change the list while others
 * are still acting. Every removal ends in `Remove`, which tells the buff and announces the event.
 * Turn actions and step changes are followed by a sweep for expired buffs, and turn actions and
 * received hits by one for used-up shields.
 */
#include "game/combat/PlayerBuffs.h"

#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/Announce.h"
#include "game/combat/Player.h"
#include "game/combat/configs/BuffConfig.h"
#include "game/combat/configs/ImpactionConfig.h"
#include "game/combat/configs/Modifiers.h"

#include <algorithm>
#include <utility>

namespace Contexts::Game {

using namespace Configs::Abilities;
using Engine::Ref;
using Engine::Task;

namespace {

/// Passes a value through all buffs that implement the modifier.
template <class Modifier>
float Modify(
    const std::vector<PlayerBuffs::Progress>& buffs, float value,
    float (Modifier::*modify)(int, float, const IImpactionTypeInfo&) const, const IImpactionTypeInfo& type) {
    // Each buff gets the result of the one before it, so list order changes the outcome: 10
    // doubled and then raised by 5 is 25, the other way round 30. The loop runs over the live
    // list, so a modifier must not add or remove buffs.
    for (const auto& progress : buffs) {
        if (const auto* modifier = dynamic_cast<const Modifier*>(progress->Buff().Get())) {
            value = (modifier->*modify)(progress->Grade(), value, type);
        }
    }
    return value;
}

/// Buffs never respond to an effect of their own ability.
bool IsOfAnotherAbility(const BuffProgress& progress, const IImpactionTypeInfo& effect) {
    return progress.Buff()->SourceAbility() != effect.SourceAbility();
}

// The signature that repeaters and reflectors share: grade, value, effect, then owner, other
// player and caster. The last three have the same type, so the compiler won't notice if they are
// swapped.
template <class Interface>
using Response =
    Task<> (Interface::*)(int, float, Ref<const IImpactionTypeInfo>, Ref<Player>, Ref<Player>, Ref<Player>) const;

/// Makes the buffs respond one after another. Buffs added or removed meanwhile make no difference.
template <class Interface>
Task<> RespondInOrder(
    std::vector<PlayerBuffs::Progress> responding, Response<Interface> respond, float value,
    Ref<const IImpactionTypeInfo> effect, Ref<Player> other) {
    // The list is a by-value parameter and so lives in the coroutine: a buff removed during an
    // earlier response stays alive until its turn here.
    for (const auto& progress : responding) {
        // A cast to a reference throws on a mismatch, so the list may hold only buffs that
        // `RespondAll` has already checked for the interface.
        const auto& buff = dynamic_cast<const Interface&>(*progress->Buff());
        co_await (buff.*respond)(progress->Grade(), value, effect, progress->Owner(), other, progress->Caster());
    }
}

/// Makes every buff respond that implements the interface and belongs to another ability.
template <class Interface>
Task<> RespondAll(
    const std::vector<PlayerBuffs::Progress>& buffs, Response<Interface> respond, float value,
    Ref<const IImpactionTypeInfo> effect, Ref<Player> other) {
    // Not a coroutine itself: the buffs are chosen during the call, so the reference to the live
    // list is never used after a suspension.
    std::vector<PlayerBuffs::Progress> responding;
    for (const auto& progress : buffs) {
        if (!dynamic_cast<const Interface*>(progress->Buff().Get())) continue;
        if (IsOfAnotherAbility(*progress, *effect)) responding.push_back(progress);
    }
    return responding.empty() ? Task<>() : RespondInOrder(std::move(responding), respond, value, effect, other);
}

}  // namespace

PlayerBuffs::Predicate PlayerBuffs::WithFlag(BuffFlags flag) {
    // The flag is captured by value because the predicate outlives this call.
    return [flag](const BuffProgress& progress) { return progress.Buff()->HasFlag(flag); };
}

bool PlayerBuffs::HasFlag(BuffFlags flag) const { return Exists(WithFlag(flag)); }

bool PlayerBuffs::Exists(const Predicate& match) const {
    // Calling an empty `std::function` throws, so it is tested first. With an empty predicate the
    // result is true as soon as there is one buff.
    return std::ranges::any_of(buffs, [&](const Progress& progress) { return !match || match(*progress); });
}

// Returns a copy even when everything matches. Callers remove buffs while they loop over the
// result, which would invalidate iterators into `buffs`.
std::vector<PlayerBuffs::Progress> PlayerBuffs::FindAll(const Predicate& match) const {
    if (!match) return buffs;
    std::vector<Progress> found;
    std::ranges::copy_if(buffs, std::back_inserter(found), [&](const Progress& progress) { return match(*progress); });
    return found;
}

void PlayerBuffs::Add(Progress data) {
    const bool isOwn = data->Caster() == data->Owner();
    // Checked before anything else, so a blocked buff doesn't push out an older one of the same
    // configuration. Who cast it decides which flag counts: a buff that the owner cast on itself
    // is stopped only by `BlockBuffsCastedBySelf`.
    if (HasFlag(isOwn ? BuffFlags::BlockBuffsCastedBySelf : BuffFlags::BlockBuffsCastedByOpponent)) {
        return Announce(GameEvents::BuffBlockedEvent{data});
    }
    const auto config = data->Buff();
    if (!config->HasFlag(BuffFlags::AllowMultiple)) {
        // Must come before the insertion, as the predicate compares configurations and would match
        // the new buff too.
        RemoveAll([config](const BuffProgress& other) { return other.Buff() == config; });
    }
    const auto isBefore = [](const Progress& a, const Progress& b) { return PriorityComparison(*a, *b) < 0; };
    // `upper_bound` puts the buff behind those of equal order: with orders 1, 2, 2, 3 a new 2
    // lands just before the 3. This is the only insertion, and it keeps the list sorted as the
    // search requires.
    buffs.insert(std::ranges::upper_bound(buffs, data, isBefore), data);
    config->OnBuffAdded(*data, 0);
    Announce(GameEvents::BuffAddedEvent{data});
}

int PlayerBuffs::PriorityComparison(const BuffProgress& one, const BuffProgress& two) {
    return one.Buff()->ApplicationOrder() - two.Buff()->ApplicationOrder();
}

void PlayerBuffs::Remove(Progress data) {
    // Looks for this very object, not for its configuration. A buff that is already gone is
    // skipped without a callback or event, which matters to `RemoveAll`: its copied list may name
    // buffs that a callback has removed meanwhile.
    const auto found = std::ranges::find(buffs, data);
    if (found == buffs.end()) return;
    buffs.erase(found);
    // The buff has left the list by now, so the callback and the listeners no longer find it
    // there. The by-value `data` keeps it alive for them.
    data->Buff()->OnBuffRemoved(*data);
    Announce(GameEvents::BuffRemovedEvent{data});
}

void PlayerBuffs::RemoveAll(const Predicate& match) {
    for (const auto& progress : FindAll(match)) Remove(progress);
}

Task<bool> PlayerBuffs::Apply(Ref<PlayerBuffs> self, Predicate match) {
    bool hasActed = false;
    for (const auto& progress : self->FindAll(match)) {
        // Awaited in a statement of its own: written as `hasActed || co_await ...`, the first buff
        // that acts would keep the later ones from being applied.
        const bool acted = co_await progress->TryApply();
        hasActed = hasActed || acted;
    }
    self->RemoveExpiredBuffs();
    self->RemoveConsumedShields();
    co_return hasActed;
}

Task<> PlayerBuffs::ApplyAllSteps(Ref<PlayerBuffs> self, Predicate match) {
    int maxSteps = 0;
    // The number of rounds is fixed before the first one: buffs with 2 and 5 steps left give 5
    // rounds, no matching buff gives none. Each round searches again, so buffs removed in an
    // earlier round no longer take part.
    for (const auto& progress : self->FindAll(match)) maxSteps = std::max(maxSteps, progress->RemainingStepsCount());
    for (int step = 0; step < maxSteps; ++step) co_await self->ApplyAsync(match);
}

void PlayerBuffs::DecRemainingStepsCount() {
    for (const auto& progress : FindAll({})) {
        // Buffs with `ManualStepsDec` don't lose a step here; `Reflect` takes one from them after
        // a reflection.
        if (!progress->Buff()->HasFlag(BuffFlags::ManualStepsDec)) progress->DecRemainingStepsCount();
    }
    RemoveExpiredBuffs();
}

void PlayerBuffs::ForceChangeStepsCount(const Predicate& match, int diff) {
    for (const auto& progress : FindAll(match)) {
        progress->SetRemainingStepsCount(progress->RemainingStepsCount() + diff);
    }
    RemoveExpiredBuffs();
}

void PlayerBuffs::RemoveExpiredBuffs() {
    RemoveAll([](const BuffProgress& progress) {
        // Only buffs with a positive duration can expire: at 0 steps left, one of duration 3 is
        // removed and one of duration 0 stays.
        return progress.Buff()->Duration() > 0 && progress.RemainingStepsCount() <= 0;
    });
}

void PlayerBuffs::RemoveConsumedShields() {
    // Builds a predicate from a flag and the matching getter of the owner's health. The points
    // belong to the player and not to a single buff, so at 0 all buffs with that flag go together.
    const auto isConsumed = [](BuffFlags flag, int (PlayerHealth::*points)() const) {
        return [=](const BuffProgress& progress) {
            return progress.Buff()->HasFlag(flag) && ((*progress.Owner()->HealthComponent()).*points)() <= 0;
        };
    };
    RemoveAll(isConsumed(BuffFlags::Shield, &PlayerHealth::Shield));
    RemoveAll(isConsumed(BuffFlags::ColoredShield, &PlayerHealth::ColoredShield));
}

float PlayerBuffs::ModifyGivenDamage(float damage, const DamageType& damageType) const {
    // The interface is deduced from the member pointer, which alone decides which buffs take part.
    return Modify(buffs, damage, &IGivenDamageModifier::ModifyGivenDamage, damageType);
}
float PlayerBuffs::ModifyTakenDamage(float damage, const DamageType& damageType) const {
    return Modify(buffs, damage, &ITakenDamageModifier::ModifyTakenDamage, damageType);
}
float PlayerBuffs::ModifyHealValue(float heal, const DamageType& healType) const {
    return Modify(buffs, heal, &IHealValueModifier::ModifyHealValue, healType);
}

Task<> PlayerBuffs::HandleAppliedDamageAsync(Ref<const DamageType> damageType, Ref<Player> damageSource, float casted) {
    // Only the first reflector in the list counts. If it belongs to the ability that caused the
    // damage, nothing is reflected, even if another reflector follows.
    const auto first = std::ranges::find_if(buffs, [](const Progress& progress) {
        return dynamic_cast<const IAppliedDamageReflector*>(progress->Buff().Get()) != nullptr;
    });
    if (first != buffs.end() && IsOfAnotherAbility(**first, *damageType)) {
        // The shield sweep is left to `Reflect`, which does it after the reflection. Passing the
        // buff itself rather than the iterator keeps it valid if the list changes.
        return Reflect(this, *first, damageType, damageSource, casted);
    }
    RemoveConsumedShields();
    return {};
}

Task<> PlayerBuffs::Reflect(
    Ref<PlayerBuffs> self, Progress progress, Ref<const DamageType> damageType, Ref<Player> damageSource,
    float casted) {
    const auto& reflector = dynamic_cast<const IAppliedDamageReflector&>(*progress->Buff());
    co_await reflector.ReflectDamageAsync(
        progress->Grade(), casted, damageType, progress->Owner(), damageSource, progress->Caster());
    if (progress->Buff()->HasFlag(BuffFlags::ManualStepsDec)) progress->DecRemainingStepsCount();
    self->RemoveConsumedShields();
}

Task<> PlayerBuffs::HandleGivenDamageAsync(float damage, Ref<const DamageType> damageType, Ref<Player> damageTarget) {
    // Only impactions (casts and merges) are followed up, not the effects of buffs.
    if (buffs.empty() || !dynamic_cast<const ImpactionConfig*>(damageType.Get())) return {};
    return RespondAll(buffs, &IGivenDamageRepeater::RepeatDamageAsync, damage, damageType, damageTarget);
}

Task<> PlayerBuffs::HandleAppliedHealAsync(float heal, Ref<const DamageType> healType, Ref<Player> healSource) {
    // Unlike given damage, heals aren't limited to impactions, so those that come from buffs of
    // other abilities get a response too.
    return RespondAll(buffs, &IAppliedHealReflector::ReflectHealAsync, heal, healType, healSource);
}

}  // namespace Contexts::Game
