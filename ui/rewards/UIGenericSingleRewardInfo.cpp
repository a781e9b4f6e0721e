/*
 * Fills a single reward view and supplies the animation parts that its subclasses share. Setup
 * resets everything through Clear, then looks the id up as a card and falls back to the custom
 * icons. ShowAsync runs Setup before the virtual AnimateApper, because AnimateTexts relies on the
 * stored count and on whether the title is active.
 */
#include "ui/rewards/UIGenericSingleRewardInfo.h"

#include "engine/frame/Log.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/GameObject.h"
#include "framework/audio/Melodane.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/CardConfigs.h"
#include "game/meta/CardsController.h"
#include "game/shared/Sounds.h"
#include "ui/kit/TweenHelpers.h"

namespace UI::Chests {

namespace Tweens = Engine::Tweens;
namespace TweenHelpers = Orvex::Visuals::TweenHelpers;

void UIGenericSingleRewardInfo::Setup(const std::string& id, int value) {
    Clear();
    // Has to follow Clear, which sets the alpha to 0.
    canvasGroup->SetAlpha(1);
    count = value;
    countLabel->SetText("x" + std::to_string(count));
    const auto cards = ::Controllers::Get<Contexts::Kernel::Controllers::CardsController>();
    if (const auto card = cards->TryGetCardConfig(id)) {
        // Cards for the Deck slot use spellInfo; those of every other slot type use equipInfo.
        const auto& view = card->SlotType() == Configs::Equipment::EquipSlotType::Deck ? spellInfo : equipInfo;
        view->GetGameObject().SetActive(true);
        view->Init(id, false, true);
        titleLabel->GetGameObject().SetActive(true);
        titleLabel->SetText(cards->GetTitle(id));
        // Lifts the limit that AnimateTexts sets, since a reveal killed midway would leave the
        // name cut short.
        titleLabel->SetVisibleCharacters(-1);
        return;
    }
    const auto* icon = customIcons.TryGet(id);
    // An absent entry and a null reference are both logged. The canvas and count are already set
    // by then, so the amount shows without a picture or name.
    if (!icon || !*icon) return Engine::Log::Error("Custom icon " + id + " not found");
    (*icon)->SetActive(true);
}

void UIGenericSingleRewardInfo::Clear() {
    canvasGroup->SetAlpha(0);
    titleLabel->GetGameObject().SetActive(false);
    spellInfo->GetGameObject().SetActive(false);
    equipInfo->GetGameObject().SetActive(false);
    for (const auto& [id, icon] : customIcons) {
        if (icon) icon->SetActive(false);
    }
}

// The id is taken by value because a coroutine keeps its own copy of such parameters, while a
// reference could dangle across a suspension.
Engine::Task<> UIGenericSingleRewardInfo::ShowAsync(
    std::string id, int value, Engine::Ref<Engine::Button> button, Engine::CancellationToken token) {
    button->SetInteractable(false);
    Setup(id, value);
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::WalletTake);
    co_await AnimateApper().Ended(token);
    button->SetInteractable(true);
}

// Killing by the shared tag first keeps a running appearance from fighting the fade over the same
// alpha.
Engine::Tween UIGenericSingleRewardInfo::AnimateDissapper() {
    Engine::Tween::Kill(tweenTarget);
    return Tweens::Alpha(canvasGroup, 0, 0.25f).SetKey(tweenTarget);
}

void UIGenericSingleRewardInfo::AnimateTexts(
    Engine::Sequence& appearing, float at, const Engine::Ref<Engine::CanvasGroup>& textBlock) {
    textBlock->SetAlpha(0);
    appearing.Insert(at, Tweens::Alpha(textBlock, 1, 0.1f));
    // Only the card branch of Setup activates the title, so custom icons skip the reveal.
    if (titleLabel->GetGameObject().IsActive()) {
        titleLabel->SetVisibleCharacters(0);
        const int length = titleLabel->CharacterCount();
        appearing.Insert(at, TweenHelpers::DOCharacterReveal(titleLabel, length, 0.5f).SetEase(Engine::Ease::OutSine));
    }
    // With `at` = 0.3 the block is opaque at 0.4, the count ends at 0.6 and the name at 0.8.
    appearing.Insert(at, TweenHelpers::DOIntText(countLabel, 0, count, 0.3f, "x 0"));
}

}  // namespace UI::Chests
