/*
 * Declares the view that arranges the selectable figures. Its described fields set up the figures,
 * their anchors and the movement, while the last three fields hold the running state.
 */
#pragma once

#include "engine/motion/Ease.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/TweenKey.h"
#include "engine/scene/Transform.h"
#include "framework/core/CompositeDisposable.h"
#include "game/combat/configs/CharacterVariant.h"

#include <optional>
#include <vector>

#include <boost/describe/class.hpp>

/// Brings the chosen figure to the front and sends the others back.
class CharactersSelectorView final : public Engine::Component {
private:
    // All three transforms must be set, or Choose logs the entry and leaves the figure where it
    // is.
    struct CharInfo {
        Configs::CharacterVariant CharId = Configs::CharacterVariant::CharFemale;
        Engine::Ref<Engine::Transform> Character;
        Engine::Ref<Engine::Transform> UnchosenAnchor;
        Engine::Ref<Engine::Transform> ChosenAnchor;

        BOOST_DESCRIBE_CLASS(CharInfo, (), (CharId, Character, UnchosenAnchor, ChosenAnchor), (), ())
    };

    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }
    void OnDestroyed() override;
    void Choose(Configs::CharacterVariant charId);
    void Move(const CharInfo& info, bool isChosen);

    std::vector<CharInfo> characters;
    Engine::OptionalRef<Engine::ParticleSystem> chosenFx;
    float moveDuration = 1;
    // Different eases for the axes bend the path. Halfway through the time, OutSine has covered
    // about 71% of x, but InSine only about 29% of y and z.
    Engine::Ease moveX = Engine::Ease::OutSine;
    Engine::Ease moveY = Engine::Ease::InSine;
    Engine::Ease moveZ = Engine::Ease::InSine;
    Engine::Ease scaleEase = Engine::Ease::InOutSine;

    Engine::TweenTag tweenTarget;
    // Empty until the first choice, so a first click on CharFemale, the default id, is not taken
    // for a repeat.
    std::optional<Configs::CharacterVariant> chosenCharId;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        CharactersSelectorView, (Engine::Component), (), (),
        (characters, chosenFx, moveDuration, moveX, moveY, moveZ, scaleEase))
};
