#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioClip.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

namespace Engine {
namespace {

using Strings = std::vector<std::string>;

Strings loaded;

struct Bonus {
    int value = 0;
    int doubled = 0;
    void OnLoaded() { doubled = 2 * value; }
};
BOOST_DESCRIBE_STRUCT(Bonus, (), (value))

class Card : public Asset {
public:
    std::string title;
    OptionalRef<Card> next;
    std::vector<Ref<Card>> others;
    OrderedMap<std::string, Bonus> bonuses;
    OptionalRef<AudioClip> sound;

protected:
    void OnLoaded() override {
        if (title == "marked") throw std::runtime_error("the card is marked");
        loaded.push_back(title + (next ? " > " + next->title : ""));
    }

    BOOST_DESCRIBE_CLASS(Card, (Asset), (title, next, others, bonuses, sound), (), ())
};

struct Price {
    OptionalRef<Card> of;
    int value = 0;
    void OnLoaded() {
        if (of && of->title == "dear") throw std::runtime_error("nobody can pay that");
        if (of) value = of->bonuses.at("price").doubled;
    }
};
BOOST_DESCRIBE_STRUCT(Price, (), (of))

class Panel : public Component {
public:
    std::string text;
    OptionalRef<Panel> friendly;
    OptionalRef<GameObject> target;
    OptionalRef<Card> card;
    std::vector<Ref<RectTransform>> rows;
    OrderedMap<Ref<GameObject>, int> scores;
    OrderedSet<Ref<GameObject>> marked;
    Price price;

protected:
    void OnCreated() override {
        loaded.push_back("created " + text);
        if (text == "brief") Destroy(Ref<Component>(this));
    }

    BOOST_DESCRIBE_CLASS(Panel, (Component), (text, friendly, target, card, rows, scores, marked, price), (), ())
};

namespace Left {
class Twin : public Component {
public:
    int value = 0;
    BOOST_DESCRIBE_CLASS(Twin, (Component), (value), (), ())
};
}  // namespace Left
namespace Right {
class Twin : public Component {
    BOOST_DESCRIBE_CLASS(Twin, (Component), (), (), ())
};
}  // namespace Right

class AssetFiles : public testing::Test {
protected:
    AssetFiles() {
        RegisterEngineClasses();
        Classes::Add<Card, Panel, Left::Twin, Right::Twin>();
        loaded.clear();
    }
    ~AssetFiles() override {
        Scenes::UnloadAll();
        Assets::SetContentFolder({});
    }

    void Write(const std::string& path, std::string_view text) { folder.Write("Assets/Bundles/" + path, text); }
    void ReloadAssets() { Assets::SetContentFolder(folder.path); }

    std::string ErrorOf(std::string_view path) {
        ReloadAssets();
        try {
            Assets::LoadAll(path);
            return "";
        } catch (const std::exception& error) {
            return error.what();
        }
    }

    const TestFolder folder;
};

TEST_F(AssetFiles, AreLoadedOnceEvenInReferenceCycles) {
    Write("Cards/a.asset", R"({"type": "Card", "title": "A", "next": "Cards/b", "bonuses": {"x": {"value": 4}}})");
    Write("Cards/b.asset", R"({"type": "Card", "title": "B", "next": {"ref": "Cards/a"},
        "others": ["Cards/a", {"type": "Card", "name": "Inside", "title": "inner"}]})");
    ReloadAssets();
    const auto a = Assets::Load<Card>("Cards/a");
    EXPECT_EQ(a->Name(), "a");
    EXPECT_EQ(a->Key(), "Assets/Bundles/Cards/a.asset");
    EXPECT_EQ(a->next->next, a);
    EXPECT_EQ(a->next->others[0], a);
    EXPECT_EQ(a->next->others[1]->title, "inner");
    EXPECT_EQ(a->next->others[1]->Name(), "Inside");
    EXPECT_EQ(a->bonuses.at("x").doubled, 8);
    EXPECT_EQ(Assets::LoadKey("Assets/Bundles/Cards/a.asset"), a);
    EXPECT_EQ(loaded, (Strings{"inner", "B > A", "A > B"}));
    EXPECT_FALSE(Assets::TryLoad<Card>("Cards/none"));
    EXPECT_FALSE(Assets::TryLoad<Template>("Cards/a"));
    EXPECT_FALSE(Assets::LoadKey("Assets/Bundles/../Bundles/Cards/a.asset"));
    EXPECT_THROW(Assets::Load<Card>("Cards/none"), MissingAssetError);
}

TEST_F(AssetFiles, AreUnloadedTogetherWhenOneFailsToLoad) {
    Write("a.asset", R"({"type": "Card", "title": "A", "next": "b"})");
    Write("b.asset", R"({"type": "Card", "title": "marked", "next": "a", "others": [{"type": "Card"}]})");
    Write("good.asset", R"({"type": "Card", "title": "good", "next": {"type": "Card", "title": "inner"}})");
    ReloadAssets();
    for (int again = 0; again < 2; ++again) {
        try {
            Assets::Load<Card>("a");
            ADD_FAILURE();
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr("b.asset: the card is marked"));
        }
        EXPECT_TRUE(Assets::AllLoaded().empty());
    }
    loaded.clear();
    Assets::Load<Card>("good");
    EXPECT_EQ(loaded, (Strings{"inner", "good > inner"}));
}

