#pragma once

#include "console/log/LogMessageProvider.h"
#include "console/overlays/Popup.h"

namespace Orvex::PipkinConsole {

/// Shows a log message in full, with a button that copies it.
class LogMessagePopup final : public Popup {
public:
    explicit LogMessagePopup(LogMessageProvider::Entry data);

    Engine::Signal<>& Confirmed() { return confirmed; }

private:
    Engine::Signal<> confirmed;
};

}  // namespace Orvex::PipkinConsole
