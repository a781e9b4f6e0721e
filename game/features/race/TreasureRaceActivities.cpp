/*
 * Runs what the race shows in the lobby as one chain of awaited steps: the end of an old race with
 * its prize, then the start of a new one or, in a running race, the map or the button's animation.
 * Both entry points bring the race up to date first and share `activity`, so a second call joins
 * the running chain. A start or end step that finds a tutorial running or the lobby covered
 * returns without changing the status, so a later call tries it again.
 */
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "framework/core/Trace.h"
#include "framework/tutorials/TutorialManager.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/Consts.h"
#include "game/shared/Localization.h"

#include <algorithm>
#include <limits>

/// The race's activities in the lobby.
namespace Tessaril::Modules::TreasureRace {
namespace {

bool IsAnyTutorialStarted() {
    return Orvex::TutorialSystem::TutorialManager::Singleton()->Scheduler()->IsAnyTutorialStarted();
}

}  // namespace

Engine::Task<> TreasureRaceController::ExecuteActivitiesAsync(Lobby lobby) {
    CheckLiveOpsEnding();
    if (activity.IsEnded()) activity = ExecuteAsync(lobby, false);
    return activity;
}

Engine::Task<> TreasureRaceController::HandleLobbyButtonClick(Lobby lobby) {
    HandleTime();
    // If an activity is running, the click gets that one back, with the `isRequested` it began
    // with.
    if (activity.IsEnded()) activity = ExecuteAsync(lobby, true);
    return activity;
}

Engine::Task<> TreasureRaceController::ExecuteAsync(Lobby lobby, bool isRequested) {
    // This can turn Ended into None, which lets the next race start in the same run. If the end
    // was put off, the status stays Ended and nothing below applies.
    if (GetStatus() == TreasureRaceStatus::Ended) co_await ExecuteEndActivityAsync(lobby);
    CheckLiveOpsStarting();  // after a week's absence, the next race is already running
    if (GetStatus() == TreasureRaceStatus::Starting) {
        co_await ExecuteStartActivityAsync(lobby);
    } else if (GetStatus() == TreasureRaceStatus::Progress) {
        co_await (isRequested ? lobby->ShowMapAsync(false) : AnimateLobbyButton(lobby));
    }
}

Engine::Task<> TreasureRaceController::ExecuteStartActivityAsync(Lobby lobby) {
    if (IsAnyTutorialStarted() || !lobby->IsOnTop()) co_return;
    // Set before the windows open: cups and battles count only in Progress, and a start that is
    // broken off isn't repeated.
    SetStatus(TreasureRaceStatus::Progress);
    co_await lobby->ShowStartAsync();
    co_await lobby->ShowMapAsync(true);
}

Engine::Task<> TreasureRaceController::ExecuteEndActivityAsync(Lobby lobby) {
    if (IsAnyTutorialStarted()) co_return;
    co_await AnimatePlace(lobby);
    if (!lobby->IsOnTop()) co_return;  // can still be opened by the button
    co_await lobby->ShowFinalMapAsync();
    co_await GrantPrizeAsync();
    co_await lobby->ShowEndAsync();
    // Not earlier: with None, `TryGetCurMapConfig` returns null and a new race could overwrite
    // this one before its prize is granted.
    SetStatus(TreasureRaceStatus::None);
}

/// Grants the player's prize. It is marked as paid in the same frame, so that it can't be paid twice.
Engine::Task<> TreasureRaceController::GrantPrizeAsync() {
    const auto map = TryGetCurMapConfig();
    const auto place = static_cast<std::size_t>(GetPlayerPlace());
    // Places count from 1, the list from 0: with three rewards, place 3 gets element 2 and place 4
    // gets nothing.
    if (Race().IsPaid || !map || place < 1 || place > map->RewardForPlace().size()) return {};
    Race().IsPaid = true;
    persistentData->Save();
    const auto reward = map->RewardForPlace()[place - 1];
    return rewardsController->ApplyRewardAsync(reward, std::string(Consts::Source::TreasureRace), reward->Name());
}

Engine::Task<> TreasureRaceController::AnimateLobbyButton(Lobby lobby) {
    co_await AnimatePlace(lobby);
    // Checked before `CheckCurrentTooltip`, which overwrites the values it compares with: news
    // found under a covered lobby would be lost.
    if (!lobby->IsOnTop()) co_return;
    const auto tooltip = CheckCurrentTooltip();
    Orvex::Core::Logging::Trace::Info("[TreasureRace]", Engine::Format("CurTooltip: {0}", tooltip));
    auto& lastTooltip = Race().Tooltip.LastShowedTooltip;
    if (tooltip == TreasureRaceTooltip::None || tooltip == lastTooltip) co_return;
    lastTooltip = tooltip;
    persistentData->Save();
    co_await lobby->ShowTooltipAsync(GameUtils::SafeLocalize(Engine::Format("TreasureRace/Tooltip/{0}", tooltip)));
}

Engine::Task<> TreasureRaceController::AnimatePlace(Lobby lobby) {
    if (GetPlayerLastShowedPlace() == GetPlayerPlace()) co_return;
    co_await Engine::Delay(500);
    if (!lobby->IsOnTop()) co_return;
    // Read after the delay, during which the place may change. A change during the animation is
    // left for the next call.
    const int place = GetPlayerPlace();
    co_await lobby->AnimatePlayerPlaceChange(place);
    Race().Player.LastShowedPlace = place;
    persistentData->Save();
}

/// Returns the most urgent news since the last call.
TreasureRaceTooltip TreasureRaceController::CheckCurrentTooltip() {
    auto& race = Race();
    const auto map = TryGetCurMapConfig();
    if (!map || race.Player.IsFinished) return TreasureRaceTooltip::None;
    int pursuerDistance = std::numeric_limits<int>::max();  // the distance to the next rival behind
    int lastFinishedPlace = 0;
    for (const auto& bot : race.Bots) {
        const int distance = race.Player.Score - bot.Player.Score;
        // A rival with an equal score counts as behind, at distance 0.
        if (distance >= 0) pursuerDistance = std::min(pursuerDistance, distance);
        if (bot.Player.IsFinished) lastFinishedPlace = std::max(lastFinishedPlace, bot.Player.Place);
    }
    const auto previous = race.Tooltip;
    race.Tooltip = {
        .PrevPlayerPlace = race.Player.Place,
        .PrevPursuerDistance = pursuerDistance,
        .PrevPlaceBotFinished = lastFinishedPlace,
        .LastShowedTooltip = previous.LastShowedTooltip};
    const int step = GetScoreStep();
    if (lastFinishedPlace > previous.PrevPlaceBotFinished) return TreasureRaceTooltip::RewardIsMissed;
    // A previous place below 1 counts as the first, where a race starts.
    if (race.Player.Place > std::max(1, previous.PrevPlayerPlace)) return TreasureRaceTooltip::Overtaken;
    if (pursuerDistance <= step && pursuerDistance < previous.PrevPursuerDistance)
        return TreasureRaceTooltip::AlmostOvertaken;
    // With a step of 30 and a target of 1000, this holds from 940 cups on.
    if (map->TargetScore() - race.Player.Score <= 2 * step) return TreasureRaceTooltip::AlmostFinished;
    return TreasureRaceTooltip::None;
}

}  // namespace Tessaril::Modules::TreasureRace
