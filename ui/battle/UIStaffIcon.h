#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/TweenKey.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"

#include <optional>
#include <string>

namespace Configs::Abilities {
class StaffAbilityConfig;
}

namespace UI {

/// A player's staff, which fills up as it is charged. A tap casts the local player's staff; a long press, or a tap on
/// the rival's, explains it.
class UIStaffIcon final : public Engine::Component, public Engine::IPressHandler, public Engine::IClickHandler {
public:
    /// Hides the icon if `staff` is null.
    void Init(
        Contexts::Game::Controllers::PlayerType owner, Engine::Ref<const Configs::Abilities::StaffAbilityConfig> staff);
    const std::string& AbilityId() const { return abilityId; }
    Contexts::Game::Controllers::PlayerType Owner() const { return owner; }

    /// Fills the icon up to `value`, from 0 to 1.
    Engine::Sequence AnimateFill(float value);
    void SetMultiplier(float value) { AnimateFill(value); }
    // The pulse while the staff can be cast.
    void StartActiveAnimation();
    void StopActiveAnimation();

    void OnPress(const Engine::PointerEvent& event) override;
    void OnClick(const Engine::PointerEvent& event) override;

protected:
    void OnDisabled() override;

private:
    void RequestInfo() const;

    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Image> iconHighlight;
    Engine::Ref<Engine::Transform> backRoot;
    Engine::Ref<Engine::ParticleSystem> fillParticles;
    Engine::Ref<Engine::Transform> chargerRoot;
    Engine::Ref<Engine::Transform> activatorRoot;
    Engine::Ref<Engine::GameObject> call;  // the label "Tap!"

    std::string abilityId;
    Contexts::Game::Controllers::PlayerType owner = Contexts::Game::Controllers::PlayerType::None;
    Engine::Ref<Engine::ParticleSystem> chargingParticles;
    Engine::Ref<Engine::ParticleSystem> activateParticles;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Orvex::Core::CompositeDisposable disposables;
    std::optional<double> pointerPressTime;
    Engine::TweenTag activeTarget;
    Engine::TweenTag fillTarget;

    BOOST_DESCRIBE_CLASS(
        UIStaffIcon, (Engine::Component), (), (),
        (iconImage, iconHighlight, backRoot, fillParticles, chargerRoot, activatorRoot, call))
};

}  // namespace UI
