#pragma once

#include "engine/canvas/Image.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"
#include "game/meta/rewards/ChestsLibrary.h"

namespace UI {

/// The animated icon of a chest that is on offer.
class UIOfferChestIcon final : public Engine::Component {
public:
    void Setup(const Configs::Chests::ChestSkinConfig& skin);

protected:
    void OnDestroyed() override { Engine::Tween::Kill(tweenTarget); }

private:
    Engine::Ref<Engine::Image> chestIcon;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIOfferChestIcon, (Engine::Component), (), (), (chestIcon))
};

}  // namespace UI
