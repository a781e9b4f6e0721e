#pragma once

namespace Orvex::Core::Editor::UnobservedTaskExceptionHandler {

/// Called once before the first scene: what a forgotten task throws goes to `Trace`, if the core settings want that.
void Install();

}  // namespace Orvex::Core::Editor::UnobservedTaskExceptionHandler
