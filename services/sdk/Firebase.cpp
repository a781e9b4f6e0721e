/*
 * Stands in for the analytics and crash services on this machine: user ids, properties and events
 * are written to the local journal under "firebase" or "crashlytics".
 */
#include "services/sdk/Firebase.h"

#include "engine/tasks/Waits.h"
#include "services/sdk/Journal.h"

namespace Sdk {
namespace {

// Answers one frame later instead of at once, so callers go through a real wait here too.
Engine::Task<DependencyStatus> FindAvailableAsync() {
    co_await Engine::NextFrame();
    co_return DependencyStatus::Available;
}

class LocalFirebase final : public Firebase {
public:
    Engine::Task<DependencyStatus> CheckAndFixDependenciesAsync() override { return FindAvailableAsync(); }

    void SetUserId(const std::string& id) override { Journal::WriteUserId("firebase", id); }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        Journal::Write("firebase", [&](auto& json) {
            json.Key("property");
            json.Value(name);
            json.Key("value");
            json.Value(value);
        });
    }
    void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) override {
        // Writes the event's name, then its parameters as a nested object in the order given;
        // without parameters the object is empty.
        Journal::Write("firebase", [&](auto& json) {
            json.Key("event");
            json.Value(name);
            json.Key("parameters");
            json.BeginObject();
            for (const auto& parameter : parameters) {
                json.Key(parameter.name);
                // Each value keeps its own type, so a number isn't written as a string.
                std::visit([&](const auto& value) { json.Value(value); }, parameter.value);
            }
            json.EndObject();
        });
    }
};

class LocalCrashlytics final : public Crashlytics {
public:
    void SetUserId(const std::string& id) override { Journal::WriteUserId("crashlytics", id); }
};

}  // namespace

std::unique_ptr<Firebase> Firebase::MakeLocal() { return std::make_unique<LocalFirebase>(); }
std::unique_ptr<Crashlytics> Crashlytics::MakeLocal() { return std::make_unique<LocalCrashlytics>(); }

}  // namespace Sdk
