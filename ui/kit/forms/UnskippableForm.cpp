#include "ui/kit/forms/UnskippableForm.h"

#include "engine/scene/GameObject.h"

namespace UI::Forms {

void UnskippableForm::FormOpening() {
    ListeningForm::FormOpening();
    BindBackKey(closeButton);
    closeButton->GetGameObject().SetActive(false);
}

void UnskippableForm::FormOpened() {
    OnClick(closeButton, [this] { OnCloseClicked(); });
    closeButton->GetGameObject().SetActive(true);
}

}  // namespace UI::Forms
