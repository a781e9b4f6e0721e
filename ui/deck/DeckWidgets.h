#pragma once

#include "engine/canvas/Image.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "engine/words/LocalizedString.h"
#include "game/combat/configs/AbilityData.h"
#include "ui/kit/UIAnimatedTooltip.h"

#include <string>

namespace UI {

/// The picture of a staff's ability. Emits `OnClickCard` when it is tapped.
class UIStaffInfoCard final : public Engine::Component, public Engine::IClickHandler {
public:
    /// Does nothing if `ability` is null.
    void Setup(Engine::Ref<const Configs::Abilities::StaffAbilityConfig> ability);
    const std::string& AbilytyId() const { return abilytyId; }

    Engine::Signal<UIStaffInfoCard&> OnClickCard;
    void OnClick(const Engine::PointerEvent&) override { OnClickCard(*this); }

private:
    Engine::Ref<Engine::Image> iconImage;

    std::string abilytyId;

    BOOST_DESCRIBE_CLASS(UIStaffInfoCard, (Engine::Component), (), (), (iconImage))
};

/// Shows a tooltip for a moment when it is tapped. Several objects may share a tooltip.
class UITooltipByClickActivator final : public Engine::Component, public Engine::IClickHandler {
public:
    void OnClick(const Engine::PointerEvent&) override;

protected:
    void OnEnabled() override { tooltip->InstantHide(); }
    void OnDisabled() override { tooltip->InstantHide(); }

private:
    Engine::Ref<UIAnimatedTooltip> tooltip;
    Engine::LocalizedString text;  // empty keeps the tooltip's own text

    BOOST_DESCRIBE_CLASS(UITooltipByClickActivator, (Engine::Component), (), (), (tooltip, text))
};

}  // namespace UI
