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

/// A player's view in the scene. It sits at the middle of the figure, where effects hit and status visuals hang.
class PlayerView final : public Engine::Component {
public:
    /// Switches to another of the figures that the scene contains.
    void SetCharacter(Configs::CharacterVariant charId);
    /// The character requested last, even if the scene has no such figure.
    Configs::CharacterVariant CharId() const { return charId; }

    /// Where effects aimed at this player hit.
    Engine::Ref<Engine::Transform> TargetTransform() const { return &GetTransform(); }
    Engine::Ref<WinLoseCharacterAnimator> WinLoseAnimator() const { return winLoseAnimator; }
    Engine::Ref<CharacterAbilityCaster> AbilityCaster() const { return abilityCaster; }

    /// Shows a visual until `RemoveStatusVisual` is called with the same key: the address of what it stands for, such
    /// as a buff's progress. Replaces an earlier visual of that key. `visualsIndex` selects a variant.
    void AddStatusVisual(const void* key, Engine::Ref<StatusVisual> statusTemplate, int visualsIndex = 0);
    void RemoveStatusVisual(const void* key);

private:
    Engine::Ref<CharacterAbilityCaster> abilityCaster;
    Engine::Ref<WinLoseCharacterAnimator> winLoseAnimator;
    Engine::OrderedMap<Configs::CharacterVariant, Engine::Ref<Engine::GameObject>> characters;
    bool moveWithPlayerView = false;  // becomes a child of the figure, to move with it

    Configs::CharacterVariant charId = Configs::CharacterVariant::CharDummy;
    std::map<const void*, Engine::Ref<StatusVisual>> statusVisuals;

    BOOST_DESCRIBE_CLASS(
        PlayerView, (Engine::Component), (), (), (abilityCaster, winLoseAnimator, characters, moveWithPlayerView))
};

}  // namespace Contexts::Game
