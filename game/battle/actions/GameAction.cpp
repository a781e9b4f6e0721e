#include "game/battle/actions/GameAction.h"

namespace Contexts::Game::Actions {

Engine::Task<> GameAction::FinishAfterAsync(Engine::AnyTask work, Orvex::Outline::EventName event) {
    const auto entry = EntryToken();
    co_await work.Ended();
    if (!entry.IsCancelled()) FireEventOrFinish(event);
}

}  // namespace Contexts::Game::Actions
