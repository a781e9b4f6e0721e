#pragma once

#include "console/log/ConsolePageWidget.h"
#include "console/log/LogOverlayWidget.h"
#include "console/shell/OverlayRootContainer.h"
#include "console/shell/PageContainer.h"
#include "console/shell/SafeAreaElement.h"
#include "engine/elements/StyleSheet.h"

#include <vector>

namespace Orvex::PipkinConsole {

enum class PipkinTheme { Dark, Light };

/// The root control of the console. Its layers, from back to front: short messages, widgets, pages, toasts, popups. The
/// game gets each press that hits none of them.
class DocumentControl final : public VisualControl {
public:
    DocumentControl();

    /// As saved in the preferences; dark by default.
    static PipkinTheme Theme();
    void SetTheme(PipkinTheme theme);

    void ApplyStyleSheets(const std::vector<Engine::Ref<Engine::StyleSheet>>& sheets);

    PageContainer& Pages() const { return *pageContainer; }
    OverlayRootContainer& Overlays() const { return *overlayRootContainer; }
    VisualControl& Widgets() const { return *overlayWidgetsContainer; }
    LogOverlayWidget& Logger() const { return *logOverlay; }
    /// The log's page, which is created on first use and kept.
    ConsolePageWidget& Console();

private:
    void ShowTheme();
    void ShowOrientation();

    Engine::Own<SafeAreaElement> safeArea;
    Engine::Ref<LogOverlayWidget> logOverlay;
    Engine::Ref<VisualControl> overlayWidgetsContainer;
    Engine::Ref<PageContainer> pageContainer;
    Engine::Ref<OverlayRootContainer> overlayRootContainer;
    Engine::Own<ConsolePageWidget> consolePage;
};

}  // namespace Orvex::PipkinConsole
