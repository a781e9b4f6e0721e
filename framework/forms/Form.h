#pragma once

#include "engine/objects/Signal.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "framework/forms/FormState.h"

#include <boost/describe/class.hpp>

namespace Orvex::FormManagement {

class FormAnimator;
class FormLayer;

/// One screen or window of the game. There is one of each class; `FormManager` finds it.
///
/// It lies on a layer, which lies on a canvas, and is inactive while closed. The newest call wins: a form that is
/// closed while it opens never announces that it is open, and the other way round.
class Form : public Engine::Component {
public:
    void Open() { OpenAsync().Forget(); }
    void Close() { CloseAsync().Forget(); }
    /// Ends when it is open, or when a close has overtaken it, or the form is gone. On an open form it only brings it
    /// to the front.
    Engine::Task<> OpenAsync();
    Engine::Task<> CloseAsync();

    FormState State() const { return state; }
    /// Opening counts as open.
    bool IsOpen() const { return state == FormState::Opening || state == FormState::Opened; }
    /// Draws it above, or below, everything else on its layer.
    void BringToFront();
    void SendToBack();

    bool IsInitialized() const { return isInitialized; }
    Engine::Ref<FormLayer> Layer() const { return layer; }
    /// What moves when it opens and closes; none if it just appears.
    Engine::Ref<FormAnimator> Animator() const;

    Engine::Signal<Form&> Opening;
    Engine::Signal<Form&> Opened;
    Engine::Signal<Form&> Closing;
    Engine::Signal<Form&> Closed;
    Engine::Signal<Form&> SiblingChanged;

protected:
    // What these throw is logged; the form comes and goes all the same.
    /// It has joined its layer; also again when it was moved to another one.
    virtual void FormInitialized() {}
    virtual void FormOpening() {}
    virtual void FormOpened() {}
    virtual void FormClosing() {}
    virtual void FormClosed() {}

    void OnCreated() override { InitializeInternal(); }
    void OnDestroyed() override { UninitializeInternal(); }
    void OnParentChanged() override;

private:
    friend class FormLayer;

    void InitializeInternal();
    void UninitializeInternal();
    Engine::Task<> RunOpeningAsync();
    Engine::Task<> RunClosingAsync();
    void FinishOpening();
    void FinishClosing();
    void MoveTo(int siblingIndex, bool toFront);
    void Write(std::string_view what) const;

    Engine::Ref<FormLayer> layer;
    Engine::Ref<Engine::GameObject> cachedParent;
    FormState state = FormState::Opening;
    bool isInitialized = false;
    int lastStep = 0;  // numbers every opening and closing, so that only the newest one finishes

    BOOST_DESCRIBE_CLASS(Form, (Engine::Component), (), (), ())
};

/// Ends when the form has begun to close; at once without one.
Engine::Task<> WhileOpen(Engine::Ref<Form> form);

}  // namespace Orvex::FormManagement
