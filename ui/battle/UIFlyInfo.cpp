#include "ui/battle/UIFlyInfo.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/values/Random.h"
#include "framework/identity/IdentityExtensions.h"
#include "ui/kit/CanvasPositioning.h"

#include <algorithm>

#include <glm/trigonometric.hpp>

namespace UI {

namespace Tweens = Engine::Tweens;

void UIFlyInfo::Init(glm::vec3 worldPosition, std::string text, std::optional<glm::vec4> color) {
    using namespace Orvex::IdentityManagement;
    const auto canvas = GetIdentity<Engine::Canvas>(*IdentityManager::Singleton(), "UI", "Canvas", 0);
    GetTransform().SetLocalPosition(CanvasPositioningExtensions::WorldToCanvasPosition(*canvas, worldPosition));
    infoText->SetText(std::move(text));
    if (color) infoText->SetColor(*color);
    Fly(canvas->GetRect().SizeDelta().x / 2);
}

void UIFlyInfo::Fly(float edge) {
    const float angle = glm::radians(Engine::Random::Shared().Range(minAngle, maxAngle));
    auto end = GetTransform().LocalPosition();
    end += glm::vec3(-glm::sin(angle), glm::cos(angle), 0) * maxFlightDistance;
    const float room = std::max(edge - infoText->Words().Size().x / 2, 0.0f);
    end.x = std::clamp(end.x, -room, room);

    canvasGroup->SetAlpha(0);
    Engine::Sequence flight(this);
    flight.Append(Tweens::LocalPosition(this, end, 2).SetEase(Engine::Ease::OutSine));
    flight.Insert(0, Tweens::Alpha(canvasGroup, 1, 0.1f));
    flight.Insert(1.7f, Tweens::Alpha(canvasGroup, 0, 0.3f));
    flight.OnComplete([this] { Engine::Destroy(&GetGameObject()); });
}

}  // namespace UI
