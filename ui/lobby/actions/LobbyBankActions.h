#pragma once

#include "framework/wallet/WalletEvents.h"
#include "ui/lobby/actions/LobbyActions.h"
#include "ui/lobby/forms/CurrencyCountForm.h"

namespace Contexts::Lobby::Actions {

/// The shop's tab: the shop as soon as it is ready, and a notice until then.
class LobbyBankAction final : public LobbyTabAction<LobbyTabType::Bank, CurrencyCountForm> {
    void Enter() override;
    void Exit() override;

    Engine::Subscription waiting;
};

/// Opens chests that were bought, here or elsewhere.
class LobbyBankShowChestAction final : public LobbyRequestAction<Orvex::Wallet::ValuableChangedEvent> {
    void Enter() override;
    void Answer(const Orvex::Wallet::ValuableChangedEvent& event) override { OpenChests(event.ValuableId); }
    void OpenChests(const Orvex::Wallet::ValuableId& id);

    bool isOpening = false;
};

}  // namespace Contexts::Lobby::Actions
