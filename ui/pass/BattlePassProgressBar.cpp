#include "ui/pass/BattlePassProgressBar.h"

#include "engine/scene/Copy.h"
#include "game/shared/Hierarchy.h"
#include "ui/kit/TweenHelpers.h"

#include <algorithm>
#include <utility>

namespace UI::BattlePass {

void BattlePassProgressBarMark::Init(int value, bool isActive) {
    valueText->SetText(std::to_string(value) + "%");
    diabledView->SetActive(!isActive);
}

void BattlePassProgressBar::Init(const Marks& marks, int mightCount, int prevMightCount) {
    constexpr float RowDistance = 373;  // height of the template's rows and the gap below
    Engine::Tween::Kill(tweenTarget);
    mightProgressMark = marks;
    for (const auto& old : std::exchange(spawnedMarks, {})) GameUtils::SafeDestroyGo(old);
    auto& templateObject = markTemplate->GetGameObject();
    templateObject.SetActive(true);
    for (const auto& mark : marks) {
        const auto view = Engine::Copy(markTemplate, templateObject.Parent());
        view->GetRect().SetAnchoredPosition({0, -RowDistance * static_cast<float>(spawnedMarks.size())});
        view->Init(mark.Value, mightCount >= mark.Value);
        spawnedMarks.push_back(view);
    }
    templateObject.SetActive(false);

    const bool hasGrown = prevMightCount < mightCount && !marks.empty() && prevMightCount < marks.back().Value;
    fillImage->SetFillAmount(GetLinearProgress(static_cast<float>(hasGrown ? prevMightCount : mightCount)));
    if (!hasGrown) return;
    const float height = fillOverlayImage->GetRect().Size().y;
    Orvex::Visuals::TweenHelpers::FillGlowing(
        {fillImage, fillOverlayImage, fillFx, {0, -height}}, GetLinearProgress(static_cast<float>(mightCount)),
        tweenTarget);
}

float BattlePassProgressBar::GetLinearProgress(float value) const {
    const auto& marks = mightProgressMark;
    if (marks.empty() || value <= static_cast<float>(marks.front().Value)) return 0;
    const auto next = std::ranges::find_if(marks, [&](const auto& mark) { return value <= mark.Value; });
    if (next == marks.end()) return 1;
    const auto steps = static_cast<float>(marks.size() - 1);
    const auto lower = static_cast<float>(std::prev(next)->Value);
    const float fraction = (value - lower) / (static_cast<float>(next->Value) - lower);
    return (static_cast<float>(next - marks.begin() - 1) + fraction) / steps;
}

void BattlePassProgressBar::OnDisabled() { Engine::Tween::Complete(tweenTarget); }

}  // namespace UI::BattlePass
