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

void Form::Write(std::string_view what) const {
    Core::Logging::Trace::Verbose<FormManager>(Engine::Format(what, Engine::TypeName(typeid(*this))));
}

void Form::InitializeInternal() {
    if (layer) return;
    isInitialized = true;
    cachedParent = GetGameObject().Parent();
    const auto above = GetGameObject().GetComponentInParent<FormLayer>();
    if (!above || !above->Canvas()) return;  // the layer calls again once it is on a canvas
    layer = above;
    layer->AddFormInternal(*this);
    GetGameObject().SetActive(false);
    state = FormState::Closed;
    if (const auto animator = Animator()) animator->InitializeInternal();
    Guard([this] { FormInitialized(); });
}

void Form::UninitializeInternal() {
    if (!isInitialized) return;
    ++lastStep;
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

Engine::Task<> Form::OpenAsync() { return Engine::Settled(RunOpeningAsync()); }
Engine::Task<> Form::CloseAsync() { return Engine::Settled(RunClosingAsync()); }

Engine::Task<> Form::RunOpeningAsync() {
    if (IsOpen()) {
        BringToFront();
        co_return;
    }
    const int step = ++lastStep;
    Write("Form \"{0}\" is opening.");
    GetGameObject().SetActive(true);
    BringToFront();
    if (step != lastStep) co_return;  // a component woken by this has opened or closed the form
    state = FormState::Opening;
    Guard([this] { FormOpening(); });
    if (step == lastStep) Opening.CallAll(*this);  // a subscriber may close the form again
    if (step == lastStep) Publish(FormOpeningEvent{this});
    const auto animator = Animator();
    if (step == lastStep && animator) co_await animator->PlayOpenAnimationsInternalAsync();
    if (step == lastStep) FinishOpening();
}

void Form::FinishOpening() {
    const int step = lastStep;
    state = FormState::Opened;
    Guard([this] { FormOpened(); });
    if (step == lastStep) Opened.CallAll(*this);
    if (step == lastStep) Publish(FormOpenedEvent{this});
    Write("Form \"{0}\" is opened.");
}

Engine::Task<> Form::RunClosingAsync() {
    if (!IsOpen()) co_return;
    const int step = ++lastStep;
    Write("Form \"{0}\" is closing.");
    state = FormState::Closing;
    Guard([this] { FormClosing(); });
    if (step == lastStep) Closing.CallAll(*this);
    if (step == lastStep) Publish(FormClosingEvent{this});
    const auto animator = Animator();
    if (step == lastStep && animator) co_await animator->PlayCloseAnimationsInternalAsync();
    if (step == lastStep) FinishClosing();
}

void Form::FinishClosing() {
    const int step = lastStep;
    GetGameObject().SetActive(false);
    if (step != lastStep) return;  // a component disabled by this has opened the form again
    state = FormState::Closed;
    Guard([this] { FormClosed(); });
    if (step == lastStep) Closed.CallAll(*this);
    if (step == lastStep) Publish(FormClosedEvent{this});
    Write("\"{0}\" is closed.");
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
