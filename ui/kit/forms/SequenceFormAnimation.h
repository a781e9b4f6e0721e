#pragma once

#include "engine/motion/Sequence.h"
#include "framework/forms/FormAnimation.h"

namespace UI {

/// A form animation with one tween sequence for opening and one for closing. Starting one stops the other; deactivating
/// the form completes whichever is running. A form that closes before its opening animation has begun skips the closing
/// one.
class SequenceFormAnimation : public Orvex::FormManagement::FormAnimation {
protected:
    virtual void AnimateOpening(Engine::Sequence& opening) = 0;
    virtual void AnimateClosing(Engine::Sequence& closing) = 0;
    /// Called once before the first opening, while everything still looks as in its file.
    virtual void CaptureInitialLook() {}
    /// For `AnimateOpening`: whether the form reopens while its closing animation is still running.
    bool IsReopening() const { return isClosing; }

    Engine::Task<> OpenAsync(Engine::CancellationToken cancellationToken) final;
    Engine::Task<> CloseAsync(Engine::CancellationToken cancellationToken) final;
    void OnDisabled() override { Engine::Tween::Complete(this); }

private:
    bool hasCapturedLook = false;
    bool hasOpened = false;
    bool isClosing = false;

    BOOST_DESCRIBE_CLASS(SequenceFormAnimation, (Orvex::FormManagement::FormAnimation), (), (), ())
};

}  // namespace UI
