#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace Orvex::FormManagement {

class FormAnimator;

enum class FormAnimationState { Idle = 0, Opening = 1, Closing = 2 };
BOOST_DESCRIBE_ENUM(FormAnimationState, Idle, Opening, Closing)

/// An animation that plays when a form, or a part of it, opens and closes. It belongs to the nearest `FormAnimator`
/// above.
class FormAnimation : public Engine::Component {
public:
    FormAnimationState State() const { return state; }

protected:
    // The token is cancelled when the form is closed while opening, or vice versa. Both should end soon after that.
    virtual Engine::Task<> OpenAsync(Engine::CancellationToken cancellationToken) = 0;
    virtual Engine::Task<> CloseAsync(Engine::CancellationToken cancellationToken) = 0;

    void OnCreated() override;
    void OnDestroyed() override { UnregisterInternal(); }
    void OnParentChanged() override;

private:
    friend class FormAnimator;

    bool RegisterInternal();
    bool UnregisterInternal();
    Engine::Task<> OpenInternalInternalAsync(Engine::CancellationToken cancellationToken);
    Engine::Task<> CloseInternalInternalAsync(Engine::CancellationToken cancellationToken);

    Engine::Ref<FormAnimator> animator;
    Engine::Ref<Engine::GameObject> cachedParent;
    bool isAwaked = false;
    FormAnimationState state = FormAnimationState::Idle;

    BOOST_DESCRIBE_CLASS(FormAnimation, (Engine::Component), (), (), ())
};

}  // namespace Orvex::FormManagement
