/*
 * Declares the part of a form that shows the main chest. The controller owns the coins and the
 * progress, while this class holds only what is on screen: the spawned keys, the current chest
 * sprite and the running animations. OnFormOpening builds that state and OnFormClosing takes it
 * down, so the two must be called in pairs.
 */
#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/TweenKey.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/defenders/DefenderChestX2PanelUI.h"
#include "ui/defenders/SmallKeyUI.h"
#include "ui/kit/forms/IFormPart.h"

#include <vector>

namespace UI::DefenderChest {

/// The main chest with its coins, and a bar with the keys that the coins give.
class MainChestUI final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override;

private:
    void AddKeys();
    void RefreshCoins(int coins);
    Engine::Ref<Engine::Sprite> ChestSpriteFor(float progress) const;
    void ChangeChest(Engine::Ref<Engine::Sprite> sprite);
    void OnGetClick();
    void StartFlyKeys();

    Engine::Ref<Engine::Text> collectedCoinsText;
    Engine::Ref<Engine::Button> getButton;
    Engine::Ref<SmallKeyUI> smallKeyTemplate;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Engine::Image> fillOverlayImage;
    Engine::Ref<Engine::ParticleSystem> fillFx;
    Engine::Ref<DefenderChestX2PanelUI> defenderChestX2PanelUI;
    // ChestSpriteFor uses index 0 for no progress and 1 to 4 for the steps above it.
    std::vector<Engine::Ref<Engine::Sprite>> chestSprites;  // from empty to full
    Engine::Ref<Engine::Image> chestImage;
    // Fades in over chestImage with the new sprite during a change.
    Engine::Ref<Engine::Image> chestImageOverlay;
    Engine::Ref<Engine::ParticleSystem> changeChestFx;
    Engine::Ref<Engine::ParticleSystem> incomeFx;
    Engine::Ref<Engine::GameObject> chestIsFullObj;
    Engine::Ref<Engine::GameObject> sliderFlyingTarget;

    std::vector<Engine::Ref<SmallKeyUI>> smallKeys;
    // The sprite last chosen, set before its animation ends, so a refresh in between does not
    // start the same change again.
    Engine::Ref<Engine::Sprite> shownChest;
    // Separate tags, so completing a chest change does not cut the bar's filling short.
    Engine::TweenTag fillTarget, changeTarget;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        MainChestUI, (Engine::Component), (), (),
        (collectedCoinsText, getButton, smallKeyTemplate, fillImage, fillOverlayImage, fillFx, defenderChestX2PanelUI,
         chestSprites, chestImage, chestImageOverlay, changeChestFx, incomeFx, chestIsFullObj, sliderFlyingTarget))
};

}  // namespace UI::DefenderChest