TEST_F(AssetFiles, ReportWhatIsBrokenAndLeaveNothingLoaded) {
    struct Case {
        const char* file;
        const char* text;
        const char* expected;
    };
    const Case cases[] = {
        {"x.asset", R"({"type": "Nothing"})", R"(x.asset: there is no class "Nothing")"},
        {"x.asset", R"({"type": "Panel"})", R"("Panel" is no asset)"},
        {"x.asset", R"({"title": "x"})", R"("type" has to name the class)"},
        {"x.asset", R"({"type": "Card", "titel": "x"})", R"(Card has no field "titel")"},
        {"x.asset", R"({"type": "Card", "name": "y"})", R"(Card has no field "name")"},
        {"x.asset", R"({"type": "Card", "title": 5})", R"(field "title": expected a text)"},
        {"x.asset", R"({"type": "Card", "next": "y"})", R"(field "next": there is no "y")"},
        {"x.asset", R"({"type": "Card", "title": "x)", "x.asset: "},
        {"x.asset", "", "x.asset: "},
        {"x.asset", R"({"type": "Card", "next": {"ref": "x", "title": "x"}})", R"(beside "ref" nothing else is read)"},
        {"x.asset", R"({"type": "Card", "next": {"type": "Card", "title": "marked"}})", "x.asset: the card is marked"},
        {"x.template", R"({"name": "t", "components": {"Pane": {}}})",
         R"("t": field "components": there is no class "Pane")"},
        {"x.template", R"({"name": "t", "components": {"Panel": {"txt": ""}}})",
         R"("t": field "Panel": Panel has no field "txt")"},
        {"x.template", R"({"name": "t", "components": {"Panel": {"target": "#who"}}})",
         R"(field "Panel.target": there is no "#who")"},
        {"x.template",
         R"({"name": "t", "children": [{"name": "a", "components": {"Panel": {}}}], "set": {"a.target": "#who"}})",
         R"("t": field "set.a.target": there is no "#who")"},
        {"x.template",
         R"({"name": "t", "components": {"Panel": {"target": "#a"}}, "children": [{"name": "a"}, {"name": "a"}]})",
         R"(x.template: "#a" may be several objects)"},
        {"x.template", R"({"name": "t", "rect": {"anchor": "upstairs"}})",
         R"(field "rect.anchor": "upstairs" is no place)"},
        {"x.template", R"({"name": "t", "children": [{"template": "x"}]})", "contains itself"},
        {"x.template", R"({"name": "t", "size": 5})", R"(an object has no "size")"},
        {"x.template", R"({"name": "t", "components": {"Twin": {}}})",
         R"("t": field "components": "Twin" has to be one of)"},
        {"x.template", R"({"name": "t", "components": {"Panel": {}, "Panel": {}}})", R"("Panel" stands here twice)"},
        {"x.template", R"({"name": 5})", R"(x.template: field "name": expected a text)"},
        {"x.template",
         R"({"name": "t", "components": {"Panel": {"price": {"of": {"type": "Card", "title": "dear"}}}}})",
         R"(x.template: "t" Panel: nobody can pay that)"},
        {"x.tmp", "", "no kind of asset"},
    };
    for (const auto& [file, text, expected] : cases) {
        Write(file, text);
        EXPECT_THAT(ErrorOf("x"), testing::HasSubstr(expected)) << text;
        std::filesystem::remove(folder.path / Assets::Root / file);
    }
    std::filesystem::create_directories(folder.path / Assets::Root / "x.asset");
    EXPECT_EQ(ErrorOf("x"), "");  // folders are ignored

    Write("good.asset", R"({"type": "Card", "title": "good", "next": "bad"})");
    Write("bad.asset", R"({"type": "Card", "next": "good", "title": 1})");
    EXPECT_THAT(ErrorOf("good"), testing::HasSubstr("bad.asset"));
    Write("bad.asset", R"({"type": "Card", "next": "good", "title": "mended"})");
    EXPECT_EQ(Assets::Load<Card>("good")->next->title, "mended");
}

TEST_F(AssetFiles, LoadWithoutASoundThatCantBeRead) {
    Write("click.wav", "no sound");
    Write("a.asset", R"({"type": "Card", "title": "A", "sound": "click", "next": "b"})");
    Write("b.asset", R"({"type": "Card", "title": "B", "sound": "click"})");
    ReloadAssets();
    const LogCapture log;
    const auto a = Assets::Load<Card>("a");
    EXPECT_FALSE(a->sound);
    EXPECT_THAT(log.Texts(), testing::SizeIs(2));
    EXPECT_THAT(log.Texts(), testing::Each(testing::HasSubstr("neither WAV nor Ogg")));
    EXPECT_THAT(Assets::AllLoaded(), testing::UnorderedElementsAre(a, a->next));
}

constexpr const char* Window = R"({
    "name": "window", "rect": {"size": [500, 300]},
    "components": {"Panel": {"text": "window", "friendly": "#row", "target": "#title", "card": "card",
                             "rows": ["#row", "#title"], "scores": {"#title": 3}, "marked": ["#title"]}},
    "children": [
        {"name": "title", "rect": {"anchor": "top stretch", "size": [0, 40], "position": [0, -10]}},
        {"name": "row", "rect": {"anchor": "stretch", "margin": [10, 50, 10, 20]},
         "components": {"Panel": {"text": "row"}}}
    ]})";

TEST_F(AssetFiles, TemplateCopiesReferToTheirOwnObjects) {
    Write("card.asset", R"({"type": "Card", "title": "card"})");
    Write("Kit/Window.template", Window);
    Write("Use.template", R"({"name": "use", "template": "Kit/Window", "rect": {"position": [7, 0]},
        "set": {"row.text": "other", "Panel.text": "mine", "title.active": false}})");
    ReloadAssets();
    EXPECT_TRUE(loaded.empty());
    const auto screen = Scenes::Create("Screen")->Adopt(GameObject::CreateAsleep("screen", true));
    const auto source = Assets::Load<Template>("Kit/Window");
    loaded.clear();
    const auto first = source->Instantiate(screen);
    EXPECT_EQ(loaded, (Strings{"created window", "created row"}));
    const auto second = Copy(first, screen);

    for (const auto& copy : {first, second}) {
        const auto panel = copy->GetComponent<Panel>();
        EXPECT_EQ(panel->friendly, copy->Find("row")->GetComponent<Panel>());
        EXPECT_EQ(panel->target, copy->Find("title"));
        EXPECT_EQ(panel->rows[0], copy->Find("row")->GetRect());
        EXPECT_EQ(panel->scores.begin()->first, copy->Find("title"));
        EXPECT_EQ(*panel->marked.begin(), copy->Find("title"));
        EXPECT_EQ(panel->card, Assets::Load<Card>("card"));
        const auto row = copy->Find("row")->GetRect();
        EXPECT_EQ(row->Size(), glm::vec2(480, 230));
        EXPECT_EQ(copy->Find("title")->GetRect()->Size(), glm::vec2(500, 40));
    }
    const auto used = Assets::Load<Template>("Use")->Instantiate(screen);
    EXPECT_EQ(used->GetComponent<Panel>()->text, "mine");
    EXPECT_EQ(used->Find("row")->GetComponent<Panel>()->text, "other");
    EXPECT_FALSE(used->Find("title")->IsActive());
    EXPECT_EQ(used->GetRect()->AnchoredPosition(), glm::vec2(7, 0));
    EXPECT_EQ(used->GetRect()->Size(), glm::vec2(500, 300));
    EXPECT_TRUE(source->Root().Find("title")->IsActive());
}

