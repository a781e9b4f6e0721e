/*
 * Sends pointer, wheel, key and text input to a panel of elements and checks what reaches the
 * elements, their handlers or the game below. ElementInputTest turns panel positions into input,
 * while ScrollTest and ListTest build on it and add a scroll view and a list with small style
 * sheets. Bounds follow from the layout of a frame, so tests call RunFrame after a change and
 * before they aim at or measure an element. TestButton records how a press looks to a handler when
 * it is captured, interrupted or released.
 */
#include "engine/elements/ListElement.h"
#include "engine/elements/StyleSheet.h"
#include "engine/elements/ValueField.h"
#include "engine/input/Clipboard.h"
#include "tests/engine/TestPointer.h"
#include "tests/engine/elements/ElementsTest.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;

/// Positions are in panel units, which are pixels here.
class ElementInputTest : public ElementsTest {
protected:
    static glm::vec2 At(float x, float y) { return Screen::FromWindow({x, y}); }
    static glm::vec2 MiddleOf(Element& element) {
        const auto middle = element.BoundsInPanel().Center();
        return At(middle.x, middle.y);
    }
    static Element& AddBox(Element& parent, float width, float height) {
        auto& box = parent.Add(Make<Element>());
        box.Style().Set(&ElementStyle::width, width);
        box.Style().Set(&ElementStyle::height, height);
        // Keeps the given size even where the boxes do not fit, as with ten rows of 40 in a view
        // of 100.
        box.Style().Set(&ElementStyle::flexShrink, 0);
        return box;
    }
    static void TurnWheel(Element& over, float notches) {
        TestPointer::Send(WheelTurned{MiddleOf(over), {0, notches}});
    }
    static void PressKey(KeyCode key, Modifiers modifiers = {}) { TestPointer::Send(KeyPressed{key, modifiers}); }
    static void Type(const std::string& text) { TestPointer::Send(TextTyped{text}); }
};

/// Handles the pointer as a button does, and counts clicks.
class TestButton {
public:
    explicit TestButton(Element& element) {
        subscriptions = {
            element.On<PointerDownEvent>([this, &element](auto& event) {
                event.Stop();
                element.CapturePointer();
                isPressed = true;
            }),
            element.On<PointerUpEvent>([this](auto&) {
                // A leave in between has cleared isPressed, so the release then adds 0.
                clicks += isPressed;
                isPressed = false;
            }),
            element.On<PointerLeaveEvent>([this](auto&) { isPressed = false; })};
    }
    // The handlers hold this, so they must be removed before the button goes. The element may be
    // destroyed earlier, as in the last step of the click test, and the subscriptions are then
    // disposed after it.
    ~TestButton() {
        for (auto& subscription : subscriptions) subscription.Dispose();
    }
    bool isPressed = false;
    int clicks = 0;

private:
    std::vector<Subscription> subscriptions;
};

