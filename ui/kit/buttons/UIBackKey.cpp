/*
 * Registers the button as a back key handler on enabling; `disposables` holds the registration
 * until `OnDisabled` ends it.
 */
#include "ui/kit/buttons/UIBackKey.h"

#include "engine/canvas/Button.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"

namespace UI {

void UIBackKey::OnEnabled() {
    const auto controller = ::Controllers::Get<Contexts::Kernel::Controllers::BackButtonController>();
    controller->AddHandler(GetComponent<Engine::Button>(), disposables);
}

}  // namespace UI
