#pragma once

#include "game/combat/configs/CharacterVariant.h"

/// Events of the intro, in which a new player chooses a hero.
namespace Contexts::Intro::IntroEvents {

struct IntroInstalledEvent {};
struct CharacterClickedEvent {
    Configs::CharacterVariant CharId = {};
};

}  // namespace Contexts::Intro::IntroEvents
