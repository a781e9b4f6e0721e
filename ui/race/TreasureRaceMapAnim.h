#pragma once

#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIAnimatedTooltip.h"
#include "ui/kit/forms/SequenceFormAnimation.h"
#include "ui/race/TreasureRaceTrackView.h"
#include "ui/rewards/UIChestContentPanel.h"

#include <vector>

namespace Tessaril::Modules::TreasureRace::UI {

/// Moves the boats from where the player last saw them, and shows what is in a prize when it is tapped.
class TreasureRaceMapAnim final : public ::UI::SequenceFormAnimation {
public:
    void SetFirstTime(bool value) { isFirstTime = value; }

protected:
    void AnimateOpening(Engine::Sequence& opening) override;
    void AnimateClosing(Engine::Sequence&) override { disposables.Dispose(); }

private:
    void ShowPrize(const TreasureRaceRewardView& reward);

    Engine::Ref<Engine::CanvasGroup> rootGroup;
    std::vector<Engine::Ref<TreasureRaceTrackView>> tracks;  // by place, the winner's first
    Engine::Ref<::UI::Chests::UIChestContentPanel> chestContent;
    Engine::Ref<::UI::UIAnimatedTooltip> rewardTooltip;

    bool isFirstTime = false;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        TreasureRaceMapAnim, (SequenceFormAnimation), (), (), (rootGroup, tracks, chestContent, rewardTooltip))
};

}  // namespace Tessaril::Modules::TreasureRace::UI
