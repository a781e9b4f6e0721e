#pragma once

#include "console/controls/VisualControl.h"
#include "engine/drawing/Sprite.h"

namespace Orvex::PipkinConsole {

/// What an icon shows: one of `PipkinIcons`, or a picture of the game.
using IconPicture = Engine::Ref<Engine::Sprite>;

/// A picture. Until code sets one, the style sheets may give it theirs; setting none hides it.
class IconControl final : public VisualControl {
public:
    IconControl() { AddToClassList("icon-control"); }

    IconPicture Icon() const;
    void SetIcon(IconPicture icon);
    /// The same, marked as one that goes with the theme.
    void SetAdaptiveIcon(IconPicture icon);
    bool IsIconAdaptive() const { return ClassListContains("adaptive"); }
    void SetIconAdaptive(bool value) { EnableInClassList("adaptive", value); }
};

/// For controls whose icon is an `IconControl` inside of them.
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
