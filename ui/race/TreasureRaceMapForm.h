#pragma once

#include "engine/canvas/LocalizedText.h"
#include "framework/audio/AudioId.h"
#include "ui/kit/forms/ListeningForm.h"
#include "ui/race/TreasureRaceMapAnim.h"

namespace Tessaril::Modules::TreasureRace::UI {

/// The map with the boats of all participants. `TreasureRaceMapAnim` moves them.
class TreasureRaceMapForm final : public ::UI::Forms::ListeningForm {
public:
    /// With `isFirstTime` the boats appear one by one.
    void OpenWithArgs(bool isFirstTime);
    /// Only blocks the pointer: disabled buttons would be grey while the boats move.
    void SetInteractable(bool value) { rootCanvasGroup->SetBlocksPointer(value); }

protected:
    void FormOpening() override;
    void FormOpened() override { SetInteractable(true); }

private:
    Engine::Ref<Engine::CanvasGroup> rootCanvasGroup;
    Orvex::MelodaneSystem::AudioId ambienceAudio;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> playButton;
    Engine::Ref<Engine::Text> targetScoreLabel;
    Engine::Ref<Engine::Text> timerLabel;
    Engine::Ref<Engine::LocalizedText> infoString;  // its "Value" is the target score

    BOOST_DESCRIBE_CLASS(
        TreasureRaceMapForm, (ListeningForm), (), (),
        (rootCanvasGroup, ambienceAudio, closeButton, playButton, targetScoreLabel, timerLabel, infoString))
};

}  // namespace Tessaril::Modules::TreasureRace::UI
