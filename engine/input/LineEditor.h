#pragma once

#include "engine/input/InputEvents.h"

#include <cstddef>
#include <string>
#include <utility>

namespace Engine {

/// Edits a line of text by keyboard: caret, selection, clipboard. Positions are byte offsets at character boundaries.
/// Draws nothing: the view that shows the line reads it after each key.
class LineEditor {
public:
    const std::string& Text() const { return text; }
    /// Replaces the text and moves the caret to its end.
    void SetText(std::string value);
    /// In characters; 0 for no limit.
    void SetLimit(int characters) { limit = characters; }

    std::size_t Caret() const { return caret; }
    /// Returns start and end, which are equal if nothing is selected.
    std::pair<std::size_t, std::size_t> Selection() const;
    std::string SelectedText() const;
    void MoveTo(std::size_t position, bool select);
    void SelectAll();
    /// Selects the word around a position.
    void SelectWord(std::size_t position);

    void Type(const std::string& typed);
    /// Handles a key. Returns false if it has no meaning here.
    bool Press(const KeyPressed& key);

private:
    bool PressShortcut(const KeyPressed& key);
    void EraseSelection();
    void EraseTo(std::size_t position);
    std::size_t Next(std::size_t position, bool byWord) const;
    std::size_t Previous(std::size_t position, bool byWord) const;

    std::string text;
    std::size_t caret = 0;
    std::size_t anchor = 0;  // the selection's other end
    int limit = 0;
};

}  // namespace Engine
