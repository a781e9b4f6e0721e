#pragma once

#include <string>

/// What several of the cards' screens need.
namespace UI {

class UICardIcon;

/// Whether the hero wears it, or has it in the deck.
bool IsCardEquipped(const std::string& cardId);

/// Asks for the window of the icon's card; false when the icon shows none.
bool ShowCardOf(const UICardIcon& icon);

}  // namespace UI
