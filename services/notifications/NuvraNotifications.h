/*
 * One object plays three parts: a service that starts once its adapter is ready, the game's
 * platform for scheduling, and the receiver of the SDK's callbacks. InitializeAsync has to finish
 * before anything is scheduled, since it creates the channels that notifications name.
 */
#pragma once

#include "framework/core/InitializableInstance.h"
#include "services/notifications/INotificationPlatform.h"
#include "services/sdk/NuvraNotificationCenter.h"

namespace Orvex::Notifications::Nuvra {

/// Shows notifications through the publisher's services. Of several variants, one is picked at random.
class NuvraNotifications final : public Core::InitializableInstance,
                                 public INotificationPlatform,
                                 public Sdk::INuvraNotificationDelegate {
public:
    Engine::Task<> InitializeAsync(Engine::CancellationToken token = {}) override;
    void ScheduleNotification(
        const NotificationConfig& notificationConfig, int notificationIdentifier,
        Engine::DateTime localFireDate) override;
    void ClearNotifications(const std::vector<std::string>& identifiers) override;

    void OnNuvraNotificationReceived(const Sdk::NuvraNotification& notification) override;
    void OnNuvraNotificationClicked(const Sdk::NuvraNotification& notification) override;

private:
    Engine::Task<> StartAsync(Engine::CancellationToken token);
    // Works on the groups and channels of NotificationService and needs no state of this object.
    static void CreateChannelsAndGroups();
    // Throws if the picked config doesn't implement INuvraNotificationConfig; ScheduleNotification
    // guards the call.
    Sdk::NuvraNotification MakeNotification(
        const NotificationConfig& config, int identifier, Engine::DateTime localFireDate);
};

}  // namespace Orvex::Notifications::Nuvra
