/*
 * Shows one log entry as a row with an icon and its text. The children are built once, and SetData
 * fills them, so the list can bind the same row to another entry.
 */
#include "console/log/LogMessageControl.h"

#include "console/controls/LayoutControl.h"
#include "console/controls/New.h"
#include "console/log/LogMessagePopup.h"
#include "console/shell/Pipkin.h"

namespace Orvex::PipkinConsole {

LogMessageControl::LogMessageControl() : textField(Engine::Make<Engine::TextElement>()) {
    AddToClassList("log-message-control");
    auto& interactableContainer =
        AddControl(New<ButtonControl>().WithClassName("interactable-container").OnClicked([this] {
            // Reads `data` at the time of the press, so the popup shows the entry that was bound
            // last.
            Pipkin::Singleton()->ShowOverlay(New<LogMessagePopup>(data));
        }));
    interactableContainer.AddControl(New<IconControl>().WithClassName("icon"));
    auto& labels = interactableContainer.AddControl(New<VerticalLayoutControl>().WithClassName("labels-container"));
    textField->AddClass("message");
    labels.RootVisualElement().Add(*textField);
}

// The entry must not be null, as its message and kind are read at once.
void LogMessageControl::SetData(LogMessageProvider::Entry entry) {
    data = std::move(entry);
    textField->SetText(data->message);
    Extensions::SetPrefixedClass(RootVisualElement(), "log-type--", NameOf(data->logType));
}

}  // namespace Orvex::PipkinConsole
