#pragma once

#include "engine/canvas/Button.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/Form.h"

#include <functional>
#include <utility>

namespace UI::Forms {

/// A form with handlers for buttons, events and the back key, which are all removed when it closes.
class ListeningForm : public Orvex::FormManagement::Form {
protected:
    /// Also starts the form's parts (`IFormPart`). Overrides must call this.
    void FormOpening() override;
    void FormClosing() override;
    void OnDestroyed() override;

    template <class Event, class Handler>
    void Subscribe(Handler handler) {
        Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Event>(this, std::move(handler), disposables);
    }
    void OnClick(const Engine::Ref<Engine::Button>& button, std::function<void()> handler);
    /// Makes the button publish the event.
    template <class Event>
    void PublishOnClick(const Engine::Ref<Engine::Button>& button, Event event = {}) {
        OnClick(button, [event] { Orvex::EventRouting::EventRouter::Singleton()->Publish(event); });
    }
    /// Makes the button close the form.
    void CloseOnClick(const Engine::Ref<Engine::Button>& button);
    /// Makes the back key click the button while the form is open.
    void BindBackKey(const Engine::Ref<Engine::Button>& button);

    Orvex::Core::CompositeDisposable disposables;

private:
    BOOST_DESCRIBE_CLASS(ListeningForm, (Orvex::FormManagement::Form), (), (), ())
};

}  // namespace UI::Forms
