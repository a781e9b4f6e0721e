#pragma once

#include "console/controls/Heading.h"
#include "console/controls/WithActions.h"
#include "console/overlays/Overlay.h"

#include <string>

namespace Orvex::PipkinConsole {

/// Base of popups and toasts: a card with a heading, scrolling contents and a row of actions. Added controls go into
/// the contents.
class Dialog : public Overlay, public Heading, public WithActions, public WithSurfaceStyle {
protected:
    explicit Dialog(bool displayBackdrop) : Overlay(displayBackdrop), WithSurfaceStyle(RootVisualElement()) {}

    /// Creates these parts on the card.
    void FillCard(VisualControl& card);
    /// Adds a button that raises `signal` and closes the dialog.
    void AddAnswerButton(std::string text, Engine::Signal<>& signal);
    /// Raises `signal` and closes the dialog. A no-op if the dialog is already closed.
    void Answer(Engine::Signal<>& signal);
};

}  // namespace Orvex::PipkinConsole
