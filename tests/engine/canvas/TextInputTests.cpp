/*
 * Tests editing a line of text at two levels. `LineEditor` is used alone, with typed text and key
 * presses, to check UTF-8 handling, limits, selection and the clipboard. `TextInput` is then tried
 * on a canvas, where clicks give it the focus, keys reach it through the input system, and a label
 * and a hint show its state. Its change and end events go into one list, so their order can be
 * checked too.
 */
#include "engine/EngineClasses.h"
#include "engine/canvas/TextInput.h"
#include "engine/input/Clipboard.h"
#include "engine/scene/Scene.h"
#include "tests/engine/CanvasTest.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestPointer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Engine::TestPointer;
using testing::ElementsAre;

namespace {

TEST(LineEditor, InsertsLongTextsAtOnceWithoutInvalidCharacters) {
    LineEditor editor;
    editor.SetText("<>");
    // Between the brackets, so that text before and after the caret has to survive.
    editor.MoveTo(1, false);
    // Drops invalid bytes, overlong encodings, half a surrogate pair and code points beyond the last; keeps a real
    // U+FFFD.
    editor.Type("a\xff\xc0\xafo\xe0\x80\xaf\xed\xa0\x80\xf4\x90\x80\x80\xef\xbf\xbd\xf0\x9f\x99\x82");
    EXPECT_EQ(editor.Text(), "<ao\xef\xbf\xbd\xf0\x9f\x99\x82>");

    editor.SetLimit(1'500'000);
    editor.Type(std::string(1'000'000, 'x'));  // inserting letter by letter would take half a minute
    editor.Type(std::string(1'000'000, 'y'));
    // The caret is a byte offset, here just before the closing bracket.
    EXPECT_EQ(editor.Caret(), editor.Text().size() - 1);
    // The limit counts characters, not bytes: the six from before take 11 bytes but count as 6.
    // After a million x there is room for 500,000 - 6 of the y; the rest is dropped.
    EXPECT_EQ(std::ranges::count(editor.Text(), 'y'), 500'000 - 6);
}

TEST(LineEditor, MovesByWholeCharactersAndWords) {
    LineEditor editor;
    editor.SetText("Зло и x");
    const auto press = [&](KeyCode key, Modifiers held = {}) { editor.Press({key, held}); };
    // The caret stands at the end after `SetText`, so this removes the x. Control and Left then
    // skip the space and stop before "и".
    press(KeyCode::Backspace);
    press(KeyCode::Left, {.control = true});
    editor.Type("ы");
    EXPECT_EQ(editor.Text(), "Зло ыи ");
    press(KeyCode::Home);
    press(KeyCode::Right, {.shift = true});
    // One step selects both bytes of the letter.
    EXPECT_EQ(editor.SelectedText(), "З");
    press(KeyCode::X, {.control = true});
    press(KeyCode::End);
    press(KeyCode::V, {.control = true});
    EXPECT_EQ(editor.Text(), "ло ыи З");
    press(KeyCode::A, {.control = true});
    // Everything is selected, so typing replaces it.
    editor.Type("neu\n");
    EXPECT_EQ(editor.Text(), "neu") << "a line has no line breaks";
    press(KeyCode::Left, {.shift = true});
    press(KeyCode::Left);
    EXPECT_EQ(editor.Caret(), 2u) << "an arrow key first collapses the selection";
    editor.SetLimit(4);
    editor.Type("äöü");
    // One character fits beside the three, so "ä" goes in at the caret and the rest is dropped.
    EXPECT_EQ(editor.Text(), "neäu");
    // Invalid bytes set directly. What editing makes of them is left open, but the caret must not
    // leave the text.
    editor.SetText("\xff\xc3");
    press(KeyCode::Backspace);
    editor.Type("\xf0");
    EXPECT_LE(editor.Caret(), editor.Text().size());
}

class TextInputTest : public CanvasTest {
protected:
    TextInputTest() {
        RegisterEngineClasses();
        const auto field = GameObject::Create("field", root);
        field->GetRect()->SetSizeDelta({600, 100});
        const auto object = GameObject::Create("label", field);
        // The label is centred in the field and 560 wide, so it spans -280 to 280; the scrolling
        // test relies on that.
        object->GetRect()->SetSizeDelta({560, 100});
        label = object->AddComponent<Text>();
        hint = GameObject::Create("hint", field);
        // The label, hint and limit are set before attaching, so the input starts out complete.
        auto newInput = Make<TextInput>();
        SetField(*newInput, "label", label);
        SetField(*newInput, "placeholder", hint);
        SetField(*newInput, "limit", 12);
        input = field->AddComponent(std::move(newInput)).As<TextInput>();
        input->ValueChanged().Subscribe([&](const std::string& text) { events.push_back(text); });
        input->EditingEnded().Subscribe([&](const std::string& text) { events.push_back("end " + text); });
    }

    Ref<Text> label;
    Ref<GameObject> hint;
    Ref<TextInput> input;
    std::vector<std::string> events;
};

TEST_F(TextInputTest, TakesKeysWhileItHasTheFocus) {
    EXPECT_TRUE(hint->IsActive());
    // Nothing has the focus yet, so this text must not turn up in the label later.
    Send(TextTyped{"lost"});
    Click("field");
    Send(TextTyped{"Mira"});
    EXPECT_EQ(label->GetText(), "Mira");
    EXPECT_FALSE(hint->IsActive());
    Send(KeyPressed{KeyCode::Backspace});
    // The field uses up the key, so the rest of the program doesn't see it.
    EXPECT_FALSE(Input::WasKeyPressed(KeyCode::Backspace));
    Send(KeyPressed{KeyCode::Escape});
    EXPECT_FALSE(Input::WasKeyPressed(KeyCode::Escape)) << "Escape ends editing, and doesn't close the form";
    EXPECT_FALSE(input->IsEditing());
    // Without the focus the same key gets through.
    Send(KeyPressed{KeyCode::Escape});
    EXPECT_TRUE(Input::WasKeyPressed(KeyCode::Escape));
    EXPECT_THAT(events, ElementsAre("Mira", "Mir", "end Mir"));

    input->SetText("Old Bram");
    Click("field");
    Press(glm::vec2(5, 5));  // outside the field
    EXPECT_FALSE(input->IsEditing());
    input->BeginEditing();
    // Deactivating the object has to release the focus, or later keys would go to a hidden field.
    input->GetGameObject().SetActive(false);
    RunFrame();
    EXPECT_FALSE(Focus::Get());
}

TEST_F(TextInputTest, ThePointerPlacesTheCaretAndSelects) {
    input->SetText("one two");
    const auto middle = ScreenPositionOf("field");
    // Selects from the middle to beyond the right end. Where the middle falls depends on the font,
    // so three results are accepted.
    Drag("field", {500, 0});
    Send(KeyPressed{KeyCode::Delete});
    const auto left = input->GetText();
    EXPECT_TRUE(left == "one" || left == "one " || left == "one t") << left;
    // Separates the drag from the presses below, which have to form a double click of their own.
    for (int i = 0; i < 30; ++i) RunFrame();
    input->SetText("one two");
    // Presses take screen positions, so the 40 canvas units are scaled. They lead to the second
    // word.
    Press(middle + glm::vec2(40, 0) * Screen::Scale());
    Release();
    Press(middle + glm::vec2(40, 0) * Screen::Scale());
    Release();
    Send(TextTyped{"2"});
    EXPECT_EQ(input->GetText(), "one 2") << "a double click selects a word";

    // Ends editing, so that the next click is again a first one.
    Press(glm::vec2(5, 5));
    Release();
    Click("field");
    Send(TextTyped{"Mira"});
    EXPECT_EQ(input->GetText(), "Mira") << "the first click selects everything";
}

TEST_F(TextInputTest, ALongTextScrollsToKeepTheCaretVisible) {
    SetField(*label, "wraps", false);
    // 0 lifts the limit of 12, which would cut the text before it could outgrow the label.
    input->SetLimit(0);
    Click("field");
    Send(TextTyped{"A name that is a good deal longer than its line"});
    for (const auto key : {KeyCode::End, KeyCode::Home}) {
        Send(KeyPressed{key});
        const auto labelX = label->GetRect().AnchoredPosition().x;
        const auto caret = label->GetLayout().CaretAt(key == KeyCode::End ? input->GetText().size() : 0);
        // The caret is given within the label, so the label's own offset is added before comparing
        // with the visible range. The hundredth allows for rounding.
        EXPECT_GE(labelX + caret.min.x, -280.01f);
        EXPECT_LE(labelX + caret.Max().x, 280.01f);
    }
}

}  // namespace
