#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/tasks/Cancellation.h"
#include "engine/words/LocalizedString.h"
#include "ui/kit/forms/ListeningForm.h"

#include <vector>

namespace UI::Forms {

/// Shows a short wait for a rival, which the player can cancel. Then starts the battle, and stays open until it has
/// loaded.
class MatchmakingForm final : public ListeningForm {
public:
    void DisableCancelButton();

protected:
    void FormOpening() override;
    void FormClosing() override;

private:
    void ShowAdvice();
    void ShowArena();
    Engine::Task<> RunMatchmaking(Engine::CancellationToken token);

    Engine::Ref<Engine::Button> cancelButton;
    Engine::Ref<Engine::Text> adviceLabel;
    Engine::Ref<Engine::Text> aranaNameLabel;
    Engine::Ref<Engine::Image> aranaArt;
    Engine::Ref<Engine::Text> preparationLabel;
    std::vector<Engine::LocalizedString> adviceTexts;  // later ones appear only after some duels

    Engine::CancellationSource cts;  // cancels the current search

    BOOST_DESCRIBE_CLASS(
        MatchmakingForm, (ListeningForm), (), (),
        (cancelButton, adviceLabel, aranaNameLabel, aranaArt, preparationLabel, adviceTexts))
};

}  // namespace UI::Forms
