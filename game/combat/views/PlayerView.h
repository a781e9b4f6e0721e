#pragma once

#include "engine/scene/Transform.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/configs/CharacterVariant.h"
#include "game/combat/views/CharacterAbilityCaster.h"
#include "game/combat/views/StatusVisual.h"
#include "game/combat/views/WinLoseCharacterAnimator.h"

#include <map>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// One side of a duel in the scene. It is the middle of its figure, where effects strike and on which hangs what lasts.
class PlayerView final : public Engine::Component {
public:
    /// Shows another of the figures that stand ready in the scene.
    void SetCharacter(Configs::CharacterVariant charId);
    /// The one wanted last, whether there is such a figure or not.
    Configs::CharacterVariant CharId() const { return charId; }

    /// Where effects that are meant for this side strike.
    Engine::Ref<Engine::Transform> TargetTransform() const { return &GetTransform(); }
    Engine::Ref<WinLoseCharacterAnimator> WinLoseAnimator() const { return winLoseAnimator; }
    Engine::Ref<CharacterAbilityCaster> AbilityCaster() const { return abilityCaster; }

    /// What is seen as long as something lasts. One for each key: the address of what lasts, such as a buff's progress.
    /// `visualsIndex` picks a variant of it.
    void AddStatusVisual(const void* key, Engine::Ref<StatusVisual> statusTemplate, int visualsIndex = 0);
    void RemoveStatusVisual(const void* key);

private:
    Engine::Ref<CharacterAbilityCaster> abilityCaster;
    Engine::Ref<WinLoseCharacterAnimator> winLoseAnimator;
    Engine::OrderedMap<Configs::CharacterVariant, Engine::Ref<Engine::GameObject>> characters;
    bool moveWithPlayerView = false;  // stands below the figure instead of beside it

    Configs::CharacterVariant charId = Configs::CharacterVariant::CharDummy;
    std::map<const void*, Engine::Ref<StatusVisual>> statusVisuals;

    BOOST_DESCRIBE_CLASS(
        PlayerView, (Engine::Component), (), (), (abilityCaster, winLoseAnimator, characters, moveWithPlayerView))
};

}  // namespace Contexts::Game
