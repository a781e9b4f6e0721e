/*
 * Edits one line of UTF-8 text with a caret and a selection. `caret` and `anchor` are byte
 * offsets, the selection is what lies between them, and equal offsets mean that nothing is
 * selected. `Press` turns keys into moves and deletions, while typed and pasted text both go
 * through `Type`. Moves have to end at the start of a character, or a later edit would cut one in
 * half.
 */
#include "engine/input/LineEditor.h"

#include "engine/input/Clipboard.h"
#include "engine/values/Characters.h"

#include <algorithm>
#include <string_view>

namespace Engine {
namespace {

// Bytes after a character's first have the form 10xxxxxx. "é" is C3 A9: only A9 matches, so it
// counts as one character.
bool IsContinuationByte(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

std::size_t CountCharacters(const std::string& text) {
    return static_cast<std::size_t>(std::ranges::count_if(text, [](char byte) { return !IsContinuationByte(byte); }));
}

}  // namespace

void LineEditor::SetText(std::string value) {
    text = std::move(value);
    caret = anchor = text.size();
}

std::pair<std::size_t, std::size_t> LineEditor::Selection() const { return std::minmax(caret, anchor); }

std::string LineEditor::SelectedText() const {
    const auto [from, to] = Selection();
    return text.substr(from, to - from);
}

void LineEditor::MoveTo(std::size_t position, bool select) {
    // Positions beyond the end are clamped, and the loop below steps back from the middle of a
    // character to its start.
    caret = std::min(position, text.size());
    while (caret > 0 && caret < text.size() && IsContinuationByte(text[caret])) --caret;
    if (!select) anchor = caret;
}

void LineEditor::SelectAll() {
    anchor = 0;
    caret = text.size();
}

// Widens both ways up to the nearest space or end of the text. In "ab cd", position 3 selects "cd"
// and position 2, just after "ab", selects "ab". Comparing single bytes is enough, as no byte of a
// longer UTF-8 character equals a space.
void LineEditor::SelectWord(std::size_t position) {
    MoveTo(position, false);
    while (anchor > 0 && text[anchor - 1] != ' ') --anchor;
    while (caret < text.size() && text[caret] != ' ') ++caret;
}

void LineEditor::Type(const std::string& typed) {
    // Comes before the room is counted, so that replaced characters make space for new ones.
    EraseSelection();
    std::string accepted;
    auto room = limit > 0 ? static_cast<std::size_t>(limit) : std::string::npos;
    // Counted in characters, not bytes: a limit of 10 with 8 present leaves 2. The minimum keeps
    // the unsigned result from wrapping when the text is already longer than the limit.
    room -= std::min(room, CountCharacters(text));
    for (std::string_view rest = typed; !rest.empty() && room > 0;) {
        const auto before = rest;
        const auto code = TakeCharacter(rest);
        const auto character = before.substr(0, before.size() - rest.size());
        const bool isControl = code < 32 || code == 127;
        // U+FFFD stands for undecodable bytes unless the input holds its own encoding; one that
        // was really typed is kept.
        const bool isBroken = code == U'\ufffd' && character != "\xEF\xBF\xBD";
        // Skipped characters use up no room. Line breaks are among them, so pasting "a", a line
        // break and "b" inserts "ab".
        if (isControl || isBroken) continue;
        accepted += character;
        --room;
    }
    text.insert(caret, accepted);
    caret = anchor = caret + accepted.size();
}

// Returns whether the key belongs to the editor, even if it changed nothing, as with Left at the
// beginning.
bool LineEditor::Press(const KeyPressed& key) {
    const bool byWord = key.modifiers.control;
    const bool select = key.modifiers.shift;
    const auto [from, to] = Selection();
    const bool collapses = from != to && !select;  // an arrow key only moves to the selection's edge
    switch (key.key) {
        case KeyCode::Left:
            MoveTo(collapses ? from : Previous(caret, byWord), select);
            return true;
        case KeyCode::Right:
            MoveTo(collapses ? to : Next(caret, byWord), select);
            return true;
        case KeyCode::Home:
            MoveTo(0, select);
            return true;
        case KeyCode::End:
            MoveTo(text.size(), select);
            return true;
        case KeyCode::Backspace:
            EraseTo(Previous(caret, byWord));
            return true;
        case KeyCode::Delete:
            EraseTo(Next(caret, byWord));
            return true;
        default:
            return key.modifiers.control && PressShortcut(key);
    }
}

bool LineEditor::PressShortcut(const KeyPressed& key) {
    switch (key.key) {
        case KeyCode::A:
            SelectAll();
            return true;
        case KeyCode::C:
        case KeyCode::X:
            // Without a selection the clipboard keeps its contents.
            if (caret == anchor) return true;
            Clipboard::Set(SelectedText());
            if (key.key == KeyCode::X) EraseSelection();
            return true;
        case KeyCode::V:
            Type(Clipboard::Get());
            return true;
        default:
            return false;
    }
}

void LineEditor::EraseSelection() {
    const auto [from, to] = Selection();
    text.erase(from, to - from);
    caret = anchor = from;
}

// An existing selection is erased instead, and `position` is then ignored. Otherwise the stretch
// from the caret to `position`, on either side, becomes the selection and goes.
void LineEditor::EraseTo(std::size_t position) {
    if (caret == anchor) anchor = position;
    EraseSelection();
}

// By word, it skips spaces and then the word, ending behind it: in "ab  cd", 2 leads to 6.
// `Previous` mirrors this and ends at a word's start, so 4 leads to 0.
std::size_t LineEditor::Next(std::size_t position, bool byWord) const {
    if (byWord) {
        while (position < text.size() && text[position] == ' ') ++position;
        while (position < text.size() && text[position] != ' ') ++position;
        return position;
    }
    if (position < text.size()) ++position;
    while (position < text.size() && IsContinuationByte(text[position])) ++position;
    return position;
}

std::size_t LineEditor::Previous(std::size_t position, bool byWord) const {
    if (byWord) {
        while (position > 0 && text[position - 1] == ' ') --position;
        while (position > 0 && text[position - 1] != ' ') --position;
        return position;
    }
    // Steps back one byte, then on to the character's first: in "né", 3 becomes 2 and then 1.
    if (position > 0) --position;
    while (position > 0 && IsContinuationByte(text[position])) --position;
    return position;
}

}  // namespace Engine
