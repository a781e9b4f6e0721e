#pragma once

#include "engine/drawing/Sprite.h"
#include "framework/core/PackageSettings.h"

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Orvex::PipkinConsole {

/// Which rich-text tags are removed from stored log messages.
enum class LogStripTags { None, Color, All };
BOOST_DESCRIBE_ENUM(LogStripTags, None, Color, All)

/// The edge or corner of the screen where a widget sits.
enum class OverlayWidgetPosition { Left, Right, Top, TopLeft, TopRight, Bottom, BottomLeft, BottomRight };
BOOST_DESCRIBE_ENUM(OverlayWidgetPosition, Left, Right, Top, TopLeft, TopRight, Bottom, BottomLeft, BottomRight)

/// Settings of the `LogOverlayWidget`.
struct LogOverlaySettings {
    bool enabled = true;
    float messageDisplayTime = 10;  // seconds
    int displayedMessagesCount = 5;
};
BOOST_DESCRIBE_STRUCT(LogOverlaySettings, (), (enabled, messageDisplayTime, displayedMessagesCount))

/// How much of the log is stored.
struct ConsoleSettings {
    int logCapacity = 64896;    // messages stored, all of which can be copied
    int consoleCapacity = 512;  // the latest of them, listed on the log's page
    LogStripTags stripTags = LogStripTags::Color;
};
BOOST_DESCRIBE_STRUCT(ConsoleSettings, (), (logCapacity, consoleCapacity, stripTags))

/// Widgets read their settings sixty times a second, so changes take effect at once.
struct OverlayWidgetSettings {
    bool enabled = true;
    OverlayWidgetPosition position = OverlayWidgetPosition::TopRight;
    glm::vec2 offset{8, 8};  // from the edges that the position names, in the console's units
};
BOOST_DESCRIBE_STRUCT(OverlayWidgetSettings, (), (enabled, position, offset))

struct IconWidgetSettings : OverlayWidgetSettings {
    Engine::OptionalRef<Engine::Sprite> icon;  // if empty, that of the style sheets
};
BOOST_DESCRIBE_STRUCT(IconWidgetSettings, (OverlayWidgetSettings), (icon))
using PipkinOverlayWidgetSettings = IconWidgetSettings;
using ConsoleOverlayWidgetSettings = IconWidgetSettings;

struct FpsOverlayWidgetSettings : OverlayWidgetSettings {
    float updateInterval = 1;  // seconds over which the rate is averaged
    float fontSize = 6;
    glm::vec4 color{1};
    glm::vec4 backgroundColor{0, 0, 0, 0.5f};
};
BOOST_DESCRIBE_STRUCT(
    FpsOverlayWidgetSettings, (OverlayWidgetSettings), (updateInterval, fontSize, color, backgroundColor))

/// The console's settings. The shipped file disables all widgets, so that players never see the console.
class PipkinSettings final : public Core::PackageSettings<PipkinSettings> {
public:
    LogOverlaySettings logOverlay;
    ConsoleSettings console;
    PipkinOverlayWidgetSettings pipkinOverlayWidget{{.position = OverlayWidgetPosition::Right, .offset = {8, -16}}};
    ConsoleOverlayWidgetSettings consoleOverlayWidget{{.position = OverlayWidgetPosition::Right, .offset = {8, 16}}};
    FpsOverlayWidgetSettings fpsOverlayWidget{{.position = OverlayWidgetPosition::TopLeft, .offset = {0, 0}}};

    /// Enables all widgets, whatever the file says.
    void EnableWidgets();
    /// Whether any widget is enabled. Without one the console can't be opened.
    bool HasEnabledWidget() const;

private:
    BOOST_DESCRIBE_CLASS(
        PipkinSettings, (PackageSettings),
        (logOverlay, console, pipkinOverlayWidget, consoleOverlayWidget, fpsOverlayWidget), (), ())
};

}  // namespace Orvex::PipkinConsole
