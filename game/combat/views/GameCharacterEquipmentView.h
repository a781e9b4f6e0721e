/*
 * Ties the general equipment view to a battle by overriding its hooks to read the slots and the
 * staff from the chosen player.
 */
#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "game/combat/views/CharacterEquipmentView.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

namespace Controllers {
class GameController;
}

/// Shows the equipment of a player in a battle.
class GameCharacterEquipmentView final : public CharacterEquipmentView {
protected:
    void OnCreated() override;
    void OnDestroyed() override { disposables.Dispose(); }

    void SetCurrentVisibleSlots() override;
    bool isStaffEquipped() const override;

private:
    Controllers::PlayerType playerType = Controllers::PlayerType::LocalPlayer;

    // Null until the battle is installed; `SetCurrentVisibleSlots` and `isStaffEquipped` need it
    // set.
    Engine::Ref<Controllers::GameController> gameController;
    Orvex::Core::CompositeDisposable disposables;

    // Only `playerType` is described, as the controller is looked up at run time.
    BOOST_DESCRIBE_CLASS(GameCharacterEquipmentView, (CharacterEquipmentView), (), (), (playerType))
};

}  // namespace Contexts::Game
