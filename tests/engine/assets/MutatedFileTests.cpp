#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/ObjectReader.h"
#include "engine/scene/Template.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <cstdlib>
#include <fstream>
#include <random>

namespace Engine {
namespace {

enum class Mood { Calm = 1, Wild = 2 };
BOOST_DESCRIBE_ENUM(Mood, Calm, Wild)

struct Part {
    int count = 0;
    TimeSpan pause;
    std::optional<float> weight;
};
BOOST_DESCRIBE_STRUCT(Part, (), (count, pause, weight))

class Item : public Asset {
    std::string title;
    std::uint8_t level = 0;
    Mood mood = Mood::Calm;
    glm::vec4 colour{1};
    std::vector<Part> parts;
    OrderedMap<Mood, Part> byMood;
    OrderedMap<int, std::vector<bool>> byLevel;
    OrderedSet<std::string> words;
    DateTime day;
    OptionalRef<Item> next;
    OptionalRef<Template> shape;

    BOOST_DESCRIBE_CLASS(
        Item, (Asset), (), (), (title, level, mood, colour, parts, byMood, byLevel, words, day, next, shape))
};

class Holder : public Component {
    std::vector<Ref<GameObject>> objects;
    OrderedMap<OptionalRef<GameObject>, int> scores;
    OptionalRef<Item> item;

    BOOST_DESCRIBE_CLASS(Holder, (Component), (), (), (objects, scores, item))
};

const std::string Kinds[] = {".asset", ".template", ".stelar"};
const std::string Samples[] = {
    R"({"type": "Item", "title": "a\u00e9", "level": 200, "mood": ["Calm", "Wild"], "colour": "#F4513C80",
        "parts": [{"count": -5, "pause": "1.02:03:04.5", "weight": 1e3}, {"weight": null}], "byMood": {"Wild": {}},
        "byLevel": {"7": [true, false]}, "words": ["x", "y"], "day": "2024-05-06T07:08:09+02:00",
        "next": {"type": "Item", "next": "x"}, "shape": {"ref": "other"}})",
    R"({"name": "top", "rect": {"anchor": "top stretch", "size": [0, 40], "pivot": [0.5, 1], "rotation": 30},
        "components": {"Holder": [{"objects": ["#low", "#top/low"], "scores": {"#low": 3}, "item": "other"}, {}]},
        "children": [{"name": "low", "template": "other", "set": {"Holder.item": null, "inner.active": false}},
                     {"rect": {"anchor": [0, 0, 1, 1], "margin": [1, 2, 3, 4]}, "active": false}]})",
    R"({"objects": [{"name": "a", "place": {"position": [1, 2, 3], "rotation": 90, "scale": 2},
        "components": {"Canvas": {"sorting": 3}, "Image": {"color": "#FFFFFF", "kind": "Tiled"}}}, {"template": "x"}]})"};
const std::string Fragments[] = {
    "null",
    "-1",
    "1e999",
    "-0.0",
    "99999999999999999999",
    "18446744073709551615",
    "\"\"",
    "\"x\"",
    "\"#a\"",
    "\"other\"",
    "{}",
    "[]",
    "[[",
    "]}",
    ",",
    ":",
    "\"",
    "\\",
    "\\ud800",
    "\xff",
    "\"type\":\"Holder\"",
    "{\"type\":\"Item\"}",
    "\"template\":\"x\"",
    "\"ref\":\"x\"",
    "NaN",
    "true",
    "1e-400",
    "\"#top/low/top\""};

/// Returns the text with a few random changes: cuts, repetitions, and pieces of this and other files.
std::string Mutated(std::string text, std::mt19937& random) {
    const auto randomBelow = [&](std::size_t count) { return count == 0 ? 0 : random() % count; };
    for (auto changes = 1 + randomBelow(4); changes > 0; --changes) {
        const auto at = randomBelow(text.size() + 1),
                   length = randomBelow(std::min<std::size_t>(text.size() - at, 30) + 1);
        const std::string& other = Samples[randomBelow(std::size(Samples))];
        switch (randomBelow(6)) {
            case 0:
                text.erase(at, length);
                break;
            case 1:
                text.insert(at, text.substr(at, length));
                break;
            case 2:
                text.insert(at, Fragments[randomBelow(std::size(Fragments))]);
                break;
            case 3:
                text.replace(at, length, other, randomBelow(other.size()), randomBelow(40));
                break;
            case 4: {  // replaces a whole value
                const auto begin = text.find(": ", at);
                const auto end = text.find_first_of(",}", begin == std::string::npos ? at : begin);
                if (begin != std::string::npos && end != std::string::npos) {
                    text.replace(begin + 2, end - begin - 2, Fragments[randomBelow(std::size(Fragments))]);
                }
                break;
            }
            default:
                if (at < text.size()) text[at] = static_cast<char>(random());
        }
    }
    return text;
}

void Load(const std::string& kind) {
    if (kind == ".stelar") {
        const std::string key = "Assets/Bundles/x.stelar";
        const auto json = ReadJson(Assets::ContentFolder() / key, key);
        for (const auto& object : ObjectReader(key).ReadScene(json.Root())) CopyAsleep(*object);
    } else if (const auto read = Assets::LoadKey("Assets/Bundles/x" + kind).As<Template>()) {
        CopyAsleep(read->Root());
    }
}

// For a longer run: TESSARIL_MUTATIONS=1000000 engine-tests --gtest_filter='MutatedFiles.*'
TEST(MutatedFiles, LoadOrFailWithAnErrorThatNamesThem) {
    RegisterEngineClasses();
    Classes::Add<Item, Holder>();
    const TestFolder folder;
    const auto write = [&](const std::string& name, const std::string& text) {
        const auto file = folder.path / Assets::Root / name;
        std::filesystem::remove(file);  // overwriting it would be slow: some disks flush a truncated file
        std::ofstream(file, std::ios::binary) << text;
    };
    std::filesystem::create_directories(folder.path / Assets::Root);
    write("other.asset", R"({"type": "Item", "next": "x"})");
    write(
        "other.template",
        R"({"name": "other", "components": {"Holder": {"item": "x"}}, "children": [{"name": "inner"}]})");

    for (std::size_t kind = 0; kind < std::size(Kinds); ++kind) write("x" + Kinds[kind], Samples[kind]);
    Assets::SetContentFolder(folder.path);
    for (const auto& kind : Kinds) ASSERT_NO_THROW(Load(kind)) << kind;

    const char* wanted = std::getenv("TESSARIL_MUTATIONS");
    const int count = wanted ? std::atoi(wanted) : 1500;
    int read = 0;
    for (int number = 0; number < count; ++number) {
        std::mt19937 random(static_cast<unsigned>(number));
        const auto kind = random() % std::size(Kinds);
        const auto text = Mutated(Samples[kind], random);
        write("x" + Kinds[kind], text);
        Assets::SetContentFolder(folder.path);
        try {
            Load(Kinds[kind]);
            ++read;
        } catch (const FieldError& error) {
            ASSERT_THAT(error.what(), testing::StartsWith("Assets/Bundles/")) << number << ": " << text;
        } catch (const std::exception& error) {
            FAIL() << number << ": " << error.what() << "\n" << text;
        }
        write("x" + Kinds[kind], Samples[kind]);
        if (number % 100 == 0) RunFrame();
    }
    EXPECT_GT(read, count / 100) << "too few files still load to prove anything";
    Assets::SetContentFolder({});
}

}  // namespace
}  // namespace Engine
