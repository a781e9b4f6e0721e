#include "tools/make-sounds/Score.h"

#include "tools/make-sounds/Chord.h"

#include <cctype>
#include <cmath>
#include <fstream>
#include <iterator>
#include <map>
#include <random>
#include <sstream>
#include <stdexcept>

namespace {

using Strings = std::vector<std::string>;

Strings Split(const std::string& text) {
    std::istringstream in(text);
    return Strings(std::istream_iterator<std::string>(in), {});
}

std::vector<Strings> SplitBars(const std::string& text) {
    std::vector<Strings> bars;
    std::istringstream in(text);
    for (std::string bar; std::getline(in, bar, '|');) {
        auto words = Split(bar);
        if (words == Strings{"%"} && !bars.empty()) words = bars.back();
        if (!words.empty()) bars.push_back(std::move(words));
    }
    if (bars.empty()) throw std::runtime_error("no bar is written here");
    return bars;
}

float NumberIn(const Strings& words, std::size_t index) {
    std::size_t end = 0;
    try {
        const float number = std::stof(words.at(index), &end);
        if (end == words[index].size()) return number;
    } catch (const std::logic_error&) {  // not a number
    }
    throw std::runtime_error("\"" + words[0] + "\" needs a number as its word " + std::to_string(index));
}

/// Returns the key of a note with its octave: 69 for "a4".
int KeyOf(const std::string& name) {
    std::string octave;
    const int tone = ToneOf(name, octave);
    return 12 * (std::stoi(octave) + 1) + tone;
}

struct Part {
    const Instrument* instrument = nullptr;
    float loudness = 1;
    int minKey = 60;
    std::vector<Strings> bars;
};

struct Section {
    std::vector<std::vector<Chord>> chords;
    std::map<std::string, Part> parts;
    float swellFrom = 1, swellTo = 1;
};

class Reader {
public:
    explicit Reader(const Instruments& instruments) : instruments(instruments) {}

    Score Read(const std::filesystem::path& file) {
        std::ifstream in(file);
        if (!in) throw std::runtime_error(file.string() + ": can't be read");
        std::string line, nextLine;
        int lineNumber = 0, firstLineNumber = 1;
        const auto parseLine = [&] {
            try {
                if (!Split(line).empty()) ParseLine(line);
            } catch (const std::exception& error) {
                throw std::runtime_error(file.string() + ":" + std::to_string(firstLineNumber) + ": " + error.what());
            }
        };
        while (std::getline(in, nextLine)) {
            ++lineNumber;
            if (nextLine.starts_with("# ") || nextLine == "#") continue;
            const auto begin = nextLine.find_first_not_of(' ');
            if (begin != std::string::npos && nextLine[begin] == '|') {  // continues the line before
                line += nextLine;
                continue;
            }
            parseLine();
            line = nextLine;
            firstLineNumber = lineNumber;
        }
        parseLine();
        if (score.length <= 0) throw std::runtime_error(file.string() + ": it has no length");
        return std::move(score);
    }

private:
    void ParseLine(const std::string& line) {
        const auto words = Split(line);
        const auto& keyword = words[0];
        if (ParseSetting(words)) return;
        if (keyword == "at") {
            AddNote(words);
        } else if (keyword == "section") {
            current = &sections[words.at(1)];
            if (words.size() == 4 && words[2] == "like") *current = sections.at(words[3]);
        } else if (keyword == "form") {
            score.loops = true;
            for (std::size_t i = 1; i < words.size(); ++i) PlaySection(sections.at(words[i]));
        } else if (current) {
            ParseSectionLine(*current, words, line);
        } else {
            throw std::runtime_error("\"" + keyword + "\" belongs into a section");
        }
    }

    /// Reads a setting of the whole sound: a name and its numbers. Returns false if the line isn't a setting.
    bool ParseSetting(const Strings& words) {
        const std::map<std::string, std::vector<float*>> settings = {
            {"tempo", {&tempo}},
            {"beats", {&beats}},
            {"swing", {&swing}},
            {"length", {&score.length}},
            {"loudness", {&score.loudness}},
            {"room", {&score.roomSeconds, &score.roomBrightness, &score.roomLoudness}},
        };
        if (words[0] == "mono") return score.mono = true;
        const auto found = settings.find(words[0]);
        if (found == settings.end()) return false;
        for (std::size_t i = 0; i < found->second.size(); ++i) *found->second[i] = NumberIn(words, i + 1);
        return true;
    }

    void ParseSectionLine(Section& section, const Strings& words, const std::string& line) {
        if (words[0] == "swell") {
            section.swellFrom = NumberIn(words, 1);
            section.swellTo = NumberIn(words, 2);
        } else if (words[0] == "chords") {
            section.chords.clear();
            for (const auto& bar : SplitBars(line.substr(line.find("chords") + 6))) {
                section.chords.emplace_back(bar.begin(), bar.end());
            }
        } else if (words.size() == 2 && words[1] == "rests") {
            section.parts.erase(words[0]);
        } else {
            ParsePart(section, words, line);
        }
    }

