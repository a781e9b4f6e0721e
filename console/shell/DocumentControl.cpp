/*
 * Assembles the console's control tree and keeps the theme and orientation classes on its root
 * element up to date. The theme lives in the preferences rather than in a field, so setting it
 * means saving it and then deriving the class from the saved value. The log's page is owned here
 * and outlives its time on the page stack.
 */
#include "console/shell/DocumentControl.h"

#include "console/controls/New.h"
#include "console/widgets/ConsoleOverlayWidget.h"
#include "console/widgets/FpsOverlayWidget.h"
#include "console/widgets/PipkinOverlayWidget.h"
#include "engine/frame/Screen.h"
#include "engine/words/Preferences.h"

namespace Orvex::PipkinConsole {
namespace {

constexpr auto ThemePrefsKey = "Pipkin.Theme";

}  // namespace

DocumentControl::DocumentControl() : safeArea(Engine::Make<SafeAreaElement>()) {
    AddToClassList("document-control");
    RootVisualElement().SetTakesPointer(false);
    ShowTheme();
    RootVisualElement().Add(*safeArea);
    // The layers are added from back to front, so moving one of these calls changes what covers
    // what.
    logOverlay = &AddControl(New<LogOverlayWidget>());
    overlayWidgetsContainer = &AddControl(New<VisualControl>().WithClassName("overlay-widgets-container"));
    overlayWidgetsContainer->RootVisualElement().SetTakesPointer(false);
    pageContainer = &AddControl(New<PageContainer>());
    overlayRootContainer = &AddControl(New<OverlayRootContainer>());
    overlayWidgetsContainer->AddControl(New<ConsoleOverlayWidget>());
    overlayWidgetsContainer->AddControl(New<PipkinOverlayWidget>());
    overlayWidgetsContainer->AddControl(New<FpsOverlayWidget>());
    // Only the widgets' layer gets margins here; pages and the log overlay are left as they are.
    SafeAreaElement::KeepInside(*overlayWidgetsContainer, *this);
    RootVisualElement().On<Engine::SizeEvent>([this](auto&) { ShowOrientation(); });
}

PipkinTheme DocumentControl::Theme() {
    const auto stored = Engine::Preferences::Text(ThemePrefsKey);
    // A missing value counts as "Dark", but any stored text other than "Dark" selects the light
    // theme.
    return stored.value_or("Dark") == "Dark" ? PipkinTheme::Dark : PipkinTheme::Light;
}

void DocumentControl::SetTheme(PipkinTheme theme) {
    Engine::Preferences::SetText(ThemePrefsKey, theme == PipkinTheme::Dark ? "Dark" : "Light");
    // Must follow the save, because ShowTheme reads the theme back from the preferences.
    ShowTheme();
}

void DocumentControl::ShowTheme() {
    Extensions::SetPrefixedClass(RootVisualElement(), "theme--", Theme() == PipkinTheme::Dark ? "dark" : "light");
}

void DocumentControl::ShowOrientation() {
    const auto window = Engine::Screen::WindowSize();
    // The two conditions are opposites, so exactly one class is set: 1080 by 1920 is vertical, and
    // a square window is horizontal.
    EnableInClassList("vertical", window.x < window.y);
    EnableInClassList("horizontal", window.x >= window.y);
}

void DocumentControl::ApplyStyleSheets(const std::vector<Engine::Ref<Engine::StyleSheet>>& sheets) {
    for (const auto& sheet : sheets) {
        if (sheet) RootVisualElement().AddSheet(sheet);
    }
}

ConsolePageWidget& DocumentControl::Console() {
    if (!consolePage) consolePage = New<ConsolePageWidget>();
    return *consolePage;
}

}  // namespace Orvex::PipkinConsole
