#include "console/pages/AbilitiesPage.h"

#include "console/controls/New.h"
#include "console/shell/Pipkin.h"
#include "engine/tasks/Waits.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/meta/CardsController.h"
#include "game/shared/Localization.h"

#include <algorithm>
#include <map>

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Ability = Engine::Ref<const Configs::Abilities::AbilityData>;
using Game::Controllers::GameController;
using Game::Controllers::PlayerType;

namespace {

/// Casts an ability at once and for free, whoever's turn it is. This task outlives the page.
Engine::Task<> StartAbilityAsync(PlayerType playerType, Ability ability) {
    constexpr double PageClosingTime = 500;
    const auto battle = ::Controllers::ControllersLocator::Singleton()->TryGet<GameController>();
    const auto caster = battle ? battle->GetPlayer(playerType) : nullptr;  // the page may outlive the battle
    if (!caster) co_return;
    Pipkin::Singleton()->ClosePages();
    co_await Engine::RealDelay(PageClosingTime);
    if (caster) co_await caster->LaunchAbility(0, 1, ability);  // empty once the battle is over
}

/// Describes an ability at the grade of the player's card, or at the first grade if the card is still locked.
std::string Describe(const Ability& ability) {
    const int grade = std::max(::Controllers::Get<Controllers::CardsController>()->GetGrade(ability->Id()), 0);
    return GameUtils::SafeGetLocalizedString(ability->TextDescription(), ability->GetAllFormattedArgs(grade, 1));
}

}  // namespace

AbilitiesPage::AbilitiesPage() {
    SetTitle("Abilities");
    AddFilter();
    const auto provider = DataProviders::DataProvidersLocator::Singleton()->Get<DataProviders::AbilitiesDataProvider>();
    std::map<std::string, Ability> sorted;
    for (const auto& [id, ability] : provider->AllAbilities()) sorted.emplace(id, ability);
    for (const auto& [id, ability] : sorted) {
        const auto button = [&ability](std::string text, PlayerType playerType) {
            return New<ButtonControl>().WithText(std::move(text)).OnClicked([playerType, ability] {
                StartAbilityAsync(playerType, ability).Forget();
            });
        };
        AddToList(
            id, New<PreferenceControl>()
                    .WithSummary(Describe(ability))
                    .WithAdaptiveIcon(ability->Icon())
                    .WithAction(button("Self", PlayerType::LocalPlayer))
                    .WithAction(button("Bot", PlayerType::RemotePlayer)));
    }
}

}  // namespace Contexts::Kernel::PipkinControls
