#pragma once

/// Registers the kit's classes, so that files can create them by name.
void RegisterKitClasses();
