#pragma once

/// The tune outside of battles. It goes on while one peaceful context gives way to another.
namespace Contexts::Demo::AmbientMusic {

void Play();
void Stop();

}  // namespace Contexts::Demo::AmbientMusic
