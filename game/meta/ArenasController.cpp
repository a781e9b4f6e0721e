#include "game/meta/ArenasController.h"

#include "engine/values/Format.h"
#include "game/app/DataProvidersLocator.h"
#include "game/meta/ArenasDataProvider.h"
#include "game/shared/RandUtils.h"

#include <stdexcept>

namespace Contexts::Kernel::Controllers {

Engine::Task<> ArenasController::InitializeAsync() {
    arenasLibrary = DataProviders::Get<DataProviders::ArenasDataProvider>()->GetLibrary();
    co_return;
}

Engine::Ref<const Configs::ArenaConfig> ArenasController::GetArenaConfig() const {
    if (arenasLibrary->Arenas().empty()) throw std::runtime_error("There is no arena in " + arenasLibrary->Name());
    return arenasLibrary->Arenas().front();
}

void ArenasController::PrepareBattleStart() { curGrid = GetRandomGrid(); }

Engine::Ref<const Configs::GridData> ArenasController::GetRandomGrid() const {
    const auto arena = GetArenaConfig();
    const auto grid = RandUtils::GetRandomItem(arena->GridVariants());
    if (!grid) throw std::runtime_error(Engine::Format("GridVariant not found in {0}", arena->Name()));
    return grid;
}

}  // namespace Contexts::Kernel::Controllers
