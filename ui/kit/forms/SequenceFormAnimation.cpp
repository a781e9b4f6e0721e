#include "ui/kit/forms/SequenceFormAnimation.h"

#include <utility>

namespace UI {

Engine::Task<> SequenceFormAnimation::OpenAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    if (!std::exchange(hasReadLook, true)) ReadRestingLook();
    Engine::Sequence opening(this);
    FillOpening(opening);
    co_await opening.Ended(cancellationToken);
}

Engine::Task<> SequenceFormAnimation::CloseAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    Engine::Sequence closing(this);
    FillClosing(closing);
    co_await closing.Ended(cancellationToken);
}

}  // namespace UI
