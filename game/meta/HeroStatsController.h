#pragma once

#include "engine/drawing/Sprite.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/IController.h"
#include "game/meta/ArenaConfig.h"
#include "game/meta/HeroLevelPersistentData.h"

#include <optional>
#include <string>

namespace Configs {
class HeroLevelConfig;
class HeroStatsLibrary;
}  // namespace Configs
namespace DataProviders {
class HeroStatsDataProvider;
}

namespace Contexts::Kernel::Controllers {

class AnalyticsController;
class EquipmentController;
class TimeController;

/// The player's hero: name, look, level and health. The level depends on the experience in the wallet, but is updated
/// only in the lobby. Levels count from 0; players see them from 1.
class HeroStatsController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using Level = Engine::Ref<const Configs::HeroLevelConfig>;
    using Arena = Engine::Ref<const Configs::ArenaConfig>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    std::string GetPlayerName() const { return persistentData->PlayerName(); }
    /// Has no effect if the name is blank: the player keeps the old one.
    void SetPlayerName(const std::string& name);
    Configs::CharacterVariant CurCharId() const { return persistentData->CharId(); }
    void SetCharId(Configs::CharacterVariant charId);
    /// Returns null if the character has none.
    Engine::Ref<Engine::Sprite> GetLobbyAvatar() const;

    int CurExp() const;
    void AddExp(int value);
    /// For developers.
    void SetExp(int value);
    int GetRequiredExp(int level) const;
    /// Progress towards the next level, from 0 to 1; 1 at the last level.
    float GetExpProgress01() const;
    /// "75/150", or all experience at the last level.
    std::string GetFormattedExpCount() const;

    int CurLevel() const { return persistentData->Level(); }
    int CalcLevelIndex(int exp) const;
    /// Returns a level, by default the current one; past the end, the last one.
    Level GetHeroLevelConfig(std::optional<int> level = {}) const;
    /// Return the level after or before `current`, by default the player's; null at the ends.
    Level TryGetNextLevelConfig(Level current = {}) const;
    Level TryGetPrevLevelConfig(Level current = {}) const;
    std::string GetLevelNameShort(std::optional<int> level = {}) const;
    std::string GetLevelNameFull(int level) const;
    /// Updates the level from the experience, up or down. Returns whether it changed.
    bool CheckHeroLevelChanged();
    /// The same, but also shows the level-up screen if the level has risen.
    Engine::Task<> CheckHeroLevelChangedAsync();

    /// Includes the bonuses of the worn equipment.
    int CalcMaxHp() const;

    // Duels. Only a limited number of wins per day brings experience.
    bool CanApplyWinRewardExp(const Arena& arena) const;
    /// Returns the experience that the win brought.
    int HandlePvPWin(const Arena& arena);
    void HandlePvPLose(const Arena& arena);
    int TotalPvPWins() const { return persistentData->TotalPvPWins(); }
    int TotalPvPAttemps() const { return persistentData->TotalPvPAttemps(); }

private:
    void OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event);
    Level GetNeighbour(Level current, int step) const;
    /// Whether the last win that brought experience was today.
    bool WasRewardedToday() const;

    Engine::Ref<const Configs::HeroStatsLibrary> library;
    Engine::Ref<Persistent::HeroLevelDataProvider> persistentData;
    Engine::Ref<TimeController> timeController;
    Engine::Ref<EquipmentController> equipmentController;
    Engine::Ref<AnalyticsController> analyticsController;
    Engine::Ref<Orvex::Wallet::WalletManager> wallet;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
