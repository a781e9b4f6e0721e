#pragma once

#include "engine/scene/Component.h"
#include "framework/core/ReentrantList.h"

namespace Orvex::Outline {

class StateMachine;

/// Updates all active machines once a frame, the most recently started one first.
class StateMachineBehaviour final : public Engine::Component {
public:
    static void Register(StateMachine& stateMachine);
    static void UnRegister(StateMachine& stateMachine);

protected:
    void OnUpdate() override;

private:
    static inline Engine::Ref<StateMachineBehaviour> instance;

    Core::ReentrantList<Engine::Ref<StateMachine>> stateMachines;
};

}  // namespace Orvex::Outline
