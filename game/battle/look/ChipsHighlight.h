#pragma once

#include "engine/drawing/WorldGraphic.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Component.h"

#include <boost/describe/class.hpp>

/// A pillar of light that always faces the camera, with a glow on the ground.
class ChipsHighlight final : public Engine::Component {
public:
    void SetActive(bool on);

protected:
    void OnUpdate() override;

private:
    void SetAlpha(float alpha);

    Engine::Ref<Engine::SpriteRenderer> pillar;
    Engine::Ref<Engine::SpriteRenderer> bottom;
    float totalFadeTime = 0.35f;

    Engine::Tween fade;

    BOOST_DESCRIBE_CLASS(ChipsHighlight, (Engine::Component), (), (), (pillar, bottom, totalFadeTime))
};
