#pragma once

#include "engine/canvas/Image.h"
#include "game/battle/PlayerType.h"
#include "game/combat/configs/HeroStatsLibrary.h"

namespace UI {

/// In the hat that this side has come with. A face that is missing is logged, and the last one stays.
void ShowAvatar(
    Engine::Image& avatar, const Configs::HeroStatsLibrary::Pictures& pictures,
    Contexts::Game::Controllers::PlayerType side, Configs::CharacterVariant charId);

}  // namespace UI
