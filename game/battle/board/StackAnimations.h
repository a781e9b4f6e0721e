#pragma once

#include "engine/motion/Sequence.h"
#include "engine/scene/GameObject.h"

#include <vector>

namespace Contexts::Game {

class Cell;
class Chip;

using ChipViews = std::vector<Engine::Ref<Chip>>;

/// How a pushed stack appears: as dropped by the player, falling in chip by chip, or growing from the ground.
enum class PushChipsAnimType { None = 0, ChainShow = 1, Grow = 2 };

/// Pours chips, which the receiver already counts as its own, onto it one by one. The first one becomes the lowest.
Engine::Sequence MoveChipsView(const ChipViews& views, Engine::Ref<Cell> receiver, Engine::TweenKey key);

/// Shows a new stack, given from the bottom up.
Engine::Sequence AnimateChips(PushChipsAnimType type, const ChipViews& views, Engine::TweenKey key);

/// Lets a stack that was held there, in its parent's space, fall into its place.
void DropChips(const ChipViews& views, glm::vec3 from);

/// Chip `index` of `count` sets off this many seconds before the next one, if the chips go at a pace of `beats` for
/// one.
float SecondsToNextChip(const Chip& chip, std::size_t index, std::size_t count, float beats = 1);

}  // namespace Contexts::Game
