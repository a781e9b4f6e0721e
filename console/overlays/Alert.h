#pragma once

#include "console/controls/LabelControl.h"
#include "console/controls/New.h"

#include <string_view>

namespace Orvex::PipkinConsole {

/// A popup or toast with a text and an "OK" button.
template <class Dialog>
class Alert : public Dialog {
public:
    ReactiveText& Text() const { return textLabel->Text(); }
    void SetText(ReactiveText text) { textLabel->SetTextOrHide(std::move(text)); }

    /// Raised before `Closed`.
    Engine::Signal<>& Confirmed() { return confirmed; }

protected:
    explicit Alert(std::string_view className) {
        this->AddToClassList(className);
        textLabel = &this->AddControl(New<LabelControl>().WithDisplay(false).WithClassName("text-label"));
        this->AddAnswerButton("OK", confirmed);
    }

private:
    Engine::Ref<LabelControl> textLabel;
    Engine::Signal<> confirmed;
};

/// An alert with an additional "Cancel" button.
template <class Alert>
class Confirm : public Alert {
public:
    Engine::Signal<>& Cancelled() { return cancelled; }

protected:
    explicit Confirm(std::string_view className) {
        this->AddToClassList(className);
        this->AddAnswerButton("Cancel", cancelled);
    }

private:
    Engine::Signal<> cancelled;
};

}  // namespace Orvex::PipkinConsole