TEST_F(ElementInputTest, InputThatNoElementTakesReachesTheGame) {
    auto& box = AddBox(root, 100, 50);
    auto& inner = AddBox(box, 20, 50);
    RunFrame();
    struct GameInput : Object, IInputLayer {
        bool HandleInput(const InputEvent& event) override {
            presses += std::holds_alternative<PointerPressed>(event);
            moves += std::holds_alternative<PointerMoved>(event);
            keys += std::holds_alternative<KeyPressed>(event);
            return false;
        }
        int presses = 0, moves = 0, keys = 0;
    };
    const auto game = Make<GameInput>();
    // Below the elements, so an event arrives here only if they have not taken it. HandleInput
    // returns false, so counting an event does not consume it.
    Input::AddLayer(game, -1);
    const auto press = [&](glm::vec2 point) {
        TestPointer::Press(point);
        TestPointer::Release();
        return std::exchange(game->presses, 0);
    };
    EXPECT_EQ(press(At(50, 25)), 0);
    EXPECT_EQ(press(At(200, 25)), 1);
    box.SetTakesPointer(false);
    EXPECT_EQ(press(At(50, 25)), 1);
    EXPECT_EQ(press(At(10, 25)), 0) << "its children can still be hit";
    inner.Style().Set(&ElementStyle::opacity, 0);
    RunFrame();
    EXPECT_EQ(press(At(10, 25)), 0) << "a transparent element can still be pressed";
    inner.Style().Set(&ElementStyle::visibility, VisibilityStyle::Hidden);
    RunFrame();
    EXPECT_EQ(press(At(10, 25)), 1);

    inner.Style().Clear(&ElementStyle::visibility);
    RunFrame();
    TestPointer::Press(At(200, 25));
    game->moves = 0;
    TestPointer::Move(At(10, 25));
    EXPECT_EQ(game->moves, 1) << "a drag that began in the game continues below elements";
    TestPointer::Release();
    TestPointer::Move(At(11, 25));
    // The drag is over, so this move goes to the inner box, which is visible again and takes the
    // pointer in spite of its opacity of 0.
    EXPECT_EQ(game->moves, 1);

    PressKey(KeyCode::Escape);
    EXPECT_EQ(game->keys, 1);
    root.On<KeyEvent>([](KeyEvent& event) { event.Stop(); });
    PressKey(KeyCode::Escape);
    EXPECT_EQ(game->keys, 1);
}

TEST_F(ElementInputTest, AnInterruptedPressEndsWithoutAClick) {
    auto& box = AddBox(root, 100, 50);
    TestButton testButton(box);
    RunFrame();
    const auto click = [&] {
        TestPointer::Press(At(50, 25));
        TestPointer::Release();
        return std::exchange(testButton.clicks, 0);
    };
    EXPECT_EQ(click(), 1);

    TestPointer::Press(At(50, 25));
    TestPointer::Move(At(50, 200));
    EXPECT_FALSE(testButton.isPressed);
    TestPointer::Release();
    EXPECT_EQ(testButton.clicks, 0);
    EXPECT_EQ(click(), 1);

    TestPointer::Press(At(50, 25));
    Input::ReleaseAll();  // as when another window gets the focus
    EXPECT_FALSE(testButton.isPressed);
    EXPECT_EQ(testButton.clicks, 0);
    EXPECT_EQ(click(), 1);

    TestPointer::Press(At(50, 25));
    box.Style().Set(&ElementStyle::display, DisplayStyle::None);
    RunFrame();
    EXPECT_FALSE(testButton.isPressed);
    TestPointer::Release();
    box.Style().Set(&ElementStyle::display, DisplayStyle::Flex);
    RunFrame();
    // A click wrongly counted by the release above would make this 2, since the count is not reset
    // in between.
    EXPECT_EQ(click(), 1);

    box.On<PointerUpEvent>([&](auto&) { root.Clear(); });  // the element destroys itself in its own click
    // The handler of testButton must still have counted this click. Afterwards box is a dangling
    // reference and must not be used.
    EXPECT_EQ(click(), 1);
    EXPECT_TRUE(root.Children().empty());
}

TEST_F(ElementInputTest, OnlyElementsThatTakeThePointerAreHovered) {
    const auto sheet = StyleSheet::Parse(".row:hover .words { width: 7px }", "");
    root.AddSheet(sheet);
    auto& row = AddBox(root, 100, 50);
    row.AddClass("row");
    auto& words = row.Add(Make<Element>());
    words.AddClass("words");
    words.Style().Set(&ElementStyle::height, 50);
    RunFrame();
    TestPointer::Move(At(5, 25));
    EXPECT_EQ(words.ResolvedStyle().width, Length(7));
    // The pointer stays inside the row, but an element that does not take it is not hovered, so
    // the rule no longer applies and the width falls back to the default.
    row.SetTakesPointer(false);
    TestPointer::Move(At(6, 25));
    EXPECT_EQ(words.ResolvedStyle().width, Length());
    row.SetTakesPointer(true);
    TestPointer::Move(At(200, 25));
    EXPECT_EQ(words.ResolvedStyle().width, Length());
}

