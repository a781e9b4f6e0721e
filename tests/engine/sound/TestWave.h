#pragma once

#include <cstdint>
#include <string>

namespace Engine {

/// A WAV file of this length, whose left channel counts up and whose right channel counts down.
inline std::string Wave(int milliseconds, int channels = 2) {
    const auto littleEndian = [](std::uint32_t value, int size) {
        std::string bytes;
        for (int i = 0; i < size; ++i) bytes += static_cast<char>(value >> (8 * i));
        return bytes;
    };
    std::string samples;
    for (int i = 0; i < milliseconds; ++i) {
        samples += littleEndian(i, 2);
        if (channels == 2) samples += littleEndian(-i, 2);
    }
    const auto size = static_cast<std::uint32_t>(samples.size());
    return "RIFF" + littleEndian(36 + size, 4) + "WAVEfmt " + littleEndian(16, 4) + littleEndian(1, 2) +
           littleEndian(channels, 2) + littleEndian(1000, 4) + littleEndian(2000 * channels, 4) +
           littleEndian(2 * channels, 2) + littleEndian(16, 2) + "LIST" + littleEndian(3, 4) + "odd " + "data" +
           littleEndian(size, 4) + samples;
}

}  // namespace Engine
