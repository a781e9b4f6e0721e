#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

/// A sound as it lies in its file, WAV (16 bits) or Ogg Vorbis. Its length is known at once; unpacking may take a
/// moment and may be done on any thread.
class SoundFile {
public:
    /// Throws when the bytes are no such sound; `name` is what the error calls it.
    SoundFile(std::string bytes, const std::string& name);

    int Rate() const { return rate; }  // samples a second
    double Seconds() const { return static_cast<double>(length) / rate; }
    bool IsPacked() const { return isPacked; }

    /// Left and right in turn; a sound of one channel comes from both sides. All of it, or its beginning.
    std::vector<std::int16_t> Unpack(double seconds = 1e9) const;

private:
    void ReadWave();
    void ReadVorbis();
    std::vector<std::int16_t> UnpackVorbis(std::size_t count) const;

    std::string bytes;
    bool isPacked = false;
    int rate = 0;
    int channels = 0;
    std::int64_t length = 0;  // in samples of each side
    std::size_t begin = 0;    // of the samples: in bytes for WAV, in samples for Vorbis
};

}  // namespace Engine
