#pragma once

#include "ui/kit/forms/ListeningForm.h"

/// The purses at the top of the lobby. Each is a `UICurrencyResourcePanel`; a tap shows its shelf in an open bank.
class CurrencyCountForm final : public UI::Forms::ListeningForm {
protected:
    void FormOpening() override;

private:
    void ShowPluses();

    Engine::Ref<Engine::Button> softButton;
    Engine::Ref<Engine::Button> hardButton;

    BOOST_DESCRIBE_CLASS(CurrencyCountForm, (UI::Forms::ListeningForm), (), (), (softButton, hardButton))
};
