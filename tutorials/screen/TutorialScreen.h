#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollView.h"
#include "engine/frame/Time.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/TweenKey.h"
#include "engine/objects/Signal.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/identity/IdentityKey.h"
#include "tutorials/screen/GraphicRaycastsBlocker.h"
#include "tutorials/screen/HoleConfigurator.h"
#include "tutorials/screen/Talker.h"
#include "tutorials/screen/TutorArrowView.h"
#include "tutorials/screen/TutorFingerView.h"
#include "tutorials/screen/TutorHoleView.h"
#include "tutorials/screen/TutorTapToContinueView.h"

#include <optional>
#include <vector>

namespace Tutorials {

/// The overlay on which tutorials draw, above all screens of the game: darkness with holes, a hand, an arrow, speech.
///
/// Whatever is shown stays until it is hidden. Positions are in local space, times in real seconds; no call waits.
class TutorialScreen final : public Engine::Component, public Engine::IClickHandler {
public:
    static const Orvex::IdentityManagement::IdentityKey& TutorialScreenRootKey();

    void ShowFader(float fadeDuration) { Fade(1, fadeDuration); }
    void HideFader(float fadeDuration) { Fade(0, fadeDuration); }
    void SetBlackoutColor(glm::vec4 color) { blackout->SetColor(color); }
    bool HasBlackout() const { return faderCanvasGroup->Alpha() > 0 && blackout->Alpha() > 0; }

    /// Whether only the interactable areas can be pressed. Lists can't be scrolled then.
    void SetBlocksRaycasts(bool value);
    /// Call this when the player makes progress, even within a step: the tutorial isn't given up then.
    void ResetStuckDetection() { usedPatience = 0; }
    bool HasActiveTutorialScreen() const { return raycastsBlocker->IsEnabled(); }
    /// Emitted when the overlay catches a tap.
    Engine::Signal<TutorialScreen&> Clicked;
    void ForceInvokeOnClick() { Clicked(*this); }
    void OnClick(const Engine::PointerEvent&) override { Clicked(*this); }

    // Visible holes and interactable areas are separate; `ClearHole` removes one of each.
    Engine::Rect AddInteractableEllipse(glm::vec2 localPos, glm::vec2 localSize);
    Engine::Rect AddInteractableRect(glm::vec2 localPos, glm::vec2 localSize);
    Engine::Ref<TutorHoleView> AddVisibleHole(
        glm::vec2 localPos, glm::vec2 localSize, bool animated, HoleConfigurator::HoleViewType holeViewType,
        std::optional<glm::vec4> frameColor = {});
    void ClearHole(const Engine::Ref<TutorHoleView>& holeView, const Engine::Rect& rect);
    void ClearAllHoles();

    TutorFingerView& Finger() const { return *finger; }
    Engine::CanvasGroup& FingerRootGroup() const { return *fingerRootGroup; }
    TutorArrowView& Arrow() const { return *arrow; }
    TutorTapToContinueView& TapToContinue() const { return *tapToContinue; }
    const std::vector<Engine::Ref<Talker>>& Talkers() const { return talkers; }

private:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override { disposables.Dispose(); }
    /// Hides everything and unblocks the pointer.
    void ResetAll();
    void Fade(float opacity, float duration);
    void SetScrollingDisabled(bool value);
    /// Gives the tutorial up after too many presses in vain: its step may wait for something that can't happen any
    /// more.
    void DetectStuckPlayer(glm::vec2 position);

    Engine::Ref<TutorHoleView> holeEllipseTemplate;
    Engine::Ref<TutorHoleView> holeRectangleTemplate;
    Engine::Ref<Engine::GameObject> holesRoot;
    Engine::Ref<TutorFingerView> finger;
    Engine::Ref<TutorArrowView> arrow;
    Engine::Ref<TutorTapToContinueView> tapToContinue;
    std::vector<Engine::Ref<Talker>> talkers;
    Engine::Ref<Engine::Image> blackout;
    Engine::Ref<Engine::CanvasGroup> mainCanvasGroup;
    Engine::Ref<Engine::CanvasGroup> faderCanvasGroup;
    Engine::Ref<Engine::CanvasGroup> fingerRootGroup;
    // For how long the player can press in vain before the tutorial is given up: on what it points at, and elsewhere.
    float patienceSec = 30;
    float wildPatienceSec = 300;

    Engine::Ref<GraphicRaycastsBlocker> raycastsBlocker;
    std::vector<Engine::Ref<TutorHoleView>> holes;
    std::vector<Engine::Ref<Engine::ScrollView>> disabledScrollViews;
    Engine::TweenTag tweenTarget;
    double usedPatience = 0;  // at 1 the tutorial is given up
    int lastPressedStep = -1;
    Engine::Time::Duration lastPress{0};
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        TutorialScreen, (Engine::Component), (), (),
        (holeEllipseTemplate, holeRectangleTemplate, holesRoot, finger, arrow, tapToContinue, talkers, blackout,
         mainCanvasGroup, faderCanvasGroup, fingerRootGroup, patienceSec, wildPatienceSec))
};

}  // namespace Tutorials
