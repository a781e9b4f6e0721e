#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/outline/StateMachine.h"

#include <string>
#include <vector>

#include <glm/vec4.hpp>

namespace Orvex::Outline {

/// The debug view of one machine: logs every step, and lists all states and actions in colours that fade
/// (`ColorStateManager::Update`). States and actions added later are listed, but not followed.
class StateMachineDebug {
public:
    struct Line {
        std::string text;
        glm::vec4 color{1};
    };

    explicit StateMachineDebug(Engine::Ref<StateMachine> stateMachine);

    /// The text of the overlay: the machine, its event states, and its states with their actions.
    std::vector<Line> Lines() const;

private:
    void Follow(State& state);
    void Follow(State& state, StateAction& action);

    Engine::Ref<StateMachine> fsm;
    Core::CompositeDisposable subscriptions;
};

}  // namespace Orvex::Outline
