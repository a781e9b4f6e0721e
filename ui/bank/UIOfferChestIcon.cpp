#include "ui/bank/UIOfferChestIcon.h"

#include "game/shared/RandUtils.h"
#include "ui/kit/TweenHelpers.h"

namespace UI {

void UIOfferChestIcon::Setup(const Configs::Chests::ChestSkinConfig& skin) {
    chestIcon->SetSprite(skin.Icon());
    Engine::Tween::Complete(tweenTarget);
    GameTweenHelpers::Breathe(chestIcon, 0.6f, 0.5f, tweenTarget).SetDelay(3 * RandUtils::Range01());
}

}  // namespace UI
