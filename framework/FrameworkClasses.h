#pragma once

namespace Orvex {

/// Registers the framework's classes, so that files can name them. Idempotent.
void RegisterFrameworkClasses();

}  // namespace Orvex
