#include "ui/pass/BattlePassProgressBar.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "ui/kit/TweenHelpers.h"

#include <algorithm>
#include <cmath>

namespace UI::BattlePass {

void BattlePassProgressBarMark::Init(int value, bool isActive) {
    valueText->SetText(std::to_string(value) + "%");
    diabledView->SetActive(!isActive);
}

void BattlePassProgressBar::Init(const Marks& marks, int mightCount, int prevMightCount) {
    constexpr float RowDistance = 373;
    Engine::Tween::Kill(tweenTarget);
    mightProgressMark = marks;
    for (const auto& old : spawnedMarks) Engine::Destroy(Engine::Ref(&old->GetGameObject()));
    spawnedMarks.clear();
    auto& pattern = markTemplate->GetGameObject();
    pattern.SetActive(true);
    for (const auto& mark : marks) {
        const auto added = Engine::Copy(markTemplate, pattern.Parent());
        added->GetRect().SetAnchoredPosition({0, -RowDistance * static_cast<float>(spawnedMarks.size())});
        added->Init(mark.Value, mightCount >= mark.Value);
        spawnedMarks.push_back(added);
    }
    pattern.SetActive(false);

    const bool hasGrown = prevMightCount < mightCount && !marks.empty() && prevMightCount < marks.back().Value;
    fillImage->SetFillAmount(GetLinearProgress(static_cast<float>(hasGrown ? prevMightCount : mightCount)));
    if (hasGrown) Animate(GetLinearProgress(static_cast<float>(mightCount)));
}

float BattlePassProgressBar::GetLinearProgress(float value) const {
    const auto& marks = mightProgressMark;
    if (marks.empty() || value <= static_cast<float>(marks.front().Value)) return 0;
    const auto next = std::ranges::find_if(marks, [&](const auto& mark) { return value <= mark.Value; });
    if (next == marks.end()) return 1;
    const auto steps = static_cast<float>(marks.size() - 1);
    const auto lower = static_cast<float>(std::prev(next)->Value);
    const float share = (value - lower) / (static_cast<float>(next->Value) - lower);
    return (static_cast<float>(next - marks.begin() - 1) + share) / steps;
}

void BattlePassProgressBar::Animate(float end) {
    using Engine::Ease;
    using Orvex::Visuals::TweenHelpers::DOFillAmount;
    const float begin = fillImage->FillAmount();
    const float height = fillOverlayImage->GetRect().Size().y;
    const float duration = std::max(std::abs(end - begin) / 0.3f, 0.5f);
    fillOverlayImage->SetFillAmount(begin);
    fillFx->GetRect().SetAnchoredPosition({0, -height * begin});

    Engine::Sequence climb(tweenTarget);
    climb.Append([this] { fillFx->Play(); });
    climb.Append(DOFillAmount(fillImage, end, duration).SetEase(Ease::InOutSine));
    climb.Join(DOFillAmount(fillOverlayImage, end, duration).SetEase(Ease::InOutSine));
    climb.Join(Engine::Tweens::AnchoredPosition(fillFx, {0, -height * end}, duration).SetEase(Ease::InOutSine));
    climb.Join(Engine::Tweens::Alpha(fillOverlayImage, 1, 0.25f));
    climb.Append([this] { fillFx->Stop(); });
    climb.AppendInterval(0.25f);
    climb.Append(Engine::Tweens::Alpha(fillOverlayImage, 0, 0.25f));
}

void BattlePassProgressBar::OnDisabled() { Engine::Tween::Complete(tweenTarget); }

}  // namespace UI::BattlePass
