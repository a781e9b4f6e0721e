#pragma once

#include "console/controls/VisualControl.h"
#include "engine/drawing/Sprite.h"

namespace Orvex::PipkinConsole {

/// The picture of an icon: one of `PipkinIcons`, or any sprite of the game.
using IconPicture = Engine::Ref<Engine::Sprite>;

/// Shows a picture. The style sheets may provide one until code sets it; setting an empty one hides the control.
class IconControl final : public VisualControl {
public:
    IconControl() { AddToClassList("icon-control"); }

    IconPicture Icon() const;
    void SetIcon(IconPicture icon);
    /// Also gives the control the class "adaptive", for icons that match the theme.
    void SetAdaptiveIcon(IconPicture icon);
    bool IsIconAdaptive() const { return ClassListContains("adaptive"); }
    void SetIconAdaptive(bool value) { EnableInClassList("adaptive", value); }
};

/// Mixin for controls that contain an `IconControl`.
class WithInnerIcon {
public:
    IconPicture Icon() const { return icon->Icon(); }
    void SetIcon(IconPicture picture) { icon->SetIcon(picture); }
    void SetAdaptiveIcon(IconPicture picture) { icon->SetAdaptiveIcon(picture); }
    bool IsIconAdaptive() const { return icon->IsIconAdaptive(); }
    void SetIconAdaptive(bool value) { icon->SetIconAdaptive(value); }

protected:
    Engine::Ref<IconControl> icon;
};

}  // namespace Orvex::PipkinConsole
