#include "ui/lobby/actions/LobbyChestActions.h"

#include "engine/frame/Log.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/rewards/ChestsController.h"
#include "ui/rewards/ChestOpenForm.h"
#include "ui/rewards/ChestRewardForm.h"

namespace Contexts::Lobby::Actions {

void LobbyShowChestOpenAction::Answer(const LobbyEvents::ShowChestOpen& request) {
    FormManager::Singleton()->GetForm<UI::Forms::ChestOpenForm>()->OpenWithArg(request.Index);
}

void LobbyShowChestRewardAction::Answer(const LobbyEvents::ShowChestReward& request) {
    const auto chests = ::Controllers::Get<Kernel::Controllers::ChestsController>();
    // The player gets the contents even if they can't be shown.
    Engine::Log::Guard(
        [&] { FormManager::Singleton()->GetForm<UI::Forms::ChestRewardForm>()->OpenWithArg(request.Index); });
    chests->ApplyChestReward(request.Index);
}

}  // namespace Contexts::Lobby::Actions
