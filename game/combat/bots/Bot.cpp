/*
 * Plays a bot's turn as one coroutine: a random pause, the staff if it is ready, then the
 * configured number of drops, each after its own pause. The AI is asked just before each drop, not
 * for the whole turn in advance. Initialize must run first, because it fetches the grid controller
 * and creates the AI that the drops rely on.
 */
#include "game/combat/bots/Bot.h"

#include "engine/frame/Log.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/GridController.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/hand/StacksGeneratorController.h"
#include "game/combat/bots/BotAIData.h"
#include "game/shared/RandUtils.h"

namespace Contexts::Game {

namespace {

Engine::Task<> Think(Engine::CancellationToken token) {
    return Engine::Delay(RandUtils::RangeInclusive(300, 1000), std::move(token));
}

}  // namespace

void Bot::Initialize(const PlayerInitializeArgs& args) {
    Player::Initialize(args);
    gridController = ::Controllers::Get<Controllers::GridController>();
    botAI = args.BotData->Create();
}

Engine::Task<> Bot::LaunchTurn() {
    // Each turn needs a fresh source, because one that DisposeTurn has cancelled stays cancelled.
    // The pauses hold its token, so that is where a cancellation reaches the turn.
    turn = Engine::CancellationSource();
    const auto token = turn.Token();
    co_await Think(token);
    if (StaffComponent()->IsStaffReady()) co_await TryLaunchStaff();
    for (int i = 0; i < commonDataProvider->GetDropsPerTurn(); ++i) {
        co_await Think(token);
        co_await DropStackAsync(i, commonDataProvider->GetDropsPerTurn());
    }
}

Engine::Task<> Bot::DropStackAsync(int index, int dropsPerTurn) {
    // The count includes this drop: with 3 drops per turn, index 0 passes 3 and index 2 passes 1.
    const auto push = botAI->TryGetNextPush(dropsPerTurn - index);
    // Only this drop is skipped. The loop in LaunchTurn goes on and asks the AI again.
    if (!push) {
        Announce(GameEvents::StackPushSkippedEvent());
        co_return;
    }
    const auto& hand = stacksGeneratorController->CurrentStacks();
    const auto slot = hand.find(push->SlotIndex);
    const auto cell = gridController->GetCell(push->Cell);
    if (slot == hand.end() || !cell) {
        Engine::Log::Error(
            Engine::Format("Failed push #{0} from slot {1} to {2}", index, push->SlotIndex, push->Cell.ToString()));
        co_return;
    }
    const auto stack = slot->second;  // copied, because the event removes it
    Announce(GameEvents::GeneratedStackDroppedEvent{push->SlotIndex});
    co_await gridController->PushStackToCell(stack, cell, PushChipsAnimType::ChainShow);
}

void Bot::DisposeTurn() { turn.Cancel(); }

}  // namespace Contexts::Game
