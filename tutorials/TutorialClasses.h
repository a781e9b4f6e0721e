#pragma once

/// Registers the classes of tutorials, so that files can name them.
void RegisterTutorialClasses();
