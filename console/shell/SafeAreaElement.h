#pragma once

#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Knows how far notches and rounded corners reach into the console, in its units. One lies in the console's document,
/// invisible.
class SafeAreaElement final : public Engine::Element {
public:
    SafeAreaElement();

    static float Left();
    static float Right();
    static float Top();
    static float Bottom();

    /// Whenever a control gets another size, gives one of its parts margins that keep it clear of them.
    static void KeepInside(VisualControl& part, const VisualControl& whole);
};

}  // namespace Orvex::PipkinConsole
