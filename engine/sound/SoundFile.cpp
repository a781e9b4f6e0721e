#include "engine/sound/SoundFile.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <span>
#include <stdexcept>
#include <string_view>

#include <vorbis/vorbisfile.h>

namespace Engine {
namespace {

std::uint32_t ReadLittleEndian(std::string_view bytes, std::size_t offset, int size) {
    if (offset + size > bytes.size()) throw std::runtime_error("the file ends too early");
    std::uint32_t number = 0;
    for (int i = 0; i < size; ++i) number |= std::uint32_t{static_cast<unsigned char>(bytes[offset + i])} << (8 * i);
    return number;
}

/// Reads an Ogg Vorbis stream from memory.
class VorbisReader {
public:
    explicit VorbisReader(std::string_view bytes) : rest(bytes), all(bytes) {
        const ov_callbacks callbacks{.read_func = Read, .seek_func = Seek, .close_func = nullptr, .tell_func = Tell};
        if (ov_open_callbacks(this, &file, nullptr, 0, callbacks) != 0) {
            throw std::runtime_error("the Ogg file holds no Vorbis sound");
        }
    }
    VorbisReader(const VorbisReader&) = delete;
    VorbisReader& operator=(const VorbisReader&) = delete;
    ~VorbisReader() { ov_clear(&file); }

    OggVorbis_File file;

private:
    static std::size_t Read(void* target, std::size_t size, std::size_t count, void* reader) {
        auto& rest = static_cast<VorbisReader*>(reader)->rest;
        const auto chunk = rest.substr(0, size * count);
        std::memcpy(target, chunk.data(), chunk.size());
        rest.remove_prefix(chunk.size());
        return size == 0 ? 0 : chunk.size() / size;
    }
    static int Seek(void* reader, ogg_int64_t offset, int whence) {
        auto& self = *static_cast<VorbisReader*>(reader);
        const auto size = static_cast<ogg_int64_t>(self.all.size());
        const auto start = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? size - Remaining(self) : size;
        if (start + offset < 0 || start + offset > size) return -1;
        self.rest = self.all.substr(static_cast<std::size_t>(start + offset));
        return 0;
    }
    static long Tell(void* reader) {
        const auto& self = *static_cast<VorbisReader*>(reader);
        return static_cast<long>(self.all.size()) - Remaining(self);
    }
    static long Remaining(const VorbisReader& self) { return static_cast<long>(self.rest.size()); }

    std::string_view rest, all;
};

}  // namespace

SoundFile::SoundFile(std::string content, const std::string& name) try : bytes(std::move(content)) {
    if (bytes.starts_with("RIFF")) {
        ReadWave();
    } else if (bytes.starts_with("OggS")) {
        ReadVorbis();
    } else {
        throw std::runtime_error("neither WAV nor Ogg");
    }
    if (length <= 0 || rate <= 0 || channels < 1 || channels > 2) {
        throw std::runtime_error("no sound of one or two channels");
    }
} catch (const std::exception& error) {
    throw std::runtime_error("Sound \"" + name + "\": " + error.what());
}

void SoundFile::ReadWave() {
    const auto sizeAt = [this](std::size_t offset) { return std::size_t{ReadLittleEndian(bytes, offset + 4, 4)}; };
    for (std::size_t offset = 12;; offset += 8 + sizeAt(offset) + sizeAt(offset) % 2) {
        const auto chunkId = std::string_view(bytes).substr(std::min(offset, bytes.size()), 4);
        if (chunkId == "fmt ") {
            if (ReadLittleEndian(bytes, offset + 8, 2) != 1 || ReadLittleEndian(bytes, offset + 22, 2) != 16) {
                throw std::runtime_error("not written in plain numbers of 16 bits");
            }
            channels = static_cast<int>(ReadLittleEndian(bytes, offset + 10, 2));
            rate = static_cast<int>(ReadLittleEndian(bytes, offset + 12, 4));
        } else if (chunkId == "data") {
            begin = offset + 8;
            const auto size = std::min(sizeAt(offset), bytes.size() - begin);
            length = channels == 0 ? 0 : static_cast<std::int64_t>(size) / (2 * channels);
            return;
        }
    }
}

void SoundFile::ReadVorbis() {
    isCompressed = true;
    VorbisReader reader(bytes);
    const auto* info = ov_info(&reader.file, -1);
    channels = info->channels;
    rate = static_cast<int>(info->rate);
    length = ov_pcm_total(&reader.file, -1);
    // The file of a loop contains a margin beyond both ends, so that compression doesn't make the seam audible.
    auto* comment = ov_comment(&reader.file, -1);
    if (const char* margin = vorbis_comment_query(comment, const_cast<char*>("MARGIN"), 0)) {
        begin = static_cast<std::size_t>(std::clamp<long long>(std::atoll(margin), 0, length / 2));
        length -= 2 * static_cast<std::int64_t>(begin);
    }
}

std::vector<std::int16_t> SoundFile::Decode(double seconds) const {
    const auto count = static_cast<std::size_t>(std::min(static_cast<double>(length), seconds * rate));
    if (isCompressed) return DecodeVorbis(count);
    std::vector<std::int16_t> samples(count * 2);
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const auto offset = begin + 2 * (channels == 2 ? i : i / 2);
        samples[i] = static_cast<std::int16_t>(ReadLittleEndian(bytes, offset, 2));
    }
    return samples;
}

std::vector<std::int16_t> SoundFile::DecodeVorbis(std::size_t count) const {
    VorbisReader reader(bytes);
    const std::size_t total = count + begin;
    std::vector<std::int16_t> samples;
    samples.reserve(2 * total);
    while (samples.size() < 2 * total) {
        std::int16_t buffer[4096];
        const long read = ov_read(&reader.file, reinterpret_cast<char*>(buffer), sizeof buffer, 0, 2, 1, nullptr);
        if (read == OV_HOLE) continue;
        if (read <= 0) break;
        for (const auto value : std::span(buffer, static_cast<std::size_t>(read) / 2)) {
            samples.push_back(value);
            if (channels == 1) samples.push_back(value);
        }
    }
    samples.resize(2 * total);
    samples.erase(samples.begin(), samples.begin() + static_cast<std::ptrdiff_t>(2 * begin));
    return samples;
}

}  // namespace Engine
