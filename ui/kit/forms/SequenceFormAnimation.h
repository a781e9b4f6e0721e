#pragma once

#include "engine/motion/Sequence.h"
#include "framework/forms/FormAnimation.h"

namespace UI {

/// A form animation that is one sequence of tweens each way. Whoever turns round stops the other way first; a form that
/// is switched off meanwhile shows the end. One that closes before it was seen, since it has nothing to show, is gone
/// at once.
class SequenceFormAnimation : public Orvex::FormManagement::FormAnimation {
protected:
    virtual void FillOpening(Engine::Sequence& opening) = 0;
    virtual void FillClosing(Engine::Sequence& closing) = 0;
    /// Once, before the first opening, while everything looks as its file says.
    virtual void ReadRestingLook() {}
    /// Whether it is opened again while it still fades away.
    bool ComesBack() const { return isLeaving; }

    Engine::Task<> OpenAsync(Engine::CancellationToken cancellationToken) final;
    Engine::Task<> CloseAsync(Engine::CancellationToken cancellationToken) final;
    void OnDisabled() override { Engine::Tween::Complete(this); }

private:
    bool hasReadLook = false;
    bool isSeen = false;
    bool isLeaving = false;

    BOOST_DESCRIBE_CLASS(SequenceFormAnimation, (Orvex::FormManagement::FormAnimation), (), (), ())
};

}  // namespace UI
