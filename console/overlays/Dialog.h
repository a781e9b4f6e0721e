#pragma once

#include "console/controls/PreferenceControl.h"
#include "console/overlays/Overlay.h"

#include <string>

namespace Orvex::PipkinConsole {

/// What popups and toasts have in common: a card with a heading, contents that scroll, and a row of actions. Controls
/// that are added to it go into the contents.
class Dialog : public Overlay, public Heading {
public:
    SurfaceStyle GetSurfaceStyle() const { return surfaceStyle; }
    void SetSurfaceStyle(SurfaceStyle value);

    void AddAction(Engine::Own<VisualControl> action);
    void RemoveAction(VisualControl& action);

protected:
    using Overlay::Overlay;

    /// Puts all of that onto the card.
    void Fill(VisualControl& card);
    /// An action that tells the answer and closes the dialog; one answer a showing.
    void AddAnswer(std::string text, Engine::Signal<>& answered);

private:
    Engine::Ref<VisualControl> actionsContainer;
    SurfaceStyle surfaceStyle = SurfaceStyle::Flat;
};

}  // namespace Orvex::PipkinConsole
