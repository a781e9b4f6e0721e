#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/RectTransform.h"
#include "game/features/race/TreasureRacePersistentData.h"
#include "ui/race/TreasureRaceRewardView.h"

namespace Tessaril::Modules::TreasureRace::UI {

/// One participant's track: a boat on a river, with the prize at its end.
class TreasureRaceTrackView final : public Engine::Component {
public:
    using Prize = TreasureRaceRewardView::Config;

    /// Shows the score that the player saw last. `prize` may be null.
    void Show(const PlayerData& racer, int targetScore, const Prize& prize);
    Engine::Ref<TreasureRaceRewardView> Reward() const { return reward; }

    // Animations of what has happened since.
    Engine::Sequence AnimatePlayerAppear();
    Engine::Sequence AnimatePlayerProgress(int score, int targetScore);
    Engine::Sequence AnimatePlayerFinish();

private:
    void SetBot(bool isBot);
    glm::vec2 CalcPlayerAnchredPos(int score, int targetScore) const;

    Engine::Ref<Engine::Image> playerIcon;
    Engine::Ref<Engine::Text> playerName;
    Engine::Ref<Engine::RectTransform> roadParent;
    Engine::Ref<Engine::RectTransform> player;  // the boat
    Engine::Ref<Engine::Text> placeLabel;
    Engine::Ref<Engine::Text> scoreLabel;
    Engine::Ref<TreasureRaceRewardView> reward;
    Engine::Ref<Engine::CanvasGroup> scoreTooltip;
    Engine::Ref<Engine::GameObject> ownRiver;
    Engine::Ref<Engine::Animator> playerAnimator;
    Engine::Ref<Engine::Animator> botAnimator;

    Engine::Ref<Engine::Animator> wispAnimator;  // the visible one of the two above

    BOOST_DESCRIBE_CLASS(
        TreasureRaceTrackView, (Engine::Component), (), (),
        (playerIcon, playerName, roadParent, player, placeLabel, scoreLabel, reward, scoreTooltip, ownRiver,
         playerAnimator, botAnimator))
};

}  // namespace Tessaril::Modules::TreasureRace::UI
