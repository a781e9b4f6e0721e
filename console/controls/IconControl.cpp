#include "console/controls/IconControl.h"

namespace Orvex::PipkinConsole {

IconPicture IconControl::Icon() const {
    return Style().Get(&Engine::ElementStyle::backgroundImage).value_or(Engine::OptionalRef<Engine::Sprite>());
}

void IconControl::SetIcon(IconPicture icon) {
    Style().Set(&Engine::ElementStyle::backgroundImage, icon);
    SetDisplay(static_cast<bool>(icon));
    SetIconAdaptive(false);
}

void IconControl::SetAdaptiveIcon(IconPicture icon) {
    SetIcon(icon);
    SetIconAdaptive(true);
}

}  // namespace Orvex::PipkinConsole
