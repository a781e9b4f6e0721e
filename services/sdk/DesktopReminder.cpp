#include "services/sdk/DesktopReminder.h"

#include "engine/frame/Log.h"

#include <chrono>
#include <cstdint>
#include <map>
#include <string_view>
#include <utility>

#include <systemd/sd-bus.h>

namespace Sdk {
namespace {

constexpr auto Service = "org.freedesktop.Notifications";  // also the name of its interface
constexpr auto ObjectPath = "/org/freedesktop/Notifications";
constexpr std::chrono::seconds Timeout{3};  // to connect and for replies; the default of 25 is too long for a reminder

struct Reminder {
    std::function<void()> onClick, onFailure;
};

/// Escapes the text, which many notification services read as markup.
std::string Escaped(std::string_view text) {
    std::string escaped;
    for (const char c : text) escaped += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '>' ? "&gt;" : std::string(1, c);
    return escaped;
}

}  // namespace

/// The connection to the notification service. The bus library calls its handlers, which must not throw.
struct DesktopReminder::Connection {
    sd_bus* bus = nullptr;
    std::map<std::uint64_t, Reminder> pendingCalls;  // by the call's cookie, until the service replies with an id
    std::map<std::uint32_t, Reminder> shownReminders;
    const std::chrono::steady_clock::time_point connectDeadline = std::chrono::steady_clock::now() + Timeout;

    ~Connection() { sd_bus_close_unref(bus); }

    static int OnReply(sd_bus_message* reply, void* data, sd_bus_error*) {
        auto& self = *static_cast<Connection*>(data);
        std::uint64_t cookie = 0;
        sd_bus_message_get_reply_cookie(reply, &cookie);
        const auto found = self.pendingCalls.extract(cookie);
        std::uint32_t id = 0;
        if (!found) return 0;
        if (sd_bus_message_is_method_error(reply, nullptr) > 0 || sd_bus_message_read(reply, "u", &id) < 0) {
            Engine::Log::Guard(found.mapped().onFailure);
        } else {
            self.shownReminders[id] = std::move(found.mapped());
        }
        return 0;
    }

    /// The service reports other programs' reminders too; their ids aren't in `shownReminders`.
    static int OnSignal(sd_bus_message* signal, void* data, sd_bus_error*) {
        std::uint32_t id = 0;
        if (sd_bus_message_read(signal, "u", &id) < 0) return 0;
        const auto found = static_cast<Connection*>(data)->shownReminders.extract(id);
        if (found && sd_bus_message_is_signal(signal, nullptr, "ActionInvoked") > 0)
            Engine::Log::Guard(found.mapped().onClick);
        return 0;
    }
};

DesktopReminder::DesktopReminder() : connection(std::make_unique<Connection>()) {
    if (sd_bus_open_user(&connection->bus) < 0) return;  // no desktop: all reminders are refused
    sd_bus_set_method_call_timeout(connection->bus, std::chrono::microseconds(Timeout).count());
    for (const char* name : {"ActionInvoked", "NotificationClosed"}) {
        sd_bus_match_signal_async(
            connection->bus, nullptr, Service, ObjectPath, Service, name, Connection::OnSignal, nullptr,
            connection.get());
    }
}

DesktopReminder::~DesktopReminder() = default;

void DesktopReminder::Show(
    const std::string& title, const std::string& text, std::function<void()> onClick, std::function<void()> onFailure) {
    sd_bus_message* call = nullptr;
    std::uint64_t cookie = 0;
    // Program, id to replace, icon, title, text, actions ("default" is a click on the whole), hints, duration.
    const bool isSent =
        connection->bus &&
        sd_bus_message_new_method_call(connection->bus, &call, Service, ObjectPath, Service, "Notify") >= 0 &&
        sd_bus_message_append(
            call, "susssasa{sv}i", "Tessaril", 0u, "", title.c_str(), Escaped(text).c_str(), 2, "default", "Open", 0,
            -1) >= 0 &&
        sd_bus_call_async(connection->bus, nullptr, call, Connection::OnReply, connection.get(), 0) >= 0 &&
        sd_bus_message_get_cookie(call, &cookie) >= 0;
    sd_bus_message_unref(call);
    if (!isSent) return onFailure();
    connection->pendingCalls[cookie] = {std::move(onClick), std::move(onFailure)};
}

void DesktopReminder::Update() {
    while (connection->bus && sd_bus_process(connection->bus, nullptr) > 0) {
    }
    if (!connection->bus || sd_bus_is_ready(connection->bus) > 0 ||
        std::chrono::steady_clock::now() < connection->connectDeadline)
        return;
    // The connection is lost or was never established; the library itself would wait 90 seconds for that.
    connection->bus = sd_bus_close_unref(connection->bus);
    connection->shownReminders.clear();
    for (const auto& [cookie, reminder] : std::exchange(connection->pendingCalls, {}))
        Engine::Log::Guard(reminder.onFailure);
}

bool DesktopReminder::IsWaiting() const {
    return !connection->pendingCalls.empty() || !connection->shownReminders.empty();
}

}  // namespace Sdk
