#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/Form.h"

#include <functional>
#include <utility>

namespace UI::Forms {

/// A form that listens: to buttons, events and the back key, until it closes.
class ListeningForm : public Orvex::FormManagement::Form {
protected:
    /// Also lets the form's parts (`IFormPart`) work. An override calls this first.
    void FormOpening() override;
    void FormClosing() override;
    void OnDestroyed() override;

    template <class Event, class Handler>
    void Hear(Handler handler) {
        Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Event>(this, std::move(handler), whileOpen);
    }
    void OnClick(const Engine::Ref<Engine::Button>& button, std::function<void()> handler);
    /// The button publishes the event.
    template <class Event>
    void Publishes(const Engine::Ref<Engine::Button>& button, Event event = {}) {
        OnClick(button, [event] { Orvex::EventRouting::EventRouter::Singleton()->Publish(event); });
    }
    /// The button closes the form.
    void Closes(const Engine::Ref<Engine::Button>& button);
    /// The back key clicks the button while the form is open.
    void TakeBackKey(const Engine::Ref<Engine::Button>& button);

    Orvex::Core::CompositeDisposable whileOpen;

private:
    BOOST_DESCRIBE_CLASS(ListeningForm, (Orvex::FormManagement::Form), (), (), ())
};

}  // namespace UI::Forms
