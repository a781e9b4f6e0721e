#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"

namespace UI {

/// A large chest with a life of its own. Each animation ends the one before.
class UIChestBig final : public Engine::Component {
public:
    void SetChestIcon(const Engine::Ref<Engine::Sprite>& sprite) { icon->SetSprite(sprite); }

    Engine::Tween AnimateAppear();
    /// Breathes until something else is asked for.
    Engine::Tween AnimateIdle();
    /// Jumps, then breathes.
    Engine::Tween AnimatePop();
    /// Bursts and is gone.
    Engine::Tween AnimateOpen();
    void StopAnims() { Engine::Tween::Complete(tweenTarget); }
    void HideInstant();

protected:
    void OnDisabled() override { Engine::Tween::Kill(tweenTarget); }

private:
    void Settle();

    Engine::Ref<Engine::Image> icon;
    Engine::OptionalRef<Engine::ParticleSystem> openEffect;
    Engine::Ref<Engine::CanvasGroup> group;

    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIChestBig, (Engine::Component), (), (), (icon, openEffect, group))
};

}  // namespace UI