TEST_F(AssetFiles, TemplateCopiesCanAddChildrenAndComponentsAnywhere) {
    Write("card.asset", R"({"type": "Card", "title": "card"})");
    Write("Kit/Window.template", Window);
    Write("Use.template", R"({"name": "use", "template": "Kit/Window", "components": {"Panel": {"target": "#new"}},
        "children": [
            {"name": "row", "components": {"Panel": {"text": "mine", "friendly": "#use"}, "CanvasGroup": {"alpha": 0.5}},
             "children": [{"name": "cell"}, {"name": "cell"}]},
            {"name": "row", "rect": {}},
            {"name": "new"}],
        "set": {"title.children": [{"name": "star"}], "title.components": {"Panel": {"text": "heading"}}}})");
    Write("Again.template", R"({"template": "Use", "children": [{"name": "row", "children": [
        {"name": "cell", "active": false}, {"name": "cell"}, {"name": "cell"}]}]})");
    ReloadAssets();
    const auto& use = Assets::Load<Template>("Use")->Root();
    Strings names;
    for (const auto& child : use.Children()) names.push_back(child->Name());
    EXPECT_EQ(names, (Strings{"title", "row", "row", "new"}));
    const auto& row = *use.Children()[1];
    EXPECT_EQ(row.GetComponents<Panel>().size(), 1u);
    EXPECT_EQ(row.GetComponent<Panel>()->text, "mine");
    EXPECT_EQ(row.GetComponent<Panel>()->friendly, use.GetComponent<Panel>());
    EXPECT_TRUE(row.GetComponent<CanvasGroup>());
    EXPECT_EQ(row.GetRect()->OffsetMin(), glm::vec2(10, 20)) << "fields that the file doesn't name keep their values";
    EXPECT_EQ(row.Children().size(), 2u);
    EXPECT_EQ(use.GetComponent<Panel>()->friendly, row.GetComponent<Panel>());
    EXPECT_EQ(use.GetComponent<Panel>()->target, use.Find("new"));
    EXPECT_EQ(use.Find("title")->GetComponent<Panel>()->text, "heading");
    EXPECT_TRUE(use.Find("title")->Find("star"));

    const auto& again = *Assets::Load<Template>("Again")->Root().Children()[1];
    ASSERT_EQ(again.Children().size(), 3u) << "children with the same name are matched in order";
    EXPECT_FALSE(again.Children()[0]->IsActive());
    EXPECT_TRUE(again.Children()[1]->IsActive());

    Write("Use.template", R"({"template": "Kit/Window", "children": [{"name": "row", "template": "Kit/Window"}]})");
    EXPECT_THAT(ErrorOf("Use"), testing::HasSubstr("\"window\" has one already"));
}

