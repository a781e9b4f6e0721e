/*
 * Runs a race against simulated rivals, who move with the player's wins and with time, while the
 * player moves with cups. Time enters through `HandleTime` and battles through
 * `HandleWinLoseEvent`; both lead to `UpdatePlayersProgress` and on to `UpdatePlaces`, which may
 * end the race through `FinishMap`. They share the saved record behind `Race()`, whose status
 * decides what counts: it goes from None to Starting, Progress, Ended and back to None.
 * `InitializeAsync` must load the record before `Start` compares it with the live events.
 */
#include "game/features/race/TreasureRaceController.h"

#include "engine/values/Numbers.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/time/LiveOpsScheduler.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/app/TimeController.h"
#include "game/combat/configs/BotNamesDataProvider.h"
#include "game/features/race/TreasureRaceDataProvider.h"
#include "game/features/race/TreasureRaceRules.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/RewardsController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Consts.h"
#include "game/shared/RandUtils.h"

#include <algorithm>

namespace Tessaril::Modules::TreasureRace {

using namespace Contexts::Kernel::Controllers;
using namespace Orvex::HorlanLoop::LiveOps;
using ::Configs::Features::FeatureId;
using Engine::TimeSpan;
using Orvex::EventRouting::EventRouter;
namespace Trace = Orvex::Core::Logging::Trace;

namespace {

/// Limits the numbers to more than any race reaches: a damaged record could cause endless loops or overflows.
void ClampNumbers(TreasureRacePersistentData& race) {
    constexpr int MaxNumber = 100'000;
    // `{}` is zero for numbers and time spans alike, so negative values are cut off too.
    const auto limit = [](auto& value, auto max) { value = std::clamp(value, {}, max); };
    const auto maxSpan = TimeSpan::FromDays(100);
    limit(race.TotalWins, MaxNumber);
    limit(race.TotalOffline, maxSpan);
    limit(race.Player.Score, MaxNumber);
    limit(race.Player.Place, MaxNumber);
    for (auto& bot : race.Bots) {
        limit(bot.ConsumedWins, MaxNumber);
        limit(bot.ConsumedOffline, maxSpan);
        limit(bot.Player.Score, MaxNumber);
    }
}

}  // namespace

Engine::Task<> TreasureRaceController::InitializeAsync() {
    // Slots are read as soon as the feature is switched on or `Start` runs, so the scheduler has
    // to be ready by now.
    Orvex::Core::ThrowAnExceptionIfNotInitialized(*LiveOpsScheduler::Singleton());
    treasureRaceDataProvider = ::DataProviders::Get<TreasureRaceDataProvider>();
    timeController = ::Controllers::Get<TimeController>();
    arenasController = ::Controllers::Get<ArenasController>();
    rewardsController = ::Controllers::Get<RewardsController>();
    featuresController = ::Controllers::Get<FeaturesController>();
    analyticsController = ::Controllers::Get<AnalyticsController>();
    co_await Orvex::PersistentData::LoadOrResetAsync(persistentData);
    // Done before the subscriptions, so that no event calculates with numbers out of range.
    ClampNumbers(Race());
    auto& router = *EventRouter::Singleton();
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(
        this,
        [this](const CommonEvents::FeatureStatusChangedEvent& event) {
            if (event.Id != FeatureId::TreasureRace) return;
            // Switching off drops the race without `FinishMap` and its tracking. This works
            // because `SetStatus` compares the stored status, while `GetStatus` reads None for a
            // disabled feature.
            event.IsEnabled ? CheckLiveOpsStarting() : SetStatus(TreasureRaceStatus::None);
        },
        disposables);
    router.Subscribe<LobbyEvents::ArenaCupsChanged>(this, &TreasureRaceController::HandleArenaCupsChanged, disposables);
    router.Subscribe<Contexts::Game::GameEvents::WinLoseEvent>(
        this, &TreasureRaceController::HandleWinLoseEvent, disposables);
}

void TreasureRaceController::Start() {
    // Catches up with the time since the last run. A race that ends here stays Ended, so the next
    // line doesn't replace it before its prize is shown.
    CheckLiveOpsEnding();
    CheckLiveOpsStarting();
    auto& router = *EventRouter::Singleton();
    router.Subscribe<LiveOpsStartedEvent>(this, [this] { CheckLiveOpsStarting(); }, disposables);
    router.Subscribe<LiveOpsCancelledEvent>(this, [this] { CheckLiveOpsEnding(); }, disposables);
    router.Subscribe<LiveOpsCompletedEvent>(this, [this] { CheckLiveOpsEnding(); }, disposables);
}

// Queries.

bool TreasureRaceController::IsEnabledFeature() const {
    return featuresController->IsEnabledFeature(FeatureId::TreasureRace);
}

// A disabled feature reads as None whatever is stored, which also stops the queries that test the
// status.
TreasureRaceStatus TreasureRaceController::GetStatus() const {
    return IsEnabledFeature() ? Race().Status : TreasureRaceStatus::None;
}

std::optional<Engine::Guid> TreasureRaceController::GetCurrentEventGuid() const {
    if (GetStatus() == TreasureRaceStatus::None) return {};
    return Race().Guid;
}

// Returns null without a race, and also if the saved map is no longer configured.
Engine::Ref<const Configs::MapConfig> TreasureRaceController::TryGetCurMapConfig() const {
    if (GetStatus() == TreasureRaceStatus::None) return {};
    const auto* map = treasureRaceDataProvider->Maps().TryGet(Race().MapId);
    return map ? *map : nullptr;
}

std::optional<Engine::DateTime> TreasureRaceController::TryGetEndDateTime() const {
    if (GetStatus() == TreasureRaceStatus::None) return {};
    return Race().EndDateTime;
}

TreasureRaceController::OptionalSpan TreasureRaceController::TryGetRemainingTime() const {
    const auto end = TryGetEndDateTime();
    if (!end) return {};
    // Negative once the end has passed; `GetFormattedRemainingTime` and `TrackRace` cut it off at
    // zero.
    return *end - timeController->GetDateTime();
}

std::string TreasureRaceController::GetFormattedRemainingTime() const {
    // A race won before its end date shows zero too.
    const auto remaining = GetStatus() == TreasureRaceStatus::Ended ? OptionalSpan() : TryGetRemainingTime();
    return TimeController::ToShortFormattedTime(std::max(TimeSpan(), remaining.value_or(TimeSpan())));
}

std::vector<PlayerData> TreasureRaceController::GetCurrentPlayers() const {
    std::vector<PlayerData> players;
    for (const auto& bot : Race().Bots) players.push_back(bot.Player);
    players.push_back(Race().Player);
    std::ranges::sort(players, {}, &PlayerData::Place);
    return players;
}

// Estimates when the first rival will pass by time alone. It applies a rival's present interval to
// all its steps, although the interval can change after the first wins. Empty below the third
// place, or if no rival behind moves with time.
TreasureRaceController::OptionalSpan TreasureRaceController::TryGetTimeSpanPlayerWillBeOvertaken() const {
    const auto& race = Race();
    const int step = GetScoreStep();
    if (GetStatus() != TreasureRaceStatus::Progress || step < 1 || race.Player.Place > 3) return {};
    OptionalSpan soonest;
    for (const auto& bot : race.Bots) {
        const int lead = race.Player.Score - bot.Player.Score;
        const auto* config = FindConfig(bot);
        const auto interval = config ? CalcInterval(*config, bot) : TimeSpan();
        if (lead < 0 || interval <= TimeSpan()) continue;
        // A lead of 50 with a step of 20 takes 3 steps, as two would leave the rival 10 behind. An
        // equal score takes 1.
        const int steps = lead / step + 1;  // until the rival is ahead
        // The time not yet consumed counts towards the next step: 3 steps of 2 hours with 1 hour
        // waited leave 5 hours.
        const auto span = TimeSpan(interval.Ticks() * steps) - (race.TotalOffline - bot.ConsumedOffline);
        soonest = std::min(soonest.value_or(span), span);
    }
    return soonest;
}

int TreasureRaceController::GetScoreStep() const { return arenasController->GetPvPArenaConfig()->WinRewardCups(); }

// Returns null if a saved rival is no longer configured; `UpdatePlayersProgress` then doesn't move
// it.
const Configs::BotConfig* TreasureRaceController::FindConfig(const BotData& bot) const {
    const auto* config = treasureRaceDataProvider->Bots().TryGet(bot.BotId);
    return config ? config->Get() : nullptr;
}

// Life cycle.

void TreasureRaceController::CheckLiveOpsStarting() {
    // The feature is tested separately, because `GetStatus` is None for a disabled one as well. An
    // ended race blocks the start until its end has been shown.
    if (!IsEnabledFeature() || GetStatus() != TreasureRaceStatus::None) return;
    for (const auto& [id, map] : treasureRaceDataProvider->Maps()) {
        const auto* slot = LiveOpsScheduler::Singleton()->TryGetSlot(id);
        if (!slot || slot->State != LiveOpsState::Started) continue;
        return StartMap(*map, *slot);
    }
}

void TreasureRaceController::StartMap(const Configs::MapConfig& map, const LiveOpsSlot& slot) {
    auto& race = Race();
    race.MapId = map.MapId();
    race.Guid = Engine::Guid::New();
    // Time counts for the rivals from now on, not from the start of the event, so a player who
    // joins late isn't behind at once.
    race.LastOnlineDateTime = timeController->GetDateTime();
    race.StartDateTime = slot.StartDateTime;
    race.EndDateTime = slot.EndDateTime;
    race.Player = {.Place = 1};
    race.Bots = MakeBots();
    race.TotalWins = 0;
    race.TotalOffline = {};
    race.Tooltip = {};
    race.IsPaid = false;
    // Comes after the other changes to the record, because it saves and publishes: listeners find
    // the new race complete.
    SetStatus(TreasureRaceStatus::Starting);
    analyticsController->TrackLiveOpsStart(Consts::Value::TreasureRace, race.Guid);
}

std::vector<BotData> TreasureRaceController::MakeBots() const {
    const auto& config = treasureRaceDataProvider->Config();
    const auto names = ::DataProviders::Get<::DataProviders::BotNamesDataProvider>();
    auto avatars = config.Avatars();
    // Shuffles a copy, so that portraits repeat only when there are more rivals than portraits.
    RandUtils::Shuffle(avatars);
    std::vector<BotData> bots;
    for (std::size_t i = 0; static_cast<int>(i) < config.PlayersCount() - 1; ++i) {
        // The player starts in place 1, so the rivals take the places from 2 on.
        const int place = static_cast<int>(i) + 2;
        auto& bot = bots.emplace_back();
        // Starts over when the list is too short: with 3 entries, the fourth rival (`i` = 3) gets
        // the first again.
        bot.BotId = config.Bots()[i % config.Bots().size()]->BotId();
        bot.Player = {
            .Place = place,
            .LastShowedPlace = place,
            .AvatarId = avatars[i % avatars.size()]->Name(),
            .PlayerName = names->GetRandomName()};
    }
    return bots;
}

const LiveOpsSlot* TreasureRaceController::FindSlot() const {
    const auto* slot = LiveOpsScheduler::Singleton()->TryGetSlot(Race().MapId);
    // A map's event can run again. The start date tells the slots apart, so that a later one
    // neither keeps an old race alive nor is cancelled by it.
    return slot && slot->StartDateTime == Race().StartDateTime ? slot : nullptr;
}

void TreasureRaceController::CheckLiveOpsEnding() {
    // Comes first, so that the rivals still get the time up to now before the race is closed.
    HandleTime();
    const auto* slot = FindSlot();
    if (!slot || slot->State != LiveOpsState::Started) FinishMap();
}

void TreasureRaceController::FinishMap() {
    const auto status = GetStatus();
    // Several paths can end the same race; the second call stops here.
    if (status != TreasureRaceStatus::Starting && status != TreasureRaceStatus::Progress) return;
    if (status == TreasureRaceStatus::Progress) TrackRaceFinish();
    SetStatus(TreasureRaceStatus::Ended);
    // After an early win the event would still be running, and `CheckLiveOpsStarting` could start
    // the same map again. Ended is set before this, so a cancellation event that comes back to
    // `FinishMap` does nothing.
    if (FindSlot()) LiveOpsScheduler::Singleton()->Cancel(Race().MapId);
}

void TreasureRaceController::SetStatus(TreasureRaceStatus status) {
    if (Race().Status == status) return;
    Race().Status = status;
    persistentData->Save();
    EventRouter::Singleton()->PublishNoThrow(TreasureRaceEvents::TreasureRaceStatusChangedEvent{status});
}

// Movement of the boats.

void TreasureRaceController::HandleTime() {
    if (GetStatus() == TreasureRaceStatus::None) return;
    auto& race = Race();
    const auto now = timeController->GetDateTime();
    // Time after the end doesn't count: last online at 10:00, end at 12:00 and now 15:00 give the
    // rivals 2 hours.
    const auto elapsed = std::min(now, race.EndDateTime) - race.LastOnlineDateTime;
    race.LastOnlineDateTime = std::max(race.LastOnlineDateTime, now);  // the clock may have been set back
    persistentData->Save();
    // Must precede `FinishMap`, since the last stretch can still change the places and with them
    // the prize.
    if (elapsed > TimeSpan()) AddOffline(elapsed);
    // A race that began before the clock was set back would last that much longer.
    const bool startsInFuture = race.StartDateTime > now.AddDays(1);
    if (now >= race.EndDateTime || startsInFuture) FinishMap();
}

void TreasureRaceController::AddOffline(TimeSpan span) {
    Race().TotalOffline += span;
    UpdatePlayersProgress();
}

void TreasureRaceController::HandleArenaCupsChanged(const LobbyEvents::ArenaCupsChanged& event) {
    if (GetStatus() != TreasureRaceStatus::Progress) return;
    // Added in 64 bits, so that the sum can't overflow before it is limited. The rivals don't move
    // here; their wins come with `HandleWinLoseEvent`.
    Race().Player.Score = Engine::ClampToInt(std::int64_t{Race().Player.Score} + event.Diff);
    UpdatePlaces();
}

void TreasureRaceController::HandleWinLoseEvent(const Contexts::Game::GameEvents::WinLoseEvent& event) {
    // Gives the rivals their time before the battle counts, so a win after the end date no longer
    // moves them.
    if (GetStatus() == TreasureRaceStatus::Progress) HandleTime();
    if (GetStatus() != TreasureRaceStatus::Progress) return;  // the race may just have ended
    event.Winner == Contexts::Game::Controllers::PlayerType::LocalPlayer ? HandleWin() : HandleLose();
}

/// Some wins don't move the rivals: the first one after several losses, and every few wins in a row.
void TreasureRaceController::HandleWin() {
    constexpr std::string_view Tag = "[TreasureRace]";
    // A win skipped here doesn't raise `winsInRow`. With both limits at 3, after three losses the
    // first win is skipped, the second and third count, and the fourth is skipped by the other
    // rule.
    if (CheckLoseCountSkipper()) return Trace::Info(Tag, "HandleWin: skipped by CheckLoseCountSkipper");
    ++winsInRow;
    if (CheckWinsInRowSkipper()) return Trace::Info(Tag, "HandleWin: skipped by CheckWinsInRowSkipper");
    ++Race().TotalWins;
    UpdatePlayersProgress();
}

void TreasureRaceController::HandleLose() {
    winsInRow = 0;
    ++Race().LoseCount;
    // Adds no win, but saves the new count and publishes the progress.
    UpdatePlayersProgress();
}

bool TreasureRaceController::CheckLoseCountSkipper() {
    // Wins below the limit leave the count alone, so the losses needn't be in a row: with a limit
    // of 3, loss, win, loss, loss, win skips the last win.
    if (Race().LoseCount < treasureRaceDataProvider->Config().LoseCountSkipper()) return false;
    Race().LoseCount = 0;
    // Saved here, because a skipped win doesn't reach `UpdatePlayersProgress`.
    persistentData->Save();
    return true;
}

bool TreasureRaceController::CheckWinsInRowSkipper() {
    if (winsInRow < treasureRaceDataProvider->Config().WinsInRowSkipper()) return false;
    winsInRow = 0;
    return true;
}

void TreasureRaceController::UpdatePlayersProgress() {
    persistentData->Save();
    if (GetStatus() == TreasureRaceStatus::None) return;
    for (auto& bot : Race().Bots) {
        const auto* config = FindConfig(bot);
        // Rivals that have finished keep their score.
        if (config && !bot.Player.IsFinished) CalcScoreForBot(*config, GetScoreStep(), Race(), bot);
    }
    // Runs after the rivals have moved, because places depend on all scores. It may end the race,
    // so the lines below can run with the status Ended.
    UpdatePlaces();
    TrackRaceProgress();
    EventRouter::Singleton()->PublishNoThrow(TreasureRaceEvents::TreasureRaceProgressChangedEvent());
}

void TreasureRaceController::UpdatePlaces() {
    const auto map = TryGetCurMapConfig();
    if (!map) return;
    const int previousPlace = GetPlayerPlace();
    // Qualified, because the member function of the same name hides the free one.
    TreasureRace::UpdatePlaces(Race(), map->TargetScore());
    persistentData->Save();
    if (const int place = GetPlayerPlace(); place != previousPlace) {
        // A positive `Diff` means falling back: from place 2 to 4 it is 2.
        EventRouter::Singleton()->PublishNoThrow(
            TreasureRaceEvents::TreasureRacePlaceChangedEvent{.Place = place, .Diff = place - previousPlace});
    }
    // Comes last, so that the change of place is published before the change of status.
    if (Race().Player.IsFinished) FinishMap();
}

void TreasureRaceController::MarkAllScoresShown() {
    auto& race = Race();
    race.Player.LastShowedScore = race.Player.Score;
    for (auto& bot : race.Bots) bot.Player.LastShowedScore = bot.Player.Score;
    persistentData->Save();
}

void TreasureRaceController::SetDebugBotNames() {
    for (auto& bot : Race().Bots) bot.Player.PlayerName = bot.BotId;
    persistentData->Save();
}

// Analytics.

Orvex::Analytics::AnalyticsParams TreasureRaceController::GetRaceParams() const {
    using namespace Consts::Param;
    const auto& race = Race();
    const auto finishedBots =
        std::ranges::count_if(race.Bots, [](const BotData& bot) { return bot.Player.IsFinished; });
    return {
        {std::string(Id), race.MapId},
        {std::string(Guid), race.Guid.ToString()},
        {std::string(Score), race.Player.Score},
        {std::string(Place), race.Player.Place},
        {std::string(FinishedBots), finishedBots}};
}

void TreasureRaceController::TrackRace(std::string_view eventName, Orvex::Analytics::AnalyticsParams parameters) const {
    const auto remaining = std::max(TimeSpan(), TryGetRemainingTime().value_or(TimeSpan()));
    parameters.Set(Consts::Param::RemainingSec, static_cast<std::int64_t>(remaining.TotalSeconds()));
    analyticsController->TrackEvent(eventName, std::move(parameters));
}

void TreasureRaceController::TrackRaceProgress() {
    auto params = GetRaceParams();
    // Leaves out repeats, as updates often change nothing. The remaining time is added later, in
    // `TrackRace`; included here, it would make nearly every update look new.
    if (params == sentParams) return;
    sentParams = params;
    TrackRace(Consts::Event::TreasureRace, std::move(params));
}

void TreasureRaceController::TrackRaceFinish() const {
    // Whatever ends the race before the player finishes, be it the date or a cancelled event,
    // counts as an end by time.
    const auto finishType = Race().Player.IsFinished ? Consts::Value::ByWin : Consts::Value::ByTime;
    auto params = GetRaceParams();
    params.Set(Consts::Param::FinishType, finishType);
    TrackRace(Consts::Event::TreasureRaceFinish, std::move(params));
    analyticsController->TrackLiveOpsFinish(Consts::Value::TreasureRace, finishType, Race().Guid);
}

}  // namespace Tessaril::Modules::TreasureRace
