#pragma once

#include "game/battle/board/StackAnimations.h"
#include "game/battle/rules/StackInfo.h"

#include <string>

namespace Factory {

/// Creates the visible chips on the board and in the hand.
class SimpleChipCreator {
public:
    /// Creates a chip of this colour, lying flat at height `yPosition` above the parent's origin. Logs an error and
    /// returns null if the catalogue doesn't know the id.
    Engine::Ref<Contexts::Game::Chip> Create(
        const std::string& id, Engine::Ref<Engine::GameObject> parent, float yPosition) const;

    /// Creates all chips of a stack, from the bottom up.
    Contexts::Game::ChipViews CreateStack(
        const Contexts::Game::Controllers::StackInfo& stack, Engine::Ref<Engine::GameObject> parent) const;
};

}  // namespace Factory
