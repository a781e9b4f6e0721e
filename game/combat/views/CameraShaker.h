#pragma once

#include "engine/scene/Component.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/events/VisualEvents.h"

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

/// Shakes the camera on heavy hits, which add up. The object moves around its parent's position.
class CameraShaker final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void OnShake(const VisualEvents::CameraShakeEvent& shake);

    // Per unit of a hit's strength.
    float amplitudeMultiplier = 1;
    float frequencyMultiplier = 5;  // radians per second
    glm::vec3 shakeVector{1, 0, 0};
    float maxAmplitude = 2;
    float maxFrequency = 30;
    // Loss per second.
    float amplitudeDecay = 0.5f;
    float frequencyDecay = 2.5f;

    float amplitude = 0;
    float frequency = 0;
    float phase = 0;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        CameraShaker, (Engine::Component), (), (),
        (amplitudeMultiplier, frequencyMultiplier, shakeVector, maxAmplitude, maxFrequency, amplitudeDecay,
         frequencyDecay))
};

}  // namespace Contexts::Game
