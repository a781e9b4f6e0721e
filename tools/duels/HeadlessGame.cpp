#include "tools/duels/HeadlessGame.h"

#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "engine/frame/MainThread.h"
#include "engine/frame/Time.h"
#include "engine/scene/Scene.h"
#include "engine/values/Random.h"
#include "framework/events/EventRouter.h"
#include "framework/kernel/KernelApplication.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/meta/rewards/ChestsController.h"
#include "start/Start.h"

#include <cstdio>
#include <stdexcept>

using namespace Contexts::Game::GameEvents;
using Orvex::Kernel::KernelApplication;

void Tally::Add(const Battle& battle) {
    ++fought;
    won += battle.isWon;
    rounds += battle.rounds;
    minutes += battle.minutes;
}

HeadlessGame::HeadlessGame(unsigned seed) : program({.window = false}) {
    Engine::Application::SetDataFolder(player.folder);
    listener = Engine::Log::AddListener([this](const Engine::LogEntry& entry) {
        const bool isStalled = entry.text.find("failed with timeout") != std::string::npos;  // a cast that never hit
        if (entry.kind == Engine::LogKind::Message && !isStalled) return;
        if (problemCount++ < 10) std::fprintf(stderr, "%s\n", entry.text.c_str());
    });
    Engine::Log::SetTerminalOutput(false);
    Tessaril::Start();
    RunUntil([] { return KernelApplication::IsInitialized(); });
    Engine::Random::Shared().Seed(seed);
}

HeadlessGame::~HeadlessGame() { Engine::Log::RemoveListener(listener); }

void HeadlessGame::RunUntil(const std::function<bool()>& isOver) {
    constexpr int MaxFrames = 200000;
    constexpr double FrameTime = 1 / 30.0;
    for (int frame = 0; !isOver(); ++frame) {
        if (frame == MaxFrames) throw std::runtime_error("A duel didn't come to its end");
        program.Frame(FrameTime);
        Engine::MainThread::FinishBackgroundWork();
    }
}

Battle HeadlessGame::Fight(const std::string& scene, const std::function<void()>& onEnd) {
    Battle battle;
    bool isDecided = false, hasEnded = false;
    Orvex::Core::CompositeDisposable disposables;
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    Subscribe<TurnChangedEvent>(router, [&](const auto&) { battle.rounds += 0.5; }, disposables);
    Subscribe<WinLoseEvent>(router, [&](const auto&) { isDecided = true; }, disposables);
    Subscribe<GameEndedEvent>(
        router,
        [&](const GameEndedEvent& event) {
            battle.isWon = event.Winner == Contexts::Game::Controllers::PlayerType::LocalPlayer;
            if (onEnd) onEnd();
            hasEnded = true;
        },
        disposables);
    const auto startTime = Engine::Time::Now();
    KernelApplication::Singleton()->LoadSceneContextAsync(scene).Forget();
    RunUntil([&] {
        if (isDecided && !hasEnded) {  // nobody is there to confirm the result screens
            router.Publish(WinLoseConfirmedEvent());
            router.Publish(ResultsConfirmedEvent());
        }
        return hasEnded;
    });
    battle.minutes = Engine::Time::Seconds(Engine::Time::Now() - startTime) / 60;
    RunUntil([] {
        const auto context = KernelApplication::CurrentContext();
        return context && context->GetGameObject().GetScene()->Name() == "Lobby";
    });
    // Nor is anybody there to see the chest fly to its slot.
    const auto chests = ::Controllers::Get<Contexts::Kernel::Controllers::ChestsController>();
    if (chests->ChestToAnimateIndex() >= 0) chests->ChestIsAnimated(chests->ChestToAnimateIndex());
    chests->UnregisterFlyingChest();
    return battle;
}
