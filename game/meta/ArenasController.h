#pragma once

#include "engine/objects/Object.h"
#include "game/app/IController.h"
#include "game/meta/ArenasLibrary.h"

namespace Contexts::Kernel::Controllers {

/// Knows in which arena the player fights.
class ArenasController final : public Engine::Object, public ::Controllers::IController {
public:
    Engine::Task<> InitializeAsync() override;

    /// Chooses what the coming battle is played on.
    void PrepareBattleStart();
    /// The board that was chosen.
    Engine::Ref<const Configs::GridData> CurGrid() const { return curGrid; }

    /// The arena in play.
    Engine::Ref<const Configs::ArenaConfig> GetArenaConfig() const;

private:
    Engine::Ref<const Configs::GridData> GetRandomGrid() const;

    Engine::Ref<const Configs::ArenasLibrary> arenasLibrary;
    Engine::Ref<const Configs::GridData> curGrid;
};

}  // namespace Contexts::Kernel::Controllers
