#include "ui/pve/PortalsRulesForm.h"

namespace UI::Forms {

void PortalsRulesForm::FormOpening() {
    ListeningForm::FormOpening();
    BindBackKey(backButton);
    CloseOnClick(backButton);
    CloseOnClick(blackoutButton);
}

}  // namespace UI::Forms
