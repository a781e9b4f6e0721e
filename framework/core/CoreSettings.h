#pragma once

#include "framework/core/LogLevel.h"
#include "framework/core/PackageSettings.h"

namespace Orvex::Core {

/// General settings of the framework.
class CoreSettings : public PackageSettings<CoreSettings> {
public:
    /// Returns default settings if the file is missing or can't be read.
    static Engine::Ref<CoreSettings> FindSingleton();

    /// The minimum log level. `Trace` reads it only once, when something is first logged.
    Logging::LogLevel RuntimeLogLevel() const { return runtimeLogLevel; }
    void SetRuntimeLogLevel(Logging::LogLevel level) { runtimeLogLevel = level; }
    /// For developers' tools; the game ignores it.
    Logging::LogLevel EditorLogLevel() const { return editorLogLevel; }
    bool HandleUnobservedTaskException() const { return handleUnobservedTaskException; }

private:
    Logging::LogLevel runtimeLogLevel = Logging::LogLevel::Info;
    Logging::LogLevel editorLogLevel = Logging::LogLevel::Debug;
    bool handleUnobservedTaskException = true;

    BOOST_DESCRIBE_CLASS(
        CoreSettings, (PackageSettings<CoreSettings>), (), (),
        (runtimeLogLevel, editorLogLevel, handleUnobservedTaskException))
};

}  // namespace Orvex::Core
