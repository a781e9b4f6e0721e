#pragma once

#include "engine/canvas/Image.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/HeroStatsLibrary.h"

#include <string>

/// What several of the battle's screens write and show alike.
namespace UI::BattleTexts {

/// "12 480"
std::string Points(int value);

/// A face that is missing is logged, and the last one stays.
void ShowAvatar(
    Engine::Image& avatar, const Configs::HeroStatsLibrary::Pictures& pictures,
    Contexts::Game::Controllers::PlayerType side, Configs::CharacterVariant charId);

}  // namespace UI::BattleTexts
