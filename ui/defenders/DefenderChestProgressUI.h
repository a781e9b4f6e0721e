#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/defenders/SmallChestUI.h"
#include "ui/kit/forms/IFormPart.h"

#include <vector>

namespace UI {

/// The progress bar of the player's keys, with the small chests beside it.
class DefenderChestProgressUI final : public Engine::Component, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override;

private:
    void AnimateNewKeys();
    void ShowKeys(float keys);
    void ShowChests();

    Engine::Ref<DefenderChest::SmallChestUI> templateChest;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Engine::RectTransform> curTooltip;
    Engine::Ref<Engine::Text> tooltipText;
    Engine::Ref<Engine::ScrollView> scrollRect;
    Engine::Ref<Engine::GameObject> topEnd;

    std::vector<Engine::Ref<DefenderChest::SmallChestUI>> spawnedChests;
    float shownKeys = 0;
    float targetKeys = 0;  // the value that `shownKeys` moves towards
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        DefenderChestProgressUI, (Engine::Component), (), (),
        (templateChest, fillImage, curTooltip, tooltipText, scrollRect, topEnd))
};

}  // namespace UI
