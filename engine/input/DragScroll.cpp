#include "engine/input/DragScroll.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Friction = 2.0f;         // a flicked list has 1/e of its speed left after half a second
constexpr float SpringRate = 14;         // returns from beyond an end in a quarter of a second
constexpr float GlideRate = 16;          // how fast smooth scrolling, as by the wheel, reaches its target
constexpr float VelocitySmoothing = 30;  // how fast older speeds of the pointer are forgotten
constexpr float MinSpeed = 8;            // units a second; anything slower is at rest
constexpr float SnapDistance = 0.25f;

/// Converts a distance dragged beyond an end to the one shown, which stays below the viewport's length.
float Stretch(float distance, float viewport) {
    const float length = std::abs(distance);
    return std::copysign(length * viewport / (length + 2 * viewport), distance);
}

}  // namespace

float DragScroll::Clamped(float value) const { return std::clamp(value, 0.0f, range); }

void DragScroll::SetOffset(float value) {
    offset = lastOffset = value;
    velocity = 0;
    gliding = false;
}

void DragScroll::Shift(float distance) {
    for (auto* value : {&offset, &lastOffset, &rawOffset, &target}) *value += distance;
}

void DragScroll::SetLengths(float newRange, float newViewport) {
    range = std::max(newRange, 0.0f);
    viewport = std::max(newViewport, 1.0f);
    target = Clamped(target);
}

void DragScroll::Grab() {
    grabbed = true;
    gliding = false;
    velocity = 0;
    rawOffset = lastOffset = offset;
}

void DragScroll::Drag(float distance) {
    if (!grabbed) return;
    rawOffset += distance;
    const float end = Clamped(rawOffset);
    offset = end + Stretch(rawOffset - end, viewport);
}

void DragScroll::Release() { grabbed = false; }

void DragScroll::Glide(float distance) {
    target = Clamped((gliding ? target : offset) + distance);
    gliding = true;
    velocity = 0;
}

bool DragScroll::Step(float seconds) {
    if (seconds <= 0) return grabbed;
    if (grabbed) {
        const float speed = (offset - lastOffset) / seconds;
        velocity += (speed - velocity) * (1 - std::exp(-VelocitySmoothing * seconds));
        lastOffset = offset;
        return true;
    }
    if (gliding) {
        offset += (target - offset) * (1 - std::exp(-GlideRate * seconds));
        if (std::abs(target - offset) < SnapDistance) SetOffset(target);
        return true;
    }
    const float end = Clamped(offset);
    if (const float overshoot = offset - end; overshoot != 0) {
        // A critically damped spring, solved exactly for the whole step, so that the frame rate makes no difference.
        const float decay = std::exp(-SpringRate * seconds);
        const float pull = velocity + SpringRate * overshoot;
        offset = end + (overshoot + pull * seconds) * decay;
        velocity = (velocity - SpringRate * pull * seconds) * decay;
        const bool hasArrived = std::abs(offset - end) < SnapDistance && std::abs(velocity) < MinSpeed * 4;
        if (hasArrived || (offset - end) * overshoot < 0) SetOffset(end);
        return true;
    }
    if (velocity == 0) return false;
    offset += velocity * (1 - std::exp(-Friction * seconds)) / Friction;
    velocity *= std::exp(-Friction * seconds);
    if (std::abs(velocity) < MinSpeed) velocity = 0;
    return true;
}

}  // namespace Engine
