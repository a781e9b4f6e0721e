#include "engine/tasks/Cancellation.h"

#include "engine/tasks/Cancelled.h"

#include <utility>

namespace Engine {

CancellationToken::CancellationToken(Detail::StateRef<Detail::TokenState> state) : state(std::move(state)) {}

bool CancellationToken::IsCancelled() const { return state && state->cancelled; }

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw Cancelled();
}

void CancellationToken::Add(Detail::CancellableWait& wait) const { state->waits.PushBack(wait); }

CancellationSource::CancellationSource() : state(new Detail::TokenState) {}

void CancellationSource::Cancel() {
    state->cancelled = true;
    while (auto* wait = state->waits.PopFront()) wait->OnCancelled();
}

}  // namespace Engine
