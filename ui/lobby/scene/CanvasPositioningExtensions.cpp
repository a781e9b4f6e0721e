#include "ui/lobby/scene/CanvasPositioningExtensions.h"

#include "engine/frame/Screen.h"
#include "engine/scene/RectTransform.h"

inline namespace CanvasPositioningExtensions {

glm::vec3 WorldToCanvasPosition(
    const Engine::Canvas& canvas, glm::vec3 worldPosition, Engine::Ref<Engine::Camera> camera) {
    const auto& seenBy = camera ? *camera : *Engine::Camera::Main();
    return ViewportToCanvasPosition(canvas, glm::vec3(seenBy.WorldToViewportPoint(worldPosition), 0));
}

glm::vec3 ViewportToCanvasPosition(const Engine::Canvas& canvas, glm::vec3 viewportPosition) {
    return {(glm::vec2(viewportPosition) - 0.5f) * canvas.GetRect().SizeDelta(), 0};
}

glm::vec3 ScreenToCanvasPosition(const Engine::Canvas& canvas, glm::vec3 screenPosition) {
    return ViewportToCanvasPosition(canvas, {glm::vec2(screenPosition) / Engine::Screen::Size(), 0});
}

}  // namespace CanvasPositioningExtensions
