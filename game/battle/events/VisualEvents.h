#pragma once

/// What is only seen.
namespace Contexts::Game::VisualEvents {

struct CameraShakeEvent {
    float Strength = 0;
};

}  // namespace Contexts::Game::VisualEvents
