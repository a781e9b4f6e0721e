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

/// A small picture that pops up, flies to where it belongs and is gone.
class FlyingIcon final : public Engine::Component {
public:
    /// Without a text it shows no number.
    void Configure(const Engine::Ref<Engine::Sprite>& sprite, const std::string& countText);
    /// A card in its frame. What is no card changes nothing.
    void Configure(const std::string& cardId);

    /// `onArrival` is called where it lands. With a `path` it begins at the path's first point and follows it.
    Engine::Tween StartFly(glm::vec3 position, std::function<void()> onArrival = {}, std::vector<glm::vec3> path = {});

    /// Lets several that start together come apart: each duration changes by up to this share of itself.
    void RandomiseTimings(float appear, float pauseAfterAppearing, float fly, float pauseAfterFlying, float disappear);
    void MultiplyParticlesOverDistance(float factor);

protected:
    void OnDestroyed() override { seq.Kill(); }

private:
    void AppendAppearing(Engine::Sequence& flight);
    void AppendFlying(Engine::Sequence& flight, glm::vec3 position, std::vector<glm::vec3> path);
    void AppendDisappearing(Engine::Sequence& flight);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::GameObject> iconRoot;  // grows and shrinks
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
    float appearFadeDurationFactor = 0.2f;  // of the appearing's duration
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
    float disappearFadeDurationFactor = 0.25f;  // its last part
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
