#include "console/overlays/Dialog.h"

#include "console/controls/LayoutControl.h"
#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

void Dialog::Fill(VisualControl& card) {
    card.AddToClassList("dialog");
    AddHeadingTo(card.AddControl(New<HorizontalLayoutControl>().WithClassName("title-container")));
    icon->SetIconAdaptive(true);
    auto& content = card.AddControl(New<ScrollViewControl>());
    content.RootVisualElement().Content().AddClass("content-container");
    SetContentContainer(content);
    actionsContainer = &card.AddControl(New<HorizontalLayoutControl>().WithClassName("actions-container"));
    SetSurfaceStyle(SurfaceStyle::Flat);
}

void Dialog::SetSurfaceStyle(SurfaceStyle value) {
    surfaceStyle = value;
    SetStyleClass(RootVisualElement(), value);
}

void Dialog::AddAction(Engine::Own<VisualControl> action) {
    actionsContainer->AddControl(std::move(action));
    actionsContainer->SetDisplay(true);
}

void Dialog::RemoveAction(VisualControl& action) {
    actionsContainer->RemoveControl(action);
    actionsContainer->SetDisplay(!actionsContainer->Children().empty());
}

void Dialog::AddAnswer(std::string text, Engine::Signal<>& answered) {
    AddAction(New<ButtonControl>().WithText(std::move(text)).OnClicked([this, &answered] {
        if (!IsOpened()) return;
        answered();
        Close();
    }));
}

}  // namespace Orvex::PipkinConsole
