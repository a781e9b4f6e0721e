#include "ui/lobby/scene/MainCameraScaler.h"

#include "engine/frame/Screen.h"

float MainCameraScaler::GetCurrentAspect() {
    const auto size = Engine::Screen::Size();
    return size.x / size.y;
}
