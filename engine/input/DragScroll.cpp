#include "engine/input/DragScroll.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float Slowing = 2.0f;    // a flicked list has 1/e of its speed left after half a second
constexpr float SpringPace = 14;   // returns from beyond an end in a quarter of a second
constexpr float GlidePace = 16;    // how fast smooth scrolling, as by the wheel, reaches its goal
constexpr float SpeedMemory = 30;  // how fast older speeds of the pointer are forgotten
constexpr float Slowest = 8;       // units a second; anything slower is at rest
constexpr float Near = 0.25f;

/// Converts a distance dragged beyond an end to the one shown, which stays below the window's length.
float Stretch(float pulled, float window) {
    const float way = std::abs(pulled);
    return std::copysign(way * window / (way + 2 * window), pulled);
}

}  // namespace

float DragScroll::Nearest(float value) const { return std::clamp(value, 0.0f, range); }

void DragScroll::SetOffset(float value) {
    offset = last = value;
    velocity = 0;
    gliding = false;
}

void DragScroll::Shift(float distance) {
    for (auto* place : {&offset, &last, &pulled, &goal}) *place += distance;
}

void DragScroll::SetLengths(float newRange, float newWindow) {
    range = std::max(newRange, 0.0f);
    window = std::max(newWindow, 1.0f);
    goal = Nearest(goal);
}

void DragScroll::Grab() {
    grabbed = true;
    gliding = false;
    velocity = 0;
    pulled = last = offset;
}

void DragScroll::Drag(float distance) {
    if (!grabbed) return;
    pulled += distance;
    const float end = Nearest(pulled);
    offset = end + Stretch(pulled - end, window);
}

void DragScroll::LetGo() { grabbed = false; }

void DragScroll::Glide(float distance) {
    goal = Nearest((gliding ? goal : offset) + distance);
    gliding = true;
    velocity = 0;
}

bool DragScroll::Step(float seconds) {
    if (seconds <= 0) return grabbed;
    if (grabbed) {
        const float now = (offset - last) / seconds;
        velocity += (now - velocity) * (1 - std::exp(-SpeedMemory * seconds));
        last = offset;
        return true;
    }
    if (gliding) {
        offset += (goal - offset) * (1 - std::exp(-GlidePace * seconds));
        if (std::abs(goal - offset) < Near) SetOffset(goal);
        return true;
    }
    const float end = Nearest(offset);
    if (const float over = offset - end; over != 0) {
        // A critically damped spring, solved exactly for the whole step, so that the frame rate makes no difference.
        const float fade = std::exp(-SpringPace * seconds);
        const float pull = velocity + SpringPace * over;
        offset = end + (over + pull * seconds) * fade;
        velocity = (velocity - SpringPace * pull * seconds) * fade;
        const bool hasArrived = std::abs(offset - end) < Near && std::abs(velocity) < Slowest * 4;
        if (hasArrived || (offset - end) * over < 0) SetOffset(end);
        return true;
    }
    if (velocity == 0) return false;
    offset += velocity * (1 - std::exp(-Slowing * seconds)) / Slowing;
    velocity *= std::exp(-Slowing * seconds);
    if (std::abs(velocity) < Slowest) velocity = 0;
    return true;
}

}  // namespace Engine
