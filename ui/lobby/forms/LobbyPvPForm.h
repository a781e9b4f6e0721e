#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/tasks/Task.h"
#include "ui/bank/LobbyOfferButton.h"
#include "ui/kit/forms/ListeningForm.h"
#include "ui/race/TreasureRaceLobbyButton.h"

namespace UI::Forms {

/// The arena's tab: the progress to the next arena, the current offers, and the button that starts a duel.
class LobbyPvPForm final : public ListeningForm {
public:
    Engine::Ref<Tessaril::Modules::TreasureRace::UI::TreasureRaceLobbyButton> TreasureRaceButton() const {
        return treasureRaceButton;
    }

    /// Whether the form is open and no window covers it.
    bool IsOnTop() const;
    /// Waits until flying rewards have landed and no window is open, the search for a rival included.
    static Engine::Task<> UntilNoWindowIsOpen();

protected:
    void FormOpening() override;

private:
    void RefreshCups();
    void RefreshArena();
    void CreateOfferButtons();

    Engine::Ref<Engine::Button> battleButton;
    Engine::Ref<Engine::Button> progressButton;
    Engine::Ref<Engine::Button> arenaButton;
    Engine::Ref<Engine::Text> cupCountLabel;
    Engine::Ref<Engine::Image> cupsProgress;
    Engine::Ref<Engine::Text> arenaLabel;
    Engine::Ref<Engine::Image> arenaPanel;
    Engine::Ref<Tessaril::Modules::TreasureRace::UI::TreasureRaceLobbyButton> treasureRaceButton;
    Engine::Ref<Engine::GameObject> rightButtonsLayout;
    Engine::Ref<LobbyOfferButton> offerButtonPrefab;

    BOOST_DESCRIBE_CLASS(
        LobbyPvPForm, (ListeningForm), (), (),
        (battleButton, progressButton, arenaButton, cupCountLabel, cupsProgress, arenaLabel, arenaPanel,
         treasureRaceButton, rightButtonsLayout, offerButtonPrefab))
};

}  // namespace UI::Forms
