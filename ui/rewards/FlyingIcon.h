#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"

#include <functional>
#include <string>
#include <vector>

namespace UI {

/// An icon that appears, flies to a target and is destroyed.
class FlyingIcon final : public Engine::Component {
public:
    /// An empty `countText` hides the number.
    void Configure(const Engine::Ref<Engine::Sprite>& sprite, const std::string& countText);
    /// Shows a card in its frame. Does nothing if the id isn't a card's.
    void Configure(const std::string& cardId);

    /// Calls `onArrival` at the end of the flight. If `path` isn't empty, the icon starts at its first point and
    /// follows it instead of flying to `position`.
    Engine::Tween StartFly(glm::vec3 position, std::function<void()> onArrival = {}, std::vector<glm::vec3> path = {});

    /// Separates icons that start together: changes each duration at random, by up to the given fraction of it.
    void RandomiseTimings(float appear, float pauseAfterAppearing, float fly, float pauseAfterFlying, float disappear);
    void MultiplyParticlesOverDistance(float factor);

protected:
    void OnDestroyed() override { seq.Kill(); }

private:
    void AppendAppearing(Engine::Sequence& flight);
    void AppendFlying(Engine::Sequence& flight, glm::vec3 position, std::vector<glm::vec3> path);
    void AppendDisappearing(Engine::Sequence& flight);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::GameObject> iconRoot;  // scaled by the animation
    Engine::Ref<Engine::Image> icon;
    Engine::OptionalRef<Engine::Image> frame;
    Engine::Ref<Engine::Text> count;

    Engine::OptionalRef<Engine::ParticleSystem> appearFx;
    float appearDuration = 0.5f;
    glm::vec3 appearStartScale{1};
    glm::vec3 appearEndScale{1};
    Engine::Ease appearScaleEase = Engine::Ease::InOutSine;
    float appearStartAlpha = 0;
    float appearEndAlpha = 1;
    Engine::Ease appearFadeEase = Engine::Ease::InOutSine;
    float appearFadeDurationFactor = 0.2f;  // relative to `appearDuration`
    glm::vec3 appearMoveLocalOffset{0};
    float appearMoveDuration = 0;
    Engine::Ease appearMoveEase = Engine::Ease::InBack;
    float pauseAfterAppear = 0.3f;

    Engine::OptionalRef<Engine::ParticleSystem> trailFx;
    float flyDuration = 1;
    Engine::Ease flyMoveEase = Engine::Ease::InOutSine;
    Engine::Ease flyScaleEase = Engine::Ease::InOutSine;
    glm::vec3 flyEndScale{1};
    glm::vec3 flyRotation{0};
    Engine::Ease flyRotationEase = Engine::Ease::Linear;
    float pauseAfterFly = 0;

    Engine::OptionalRef<Engine::ParticleSystem> disapearFx;
    float disappearDuration = 0.5f;
    glm::vec3 disappearEndScale{1};
    Engine::Ease disappearScaleEase = Engine::Ease::InOutSine;
    float disappearEndAlpha = 0;
    Engine::Ease disappearFadeEase = Engine::Ease::InOutSine;
    float disappearFadeDurationFactor = 0.25f;  // the last part of `disappearDuration`
    float disappearWaitAfter = 0;

    Engine::Tween seq;

    BOOST_DESCRIBE_CLASS(
        FlyingIcon, (Engine::Component), (), (),
        (canvasGroup, iconRoot, icon, frame, count, appearFx, appearDuration, appearStartScale, appearEndScale,
         appearScaleEase, appearStartAlpha, appearEndAlpha, appearFadeEase, appearFadeDurationFactor,
         appearMoveLocalOffset, appearMoveDuration, appearMoveEase, pauseAfterAppear, trailFx, flyDuration, flyMoveEase,
         flyScaleEase, flyEndScale, flyRotation, flyRotationEase, pauseAfterFly, disapearFx, disappearDuration,
         disappearEndScale, disappearScaleEase, disappearEndAlpha, disappearFadeEase, disappearFadeDurationFactor,
         disappearWaitAfter))
};

}  // namespace UI
