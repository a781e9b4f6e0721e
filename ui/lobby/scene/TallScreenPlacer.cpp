#include "ui/lobby/scene/TallScreenPlacer.h"

#include "engine/drawing/Camera.h"
#include "engine/frame/Screen.h"
#include "engine/scene/Transform.h"

#include <algorithm>

void TallScreenPlacer::OnUpdate() {
    if (seenScreen == Engine::Screen::ChangeCount()) return;
    seenScreen = Engine::Screen::ChangeCount();
    const float upperEdge = Engine::Camera::Main()->ViewportToWorldPoint({0.5f, 1}, 0).y;
    const float lowerEdge = Engine::Camera::Main()->ViewportToWorldPoint({0.5f, 0}, 0).y;
    const float scale = std::max(1.0f, (upperEdge - lowerEdge) / height);
    GetTransform().SetLocalScale(scale);
    GetTransform().SetLocalPosition({0, std::max(0.0f, upperEdge - top * scale), 0});
}
