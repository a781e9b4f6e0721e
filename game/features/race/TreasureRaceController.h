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

/// The race to the treasure. It is on while the live event called like its map is. The player's cups move the player's
/// boat; wins and time move the rivals'.
///
/// Nothing ticks: time is caught up with when somebody looks, also what has passed while the game was closed.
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
    /// `None` also while the feature is shut.
    TreasureRaceStatus GetStatus() const;
    std::optional<Engine::Guid> GetCurrentEventGuid() const;
    /// None without a race.
    Engine::Ref<const Configs::MapConfig> TryGetCurMapConfig() const;
    /// In universal time.
    std::optional<Engine::DateTime> TryGetEndDateTime() const;
    /// Negative once its time is over.
    OptionalSpan TryGetRemainingTime() const;
    /// "2d 05h", and zero when the race is over.
    std::string GetFormattedRemainingTime() const;
    /// Everybody, the first ahead.
    std::vector<PlayerData> GetCurrentPlayers() const;
    int GetPlayerPlace() const { return Race().Player.Place; }
    int GetPlayerLastShowedPlace() const { return Race().Player.LastShowedPlace; }
    /// When time alone will cost a player who is among the first three that place; it may be over. None if it won't.
    OptionalSpan TryGetTimeSpanPlayerWillBeOvertaken() const;

    /// The player has seen where all boats are.
    void MarkAllScoresShown();

    // What the race has to say in the lobby; one thing at a time.
    /// When the player comes there.
    Engine::Task<> ExecuteActivitiesAsync(Lobby lobby);
    Engine::Task<> HandleLobbyButtonClick(Lobby lobby);

    // For developers, too.
    void FinishMap();
    void HandleWin();
    void HandleLose();
    void AddOffline(Engine::TimeSpan span);
    void SetDebugBotNames();

private:
    using LiveOpsSlot = Orvex::HorlanLoop::LiveOps::LiveOpsSlot;

    /// To be changed in place, with a `Save` afterwards.
    TreasureRacePersistentData& Race() const { return persistentData->Data(); }
    int GetScoreStep() const;
    const Configs::BotConfig* FindConfig(const BotData& bot) const;

    // From the beginning to the end.
    void CheckLiveOpsStarting();
    void StartMap(const Configs::MapConfig& map, const LiveOpsSlot& slot);
    std::vector<BotData> MakeBots() const;
    void CheckLiveOpsEnding();
    /// Its live event, as long as that is this race's and not a later one's; null otherwise.
    const LiveOpsSlot* FindSlot() const;
    void SetStatus(TreasureRaceStatus status);

    // What moves the boats.
    void HandleTime();
    void HandleArenaCupsChanged(const LobbyEvents::ArenaCupsChanged& event);
    void HandleWinLoseEvent(const Contexts::Game::GameEvents::WinLoseEvent& event);
    bool CheckLoseCountSkipper();
    bool CheckWinsInRowSkipper();
    void UpdatePlayersProgress();
    void UpdatePlaces();

    // In the lobby.
    Engine::Task<> ExecuteAsync(Lobby lobby, bool isAsked);
    Engine::Task<> ExecuteStartActivityAsync(Lobby lobby);
    Engine::Task<> ExecuteEndActivityAsync(Lobby lobby);
    Engine::Task<> AnimateLobbyButton(Lobby lobby);
    Engine::Task<> AnimatePlace(Lobby lobby);
    TreasureRaceTooltip CheckCurrentTooltip();
    Engine::Task<> PayPlaceAsync();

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
    Engine::Task<> activity;  // what the lobby is being shown
};

}  // namespace Tessaril::Modules::TreasureRace
