#pragma once

#include "ui/kit/forms/ListeningForm.h"

/// The currency counters at the top of the lobby, each a `UICurrencyResourcePanel`. While the bank's tab is open, a tap
/// shows the currency's shelf.
class CurrencyCountForm final : public UI::Forms::ListeningForm {
protected:
    void FormOpening() override;

private:
    void ShowPluses();

    Engine::Ref<Engine::Button> softButton;
    Engine::Ref<Engine::Button> hardButton;

    BOOST_DESCRIBE_CLASS(CurrencyCountForm, (UI::Forms::ListeningForm), (), (), (softButton, hardButton))
};
