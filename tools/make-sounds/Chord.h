#pragma once

#include <string>

/// The half tones above C of a note's name ("c", "f#", "eb"); `rest` takes what follows it.
int ToneOf(const std::string& name, std::string& rest);

/// A chord such as "Dm9" or "Bbmaj7" with the scale that goes with it.
class Chord {
public:
    explicit Chord(const std::string& name);

    /// The chord's first, third, fifth, seventh, ninth tone and so on, as the lowest key from `from` on.
    int Key(int step, int from) const;

private:
    int root;
    const int* scale;
};
