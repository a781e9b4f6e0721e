#include "framework/outline/StateMachineOverlay.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

#include <cmath>

namespace Orvex::Outline {
namespace {

std::string Colored(const StateMachineDebug::Line& line) {
    std::string color = "#";
    for (int channel = 0; channel < 3; ++channel) {
        constexpr std::string_view Digits = "0123456789ABCDEF";
        const auto value = static_cast<std::size_t>(std::lround(line.color[channel] * 255));
        color += {Digits[value / 16], Digits[value % 16]};
    }
    return "<color=" + color + ">" + line.text + "</color>\n";
}

}  // namespace

Engine::Ref<StateMachineOverlay> StateMachineOverlay::Show(Engine::Ref<StateMachine> stateMachine) {
    constexpr int AboveAll = 10000;
    const auto canvas = Engine::Canvas::Create("state machine", AboveAll);
    Engine::Scenes::KeepAfterUnload(&canvas->GetGameObject());
    const auto overlayTemplate = Engine::Assets::Load<Engine::Template>("Debug/StateMachine");
    const auto overlay = overlayTemplate->Instantiate(&canvas->GetGameObject())->GetComponent<StateMachineOverlay>();
    overlay->stateMachine = stateMachine;
    overlay->debug.emplace(stateMachine);
    return overlay;
}

void StateMachineOverlay::OnLateUpdate() {
    if (!stateMachine) return Engine::Destroy(Engine::Ref(GetGameObject().Parent()));
    ColorStateManager::Update();
    std::string text;
    for (const auto& line : debug->Lines()) text += Colored(line);
    label->SetText(std::move(text));
}

}  // namespace Orvex::Outline
