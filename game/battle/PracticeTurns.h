#pragma once

#include "engine/motion/Tweens.h"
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
    void Cheer();

    Engine::Tween joy;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Game
