#pragma once

#include "engine/canvas/Image.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"

namespace UI::DefenderChest {

/// A key on the main chest's bar, lit once the chest holds enough coins for it.
class SmallKeyUI final : public Engine::Component {
public:
    /// Lights the key after `delay` seconds, or puts it out at once.
    void SetIsActive(bool value, float delay);
    bool IsActive() const { return isActive; }
    Engine::Ref<Engine::Sprite> MainSprite() const { return collectedImage->GetSprite(); }

protected:
    void OnDisabled() override { Engine::Tween::Kill(this); }

private:
    void ShowKeyAnimated(float delay);

    Engine::Ref<Engine::Image> collectedImage;
    Engine::Ref<Engine::ParticleSystem> landFx;

    bool isActive = false;

    BOOST_DESCRIBE_CLASS(SmallKeyUI, (Engine::Component), (), (), (collectedImage, landFx))
};

}  // namespace UI::DefenderChest
