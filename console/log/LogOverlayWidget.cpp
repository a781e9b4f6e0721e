/*
 * Shows short messages that fade out after a time, or earlier when too many are visible. Message
 * adds an item and starts its timer, and both the timer and the limit end in Hide. `visibleItems`
 * lists the items that aren't fading out yet, the oldest first.
 */
#include "console/log/LogOverlayWidget.h"

#include "console/controls/New.h"
#include "console/shell/PipkinSettings.h"
#include "console/shell/SafeAreaElement.h"

#include <cmath>

namespace Orvex::PipkinConsole {

LogOverlayItem::LogOverlayItem() : WithSurfaceStyle(RootVisualElement()) {
    AddToClassList("log-overlay-item");
    auto& icon = AddControl(New<IconControl>().SetIconAdaptive(true));
    label = &AddControl(New<LabelControl>());
    // Neither the item nor its parts take the pointer, so messages don't block what lies beneath
    // them.
    RootVisualElement().SetTakesPointer(false);
    icon.RootVisualElement().SetTakesPointer(false);
    label->RootVisualElement().SetTakesPointer(false);
}

LogOverlayWidget::LogOverlayWidget()
    : Overlay(false), messageDisplayTime(PipkinSettings::Singleton()->logOverlay.messageDisplayTime) {
    AddToClassList("log-overlay-widget");
    SafeAreaElement::KeepInside(*this, *this);
}

void LogOverlayWidget::Message(std::string message, SurfaceStyle style) {
    const auto& settings = PipkinSettings::Singleton()->logOverlay;
    if (!settings.enabled || settings.messageDisplayTime <= 0 || settings.displayedMessagesCount < 1) return;
    auto& item = AddControl(New<LogOverlayItem>().WithSurfaceStyle(style).WithText(std::move(message)));
    // Hide takes the item off the list at once, before its animation ends, so the loop below
    // finishes. With a limit of 3, a fourth message hides the first.
    visibleItems.emplace_back(&item);
    while (visibleItems.size() > static_cast<std::size_t>(settings.displayedMessagesCount)) Hide(*visibleItems.front());
    item.Play(ControlTransitionUtility::ShowAnimation);
    // Converts seconds to whole milliseconds: 1.5 becomes 1500.
    item.RootVisualElement().After(std::nearbyint(messageDisplayTime * 1000), [this, &item] { Hide(item); });
}

void LogOverlayWidget::Hide(LogOverlayItem& item) {
    if (std::erase(visibleItems, Engine::Ref<LogOverlayItem>(&item)) == 0) return;
    item.Play(ControlTransitionUtility::HideAnimation, [this, &item] { RemoveControl(item); });
}

}  // namespace Orvex::PipkinConsole
