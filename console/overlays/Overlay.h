#pragma once

#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Base of all that the console shows above its pages. It never takes itself away: it says that it is `Closed`.
class Overlay : public VisualControl {
public:
    /// Whether it lies on a ground that covers all below and closes it when pressed.
    bool DisplayBackdrop() const { return hasBackdrop; }

    /// From its showing until it closes.
    bool IsOpened() const { return isOpened; }
    /// Ends its showing; does nothing when it has ended already.
    void Close();
    Engine::Signal<>& Closed() { return closed; }

protected:
    explicit Overlay(bool displayBackdrop);

private:
    friend class OverlayRootContainer;

    bool hasBackdrop;
    bool isOpened = false;
    Engine::Signal<> closed;
};

}  // namespace Orvex::PipkinConsole
