#include "ui/kit/UIScalingContainer.h"

#include "engine/frame/Screen.h"
#include "engine/scene/RectTransform.h"

namespace UI {

void UIScalingContainer::Fit() {
    const auto* parent = dynamic_cast<Engine::RectTransform*>(GetTransform().Parent());
    if (!parent) return;
    const auto screen = Engine::Screen::Size();
    const float aspect = screen.x / screen.y;
    const float referenceAspect = referenceResolution.x / referenceResolution.y;
    // Half of the height that the camera shows. It grows on screens that are narrower than the reference.
    const float halfHeight = aspect >= referenceAspect ? 25 : 25 * referenceAspect / aspect;
    const float height = refCameraOrthoSize * screen.y / halfHeight;
    const glm::vec2 background(backgroundSize.x * height / backgroundSize.y, height);
    const auto margin = (parent->Size() - glm::min(background, screen) / Engine::Screen::Scale()) * 0.5f;
    GetRect().SetOffsets(margin - parent->OffsetMin(), parent->OffsetMax() - margin);
}

}  // namespace UI
