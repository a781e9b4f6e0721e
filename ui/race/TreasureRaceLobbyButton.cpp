#include "ui/race/TreasureRaceLobbyButton.h"

#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Waits.h"
#include "framework/events/EventRouter.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Lists.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/forms/LobbyPvPForm.h"
#include "ui/race/TreasureRaceForms.h"
#include "ui/race/TreasureRaceMapForm.h"

namespace Tessaril::Modules::TreasureRace::UI {

using Engine::Ease;
using Engine::Task;
using Orvex::FormManagement::FormManager;
using ::UI::Forms::LobbyPvPForm;
namespace Tweens = Engine::Tweens;

namespace {

auto Race() { return ::Controllers::Get<TreasureRaceController>(); }

template <class Form>
Task<> ShowAsync() {
    return WaitUntilClosedAsync(OpenForm<Form>(*FormManager::Singleton()));
}

}  // namespace

void TreasureRaceLobbyButton::OnFormOpening() {
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    const auto button = GetComponent<Engine::Button>();
    disposables.Add(button->Clicked().Subscribe(this, [this] { Race()->HandleLobbyButtonClick(this).Forget(); }));
    router.Subscribe<CommonEvents::RealtimeSecTick>(this, &TreasureRaceLobbyButton::SetupTimer, disposables);
    router.Subscribe<TreasureRaceEvents::TreasureRaceStatusChangedEvent>(
        this, [this](const auto& event) { SetStatus(event.Status); }, disposables);
    // The lobby may have other windows to show first.
    router.Subscribe<LobbyEvents::StartShowScheduledFormsEvent>(
        this, [button] { button->SetInteractable(false); }, disposables);
    router.Subscribe<LobbyEvents::AllScheduledFormsClosedEvent>(
        this, [button] { button->SetInteractable(true); }, disposables);
    button->SetInteractable(true);
    SetStatus(Race()->GetStatus());
}

void TreasureRaceLobbyButton::OnFormClosing() {
    disposables.Dispose();
    Engine::Tween::Complete(tweenTarget);
}

void TreasureRaceLobbyButton::SetStatus(TreasureRaceStatus status) {
    GetGameObject().SetActive(status != TreasureRaceStatus::None);
    SetPlayerPlace(Race()->GetPlayerLastShowedPlace());  // 0 in a new race
    status == TreasureRaceStatus::Ended ? endedGlow->Play() : endedGlow->Stop();
    SetupTimer();
}

void TreasureRaceLobbyButton::SetPlayerPlace(int place) {
    frame->SetSprite(GameUtils::AtIndexOrLast(frameSprites, place));
    badge->SetSprite(GameUtils::AtIndexOrLast(badgeSprites, place));
    badge->GetGameObject().SetActive(place > 0);
    placeLabel->SetText("#" + std::to_string(place));
    const auto decor = GameUtils::AtIndexOrLast(decors, place);
    for (const auto& other : decors) other->SetActive(other == decor);
}

void TreasureRaceLobbyButton::SetupTimer() { timerLabel->SetText(Race()->GetFormattedRemainingTime()); }

bool TreasureRaceLobbyButton::IsOnTop() const {
    return GetGameObject().GetComponentInParent<LobbyPvPForm>()->IsOnTop();
}

Task<> TreasureRaceLobbyButton::ShowStartAsync() { return ShowAsync<TreasureRaceStartForm>(); }

Task<> TreasureRaceLobbyButton::ShowEndAsync() {
    co_await LobbyPvPForm::UntilNoWindowIsOpen();
    if (IsOnTop()) co_await ShowAsync<TreasureRaceEndForm>();
}

Task<> TreasureRaceLobbyButton::ShowMapAsync(bool isFirstTime) {
    const auto map = FormManager::Singleton()->GetForm<TreasureRaceMapForm>();
    map->OpenWithArgs(isFirstTime);
    return WaitUntilClosedAsync(map);
}

Task<> TreasureRaceLobbyButton::ShowFinalMapAsync() {
    const auto map = co_await OpenFormAsync<TreasureRaceMapForm>(FormManager::Singleton());
    map->SetInteractable(false);
    co_await Engine::Delay(1000);
    map->Close();
}

Task<> TreasureRaceLobbyButton::AnimatePlayerPlaceChange(int place) {
    Engine::Sequence jump(tweenTarget);
    jump.Append(Tweens::Scale(frame, 0.85f, 0.2f).SetEase(Ease::OutSine));
    jump.Append([this] { changeGlow->Play(); });
    jump.Append(Tweens::Scale(frame, 1.25f, 0.2f).SetEase(Ease::OutSine));
    jump.Append([this, place] { SetPlayerPlace(place); });
    jump.Append(Tweens::Scale(frame, 0.9f, 0.2f).SetEase(Ease::InOutSine));
    jump.Append(Tweens::Scale(frame, 1, 0.1f).SetEase(Ease::InOutSine));
    return jump.Ended();
}

Task<> TreasureRaceLobbyButton::ShowTooltipAsync(std::string text) {
    tooltip->InstantHide();
    tooltip->SetText(std::move(text));
    return tooltip->Animate(2).Ended();
}

}  // namespace Tessaril::Modules::TreasureRace::UI
