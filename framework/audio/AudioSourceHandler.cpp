#include "framework/audio/AudioSourceHandler.h"

#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"

namespace Orvex::MelodaneSystem {
namespace {

Engine::Task<> WaitWhilePlaying(Engine::Ref<Engine::AudioSource> source) {
    return Engine::Until([source] { return !source || !source->IsPlaying(); });
}

void End(Engine::Ref<Engine::AudioSource> source) {
    if (!source) return;
    source->Stop();
    Engine::Destroy(&source->GetGameObject());
}

Engine::Task<> EndWhenPlayed(Engine::Ref<Engine::AudioSource> source) {
    co_await WaitWhilePlaying(source);
    End(source);
}

}  // namespace

AudioSourceHandler::AudioSourceHandler(Engine::Ref<Engine::AudioSource> source) : source(source) {
    EndWhenPlayed(source).Forget();
}

Engine::Task<> AudioSourceHandler::WaitWhilePlayingAsync() const { return WaitWhilePlaying(source); }
void AudioSourceHandler::Dispose() const { End(source); }

}  // namespace Orvex::MelodaneSystem
