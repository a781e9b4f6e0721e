#pragma once

#include "engine/canvas/LocalizedText.h"
#include "engine/canvas/Text.h"
#include "framework/audio/AudioId.h"
#include "ui/kit/forms/StepsFormAnimation.h"
#include "ui/kit/forms/WindowForm.h"

namespace Tessaril::Modules::TreasureRace::UI {

/// Base class of windows that announce something about the race, with a sound.
class TreasureRaceAnnouncement : public ::UI::Forms::WindowForm {
protected:
    void FormOpening() override;

private:
    Orvex::MelodaneSystem::AudioId openAudio;
    Engine::Ref<Engine::Button> okButton;

    BOOST_DESCRIBE_CLASS(TreasureRaceAnnouncement, (WindowForm), (), (), (openAudio, okButton))
};

class TreasureRaceStartForm final : public TreasureRaceAnnouncement {
protected:
    void FormOpening() override;

private:
    Engine::Ref<Engine::Text> durationLabel;
    Engine::Ref<Engine::Text> targetScoreLabel;

    BOOST_DESCRIBE_CLASS(TreasureRaceStartForm, (TreasureRaceAnnouncement), (), (), (durationLabel, targetScoreLabel))
};

class TreasureRaceEndForm final : public TreasureRaceAnnouncement {
    BOOST_DESCRIBE_CLASS(TreasureRaceEndForm, (TreasureRaceAnnouncement), (), (), ())
};

class TreasureRaceRulesForm final : public ::UI::Forms::WindowForm {
protected:
    void FormOpening() override;

private:
    Engine::Ref<Engine::LocalizedText> infoString;  // its "Value" is the target score

    BOOST_DESCRIBE_CLASS(TreasureRaceRulesForm, (WindowForm), (), (), (infoString))
};

class TreasureRaceRulesAnim final : public ::UI::StepsFormAnimation {
    BOOST_DESCRIBE_CLASS(TreasureRaceRulesAnim, (StepsFormAnimation), (), (), ())
};

}  // namespace Tessaril::Modules::TreasureRace::UI
