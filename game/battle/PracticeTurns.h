#pragma once

#include "engine/objects/Object.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"

namespace Contexts::Game {

/// Lets a player play turn after turn alone: nobody to beat, no clock.
class PracticeTurns final : public Engine::Object {
public:
    Engine::Task<> PlayAsync();

private:
    Engine::Task<> PlayTurnAsync();
    Engine::Task<> TakeDropsAsync();
    static void Cheer();

    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Game
