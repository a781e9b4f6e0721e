#pragma once

#include "game/battle/board/StackAnimations.h"

namespace Contexts::Game {

class Player;

/// Gathers the chips of a consumed layer, given from the top, in a glow above their cell. A spark then flies from there
/// to the collector: to the spell that it charges, or to a rival's figure. Publishes `LayerConsumedEvent` on its
/// arrival.
Engine::Sequence ConsumeChipsView(const ChipViews& views, Engine::Ref<Player> collector, Engine::TweenKey key);

}  // namespace Contexts::Game
