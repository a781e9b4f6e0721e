#pragma once

/// Registers the classes of this folder that asset files refer to.
void RegisterMetaClasses();
