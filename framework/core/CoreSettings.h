#pragma once

#include "framework/core/LogLevel.h"
#include "framework/core/PackageSettings.h"

namespace Orvex::Core {

/// What the framework itself can be told.
class CoreSettings : public PackageSettings<CoreSettings> {
public:
    /// Without the file, the defaults hold.
    static Engine::Ref<CoreSettings> FindSingleton();

    /// The log's least level. It is read once, when the first line is written.
    Logging::LogLevel RuntimeLogLevel() const { return runtimeLogLevel; }
    void SetRuntimeLogLevel(Logging::LogLevel level) { runtimeLogLevel = level; }
    /// For a developer's tools; the game doesn't read it.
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
