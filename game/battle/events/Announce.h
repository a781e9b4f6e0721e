#pragma once

#include "framework/events/EventRouter.h"

namespace Contexts::Game {

/// Publishes what happens in a battle. No broken window may stop a duel, or keep others from hearing of it.
template <class Event>
void Announce(const Event& event, Engine::Log::Origin origin = Engine::Log::Origin::current()) {
    Orvex::EventRouting::EventRouter::Singleton()->PublishToAll(event, origin);
}

}  // namespace Contexts::Game
