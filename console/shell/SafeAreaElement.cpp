/*
 * Converts the screen's safe area from pixels into the console's units and applies it as margins.
 * The static methods reach the panel's scale through the latest element constructed.
 */
#include "console/shell/SafeAreaElement.h"

#include "engine/elements/ElementPanel.h"
#include "engine/frame/Screen.h"

namespace Orvex::PipkinConsole {
namespace {

Engine::Ref<SafeAreaElement> instance;

// Gives 0 until the element is in a panel, since there is no scale before that.
float ToUnits(float pixels) { return instance && instance->Panel() ? pixels / instance->Panel()->Scale() : 0; }

}  // namespace

SafeAreaElement::SafeAreaElement() {
    instance = this;
    SetTakesPointer(false);
    Style().Set(&Engine::ElementStyle::position, Engine::PositionStyle::Absolute);
    Extensions::Position(Style(), 0);
}

float SafeAreaElement::Left() { return ToUnits(Engine::Screen::SafeArea().min.x); }
float SafeAreaElement::Right() { return ToUnits(Engine::Screen::Size().x - Engine::Screen::SafeArea().Max().x); }
// Screen y grows upwards: with height 2400, a safe top of 2300 and scale 2, the margin is 50
// units.
float SafeAreaElement::Top() { return ToUnits(Engine::Screen::Size().y - Engine::Screen::SafeArea().Max().y); }
float SafeAreaElement::Bottom() { return ToUnits(Engine::Screen::SafeArea().min.y); }

void SafeAreaElement::KeepInside(VisualControl& control, const VisualControl& container) {
    // The handler holds a reference, so the control must live as long as the container can change
    // its size.
    container.RootVisualElement().On<Engine::SizeEvent>(
        [&control](auto&) { Extensions::Margin(control.Style(), Left(), Right(), Top(), Bottom()); });
}

}  // namespace Orvex::PipkinConsole
