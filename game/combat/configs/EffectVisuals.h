#pragma once

#include "engine/objects/Ref.h"
#include "engine/tasks/Task.h"

namespace Contexts::Game {
class Player;
}

/// How impactions and buffs are shown and waited for. Without a look, or without figures, nothing is waited for, nor
/// once somebody has won; when the battle ends, so do the waits.
namespace Configs::Abilities {

class AbilityVisualConfig;

/// Plays the caster's cast at one of the two players, up to the moment of impact.
Engine::Task<> ShowBeforeImpaction(
    const Engine::Ref<AbilityVisualConfig>& look, const Engine::Ref<Contexts::Game::Player>& caster,
    const Engine::Ref<Contexts::Game::Player>& at, float mul = 1);
Engine::Task<> ShowAfterImpaction(
    const Engine::Ref<AbilityVisualConfig>& look, const Engine::Ref<Contexts::Game::Player>& caster,
    const Engine::Ref<Contexts::Game::Player>& at, float mul = 1);
void ShakeCamera(const Engine::Ref<AbilityVisualConfig>& look);
/// Game time, as long as the caster's battle lasts.
Engine::Task<> WaitInBattle(float seconds, const Engine::Ref<Contexts::Game::Player>& caster);

}  // namespace Configs::Abilities
