#include "console/controls/PreferenceControl.h"

#include "console/controls/LayoutControl.h"
#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

void Heading::AddHeadingTo(VisualControl& container) {
    icon = &container.AddControl(New<IconControl>().WithClassName("icon"));
    auto& labels = container.AddControl(New<VerticalLayoutControl>().WithClassName("labels-container"));
    titleLabel = &labels.AddControl(New<LabelControl>().WithDisplay(false).WithClassName("title-label"));
    summaryLabel = &labels.AddControl(New<LabelControl>().WithDisplay(false).WithClassName("summary-label"));
}

PreferenceControl::PreferenceControl() {
    AddToClassList("preference-control");
    interactableContainer =
        &AddControl(New<ButtonControl>().WithClassName("interactable-container").SetInteractable(false));
    AddHeadingTo(*interactableContainer);
    icon->SetDisplay(false);
    chevronControl = &interactableContainer->AddControl(
        New<IconControl>().WithDisplay(false).SetIconAdaptive(true).WithClassName("chevron"));
    actionsContainer = &AddControl(New<VisualControl>().WithDisplay(false).WithClassName("actions-container"));
}

void PreferenceControl::AddAction(Engine::Own<VisualControl> action) {
    actionsContainer->AddControl(std::move(action));
    actionsContainer->SetDisplay(true);
}

void PreferenceControl::RemoveAction(VisualControl& action) {
    actionsContainer->RemoveControl(action);
    actionsContainer->SetDisplay(!actionsContainer->Children().empty());
}

}  // namespace Orvex::PipkinConsole
