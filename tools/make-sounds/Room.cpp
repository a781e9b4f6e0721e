#include "tools/make-sounds/Room.h"

#include <array>
#include <cmath>
#include <numbers>

namespace {

constexpr int LineCount = 16;

/// A delay line: sound on its way between two walls, which absorb high tones first.
class DelayLine {
public:
    DelayLine(int length, float seconds, float brightness)
        : samples(length),
          gain(std::pow(10.0f, -3.0f * length / (seconds * Rate))),
          smoothing(1 - std::exp(-2 * std::numbers::pi_v<float> * brightness / Rate)) {}

    float Read() {
        filtered += smoothing * (samples[position] - filtered);
        return filtered * gain;
    }
    void Write(float value) {
        samples[position] = value;
        position = (position + 1) % samples.size();
    }

private:
    std::vector<float> samples;
    std::size_t position = 0;
    float gain, smoothing;
    float filtered = 0;
};

/// An all-pass filter that smears a stroke into many small ones, so that no single echo stands out.
class Diffuser {
public:
    explicit Diffuser(int length) : samples(length) {}

    float Process(float value) {
        const float delayed = samples[position];
        const float mixed = value - 0.6f * delayed;
        samples[position] = mixed;
        position = (position + 1) % samples.size();
        return delayed + 0.6f * mixed;
    }

private:
    std::vector<float> samples;
    std::size_t position = 0;
};

/// Mixes the sound of all delay lines with each other and preserves its energy.
void Scatter(std::array<float, LineCount>& values) {
    for (int step = 1; step < LineCount; step *= 2) {
        for (int i = 0; i < LineCount; ++i) {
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
    std::vector<DelayLine> delayLines;
    for (const int length :
         {1601, 1787, 1973, 2179, 2399, 2617, 2843, 3067, 3301, 3529, 3767, 4001, 4241, 4483, 4729, 4969}) {
        delayLines.emplace_back(length, seconds, brightness);
    }
    std::array<Diffuser, 3> left{Diffuser(142), Diffuser(379), Diffuser(613)};
    std::array<Diffuser, 3> right{Diffuser(151), Diffuser(401), Diffuser(587)};
    const std::size_t preDelay = Rate / 80;
    Stereo wet(dry.Length());
    for (std::size_t i = preDelay; i < dry.Length(); ++i) {
        float inLeft = dry.left[i - preDelay], inRight = dry.right[i - preDelay];
        for (auto& diffuser : left) inLeft = diffuser.Process(inLeft);
        for (auto& diffuser : right) inRight = diffuser.Process(inRight);
        std::array<float, LineCount> values;
        for (int line = 0; line < LineCount; ++line) values[line] = delayLines[line].Read();
        for (int line = 0; line < LineCount; ++line) {
            (line % 2 ? wet.right : wet.left)[i] += (line % 4 < 2 ? 0.5f : -0.5f) * values[line];
        }
        Scatter(values);
        for (int line = 0; line < LineCount; ++line)
            delayLines[line].Write(values[line] + (line % 2 ? inRight : inLeft) * 0.35f);
    }
    return wet;
}
