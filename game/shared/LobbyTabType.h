#pragma once

#include <boost/describe/enum.hpp>

namespace UI::Forms {

/// The lobby's tabs. Their names are also the ids of the tab buttons and of the lobby's states.
enum class LobbyTabType { None = 0, Bank = 1, Deck = 2, PvP = 3, Clans = 4, PvE = 5 };
BOOST_DESCRIBE_ENUM(LobbyTabType, None, Bank, Deck, PvP, Clans, PvE)

/// The kinds of cards in the lobby's deck, which shows one at a time. Also known as `LobbyDeckForm::TabType`.
enum class DeckTabType { Spells = 1, Staff = 2, Hats = 3, Capes = 4 };
BOOST_DESCRIBE_ENUM(DeckTabType, Spells, Staff, Hats, Capes)

}  // namespace UI::Forms
