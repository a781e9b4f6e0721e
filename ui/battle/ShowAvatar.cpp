#include "ui/battle/ShowAvatar.h"

#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/Player.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/views/RivalRobe.h"
#include "ui/deck/UIPortraitHat.h"

namespace UI {

void ShowAvatar(
    Engine::Image& avatar, const Configs::HeroStatsLibrary::Pictures& pictures,
    Contexts::Game::Controllers::PlayerType side, Configs::CharacterVariant charId) {
    const auto picture = pictures.find(charId);
    if (picture == pictures.end() || !picture->second) {
        return Engine::Log::Error(Engine::Format("Avatar not found for {0} {1}", side, charId));
    }
    avatar.SetSprite(picture->second);
    const auto player = ::Controllers::Get<Contexts::Game::Controllers::GameController>()->GetPlayer(side);
    const auto robe = player->ViewComponent()->GetComponent<Contexts::Game::RivalRobe>();
    ShowHat(
        avatar, charId, player->EquipComponent()->GetCurrentEquipmentIds(),
        robe ? robe->CurrentRobe().HatPicture : Engine::Ref<Engine::Sprite>());
}

}  // namespace UI
