#include "game/features/portals/PortalsPersistentData.h"

#include "engine/values/Format.h"

#include <algorithm>
#include <stdexcept>

namespace Tessaril::Modules::Portals {

bool PortalsDataProvider::HasPortalNotification(Boss boss) {
    const auto* portal = Data().ArenasStatus.TryGet(boss);
    return portal && portal->HasNotification();
}

bool PortalsDataProvider::HasAnyPortalNotification() {
    return std::ranges::any_of(Data().ArenasStatus, [](const auto& entry) { return entry.second.HasNotification(); });
}

void PortalsDataProvider::SetArenaActive(const Configs::BossArenaConfig& arena, bool active) {
    auto& portals = Data().ArenasStatus;
    const auto state = active ? NotificationState::ACTIVE : NotificationState::DISABLED;
    const auto [entry, isNew] =
        portals.try_emplace(arena.BossArenaCharacter, PortalsPersistentData::ArenaData{active, state});
    if (!isNew && entry->second.IsActive == active) return;
    entry->second.IsActive = active;
    Save();
}

void PortalsDataProvider::SetPortalNotifyState(Boss boss, NotificationState state) {
    Data().ArenasStatus.try_emplace(boss).first->second.NotificationState = state;
    Save();
}

void PortalsDataProvider::OnShowPortal(Boss boss) {
    auto* portal = Data().ArenasStatus.TryGet(boss);
    if (!portal) throw std::out_of_range(Engine::Format("cant find portal by id {0}", boss));
    portal->NotificationState = NotificationState::DISABLED;
}

}  // namespace Tessaril::Modules::Portals
