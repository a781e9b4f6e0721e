#include "engine/frame/Program.h"

#include "engine/EngineClasses.h"
#include "engine/drawing/Drawing.h"
#include "engine/frame/Application.h"
#include "engine/frame/ApplicationState.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/PlayerLoop.h"
#include "engine/frame/Screen.h"
#include "engine/frame/Time.h"
#include "engine/input/Input.h"
#include "engine/objects/Object.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Loudspeakers.h"
#include "engine/tasks/TaskSteps.h"

#include <chrono>
#include <exception>
#include <ranges>
#include <thread>

namespace Engine {
namespace {

using Clock = std::chrono::steady_clock;

void Try(const std::function<void()>& step) {
    try {
        step();
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

/// Sleeps until the next frame is due, unless the screen itself sets the pace.
void KeepPace(Clock::time_point begin) {
    const int rate = Application::TargetFrameRate();
    if (rate > 0) std::this_thread::sleep_until(begin + std::chrono::nanoseconds(1'000'000'000 / rate));
}

}  // namespace

Program::Program(const ProgramOptions& options) {
    AddEngineClasses();
    if (!options.window) return;
    window = std::make_unique<Window>(options.title, options.size);
    Screen::SetWindowSize(window->PixelSize());
    Drawing::Begin();
    if (Window::HasDisplay()) Loudspeakers::Open();  // where nobody looks, nobody listens
}

void Program::Run() {
    const auto start = Clock::now();
    Time::SetSource([start] { return std::chrono::duration_cast<Time::Point>(Clock::now() - start); });
    auto last = start;
    while (!ApplicationState::Current().quitAsked) {
        const auto begin = Clock::now();
        TakeEvents();
        Time::Advance(begin - last);
        last = begin;
        PlayerLoop::RunFrame();
        if (window) window->Present();
        if (!window || !window->SetsPace()) KeepPace(begin);
    }
}

void Program::TakeEvents() {
    if (!window) return;
    window->TakeEvents();
    Screen::SetWindowSize(window->PixelSize());
}

void Program::Frame(double seconds) {
    TakeEvents();
    Time::Advance(Time::FromMilliseconds(seconds * 1000));
    PlayerLoop::RunFrame();
    if (window) window->Present();
}

Program::~Program() {
    auto& state = ApplicationState::Current();
    Try([] { ChangeFocus(false); });
    state.isQuitting = true;
    state.quitting.CallAll();
    Try(Scenes::UnloadAll);
    Try(EndAllTasks);
    state.lastSave.CallAll();
    Try(MainThread::EndBackgroundWork);
    while (!state.resets.empty()) {
        const auto reset = std::move(state.resets.back());
        state.resets.pop_back();
        Try(reset);
        if (state.resets.empty()) Try(ReleaseGoneObjects);  // the last words of what is freed may bring more to life
    }
    Try(ReleaseGoneObjects);
    if (window) Try(Drawing::End);
    window.reset();
    Input::Reset();
    PlayerLoop::Reset();
    Time::Reset();
    Screen::SetWindowSize(Screen::Reference);
    Screen::SetUnsafeMargins({}, {});
    ApplicationState::Reset();
}

}  // namespace Engine
