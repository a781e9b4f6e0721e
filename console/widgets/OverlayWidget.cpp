#include "console/widgets/OverlayWidget.h"

#include "console/shell/PipkinUtility.h"

#include <array>

namespace Orvex::PipkinConsole {
namespace {

using Engine::ElementStyle;
using Engine::ItemAlignment;
using Engine::Justification;
using Extensions::Side;

struct Anchor {
    Justification vertical;
    ItemAlignment horizontal;
    Side x, y;  // the edges from which the offset is measured
};

constexpr Side Left = &ElementStyle::left, Right = &ElementStyle::right;
constexpr Side Top = &ElementStyle::top, Bottom = &ElementStyle::bottom;

/// Indexed by `OverlayWidgetPosition`.
constexpr std::array<Anchor, 8> Anchors{{
    {Justification::Center, ItemAlignment::FlexStart, Left, Top},
    {Justification::Center, ItemAlignment::FlexEnd, Right, Top},
    {Justification::FlexStart, ItemAlignment::Center, Left, Top},
    {Justification::FlexStart, ItemAlignment::FlexStart, Left, Top},
    {Justification::FlexStart, ItemAlignment::FlexEnd, Right, Top},
    {Justification::FlexEnd, ItemAlignment::Center, Left, Bottom},
    {Justification::FlexEnd, ItemAlignment::FlexStart, Left, Bottom},
    {Justification::FlexEnd, ItemAlignment::FlexEnd, Right, Bottom},
}};

}  // namespace

OverlayWidget::OverlayWidget() {
    AddToClassList("screen-widget");
    RootVisualElement().SetTakesPointer(false);
    RootVisualElement().Every(PipkinUtility::RefreshInterval, [this] { UpdateWidget(); });
}

void OverlayWidget::UpdatePosition(VisualControl& control, const OverlayWidgetSettings& settings) {
    const auto& anchor = Anchors.at(static_cast<std::size_t>(settings.position));
    Style().Set(&ElementStyle::position, Engine::PositionStyle::Absolute);
    Style().Set(&ElementStyle::justifyContent, anchor.vertical);
    control.Style().Set(&ElementStyle::alignSelf, anchor.horizontal);
    for (const Side side : {Left, Right, Top, Bottom}) {
        const bool isAnchored = side == anchor.x || side == anchor.y;
        const float distance = side == anchor.x ? settings.offset.x : settings.offset.y;
        control.Style().Set(side, isAnchored ? Engine::Length(distance) : Engine::Length());
    }
}

}  // namespace Orvex::PipkinConsole
