#include "ui/race/TreasureRaceForms.h"

#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "game/app/ControllersLocator.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/shared/Localization.h"

namespace Tessaril::Modules::TreasureRace::UI {

void TreasureRaceAnnouncement::FormOpening() {
    WindowForm::FormOpening();
    CloseOnClick(okButton);
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(openAudio);
}

void TreasureRaceStartForm::FormOpening() {
    TreasureRaceAnnouncement::FormOpening();
    const auto race = ::Controllers::Get<TreasureRaceController>();
    durationLabel->SetText(race->GetFormattedRemainingTime());
    if (const auto map = race->TryGetCurMapConfig()) {
        targetScoreLabel->SetText(std::to_string(map->TargetScore()));
    } else {
        Orvex::Core::Logging::Trace::Fatal("[TreasureRaceStartForm] Current mapConfig not found!");
    }
}

void TreasureRaceRulesForm::FormOpening() {
    WindowForm::FormOpening();
    const auto map = ::Controllers::Get<TreasureRaceController>()->TryGetCurMapConfig();
    if (!map) return Close();  // the race has ended while its map was open
    *GameUtils::GetOrAddVariable<int>(infoString->Reference(), "Value") = map->TargetScore();
}

}  // namespace Tessaril::Modules::TreasureRace::UI
