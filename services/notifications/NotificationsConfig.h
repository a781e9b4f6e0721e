#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"
#include "engine/words/LocalizedString.h"
#include "services/notifications/NotificationIds.h"
#include "services/notifications/NotificationTrigger.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Notifications {

/// An alternative text for a notification.
class NotificationVariantConfig : public Engine::Asset {
public:
    std::string Title() const { return title.GetText(); }
    std::string Body() const { return body.GetText(); }

private:
    Engine::LocalizedString title;
    Engine::LocalizedString body;

    BOOST_DESCRIBE_CLASS(NotificationVariantConfig, (Engine::Asset), (), (), (title, body))
};

class NotificationConfig : public Engine::Asset {
public:
    const Notifications::NotificationId& NotificationId() const { return notificationId; }
    std::string Title() const { return title.GetText(); }
    std::string Body() const { return body.GetText(); }
    const std::vector<Engine::Ref<NotificationVariantConfig>>& Variants() const { return variants; }

private:
    Notifications::NotificationId notificationId;
    Engine::LocalizedString title;
    Engine::LocalizedString body;
    std::vector<Engine::Ref<NotificationVariantConfig>> variants;

    BOOST_DESCRIBE_CLASS(NotificationConfig, (Engine::Asset), (), (), (notificationId, title, body, variants))
};

/// A category of notifications, which players can switch off in their device's settings.
class NotificationChannelConfig final : public Engine::Asset {
public:
    const NotificationChannelId& ChannelId() const { return channelId; }
    std::string ChannelName() const { return channelName.GetText(); }
    std::string ChannelDescription() const { return channelDescription.GetText(); }
    const std::vector<Engine::Ref<NotificationConfig>>& Notifications() const { return notifications; }

private:
    NotificationChannelId channelId;
    Engine::LocalizedString channelName;
    Engine::LocalizedString channelDescription;
    std::vector<Engine::Ref<NotificationConfig>> notifications;

    BOOST_DESCRIBE_CLASS(
        NotificationChannelConfig, (Engine::Asset), (), (), (channelId, channelName, channelDescription, notifications))
};

class NotificationGroupConfig final : public Engine::Asset {
public:
    const NotificationGroupId& GroupId() const { return groupId; }
    std::string GroupName() const { return groupName.GetText(); }
    const std::vector<Engine::Ref<NotificationChannelConfig>>& Channels() const { return channels; }

private:
    NotificationGroupId groupId;
    Engine::LocalizedString groupName;
    std::vector<Engine::Ref<NotificationChannelConfig>> channels;

    BOOST_DESCRIBE_CLASS(NotificationGroupConfig, (Engine::Asset), (), (), (groupId, groupName, channels))
};

class NotificationsConfig final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<NotificationGroupConfig>>& Groups() const { return groups; }
    const std::vector<Engine::Ref<NotificationTrigger>>& Triggers() const { return triggers; }

private:
    std::vector<Engine::Ref<NotificationGroupConfig>> groups;
    std::vector<Engine::Ref<NotificationTrigger>> triggers;

    BOOST_DESCRIBE_CLASS(NotificationsConfig, (Engine::Asset), (), (), (groups, triggers))
};

}  // namespace Orvex::Notifications
