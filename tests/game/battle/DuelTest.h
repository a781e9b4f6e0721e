#pragma once

#include "engine/drawing/Camera.h"
#include "engine/values/Random.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/GridController.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/events/ResultEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/battle/hand/StackView.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/meta/ArenasController.h"
#include "tests/game/WholeGameTest.h"
#include "tools/Autopilot.h"

#include <algorithm>
#include <string>

namespace Contexts::Game {

/// Plays duels in the whole game, by pointer or automatically.
class DuelTest : public Tessaril::WholeGameTest {
protected:
    void BeginDuel(unsigned seed) {
        Engine::Random::Shared().Seed(seed);
        Orvex::Kernel::KernelApplication::Singleton()->LoadSceneContextAsync("Game").Forget();
        WaitForContext("Game");
        game = ::Controllers::Get<Controllers::GameController>();
    }
    /// Runs frames until the duel is won, for half an hour of game time at most.
    void PlayOut() {
        constexpr double MaxSeconds = 1800;
        for (double time = 0; time < MaxSeconds && game->Winner() == Controllers::PlayerType::None; time += Step) {
            program->Frame(Step);
        }
    }
    static Orvex::Outline::StateMachine& Turns() { return *::Controllers::Get<Controllers::GameController>()->Turns(); }
    static std::string Stage() { return Turns().CurrentState()->Id(); }
    void WaitForTurn(Controllers::PlayerType player) {
        for (int i = 0; i < 1000 && !(game->CurrentTurn() == player && Stage() == "TurnProccessing"); ++i) {
            program->Frame(Step);
        }
        ASSERT_EQ(game->CurrentTurn(), player);
    }
    /// Ends the move as if its time had run out.
    static void EndMove() { Publish(GameEvents::TurnTimerOverEvent()); }
    static void DropAnywhere(const Controllers::StackInfo& stack) {
        const auto grid = ::Controllers::Get<Controllers::GridController>();
        grid->TryPlaceStack(grid->GetFreeCells().front()->GetTransform().Position(), stack);
    }

    // Pointer input on the board and the hand.
    static glm::vec2 ToScreenPoint(glm::vec3 worldPosition) {
        return Engine::Camera::Main()->WorldToScreenPoint(worldPosition);
    }
    static glm::vec2 ToScreenPoint(const CellPosition& position) {
        return ToScreenPoint(::Controllers::Get<Controllers::GridController>()->CellToWorld(position));
    }
    /// The stack in a slot of the hand; null if the slot is empty.
    static Engine::Ref<StackView> ViewOf(int slot) {
        for (const auto& scene : Engine::Scenes::Loaded()) {
            for (const auto& root : scene->Roots()) {
                for (const auto& view : root->GetComponentsInChildren<StackView>()) {
                    if (view->SlotIndex() == slot) return view;
                }
            }
        }
        return {};
    }
    /// Drags the slot's stack to a point and holds it there.
    static void Drag(int slot, glm::vec2 to) {
        const auto from = ToScreenPoint(ViewOf(slot)->GetTransform().Position() + glm::vec3(0, 0.3f, 0));
        Engine::TestPointer::Press(from);
        for (const float progress : {0.2f, 0.6f, 1.0f}) Engine::TestPointer::Move(glm::mix(from, to, progress));
    }
    static void Drop(int slot, glm::vec2 to) {
        Drag(slot, to);
        Engine::TestPointer::Release(to);
    }

    template <class Event, class Handler>
    void Listen(Handler handler) {
        Orvex::EventRouting::Subscribe<Event>(
            *Orvex::EventRouting::EventRouter::Singleton(), [handler](const Event& event) { handler(event); },
            disposables);
    }
    template <class Event>
    static void Publish(const Event& event) {
        Orvex::EventRouting::EventRouter::Singleton()->Publish(event);
    }

    static constexpr double Step = 1 / 30.0;
    Engine::Ref<Controllers::GameController> game;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Game
