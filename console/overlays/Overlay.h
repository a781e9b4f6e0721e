#pragma once

#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Base of popups, toasts and the like. Closing an overlay only raises `Closed`; its container then removes it.
class Overlay : public VisualControl {
public:
    /// Whether a backdrop covers everything below. A press on it closes the overlay.
    bool DisplayBackdrop() const { return hasBackdrop; }

    /// True from being shown until being closed.
    bool IsOpened() const { return isOpened; }
    /// A no-op if the overlay is already closed.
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
