#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/time/LiveOpsSlot.h"
#include "game/app/IController.h"
#include "game/battle/events/ResultEvents.h"
#include "game/features/race/TreasureRaceConfig.h"
#include "game/features/race/TreasureRacePersistentData.h"
#include "game/features/race/TreasureRaceScreens.h"
#include "game/meta/ArenaEvents.h"
#include "services/analytics/AnalyticsParams.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Contexts::Kernel::Controllers {
class AnalyticsController;
class ArenasController;
class FeaturesController;
class RewardsController;
class TimeController;
}  // namespace Contexts::Kernel::Controllers

namespace Tessaril::Modules::TreasureRace {

class TreasureRaceDataProvider;

/// The race to the treasure, which runs during the live event named after its map. The player's boat moves with the
/// player's cups, the rivals' boats with the player's wins and with time.
///
/// There is no timer: elapsed time, including that while the game was closed, is added on occasions such as entering
/// the lobby or finishing a duel.
class TreasureRaceController final : public Engine::Object,
                                     public ::Controllers::IController,
                                     public ::Controllers::IStartableController,
                                     public ::Controllers::IApplicationFocusController,
                                     public Orvex::IDisposable {
public:
    using Lobby = Engine::Ref<ITreasureRaceLobby>;
    using OptionalSpan = std::optional<Engine::TimeSpan>;

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void OnApplicationFocus(bool) override { HandleTime(); }
    void Dispose() override { disposables.Dispose(); }

    bool IsEnabledFeature() const;
    /// Also `None` while the feature is disabled.
    TreasureRaceStatus GetStatus() const;
    std::optional<Engine::Guid> GetCurrentEventGuid() const;
    /// Null without a race.
    Engine::Ref<const Configs::MapConfig> TryGetCurMapConfig() const;
    /// In UTC.
    std::optional<Engine::DateTime> TryGetEndDateTime() const;
    /// Negative once the time is up.
    OptionalSpan TryGetRemainingTime() const;
    /// Formatted like "2d 05h"; zero when the race is over.
    std::string GetFormattedRemainingTime() const;
    /// The player and all rivals, in order of place.
    std::vector<PlayerData> GetCurrentPlayers() const;
    int GetPlayerPlace() const { return Race().Player.Place; }
    int GetPlayerLastShowedPlace() const { return Race().Player.LastShowedPlace; }
    /// Time until a rival overtakes the player without any further wins; may be negative. Empty if none will, or if the
    /// player isn't among the first three.
    OptionalSpan TryGetTimeSpanPlayerWillBeOvertaken() const;

    /// Records that the player has seen the positions of all boats.
    void MarkAllScoresShown();

    // Shows the race in the lobby, one activity at a time.
    /// Called when the player enters the lobby.
    Engine::Task<> ExecuteActivitiesAsync(Lobby lobby);
    Engine::Task<> HandleLobbyButtonClick(Lobby lobby);

    // Also used by the developers' console.
    void FinishMap();
    void HandleWin();
    void HandleLose();
    void AddOffline(Engine::TimeSpan span);
    void SetDebugBotNames();

private:
    using LiveOpsSlot = Orvex::HorlanLoop::LiveOps::LiveOpsSlot;

    /// The saved record, which may be changed in place. Call `Save` afterwards.
    TreasureRacePersistentData& Race() const { return persistentData->Data(); }
    int GetScoreStep() const;
    const Configs::BotConfig* FindConfig(const BotData& bot) const;

    // Life cycle.
    void CheckLiveOpsStarting();
    void StartMap(const Configs::MapConfig& map, const LiveOpsSlot& slot);
    std::vector<BotData> MakeBots() const;
    void CheckLiveOpsEnding();
    /// Returns the slot of this race's live event; null if it already belongs to a later race.
    const LiveOpsSlot* FindSlot() const;
    void SetStatus(TreasureRaceStatus status);

    // Movement of the boats.
    void HandleTime();
    void HandleArenaCupsChanged(const LobbyEvents::ArenaCupsChanged& event);
    void HandleWinLoseEvent(const Contexts::Game::GameEvents::WinLoseEvent& event);
    bool CheckLoseCountSkipper();
    bool CheckWinsInRowSkipper();
    void UpdatePlayersProgress();
    void UpdatePlaces();

    // In the lobby.
    Engine::Task<> ExecuteAsync(Lobby lobby, bool isRequested);
    Engine::Task<> ExecuteStartActivityAsync(Lobby lobby);
    Engine::Task<> ExecuteEndActivityAsync(Lobby lobby);
    Engine::Task<> AnimateLobbyButton(Lobby lobby);
    Engine::Task<> AnimatePlace(Lobby lobby);
    TreasureRaceTooltip CheckCurrentTooltip();
    Engine::Task<> GrantPrizeAsync();

    Orvex::Analytics::AnalyticsParams GetRaceParams() const;
    void TrackRace(std::string_view eventName, Orvex::Analytics::AnalyticsParams parameters) const;
    void TrackRaceProgress();
    void TrackRaceFinish() const;

    Engine::Ref<TreasureRaceDataProvider> treasureRaceDataProvider;
    Engine::Ref<TreasureRacePersistentDataProvider> persistentData;
    Engine::Ref<Contexts::Kernel::Controllers::TimeController> timeController;
    Engine::Ref<Contexts::Kernel::Controllers::ArenasController> arenasController;
    Engine::Ref<Contexts::Kernel::Controllers::RewardsController> rewardsController;
    Engine::Ref<Contexts::Kernel::Controllers::FeaturesController> featuresController;
    Engine::Ref<Contexts::Kernel::Controllers::AnalyticsController> analyticsController;
    Orvex::Core::CompositeDisposable disposables;

    int winsInRow = 0;
    Orvex::Analytics::AnalyticsParams sentParams;
    Engine::Task<> activity;  // the one running in the lobby
};

}  // namespace Tessaril::Modules::TreasureRace