class ScrollTest : public ElementInputTest {
protected:
    ScrollTest() {
        root.AddSheet(sheet);
        scroll.Style().Set(&ElementStyle::height, 100);
        // The content is 400 high in a view of 100, which leaves a range of 300.
        for (int i = 0; i < 10; ++i) rows.push_back(&AddBox(scroll, 200, 40));
        RunFrame();
    }
    void Settle() {
        for (int i = 0; i < 200; ++i) RunFrame();
    }

    // Content that shrank to fit the view would leave nothing to scroll, hence its flex-shrink of
    // 0.
    Own<StyleSheet> sheet = StyleSheet::Parse(
        ".scroll-view { overflow: hidden } .scroll-content { flex-shrink: 0 }"
        ".scroller { position: absolute; right: 0; top: 0; bottom: 0; width: 10px }"
        ".scroller-thumb { position: absolute; right: 0; width: 10px }",
        "");
    ScrollElement& scroll = root.Add(Make<ScrollElement>());
    std::vector<Element*> rows;
};

TEST_F(ScrollTest, WheelThumbAndDragMoveTheContent) {
    EXPECT_EQ(scroll.Range(), 300);
    TurnWheel(scroll, -1);
    Settle();
    // One notch scrolls by 120, the height of three rows, so the fourth row is now at the top.
    EXPECT_NEAR(scroll.Offset(), 120, 0.5);
    EXPECT_NEAR(rows[3]->BoundsInPanel().min.y, 0, 0.5);
    TurnWheel(scroll, -9);
    Settle();
    EXPECT_NEAR(scroll.Offset(), 300, 0.5);

    // The thumb takes a quarter of the track, so it can move by 75.
    TestPointer::Press(At(315, 90));
    TestPointer::Move(At(315, 65));
    TestPointer::Move(At(315, 40));
    // The thumb went up by 50 of its 75, so the offset falls by 50 / 75 * 300 = 200, from 300 to
    // 100.
    EXPECT_NEAR(scroll.Offset(), 100, 1);
    TestPointer::Release();
    scroll.SetOffset(0);

    TestPointer::Send(PointerPressed{At(315, 12), PointerButton::Secondary});
    TestPointer::Send(PointerReleased{At(315, 12), PointerButton::Secondary});
    TestPointer::Move(At(315, 40));
    EXPECT_EQ(scroll.Offset(), 0) << "a right click must not hold the thumb";

    TestPointer::Press(At(50, 90));
    for (float y = 90; y >= 30; y -= 10) TestPointer::Move(At(50, y));
    EXPECT_NEAR(scroll.Offset(), 60, 1);
    // Holding still before the release leaves no speed to carry the content on, so the offset is
    // the same after Settle.
    for (int i = 0; i < 10; ++i) TestPointer::Move(At(50, 30));
    TestPointer::Release();
    Settle();
    EXPECT_NEAR(scroll.Offset(), 60, 1);
    scroll.Clear();
    RunFrame();
    EXPECT_EQ(scroll.Offset(), 0);
}

TEST_F(ScrollTest, ADragOverAButtonScrollsInsteadOfPressingIt) {
    TestButton testButton(*rows[1]);
    TestPointer::Press(MiddleOf(*rows[1]));
    EXPECT_TRUE(testButton.isPressed);
    // Row 1 lies between 40 and 80 and was pressed at 60. Moving up by 20 is enough to make this a
    // drag, which takes the press away from the row.
    TestPointer::Move(At(50, 40));
    EXPECT_FALSE(testButton.isPressed);
    TestPointer::Move(At(50, 30));
    EXPECT_GT(scroll.Offset(), 5);
    TestPointer::Release();
    EXPECT_EQ(testButton.clicks, 0);
}

