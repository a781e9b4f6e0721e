#pragma once

#include "engine/objects/Signal.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "framework/forms/FormState.h"

#include <boost/describe/class.hpp>

namespace Orvex::FormManagement {

class FormAnimator;
class FormLayer;

/// A screen or window of the game. There is one instance per class, found through `FormManager`.
///
/// It lies on a layer, which lies on a canvas, and is inactive while closed. The newest call wins: a form that is
/// closed while it is still opening never reports that it is open, and vice versa.
class Form : public Engine::Component {
public:
    void Open() { OpenAsync().Forget(); }
    void Close() { CloseAsync().Forget(); }
    /// Ends when the form is open, has been closed meanwhile, or is gone. A form that is open already is only brought
    /// to the front.
    Engine::Task<> OpenAsync();
    Engine::Task<> CloseAsync();

    FormState State() const { return state; }
    /// Also true while the form is still opening, or if it has never joined a layer.
    bool IsOpen() const { return state == FormState::Opening || state == FormState::Opened; }
    /// These move the form in front of, or behind, everything else on its layer.
    void BringToFront();
    void SendToBack();

    bool IsInitialized() const { return isInitialized; }
    Engine::Ref<FormLayer> Layer() const { return layer; }
    /// Plays the form's opening and closing animations; null if it has none.
    Engine::Ref<FormAnimator> Animator() const;

    Engine::Signal<Form&> Opening;
    Engine::Signal<Form&> Opened;
    Engine::Signal<Form&> Closing;
    Engine::Signal<Form&> Closed;
    Engine::Signal<Form&> SiblingChanged;

protected:
    // What these hooks throw is logged, and the form opens or closes all the same.
    /// Called when the form has joined a layer, and again when it has moved to another one.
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
    void LogVerbose(std::string_view pattern) const;

    Engine::Ref<FormLayer> layer;
    Engine::Ref<Engine::GameObject> cachedParent;
    FormState state = FormState::Opening;
    bool isInitialized = false;
    int latestTransition = 0;  // counts openings and closings, so that only the newest one finishes

    BOOST_DESCRIBE_CLASS(Form, (Engine::Component), (), (), ())
};

/// Waits while the form is open. Ends at once for a closed one, or for null.
Engine::Task<> WaitUntilClosedAsync(Engine::Ref<Form> form);

}  // namespace Orvex::FormManagement
