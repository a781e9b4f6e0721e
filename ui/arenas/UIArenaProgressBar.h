#pragma once

#include "engine/canvas/Text.h"
#include "engine/scene/GameObject.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace UI::ArenaProgress {

/// A number of cups marked on the bar, as high as what it stands for.
class UIArenaProgressDegree final : public Engine::Component {
public:
    void Init(int cups, Engine::Ref<Engine::RectTransform> pivot);
    void UpdatePositionY();

    int Cups() const { return cups; }
    float Height() const { return GetTransform().LocalPosition().y; }

private:
    Engine::Ref<Engine::Text> cupsCountLabel;

    int cups = 0;
    Engine::Ref<Engine::RectTransform> pivot;

    BOOST_DESCRIBE_CLASS(UIArenaProgressDegree, (Engine::Component), (), (), (cupsCountLabel))
};

/// Runs beside the whole road and is filled as far as the player's cups reach, and paler to where they once did.
class UIArenaProgressBar final : public Engine::Component {
public:
    void AddDegree(
        int cups, Engine::Ref<Engine::RectTransform> pivot, Engine::Ref<UIArenaProgressDegree> degreeTemplate);
    void SetCurCups(int value);
    void SetBestCups(int value);
    /// Once the layout stands.
    void UpdateDegreesPositions();

    int CurCups() const { return curCups; }
    int BestCups() const { return bestCups; }
    Engine::Ref<Engine::RectTransform> AutoScrollPivot() const { return autoScrollPivot; }

    /// How high so many cups lie, between the marks around them.
    float CalcOffsetY(int cups) const;
    int ClampCupsValue(int value) const;

private:
    Engine::Ref<Engine::RectTransform> mainFill;
    Engine::Ref<Engine::RectTransform> bestFill;
    Engine::Ref<Engine::Text> cupsCountLabel;
    Engine::Ref<Engine::RectTransform> degreesParent;
    Engine::Ref<Engine::RectTransform> autoScrollPivot;

    std::vector<Engine::Ref<UIArenaProgressDegree>> degrees;
    int curCups = 0;
    int bestCups = 0;

    BOOST_DESCRIBE_CLASS(
        UIArenaProgressBar, (Engine::Component), (), (),
        (mainFill, bestFill, cupsCountLabel, degreesParent, autoScrollPivot))
};

}  // namespace UI::ArenaProgress
