#pragma once

#include "engine/scene/GameObject.h"
#include "engine/sound/AudioMixer.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "engine/values/OrderedMap.h"
#include "framework/core/CompositeDisposable.h"
#include "game/combat/configs/CharacterVariant.h"
#include "game/combat/views/CharacterAbilityCaster.h"
#include "game/combat/views/DamageRecieveAnimator.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

#include <vector>

namespace UI {

/// One who practises, in the looks that the player may choose, and at whom.
class DefenderChestCharacterUI final : public Engine::Component {
public:
    /// Ends with the impact; at once when nobody is there to cast.
    Engine::Task<> Play(Engine::Ref<const Configs::Abilities::AbilityVisualConfig> cast) const;
    void DamageCallback() const;

private:
    std::vector<Engine::Ref<Contexts::Game::DamageRecieveAnimator>> target;
    Engine::Ref<Engine::Transform> aim;
    std::vector<Engine::Ref<Contexts::Game::CharacterAbilityCaster>> characters;

    BOOST_DESCRIBE_CLASS(DefenderChestCharacterUI, (Engine::Component), (), (), (target, aim, characters))
};

/// The defenders, who cast at their dummies for as long as they can be seen.
class DefenderChestCharactersUI final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void SetCharacter(Configs::CharacterVariant variant);
    Engine::Task<> PractiseAsync(
        Engine::Ref<DefenderChestCharacterUI> character, double startDelay, Engine::CancellationToken token);

    Engine::OrderedMap<Configs::CharacterVariant, Engine::Ref<Engine::GameObject>> genders;
    std::vector<Engine::Ref<DefenderChestCharacterUI>> characters;
    std::vector<Engine::Ref<const Configs::Abilities::AbilityVisualConfig>> abilitys;
    Engine::Ref<Engine::AudioMixerGroup> sounds;
    float loudness = 0;  // of their casts, in decibels

    Engine::CancellationSource cts;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        DefenderChestCharactersUI, (Engine::Component), (), (), (genders, characters, abilitys, sounds, loudness))
};

}  // namespace UI
