#include "engine/frame/Screen.h"

#include <algorithm>

namespace Engine::Screen {
namespace {

struct State {
    glm::vec2 windowSize = ReferenceSize;
    glm::vec2 hiddenLowerLeft{0}, hiddenUpperRight{0};
    bool isShown = true;
    Signal<> changed;
};
State state;

}  // namespace

glm::vec2 WindowSize() { return state.windowSize; }

void SetWindowSize(glm::vec2 pixels) {
    state.isShown = pixels.x >= 1 && pixels.y >= 1;
    if (!state.isShown || pixels == state.windowSize) return;
    state.windowSize = pixels;
    state.changed.CallAll();
}

bool IsShown() { return state.isShown; }

float Scale() { return std::min(state.windowSize.x / ReferenceSize.x, state.windowSize.y / ReferenceSize.y); }
glm::vec2 Size() { return {ReferenceSize.x * Scale(), state.windowSize.y}; }
glm::vec2 CanvasSize() { return Size() / Scale(); }
glm::vec2 Offset() { return {(state.windowSize.x - Size().x) / 2, 0}; }

Rect SafeArea() {
    return {Size() * state.hiddenLowerLeft, Size() * (1.0f - state.hiddenLowerLeft - state.hiddenUpperRight)};
}

void SetUnsafeMargins(glm::vec2 lowerLeft, glm::vec2 upperRight) {
    state.hiddenLowerLeft = lowerLeft;
    state.hiddenUpperRight = upperRight;
    state.changed.CallAll();
}

glm::vec2 FromWindow(glm::vec2 pixels) { return glm::vec2(pixels.x, state.windowSize.y - pixels.y) - Offset(); }
glm::vec2 ToCanvas(glm::vec2 screenPoint) { return (screenPoint - Size() / 2.0f) / Scale(); }
glm::vec2 FromCanvas(glm::vec2 canvasPoint) { return canvasPoint * Scale() + Size() / 2.0f; }

Signal<>& Changed() { return state.changed; }

}  // namespace Engine::Screen
