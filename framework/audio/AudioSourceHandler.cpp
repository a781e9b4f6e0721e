/*
 * Ties a source's game object to its playback: a detached task waits for the sound to end and then
 * destroys the object, while disposal stops and destroys it at once.
 */
#include "framework/audio/AudioSourceHandler.h"

#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"

namespace Orvex::MelodaneSystem {
namespace {

Engine::Task<> WaitWhilePlaying(Engine::Ref<Engine::AudioSource> source) {
    // A source that has become null also ends the wait, so nobody waits on a destroyed sound.
    return Engine::Until([source] { return !source || !source->IsPlaying(); });
}

void StopAndDestroy(Engine::Ref<Engine::AudioSource> source) {
    if (!source) return;
    source->Stop();
    Engine::Destroy(&source->GetGameObject());
}

Engine::Task<> DestroyWhenFinished(Engine::Ref<Engine::AudioSource> source) {
    co_await WaitWhilePlaying(source);
    StopAndDestroy(source);
}

}  // namespace

AudioSourceHandler::AudioSourceHandler(Engine::Ref<Engine::AudioSource> source) : source(source) {
    // Playback must have been started before this, or the wait ends and the source is destroyed.
    DestroyWhenFinished(source).Forget();
}

Engine::Task<> AudioSourceHandler::WaitWhilePlayingAsync() const { return WaitWhilePlaying(source); }
void AudioSourceHandler::Dispose() const { StopAndDestroy(source); }

}  // namespace Orvex::MelodaneSystem
