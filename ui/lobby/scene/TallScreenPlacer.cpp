#include "ui/lobby/scene/TallScreenPlacer.h"

#include "engine/frame/Screen.h"
#include "engine/scene/Transform.h"

#include <algorithm>

void TallScreenPlacer::OnCreated() {
    Engine::Screen::Changed().Subscribe(this, [this] { Fit(); });
    Fit();
}

void TallScreenPlacer::Fit() {
    constexpr float ReferenceHeight = 50;  // height that cameras show on the reference screen
    const float screenHeight = ReferenceHeight * Engine::Screen::CanvasSize().y / Engine::Screen::ReferenceSize.y;
    const float scale = std::max(1.0f, screenHeight / height);
    GetTransform().SetLocalScale(scale);
    GetTransform().SetLocalPosition({0, std::max(0.0f, screenHeight / 2 - top * scale), 0});
}
