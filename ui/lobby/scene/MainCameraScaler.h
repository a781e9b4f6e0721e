#pragma once

#include "engine/drawing/Camera.h"

#include <glm/vec2.hpp>

/// Tells its camera how much to show on a screen of the reference shape. On narrower ones every camera shows more
/// upwards by itself, so that the width stays the same.
class MainCameraScaler final : public Engine::Component {
public:
    /// The screen's width in shares of its height.
    static float GetCurrentAspect();

protected:
    void OnCreated() override { cam->SetHalfHeight(defaultScale); }

private:
    Engine::Ref<Engine::Camera> cam;
    float defaultScale = 25;

    BOOST_DESCRIBE_CLASS(MainCameraScaler, (Engine::Component), (), (), (cam, defaultScale))
};
