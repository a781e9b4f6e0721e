#pragma once

#include "engine/canvas/Button.h"
#include "framework/kernel/SceneContext.h"
#include "game/app/demo/EventsWindow.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Contexts::Demo {

/// A place with buttons for the windows of this folder, and a door to the next context.
class DemoRoom final : public Engine::Component, public Orvex::Kernel::IContextStartable {
public:
    void Start() override;

private:
    Engine::Ref<Engine::Button> settings;
    Engine::Ref<Engine::Button> wallet;
    Engine::Ref<Engine::Button> events;
    std::vector<Engine::Ref<EventRow>> liveEvents;

    BOOST_DESCRIBE_CLASS(DemoRoom, (Engine::Component), (), (), (settings, wallet, events, liveEvents))
};

}  // namespace Contexts::Demo
