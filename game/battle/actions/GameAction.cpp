#include "game/battle/actions/GameAction.h"

namespace Contexts::Game::Actions {

Engine::Task<> GameAction::FinishAfterAsync(Engine::AnyTask task, Orvex::Outline::EventName event) {
    const auto token = EntryToken();
    co_await task.Ended();
    if (!token.IsCancelled()) FireEventOrFinish(event);
}

}  // namespace Contexts::Game::Actions
