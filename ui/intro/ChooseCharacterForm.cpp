/*
 * Offers the stored player name for editing and stores the input's text again when the form
 * closes.
 */
#include "ui/intro/ChooseCharacterForm.h"

#include "engine/scene/GameObject.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/HeroStatsController.h"

namespace UI::Forms {

using Contexts::Kernel::Controllers::HeroStatsController;

void ChooseCharacterForm::FormOpening() {
    ListeningForm::FormOpening();
    nameInput->SetText(::Controllers::Get<HeroStatsController>()->GetPlayerName());
    // The button only closes the form; FormClosing does the saving.
    CloseOnClick(playButton);
}

void ChooseCharacterForm::FormClosing() {
    ListeningForm::FormClosing();
    ::Controllers::Get<HeroStatsController>()->SetPlayerName(nameInput->GetText());
}

}  // namespace UI::Forms
