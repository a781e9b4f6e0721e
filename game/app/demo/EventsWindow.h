#pragma once

#include "engine/canvas/Text.h"
#include "game/app/demo/DemoWindow.h"

#include <string>
#include <vector>

namespace Contexts::Demo {

/// One live event: when it takes place, and a button to plan it or call it off.
class EventRow final : public Engine::Component {
public:
    /// Plans it unless it is planned already.
    void Plan();
    void Show();

protected:
    void OnStart() override;

private:
    void PlanOrEnd();

    std::string liveOpsId;
    float startsInHours = 1;
    float lastsHours = 2;
    Engine::Ref<Engine::Text> state;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Text> caption;

    BOOST_DESCRIBE_CLASS(
        EventRow, (Engine::Component), (), (), (liveOpsId, startsInHours, lastsHours, state, button, caption))
};

/// The live events beside the game's clock, which can be put forward.
class EventsWindow final : public DemoWindow {
protected:
    void FormInitialized() override;
    void OnUpdate() override;

private:
    Engine::Ref<Engine::Text> clock;
    Engine::Ref<Engine::Button> hour;
    Engine::Ref<Engine::Button> day;
    Engine::Ref<Engine::Button> today;
    Engine::Ref<Engine::Button> wallet;
    std::vector<Engine::Ref<EventRow>> rows;

    BOOST_DESCRIBE_CLASS(EventsWindow, (DemoWindow), (), (), (clock, hour, day, today, wallet, rows))
};

}  // namespace Contexts::Demo
