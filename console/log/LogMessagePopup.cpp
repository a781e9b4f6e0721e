/*
 * Fills a popup with one log entry: its message as the title, and one label for each line of its
 * origin.
 */
#include "console/log/LogMessagePopup.h"

#include "console/controls/ButtonControl.h"
#include "engine/input/Clipboard.h"
#include "engine/values/Characters.h"

#include <ranges>

namespace Orvex::PipkinConsole {

LogMessagePopup::LogMessagePopup(LogMessageProvider::Entry data) {
    AddToClassList("log-message-popup");
    AddToClassList(std::string("log-type--").append(NameOf(data->logType)));
    SetTitle(data->message);
    auto& textContainer = AddControl(New<VisualControl>().WithClassName("text-container"));
    for (const auto part : std::views::split(data->stackTrace, '\n')) {
        const auto line = Engine::Trim(std::string_view(part.begin(), part.end()));
        // Blank lines get no label: "a\n\n b" gives the two labels "a" and "b".
        if (line.empty()) continue;
        textContainer.AddControl(New<LabelControl>().WithText(std::string(line)).WithClassName("stacktrace-label"));
    }
    ContentContainer().SetDisplay(!textContainer.Children().empty());
    AddAnswerButton("OK", confirmed);
    // Unlike "OK", this doesn't go through Answer, so the popup stays open. The handler shares the
    // entry, which therefore outlives its removal from the log.
    AddAction(New<ButtonControl>().WithText("Copy").OnClicked([data] { Engine::Clipboard::Set(data->ToString()); }));
}

}  // namespace Orvex::PipkinConsole
