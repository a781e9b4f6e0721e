#include "tools/make-sounds/Room.h"

#include <array>
#include <cmath>
#include <numbers>

namespace {

constexpr int Lines = 16;

/// A delay line: sound on its way between two walls, which absorb high tones first.
class Path {
public:
    Path(int length, float seconds, float brightness)
        : samples(length),
          keeps(std::pow(10.0f, -3.0f * length / (seconds * Rate))),
          bright(1 - std::exp(-2 * std::numbers::pi_v<float> * brightness / Rate)) {}

    float Out() {
        dulled += bright * (samples[at] - dulled);
        return dulled * keeps;
    }
    void In(float value) {
        samples[at] = value;
        at = (at + 1) % samples.size();
    }

private:
    std::vector<float> samples;
    std::size_t at = 0;
    float keeps, bright;
    float dulled = 0;
};

/// An all-pass filter that smears a stroke into many small ones, so that no single echo stands out.
class Diffuser {
public:
    explicit Diffuser(int length) : samples(length) {}

    float Pass(float value) {
        const float old = samples[at];
        const float inside = value - 0.6f * old;
        samples[at] = inside;
        at = (at + 1) % samples.size();
        return old + 0.6f * inside;
    }

private:
    std::vector<float> samples;
    std::size_t at = 0;
};

/// Mixes the sound of all paths with each other and preserves its energy.
void Scatter(std::array<float, Lines>& values) {
    for (int step = 1; step < Lines; step *= 2) {
        for (int i = 0; i < Lines; ++i) {
            if (i & step) continue;
            const float a = values[i], b = values[i + step];
            values[i] = (a + b) * std::numbers::sqrt2_v<float> / 2;
            values[i + step] = (a - b) * std::numbers::sqrt2_v<float> / 2;
        }
    }
}

}  // namespace

Stereo Reverberate(const Stereo& dry, float seconds, float brightness) {
    // The lengths have no common factor, so that echoes never coincide. Fewer or shorter delay lines would hum.
    std::vector<Path> paths;
    for (const int length :
         {1601, 1787, 1973, 2179, 2399, 2617, 2843, 3067, 3301, 3529, 3767, 4001, 4241, 4483, 4729, 4969}) {
        paths.emplace_back(length, seconds, brightness);
    }
    std::array<Diffuser, 3> left{Diffuser(142), Diffuser(379), Diffuser(613)};
    std::array<Diffuser, 3> right{Diffuser(151), Diffuser(401), Diffuser(587)};
    const std::size_t later = Rate / 80;
    Stereo wet(dry.Length());
    for (std::size_t i = later; i < dry.Length(); ++i) {
        float inLeft = dry.left[i - later], inRight = dry.right[i - later];
        for (auto& diffuser : left) inLeft = diffuser.Pass(inLeft);
        for (auto& diffuser : right) inRight = diffuser.Pass(inRight);
        std::array<float, Lines> values;
        for (int line = 0; line < Lines; ++line) values[line] = paths[line].Out();
        for (int line = 0; line < Lines; ++line) {
            (line % 2 ? wet.right : wet.left)[i] += (line % 4 < 2 ? 0.5f : -0.5f) * values[line];
        }
        Scatter(values);
        for (int line = 0; line < Lines; ++line) paths[line].In(values[line] + (line % 2 ? inRight : inLeft) * 0.35f);
    }
    return wet;
}
