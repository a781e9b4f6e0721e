#pragma once

#include "engine/frame/Log.h"
#include "framework/events/EventRouter.h"

namespace Contexts::Game {

/// Publishes what happens in a battle. What a listener throws is logged: no broken window may stop a duel.
template <class Event>
void Announce(const Event& event, Engine::Log::Origin origin = Engine::Log::Origin::current()) {
    Engine::Log::Guard([&] { Orvex::EventRouting::EventRouter::Singleton()->Publish(event); }, origin);
}

}  // namespace Contexts::Game
