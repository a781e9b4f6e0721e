/*
 * Plays the sounds of a battle in response to its events. Moving chips starts a detached task that
 * plays one sound per chip with rising pitch, either as the audio config describes or with a
 * built-in pattern. `mergesInChain` links successive moves: each configured flow starts higher
 * than the one before, until a stack is dropped or returned. Delays and the limit on merge sounds
 * use real time, so the game's time scale doesn't affect them.
 */
#include "game/combat/AudioController.h"

#include "engine/frame/Time.h"
#include "engine/tasks/Waits.h"
#include "framework/audio/Melodane.h"
#include "framework/events/EventRouter.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/HandEvents.h"
#include "game/shared/Sounds.h"

#include <algorithm>

namespace Contexts::Game::Controllers {
namespace {

using Orvex::EventRouting::EventRouter;
using Orvex::MelodaneSystem::Melodane;

void Play(Sounds sound) { Melodane::Singleton()->Play(sound); }

Engine::Ref<Engine::AudioSource> PlayChip() { return Melodane::Singleton()->Play(Sounds::ChipsFlow).Source(); }

/// Plays a sound for each chip and raises its pitch a little more each time.
Engine::Task<> PlayFlowAsync(int chips) {
    float pitchOffset = 0;
    for (int i = 0; i < chips; ++i, pitchOffset += 0.05f) {
        // The flow takes about 300 ms however many chips there are: 4 chips are 75 ms apart, with
        // offsets of 0, 0.05, 0.1 and 0.15 added to the pitch of their source.
        co_await Engine::RealDelay(300 / chips);
        if (const auto source = PlayChip()) source->SetPitch(source->Pitch() + pitchOffset);
    }
}

Engine::Task<> PlayConfiguredFlowAsync(Engine::Ref<Audio::ChipsFlowAudioConfig> flow, int chips, int mergesBefore) {
    // Shares out one second among the chips, so the configured delays are seconds for the whole
    // flow. With 5 chips, a `DelayBefore` of 0.1 means 20 ms before each.
    const float toMsPerChip = 1000.0f / static_cast<float>(chips);
    // With a chain pitch of 0.1, an extra pitch of 0.05, a maximum of 1.4 and 3 merges before, the
    // chips sound at 1.3, 1.35, 1.4 and 1.4.
    float pitch = std::min(flow->MaxPitch(), 1 + flow->ChainPitch() * static_cast<float>(mergesBefore));
    for (int i = 0; i < chips; ++i) {
        co_await Engine::RealDelay(flow->DelayBefore() * toMsPerChip);
        if (const auto source = PlayChip()) source->SetPitch(pitch);
        pitch = std::min(flow->MaxPitch(), pitch + flow->ExtraPitch());
        co_await Engine::RealDelay(flow->DelayAfter() * toMsPerChip);
    }
}

}  // namespace

Engine::Task<> AudioController::InitializeAsync() {
    // If this is null, `OnChipsMoved` falls back to the built-in pattern.
    chipsFlow = Melodane::Singleton()->GetAudioConfig(Sounds::ChipsFlow).As<Audio::ChipsFlowAudioConfig>();

    auto& events = *EventRouter::Singleton();
    const auto onTake = [](AudioController&) { Play(Sounds::ChipsTake); };
    // Serves drops and returned stacks alike; both end the chain, so the next flow starts at the
    // base pitch.
    const auto onDrop = [](AudioController& audio) {
        audio.mergesInChain = 0;
        Play(Sounds::ChipsDrop);
    };
    events.Subscribe<GameEvents::StackDragStartedEvent>(this, onTake, disposables);
    events.Subscribe<GameEvents::GeneratedStackRevertEvent>(this, onDrop, disposables);
    events.Subscribe<GameEvents::GeneratedStackDroppedEvent>(this, onDrop, disposables);
    events.Subscribe<GameEvents::AbilityChipsCollectedEvent>(this, &AudioController::OnChipsCollected, disposables);
    events.Subscribe<GameEvents::WinLoseEvent>(this, &AudioController::OnBattleEnded, disposables);
    events.Subscribe<GameEvents::MoveChipsEvent>(this, &AudioController::OnChipsMoved, disposables);
    co_return;
}

void AudioController::OnChipsCollected() {
    const double now = Engine::Time::RealSinceStart();
    // Limits the merge sound to one per second. After one at 10.0, a call at 10.4 is silent, and
    // so is one at exactly 11.0.
    if (nextMergeSound >= now) return;
    nextMergeSound = now + 1;
    Play(Sounds::ChipsMerge);
}

void AudioController::OnChipsMoved(const GameEvents::MoveChipsEvent& move) {
    // Leaves before the chain is counted up and before the flow divides by the number of chips.
    if (move.FromChipsCount <= 0) return;
    const int chips = move.FromChipsCount;
    // The counter is passed before it goes up, so the first move after a drop gets 0. It advances
    // just for configured flows.
    auto sounds = chipsFlow ? PlayConfiguredFlowAsync(chipsFlow, chips, mergesInChain++) : PlayFlowAsync(chips);
    sounds.Forget();
}

void AudioController::OnBattleEnded(const GameEvents::WinLoseEvent& result) {
    // Any winner other than the local player counts as a defeat.
    Play(result.Winner == PlayerType::LocalPlayer ? Sounds::AreaWin : Sounds::AreaDefeat);
}

}  // namespace Contexts::Game::Controllers
