#pragma once

#include "game/battle/board/StackAnimations.h"
#include "game/battle/rules/StackInfo.h"

#include <string>

namespace Factory {

/// Makes the chips that are seen, on the board and in the hand.
class SimpleChipCreator {
public:
    /// A chip of that colour, lying flat at this height above the parent's origin. None, with a line in the log, when
    /// the catalogue doesn't know the id.
    Engine::Ref<Contexts::Game::Chip> Create(
        const std::string& id, Engine::Ref<Engine::GameObject> parent, float yPosition) const;

    /// All chips of a stack, from the bottom up.
    Contexts::Game::ChipViews CreateStack(
        const Contexts::Game::Controllers::StackInfo& stack, Engine::Ref<Engine::GameObject> parent) const;
};

}  // namespace Factory
