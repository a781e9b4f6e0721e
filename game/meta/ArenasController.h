#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/IController.h"
#include "game/meta/ArenasDataProvider.h"
#include "game/meta/ArenasPersistentData.h"

#include <optional>
#include <string>

namespace Contexts::Kernel::Controllers {

/// Knows in which arena the player fights, and chooses rival, board and chest there. Cups, which are counted in the
/// wallet, decide about the arena; it is looked at anew at the start and when the player comes to the lobby.
class ArenasController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using Arena = Engine::Ref<const Configs::ArenaConfig>;
    using BossArena = Engine::Ref<const Configs::BossArenaConfig>;
    using Bot = Engine::Ref<const Configs::BotConfig>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    int GetCupsCount() const;
    int GetBestCupsCount() const { return persistentData->BestCups(); }
    /// Never below what the best arena of the player's life requires.
    void AddCups(int value);
    /// For developers.
    void SetCups(int value);

    // Arenas, by their places in the library.
    int CurArena() const { return persistentData->CurArena(); }
    int CalcArenaIndex(int cups) const;
    int GetRequiredCups(int arenaIndex) const;
    /// The arena in play: a boss's during a fight with it, otherwise the player's. Don't keep it.
    Arena GetArenaConfig() const;
    /// None outside of the list.
    Arena GetArenaConfig(int arenaIndex) const;
    Arena GetPvPArenaConfig() const { return GetArenaConfig(CurArena()); }
    /// The neighbours of an arena, or of the one in play; none at the ends.
    Arena TryGetNextArenaConfig(Arena current = {}) const;
    Arena TryGetPrevArenaConfig(Arena current = {}) const;
    /// Battles since the player came to the arena, and those of them that were rewarded.
    int GetArenaAttepts() const { return persistentData->CurArenaAttempts(); }
    int GetArenaWinAttepts() const { return persistentData->CurArenaWinAttempts(); }

    // The way to the next arena.
    int GetNextArenaRequiredCups() const;
    float GetCupsProgress01() const;
    /// "130/400"
    std::string GetFormattedCupsCount() const;
    std::string GetFormattedArenaIndex(std::optional<int> arenaIndex = {}) const;

    /// Moves the player to the arena that the cups give, up or down.
    void CheckArenaChanged();
    bool NeedAnimateArenaChange() const { return needAnimateArenaChange; }
    /// Shows the lobby's change from the last arena's look to the new one's, if that is still to be seen.
    Engine::Task<> ExecuteActivitiesAsync();

    // The next battle.
    /// Chooses rival and board.
    void PrepareBattleStart();
    Bot CurBot() const { return curBot; }
    Engine::Ref<const Configs::GridData> CurGrid() const { return curGrid; }
    Bot GetRandomBot(const Bot& excluded) const;
    Engine::Ref<const Configs::GridData> GetRandomGrid() const;
    /// What a win brings; null where there are no chests.
    const Configs::ArenaChestInfo* GetRandomWinChest() const;

    // Bosses.
    const std::vector<Engine::Ref<Configs::BossArenaConfig>>& BossArenas() const { return bossArenasLibrary->Arenas(); }
    int CurPVEArenaIndex() const { return pvePersistentData->CurPvEArena(); }
    void SetCurrentBossArena(Configs::CharacterVariant boss);
    /// None, or -1, when there is no such arena.
    BossArena GetBossArenaConfig(int index) const;
    BossArena GetBossArenaConfig(Configs::CharacterVariant boss) const;
    int GetBossArenaIndex(Configs::CharacterVariant boss) const;
    /// As `PrepareBattleStart`, for the boss that was set.
    void PrepareBossFightStart();
    /// How often the boss was beaten.
    int GetBossCharacterGrade(Configs::CharacterVariant boss);
    /// The grade in which the boss fights: beyond the last one it doesn't grow.
    int GetBossFightGrade(Configs::CharacterVariant boss);
    /// How often the boss that was set was beaten.
    int GetBossGradeIndex();
    void IncreaseBossCharacterGrade(Configs::CharacterVariant boss);
    /// For how many phases of the boss the next fight brings only the consolation reward.
    int GetBossReceivedPhasesCount(Configs::CharacterVariant boss);
    void SetBossReceivedPhasesCount(Configs::CharacterVariant boss, int value);

    /// For tests and simulations: this arena is in play from now on.
    void SetDebugConfig(Arena arena) { debugConfig = std::move(arena); }

private:
    void LeaveMissingArena();
    void OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event);
    void OnGameInstalled();
    void OnWinRewardApplied();
    Arena GetNeighbour(Arena current, int step) const;
    int& BossEntry(Engine::OrderedMap<Configs::CharacterVariant, int>& entries, Configs::CharacterVariant boss);

    Engine::Ref<const Configs::ArenasLibrary> arenasLibrary;
    Engine::Ref<const Configs::BossArenasLibrary> bossArenasLibrary;
    Engine::Ref<Persistent::ArenasPersistentDataProvider> persistentData;
    Engine::Ref<Persistent::BossArenasPersistentDataProvider> pvePersistentData;
    Engine::Ref<Orvex::Wallet::WalletManager> wallet;
    Arena debugConfig;
    Orvex::Core::CompositeDisposable disposables;
    bool needAnimateArenaChange = false;
    int prevArenaIndex = -1;
    Bot curBot;
    Engine::Ref<const Configs::GridData> curGrid;
};

}  // namespace Contexts::Kernel::Controllers
