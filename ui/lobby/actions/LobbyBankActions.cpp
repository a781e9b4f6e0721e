#include "ui/lobby/actions/LobbyBankActions.h"

#include "engine/objects/Finally.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/features/bank/BankEventHandler.h"
#include "game/meta/rewards/BankChestConfig.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Consts.h"
#include "services/bank/BankService.h"
#include "ui/bank/BankNotices.h"
#include "ui/bank/LobbyBankForm.h"

#include <utility>

namespace Contexts::Lobby::Actions {

using Configs::Wallet::BankChestConfig;
using Orvex::Bank::BankService;
using Orvex::Wallet::WalletManager;
using UI::Forms::BankNotAvailableForm;
using UI::Forms::LobbyBankForm;

namespace {

void ShowShop() {
    CloseForm<BankNotAvailableForm>(*FormManager::Singleton());
    FormManager::Singleton()->GetForm<LobbyBankForm>()->OpenWithArgs(Consts::Source::BankOffer);
}

}  // namespace

void LobbyBankAction::Enter() {
    LobbyTabAction::Enter();
    if (BankService::Singleton()->IsInitialized()) return ShowShop();
    OpenForm<BankNotAvailableForm>(*FormManager::Singleton());
    subscription = BankService::Singleton()->StateChanged().Subscribe(this, [](auto) {
        if (BankService::Singleton()->IsInitialized()) ShowShop();
    });
}

void LobbyBankAction::Exit() {
    subscription.Dispose();
    CloseForm<LobbyBankForm>(*FormManager::Singleton());
    CloseForm<BankNotAvailableForm>(*FormManager::Singleton());
    LobbyTabAction::Exit();
}

void LobbyBankShowChestAction::Enter() {
    LobbyRequestAction::Enter();
    for (const auto& chest : WalletManager::Singleton()->GetConfigs<BankChestConfig>()) OpenChests(chest->ValuableId());
}

void LobbyBankShowChestAction::OpenChests(const Orvex::Wallet::ValuableId& id) {
    constexpr int MaxAtOnce = 100;  // the rest waits for the next visit: a damaged wallet may hold any number
    auto& wallet = *WalletManager::Singleton();
    const auto chest = wallet.GetConfig<BankChestConfig>(id);
    if (!chest || std::exchange(isOpening, true)) return;  // spending a chest raises the event again
    const Engine::Finally resetFlag([this] { isOpening = false; });
    for (int i = 0; i < MaxAtOnce && Orvex::Wallet::TrySpend(wallet, id, 1); ++i) {
        const auto payload = Orvex::Wallet::TryGetPayload<Kernel::Controllers::PayoutSourceInfo>(wallet, id);
        const auto [source, subsource] = payload.value_or(Kernel::Controllers::PayoutSourceInfo());
        ::Controllers::Get<Kernel::Controllers::RewardsController>()->OpenChest(*chest->Content(), source, subsource);
    }
}

}  // namespace Contexts::Lobby::Actions
