#include "game/app/demo/AmbientMusic.h"

#include "framework/audio/Melodane.h"
#include "game/shared/Sounds.h"

namespace Contexts::Demo::AmbientMusic {
namespace {

Orvex::MelodaneSystem::AudioSourceHandler music;

}  // namespace

void Play() {
    if (!music.Source()) music = Orvex::MelodaneSystem::Melodane::Singleton()->Play(Music::Ambient, true);
}

void Stop() { music.Dispose(); }

}  // namespace Contexts::Demo::AmbientMusic
