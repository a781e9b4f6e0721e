#pragma once

#include <cstdint>
#include <string>

namespace Engine {

/// A WAV file of this length, whose left channel counts up and whose right channel counts down.
inline std::string Wave(int milliseconds, int channels = 2) {
    const auto number = [](std::uint32_t value, int size) {
        std::string bytes;
        for (int i = 0; i < size; ++i) bytes += static_cast<char>(value >> (8 * i));
        return bytes;
    };
    std::string samples;
    for (int i = 0; i < milliseconds; ++i) {
        samples += number(i, 2);
        if (channels == 2) samples += number(-i, 2);
    }
    const auto size = static_cast<std::uint32_t>(samples.size());
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(channels, 2) +
           number(1000, 4) + number(2000 * channels, 4) + number(2 * channels, 2) + number(16, 2) + "LIST" +
           number(3, 4) + "odd " + "data" + number(size, 4) + samples;
}

}  // namespace Engine
