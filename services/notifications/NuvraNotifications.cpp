/*
 * Turns configured notifications into ones that the publisher's SDK shows, and the SDK's callbacks
 * back into game events. Startup waits for the adapter, registers the object as delegate and
 * creates the channels. Scheduling picks a variant and stores the id and the local date in the
 * payload. When the notification arrives or is clicked, Publish reads that payload and sends the
 * matching event through EventRouter.
 */
#include "services/notifications/NuvraNotifications.h"

#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "engine/values/Format.h"
#include "engine/values/Random.h"
#include "framework/core/Exceptions.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "services/adapters/AdaptersService.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/notifications/NotificationEvents.h"
#include "services/notifications/NotificationService.h"
#include "services/notifications/NuvraNotificationConfigs.h"

#include <string_view>

namespace Orvex::Notifications::Nuvra {

namespace Trace = Core::Logging::Trace;
using Engine::Format;
using Sdk::NuvraNotification;
using Sdk::NuvraNotificationCenter;

namespace {

constexpr std::string_view Tag = "NuvraNotifications";
// MakeNotification writes these keys and Publish reads them, so both must change together.
// Notifications scheduled before a change still carry the old keys.
constexpr auto IdKey = "NotificationId", DateKey = "FireDate";

// Called inside Log::Guard, where the exception ends the setup of one group or channel and the
// loop goes on.
void ThrowIfEmpty(const std::string& text, const std::string& message) {
    if (text.empty()) throw ArgumentException(message + ": null or empty");
}

std::string Read(const NuvraNotification::Texts& payload, const char* key) {
    const auto found = payload.find(key);
    if (found != payload.end()) return found->second;
    Trace::Fatal(Tag, Format("Invalid {0} in DeveloperPayload", key));
    return {};
}

/// Publishes an `Event` for the notification. One that the game didn't schedule has no payload.
template <class Event>
void Publish(std::string_view action, const NuvraNotification& notification) {
    Trace::Debug(Tag, Format("NuvraNotification {0}: {1}", action, notification.Title));
    Event event{.NotificationId = "UNKNOWN", .FireDate = {}};
    if (const auto& payload = notification.DeveloperPayload; !payload.empty()) {
        event.NotificationId = Read(payload, IdKey);
        const auto date = Engine::DateTime::Parse(Read(payload, DateKey));
        // The stored text has no kind, because MakeNotification strips it, so the value is marked
        // as local again here. If parsing fails, FireDate stays empty.
        if (date) event.FireDate = date->value.WithKind(Engine::DateTimeKind::Local);
    }
    EventRouting::EventRouter::Singleton()->PublishNoThrow(event);
}

}  // namespace

Engine::Task<> NuvraNotifications::InitializeAsync(Engine::CancellationToken token) {
    return Initialize(std::string(Tag), [this, token] { return StartAsync(token); });
}

Engine::Task<> NuvraNotifications::StartAsync(Engine::CancellationToken token) {
    using Adapters::Nuvra::NuvraAdapter;
    co_await Adapters::WaitForAdapterAsync(
        std::string(Tag), "NuvraAdapter", Adapters::AdaptersService::Singleton()->GetAdapter<NuvraAdapter>(), token);
    NuvraNotificationCenter::Instance().SetDelegate(Engine::Ref(this));
    CreateChannelsAndGroups();
}

// Groups come before channels because each channel is created with the id of its group. Each entry
// has a guard of its own, so one with an empty id or name is skipped without stopping the others.
void NuvraNotifications::CreateChannelsAndGroups() {
    const auto service = NotificationService::Singleton();
    auto& center = NuvraNotificationCenter::Instance();
    for (const auto& group : service->Groups()) {
        Engine::Log::Guard([&] {
            const auto& id = group->GroupId().Id();
            ThrowIfEmpty(id, "Invalid group ID");
            ThrowIfEmpty(group->GroupName(), Format("Group Id='{0}', Invalid group name", id));
            center.CreateNotificationChannelGroup(id, group->GroupName());
        });
    }
    for (const auto& channel : service->Channels()) {
        Engine::Log::Guard([&] {
            const auto& id = channel->ChannelId().Id();
            ThrowIfEmpty(id, "Invalid channel ID");
            ThrowIfEmpty(channel->ChannelName(), Format("Channel Id='{0}', Invalid channel name", id));
            ThrowIfEmpty(channel->ChannelDescription(), Format("Channel Id='{0}', Invalid channel description", id));
            center.CreateNotificationChannel(
                service->GetChannelGroup(id)->GroupId().Id(), id, channel->ChannelName(),
                channel->ChannelDescription());
        });
    }
}

// Builds the notification inside the guard, so a config of the wrong type is logged and nothing is
// scheduled; the caller gets no exception.
void NuvraNotifications::ScheduleNotification(
    const NotificationConfig& notificationConfig, int notificationIdentifier, Engine::DateTime localFireDate) {
    auto& center = NuvraNotificationCenter::Instance();
    if (!center.IsNuvraNotificationsEnabled()) center.EnableNuvraNotifications();
    center.RequestNotificationsPermissions();
    Engine::Log::Guard(
        [&] { center.Add(MakeNotification(notificationConfig, notificationIdentifier, localFireDate)); });
}

NuvraNotification NuvraNotifications::MakeNotification(
    const NotificationConfig& config, int identifier, Engine::DateTime localFireDate) {
    const auto& variants = config.Variants();
    // The upper bound is exclusive. With two variants Range(0, 3) gives 0, 1 or 2: 0 stands for
    // the config itself, 1 and 2 for variants[0] and variants[1]. Without variants the result is
    // 0.
    const int index = Engine::Random::Shared().Range(0, static_cast<int>(variants.size()) + 1);
    const Engine::Asset& variant = index == 0 ? static_cast<const Engine::Asset&>(config) : *variants[index - 1];
    // Only a run-time check tells whether the chosen asset implements the interface. The error
    // below names the parent config, whichever was chosen.
    const auto* nuvraConfig = dynamic_cast<const INuvraNotificationConfig*>(&variant);
    if (!nuvraConfig) {
        throw ArgumentException(
            "Invalid notification config: " + config.NotificationId().Id() +
            ". Must implement INuvraNotificationConfig.");
    }
    auto appearance = nuvraConfig->GetAppearance();
    // The payload holds the parent's id and the local time without kind, while the SDK gets the
    // time in UTC. At UTC+2, 18:00 local is stored as 18:00 and fires at 16:00 UTC. Only Title and
    // Body are moved out of appearance, as other fields are read below.
    NuvraNotification notification{
        .Identifier = identifier,
        .Title = std::move(appearance.Title),
        .Body = std::move(appearance.Body),
        .DeveloperPayload =
            {{IdKey, config.NotificationId().Id()},
             {DateKey, localFireDate.WithKind(Engine::DateTimeKind::Unspecified).ToString()}},
        .FireDate = Engine::DeviceTime::ToUtc(localFireDate)};
    auto& android = notification.AndroidOptions;
    const auto service = NotificationService::Singleton();
    // Looked up by the parent's id, so all variants of a notification share its channel and group.
    const auto channel = service->GetNotificationChannel(config.NotificationId());
    const auto group = service->GetNotificationGroup(config.NotificationId());
    android.ChannelGroupId = group->GroupId().Id();
    android.ChannelGroupName = group->GroupName();
    android.ChannelId = channel->ChannelId().Id();
    android.ChannelName = channel->ChannelName();
    android.Icon = appearance.Icon;
    android.LargeIcon = appearance.LargeIcon;
    android.CustomView = appearance.Layout;
    // Texts and images belong to the custom view, so they are copied only if there is a layout.
    if (!appearance.Layout.empty()) {
        for (const auto& [key, value] : appearance.Texts) android.CustomViewTexts[key] = value;
        for (const auto& [key, value] : appearance.Images) android.CustomViewImages[key] = value;
    }
    return notification;
}

void NuvraNotifications::ClearNotifications(const std::vector<std::string>& identifiers) {
    NuvraNotificationCenter::Instance().RemovePendingNotifications(identifiers);
}

void NuvraNotifications::OnNuvraNotificationReceived(const NuvraNotification& notification) {
    Publish<NotificationReceivedEvent>("received", notification);
}
void NuvraNotifications::OnNuvraNotificationClicked(const NuvraNotification& notification) {
    Publish<NotificationClickedEvent>("clicked", notification);
}

}  // namespace Orvex::Notifications::Nuvra
