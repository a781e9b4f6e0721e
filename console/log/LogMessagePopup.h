#pragma once

#include "console/log/LogMessageProvider.h"
#include "console/overlays/Popup.h"

namespace Orvex::PipkinConsole {

/// A message of the log as a whole, to be read and copied.
class LogMessagePopup final : public Popup {
public:
    explicit LogMessagePopup(LogMessageProvider::Entry data);

    Engine::Signal<>& Confirmed() { return confirmed; }

private:
    Engine::Signal<> confirmed;
};

}  // namespace Orvex::PipkinConsole
