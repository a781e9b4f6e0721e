/*
 * Gives active state machines their frame updates through one shared component, which the first
 * registration creates on an object that outlives scene unloads. Machines register on activation
 * and unregister when they stop or are destroyed.
 */
#include "framework/outline/StateMachineBehaviour.h"

#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/scene/Scene.h"
#include "framework/outline/StateMachine.h"

namespace Orvex::Outline {

void StateMachineBehaviour::Register(StateMachine& stateMachine) {
    // While quitting, no host object is created, so a machine started then gets no updates.
    if (Engine::Application::IsQuitting()) return;
    if (!instance) {
        const auto object = Engine::GameObject::Create("~StateMachineBehaviour");
        Engine::Scenes::KeepAfterUnload(object);
        instance = object->AddComponent<StateMachineBehaviour>();
    }
    instance->stateMachines.Add(&stateMachine);
}

void StateMachineBehaviour::UnRegister(StateMachine& stateMachine) {
    if (!instance) return;
    instance->stateMachines.RemoveFirst([&](const auto& other) { return other == &stateMachine; });
}

void StateMachineBehaviour::OnUpdate() {
    stateMachines.ForEach([](Engine::Ref<StateMachine> stateMachine) {
        Engine::Log::Guard([&] { stateMachine->Update(); });  // a missing transition in one machine stops no other
    });
}

}  // namespace Orvex::Outline
