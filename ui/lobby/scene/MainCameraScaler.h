#pragma once

#include "engine/drawing/Camera.h"

#include <glm/vec2.hpp>

/// Sets how much height its camera shows on a screen with the reference aspect ratio. On narrower screens, every camera
/// shows more height by itself, so that the width stays the same.
class MainCameraScaler final : public Engine::Component {
public:
    /// The screen's width divided by its height.
    static float GetCurrentAspect();

protected:
    void OnCreated() override { cam->SetHalfHeight(defaultScale); }

private:
    Engine::Ref<Engine::Camera> cam;
    float defaultScale = 25;

    BOOST_DESCRIBE_CLASS(MainCameraScaler, (Engine::Component), (), (), (cam, defaultScale))
};
