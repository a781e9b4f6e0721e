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

/// A defender who practises on dummies. There is a caster for each hero that the player can choose; one is active.
class DefenderChestCharacterUI final : public Engine::Component {
public:
    /// Casts a spell and ends on its impact; at once if no caster is active.
    Engine::Task<> Play(Engine::Ref<const Configs::Abilities::AbilityVisualConfig> cast) const;
    void DamageCallback() const;

private:
    std::vector<Engine::Ref<Contexts::Game::DamageRecieveAnimator>> target;
    Engine::Ref<Engine::Transform> aim;
    std::vector<Engine::Ref<Contexts::Game::CharacterAbilityCaster>> characters;

    BOOST_DESCRIBE_CLASS(DefenderChestCharacterUI, (Engine::Component), (), (), (target, aim, characters))
};

/// The defenders, who keep casting spells at their dummies while they are visible.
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
    float loudness = 0;  // of their spells, in decibels

    Engine::CancellationSource cts;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        DefenderChestCharactersUI, (Engine::Component), (), (), (genders, characters, abilitys, sounds, loudness))
};

}  // namespace UI
