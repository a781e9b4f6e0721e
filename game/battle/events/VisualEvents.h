#pragma once

/// Events for visual effects only.
namespace Contexts::Game::VisualEvents {

struct CameraShakeEvent {
    float Strength = 0;
};

}  // namespace Contexts::Game::VisualEvents
