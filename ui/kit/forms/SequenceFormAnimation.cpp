#include "ui/kit/forms/SequenceFormAnimation.h"

#include <utility>

namespace UI {

Engine::Task<> SequenceFormAnimation::OpenAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    if (!std::exchange(hasReadLook, true)) ReadRestingLook();
    isSeen = true;
    Engine::Sequence opening(this);
    FillOpening(opening);
    isLeaving = false;
    co_await opening.Ended(cancellationToken);
}

Engine::Task<> SequenceFormAnimation::CloseAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    if (!std::exchange(isSeen, false)) co_return;
    Engine::Sequence closing(this);
    FillClosing(closing);
    isLeaving = true;
    co_await closing.Ended(cancellationToken);
    isLeaving = false;
}

}  // namespace UI
