#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"
#include "engine/values/OrderedMap.h"
#include "engine/words/LocalizedString.h"
#include "framework/core/CompositeDisposable.h"

#include <string>

#include <glm/vec4.hpp>

namespace Contexts::Game::GameEvents {
struct AbilityConsumedEvent;
}

namespace UI {

/// Celebrates a spell that is cast with a multiplier: shows the number in large letters, with sparks of the spell's
/// colour.
class UIComboNumberVisuals final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnAbilityConsumed(const Contexts::Game::GameEvents::AbilityConsumedEvent& event);
    void Show(Engine::Ref<Engine::ParticleSystem> effect);

    Engine::OrderedMap<std::string, Engine::Ref<Engine::ParticleSystem>> spellComboEffects;  // by the spell's chip id
    Engine::Ref<Engine::ParticleSystem> fallbackParticles;
    Engine::Ref<Engine::Text> comboText;
    glm::vec4 playerTextColor{1};
    glm::vec4 enemyTextColor{1};
    Engine::LocalizedString comboLocString;

    Orvex::Core::CompositeDisposable disposables;
    Engine::Tween textTween;

    BOOST_DESCRIBE_CLASS(
        UIComboNumberVisuals, (Engine::Component), (), (),
        (spellComboEffects, fallbackParticles, comboText, playerTextColor, enemyTextColor, comboLocString))
};

}  // namespace UI