TEST_F(AssetFiles, MarginsCountFromTheAnchoredEdges) {
    struct Case {
        const char* rect;
        glm::vec2 min, max;  // offsets from the anchors
    };
    const Case cases[] = {
        {R"("anchor": "stretch", "margin": [1, 2, 3, 4])", {1, 4}, {-3, -2}},
        {R"("anchor": "top stretch", "size": [0, 50], "margin": [10, 20, 30, 0])", {10, -70}, {-30, -20}},
        {R"("anchor": "top stretch", "size": [0, 50], "position": [0, -7], "margin": [10, 0, 30, 0])",
         {10, -57},
         {-30, -7}},
        {R"("anchor": "top stretch", "size": [0, 50], "position": [0, -7], "margin": 10)", {10, -57}, {-10, -7}},
        {R"("anchor": "bottom right", "size": [40, 50], "margin": 10)", {-50, 10}, {-10, 60}},
        {R"("anchor": "stretch left", "size": [40, 0], "margin": [5, 1, 0, 1])", {5, 1}, {45, -1}},
    };
    for (const auto& [rect, min, max] : cases) {
        Write("t.template", R"({"name": "t", "rect": {)" + std::string(rect) + "}}");
        ReloadAssets();
        const auto& read = *Assets::Load<Template>("t")->Root().GetRect();
        EXPECT_EQ(read.OffsetMin(), min) << rect;
        EXPECT_EQ(read.OffsetMax(), max) << rect;
    }
    Write("t.template", R"({"rect": {"anchor": "top stretch", "margin": [0, 0, 0, 9]}})");
    EXPECT_THAT(ErrorOf("t"), testing::HasSubstr("neither follows nor hangs on"));
    Write("t.template", R"({"rect": {"anchor": "top stretch", "position": [0, -5], "margin": [0, 9, 0, 0]}})");
    EXPECT_THAT(ErrorOf("t"), testing::HasSubstr("\"position\" does too"));
}

