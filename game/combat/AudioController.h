#pragma once

#include "engine/objects/Object.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/battle/events/GridEvents.h"
#include "game/battle/events/ResultEvents.h"
#include "game/combat/ChipsFlowAudioConfig.h"

namespace Contexts::Game::Controllers {

/// Plays the sounds of a battle.
class AudioController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

private:
    void OnChipsCollected();
    void OnChipsMoved(const GameEvents::MoveChipsEvent& move);
    static void OnBattleEnded(const GameEvents::WinLoseEvent& result);

    double nextMergeSound = 0;  // in real time; limits the sound to one per second
    Engine::Ref<Audio::ChipsFlowAudioConfig> chipsFlow;
    int mergesInChain = 0;  // since the last drop
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Game::Controllers
