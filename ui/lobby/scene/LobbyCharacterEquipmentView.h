#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/combat/views/CharacterEquipmentView.h"

/// Shows the player's hero in the lobby with its current equipment.
class LobbyCharacterEquipmentView final : public Contexts::Game::CharacterEquipmentView {
protected:
    void OnCreated() override;
    void OnDestroyed() override { disposables.Dispose(); }

    void SetCurrentVisibleSlots() override;
    bool isStaffEquipped() const override;

private:
    void Initialize();

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(LobbyCharacterEquipmentView, (Contexts::Game::CharacterEquipmentView), (), (), ())
};