TEST_F(AssetFiles, CopyingAComponentReturnsItsCopyThoughASiblingIsDestroyed) {
    Write("t.template", R"({"components": {"Panel": [{"text": "brief"}, {"text": "lasting"}]}})");
    ReloadAssets();
    const auto panels = Assets::Load<Template>("t")->Root().GetComponents<Panel>();
    EXPECT_EQ(Copy(panels[1])->text, "lasting");
    RunFrame();
}

TEST_F(AssetFiles, NameClassesInFullWhereTwoShareOneName) {
    const std::string twin(FullNameOf<Left::Twin>());
    Write("t.template", R"({"components": {")" + twin + R"(": {}}, "set": {")" + twin + R"(.value": 3}})");
    ReloadAssets();
    EXPECT_EQ(Assets::Load<Template>("t")->Root().GetComponent<Left::Twin>()->value, 3);
}

TEST_F(AssetFiles, OnLoadedRunsAfterThatOfReferencedAssets) {
    Write("coin.asset", R"({"type": "Card", "bonuses": {"price": {"value": 4}}})");
    Write("Price.template", R"({"name": "price", "components": {"Panel": {"price": {"of": "coin"}}}})");
    Write("Prices.template", R"({"name": "prices", "children": [{"template": "Price"}]})");
    ReloadAssets();
    const auto& prices = Assets::Load<Template>("Prices")->Root();
    EXPECT_EQ(prices.Find("price")->GetComponent<Panel>()->price.value, 8);
}

TEST_F(AssetFiles, TemplatesMayReferToOneAnotherButNotContainThemselves) {
    Write("Shop.template", R"({"name": "shop", "components": {"Panel": {"text": "shop", "friendly": "Bank"}}})");
    Write("Bank.template", R"({"name": "bank", "components": {"Panel": {"text": "bank", "friendly": "Shop"}}})");
    Write("Pair.template", R"({"name": "pair", "children": [{"template": "Bank"}]})");
    ReloadAssets();
    const auto shop = Assets::Load<Template>("Shop")->Instantiate()->GetComponent<Panel>();
    EXPECT_EQ(shop->friendly->text, "bank");
    EXPECT_EQ(shop->friendly->friendly, Assets::Load<Template>("Shop")->Root().GetComponent<Panel>());
    EXPECT_EQ(Assets::Load<Template>("Pair")->Root().Find("bank")->GetComponent<Panel>()->friendly->text, "shop");

    Write("Shop.template", R"({"name": "shop", "components": {"Panel": {"friendly": "Bank"}}})");
    Write("Bank.template", R"({"name": "bank", "components": {"Panel": {}}, "children": [{"template": "Shop"}]})");
    EXPECT_THAT(ErrorOf("Shop"), testing::HasSubstr("refers back to this file"));
}

TEST_F(AssetFiles, ScenesLoadAlongsideEachOther) {
    Write("Room.stelar", R"({"objects": [
        {"name": "lamp", "place": {"position": [1, 2, 3], "rotation": 90, "scale": 2},
         "components": {"Panel": [{"text": "one", "target": "#table"}, {"text": "two"}]}},
        {"name": "table"}]})");
    Write("Broken.stelar", R"({"objects": [{"name": "lamp", "components": {"Lamp": {}}}]})");
    Write("Misspelt.stelar", R"({"objects": [], "objcts": []})");
    ReloadAssets();
    Scenes::Create("Before");
    const auto load = Scenes::LoadAsync("Room");
    ASSERT_TRUE(load.IsEnded());
    const auto room = Scenes::Find("Room");
    ASSERT_TRUE(room);
    EXPECT_EQ(Scenes::Active(), room);
    auto* lamp = room->Find("lamp");
    EXPECT_EQ(lamp->GetTransform().TransformPoint({1, 0, 0}).y, 4);
    EXPECT_EQ(lamp->GetComponents<Panel>()[0]->target, room->Find("table"));
    EXPECT_EQ(loaded, (Strings{"created one", "created two"}));
    EXPECT_TRUE(Scenes::LoadAsync("Broken").FailedOrCancelled());
    EXPECT_TRUE(Scenes::LoadAsync("Misspelt").FailedOrCancelled());
    EXPECT_TRUE(Scenes::LoadAsync("Nowhere").FailedOrCancelled());
    EXPECT_EQ(Scenes::Loaded().size(), 2u);
    const LogCapture expected;
    RunFrame();
}

}  // namespace
}  // namespace Engine
