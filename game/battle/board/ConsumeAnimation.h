#pragma once

#include "game/battle/board/StackAnimations.h"

namespace Contexts::Game {

/// Gathers the chips of a consumed layer, given from the top, in a glow above their cell, from which a spark flies to
/// whoever collects them. Publishes `LayerConsumedEvent` when it arrives.
Engine::Sequence ConsumeChipsView(const ChipViews& views, Engine::TweenKey key);

}  // namespace Contexts::Game
