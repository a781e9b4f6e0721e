/*
 * Declares two final variants of the single reward view that differ in their entrance, each
 * overriding AnimateApper and moving its own root while the base class handles content, fading out
 * and texts.
 */
#pragma once

#include "engine/motion/ParticleSystem.h"
#include "ui/rewards/UIGenericSingleRewardInfo.h"

namespace UI::Chests {

/// A reward that drops into view.
class UISingleRewardInfo final : public UIGenericSingleRewardInfo {
public:
    Engine::Tween AnimateApper() override;

private:
    Engine::Ref<Engine::RectTransform> movingRoot;
    Engine::Ref<Engine::CanvasGroup> textBlock;
    Engine::Ref<Engine::ParticleSystem> landingParticles;

    BOOST_DESCRIBE_CLASS(
        UISingleRewardInfo, (UIGenericSingleRewardInfo), (), (), (movingRoot, textBlock, landingParticles))
};

/// A reward that rises out of a chest.
class UIChestRewardInfo final : public UIGenericSingleRewardInfo {
public:
    Engine::Tween AnimateApper() override;

protected:
    // Stores the laid-out position before an animation can change it. AnimateApper moves the root
    // to the chest, so reading it there could pick up a position from halfway through.
    void OnCreated() override { restPosition = movingRoot->AnchoredPosition(); }

private:
    Engine::Ref<Engine::RectTransform> movingRoot;
    Engine::Ref<Engine::RectTransform> chestRoot;  // where the reward starts
    Engine::Ref<Engine::CanvasGroup> textBlock;
    Engine::Ref<Engine::ParticleSystem> landingParticles;

    // In anchored coordinates, unlike the chest's position, which AnimateApper copies through
    // Position.
    glm::vec2 restPosition{0};

    BOOST_DESCRIBE_CLASS(
        UIChestRewardInfo, (UIGenericSingleRewardInfo), (), (), (movingRoot, chestRoot, textBlock, landingParticles))
};

}  // namespace UI::Chests
