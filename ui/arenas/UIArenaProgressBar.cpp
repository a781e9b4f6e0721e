#include "ui/arenas/UIArenaProgressBar.h"

#include "engine/scene/Copy.h"

#include <algorithm>
#include <limits>

namespace UI::ArenaProgress {

void UIArenaProgressDegree::Init(int newCups, Engine::Ref<Engine::RectTransform> newPivot) {
    cups = newCups;
    pivot = newPivot;
    cupsCountLabel->SetText(std::to_string(cups));
}

void UIArenaProgressDegree::UpdatePositionY() {
    auto position = GetTransform().Position();
    position.y = pivot->Position().y;
    GetTransform().SetPosition(position);
}

void UIArenaProgressBar::AddDegree(
    int cups, Engine::Ref<Engine::RectTransform> pivot, Engine::Ref<UIArenaProgressDegree> degreeTemplate) {
    degrees.push_back(Engine::Copy(degreeTemplate, &degreesParent->GetGameObject()));
    degrees.back()->Init(cups, pivot);
}

int UIArenaProgressBar::ClampCupsValue(int value) const {
    int maxCups = 0;
    for (const auto& degree : degrees) maxCups = std::max(maxCups, degree->Cups());
    return std::clamp(value, 0, maxCups);
}

void UIArenaProgressBar::SetCurCups(int value) {
    curCups = ClampCupsValue(value);
    cupsCountLabel->SetText(std::to_string(curCups));
    mainFill->SetSize(1, CalcOffsetY(curCups));
}

void UIArenaProgressBar::SetBestCups(int value) {
    bestCups = ClampCupsValue(value);
    bestFill->SetSize(1, CalcOffsetY(bestCups));
}

void UIArenaProgressBar::UpdateDegreesPositions() {
    for (const auto& degree : degrees) degree->UpdatePositionY();
    SetCurCups(curCups);
    SetBestCups(bestCups);
}

float UIArenaProgressBar::CalcOffsetY(int cups) const {
    const auto rect = GetRect().LocalRect();
    int lowerCups = 0, upperCups = std::numeric_limits<int>::max();
    float lower = 0, upper = rect.size.y;
    bool hasLower = false;
    for (const auto& degree : degrees) {
        // Measured from the bar's lower end, where the fills begin.
        const float height = degree->Height() + degreesParent->Size().y * degreesParent->Pivot().y;
        if (degree->Cups() <= cups && (!hasLower || degree->Cups() >= lowerCups)) {
            hasLower = true;
            lowerCups = degree->Cups();
            lower = height;
        }
        if (degree->Cups() >= cups && degree->Cups() < upperCups) {
            upperCups = degree->Cups();
            upper = height;
        }
    }
    if (upperCups <= lowerCups) return lower;
    const float fraction = static_cast<float>(cups - lowerCups) / static_cast<float>(upperCups - lowerCups);
    return lower + (upper - lower) * std::clamp(fraction, 0.0f, 1.0f);
}

}  // namespace UI::ArenaProgress
