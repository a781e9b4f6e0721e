/*
 * Registers the drawing of the chips' layer and keeps a global shader value that fades whenever a
 * turn starts.
 */
#include "game/battle/look/ShaderGlobalRotationSetter.h"

#include "engine/drawing/Shader.h"
#include "engine/motion/Tweens.h"
#include "framework/events/EventRouter.h"

void ShaderGlobalRotationSetter::OnCreated() {
    // The mask has one bit per layer, so layer 1 gives 2.
    overlay = Engine::Make<Game::Rendering::ChipsOverlayRenderFeature>(1u << chipsLayer);
    Engine::AddRendererFeature(overlay);
    SetColorMultiplier(activeColorMultiplier);
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Contexts::Game::GameEvents::TurnStartedEvent>(
        this, &ShaderGlobalRotationSetter::OnTurnStarted, disposables);
}

void ShaderGlobalRotationSetter::OnTurnStarted(const Contexts::Game::GameEvents::TurnStartedEvent& turn) {
    const bool isPlayerTurn = turn.CurrentTurn == Contexts::Game::Controllers::PlayerType::LocalPlayer;
    const float target = isPlayerTurn ? activeColorMultiplier : inactiveColorMultiplier;
    // Stops a fade still under way, which would compete with the new one. The new fade starts from
    // the value reached so far, so the colour doesn't jump.
    Engine::Tween::Kill(colorTween);
    Engine::Tweens::FromTo(
        this, colorMultiplier, target, [](auto& setter, float value) { setter.SetColorMultiplier(value); }, 0.3f)
        .SetEase(Engine::Ease::OutSine)
        .SetKey(colorTween);
}

void ShaderGlobalRotationSetter::SetColorMultiplier(float value) {
    colorMultiplier = value;
    Engine::Shader::SetGlobalUntracked("_ChipColorMultiplier", glm::vec4(value));
}
