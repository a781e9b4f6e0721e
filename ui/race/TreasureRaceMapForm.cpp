#include "ui/race/TreasureRaceMapForm.h"

#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/LobbyRequests.h"
#include "game/shared/Localization.h"

namespace Tessaril::Modules::TreasureRace::UI {

void TreasureRaceMapForm::OpenWithArgs(bool isFirstTime) {
    GetComponent<TreasureRaceMapAnim>()->SetFirstTime(isFirstTime);
    Open();
}

void TreasureRaceMapForm::FormOpening() {
    ListeningForm::FormOpening();
    BindBackKey(closeButton);
    CloseOnClick(closeButton);
    CloseOnClick(playButton);
    PublishOnClick<LobbyEvents::ShowMatchmaking>(playButton);
    SetInteractable(false);
    disposables.Add(Orvex::MelodaneSystem::Melodane::Singleton()->Play(ambienceAudio, true));

    const auto race = ::Controllers::Get<TreasureRaceController>();
    const auto map = race->TryGetCurMapConfig();
    if (!map) {
        Orvex::Core::Logging::Trace::Fatal("[TreasureRaceMapForm] Current mapConfig not found!");
        return Close();
    }
    targetScoreLabel->SetText(std::to_string(map->TargetScore()));
    *GameUtils::GetOrAddVariable<int>(infoString->Reference(), "Value") = map->TargetScore();
    const auto showTimer = [this, race] { timerLabel->SetText(race->GetFormattedRemainingTime()); };
    Subscribe<CommonEvents::RealtimeSecTick>(showTimer);
    showTimer();
}

}  // namespace Tessaril::Modules::TreasureRace::UI
