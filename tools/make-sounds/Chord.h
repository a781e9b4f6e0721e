#pragma once

#include <string>

/// Returns a note's semitones above C, such as "c", "f#" or "eb"; `suffix` gets the text behind the note's name.
int ToneOf(const std::string& name, std::string& suffix);

/// A chord such as "Dm9" or "Bbmaj7" with the scale that goes with it.
class Chord {
public:
    explicit Chord(const std::string& name);

    /// Returns the lowest key, from `from` on, of a tone of the chord's scale: `step` 1 is the root, 3 the third, 5 the
    /// fifth.
    int Key(int degree, int minKey) const;

private:
    int root;
    const int* scale;
};
