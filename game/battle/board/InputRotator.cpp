#include "game/battle/board/InputRotator.h"

#include "engine/drawing/Camera.h"
#include "engine/frame/Time.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <cmath>

#include <glm/trigonometric.hpp>

void InputRotator::OnPress(const Engine::PointerEvent&) {
    isRotateActive = true;
    grabbedAngle = PointerAngle() - angle;
}

void InputRotator::OnUpdate() {
    const float before = angle;
    if (isRotateActive) {
        angle = PointerAngle() - grabbedAngle;
    } else {
        Settle();
    }
    if (angle != before) GetTransform().SetLocalEulerAngles({0, angle, 0});
}

float InputRotator::PointerAngle() const {
    const auto ray = Engine::Camera::Main()->ScreenPointToRay(Engine::Input::PointerPosition());
    const auto middle = GetTransform().Position();
    const auto place = ray.At((middle.y - ray.origin.y) / ray.direction.y) - middle;
    return glm::degrees(std::atan2(-place.z, place.x));
}

void InputRotator::Settle() {
    const float rest = stepAngle * Engine::RoundHalfEven(angle / stepAngle);
    const float way = rest - angle;
    constexpr float Unseen = 0.01f;
    angle = std::abs(way) < Unseen ? rest : angle + way * std::min(snapSpeed * Engine::Time::Delta(), 1.0f);
}
