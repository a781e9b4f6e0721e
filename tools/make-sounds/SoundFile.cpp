#include "tools/make-sounds/SoundFile.h"

#include "engine/files/WholeFile.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <stdexcept>
#include <string>

#include <vorbis/vorbisenc.h>

namespace {

constexpr std::size_t Margin = 4096;

void Append(std::string& bytes, std::uint32_t value, int count) {
    for (int i = 0; i < count; ++i) bytes += static_cast<char>(value >> (8 * i));
}

/// Encodes one Ogg Vorbis stream into memory.
class Encoder {
public:
    explicit Encoder(float quality) {
        vorbis_info_init(&info);
        if (vorbis_encode_init_vbr(&info, 2, Rate, quality) != 0) throw std::runtime_error("Vorbis refuses to start");
        vorbis_comment_init(&comment);
        vorbis_comment_add_tag(&comment, "MARGIN", std::to_string(Margin).c_str());
        vorbis_analysis_init(&state, &info);
        vorbis_block_init(&state, &block);
        ogg_stream_init(&stream, 1);
        ogg_packet header, comments, codebooks;
        vorbis_analysis_headerout(&state, &comment, &header, &comments, &codebooks);
        for (auto* packet : {&header, &comments, &codebooks}) ogg_stream_packetin(&stream, packet);
        ogg_page page;
        while (ogg_stream_flush(&stream, &page)) AppendPage(page);
    }
    Encoder(const Encoder&) = delete;
    Encoder& operator=(const Encoder&) = delete;
    ~Encoder() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&state);
        vorbis_comment_clear(&comment);
        vorbis_info_clear(&info);
    }

    /// A `count` of 0 ends the stream.
    void Write(const float* left, const float* right, int count) {
        if (count > 0) {
            float** buffer = vorbis_analysis_buffer(&state, count);
            std::copy_n(left, count, buffer[0]);
            std::copy_n(right, count, buffer[1]);
        }
        vorbis_analysis_wrote(&state, count);
        ogg_packet packet;
        ogg_page page;
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) AppendPage(page);
            }
        }
    }

    std::string bytes;

private:
    void AppendPage(const ogg_page& page) {
        bytes.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
        bytes.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
    }

    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state stream;
};

}  // namespace

void WriteWave(const std::filesystem::path& file, const Stereo& sound, bool mono) {
    const std::uint32_t channels = mono ? 1 : 2;
    const auto size = static_cast<std::uint32_t>(sound.Length()) * channels * 2;
    std::string bytes = "RIFF";
    Append(bytes, 36 + size, 4);
    bytes += "WAVEfmt ";
    Append(bytes, 16, 4);
    Append(bytes, 1, 2);
    Append(bytes, channels, 2);
    Append(bytes, Rate, 4);
    Append(bytes, Rate * channels * 2, 4);
    Append(bytes, channels * 2, 2);
    Append(bytes, 16, 2);
    bytes += "data";
    Append(bytes, size, 4);
    const auto writeSample = [&](float value) {
        Append(bytes, static_cast<std::uint32_t>(std::lround(std::clamp(value, -1.0f, 1.0f) * 32767)), 2);
    };
    for (std::size_t i = 0; i < sound.Length(); ++i) {
        if (mono) {
            writeSample((sound.left[i] + sound.right[i]) / 2);
        } else {
            writeSample(sound.left[i]);
            writeSample(sound.right[i]);
        }
    }
    Engine::WriteWholeFile(file, bytes);
}

void WriteLoop(const std::filesystem::path& file, const Stereo& sound, float quality) {
    Encoder encoder(quality);
    const auto write = [&](std::size_t from, std::size_t to) {
        constexpr std::size_t ChunkSize = 4096;
        for (; from < to; from += ChunkSize) {
            encoder.Write(&sound.left[from], &sound.right[from], static_cast<int>(std::min(ChunkSize, to - from)));
        }
    };
    write(sound.Length() - Margin, sound.Length());
    write(0, sound.Length());
    write(0, Margin);
    encoder.Write(nullptr, nullptr, 0);
    Engine::WriteWholeFile(file, encoder.bytes);
}
