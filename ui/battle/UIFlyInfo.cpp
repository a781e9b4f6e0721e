/*
 * Places a text over a point in the world and lets it fly upwards at an angle that keeps it on the
 * canvas. Init sets the text before Fly, which needs its width to work out the angles. The object
 * destroys itself after 2 s, so callers shouldn't keep it.
 */
#include "ui/battle/UIFlyInfo.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "framework/identity/IdentityExtensions.h"
#include "ui/kit/CanvasPositioning.h"

#include <algorithm>

#include <glm/trigonometric.hpp>

namespace UI {

namespace Tweens = Engine::Tweens;

void UIFlyInfo::Init(glm::vec3 worldPosition, std::string text, std::optional<glm::vec4> color, FlightPath path) {
    using namespace Orvex::IdentityManagement;
    const auto canvas = GetIdentity<Engine::Canvas>(*IdentityManager::Singleton(), "UI", "Canvas", 0);
    GetTransform().SetLocalPosition(CanvasPositioningExtensions::WorldToCanvasPosition(*canvas, worldPosition));
    infoText->SetText(std::move(text));
    if (color) infoText->SetColor(*color);
    Fly(canvas->GetRect().SizeDelta().x / 2, path);
}

void UIFlyInfo::Fly(float halfWidth, FlightPath path) {
    const auto start = GetTransform().LocalPosition();
    constexpr float Outline = 14;
    const float maxOffset = halfWidth - Outline - infoText->GetLayout().Size().x / 2;
    const float distance = maxFlightDistance * path.distance;
    // The steepest lean that uses up the given room: 135 units of a 270-unit flight allow 30
    // degrees. No room means straight up.
    const auto angleFor = [distance](float offset) { return glm::asin(std::clamp(offset / distance, 0.0f, 1.0f)); };
    const float left = std::min(glm::radians(maxAngle), angleFor(maxOffset + start.x));
    const float right = std::max(glm::radians(minAngle), -angleFor(maxOffset - start.x));
    // For a text at the left edge, `left` is 0 and `right` can still be -60 degrees, so direction
    // 0.5 gives 30 degrees to the right.
    const float angle = glm::mix(right, left, path.direction);
    const auto end = start + glm::vec3(-glm::sin(angle), glm::cos(angle), 0) * distance;

    canvasGroup->SetAlpha(0);
    Engine::Sequence flight(this);
    flight.Append(Tweens::LocalPosition(this, end, 2).SetEase(Engine::Ease::OutExpo));
    flight.Insert(0, Tweens::Alpha(canvasGroup, 1, 0.1f));
    // Ends together with the movement, at 2 s.
    flight.Insert(1.7f, Tweens::Alpha(canvasGroup, 0, 0.3f));
    flight.OnComplete([this] { Engine::Destroy(&GetGameObject()); });
}

}  // namespace UI
