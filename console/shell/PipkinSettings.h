#pragma once

#include "engine/drawing/Sprite.h"
#include "framework/core/PackageSettings.h"

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Orvex::PipkinConsole {

/// Which rich-text marks are taken out of messages that the log holds.
enum class LogStripTags { None, Color, All };
BOOST_DESCRIBE_ENUM(LogStripTags, None, Color, All)

/// The edge or corner of the screen where a widget sits.
enum class OverlayWidgetPosition { Left, Right, Top, TopLeft, TopRight, Bottom, BottomLeft, BottomRight };
BOOST_DESCRIBE_ENUM(OverlayWidgetPosition, Left, Right, Top, TopLeft, TopRight, Bottom, BottomLeft, BottomRight)

/// The short messages that flash over the game.
struct LogOverlaySettings {
    bool enabled = true;
    float messageDisplayTime = 10;  // seconds
    int displayedMessagesCount = 5;
};
BOOST_DESCRIBE_STRUCT(LogOverlaySettings, (), (enabled, messageDisplayTime, displayedMessagesCount))

/// What is kept of the log.
struct ConsoleSettings {
    int logCapacity = 64896;    // all that can be copied
    int consoleCapacity = 512;  // what the log's page lists
    LogStripTags stripTags = LogStripTags::Color;
};
BOOST_DESCRIBE_STRUCT(ConsoleSettings, (), (logCapacity, consoleCapacity, stripTags))

/// Widgets read theirs anew sixty times a second, so they follow whatever is changed here.
struct OverlayWidgetSettings {
    bool enabled = true;
    OverlayWidgetPosition position = OverlayWidgetPosition::TopRight;
    glm::vec2 offset{8, 8};  // from the edges that the position names, in the console's units
};
BOOST_DESCRIBE_STRUCT(OverlayWidgetSettings, (), (enabled, position, offset))

struct IconWidgetSettings : OverlayWidgetSettings {
    Engine::OptionalRef<Engine::Sprite> icon;  // none: the style sheets' own
};
BOOST_DESCRIBE_STRUCT(IconWidgetSettings, (OverlayWidgetSettings), (icon))
using PipkinOverlayWidgetSettings = IconWidgetSettings;
using ConsoleOverlayWidgetSettings = IconWidgetSettings;

struct FpsOverlayWidgetSettings : OverlayWidgetSettings {
    float updateInterval = 1;  // seconds over which it measures
    float fontSize = 6;
    glm::vec4 color{1};
    glm::vec4 backgroundColor{0, 0, 0, 0.5f};
};
BOOST_DESCRIBE_STRUCT(
    FpsOverlayWidgetSettings, (OverlayWidgetSettings), (updateInterval, fontSize, color, backgroundColor))

/// The console's settings. The file that ships switches all of its widgets off, so that players never meet it.
class PipkinSettings final : public Core::PackageSettings<PipkinSettings> {
public:
    LogOverlaySettings logOverlay;
    ConsoleSettings console;
    PipkinOverlayWidgetSettings pipkinOverlayWidget{{.position = OverlayWidgetPosition::Right, .offset = {8, -16}}};
    ConsoleOverlayWidgetSettings consoleOverlayWidget{{.position = OverlayWidgetPosition::Right, .offset = {8, 16}}};
    FpsOverlayWidgetSettings fpsOverlayWidget{{.position = OverlayWidgetPosition::TopLeft, .offset = {0, 0}}};

    /// Puts all widgets on the screen, whatever the file says.
    void ShowWidgets();
    /// Whether there is anything by which the console could be opened.
    bool HasWidgets() const;

private:
    BOOST_DESCRIBE_CLASS(
        PipkinSettings, (PackageSettings),
        (logOverlay, console, pipkinOverlayWidget, consoleOverlayWidget, fpsOverlayWidget), (), ())
};

}  // namespace Orvex::PipkinConsole
