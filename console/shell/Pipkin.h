#pragma once

#include "console/shell/DocumentControl.h"
#include "engine/scene/Component.h"
#include "framework/core/SingletonInstance.h"

#include <string_view>
#include <vector>

namespace Orvex::PipkinConsole {

/// The developers' console, and the interface to it for all other code. Belongs on the same object as an
/// `ElementPanel`, which it fills on first use.
class Pipkin final : public Engine::Component, public Core::SceneSingletonOf<Pipkin> {
public:
    /// Opens a page. It is destroyed when closed, unless the caller keeps its `Own`.
    void PushPage(Engine::Own<Page> page) { Document().Pages().PushPage(std::move(page)); }
    void PushPage(Page& page) { Document().Pages().PushPage(page); }
    void PopPage() { Document().Pages().PopPage(); }
    void ClosePages() { Document().Pages().ClosePages(); }
    /// The page at the **bottom** of the stack; null if none is open.
    Page* CurrentPage() { return Document().Pages().CurrentPage(); }
    std::vector<Engine::Ref<Page>> GetPages() { return Document().Pages().GetPages(); }

    /// Shows a popup or a toast.
    void ShowOverlay(Engine::Own<Overlay> overlay) { Document().Overlays().ShowOverlay(std::move(overlay)); }
    std::vector<Engine::Ref<Overlay>> GetOverlays() { return Document().Overlays().GetOverlays(); }
    std::vector<Engine::Ref<Toast>> GetToasts() { return Document().Overlays().GetToasts(); }

    /// Adds a control that floats over the game, below all pages.
    void AddWidget(Engine::Own<VisualControl> widget) { Document().Widgets().AddControl(std::move(widget)); }
    void RemoveWidget(VisualControl& widget) { Document().Widgets().RemoveControl(widget); }

    PipkinTheme Theme() const { return DocumentControl::Theme(); }
    void SetTheme(PipkinTheme theme) { Document().SetTheme(theme); }
    /// Sets how many units four notches of the mouse wheel scroll.
    void SetScrollSpeed(float scrollSpeed);
    /// Shows short messages over the game.
    LogOverlayWidget& Logger() { return Document().Logger(); }
    /// The log's page.
    ConsolePageWidget& ConsolePage() { return Document().Console(); }
    /// Returns the first control with that name; a control is named after its class unless renamed.
    template <class T = VisualControl>
    T* Query(std::string_view name) {
        return Document().template Query<T>(name);
    }

protected:
    void OnCreated() override;
    void OnGone() override { document.Reset(); }

private:
    DocumentControl& Document();

    std::vector<Engine::Ref<Engine::StyleSheet>> embeddedStyles;
    std::vector<Engine::Ref<Engine::StyleSheet>> userStyles;  // applied last, and so override the others
    Engine::Own<DocumentControl> document;

    BOOST_DESCRIBE_CLASS(Pipkin, (Engine::Component), (), (), (userStyles, embeddedStyles))
};

}  // namespace Orvex::PipkinConsole
