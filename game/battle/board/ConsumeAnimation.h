#pragma once

#include "game/battle/board/StackAnimations.h"

namespace Contexts::Game {

class Player;

/// Gathers the chips of a consumed layer, given from the top, in a glow above their cell, from which a spark flies to
/// the one who collects them: a person's spell that it charges, or a rival's figure. Publishes `LayerConsumedEvent`
/// when it arrives.
Engine::Sequence ConsumeChipsView(const ChipViews& views, Engine::Ref<Player> collector, Engine::TweenKey key);

}  // namespace Contexts::Game
