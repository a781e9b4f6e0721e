#pragma once

#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Tells how far notches and rounded corners reach into the console, in its units. `DocumentControl` contains the one
/// instance, which is invisible.
class SafeAreaElement final : public Engine::Element {
public:
    SafeAreaElement();

    static float Left();
    static float Right();
    static float Top();
    static float Bottom();

    /// Keeps `control` clear of notches: its margins are updated whenever `container` changes its size.
    static void KeepInside(VisualControl& control, const VisualControl& container);
};

}  // namespace Orvex::PipkinConsole
