#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIBadgeView.h"
#include "ui/kit/forms/IFormPart.h"

namespace UI::Quests {

/// The lobby's button to the defenders' chest, visible while the chest is available.
class DefenderChestButton final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override { disposables.Dispose(); }

    /// Opens the chest's screen, even if the button is hidden. The lobby's forms reopen when that screen closes.
    static void ForceShow();

private:
    void Refresh();
    void ShowTimer();

    Engine::Ref<UIBadgeView> badgeView;        // how many small chests can be opened
    Engine::Ref<UIBadgeView> yellowBadgeView;  // how many keys the chest would give now
    Engine::Ref<Engine::ParticleSystem> glow;
    Engine::Ref<Engine::Text> timerText;
    Engine::Ref<Engine::GameObject> timerParent;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        DefenderChestButton, (Engine::Component), (), (), (badgeView, yellowBadgeView, glow, timerText, timerParent))
};

}  // namespace UI::Quests
