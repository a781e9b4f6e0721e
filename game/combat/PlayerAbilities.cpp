/*
 * Counts the chips collected for each spell in the deck and turns them into a cast strength.
 * `Collect` adds to the progress, `GetReadyAbilities` lists the spells that reached the threshold,
 * and `TryConsumeAbility` spends the charge. Locks are kept apart from the progress: they stop
 * collecting, but not consuming.
 */
#include "game/combat/PlayerAbilities.h"

#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/GridEvents.h"
#include "game/combat/configs/AbilityData.h"

#include <utility>

namespace Contexts::Game {

using Configs::Abilities::DeckAbilityConfig;

PlayerAbilities::PlayerAbilities(Controllers::PlayerType ownerType, Deck deck, int activateChipsCount)
    : abilities(std::move(deck)), activateChipsCount(activateChipsCount), ownerType(ownerType) {
    // Gives every spell an entry, which the later `at` lookups rely on.
    for (const auto& [ability, grade] : abilities) abilitiesProgress[ability->Id()] = 0;
}

void PlayerAbilities::Collect(const Controllers::LayerInfo& layerInfo) {
    for (const auto& [ability, grade] : abilities) {
        const auto& id = ability->Id();
        if (ability->ActivateCondition().ChipId() != layerInfo.Id || IsLocked(id)) continue;
        // Added before the event, so its multiplier includes these chips: with a threshold of 10,
        // going from 8 to 13 reports 1.
        abilitiesProgress.at(id) += layerInfo.ChipsCount;
        Announce(
            GameEvents::AbilityChipsCollectedEvent{ownerType, id, layerInfo.ChipsCount, CalcAbilityMultiplier(id)});
    }
    // Sent once per layer, even if no spell took the chips.
    Announce(GameEvents::LayerCollectedEvent{ownerType, layerInfo});
}

std::vector<std::string> PlayerAbilities::GetReadyAbilities() const {
    std::vector<std::string> ready;
    for (const auto& [id, progress] : abilitiesProgress) {
        if (IsAbilityReady(id)) ready.push_back(id);
    }
    return ready;
}

bool PlayerAbilities::IsAbilityReady(const std::string& abilityId) const {
    return abilitiesProgress.at(abilityId) >= activateChipsCount;
}

int PlayerAbilities::CalcAbilityMultiplier(const std::string& abilityId) const {
    const int* progress = abilitiesProgress.TryGet(abilityId);
    // Whole multiples only: 25 chips at a threshold of 10 give 2. The check for 0 prevents a
    // division by zero.
    return progress && activateChipsCount != 0 && *progress >= activateChipsCount ? *progress / activateChipsCount : 0;
}

bool PlayerAbilities::TryConsumeAbility(const std::string& abilityId, int& multiplier) {
    multiplier = 0;
    if (!IsAbilityReady(abilityId)) return false;
    // Must be read before the reset, which also drops the remainder: of 25 chips, the 5 left over
    // are lost.
    multiplier = CalcAbilityMultiplier(abilityId);
    abilitiesProgress.at(abilityId) = 0;
    Announce(GameEvents::AbilityConsumedEvent{ownerType, abilityId, multiplier});
    return true;
}

void PlayerAbilities::ClearProgress() {
    for (auto& [id, progress] : abilitiesProgress) progress = 0;
}

int PlayerAbilities::GetGrade(Engine::Ref<const DeckAbilityConfig> ability) const {
    const int* grade = abilities.TryGet(ability);
    return grade ? *grade : -1;
}

int PlayerAbilities::GetGrade(const std::string& abilityId) const {
    for (const auto& [ability, grade] : abilities) {
        if (ability->Id() == abilityId) return grade;
    }
    return -1;
}

void PlayerAbilities::LockAbility(const std::string& abilityId, const void* locker) {
    // A set, so locking twice with the same locker needs just one unlock. The event is sent on
    // each call, even if the spell was already locked.
    abilityLockers[abilityId].insert(locker);
    Announce(GameEvents::AbilityLockChangedEvent{ownerType, abilityId, true});
}

void PlayerAbilities::UnlockAbility(const std::string& abilityId, const void* locker) {
    const auto lockers = abilityLockers.find(abilityId);
    // Silent unless this call removed the last locker; an address that holds no lock changes
    // nothing.
    if (lockers == abilityLockers.end() || lockers->second.erase(locker) == 0 || !lockers->second.empty()) return;
    Announce(GameEvents::AbilityLockChangedEvent{ownerType, abilityId, false});
}

bool PlayerAbilities::IsLocked(const std::string& abilityId) const {
    const auto lockers = abilityLockers.find(abilityId);
    // Unlocking leaves an empty set behind, so finding an entry isn't enough.
    return lockers != abilityLockers.end() && !lockers->second.empty();
}

}  // namespace Contexts::Game
