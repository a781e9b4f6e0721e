#pragma once

namespace Orvex::Core::Editor::UnobservedTaskExceptionHandler {

/// Routes exceptions of tasks that nobody awaits to `Trace`, if `CoreSettings` enables it. Call once, before the first
/// scene.
void Install();

}  // namespace Orvex::Core::Editor::UnobservedTaskExceptionHandler
