#include "framework/forms/Form.h"

#include "engine/frame/Log.h"
#include "engine/scene/GameObject.h"
#include "engine/tasks/Waits.h"
#include "engine/values/TypeName.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormAnimator.h"
#include "framework/forms/FormCanvas.h"
#include "framework/forms/FormEvents.h"
#include "framework/forms/FormLayer.h"
#include "framework/forms/FormManager.h"

#include <limits>

namespace Orvex::FormManagement {
namespace {

// What a form or a subscriber throws is only logged: a form stuck half-way could never be closed.
using Engine::Log::Guard;

template <class Event>
void Publish(const Event& event) {
    EventRouting::EventRouter::Singleton()->PublishNoThrow(event);
}

}  // namespace

Engine::Ref<FormAnimator> Form::Animator() const { return GetComponent<FormAnimator>(); }

void Form::LogVerbose(std::string_view pattern) const {
    Core::Logging::Trace::Verbose<FormManager>(Engine::Format(pattern, Engine::TypeName(typeid(*this))));
}

void Form::InitializeInternal() {
    if (layer) return;
    isInitialized = true;
    cachedParent = GetGameObject().Parent();
    const auto parentLayer = GetGameObject().GetComponentInParent<FormLayer>();
    if (!parentLayer || !parentLayer->Canvas()) return;  // the layer calls again once it is on a canvas
    layer = parentLayer;
    layer->AddFormInternal(*this);
    GetGameObject().SetActive(false);
    state = FormState::Closed;
    if (const auto animator = Animator()) animator->InitializeInternal();
    Guard([this] { FormInitialized(); });
}

void Form::UninitializeInternal() {
    if (!isInitialized) return;
    ++latestTransition;
    if (layer) {
        layer->RemoveFormInternal(*this);
        layer = {};
        cachedParent = {};
    }
    isInitialized = false;
}

void Form::OnParentChanged() {
    const Engine::Ref<Engine::GameObject> parent = GetGameObject().Parent();
    if (!isInitialized || parent == cachedParent) return;
    if (GetGameObject().GetComponentInParent<FormLayer>() == layer) {
        cachedParent = parent;
        return;
    }
    UninitializeInternal();
    InitializeInternal();
}

Engine::Task<> Form::OpenAsync() { return Engine::IgnoreCancellation(RunOpeningAsync()); }
Engine::Task<> Form::CloseAsync() { return Engine::IgnoreCancellation(RunClosingAsync()); }

Engine::Task<> Form::RunOpeningAsync() {
    if (IsOpen()) {
        BringToFront();
        co_return;
    }
    const int transition = ++latestTransition;
    LogVerbose("Form \"{0}\" is opening.");
    GetGameObject().SetActive(true);
    BringToFront();
    if (transition != latestTransition) co_return;  // a component woken by this has opened or closed the form
    state = FormState::Opening;
    Guard([this] { FormOpening(); });
    if (transition == latestTransition) Opening.CallAll(*this);  // a subscriber may close the form again
    if (transition == latestTransition) Publish(FormOpeningEvent{this});
    const auto animator = Animator();
    if (transition == latestTransition && animator) co_await animator->PlayOpenAnimationsInternalAsync();
    if (transition == latestTransition) FinishOpening();
}

void Form::FinishOpening() {
    const int transition = latestTransition;
    state = FormState::Opened;
    Guard([this] { FormOpened(); });
    if (transition == latestTransition) Opened.CallAll(*this);
    if (transition == latestTransition) Publish(FormOpenedEvent{this});
    LogVerbose("Form \"{0}\" is opened.");
}

Engine::Task<> Form::RunClosingAsync() {
    if (!IsOpen()) co_return;
    const int transition = ++latestTransition;
    LogVerbose("Form \"{0}\" is closing.");
    state = FormState::Closing;
    Guard([this] { FormClosing(); });
    if (transition == latestTransition) Closing.CallAll(*this);
    if (transition == latestTransition) Publish(FormClosingEvent{this});
    const auto animator = Animator();
    if (transition == latestTransition && animator) co_await animator->PlayCloseAnimationsInternalAsync();
    if (transition == latestTransition) FinishClosing();
}

void Form::FinishClosing() {
    const int transition = latestTransition;
    GetGameObject().SetActive(false);
    if (transition != latestTransition) return;  // a component disabled by this has opened the form again
    state = FormState::Closed;
    Guard([this] { FormClosed(); });
    if (transition == latestTransition) Closed.CallAll(*this);
    if (transition == latestTransition) Publish(FormClosedEvent{this});
    LogVerbose("\"{0}\" is closed.");
}

void Form::BringToFront() { MoveTo(std::numeric_limits<int>::max(), true); }
void Form::SendToBack() { MoveTo(0, false); }

void Form::MoveTo(int siblingIndex, bool toFront) {
    GetGameObject().SetSiblingIndex(siblingIndex);
    SiblingChanged.CallAll(*this);
    Publish(FormSiblingChangedEvent{.Form = this, .BringToFront = toFront, .SendToBack = !toFront});
}

Engine::Task<> WaitUntilClosedAsync(Engine::Ref<Form> form) {
    return Engine::Until([form] { return !form || !form->IsOpen(); });
}

}  // namespace Orvex::FormManagement
