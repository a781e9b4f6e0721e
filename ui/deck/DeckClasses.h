#pragma once

/// Registers the screens and views of cards, so that files can name them.
void RegisterDeckClasses();
