#include "framework/forms/SafeArea.h"

#include "engine/frame/Screen.h"

#include <utility>

namespace Orvex::FormManagement {

void SafeArea::Refresh() {
    if (std::exchange(appliedChange, Engine::Screen::ChangeCount()) == Engine::Screen::ChangeCount()) return;
    const auto size = Engine::Screen::Size();  // never nothing
    const auto area = Engine::Screen::SafeArea();
    GetRect().SetAnchors(area.min / size, area.Max() / size);
}

}  // namespace Orvex::FormManagement
