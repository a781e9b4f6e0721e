#pragma once

#include "console/controls/Heading.h"
#include "console/controls/WithActions.h"
#include "console/overlays/Overlay.h"

#include <string>

namespace Orvex::PipkinConsole {

/// What popups and toasts have in common: a card with a heading, contents that scroll, and a row of actions. Controls
/// that are added to it go into the contents.
class Dialog : public Overlay, public Heading, public WithActions, public WithSurfaceStyle {
protected:
    explicit Dialog(bool displayBackdrop) : Overlay(displayBackdrop), WithSurfaceStyle(RootVisualElement()) {}

    /// Puts all of that onto the card.
    void Fill(VisualControl& card);
    /// An action that tells the answer and closes the dialog; one answer a showing.
    void AddAnswer(std::string text, Engine::Signal<>& answered);
    /// What that action does.
    void Answer(Engine::Signal<>& answered);
};

}  // namespace Orvex::PipkinConsole
