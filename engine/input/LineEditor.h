#pragma once

#include "engine/input/InputEvents.h"

#include <cstddef>
#include <string>
#include <utility>

namespace Engine {

/// A line of text under a keyboard: caret, selection, clipboard. Places are bytes between whole characters.
/// It shows nothing; who does reads it after each key.
class LineEditor {
public:
    const std::string& Text() const { return text; }
    /// Puts the caret behind the last character.
    void SetText(std::string value);
    /// In characters; 0 for any.
    void SetLimit(int characters) { limit = characters; }

    std::size_t Caret() const { return caret; }
    /// From and to; the same when nothing is selected.
    std::pair<std::size_t, std::size_t> Selection() const;
    std::string SelectedText() const;
    void MoveTo(std::size_t place, bool select);
    void SelectAll();
    /// The word around a place.
    void SelectWord(std::size_t place);

    void Type(const std::string& typed);
    /// True when the key meant something to it.
    bool Press(const KeyPressed& key);

private:
    bool PressWithControl(const KeyPressed& key);
    void EraseSelection();
    void EraseTo(std::size_t place);
    std::size_t Next(std::size_t place, bool byWord) const;
    std::size_t Previous(std::size_t place, bool byWord) const;

    std::string text;
    std::size_t caret = 0;
    std::size_t anchor = 0;  // the selection's other end
    int limit = 0;
};

}  // namespace Engine
