#include "engine/files/FileWriter.h"
#include "engine/frame/Application.h"
#include "engine/frame/DeviceTime.h"
#include "engine/frame/Log.h"
#include "engine/frame/SingleInstance.h"
#include "engine/tasks/Waits.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "services/sdk/DesktopReminder.h"
#include "services/sdk/NuvraNotificationCenter.h"
#include "services/sdk/ReminderEvent.h"

#include <optional>

namespace Sdk {
namespace {

const Orvex::PersistentData::Serialization::JsonDataSerializer Serializer(true);

Engine::Task<> RepeatAsync(std::function<double()> poll, Engine::CancellationToken token) {
    while (true) co_await Engine::RealDelay(poll(), token);
}

/// Notifications on a computer, where nothing can show them while the game is closed. While it runs, the game shows
/// them itself: in its own window if that is in use, otherwise through the desktop.
class DesktopNotifications final : public NuvraNotificationCenter {
public:
    DesktopNotifications() {
        Engine::Log::Guard([this] { Load(); });
        focusSubscription =
            Engine::Application::FocusChanged().Subscribe([this](bool hasFocus) { isWindowFocused = hasFocus; });
        RepeatAsync([this] { return Poll(); }, cancellation.Token()).Forget();
    }
    ~DesktopNotifications() override {
        focusSubscription.Dispose();
        cancellation.Cancel();
    }

    bool IsNuvraNotificationsEnabled() const override { return true; }
    void EnableNuvraNotifications() override {}
    void RequestNotificationsPermissions() override {}
    void CreateNotificationChannelGroup(const std::string&, const std::string&) override {}
    void CreateNotificationChannel(
        const std::string&, const std::string&, const std::string&, const std::string&) override {}
    void SetDelegate(Engine::Ref<INuvraNotificationDelegate> value) override { delegate = value; }

    void Add(const NuvraNotification& notification) override {
        pending.insert_or_assign(std::to_string(notification.Identifier), notification);
        Save();
    }
    void RemovePendingNotifications(const std::vector<std::string>& identifiers) override {
        ShowDue();  // a chest that has just become full clears its reminder in the same second
        std::size_t removed = 0;
        for (const auto& identifier : identifiers) removed += pending.erase(identifier);
        if (removed > 0) Save();
    }

private:
    using Pending = std::map<std::string, NuvraNotification>;  // by identifier

    static std::filesystem::path File() { return Engine::Application::DataFolder() / "Reminders.json"; }

    void Load() {
        const auto saved = Engine::FileWriter::Read(File());
        if (saved) pending = Serializer.Deserialize<Pending>(*saved).value_or(Pending());
        for (const auto& missed : TakeDue()) LogMissed("The game was closed", missed);
    }
    static void LogMissed(const std::string& reason, const NuvraNotification& notification) {
        Orvex::Core::Logging::Trace::Info(
            "DesktopNotifications", reason + " when it had to say \"" + notification.Title + "\"");
    }
    void Save() const { Engine::FileWriter::Write(File(), Serializer.Serialize(pending)); }

    std::vector<NuvraNotification> TakeDue() {
        std::vector<NuvraNotification> due;
        std::erase_if(pending, [&, now = Engine::DeviceTime::UtcNow()](const auto& entry) {
            const bool isDue = entry.second.FireDate <= now;
            if (isDue) due.push_back(entry.second);
            return isDue;
        });
        if (!due.empty()) Save();
        return due;
    }

    /// Handles the desktop's answers and shows what is due. Returns the milliseconds until the next call.
    double Poll() {
        if (desktop) desktop->Update();
        ShowDue();
        return desktop && desktop->IsWaiting() ? 100 : 1000;
    }

    /// Skips notifications that are more than ten minutes late: the computer was asleep, and they may be outdated.
    void ShowDue() {
        const auto cutoff = Engine::DeviceTime::UtcNow().AddMinutes(-10);
        for (const auto& notification : TakeDue()) {
            notification.FireDate < cutoff ? LogMissed("The computer slept", notification) : Show(notification);
        }
    }

    void Show(const NuvraNotification& notification) {
        if (delegate) delegate->OnNuvraNotificationReceived(notification);
        const auto clicked = [notification, target = delegate] {
            Engine::SingleInstance::RequestActivation();
            if (target) target->OnNuvraNotificationClicked(notification);
        };
        const auto showInWindow = [notification, clicked] {
            Orvex::EventRouting::EventRouter::Singleton()->PublishNoThrow(
                ReminderEvent{.Title = notification.Title, .Body = notification.Body, .Clicked = clicked});
        };
        if (isWindowFocused) return showInWindow();
        if (!desktop) desktop.emplace();
        desktop->Show(notification.Title, notification.Body, clicked, showInWindow);
    }

    Pending pending;
    Engine::Ref<INuvraNotificationDelegate> delegate;
    std::optional<DesktopReminder> desktop;  // created for the first notification that it has to show
    bool isWindowFocused = true;
    Engine::Subscription focusSubscription;
    Engine::CancellationSource cancellation;
};

}  // namespace

std::unique_ptr<NuvraNotificationCenter> NuvraNotificationCenter::MakeLocal() {
    return std::make_unique<DesktopNotifications>();
}

}  // namespace Sdk
