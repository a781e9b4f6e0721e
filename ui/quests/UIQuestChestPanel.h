#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Tween.h"
#include "engine/motion/TweenKey.h"
#include "framework/core/CompositeDisposable.h"
#include "game/features/quests/QuestChestController.h"
#include "game/meta/rewards/ChestsLibrary.h"
#include "ui/kit/forms/IFormPart.h"

#include <functional>
#include <vector>

namespace UI::Quests {

using Contexts::Kernel::Controllers::QuestChestRewardStatus;

/// A reward on the way to the chest: it jumps while it can be taken, and is pale afterwards.
class UIQuestChestMiddleReward final : public Engine::Component {
public:
    void SetStatus(QuestChestRewardStatus status);

protected:
    void OnDestroyed() override;

private:
    Engine::Ref<Engine::Image> mainImage;
    Engine::Ref<Engine::Image> checkmark;
    Engine::Ref<Engine::ParticleSystem> readyFx;
    glm::vec4 receivedColor{1, 1, 1, 0.75f};
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(
        UIQuestChestMiddleReward, (Engine::Component), (), (), (mainImage, checkmark, readyFx, receivedColor))
};

/// The chest at the end, animated while it can be opened.
class UIQuestChestFinalReward final : public Engine::Component {
public:
    void SetChestIcon(const Configs::Chests::ChestSkinConfig& skin);
    void SetStatus(QuestChestRewardStatus status);

protected:
    void OnEnabled() override;
    void OnDestroyed() override;

private:
    void Animate();

    Engine::Ref<Engine::RectTransform> root;
    Engine::Ref<Engine::Image> bottom;
    Engine::Ref<Engine::Image> capshade;
    Engine::Ref<Engine::Image> cap;
    Engine::Ref<Engine::ParticleSystem> glow;
    bool isReady = false;
    Engine::TweenTag tweenTarget;

    BOOST_DESCRIBE_CLASS(UIQuestChestFinalReward, (Engine::Component), (), (), (root, bottom, capshade, cap, glow))
};

/// The chest above the daily quests. A tap takes all rewards that are ready.
class UIQuestChestPanel final : public Engine::Component, public Engine::IClickHandler, public Forms::IFormPart {
public:
    void OnFormOpening() override;
    void OnFormClosing() override;
    void OnClick(const Engine::PointerEvent&) override { CollectAsync().Forget(); }

    /// Flashes the panel, and calls `change` while the flash covers it.
    Engine::Tween AnimateChangeView(std::function<void()> change);

private:
    void ShowAll();
    void ShowChest();
    void ShowTimer();
    void ShowRewards();
    void ShowProgress();
    Engine::Task<> CollectAsync();

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::Ref<UIQuestChestFinalReward> finalReward;
    std::vector<Engine::Ref<UIQuestChestMiddleReward>> middleRewards;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Engine::Text> progressText;
    Engine::Ref<Engine::GameObject> timer;
    Engine::Ref<Engine::Text> timerLabel;
    Engine::Ref<Engine::Image> overlay;
    glm::vec4 overlayColor{1};

    Engine::Ref<Contexts::Kernel::Controllers::QuestChestController> questChestController;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        UIQuestChestPanel, (Engine::Component), (), (),
        (canvasGroup, finalReward, middleRewards, fillImage, progressText, timer, timerLabel, overlay, overlayColor))
};

}  // namespace UI::Quests
