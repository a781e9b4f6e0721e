#pragma once

#include "engine/canvas/TextInput.h"
#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// Asks a new player for a name. The name's panel, which also has the button to continue, appears once a hero is
/// chosen.
class ChooseCharacterForm final : public ListeningForm {
public:
    Engine::GameObject& NameInputPopup() const { return *nameInputPopup; }

private:
    void FormOpening() override;
    void FormClosing() override;

    Engine::Ref<Engine::GameObject> nameInputPopup;
    Engine::Ref<Engine::TextInput> nameInput;
    Engine::Ref<Engine::Button> playButton;

    BOOST_DESCRIBE_CLASS(ChooseCharacterForm, (ListeningForm), (), (), (nameInputPopup, nameInput, playButton))
};

}  // namespace UI::Forms
