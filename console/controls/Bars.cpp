#include "console/controls/Bars.h"

#include "console/controls/New.h"
#include "console/shell/Pipkin.h"
#include "console/shell/SafeAreaElement.h"

namespace Orvex::PipkinConsole {

Bar::Bar() {
    auto& safeContainer = AddToRoot(New<VisualControl>().WithClassName("safe-container"));
    container = &safeContainer.AddControl(New<VisualControl>().WithClassName("container"));
    RootVisualElement().On<Engine::SizeEvent>([&safeContainer](auto&) {
        Extensions::MarginHorizontal(safeContainer.Style(), SafeAreaElement::Left(), SafeAreaElement::Right());
    });
}

AppBarControl::AppBarControl() {
    AddToClassList("app-bar-control");
    backButton = &container->AddControl(New<IconButtonControl>().SetIconAdaptive(true).WithClassName("back-button"));
    auto& titleContainer = container->AddControl(New<VisualControl>().WithClassName("title-container"));
    titleLabel = &titleContainer.AddControl(New<LabelControl>().WithDisplay(false).WithClassName("title-label"));
    actionsContainer = &container->AddControl(New<VisualControl>().WithClassName("actions-container"));
    closeButton = &container->AddControl(New<IconButtonControl>().SetIconAdaptive(true).WithClassName("close-button"));
    backButton->SubscribeClicked([] { Pipkin::Singleton()->PopPage(); });
    closeButton->SubscribeClicked([] { Pipkin::Singleton()->ClosePages(); });
}

StatusBarControl::StatusBarControl() {
    AddToClassList("status-bar-control");
    actionsContainer = &container->AddControl(New<VisualControl>().WithClassName("actions-container"));
}

}  // namespace Orvex::PipkinConsole
