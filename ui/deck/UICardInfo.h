#pragma once

#include "engine/canvas/Image.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "framework/audio/AudioId.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/deck/UICardFragmentsProgress.h"
#include "ui/deck/UICardUpgradeBadges.h"

#include <string>

namespace UI {

/// The full view of a card: grey until it is found, with its fragments and with marks if it is in use or can be
/// upgraded. Updates itself when the card changes.
class UICardInfo final : public Engine::Component, public Engine::IClickHandler {
public:
    /// For rewards, pass false and true: no marks, and a card that hasn't been found yet looks unlocked and new.
    void Init(const std::string& cardId, bool needShowEquippedMark, bool forceShowUnlocked);
    const std::string& CardId() const { return cardId; }

    Engine::Signal<UICardInfo&> OnClickCard;
    void OnClick(const Engine::PointerEvent&) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposable.Dispose(); }

private:
    void UpdateView();
    void UpdateEquippedMark();
    void OnSlotChanged(bool isDeckSlot, const std::string& newId);

    Orvex::MelodaneSystem::AudioId clickSound;
    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Image> iconGrayscaleImage;
    Engine::Ref<Engine::Image> frameImage;
    Engine::Ref<Engine::Text> levelLabel;
    Engine::Ref<Engine::GameObject> newLabel;
    Engine::Ref<UICardFragmentsProgress> fragmentsProgress;
    Engine::Ref<Engine::Image> equippedMark;
    Engine::Ref<UICardUpgradeAvailableBadge> upgradeBadge;

    std::string cardId;
    bool needShowEquippedMark = false;
    bool forceShowUnlocked = false;
    bool isDeckCard = true;
    Orvex::Core::CompositeDisposable disposable;

    BOOST_DESCRIBE_CLASS(
        UICardInfo, (Engine::Component), (), (),
        (clickSound, iconImage, iconGrayscaleImage, frameImage, levelLabel, newLabel, fragmentsProgress, equippedMark,
         upgradeBadge))
};

}  // namespace UI
