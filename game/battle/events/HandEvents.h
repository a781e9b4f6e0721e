#pragma once

#include "game/battle/rules/StackInfo.h"

#include <map>

/// Events of the hand: the slots with the stacks that can be dropped.
namespace Contexts::Game::GameEvents {

// The re-roll.
struct StacksRefreshClickedEvent {};
struct StacksRefreshStatusEvent {
    bool CanRefresh = false;
    int HardPrice = 0;
};

// Dealing.
struct StacksGeneratedEvent {
    std::map<int, Controllers::StackInfo> Stacks;  ///< by slot
};
struct GeneratedStacksClearedEvent {};
struct GeneratedStackAddedEvent {
    int SlotIndex = 0;
    Controllers::StackInfo Info;
};
struct GeneratedStackRemovedEvent {
    int SlotIndex = 0;
    Controllers::StackInfo Info;
};

// Dragging and dropping.
struct StackDragStartedEvent {};
struct StackDragEndedEvent {};
/// A stack was released without a drop: no cell could take it, or it was only tapped.
struct GeneratedStackRevertEvent {};
/// A player or a bot has placed the slot's stack on the board.
struct GeneratedStackDroppedEvent {
    int SlotIndex = 0;
};
/// A bot had nothing to drop. Counts as a drop.
struct StackPushSkippedEvent {};

}  // namespace Contexts::Game::GameEvents
