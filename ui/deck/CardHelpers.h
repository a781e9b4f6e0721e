#pragma once

#include <string>

/// Functions that several card screens share.
namespace UI {

class UICardIcon;

/// Whether the hero wears the card or has it in the deck.
bool IsCardEquipped(const std::string& cardId);

/// Opens the window of the icon's card. Returns false if the icon shows none.
bool TryShowCard(const UICardIcon& icon);

}  // namespace UI