    /// NAME INSTRUMENT LOUDNESS LOWEST: bar | bar
    void ParsePart(Section& section, const Strings& words, const std::string& line) {
        const auto colon = line.find(':');
        if (words.size() < 5 || colon == std::string::npos) throw std::runtime_error("a part is not complete");
        section.parts[words[0]] = {
            Find(words[1]), NumberIn(words, 2), KeyOf(words[3].substr(0, words[3].find(':'))),
            SplitBars(line.substr(colon + 1))};
    }

    /// at SECONDS INSTRUMENT NOTE LOUDNESS [PAN [LENGTH]]
    void AddNote(const Strings& words) {
        Note note{
            .start = NumberIn(words, 1),
            .key = static_cast<float>(KeyOf(words.at(3))),
            .loudness = NumberIn(words, 4),
            .pan = words.size() > 5 ? NumberIn(words, 5) : 0,
            .instrument = Find(words.at(2))};
        if (words.size() > 6) note.length = NumberIn(words, 6);
        score.notes.push_back(note);
    }

    void PlaySection(const Section& section) {
        const float bar = beats * 60 / tempo;
        const auto bars = section.chords.size();
        for (std::size_t i = 0; i < bars; ++i) {
            const float progress = static_cast<float>(i) / static_cast<float>(bars);
            const float swell = (section.swellFrom + (section.swellTo - section.swellFrom) * progress) * PhraseLevel(i);
            for (const auto& [name, part] : section.parts) {
                PlayBar(part, part.bars[i % part.bars.size()], section.chords[i], swell);
            }
            score.length += bar;
        }
    }

    void PlayBar(const Part& part, const Strings& steps, const std::vector<Chord>& chords, float swell) {
        const double beat = 60 / tempo;
        const double step = beats / static_cast<double>(steps.size());  // in beats
        for (std::size_t i = 0; i < steps.size(); ++i) {
            if (steps[i] == "." || steps[i] == "-") continue;
            std::size_t end = i + 1;
            while (end < steps.size() && steps[end] == "-") ++end;
            const double beatInBar = static_cast<double>(i) * step;
            Note note{
                .start = score.length + beat * ApplySwing(beatInBar),
                .length = beat * step * static_cast<double>(end - i),
                .loudness = part.loudness * swell * Accent(beatInBar),
                .instrument = part.instrument};
            const auto& chord = chords[i * chords.size() / steps.size()];
            std::istringstream tones(steps[i]);
            for (std::string tone; std::getline(tones, tone, '+');) PlayTone(note, tone, chord, part.minKey);
        }
    }

    /// `tone` is a note's name, a number for a tone of the chord, or x for the part's lowest note. ' and , shift it by
    /// an octave, ! and ? make it louder and softer.
    void PlayTone(Note& note, std::string tone, const Chord& chord, int minKey) {
        int shift = 0;
        float accent = 1;
        for (; !tone.empty() && std::string_view("',!?").find(tone.back()) != std::string_view::npos; tone.pop_back()) {
            if (tone.back() == '\'') shift += 12;
            if (tone.back() == ',') shift -= 12;
            if (tone.back() == '!') accent *= 1.3f;
            if (tone.back() == '?') accent *= 0.6f;
        }
        const bool isStep = !tone.empty() && std::isdigit(static_cast<unsigned char>(tone[0]));
        const int key = tone == "x" ? minKey : isStep ? chord.Key(std::stoi(tone), minKey) : KeyOf(tone);
        Note played = note;
        played.key = static_cast<float>(key + shift);
        played.loudness *= accent * (1 + 0.07f * deviation(random));
        played.start += 0.005 * deviation(random);
        score.notes.push_back(played);
        note.start += 0.011;  // spreads the notes of a chord a little, as hands do
    }

    /// Delays the second half of each beat, by the score's swing.
    double ApplySwing(double beatInBar) const {
        const double whole = std::floor(beatInBar), fraction = beatInBar - whole;
        return whole + (fraction < 0.5 ? fraction * 2 * swing : swing + (fraction - 0.5) * 2 * (1 - swing));
    }
    /// Gives four bars a common phrase: louder up to the third, then softer.
    static float PhraseLevel(std::size_t bar) {
        constexpr float levels[] = {0.95f, 1.0f, 1.07f, 0.97f};
        return levels[bar % 4];
    }
    /// Accents the bar's first beat most, and notes between the beats least.
    static float Accent(double beatInBar) {
        const double fraction = beatInBar - std::floor(beatInBar);
        if (beatInBar < 0.01) return 1.08f;
        if (fraction < 0.01) return 1;
        return std::abs(fraction - 0.5) < 0.01 ? 0.9f : 0.82f;
    }

    const Instrument* Find(const std::string& name) const {
        const auto found = instruments.find(name);
        if (found == instruments.end()) throw std::runtime_error("there is no instrument \"" + name + "\"");
        return &found->second;
    }

    const Instruments& instruments;
    Score score;
    std::map<std::string, Section> sections;
    Section* current = nullptr;
    float tempo = 60;  // beats per minute
    float beats = 4;   // per bar
    float swing = 0.5f;
    std::mt19937 random{7};  // a fixed seed: the same result every time
    std::normal_distribution<float> deviation;
};

}  // namespace

Score ReadScore(const std::filesystem::path& file, const Instruments& instruments) {
    return Reader(instruments).Read(file);
}
