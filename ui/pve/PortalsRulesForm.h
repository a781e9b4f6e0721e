#pragma once

#include "ui/kit/forms/ListeningForm.h"
#include "ui/kit/forms/StepsFormAnimation.h"

namespace UI::Forms {

/// Explains how the portals work.
class PortalsRulesForm final : public ListeningForm {
protected:
    void FormOpening() override;

private:
    Engine::Ref<Engine::Button> backButton;
    Engine::Ref<Engine::Button> blackoutButton;

    BOOST_DESCRIBE_CLASS(PortalsRulesForm, (ListeningForm), (), (), (backButton, blackoutButton))
};

class PortalsRulesAnim final : public StepsFormAnimation {
    BOOST_DESCRIBE_CLASS(PortalsRulesAnim, (StepsFormAnimation), (), (), ())
};

}  // namespace UI::Forms
