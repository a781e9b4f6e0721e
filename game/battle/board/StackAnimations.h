#pragma once

#include "engine/motion/Curve.h"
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
/// `move` counts the pours of a pass from 0: each is quicker than the one before.
Engine::Sequence MoveChipsView(const ChipViews& views, Engine::Ref<Cell> receiver, int move, Engine::TweenKey key);

/// Shows a new stack, given from the bottom up.
Engine::Sequence AnimateChips(PushChipsAnimType type, const ChipViews& views, Engine::TweenKey key);

/// Lets a stack that was held there, in its parent's space, fall into its place.
Engine::Sequence DropChips(const ChipViews& views, glm::vec3 from, Engine::TweenKey key);

/// How long the next chip waits after the `index`th of `count`. The pace is in chips a second, over the stack from 0 to
/// 1. Consumed chips take only a share of the beat at which poured ones follow one another.
float SecondsToNextChip(const Engine::Curve& pace, std::size_t index, std::size_t count, float shareOfBeat = 1);

}  // namespace Contexts::Game
