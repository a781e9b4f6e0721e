#pragma once

#include <functional>
#include <string>

namespace Engine {

/// Pages outside of the game.
namespace Links {

/// Shows an address in the system's browser, or a page of its app store ("market://"). Only those and mail addresses
/// are opened; anything else, and a machine without a browser, leaves an error in the log.
void Open(const std::string& address);

/// The same, or shows a page that ships with the game, by its place below "Resources/": "Consent/terms.html". No other
/// file is opened.
void OpenPage(const std::string& page);

/// Tests look at what would be opened. Holds to the program's end.
void SetOpener(std::function<void(const std::string&)> opener);

}  // namespace Links

}  // namespace Engine
