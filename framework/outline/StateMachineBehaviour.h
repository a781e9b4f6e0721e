#pragma once

#include "engine/scene/Component.h"
#include "framework/core/LiveList.h"

namespace Orvex::Outline {

class StateMachine;

/// Updates every active machine once a frame, the one that was started last first.
class StateMachineBehaviour final : public Engine::Component {
public:
    static void Register(StateMachine& stateMachine);
    static void UnRegister(StateMachine& stateMachine);

protected:
    void OnUpdate() override;

private:
    static inline Engine::Ref<StateMachineBehaviour> instance;

    Core::LiveList<Engine::Ref<StateMachine>> stateMachines;
};

}  // namespace Orvex::Outline
