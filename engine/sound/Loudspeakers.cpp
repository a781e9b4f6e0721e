#include "engine/sound/Loudspeakers.h"

#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/sound/Voice.h"

#include <algorithm>
#include <cstdint>
#include <map>
#include <mutex>
#include <numbers>
#include <utility>
#include <vector>

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

namespace Engine::Loudspeakers {
namespace {

/// Held by whoever works on the device beside the main thread, and by its closing.
std::mutex deviceMutex;
bool isOpen = false;

/// A sound unpacked for the device.
struct Buffer {
    ALuint name = 0;
    bool isReady = false;

    void Fill(const SoundFile& file) {
        const auto samples = file.Unpack();
        const std::lock_guard lock(deviceMutex);
        if (!isOpen) return;
        alGenBuffers(1, &name);
        const auto size = static_cast<ALsizei>(samples.size() * sizeof samples[0]);
        alBufferData(name, AL_FORMAT_STEREO16, samples.data(), size, file.Rate());
    }
};

/// Tunes are large; handing one over would cost a frame as well.
Task<> FillInBackground(std::shared_ptr<Buffer> buffer, std::shared_ptr<const SoundFile> file) {
    co_await InBackground([buffer, file] { buffer->Fill(*file); });
    buffer->isReady = true;
}

class Device {
public:
    Device() {
        device = alcOpenDevice(nullptr);
        if (device) context = alcCreateContext(device, nullptr);
        isOpen = context && alcMakeContextCurrent(context);
    }
    Device(const Device&) = delete;
    Device& operator=(const Device&) = delete;
    ~Device() {
        const std::lock_guard lock(deviceMutex);
        isOpen = false;
        for (const auto& [playing, source] : sources) Release(source);
        for (const auto& [file, buffer] : buffers) alDeleteBuffers(1, &buffer->name);
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
    }

    void Take(std::shared_ptr<Playing> playing) {
        BufferOf(playing->file);  // a delayed sound is unpacked meanwhile
        sources.emplace_back(std::move(playing), 0);
    }

    void Step() {
        std::erase_if(sources, [this](auto& entry) { return !Follow(*entry.first, entry.second); });
    }

private:
    /// Does with the source what has become of the sound; false when it is over.
    bool Follow(const Playing& playing, ALuint& source) {
        if (playing.stopped) return source != 0 && FadeOut(source);
        const bool waits = playing.paused || Time::UnscaledNow() < playing.start;
        if (source == 0) {
            const auto buffer = BufferOf(playing.file);
            if (waits || !buffer->isReady) return true;
            alGenSources(1, &source);
            if (alGetError() != AL_NO_ERROR) return false;  // more sounds at once than anybody could tell apart
            alSourcei(source, AL_BUFFER, static_cast<ALint>(buffer->name));
        }
        Pass(playing, source);
        ALint state = AL_INITIAL;
        alGetSourcei(source, AL_SOURCE_STATE, &state);
        if (state == AL_STOPPED) {
            Release(source);
            return false;
        }
        if (waits && state == AL_PLAYING) alSourcePause(source);
        if (!waits && state != AL_PLAYING) alSourcePlay(source);
        return true;
    }

    static void Pass(const Playing& playing, ALuint source) {
        const auto& [volume, pitch, pan, loop, group] = playing.settings;
        alSourcef(source, AL_GAIN, group ? volume * group->Gain() : volume);
        alSourcef(source, AL_PITCH, pitch);
        alSourcei(source, AL_LOOPING, loop);
        // Both sides move towards the one speaker, 30 degrees to the left or right.
        constexpr float Speaker = std::numbers::pi_v<float> / 6;
        const float right = std::max(pan, 0.0f), left = std::max(-pan, 0.0f);
        const float angles[] = {Speaker * (1 - 2 * right), -Speaker * (1 - 2 * left)};
        alSourcefv(source, AL_STEREO_ANGLES, angles);
    }

    /// A sound cut off in one go would click: it is silenced first and released with the next frame.
    static bool FadeOut(ALuint source) {
        float gain = 0;
        alGetSourcef(source, AL_GAIN, &gain);
        if (gain == 0) {
            Release(source);
            return false;
        }
        alSourcef(source, AL_GAIN, 0);
        return true;
    }

    static void Release(ALuint source) {
        if (source != 0) alDeleteSources(1, &source);
    }

    std::shared_ptr<Buffer> BufferOf(const std::shared_ptr<const SoundFile>& file) {
        auto& buffer = buffers[file];
        if (!buffer) {
            buffer = std::make_shared<Buffer>();
            if (file->IsPacked()) {
                FillInBackground(buffer, file).Forget();
            } else {
                buffer->Fill(*file);
                buffer->isReady = true;
            }
        }
        return buffer;
    }

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    std::map<std::shared_ptr<const SoundFile>, std::shared_ptr<Buffer>> buffers;
    std::vector<std::pair<std::shared_ptr<Playing>, ALuint>> sources;
};

std::unique_ptr<Device> device;

}  // namespace

void Open() {
    if (device) return;
    device = std::make_unique<Device>();
    Application::AtEnd([] { device = nullptr; });
    if (isOpen) return;
    Log::Warning("This machine offers no sound; the game goes on without it.");
    device = nullptr;
}

void Take(std::shared_ptr<Playing> playing) {
    if (device) device->Take(std::move(playing));
}

void Step() {
    if (device) device->Step();
}

}  // namespace Engine::Loudspeakers
