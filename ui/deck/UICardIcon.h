#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "framework/audio/AudioId.h"
#include "framework/core/CompositeDisposable.h"

#include <optional>
#include <string>

namespace UI {

/// The smallest view of a card: picture, frame and level, grey while the card is locked. Updates itself when the card
/// changes.
class UICardIcon final : public Engine::Component, public Engine::IClickHandler {
public:
    /// `forceGrade` replaces the player's own grade.
    void Init(const std::string& cardId, bool playClickSound, std::optional<int> forceGrade = {});

    const std::string& CardId() const { return cardId; }
    std::optional<int> ForceGrade() const { return forceGrade; }
    bool ForceGrayscale() const { return forceGrayscale; }
    void SetForceGrayscale(bool on);
    void SetGradeLabelActive(bool on) { levelLabel->GetGameObject().SetActive(on); }
    void SetHidden() { group->SetAlpha(0); }
    void SetShown() { group->SetAlpha(1); }

    Engine::Signal<UICardIcon&> OnClickCard;
    void OnClick(const Engine::PointerEvent&) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposable.Dispose(); }

private:
    void UpdateView();

    Orvex::MelodaneSystem::AudioId clickSound;
    Engine::Ref<Engine::Image> iconImage;
    Engine::OptionalRef<Engine::Sprite> defaultIcon;  // if there is no card
    Engine::Ref<Engine::Material> grayscale;
    Engine::Ref<Engine::Image> frameImage;
    Engine::Ref<Engine::Text> levelLabel;
    Engine::Ref<Engine::CanvasGroup> group;
    // Uses the frame of a whole card instead of a slot's, and "Level 3" instead of "3".
    bool isLarge = false;

    std::string cardId;
    std::optional<int> forceGrade;
    bool forceGrayscale = false;
    bool playClickSound = false;
    Orvex::Core::CompositeDisposable disposable;

    BOOST_DESCRIBE_CLASS(
        UICardIcon, (Engine::Component), (), (),
        (clickSound, iconImage, defaultIcon, grayscale, frameImage, levelLabel, group, isLarge))
};

}  // namespace UI
