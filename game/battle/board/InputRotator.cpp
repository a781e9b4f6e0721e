/*
 * Turns the object by the angle the pointer has moved around its centre since the press, and eases
 * it to a multiple of `stepAngle` while it isn't held.
 */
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
    grabOffset = PointerAngle() - angle;
}

void InputRotator::OnUpdate() {
    const float previousAngle = angle;
    if (isRotateActive) {
        angle = PointerAngle() - grabOffset;
    } else {
        SnapToStep();
    }
    if (angle != previousAngle) GetTransform().SetLocalEulerAngles({0, angle, 0});
}

// Meets the pointer's ray with the horizontal plane through the object's centre. Z is negated so
// that the angle grows in the same sense as a turn about the y axis.
float InputRotator::PointerAngle() const {
    const auto ray = Engine::Camera::Main()->ScreenPointToRay(Engine::Input::PointerPosition());
    const auto center = GetTransform().Position();
    const auto direction = ray.At((center.y - ray.origin.y) / ray.direction.y) - center;
    return glm::degrees(std::atan2(-direction.z, direction.x));
}

void InputRotator::SnapToStep() {
    // With steps of 60, an angle of 100 settles at 120.
    const float target = stepAngle * Engine::RoundHalfEven(angle / stepAngle);
    const float remaining = target - angle;
    constexpr float Tolerance = 0.01f;
    // The cap at 1 keeps a long frame from overshooting the target.
    angle = std::abs(remaining) < Tolerance ? target
                                            : angle + remaining * std::min(snapSpeed * Engine::Time::Delta(), 1.0f);
}
