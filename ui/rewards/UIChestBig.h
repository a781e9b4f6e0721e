#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"

namespace UI {

/// A large animated chest. Each animation stops the one before.
class UIChestBig final : public Engine::Component {
public:
    void SetChestIcon(const Engine::Ref<Engine::Sprite>& sprite) { icon->SetSprite(sprite); }

    Engine::Tween AnimateAppear();
    /// Loops until another animation starts.
    Engine::Tween AnimateIdle();
    /// Jumps once, then starts `AnimateIdle`.
    Engine::Tween AnimatePop();
    /// Bursts and disappears.
    Engine::Tween AnimateOpen();
    void StopAnims() { Engine::Tween::Complete(tweenTarget); }
    void HideInstant();

protected:
    void OnDisabled() override { Engine::Tween::Kill(tweenTarget); }

private:
    void ResetAnimation();

    Engine::Ref<Engine::Image> icon;
    Engine::OptionalRef<Engine::ParticleSystem> openEffect;
    Engine::Ref<Engine::CanvasGroup> group;

    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIChestBig, (Engine::Component), (), (), (icon, openEffect, group))
};

}  // namespace UI
