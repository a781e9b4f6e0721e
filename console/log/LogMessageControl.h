#pragma once

#include "console/controls/ButtonControl.h"
#include "console/log/LogMessageProvider.h"
#include "engine/elements/TextElement.h"

namespace Orvex::PipkinConsole {

/// One message in the log's list; a press shows it in full.
class LogMessageControl final : public VisualControl {
public:
    LogMessageControl();

    const LogMessageProvider::Entry& Data() const { return data; }
    void SetData(LogMessageProvider::Entry entry);

private:
    LogMessageProvider::Entry data;
    Engine::Own<Engine::TextElement> textField;
};

}  // namespace Orvex::PipkinConsole
