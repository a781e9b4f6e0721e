#include "tools/make-sounds/Chord.h"

#include <array>
#include <cctype>
#include <map>
#include <stdexcept>

int ToneOf(const std::string& name, std::string& suffix) {
    constexpr std::array tones = {9, 11, 0, 2, 4, 5, 7};
    const int letter = name.empty() ? -1 : std::tolower(static_cast<unsigned char>(name[0])) - 'a';
    if (letter < 0 || letter > 6) throw std::runtime_error("\"" + name + "\" is no note");
    const char sign = name.size() > 1 ? name[1] : ' ';
    const int shift = sign == '#' ? 1 : sign == 'b' ? -1 : 0;
    suffix = name.substr(shift == 0 ? 1 : 2);
    return tones[letter] + shift;
}

Chord::Chord(const std::string& name) {
    static constexpr int major[] = {0, 2, 4, 5, 7, 9, 11};
    static constexpr int lydian[] = {0, 2, 4, 6, 7, 9, 11};
    static constexpr int dorian[] = {0, 2, 3, 5, 7, 9, 10};
    static constexpr int aeolian[] = {0, 2, 3, 5, 7, 8, 10};
    static constexpr int mixolydian[] = {0, 2, 4, 5, 7, 9, 10};
    static constexpr int suspended[] = {0, 2, 5, 5, 7, 9, 10};
    static constexpr int phrygianDominant[] = {0, 1, 4, 5, 7, 8, 10};
    static const std::map<std::string, const int*> scales = {
        {"", major},
        {"maj7", major},
        {"maj9", major},
        {"lyd", lydian},
        {"m", dorian},
        {"m7", dorian},
        {"m9", dorian},
        {"aeo", aeolian},
        {"7", mixolydian},
        {"9", mixolydian},
        {"7b9", phrygianDominant},
        {"sus", suspended},
    };
    std::string suffix;
    root = ToneOf(name, suffix);
    const auto found = scales.find(suffix);
    if (found == scales.end()) throw std::runtime_error("\"" + name + "\" is no chord that is known here");
    scale = found->second;
}

int Chord::Key(int degree, int minKey) const {
    const int tone = root + scale[(degree - 1) % 7];
    return minKey + ((tone - minKey) % 12 + 12) % 12;
}
