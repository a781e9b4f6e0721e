#pragma once

#include "engine/canvas/Image.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/HeroStatsLibrary.h"

namespace UI {

/// Shows a player's portrait, in the hat worn in this battle. If the picture is missing, logs an error and keeps the
/// old portrait.
void ShowAvatar(
    Engine::Image& avatar, const Configs::HeroStatsLibrary::Pictures& pictures,
    Contexts::Game::Controllers::PlayerType side, Configs::CharacterVariant charId);

}  // namespace UI
