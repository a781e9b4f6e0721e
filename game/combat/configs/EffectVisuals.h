#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"

namespace Contexts::Game {
class Player;
}

/// Shows impactions and buffs and waits for their visuals. The `Show` functions return at once without a visual
/// configuration, without figures, or once the battle is decided. The end of the battle cancels all waits.
namespace Configs::Abilities {

class AbilityVisualConfig;

/// Plays the caster's cast at either of the two players and waits for the moment of impact.
Engine::Task<> ShowBeforeImpaction(
    const Engine::Ref<AbilityVisualConfig>& visual, const Engine::Ref<Contexts::Game::Player>& caster,
    const Engine::Ref<Contexts::Game::Player>& target, float mul = 1);
Engine::Task<> ShowAfterImpaction(
    const Engine::Ref<AbilityVisualConfig>& visual, const Engine::Ref<Contexts::Game::Player>& caster,
    const Engine::Ref<Contexts::Game::Player>& target, float mul = 1);
void ShakeCamera(const Engine::Ref<AbilityVisualConfig>& visual);
/// Waits in game time; cancelled when the caster's battle ends.
Engine::Task<> WaitInBattle(float seconds, const Engine::Ref<Contexts::Game::Player>& caster);

}  // namespace Configs::Abilities
