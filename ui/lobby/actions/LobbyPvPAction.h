#pragma once

#include "ui/lobby/actions/LobbyActions.h"
#include "ui/lobby/forms/CurrencyCountForm.h"
#include "ui/lobby/forms/HeroStatsForm.h"
#include "ui/lobby/forms/LobbyPvPForm.h"

namespace Contexts::Lobby::Actions {

/// The arena's tab.
using LobbyPvPAction =
    LobbyTabAction<LobbyTabType::PvP, UI::Forms::LobbyPvPForm, UI::Forms::HeroStatsForm, CurrencyCountForm>;

}  // namespace Contexts::Lobby::Actions
