/*
 * Builds a console page whose rows call straight into the treasure race controller. The title is
 * composed once, in the constructor, so it keeps the time left at that moment, while each click
 * looks the controller up again.
 */
#include "console/pages/TreasureRacePage.h"

#include "console/pages/PageTools.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/race/TreasureRaceController.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Tessaril::Modules::TreasureRace::TreasureRaceController;

namespace {

Engine::Ref<TreasureRaceController> Race() { return ::Controllers::Get<TreasureRaceController>(); }

// Passed to SetSummary as a function, not as its result. Without a current map it gives "none".
std::string GetMapId() {
    const auto map = Race()->TryGetCurMapConfig();
    return map ? map->MapId() : "none";
}

}  // namespace

TreasureRacePage::TreasureRacePage() {
    const auto remaining = Race()->TryGetRemainingTime().value_or(Engine::TimeSpan());
    SetTitle("Treasure Race " + Controllers::TimeController::ToShortFormattedTime(remaining));
    // Turns a title and a parameterless controller method into a row. It returns the row by
    // reference so that calls such as SetSummary can be chained.
    const auto addRow = [this](std::string title, void (TreasureRaceController::*action)()) -> auto& {
        return AddControl(
            New<PreferenceControl>().WithTitle(std::move(title)).OnClicked([action] { ((*Race()).*action)(); }));
    };
    addRow("Force Finish", &TreasureRaceController::FinishMap).SetSummary(GetMapId);
    addRow("Set Debug Bot Names", &TreasureRaceController::SetDebugBotNames);
    addRow("Handle Win", &TreasureRaceController::HandleWin);
    addRow("Handle Lose", &TreasureRaceController::HandleLose);
    AddControl(New<LabelControl>().WithText("Add Offline"));
    AddControl(CreateAddTimeControls([](Engine::TimeSpan span) { Race()->AddOffline(span); }));
}

}  // namespace Contexts::Kernel::PipkinControls
