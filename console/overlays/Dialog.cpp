/*
 * Builds the card that popups and toasts share, and closes them with an answer.
 */
#include "console/overlays/Dialog.h"

#include "console/controls/ButtonControl.h"
#include "console/controls/LayoutControl.h"
#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

void Dialog::FillCard(VisualControl& card) {
    card.AddToClassList("dialog");
    AddHeadingTo(card.AddControl(New<HorizontalLayoutControl>().WithClassName("title-container")));
    icon->SetIconAdaptive(true);
    auto& content = card.AddControl(New<ScrollViewControl>());
    content.RootVisualElement().Content().AddClass("content-container");
    SetContentContainer(content);
    // Has to exist before the first AddAction or AddAnswerButton, which add to it.
    actionsContainer = &card.AddControl(New<HorizontalLayoutControl>().WithClassName("actions-container"));
}

void Dialog::AddAnswerButton(std::string text, Engine::Signal<>& signal) {
    // The signal is captured by reference, so it must live as long as the button, for example as a
    // member of the dialog.
    AddAction(New<ButtonControl>().WithText(std::move(text)).OnClicked([this, &signal] { Answer(signal); }));
}

void Dialog::Answer(Engine::Signal<>& signal) {
    // Keeps a second press from raising a signal again once the dialog is closed.
    if (!IsOpened()) return;
    signal();
    Close();
}

}  // namespace Orvex::PipkinConsole
