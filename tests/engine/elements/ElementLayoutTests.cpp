/*
 * Checks element layout against boxes recorded in JSON files. Trees are built from JSON with
 * AddTree and laid out by the panel, then Compare walks the JSON and the elements in step. The
 * root is cleared after each recorded case, so one tree can't push the next one around.
 */
#include "engine/assets/Assets.h"
#include "engine/elements/ElementTree.h"
#include "engine/elements/StyleSheet.h"
#include "engine/fields/JsonDocument.h"
#include "engine/files/WholeFile.h"
#include "tests/engine/elements/ElementsTest.h"

#include <cmath>
#include <string>

namespace Engine {
namespace {

using ElementLayoutTest = ElementsTest;

/// Compares an element and its descendants with the boxes that a browser computed for them.
void Compare(const JsonValue& tree, Element& element, glm::vec2 origin, float tolerance, const std::string& path) {
    const auto bounds = element.BoundsInPanel();
    // Has to keep the order of the numbers in "box": left, top, width, height.
    const float actual[] = {bounds.min.x - origin.x, bounds.min.y - origin.y, bounds.size.x, bounds.size.y};
    std::size_t side = 0;
    const auto* style = tree.Find("style");
    const bool isHidden = element.ResolvedStyle().display == DisplayStyle::None;
    for (const auto& expected : *tree.Find("box")) {
        // The position of a hidden element isn't compared, only its width and height (sides 2 and
        // 3).
        if (side >= 2 || !isHidden) {
            EXPECT_NEAR(actual[side], expected.Real(), tolerance)
                << path << " side " << side << ' ' << (style ? style->Text() : "");
        }
        ++side;
    }
    if (isHidden) return;
    const auto* children = tree.Find("children");
    if (!children) return;
    std::size_t index = 0;
    const auto elements = element.Children();
    for (const auto& each : *children) {
        // The path gets the last class: "row wide" gives "wide". Without a space rfind returns
        // npos, and npos + 1 wraps to 0, so the whole name is kept.
        const std::string name(each.Find("classes") ? each.Find("classes")->Text() : "_");
        Compare(each, *elements[index++], origin, tolerance, path + "/" + name.substr(name.rfind(' ') + 1));
    }
}

TEST_F(ElementLayoutTest, PlacesBoxesWhereABrowserDoes) {
    const JsonDocument cases(*ReadWholeFile("tests/engine/elements/boxes.json"));
    for (const auto& each : cases.Root()) {
        SCOPED_TRACE(each.Key());
        auto& element = AddTree(root, each);
        element.Style().Set(&ElementStyle::position, PositionStyle::Absolute);
        panel->LayOut();
        // The element's own corner is the origin, so it doesn't matter where the root places the
        // case.
        Compare(each, element, element.BoundsInPanel().min, 0.1f, "");
        root.Clear();
    }
}

TEST_F(ElementLayoutTest, TerminatesWhateverTheNumbers) {
    const JsonDocument tree(R"({"style": "width: 200px; flex-direction: row", "children": [
        {"children": [{"style": "margin: 10%; width: 50px; height: 10px"}]}, {"style": "width: 60px; height: 5px"}]})");
    auto& row = AddTree(root, tree.Root());
    panel->LayOut();
    EXPECT_EQ(row.Children()[0]->Children()[0]->Size(), glm::vec2(50, 10))
        << "a percentage of a width that depends on the child itself";
    // Comparisons with NaN are false, so a loop that waits for the sizes to fit might never end.
    // The check is that LayOut returns.
    row.Children()[1]->Style().Set(&ElementStyle::flexGrow, std::nanf(""));
    panel->LayOut();
}

TEST_F(ElementLayoutTest, LaysOutPagesAsABrowserDoes) {
    for (const auto* name : {"tokens", "toolkit", "controls", "shell", "log"})
        root.AddSheet(Assets::Load<StyleSheet>(std::string("Console/") + name));
    panel->SetIcons([](const std::string&) { return Assets::Load<Sprite>("Icons/coin"); });  // any will do
    const JsonDocument pages(*ReadWholeFile("tests/engine/elements/pages.json"));
    for (const auto& page : pages.Root()) {
        SCOPED_TRACE(page.Key());
        // Stands on the second number of the box now; the next two increments reach the width and
        // then the height.
        auto side = ++page.Find("box")->begin();
        const auto width = (++side)->Real();
        Screen::SetWindowSize({width, (++side)->Real()});
        auto& element = AddTree(root, page);
        panel->LayOut();
        // Pages are compared in panel coordinates, with five times the tolerance of the single
        // cases.
        Compare(page, element, {0, 0}, 0.5f, "");
        root.Clear();
    }
}

}  // namespace
}  // namespace Engine
