#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "ui/kit/forms/ListeningForm.h"
#include "ui/kit/forms/SequenceFormAnimation.h"

namespace UI::Forms {

/// How the portals work.
class PortalsRulesForm final : public ListeningForm {
protected:
    void FormOpening() override;

private:
    Engine::Ref<Engine::Button> backButton;
    Engine::Ref<Engine::Button> blackoutButton;

    BOOST_DESCRIBE_CLASS(PortalsRulesForm, (ListeningForm), (), (), (backButton, blackoutButton))
};

/// The three rules appear one after the other.
class PortalsRulesAnim final : public SequenceFormAnimation {
protected:
    void FillOpening(Engine::Sequence& opening) override;
    void FillClosing(Engine::Sequence&) override {}

private:
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<Engine::CanvasGroup> step1, step2, step3;

    BOOST_DESCRIBE_CLASS(PortalsRulesAnim, (SequenceFormAnimation), (), (), (canvasGroup, step1, step2, step3))
};

}  // namespace UI::Forms
