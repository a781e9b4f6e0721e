#pragma once

/// Adds the widgets to the classes that files may name.
void AddKitClasses();
