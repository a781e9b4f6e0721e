#pragma once

#include "engine/motion/Animator.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/battle/events/PlayerEvents.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Makes a figure flinch at hits, strongly or slightly, depending on their share of the player's maximum health.
class DamageRecieveAnimator final : public Engine::Component {
public:
    /// Makes a figure outside a battle flinch.
    void SetFakeSetDamagedTrigger() { animator->SetTrigger(damageKey); }

protected:
    void OnCreated() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void OnDamage(const GameEvents::PlayerTakenDamageEvent& hit);

    Controllers::PlayerType player = Controllers::PlayerType::LocalPlayer;
    Engine::Ref<Engine::Animator> animator;
    std::string damageKey;
    std::string smallDamageKey;
    float healthPercentThreshold = 1.5f;
    float smallHealthPercentThreshold = 7.5f;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        DamageRecieveAnimator, (Engine::Component), (), (),
        (player, animator, damageKey, smallDamageKey, healthPercentThreshold, smallHealthPercentThreshold))
};

}  // namespace Contexts::Game
