#pragma once

#include "engine/assets/Assets.h"
#include "engine/frame/Application.h"
#include "engine/frame/DeviceTime.h"
#include "engine/frame/Program.h"
#include "framework/FrameworkClasses.h"
#include "framework/assets/AssetManager.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataLifeCycle.h"
#include "framework/persistence/PersistentDataManager.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <optional>
#include <string>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex {

/// Runs a program whose services can be started, ended and restarted with their saved records. The device clock stands
/// still unless a test moves it.
class ServicesTest : public testing::Test {
protected:
    ServicesTest() {
        RegisterFrameworkClasses();
        // Other threads, such as the file writer when it logs, must not read a clock that the test changes.
        Engine::DeviceTime::SetSource([this, startTime = clock, mainThread = std::this_thread::get_id()] {
            return std::this_thread::get_id() == mainThread ? clock : startTime;
        });
        Engine::DeviceTime::SetZone([](const Engine::DateTime&) { return Engine::TimeSpan(2, 0, 0); });
        Write("Resources/Orvex/AssetManagementSettings.asset", R"({"type": "AssetManagementSettings"})");
        Write("Resources/Orvex/CoreSettings.asset", R"({"type": "CoreSettings"})");
    }
    ~ServicesTest() override {
        EndProgram();
        Engine::Assets::SetContentFolder({});
        Engine::DeviceTime::SetSource({});
        Engine::DeviceTime::SetZone({});
    }

    void Write(const std::string& path, std::string_view text) { folder.Write(path, text); }
    void WriteConfig(const std::string& name, std::string_view text) {
        Write("Assets/Bundles/Data/Default/" + name + ".asset", text);
    }
    std::filesystem::path RecordFile(const std::string& name) const {
        return folder.path / "saves/PersistentData" / (name + ".json");
    }

    void StartProgram() {
        Engine::Assets::SetContentFolder(content);
        program.emplace(Engine::ProgramOptions{.window = false});
        Engine::Application::SetDataFolder(folder.path / "saves");
        PersistentData::PersistentDataLifeCycle::Register();
        AssetManagement::AssetManager::Singleton()->InitializeAsync().Forget();
        PersistentData::PersistentDataManager::Singleton()->Initialize({}, {}, {});
    }
    void EndProgram() { program.reset(); }
    void Restart() {
        EndProgram();
        StartProgram();
    }

    /// Runs one frame and moves the device clock on with it.
    void Frame(double seconds = 0.02) {
        clock += Engine::TimeSpan::FromSeconds(seconds);
        program->Frame(seconds);
    }

    /// Runs frames until the task has ended; no time passes.
    void Await(Engine::AnyTask task) {
        while (!task.IsEnded()) program->Frame(0);
    }

    template <class Event, class Handler>
    void Subscribe(Handler handler) {
        EventRouting::EventRouter::Singleton()->Subscribe<Event>(std::move(handler));
    }

    Engine::TestFolder folder;
    std::filesystem::path content = folder.path;  // empty for the game's own content
    Engine::DateTime clock{2026, 3, 2, 12, 0, 0, Engine::DateTimeKind::Utc};
    std::optional<Engine::Program> program;
};

}  // namespace Orvex
