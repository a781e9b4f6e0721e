#include "ui/lobby/forms/CurrencyCountForm.h"

#include "ui/lobby/LobbyEvents.h"

void CurrencyCountForm::FormOpening() {
    using Configs::Bank::BankGroup;
    LobbyForm::FormOpening();
    Publishes(softButton, LobbyEvents::SelectBankGroupEvent{BankGroup::Coins});
    Publishes(hardButton, LobbyEvents::SelectBankGroupEvent{BankGroup::Emeralds});
}
