#include "framework/outline/StateMachineDebug.h"

#include "engine/frame/Log.h"
#include "engine/frame/Time.h"
#include "engine/scene/GameObject.h"
#include "engine/values/TypeName.h"

namespace Orvex::Outline {
namespace {

using Engine::Format;

constexpr glm::vec4 Grey{0.5f, 0.5f, 0.5f, 1};
constexpr glm::vec4 Green{0, 1, 0, 1};
constexpr glm::vec4 Magenta{1, 0, 1, 1};
constexpr glm::vec4 Yellow{1, 235 / 255.0f, 4 / 255.0f, 1};

template <class... Arguments>
void LogStep(std::string_view pattern, const Arguments&... arguments) {
    Engine::Log::Message(Format("[{0}]  ", Engine::Time::Frame()) + Format(pattern, arguments...));
}

std::string IdOf(const State* state) { return state ? state->Id() : "[NULL]"; }

std::string NameOf(const StateAction& action) { return Engine::TypeName(typeid(action)); }

std::string ContextOf(const StateMachine& machine) {
    const auto* context = machine.Context().Get();
    if (const auto* object = dynamic_cast<const Engine::GameObject*>(context)) return object->Name();
    return context ? Engine::TypeName(typeid(*context)) : "";
}

}  // namespace

StateMachineDebug::StateMachineDebug(Engine::Ref<StateMachine> stateMachine) : fsm(stateMachine) {
    fsm->ColorState.Set(Grey);
    subscriptions.Add(fsm->Started.Subscribe([](StateMachine& machine) {
        machine.ColorState.Set(Green);
        LogStep("<color=#77ff77><b>[FSM] Started</b></color>");
    }));
    subscriptions.Add(fsm->Stopped.Subscribe([](StateMachine& machine) {
        machine.ColorState.Set(Grey);
        LogStep("<color=#ff7777><b>[FSM] Stopped</b></color>");
    }));
    subscriptions.Add(fsm->StateChanged.Subscribe([](StateMachine&, State* from, State& to) {
        LogStep("<color=#cc7fff><b>[FSM] StateChanged: {0} >> {1}</b></color>", IdOf(from), IdOf(&to));
    }));
    subscriptions.Add(fsm->EventFired.Subscribe([](StateMachine&, EventState& event) {
        event.ColorState.Set(Magenta);  // the colour from which it fades
        event.ColorState.Set(Grey);
        LogStep("<color=#cc7f00><b>[FSM] Event: {0}</b></color>", event.Id());
    }));
    for (auto& event : fsm->Events()) event.ColorState.Set(Grey);
    for (auto& state : fsm->States()) Follow(state);
}

void StateMachineDebug::Follow(State& followed) {
    followed.ColorState.Set(Grey);
    subscriptions.Add(followed.Awaking.Subscribe([](State& state) { state.ColorState.Set(Grey); }));
    subscriptions.Add(followed.Entering.Subscribe([](State& state) {
        state.ColorState.Set(Yellow);
        LogStep("<color=#00cccc><b>[STATE] {0} - Enter</b></color>", state.Id());
    }));
    subscriptions.Add(followed.Exited.Subscribe([](State& state) {
        state.ColorState.Set(Grey);
        LogStep("<color=#009999><b>[STATE] {0} - Exit</b></color>", state.Id());
    }));
    for (int i = 0; i < followed.Actions().Count(); ++i) Follow(followed, followed.Actions()[i]);
}

void StateMachineDebug::Follow(State& state, StateAction& followed) {
    followed.ColorState.Set(Grey);
    subscriptions.Add(followed.Awaking.Subscribe([](StateAction& action) { action.ColorState.Set(Grey); }));
    subscriptions.Add(followed.Entering.Subscribe([&state](StateAction& action) {
        action.ColorState.Set(Green);
        LogStep("<i>[ACTION] {0}.{1} - Entering</i>", state.Id(), NameOf(action));
    }));
    subscriptions.Add(followed.Exiting.Subscribe([&state](StateAction& action) {
        action.ColorState.Set(Grey);
        LogStep("<i>[ACTION] {0} . {1} - Exited</i>", state.Id(), NameOf(action));
    }));
}

std::vector<StateMachineDebug::Line> StateMachineDebug::Lines() const {
    std::vector<Line> lines;
    if (!fsm) return lines;
    lines.push_back({Format("StateMachine: ({0})", ContextOf(*fsm)), fsm->ColorState.Current});
    lines.push_back({});
    for (const auto& event : fsm->Events()) {
        lines.push_back({"| EventState: " + event.Id() + " >> " + event.TargetStateId(), event.ColorState.Current});
    }
    lines.push_back({});
    for (auto& state : fsm->States()) {
        const auto* previous = state.PreviousState();
        lines.push_back(
            {"| State: " + state.Id() + (previous ? " << " + previous->Id() : ""), state.ColorState.Current});
        for (int i = 0; i < state.Actions().Count(); ++i) {
            const auto& action = state.Actions()[i];
            const auto progress = action.Progress ? Format(" - {0:#,0}%", *action.Progress * 100) : "";
            lines.push_back({"|   Action: " + NameOf(action) + progress, action.ColorState.Current});
        }
        lines.push_back({});
    }
    return lines;
}

}  // namespace Orvex::Outline
