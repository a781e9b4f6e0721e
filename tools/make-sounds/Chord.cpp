#include "tools/make-sounds/Chord.h"

#include <array>
#include <cctype>
#include <map>
#include <stdexcept>

int ToneOf(const std::string& name, std::string& rest) {
    constexpr std::array tones = {9, 11, 0, 2, 4, 5, 7};
    const int letter = name.empty() ? -1 : std::tolower(static_cast<unsigned char>(name[0])) - 'a';
    if (letter < 0 || letter > 6) throw std::runtime_error("\"" + name + "\" is no note");
    const char sign = name.size() > 1 ? name[1] : ' ';
    const int shift = sign == '#' ? 1 : sign == 'b' ? -1 : 0;
    rest = name.substr(shift == 0 ? 1 : 2);
    return tones[letter] + shift;
}

Chord::Chord(const std::string& name) {
    static constexpr int major[] = {0, 2, 4, 5, 7, 9, 11};
    static constexpr int bright[] = {0, 2, 4, 6, 7, 9, 11};
    static constexpr int minor[] = {0, 2, 3, 5, 7, 9, 10};
    static constexpr int dark[] = {0, 2, 3, 5, 7, 8, 10};
    static constexpr int seventh[] = {0, 2, 4, 5, 7, 9, 10};
    static constexpr int suspended[] = {0, 2, 5, 5, 7, 9, 10};
    static constexpr int leading[] = {0, 1, 4, 5, 7, 8, 10};
    static const std::map<std::string, const int*> scales = {
        {"", major},   {"maj7", major}, {"maj9", major}, {"lyd", bright}, {"m", minor},     {"m7", minor},
        {"m9", minor}, {"aeo", dark},   {"7", seventh},  {"9", seventh},  {"7b9", leading}, {"sus", suspended},
    };
    std::string kind;
    root = ToneOf(name, kind);
    const auto found = scales.find(kind);
    if (found == scales.end()) throw std::runtime_error("\"" + name + "\" is no chord that is known here");
    scale = found->second;
}

int Chord::Key(int step, int from) const {
    const int tone = root + scale[(step - 1) % 7];
    return from + ((tone - from) % 12 + 12) % 12;
}
