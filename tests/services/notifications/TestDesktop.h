/*
 * Starts a dbus-daemon as a child process, learns its address through a pipe and publishes it in
 * DBUS_SESSION_BUS_ADDRESS, where bus clients in this process look for it. The notification
 * service is a separate step, so a test can also try a bus without one. That service runs in the
 * caller's thread and answers while Update is called.
 */
#pragma once

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <string>
#include <vector>

#include <sys/wait.h>
#include <systemd/sd-bus.h>
#include <unistd.h>

namespace Tests {

/// Runs a private session bus during its lifetime, with a notification service that clicks each reminder at once.
class Desktop {
public:
    Desktop() {
        int pipeEnds[2];
        if (pipe(pipeEnds) != 0) return;
        daemon = fork();
        if (daemon == 0) {
            dup2(pipeEnds[1], STDOUT_FILENO);
            close(STDERR_FILENO);  // it prints warnings about limits
            execlp("dbus-daemon", "dbus-daemon", "--session", "--nofork", "--print-address", nullptr);
            // Reached if exec fails; _exit skips the exit handlers copied from the parent.
            _exit(1);
        }
        // While this copy of the write end is open, the read below can't see the end of the pipe
        // and would hang if the daemon doesn't start.
        close(pipeEnds[1]);
        char address[500] = "";
        const auto length = read(pipeEnds[0], address, sizeof address - 1);
        close(pipeEnds[0]);
        // The address ends with a line break, which is cut off: 60 bytes read give 59 characters.
        // The end of the pipe gives 0 and an error -1, and both leave hasBus false.
        if (length > 1) setenv("DBUS_SESSION_BUS_ADDRESS", std::string(address, length - 1).c_str(), 1);
        hasBus = length > 1;
    }
    ~Desktop() {
        sd_bus_flush_close_unref(bus);
        unsetenv("DBUS_SESSION_BUS_ADDRESS");
        // After a failed pipe or fork this is -1, which kill would take for every process it may
        // signal.
        if (daemon <= 0) return;
        kill(daemon, SIGTERM);
        waitpid(daemon, nullptr, 0);
    }
    Desktop(const Desktop&) = delete;
    Desktop& operator=(const Desktop&) = delete;

    bool HasBus() const { return hasBus; }
    void StartService() {
        sd_bus_open_user(&bus);
        sd_bus_add_object(bus, nullptr, "/org/freedesktop/Notifications", OnCall, this);
        sd_bus_request_name(bus, "org.freedesktop.Notifications", 0);
    }
    void Update() {
        while (bus && sd_bus_process(bus, nullptr) > 0) {
        }
    }

    std::vector<std::string> shown;  // "title|body"

private:
    static int OnCall(sd_bus_message* call, void* data, sd_bus_error*) {
        if (!sd_bus_message_is_method_call(call, "org.freedesktop.Notifications", "Notify")) return 0;
        const char *program, *icon, *title, *body;
        unsigned replaced;
        if (sd_bus_message_read(call, "susss", &program, &replaced, &icon, &title, &body) < 0) return -1;
        static_cast<Desktop*>(data)->shown.push_back(std::string(title) + "|" + body);
        constexpr unsigned Number = 7, AnotherPrograms = 99;
        sd_bus_reply_method_return(call, "u", Number);
        // The foreign number goes first: a client that took it for its own reminder would report
        // two clicks instead of one. The reply with 7 precedes both signals, so the client can
        // know its number by then.
        for (const unsigned number : {AnotherPrograms, Number}) {
            sd_bus_emit_signal(
                sd_bus_message_get_bus(call), "/org/freedesktop/Notifications", "org.freedesktop.Notifications",
                "ActionInvoked", "us", number, "default");
        }
        return 1;
    }

    pid_t daemon = -1;
    bool hasBus = false;
    sd_bus* bus = nullptr;
};

}  // namespace Tests
