#pragma once

#include "engine/canvas/Text.h"
#include "ui/kit/forms/ListeningForm.h"
#include "ui/rewards/UIChestBig.h"
#include "ui/rewards/UIChestContentPanel.h"

namespace UI::Forms {

/// A closed chest: what is in it, and buttons to start its timer or pay to open it now. A chest without a free slot
/// can't wait: the player opens another one that is ready or, if there is none, pays or loses the chest.
class ChestOpenForm final : public ListeningForm {
public:
    /// Throws when there is no such chest.
    void OpenWithArg(int index);

protected:
    void FormOpening() override;

private:
    void ShowButtons();
    void ShowTime();
    void OpenNow();

    Engine::Ref<UIChestBig> chestIcon;
    Engine::Ref<Engine::Text> chestNameLabel;
    Engine::Ref<Engine::Text> arenaIndexLabel;
    Engine::Ref<Chests::UIChestContentPanel> chestContent;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> blackoutButton;
    Engine::Ref<Engine::GameObject> openOrLose;
    Engine::Ref<Engine::Button> loseButton;
    Engine::Ref<Engine::GameObject> rowIsFull;
    Engine::Ref<Engine::Button> openReadyButton;
    Engine::Ref<Engine::Button> startOpenButton;
    Engine::Ref<Engine::Text> durationLabel;
    Engine::Ref<Engine::Button> openNowButton;
    Engine::Ref<Engine::Text> priceLabel;
    Engine::Ref<Engine::GameObject> progressTimer;
    Engine::Ref<Engine::Text> progressTimerLabel;
    Engine::Ref<Engine::GameObject> openBlocked;

    int chestIndex = -1;

    BOOST_DESCRIBE_CLASS(
        ChestOpenForm, (ListeningForm), (), (),
        (chestIcon, chestNameLabel, arenaIndexLabel, chestContent, closeButton, blackoutButton, openOrLose, loseButton,
         rowIsFull, openReadyButton, startOpenButton, durationLabel, openNowButton, priceLabel, progressTimer,
         progressTimerLabel, openBlocked))
};

}  // namespace UI::Forms
