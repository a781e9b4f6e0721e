#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"
#include "ui/kit/UIBadgeView.h"
#include "ui/kit/UIResourcePanel.h"
#include "ui/kit/UITooltip.h"

// Counters of portal tokens.

namespace UI::Forms {

class PortalsTokensCountForm final : public Orvex::FormManagement::Form {
    BOOST_DESCRIBE_CLASS(PortalsTokensCountForm, (Orvex::FormManagement::Form), (), (), ())
};

}  // namespace UI::Forms

namespace UI {

/// The player's portal tokens, out of the number that is restored each day.
class UIPortalsTokensResourcePanel final : public UIResourcePanel {
public:
    void SetCount(int count) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    Engine::OptionalRef<Engine::Button> tooltipButton;
    Engine::Ref<UITooltip> tooltip;
    glm::vec4 defaultColor{1};
    glm::vec4 redColor{1};

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        UIPortalsTokensResourcePanel, (UIResourcePanel), (), (), (tooltipButton, tooltip, defaultColor, redColor))
};

/// The counter on the portals' tab, with a mark while the player has tokens and the portals are available.
class PveTabButton final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void Refresh() const;

    Engine::Ref<Engine::GameObject> notify;
    Engine::Ref<Engine::Text> countText;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(PveTabButton, (Engine::Component), (), (), (notify, countText))
};

}  // namespace UI
