#include "ui/kit/UIReminderBanner.h"

#include "engine/frame/Log.h"
#include "engine/motion/Tweens.h"
#include "framework/events/EventRouter.h"

namespace UI {

namespace Tweens = Engine::Tweens;

void UIReminderBanner::OnCreated() {
    disposables.Add(banner->Clicked().Subscribe(this, [this] { pressed.Set(); }));
    const auto add = [this](const Sdk::ReminderEvent& reminder) {
        reminders.push_back(reminder);
        if (reminders.size() == 1) ShowAllAsync().Forget();
    };
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<Sdk::ReminderEvent>(this, add, disposables);
}

Engine::Task<> UIReminderBanner::ShowAllAsync() {
    constexpr float HiddenOffset = 220;
    const auto position = banner->GetRect().AnchoredPosition();
    for (; !reminders.empty(); reminders.pop_front()) {
        const auto& [title, body, clicked] = reminders.front();
        titleLabel->SetText(title);
        words->SetText(body);
        pressed = {};
        banner->GetGameObject().SetActive(true);
        Tweens::AnchoredPositionAxis(banner, 1, HiddenOffset, 0.45f).From().SetEase(Engine::Ease::OutBack);
        co_await Engine::WhenAny(pressed.GetTask(), WaitUntilReadAsync());
        if (pressed.IsEnded()) Engine::Log::Guard(clicked);
        co_await Tweens::AnchoredPositionAxis(banner, 1, HiddenOffset, 0.25f).SetEase(Engine::Ease::InSine).Ended();
        banner->GetGameObject().SetActive(false);
        banner->GetRect().SetAnchoredPosition(position);
    }
}

/// Waits until the game has the focus, then long enough for the player to read the text.
Engine::Task<> UIReminderBanner::WaitUntilReadAsync() {
    constexpr double ReadingTime = 6000;
    co_await Engine::Until([this] { return hasFocus; });
    co_await Engine::RealDelay(ReadingTime);
}

}  // namespace UI
