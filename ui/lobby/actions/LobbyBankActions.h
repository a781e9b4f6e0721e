#pragma once

#include "framework/wallet/WalletEvents.h"
#include "ui/lobby/actions/LobbyActions.h"
#include "ui/lobby/forms/CurrencyCountForm.h"

namespace Contexts::Lobby::Actions {

/// The bank's tab: shows a notice until the shop is ready, then the shop.
class LobbyBankAction final : public LobbyTabAction<LobbyTabType::Bank, CurrencyCountForm> {
    void Enter() override;
    void Exit() override;

    Engine::Subscription subscription;
};

/// Opens the chests that the player has bought, here or elsewhere.
class LobbyBankShowChestAction final : public LobbyRequestAction<Orvex::Wallet::ValuableChangedEvent> {
    void Enter() override;
    void Answer(const Orvex::Wallet::ValuableChangedEvent& event) override { OpenChests(event.ValuableId); }
    void OpenChests(const Orvex::Wallet::ValuableId& id);

    bool isOpening = false;
};

}  // namespace Contexts::Lobby::Actions
