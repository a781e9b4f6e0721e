#pragma once

#include "console/log/LogMessageData.h"
#include "console/shell/PipkinSettings.h"
#include "engine/objects/Signal.h"

#include <memory>
#include <string>
#include <vector>

namespace Orvex::PipkinConsole {

/// Keeps what is logged, by all threads, from the program's first line on. Its limits are the defaults until the
/// settings have been read.
namespace LogMessageProvider {

using Entry = std::shared_ptr<const LogMessageData>;

/// Begins to listen; a second call does nothing.
void Install();
void SetLimits(const ConsoleSettings& settings);

/// All that is kept, the oldest first.
std::vector<Entry> Messages();
/// The latest ones: what the log's page lists.
std::vector<Entry> ConsoleMessages();

// How many came since the start or the last clearing, also those that are no longer kept.
int InfoCount();
int WarningCount();
int ErrorCount();  // with assertions and exceptions

void Clear();

/// On the main thread, at most once a frame, when any of the above has changed.
Engine::Signal<>& MessagesUpdated();

/// Takes marks such as <color=#F4513C> out. Marks end on the line on which they begin.
std::string GetStrippedMessage(std::string_view message, LogStripTags tags);

}  // namespace LogMessageProvider

}  // namespace Orvex::PipkinConsole
