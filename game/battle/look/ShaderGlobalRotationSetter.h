/*
 * Holds the settings and the running state of a colour fade that follows the turns, along with the
 * renderer feature for the chips.
 */
#pragma once

#include "engine/motion/TweenKey.h"
#include "engine/objects/Own.h"
#include "engine/scene/Component.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/events/TurnEvents.h"
#include "game/battle/look/ChipsOverlayRenderFeature.h"

#include <boost/describe/class.hpp>

/// Controls how all chips are drawn. Dims them while it isn't the player's turn.
class ShaderGlobalRotationSetter final : public Engine::Component {
protected:
    void OnCreated() override;

private:
    void OnTurnStarted(const Contexts::Game::GameEvents::TurnStartedEvent& turn);
    void SetColorMultiplier(float value);

    float activeColorMultiplier = 1;
    float inactiveColorMultiplier = 0.75f;
    // The number of the layer, not a mask; OnCreated shifts a bit by it.
    int chipsLayer = 1;

    // The value last sent to the shader, from which the next fade starts.
    float colorMultiplier = 1;
    // A key of its own, so that stopping a fade leaves the component's other tweens alone.
    Engine::TweenTag colorTween;
    Engine::Own<Game::Rendering::ChipsOverlayRenderFeature> overlay;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        ShaderGlobalRotationSetter, (Engine::Component), (), (),
        (activeColorMultiplier, inactiveColorMultiplier, chipsLayer))
};
