#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIBadgeView.h"
#include "ui/kit/forms/IFormPart.h"

namespace UI::Quests {

/// On the way from the lobby to the defenders' chest: it is there while the chest is offered.
class DefenderChestButton final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override { disposables.Dispose(); }

    /// Goes to the chest, whether or not the button can be seen. The chest opens the lobby's forms again.
    static void ForceShow();

private:
    void Refresh();
    void ShowTimer();

    Engine::Ref<UIBadgeView> badgeView;        // small chests that can be opened
    Engine::Ref<UIBadgeView> yellowBadgeView;  // keys that lie in the chest
    Engine::Ref<Engine::ParticleSystem> glow;
    Engine::Ref<Engine::Text> timerText;
    Engine::Ref<Engine::GameObject> timerParent;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        DefenderChestButton, (Engine::Component), (), (), (badgeView, yellowBadgeView, glow, timerText, timerParent))
};

}  // namespace UI::Quests
