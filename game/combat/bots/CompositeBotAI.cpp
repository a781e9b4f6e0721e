/*
 * Asks the chooser for an index at each drop and passes the request to the AI at that place in the
 * list. The constructor rejects an empty list or a missing chooser, so a drop only has to check
 * the index.
 */
#include "game/combat/bots/CompositeBotAI.h"

#include "engine/values/Format.h"
#include "engine/values/TypeName.h"
#include "framework/core/Exceptions.h"
#include "framework/core/Trace.h"

#include <typeinfo>
#include <utility>

namespace Contexts::Game {

namespace Trace = Orvex::Core::Logging::Trace;

CompositeBotAI::CompositeBotAI(List list, std::function<int()> botIndexChooser)
    : list(std::move(list)), botIndexChooser(std::move(botIndexChooser)) {
    // The checks read the members, because the parameters of the same names have already been
    // moved from.
    if (this->list.empty()) throw Orvex::ArgumentException("Count <= 0. Parameter: list");
    if (!this->botIndexChooser) throw Orvex::ArgumentNullException("botIndexChooser");
}

std::optional<BotPush> CompositeBotAI::TryGetNextPush(int pushesRemaining) {
    const int index = botIndexChooser();
    const int count = static_cast<int>(list.size());
    // With two AIs, 0 and 1 are valid; an index of 2 is logged and gives no drop.
    if (index < 0 || index >= count) {
        Trace::Fatal(Engine::Format("Bot AI not found (index: {0}, count: {1})", index, count));
        return std::nullopt;
    }
    auto& chosen = *list[static_cast<std::size_t>(index)];
    Trace::Debug(Engine::Format("CompositeBotAI: use #{0} {1}", index, Engine::TypeName(typeid(chosen))));
    return chosen.TryGetNextPush(pushesRemaining);
}

}  // namespace Contexts::Game