/// Tracks which item each row shows. Binding a row that is still bound is an error.
class ListTest : public ElementInputTest {
protected:
    ListTest() {
        root.AddSheet(sheet);
        list.Style().Set(&ElementStyle::height, 200);
        list.Scroll().Style().Set(&ElementStyle::flexGrow, 1);
        list.SetSource(
            {.make =
                 [this] {
                     ++createdRows;
                     auto row = std::make_shared<Own<Element>>(Make<Element>());
                     return ListElement::Row{row->Get(), row};
                 },
             .bind =
                 [this](Element& row, int index) {
                     // emplace changes nothing and returns false if the row is still in the map,
                     // which catches a second bind without an unbind.
                     EXPECT_TRUE(boundRows.emplace(&row, index).second);
                     row.Style().Set(&ElementStyle::height, heightOf(index));
                 },
             .unbind =
                 [this](Element& row, int index) {
                     EXPECT_EQ(boundRows[&row], index);
                     boundRows.erase(&row);
                 }});
    }

    // Returns null for an item without a row. Items can change rows as the list scrolls, so ask
    // again after a frame.
    Element* RowOf(int index) {
        for (const auto& [row, shownIndex] : boundRows) {
            if (shownIndex == index) return row;
        }
        return nullptr;
    }

    Own<StyleSheet> sheet =
        StyleSheet::Parse(".scroll-view { overflow: hidden; flex-basis: 0 } .scroll-content { flex-shrink: 0 }", "");
    ListElement& list = root.Add(Make<ListElement>());
    std::map<Element*, int> boundRows;
    int createdRows = 0;
    std::function<float(int)> heightOf = [](int index) { return index % 3 == 0 ? 60 : 30; };
};

