#pragma once

#include "engine/motion/Curve.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/GameObject.h"

#include <vector>

namespace Contexts::Game {

class Cell;
class Chip;

using ChipViews = std::vector<Engine::Ref<Chip>>;

/// How a new stack appears: at once, falling in chip by chip, or growing out of the ground.
enum class PushChipsAnimType { None = 0, ChainShow = 1, Grow = 2 };

/// Pours chips onto the receiver one by one, the first one lowest. The receiver must already hold them. `pourIndex`
/// counts the pours of a pass from 0: each is faster than the one before.
Engine::Sequence MoveChipsView(const ChipViews& views, Engine::Ref<Cell> receiver, int pourIndex, Engine::TweenKey key);

/// Animates the appearance of a new stack, given from the bottom up.
Engine::Sequence AnimateChips(PushChipsAnimType type, const ChipViews& views, Engine::TweenKey key);

/// Lets a stack fall into place. `startOffset` is where it starts, relative to that place, in its parent's space.
Engine::Sequence DropChips(const ChipViews& views, glm::vec3 startOffset, Engine::TweenKey key);

/// Returns the delay, in seconds, between chip `index` of `count` and the next one. `rate` is in chips per second, over
/// the stack's progress from 0 to 1. `delayScale` shortens the delay: consumed chips follow one another faster than
/// poured ones.
float SecondsToNextChip(const Engine::Curve& rate, std::size_t index, std::size_t count, float delayScale = 1);

}  // namespace Contexts::Game
