#include "framework/kernel/LoaderScreen.h"

#include <utility>

namespace Orvex::Kernel {

void LoaderScreen::ShowFailure(std::function<void()> tryAgain) {
    if (waiting) waiting->SetActive(false);
    if (failure) failure->SetActive(true);
    if (!again) return;
    again->GetGameObject().SetActive(static_cast<bool>(tryAgain));
    clicked.Dispose();
    clicked = again->Clicked().Subscribe(this, [this, tryAgain = std::move(tryAgain)] {
        HideFailure();
        tryAgain();
    });
}

void LoaderScreen::HideFailure() {
    if (waiting) waiting->SetActive(true);
    if (failure) failure->SetActive(false);
}

}  // namespace Orvex::Kernel
