#pragma once

#include <functional>
#include <string>

namespace Engine {

/// Opens pages outside the game.
namespace Links {

/// Opens a web, mail or app store ("market://") address with the system's default program. Logs an error for any other
/// address, and if there is no such program.
void Open(const std::string& address);

/// The same, but also opens pages that ship with the game, by their path in "Resources/": "Consent/terms.html". No
/// other file is opened.
void OpenPage(const std::string& page);

/// Replaces the system's browser, for tests. Ends with the program.
void SetOpener(std::function<void(const std::string&)> opener);

}  // namespace Links

}  // namespace Engine
