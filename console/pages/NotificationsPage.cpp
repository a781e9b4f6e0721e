/*
 * Shows which notifications the game has scheduled, and lets a developer schedule or clear them.
 * The main list walks the configured groups, channels and notifications and counts the scheduled
 * entries of each. A click on a notification opens a page with the dates of its entries. The debug
 * page lists the same kind of rows without the grouping and adds a send button. Counts and dates
 * are read while a page is built, so later changes appear on a newly opened page.
 */
#include "console/pages/NotificationsPage.h"

#include "console/icons/PipkinIcons.h"
#include "console/overlays/Popup.h"
#include "console/pages/PageTools.h"
#include "console/shell/PipkinUtility.h"
#include "engine/frame/DeviceTime.h"
#include "engine/values/Format.h"
#include "services/notifications/NotificationService.h"

#include <algorithm>
#include <vector>

namespace Orvex::Notifications {

using namespace PipkinConsole;
using Engine::Format;

namespace {

// Filters a copy, so the service's own list stays whole. The result is empty when nothing is
// scheduled for the id. Each call copies the full list, and `AddChannel` makes one call per
// notification.
std::vector<PersistentData::NotificationData> GetScheduled(const NotificationId& id) {
    auto scheduled = NotificationService::Singleton()->GetScheduledNotifications();
    std::erase_if(scheduled, [&](const auto& each) { return id != each.Id; });
    return scheduled;
}

/// Creates a row that opens a reminder's `NotificationPage`.
New<PreferenceControl> CreateRow(const Engine::Ref<NotificationConfig>& config) {
    // The page is created at the click, so it lists what is scheduled by then. The row is returned
    // as a builder, to which callers add their own summary and action.
    return New<PreferenceControl>().WithTitle(config->NotificationId().Id()).OnClicked([config] {
        Pipkin::Singleton()->PushPage(New<NotificationPage>(*config));
    });
}

// Stays for 10 seconds, where `ShowToast` closes after one.
void ShowLongToast(std::string title) {
    Pipkin::Singleton()->ShowOverlay(New<Toast>().WithTitle(std::move(title)).WithClosureTimeout(10));
}

void ClearAll() {
    NotificationService::Singleton()->ClearAllNotifications();
    ShowLongToast("All notifications cleared.");
}

void AskForClearing() {
    Pipkin::Singleton()->ShowOverlay(New<ConfirmPopup>().WithTitle("Clear all notifications?").OnConfirmed(ClearAll));
}

void ScheduleNotification(const NotificationId& id) {
    // The delay is written out again in the toast's text, so change both together. At 12:00:00
    // this schedules the notification for 12:00:10.
    NotificationService::Singleton()->ScheduleNotification(id, {Engine::DeviceTime::Now().AddSeconds(10)});
    ShowLongToast(Format("Notification scheduled after 10 seconds: {0}", id.Id()));
}

}  // namespace

NotificationsControl::NotificationsControl() {
    LinkToPage<NotificationsPage>(
        *this, "Notifications", "Managing game native notifications", PipkinIcons::IconNotificationsActive);
}

NotificationsPage::NotificationsPage() {
    SetTitle("Notifications");
    // `Fill` reads the service's groups, which have to wait until it is initialised.
    FillWhenReady(
        *this, *NotificationService::Singleton(), "NotificationService is not ready yet.", [this] { Fill(); });
}

void NotificationsPage::Fill() {
    LinkToPage<NotificationsDebugPage>(
        AddControl(New<PreferenceControl>()), "Debug", "", PipkinIcons::IconSendTimeExtension);
    for (const auto& group : NotificationService::Singleton()->Groups()) {
        AddControl(New<TitleControl>().WithText(group->GroupId().Id()).WithTextStyle(TextStyle::Primary));
        // An empty group gets a notice, and the loop below then has nothing to add.
        if (group->Channels().empty()) {
            AddControl(New<LabelControl>().WithText("No channels found.").WithTextStyle(TextStyle::Warning));
        }
        for (const auto& channel : group->Channels()) AddChannel(*channel);
    }
}

// Adds the channel's name in another text style than the group's title, which tells the two levels
// apart in a flat list of controls.
void NotificationsPage::AddChannel(const NotificationChannelConfig& channel) {
    AddControl(New<LabelControl>().WithText(channel.ChannelId().Id()).WithTextStyle(TextStyle::Info));
    if (channel.Notifications().empty()) {
        AddControl(New<LabelControl>().WithText("No notifications found.").WithTextStyle(TextStyle::Warning));
    }
    for (const auto& notification : channel.Notifications()) {
        // Counts scheduled entries, not configured variants. A notification without any still gets
        // its row, with a count of 0.
        const auto count = GetScheduled(notification->NotificationId()).size();
        AddControl(CreateRow(notification).WithSummary(Format("Scheduled notifications: {0}", count)).WithChevron());
    }
}

NotificationPage::NotificationPage(const NotificationConfig& config) {
    SetTitle(config.NotificationId().Id());
    const auto scheduled = GetScheduled(config.NotificationId());
    // Means that nothing is scheduled under this id. The notification itself is still configured.
    if (scheduled.empty()) {
        AddControl(New<LabelControl>().WithText("No notifications found.").WithTextStyle(TextStyle::Warning));
    }
    for (const auto& each : scheduled) {
        // An entry due exactly now counts as past. At 12:00:00, one for 12:00:10 is upcoming,
        // while one for 12:00:00 gets the error style and the crossed icon.
        const bool isUpcoming = each.FireDate > Engine::DeviceTime::Now();
        AddControl(
            New<PreferenceControl>()
                .WithTitle(PipkinUtility::ToText(each.FireDate))
                .WithTitleTextStyle(isUpcoming ? TextStyle::Primary : TextStyle::Error)
                .WithSummary("#" + each.NotificationIdentifier)
                .WithAdaptiveIcon(isUpcoming ? PipkinIcons::IconNotifications : PipkinIcons::IconNotificationsOff));
    }
}

// Reads the service without waiting for it, because the link to this page is added by
// `NotificationsPage::Fill`, which runs once the service is ready.
NotificationsDebugPage::NotificationsDebugPage() {
    SetTitle("Debug");
    AddControl(New<LabelControl>()
                   .WithText("Previous scheduled notifications will be reset.")
                   .WithTextStyle(TextStyle::Warning));
    AddControl(New<ButtonControl>()
                   .WithText("Clear all notifications")
                   .WithButtonStyle(ButtonStyle::Outline)
                   .OnClicked(AskForClearing));
    for (const auto& notification : NotificationService::Singleton()->Notifications()) {
        AddControl(
            CreateRow(notification)
                .WithSummary(Format("Variants: {0}", notification->Variants().size()))
                .WithAction(New<IconButtonControl>().WithAdaptiveIcon(PipkinIcons::IconSend).OnClicked([notification] {
                    ScheduleNotification(notification->NotificationId());
                })));
    }
}

}  // namespace Orvex::Notifications
