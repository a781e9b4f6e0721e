#pragma once

/// The classes around the duels that files may name.
void AddMetaClasses();
