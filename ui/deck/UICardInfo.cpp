#include "ui/deck/UICardInfo.h"

#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/CardsController.h"

namespace UI {

void UICardInfo::Init(const std::string& id, bool, bool forceShowUnlocked) {
    cardId = id;
    const auto cards = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    const auto card = cards->TryGetCardConfig(id);
    if (!card) return Engine::Log::Error("CardConfig with id `" + id + "` not found");
    iconImage->SetSprite(card->Icon());
    iconGrayscaleImage->SetSprite(card->Icon());
    iconGrayscaleImage->GetGameObject().SetActive(!forceShowUnlocked && !cards->IsFound(id));
    frameImage->SetSprite(cards->GetFrame(id, forceShowUnlocked));
}

}  // namespace UI
