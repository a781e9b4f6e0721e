#pragma once

#include "engine/canvas/Text.h"
#include "framework/outline/StateMachineDebug.h"

#include <optional>

namespace Orvex::Outline {

/// Shows a machine's debug view on top of the screen, until the machine is gone.
class StateMachineOverlay final : public Engine::Component {
public:
    static Engine::Ref<StateMachineOverlay> Show(Engine::Ref<StateMachine> stateMachine);

protected:
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::Text> label;

    Engine::Ref<StateMachine> stateMachine;
    std::optional<StateMachineDebug> debug;

    BOOST_DESCRIBE_CLASS(StateMachineOverlay, (Engine::Component), (), (), (label))
};

}  // namespace Orvex::Outline
