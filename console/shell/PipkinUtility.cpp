/*
 * Writes a time on a twelve-hour clock.
 */
#include "console/shell/PipkinUtility.h"

#include "engine/values/Format.h"

namespace Orvex::PipkinConsole::PipkinUtility {

std::string ToText(const Engine::DateTime& time) {
    const int hour = time.Hour();
    // Hour 0 becomes 12 AM, 12 becomes 12 PM and 15 becomes 03 PM.
    return Engine::Format(
        "{0} {1:00}{2} {3}", time.ToText("MM/dd/yyyy"), hour % 12 == 0 ? 12 : hour % 12, time.ToText(":mm:ss"),
        hour < 12 ? "AM" : "PM");
}

}  // namespace Orvex::PipkinConsole::PipkinUtility
