#pragma once

#include "console/log/LogMessageData.h"
#include "console/shell/PipkinSettings.h"
#include "engine/objects/Signal.h"

#include <memory>
#include <string>
#include <vector>

namespace Orvex::PipkinConsole {

/// Stores the messages that all threads log, from the program's start on. The limits are the defaults until the
/// settings have been read.
namespace LogMessageProvider {

using Entry = std::shared_ptr<const LogMessageData>;

/// Starts listening to the log. Idempotent.
void Install();
void SetLimits(const ConsoleSettings& settings);

/// All stored messages, the oldest first.
std::vector<Entry> Messages();
/// The latest messages, as listed on the log's page.
std::vector<Entry> ConsoleMessages();

// Messages logged since the start or the last `Clear`, including those no longer stored.
int InfoCount();
int WarningCount();
int ErrorCount();  // including assertions and exceptions

void Clear();

/// Raised on the main thread, at most once a frame, when any of the above has changed.
Engine::Signal<>& MessagesUpdated();

/// Removes rich-text tags such as <color=#F4513C>. A tag has to end on the line where it begins.
std::string GetStrippedMessage(std::string_view message, LogStripTags tags);

}  // namespace LogMessageProvider

}  // namespace Orvex::PipkinConsole
