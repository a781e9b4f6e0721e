#include "framework/forms/SafeArea.h"

#include "engine/frame/Screen.h"

namespace Orvex::FormManagement {

void SafeArea::OnCreated() {
    Engine::Screen::Changed().Subscribe(this, [this] { Fit(); });
    Fit();
}

void SafeArea::Fit() {
    const auto size = Engine::Screen::Size();  // never zero
    const auto area = Engine::Screen::SafeArea();
    GetRect().SetAnchors(area.min / size, area.Max() / size);
}

}  // namespace Orvex::FormManagement
