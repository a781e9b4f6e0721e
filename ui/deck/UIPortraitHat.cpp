#include "ui/deck/UIPortraitHat.h"

#include "engine/scene/GameObject.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardsController.h"
#include "game/meta/EquipmentController.h"
#include "game/meta/HeroStatsController.h"

namespace UI {

using namespace Contexts::Kernel::Controllers;

void UIPortraitHat::Show(
    Configs::CharacterVariant charId, const std::vector<std::string>& wornCardIds,
    Engine::Ref<Engine::Sprite> defaultHat) {
    auto hat = defaultHat;
    for (const auto& id : wornCardIds) {
        const auto card = ::Controllers::Get<CardsController>()->TryGetCardConfig<Configs::Cards::HatCardConfig>(id);
        if (card) hat = card->Icon();
    }
    const auto* bareHead = bareHeads.TryGet(charId);
    GetGameObject().SetActive(bareHead && hat);
    if (!bareHead || !hat) return;
    GetGameObject().Parent()->GetComponent<Engine::Image>()->SetSprite(*bareHead);
    picture->SetSprite(hat);
}

void ShowHat(
    const Engine::Image& portrait, Configs::CharacterVariant charId, const std::vector<std::string>& wornCardIds,
    Engine::Ref<Engine::Sprite> defaultHat) {
    const auto hat = portrait.GetGameObject().GetComponentInChildren<UIPortraitHat>(true);
    if (hat) hat->Show(charId, wornCardIds, defaultHat);
}

void ShowOwnHat(const Engine::Image& portrait) {
    const auto equippedIds = ::Controllers::Get<EquipmentController>()->GetCurrentEquipmentIds();
    ShowHat(portrait, ::Controllers::Get<HeroStatsController>()->CurCharId(), equippedIds);
}

}  // namespace UI
