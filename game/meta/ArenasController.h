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

/// Keeps track of the player's arena, and chooses the rival, board and chest of each battle. The arena depends on the
/// cups in the wallet; it is updated at the start and when the player enters the lobby.
class ArenasController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using Arena = Engine::Ref<const Configs::ArenaConfig>;
    using BossArena = Engine::Ref<const Configs::BossArenaConfig>;
    using Bot = Engine::Ref<const Configs::BotConfig>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    int GetCupsCount() const;
    int GetBestCupsCount() const { return persistentData->BestCups(); }
    /// Adds cups (or takes them, if negative) but never drops below what the player's best arena requires.
    void AddCups(int value);
    /// Sets the cups without that limit, for developers' tools.
    void SetCups(int value);

    // Arenas, by their index in the library.
    int CurArena() const { return persistentData->CurArena(); }
    int CalcArenaIndex(int cups) const;
    int GetRequiredCups(int arenaIndex) const;
    /// Returns the arena in play: the boss's during a boss fight, otherwise the player's. Don't store it: it changes.
    Arena GetArenaConfig() const;
    /// Returns null if the index is out of range.
    Arena GetArenaConfig(int arenaIndex) const;
    Arena GetPvPArenaConfig() const { return GetArenaConfig(CurArena()); }
    /// Return the arena after or before `current`, by default the one in play; null at the ends.
    Arena TryGetNextArenaConfig(Arena current = {}) const;
    Arena TryGetPrevArenaConfig(Arena current = {}) const;
    /// Battles since the player entered the arena, and how many of them were rewarded.
    int GetArenaAttepts() const { return persistentData->CurArenaAttempts(); }
    int GetArenaWinAttepts() const { return persistentData->CurArenaWinAttempts(); }

    // Progress towards the next arena.
    int GetNextArenaRequiredCups() const;
    float GetCupsProgress01() const;
    /// "130/400"
    std::string GetFormattedCupsCount() const;
    std::string GetFormattedArenaIndex(std::optional<int> arenaIndex = {}) const;

    /// Moves the player up or down to the arena that matches the cups.
    void CheckArenaChanged();
    bool NeedAnimateArenaChange() const { return needAnimateArenaChange; }
    /// Plays the lobby's transition to the new arena's look, if it hasn't been shown yet.
    Engine::Task<> ExecuteActivitiesAsync();

    // The next battle.
    /// Chooses a random rival and board.
    void PrepareBattleStart();
    Bot CurBot() const { return curBot; }
    Engine::Ref<const Configs::GridData> CurGrid() const { return curGrid; }
    Bot GetRandomBot(const Bot& excluded) const;
    Engine::Ref<const Configs::GridData> GetRandomGrid() const;
    /// Returns a random chest for a win, or null if the arena has none.
    const Configs::ArenaChestInfo* GetRandomWinChest() const;

    // Bosses.
    const std::vector<Engine::Ref<Configs::BossArenaConfig>>& BossArenas() const { return bossArenasLibrary->Arenas(); }
    int CurPVEArenaIndex() const { return pvePersistentData->CurPvEArena(); }
    void SetCurrentBossArena(Configs::CharacterVariant boss);
    /// Null, or -1, if there is no such arena.
    BossArena GetBossArenaConfig(int index) const;
    BossArena GetBossArenaConfig(Configs::CharacterVariant boss) const;
    int GetBossArenaIndex(Configs::CharacterVariant boss) const;
    /// Like `PrepareBattleStart`, for the boss chosen by `SetCurrentBossArena`.
    void PrepareBossFightStart();
    /// How often the boss was beaten.
    int GetBossCharacterGrade(Configs::CharacterVariant boss);
    /// The grade at which the boss fights: its number of defeats, up to its last grade.
    int GetBossFightGrade(Configs::CharacterVariant boss);
    /// How often the current boss was beaten.
    int GetBossGradeIndex();
    void IncreaseBossCharacterGrade(Configs::CharacterVariant boss);
    /// For how many of the boss's phases the next fight pays only the consolation reward.
    int GetBossReceivedPhasesCount(Configs::CharacterVariant boss);
    void SetBossReceivedPhasesCount(Configs::CharacterVariant boss, int value);

    /// Puts this arena in play, for tests and simulations; null ends that.
    void SetDebugConfig(Arena arena) { debugConfig = std::move(arena); }

private:
    void ClampCurArena();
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
