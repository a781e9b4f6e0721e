/*
 * Shows a row of character buttons for each side. A click goes to SetCharId, which changes the
 * look in the running battle, if there is one, then hands the local player's choice to
 * HeroStatsController as well, and closes the console.
 */
#include "console/pages/CharactersPage.h"

#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/meta/HeroStatsController.h"
#include "game/shared/EnumUtils.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Configs::CharacterVariant;
using ::Controllers::ControllersLocator;
using Game::Controllers::GameController;
using Game::Controllers::PlayerType;

namespace {

void SetCharId(PlayerType playerType, CharacterVariant charId) {
    if (const auto battle = ControllersLocator::Singleton()->TryGet<GameController>()) {
        battle->GetPlayer(playerType)->SetCharacter(charId);
    }
    // Only the local player's choice is kept outside the battle too. Without a battle, a click in
    // the bot's row just closes the pages.
    if (playerType == PlayerType::LocalPlayer) {
        ::Controllers::Get<Controllers::HeroStatsController>()->SetCharId(charId);
    }
    Pipkin::Singleton()->ClosePages();
}

Engine::Own<PreferenceControl> CreateCharactersControl(PlayerType playerType, std::string label) {
    auto row = New<PreferenceControl>().WithTitle(std::move(label));
    // The buttons come from the values of the enum, so a new variant needs no change here.
    for (const auto charId : EnumUtils::GetValues<CharacterVariant>()) {
        row->AddAction(New<ButtonControl>().WithText(Engine::Format("{0}", charId)).OnClicked([playerType, charId] {
            SetCharId(playerType, charId);
        }));
    }
    return row;
}

}  // namespace

CharactersPage::CharactersPage() {
    SetTitle("Characters");
    AddControl(CreateCharactersControl(PlayerType::LocalPlayer, "Self"));
    AddControl(CreateCharactersControl(PlayerType::RemotePlayer, "Bot"));
}

}  // namespace Contexts::Kernel::PipkinControls
