#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "game/meta/BossArenaConfig.h"

#include <boost/describe.hpp>

namespace Tessaril::Modules::Portals {

struct PortalsPersistentData : Orvex::PersistentData::IPersistentData {
    enum class NotificationState { NONE = 0, ACTIVE = 1, DISABLED = 2 };
    struct ArenaData {
        bool IsActive = false;
        NotificationState NotificationState = NotificationState::DISABLED;

        bool HasNotification() const { return IsActive && NotificationState == NotificationState::ACTIVE; }
    };

    Engine::OrderedMap<Configs::CharacterVariant, ArenaData> ArenasStatus;
    bool NewDayNotifyActive = true;
    bool HasPortalAvailableForFirstShow = false;  // true once the portals have been shown
    bool RulesAccepted = false;
};
BOOST_DESCRIBE_STRUCT(PortalsPersistentData::ArenaData, (), (IsActive, NotificationState))
BOOST_DESCRIBE_STRUCT(
    PortalsPersistentData, (), (ArenasStatus, NewDayNotifyActive, HasPortalAvailableForFirstShow, RulesAccepted))

class PortalsDataProvider final : public Orvex::PersistentData::PersistentDataProvider<PortalsPersistentData> {
public:
    using Boss = Configs::CharacterVariant;
    using NotificationState = PortalsPersistentData::NotificationState;

    bool HasPortalNotification(Boss boss);
    bool HasAnyPortalNotification();
    /// Opens or closes a portal. One that is new and open gets a notification.
    void SetArenaActive(const Configs::BossArenaConfig& arena, bool active);
    void SetPortalNotifyState(Boss boss, NotificationState state);
    /// Clears the notification of a portal. Throws if the portal has no saved data.
    void OnShowPortal(Boss boss);
};

}  // namespace Tessaril::Modules::Portals
