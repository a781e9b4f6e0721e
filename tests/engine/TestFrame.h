#pragma once

#include "engine/frame/Log.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Time.h"

#include <string>
#include <vector>

namespace Engine {

/// Runs one frame that comes so many seconds after the last.
inline void RunFrame(double seconds = 0.02) {
    Time::Advance(Time::FromMilliseconds(seconds * 1000));
    PlayerLoop::RunFrame();
}

/// Keeps what is logged while it lives, instead of the terminal.
class LogCapture {
public:
    LogCapture() : number(Log::AddListener([this](const LogEntry& entry) { entries.push_back(entry); })) {
        Log::SetTerminal(false);
    }
    ~LogCapture() {
        Log::RemoveListener(number);
        Log::SetTerminal(true);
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
