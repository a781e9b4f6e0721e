#pragma once

#include "engine/canvas/Text.h"
#include "engine/scene/GameObject.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace UI::ArenaProgress {

/// A mark on the bar with a number of cups, level with the reward or arena that requires them.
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

/// The bar beside the road, filled up to the player's cups and, in a paler colour, up to their highest number so far.
class UIArenaProgressBar final : public Engine::Component {
public:
    void AddDegree(
        int cups, Engine::Ref<Engine::RectTransform> pivot, Engine::Ref<UIArenaProgressDegree> degreeTemplate);
    void SetCurCups(int value);
    void SetBestCups(int value);
    /// Moves the marks beside their objects. Call this after the layout pass.
    void UpdateDegreesPositions();

    int CurCups() const { return curCups; }
    int BestCups() const { return bestCups; }
    Engine::Ref<Engine::RectTransform> AutoScrollPivot() const { return autoScrollPivot; }

    /// Returns how far a number of cups fills the bar, interpolated between the nearest marks.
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
