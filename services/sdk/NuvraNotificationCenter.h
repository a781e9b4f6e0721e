/*
 * Describes notifications and the service that schedules them. The game fills in a
 * NuvraNotification and passes it to Add; what happens to it afterwards comes back through the
 * delegate, which receives the notification itself. The center is reached through Instance(), like
 * the other services.
 */
#pragma once

#include "engine/objects/Ref.h"
#include "engine/values/DateTime.h"
#include "services/sdk/ReplaceableInstance.h"

#include <map>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Sdk {

struct NuvraNotification {
    using Texts = std::map<std::string, std::string>;
    /// The channel and the look of a notification on phones.
    struct Android {
        // Group and channel are given by both id and name, the same pairs that the two channel
        // methods of the center take.
        std::string ChannelGroupId, ChannelGroupName, ChannelId, ChannelName;
        std::string Icon, LargeIcon;
        std::string CustomView;
        Texts CustomViewTexts, CustomViewImages;  // by the view's placeholders
    };

    int Identifier = 0;
    std::string Title, Body;
    // Free key and value pairs of the game. A key can occur only once.
    Texts DeveloperPayload;
    Engine::DateTime FireDate;  // UTC
    Android AndroidOptions;

    // Lists the members by hand for reflection: a new field stays invisible to it until it is
    // added here. AndroidOptions isn't in the list.
    BOOST_DESCRIBE_CLASS(NuvraNotification, (), (Identifier, Title, Body, DeveloperPayload, FireDate), (), ())
};

class INuvraNotificationDelegate {
public:
    virtual ~INuvraNotificationDelegate() = default;
    virtual void OnNuvraNotificationReceived(const NuvraNotification& notification) = 0;
    virtual void OnNuvraNotificationClicked(const NuvraNotification& notification) = 0;
};

/// The publisher's notification service. The device shows the notifications at their time.
class NuvraNotificationCenter : public ReplaceableInstance<NuvraNotificationCenter> {
public:
    virtual ~NuvraNotificationCenter() = default;
    virtual bool IsNuvraNotificationsEnabled() const = 0;
    virtual void EnableNuvraNotifications() = 0;
    virtual void RequestNotificationsPermissions() = 0;
    virtual void CreateNotificationChannelGroup(const std::string& id, const std::string& name) = 0;
    virtual void CreateNotificationChannel(
        const std::string& groupId, const std::string& id, const std::string& name, const std::string& description) = 0;
    virtual void SetDelegate(Engine::Ref<INuvraNotificationDelegate> delegate) = 0;
    virtual void Add(const NuvraNotification& notification) = 0;
    // Takes identifiers as text, whereas Identifier in the notification is an int.
    virtual void RemovePendingNotifications(const std::vector<std::string>& identifiers) = 0;

    // Called by Instance() when no instance is set. The holder takes its type from the one
    // returned here.
    static std::unique_ptr<NuvraNotificationCenter> MakeLocal();
};

}  // namespace Sdk
