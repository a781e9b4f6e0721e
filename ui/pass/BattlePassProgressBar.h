#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/TweenKey.h"
#include "game/features/pass/BattlePassConfig.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace UI::BattlePass {

class BattlePassProgressBarMark final : public Engine::Component {
public:
    void Init(int value, bool isActive);

private:
    Engine::Ref<Engine::Text> valueText;
    Engine::Ref<Engine::GameObject> diabledView;

    BOOST_DESCRIBE_CLASS(BattlePassProgressBarMark, (Engine::Component), (), (), (valueText, diabledView))
};

/// The bar between both sides, filled up to the player's might. Its marks are evenly spaced, whatever their values.
class BattlePassProgressBar final : public Engine::Component {
public:
    using Marks = std::vector<Configs::BattlePassConfig::MightProgressMark>;

    /// Rises from `prevMightCount`, which the player saw last.
    void Init(const Marks& marks, int mightCount, int prevMightCount);
    /// From 0 at the first mark to 1 at the last one.
    float GetLinearProgress(float value) const;

protected:
    void OnDisabled() override;

private:
    Engine::Ref<BattlePassProgressBarMark> markTemplate;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Engine::Image> fillOverlayImage;
    Engine::Ref<Engine::ParticleSystem> fillFx;

    Marks mightProgressMark;
    std::vector<Engine::Ref<BattlePassProgressBarMark>> spawnedMarks;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(
        BattlePassProgressBar, (Engine::Component), (), (), (markTemplate, fillImage, fillOverlayImage, fillFx))
};

}  // namespace UI::BattlePass
