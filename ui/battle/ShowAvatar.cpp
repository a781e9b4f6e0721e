#include "ui/battle/ShowAvatar.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"

namespace UI {

void ShowAvatar(
    Engine::Image& avatar, const Configs::HeroStatsLibrary::Pictures& pictures,
    Contexts::Game::Controllers::PlayerType side, Configs::CharacterVariant charId) {
    const auto picture = pictures.find(charId);
    if (picture == pictures.end() || !picture->second) {
        return Engine::Log::Error(Engine::Format("Avatar not found for {0} {1}", side, charId));
    }
    avatar.SetSprite(picture->second);
}

}  // namespace UI
