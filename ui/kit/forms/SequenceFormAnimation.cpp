#include "ui/kit/forms/SequenceFormAnimation.h"

#include <utility>

namespace UI {

Engine::Task<> SequenceFormAnimation::OpenAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    if (!std::exchange(hasCapturedLook, true)) CaptureInitialLook();
    hasOpened = true;
    Engine::Sequence opening(this);
    AnimateOpening(opening);
    isClosing = false;
    co_await opening.Ended(cancellationToken);
}

Engine::Task<> SequenceFormAnimation::CloseAsync(Engine::CancellationToken cancellationToken) {
    Engine::Tween::Kill(this);
    if (!std::exchange(hasOpened, false)) co_return;
    Engine::Sequence closing(this);
    AnimateClosing(closing);
    isClosing = true;
    co_await closing.Ended(cancellationToken);
    isClosing = false;
}

}  // namespace UI
