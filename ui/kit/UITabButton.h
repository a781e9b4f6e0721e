#pragma once

#include "framework/audio/AudioId.h"
#include "ui/kit/UIBaseTabButton.h"

#include <glm/vec3.hpp>

namespace UI {

/// A tab button that is larger while selected, and shows its `selector` object.
class UITabButton final : public UIBaseTabButton {
public:
    void Select(bool instant) override;
    void Deselect(bool instant) override;
    void Lock() override { SetLocked(true); }
    void Unlock() override { SetLocked(false); }

private:
    void SetLocked(bool value);

    Orvex::MelodaneSystem::AudioId clickSound;
    Engine::Ref<Engine::GameObject> selector;
    Engine::OptionalRef<Engine::GameObject> locked;
    glm::vec3 selectedScale{1.15f};

    BOOST_DESCRIBE_CLASS(UITabButton, (UIBaseTabButton), (), (), (clickSound, selector, locked, selectedScale))
};

}  // namespace UI
