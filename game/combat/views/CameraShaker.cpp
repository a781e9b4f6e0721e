/*
 * Shake events raise amplitude and frequency up to their limits; each frame lowers both and moves
 * the object along shakeVector by a sine.
 */
#include "game/combat/views/CameraShaker.h"

#include "engine/frame/Time.h"
#include "engine/scene/Transform.h"
#include "framework/events/EventRouter.h"

#include <algorithm>
#include <cmath>

namespace Contexts::Game {

void CameraShaker::OnCreated() {
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<VisualEvents::CameraShakeEvent>(
        this, &CameraShaker::OnShake, disposables);
}

void CameraShaker::OnShake(const VisualEvents::CameraShakeEvent& shake) {
    // With the default values, two hits of strength 1.5 give 1.5, then 2 instead of 3.
    amplitude = std::min(amplitude + amplitudeMultiplier * shake.Strength, maxAmplitude);
    frequency = std::min(frequency + frequencyMultiplier * shake.Strength, maxFrequency);
}

void CameraShaker::OnUpdate() {
    if (amplitude == 0 && frequency == 0) return;
    const float delta = Engine::Time::Delta();
    // Adding up the phase keeps the motion smooth while the frequency changes.
    phase += frequency * delta;
    amplitude = std::max(amplitude - amplitudeDecay * delta, 0.0f);
    frequency = std::max(frequency - frequencyDecay * delta, 0.0f);
    // Once the amplitude is 0 this writes the rest position, so the early return leaves nothing
    // displaced.
    GetTransform().SetLocalPosition(shakeVector * (amplitude * std::sin(phase)));
}

}  // namespace Contexts::Game
