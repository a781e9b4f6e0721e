#pragma once

/// Adds the cards' screens and views to the classes that files may name.
void AddDeckClasses();
