#include "ui/pve/PortalsRulesForm.h"

namespace UI::Forms {

void PortalsRulesForm::FormOpening() {
    ListeningForm::FormOpening();
    TakeBackKey(backButton);
    Closes(backButton);
    Closes(blackoutButton);
}

}  // namespace UI::Forms
