#include "framework/kernel/LoaderScreen.h"

#include <utility>

namespace Orvex::Kernel {

void LoaderScreen::ShowFailure(std::function<void()> retry) {
    if (waiting) waiting->SetActive(false);
    if (failure) failure->SetActive(true);
    if (!again) return;
    again->GetGameObject().SetActive(static_cast<bool>(retry));
    clickSubscription.Dispose();
    clickSubscription = again->Clicked().Subscribe(this, [this, retry = std::move(retry)] {
        HideFailure();
        retry();
    });
}

void LoaderScreen::HideFailure() {
    if (waiting) waiting->SetActive(true);
    if (failure) failure->SetActive(false);
}

}  // namespace Orvex::Kernel
