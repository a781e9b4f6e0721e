#include "ui/kit/forms/PresentationForm.h"

#include "engine/scene/GameObject.h"

namespace UI::Forms {

void PresentationForm::FormOpening() {
    ListeningForm::FormOpening();
    TakeBackKey(closeButton);
    closeButton->GetGameObject().SetActive(false);
}

void PresentationForm::FormOpened() {
    OnClick(closeButton, [this] { Leave(); });
    closeButton->GetGameObject().SetActive(true);
}

}  // namespace UI::Forms