TEST_F(ListTest, CreatesOnlyTheVisibleRows) {
    list.Refresh(10'000);
    RunFrame();
    // The first four rows end at 60 + 30 + 30 + 60 = 180, so a view of 200 needs a fifth.
    EXPECT_GE(boundRows.size(), 5u);
    EXPECT_LT(createdRows, 12);
    EXPECT_EQ(RowOf(0)->BoundsInPanel().min.y, 0);
    EXPECT_EQ(RowOf(1)->BoundsInPanel().min.y, 60);

    // Here -1 means the last item. The second frame lets the position settle once rows whose
    // heights were only estimated have been laid out.
    list.ScrollTo(-1);
    RunFrame();
    RunFrame();
    ASSERT_TRUE(RowOf(9'999));
    EXPECT_NEAR(RowOf(9'999)->BoundsInPanel().Max().y, 200, 0.2);
    EXPECT_LT(createdRows, 16);

    // Rows seen for the first time turn out to be taller or shorter than estimated; the visible ones stay in place.
    const auto* before = RowOf(9'997);
    const float top = before->BoundsInPanel().min.y;
    TurnWheel(list, 0.2f);
    for (int i = 0; i < 60; ++i) RunFrame();
    // A fifth of a notch is 0.2 * 120 = 24 pixels back, which moves the rows down by as much.
    EXPECT_NEAR(RowOf(9'997)->BoundsInPanel().min.y, top + 24, 1);

    list.Refresh(3);
    RunFrame();
    EXPECT_EQ(boundRows.size(), 3u);
    EXPECT_EQ(RowOf(0)->BoundsInPanel().min.y, 0);
    list.Refresh(0);
    EXPECT_TRUE(boundRows.empty());
}

/// Otherwise a click during which new items arrive would hit another item.
TEST_F(ListTest, VisibleItemsKeepTheirRowsOnRefresh) {
    list.Refresh(100);
    RunFrame();
    for (const int target : {0, 50, 99, 40}) {
        list.ScrollTo(target);
        RunFrame();
        RunFrame();
        for (const int removed : {0, 1, 2}) {
            std::map<int, Element*> before;
            // Keyed by the index each item will have once the first ones are gone: with 2 removed,
            // item 7 becomes 5 and must keep its row. Items that go get negative keys, which no
            // bound row matches.
            for (const auto& [row, index] : boundRows) before[index - removed] = row;
            list.Refresh(100, removed);
            RunFrame();
            for (const auto& [row, index] : boundRows) {
                if (before.contains(index)) EXPECT_EQ(row, before[index]) << target << ", " << removed << " gone";
            }
        }
    }
}

/// Rows that come into view on the way may be taller or shorter than estimated.
TEST_F(ListTest, ScrollsToTheVeryEnd) {
    constexpr int Count = 12;
    for (int tallRow = 1; tallRow < Count; ++tallRow) {
        // The rows add up to 60 + 90 + 10 * 30 = 450, so the end is out of view at first. Each
        // round puts the tall row elsewhere along the way.
        heightOf = [tallRow](int index) { return index == 0 ? 60 : index == tallRow ? 90 : 30; };
        // Unbinds all rows, so that they are bound again with the new heights.
        list.Refresh(0);
        RunFrame();
        list.Refresh(Count);
        RunFrame();
        list.ScrollTo(-1);
        RunFrame();
        RunFrame();
        const auto* last = RowOf(Count - 1);
        ASSERT_TRUE(last) << tallRow;
        EXPECT_NEAR(last->BoundsInPanel().Max().y, 200, 0.2) << tallRow;
    }
}

TEST_F(ElementInputTest, TextFieldsChangeWithEachKeyNumberFieldsOnEnterOrBlur) {
    auto& text = root.Add(Make<ValueField<std::string>>());
    auto& number = root.Add(Make<ValueField<int>>());
    auto& button = AddBox(root, 100, 50);
    std::vector<std::string> changes;
    text.On<ChangeEvent<std::string>>([&](auto& event) { changes.push_back(event.value); });
    number.On<ChangeEvent<int>>([&](auto& event) { changes.push_back(std::to_string(event.value)); });
    text.SetValue("old");
    number.SetValue(5);
    RunFrame();
    // SetValue raises no ChangeEvent; only input does.
    EXPECT_THAT(changes, ElementsAre());

    text.Focus();  // selects the whole text
    Type("N");
    Type("ew");
    PressKey(KeyCode::Backspace);
    EXPECT_THAT(changes, ElementsAre("N", "New", "Ne"));
    EXPECT_EQ(text.Value(), "Ne");

    changes.clear();
    number.Focus();
    // Typing replaces the selected 5 and drops the x, but the value waits for Enter.
    Type("-4x2");
    EXPECT_EQ(number.Value(), 5);
    PressKey(KeyCode::Enter);
    EXPECT_EQ(number.Value(), -42);
    // Enter leaves the field in focus with its text no longer selected, so the 9 is added to -42.
    Type("9");
    TestPointer::Press(MiddleOf(button));
    EXPECT_EQ(number.Value(), -429);
    number.Focus();
    Type("99999999999");
    number.Blur();
    EXPECT_EQ(number.Value(), -429) << "out of range";
    EXPECT_THAT(changes, ElementsAre("-42", "-429"));
    Clipboard::Set("1 234 coins");
    number.Focus();
    // Pasted text is filtered as typed text is: the spaces and letters go, 1234 remains.
    PressKey(KeyCode::V, {.control = true});
    number.Blur();
    EXPECT_EQ(number.Value(), 1234);
}

TEST_F(ElementInputTest, AFieldGetsItsFocusOnceItIsInAPanel) {
    auto field = Make<ValueField<float>>();
    field->SetValue(2.5f);
    // Outside a panel the request is only remembered; adding the field below grants it without
    // another call.
    field->Focus();
    RunFrame();
    EXPECT_FALSE(field->HasFocus());
    root.Add(*field);
    EXPECT_TRUE(field->HasFocus());
    Type("0.25");
    // Leaving the panel ends the editing, so the typed text becomes the value without Enter.
    field->RemoveFromParent();
    EXPECT_EQ(field->Value(), 0.25f);
}

}  // namespace
}  // namespace Engine
