#pragma once

#include "framework/events/EventRouter.h"

namespace Contexts::Game {

/// Publishes a battle event to all subscribers. Their exceptions are only logged: no broken window may stop a duel.
template <class Event>
void Announce(const Event& event, Engine::Log::Origin origin = Engine::Log::Origin::current()) {
    Orvex::EventRouting::EventRouter::Singleton()->PublishNoThrow(event, origin);
}

}  // namespace Contexts::Game
