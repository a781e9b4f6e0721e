#pragma once

#include "engine/frame/Log.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"

#include <string>
#include <vector>

namespace Engine {

/// Runs one frame, this many seconds after the last one.
inline void RunFrame(double seconds = 0.02) {
    Time::Advance(Time::FromMilliseconds(seconds * 1000));
    PlayerLoop::RunFrame();
}

/// Captures log entries during its lifetime instead of printing them to the terminal.
class LogCapture {
public:
    LogCapture() : number(Log::AddListener([this](const LogEntry& entry) { entries.push_back(entry); })) {
        Log::SetTerminalOutput(false);
    }
    ~LogCapture() {
        Log::RemoveListener(number);
        Log::SetTerminalOutput(true);
    }

    std::vector<std::string> Texts() const {
        std::vector<std::string> texts;
        for (const auto& entry : entries) texts.push_back(entry.text);
        return texts;
    }

    std::vector<LogEntry> entries;

private:
    int number;
};

}  // namespace Engine
