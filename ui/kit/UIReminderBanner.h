#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/tasks/Waits.h"
#include "framework/core/CompositeDisposable.h"
#include "services/sdk/ReminderEvent.h"

#include <deque>

#include <boost/describe/class.hpp>

namespace UI {

/// A banner that slides in over the current screen for each reminder that the desktop doesn't show.
class UIReminderBanner final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override { disposables.Dispose(); }
    void OnFocused() override { hasFocus = true; }
    void OnFocusLost() override { hasFocus = false; }

private:
    Engine::Task<> ShowAllAsync();
    Engine::Task<> WaitUntilReadAsync();

    Engine::Ref<Engine::Button> banner;
    Engine::Ref<Engine::Text> titleLabel;
    Engine::Ref<Engine::Text> words;

    std::deque<Sdk::ReminderEvent> reminders;  // the first one is on the screen
    Engine::Completion<> pressed;
    bool hasFocus = true;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIReminderBanner, (Engine::Component), (), (), (banner, titleLabel, words))
};

}  // namespace UI
