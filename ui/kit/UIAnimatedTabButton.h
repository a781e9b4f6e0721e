#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"
#include "framework/audio/AudioId.h"
#include "ui/kit/UIBaseTabButton.h"

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

namespace UI {

/// A tab button that is wider while selected, with a raised icon and a visible name.
class UIAnimatedTabButton final : public UIBaseTabButton {
public:
    void Select(bool instant) override;
    void Deselect(bool instant) override;
    void Lock() override;
    void Unlock() override;

protected:
    void OnDestroyed() override { Engine::Tween::Kill(this); }

private:
    /// Everything that differs between a selected button and the others.
    struct VisualState {
        glm::vec3 scale, contentScale;
        float iconScale;
        glm::vec2 iconPosition, badgePosition;
        float opacity;  // of the overlay and the name
    };
    VisualState Selected() const;
    VisualState Unselected() const;
    void Show(const VisualState& state);
    Engine::Tween AnimateTo(const VisualState& state);
    void ShowUnselected();
    void SetIconMaterial(Engine::Ref<Engine::Material> material);

    Orvex::MelodaneSystem::AudioId clickSound;
    Engine::Ref<Engine::Image> backdrop;
    Engine::Ref<Engine::Image> activeOverlay;
    Engine::Ref<Engine::RectTransform> icon;
    Engine::Ref<Engine::RectTransform> contentRoot;  // keeps its width while the button grows
    Engine::OptionalRef<Engine::RectTransform> notificationBadge;
    Engine::Ref<Engine::Text> header;
    Engine::Ref<Engine::Material> grayscale;
    glm::vec2 iconDefaultPos{0}, iconSelectedPos{0};
    float iconDefaultScale = 1;
    float iconSelectedScale = 1.5f;
    float selectedScale = 1.15f;
    glm::vec2 badgeDefaultPosition{0}, badgeSelectedPosition{0};
    Engine::OptionalRef<Engine::RectTransform> parentGroup;  // the bar, laid out again while the button grows
    glm::vec4 transparent{1, 1, 1, 0};                       // colour of the overlay while the button isn't selected

    Engine::Tween selectTween;

    BOOST_DESCRIBE_CLASS(
        UIAnimatedTabButton, (UIBaseTabButton), (), (),
        (clickSound, backdrop, activeOverlay, icon, contentRoot, notificationBadge, header, grayscale, iconDefaultPos,
         iconSelectedPos, iconDefaultScale, iconSelectedScale, selectedScale, badgeDefaultPosition,
         badgeSelectedPosition, parentGroup, transparent))
};

}  // namespace UI
