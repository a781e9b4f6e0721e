#include "framework/core/Trace.h"

#include "engine/frame/Application.h"
#include "framework/core/CoreSettings.h"

namespace Orvex::Core::Logging::Trace {

LogLevel Detail::ReadMinimumLogLevel() {
    SetMinimumLogLevel(LogLevel::Info);  // loading the settings may itself log something
    Engine::Application::AtExit([] { minimumLevel = NotLoaded; });
    SetMinimumLogLevel(CoreSettings::Singleton()->RuntimeLogLevel());
    return MinimumLogLevel();
}

void Detail::Write(LogLevel level, const std::string_view* tag, const TraceMessage& message, const Origin& origin) {
    const auto text = tag ? std::string(*tag) + ": " + message.ToText() : message.ToText();
    switch (GetLogType(level)) {
        case Engine::LogKind::Error:
            return Engine::Log::Error(text, origin);
        case Engine::LogKind::Warning:
            return Engine::Log::Warning(text, origin);
        default:
            return Engine::Log::Message(text, origin);
    }
}

}  // namespace Orvex::Core::Logging::Trace
