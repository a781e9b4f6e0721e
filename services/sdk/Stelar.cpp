/*
 * Imitates an analytics service: it steps through the start-up states and writes user ids and
 * events to the journal. Events are recorded in any state, even before InitializeAsync.
 */
#include "services/sdk/Stelar.h"

#include "engine/tasks/Waits.h"
#include "services/sdk/Journal.h"

namespace Sdk {
namespace {

// Takes the pointer by value, so the task keeps the state alive by itself. Initializing lasts
// until the next frame.
Engine::Task<> StartAsync(std::shared_ptr<StelarState> state) {
    *state = StelarState::Initializing;
    co_await Engine::NextFrame();
    *state = StelarState::Initialized;
}

class LocalStelar final : public Stelar {
public:
    Engine::Task<> InitializeAsync() override { return StartAsync(state); }
    StelarState State() const override { return *state; }
    void SetExternalUserId(const std::string& id) override { Journal::WriteUserId("stelar", id); }
    void StartDataCollection() override {}

    void RecordEvent(const CustomEvent& event) override {
        Journal::Write("stelar", [&](auto& json) {
            json.Key("event");
            json.Value(event.name);
            json.Key("parameters");
            json.BeginObject();
            for (const auto& [key, value] : event.parameters) {
                json.Key(key);
                // A parameter without a value keeps its key and is written as null.
                value ? json.Value(*value) : json.Null();
            }
            json.EndObject();
        });
    }

private:
    // Starts as value 0, which is Uninitialized.
    std::shared_ptr<StelarState> state = std::make_shared<StelarState>();  // a test may destroy the service meanwhile
};

}  // namespace

std::unique_ptr<Stelar> Stelar::MakeLocal() { return std::make_unique<LocalStelar>(); }

}  // namespace Sdk
