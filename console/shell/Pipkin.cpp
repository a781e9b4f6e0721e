/*
 * Connects the scene's singleton component with the console's control tree. OnCreated claims the
 * singleton and passes on the log's limits, but builds the tree only if a widget is enabled;
 * otherwise the first call that needs it does so through Document.
 */
#include "console/shell/Pipkin.h"

#include "console/controls/New.h"
#include "console/icons/PipkinIcons.h"
#include "console/log/LogMessageProvider.h"
#include "engine/elements/ElementPanel.h"
#include "engine/scene/GameObject.h"

namespace Orvex::PipkinConsole {

void Pipkin::OnCreated() {
    if (IsSingletonCreated()) {
        Engine::Log::Error("Cannot create Pipkin because another instance already exists.");
        // A second instance removes its whole game object and returns before it can replace the
        // first.
        Engine::Destroy(&GetGameObject());
        return;
    }
    SetSingleton(this);
    const auto settings = PipkinSettings::Singleton();
    LogMessageProvider::SetLimits(settings->console);
    if (settings->HasEnabledWidget()) Document();
}

void Pipkin::SetScrollSpeed(float scrollSpeed) { GetComponent<Engine::ElementPanel>()->SetWheelStep(scrollSpeed / 4); }

DocumentControl& Pipkin::Document() {
    if (document) return *document;
    const auto panel = GetComponent<Engine::ElementPanel>();
    SetScrollSpeed(480);
    panel->SetIcons([](const std::string& name) { return PipkinIcon::Find(name); });
    // Escape closes the top page, even if a popup is open above it.
    panel->Root().On<Engine::KeyEvent>([this](auto& event) {
        if (event.pressed.key != Engine::KeyCode::Escape || !CurrentPage()) return;
        event.Stop();
        // A held Escape key closes one page, not the whole stack, yet its repeats are still kept
        // from other handlers.
        if (!event.pressed.isRepeated) PopPage();
    });
    // The member is empty until this constructor returns, so no control built in it may call
    // Document, which would start building another tree.
    document = New<DocumentControl>();
    document->ApplyStyleSheets(embeddedStyles);
    document->ApplyStyleSheets(userStyles);
    document->AddToClassList("pipkin-mobile");
    document->SetParentVisualElement(panel->Root());
    return *document;
}

}  // namespace Orvex::PipkinConsole
