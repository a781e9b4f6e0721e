#pragma once

/// The classes of tutorials that files may name.
void AddTutorialClasses();
