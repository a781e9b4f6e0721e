#include "console/overlays/Dialog.h"

#include "console/controls/ButtonControl.h"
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
}

void Dialog::AddAnswer(std::string text, Engine::Signal<>& answered) {
    AddAction(New<ButtonControl>().WithText(std::move(text)).OnClicked([this, &answered] { Answer(answered); }));
}

void Dialog::Answer(Engine::Signal<>& answered) {
    if (!IsOpened()) return;
    answered();
    Close();
}

}  // namespace Orvex::PipkinConsole
