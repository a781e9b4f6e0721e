#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/forms/Form.h"

namespace UI {

/// Asks once more before a duel is lost by giving up.
class GiveUpConfirmationForm final : public Orvex::FormManagement::Form {
protected:
    void FormOpening() override;
    void FormClosing() override;

private:
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> blackoutButton;
    Engine::Ref<Engine::Button> cancelButton;
    Engine::Ref<Engine::Button> confirmButton;
    Engine::Ref<Engine::Text> words;  // what it costs

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        GiveUpConfirmationForm, (Orvex::FormManagement::Form), (), (),
        (closeButton, blackoutButton, cancelButton, confirmButton, words))
};

}  // namespace UI
