#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

/// The contents of a sound file, WAV (16 bits) or Ogg Vorbis. The length is known at once; decoding may take a moment
/// and may be done on any thread.
class SoundFile {
public:
    /// Throws if the bytes aren't a supported sound; the error message contains `name`.
    SoundFile(std::string bytes, const std::string& name);

    int Rate() const { return rate; }  // samples a second
    double Seconds() const { return static_cast<double>(length) / rate; }
    bool IsCompressed() const { return isCompressed; }

    /// Decodes the sound, or its first `seconds`, to interleaved stereo samples. Mono is copied to both channels.
    std::vector<std::int16_t> Decode(double seconds = 1e9) const;

private:
    void ReadWave();
    void ReadVorbis();
    std::vector<std::int16_t> DecodeVorbis(std::size_t count) const;

    std::string bytes;
    bool isCompressed = false;
    int rate = 0;
    int channels = 0;
    std::int64_t length = 0;  // in samples per channel
    std::size_t begin = 0;    // offset of the first sample: in bytes for WAV, in samples for Vorbis
};

}  // namespace Engine
