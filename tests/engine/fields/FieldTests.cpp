/*
 * Checks how objects are filled from JSON and how their methods are called by name. The
 * BOOST_DESCRIBE lists supply the names of members and enum values, and Thing has a field for each
 * kind of value under test. ErrorOf reads a text into a Thing and turns the outcome into a string,
 * so that success and failure are checked alike.
 */
#include "engine/fields/ClassInfo.h"
#include "engine/values/Decimal.h"

namespace Engine {
namespace {

// The gap between the values lets the tests tell a number used as a key from a position in the
// list.
enum class Colour { Red = 1, Blue = 4 };
BOOST_DESCRIBE_ENUM(Colour, Red, Blue)
enum class Traits { None, Light = 1, Loud = 2, Rare = 4 };
BOOST_DESCRIBE_ENUM(Traits, None, Light, Loud, Rare)

struct Price {
    Decimal amount;
    std::string currency = "coins";
};
BOOST_DESCRIBE_STRUCT(Price, (), (amount, currency))

class Thing : public Object {
public:
    // The cast keeps the lowest eight bits, so Grow(256) adds 0.
    void Grow(int by) { size += static_cast<std::uint8_t>(by); }
    void Shout() { name = "loud"; }

    std::string name;
    std::uint8_t size = 1;
    float weight = 0;
    bool isOpen = false;
    Colour colour = Colour::Red;
    Traits traits = Traits::None;
    // Starts with a value, so that reading null visibly clears it.
    std::optional<int> maybe = 3;
    TimeSpan pause;
    std::vector<Price> prices;
    OrderedMap<Colour, int> counts;
    OrderedSet<std::string> marks;
    glm::vec2 place{0};
    OptionalRef<Thing> other;

private:
    // Unlike other, this must not be null. Leaving it out of the JSON is no reading error, but
    // findProblems reports it.
    Ref<Thing> needed;

    BOOST_DESCRIBE_CLASS(
        Thing, (),
        (name, size, weight, isOpen, colour, traits, maybe, pause, prices, counts, marks, place, other, Grow, Shout),
        (), (needed))
};

// Returns an empty string if reading succeeds. The text is parsed outside the try block, so
// malformed JSON throws a JsonError out of here and isn't returned as a message.
std::string ErrorOf(Thing& thing, const char* text, bool isRecord = false) {
    FieldSource source;
    source.file = "things.asset";
    source.isRecord = isRecord;
    const JsonDocument json(text);
    try {
        ReadMembers(thing, json.Root(), FieldPlace(source, "box"));
        return "";
    } catch (const FieldError& error) {
        return error.what();
    }
}

TEST(Fields, ReadEveryKindOfValue) {
    const auto thing = Make<Thing>();
    EXPECT_EQ(
        ErrorOf(
            *thing,
            R"({"name": "a\u00e9", "size": 200, "weight": 1.5, "isOpen": true, "colour": "Blue", "traits": ["Light", "Rare"],
        "maybe": null, "pause": "00:01:30", "prices": [{"amount": 4.90}, {"amount": "12.5", "currency": "gems"}],
        "counts": {"Blue": 2, "1": 7}, "marks": ["x", "y", "x"], "place": [1, 2.5]})"),
        "");
    EXPECT_EQ(thing->name, "aé");
    EXPECT_EQ(thing->size, 200);
    EXPECT_EQ(thing->colour, Colour::Blue);
    // Flags in a list are combined: Light | Rare is 1 | 4 = 5.
    EXPECT_EQ(static_cast<int>(thing->traits), 5);
    EXPECT_FALSE(thing->maybe);
    EXPECT_EQ(thing->pause, TimeSpan(0, 1, 30));
    // The final zero survives, which a detour through a double would lose.
    EXPECT_EQ(thing->prices[0].amount.ToString(), "4.90");
    EXPECT_EQ(thing->prices[1].currency, "gems");
    // The map keeps the order of the text. Sorted by value, Red (1) would come before Blue (4).
    EXPECT_EQ(thing->counts.begin()->first, Colour::Blue);
    // The key "1" is the number of Red.
    EXPECT_EQ(thing->counts.at(Colour::Red), 7);
    EXPECT_EQ(thing->marks.size(), 2u);
    EXPECT_EQ(thing->place, glm::vec2(1, 2.5f));
}

TEST(Fields, ErrorsNameFileObjectAndField) {
    // Only the first case spells out file and object; the others check the part that differs. 256
    // is one too many for eight bits, and 1e39 is beyond the largest float, about 3.4e38. "Blue"
    // and "4" are the same key, so the second one is a duplicate.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"size": 256})", R"(things.asset: "box": field "size": 256 is out of range)"},
        {R"({"size": 1.5})", R"(field "size": expected a whole number)"},
        {R"({"name": 5})", R"(field "name": expected a text)"},
        {R"({"colour": "Green"})", R"(field "colour": expected a value of Colour)"},
        {R"({"traits": ["Light", "Heavy"]})", R"(field "traits[1]": expected a value of Traits)"},
        {R"({"weight": 1e39})", R"(field "weight": 1e39 is out of range)"},
        {R"({"counts": {"99999999999": 1}})", R"("99999999999" is no Colour)"},
        {R"({"pause": "soon"})", R"(field "pause": "soon" is no TimeSpan)"},
        {R"({"prices": [{}, {"amount": "x"}]})", R"(field "prices[1].amount": "x" is no Decimal)"},
        {R"({"prices": {}})", R"(field "prices": expected a list)"},
        {R"({"counts": {"Green": 1}})", R"(field "counts.Green": "Green" is no Colour)"},
        {R"({"counts": {"Blue": 1, "4": 2}})", R"(field "counts.4": stands here twice)"},
        {R"({"place": [1]})", R"(field "place": expected 2 numbers)"},
        {R"({"speed": 1})", R"(Thing has no field "speed")"},
        {R"({"needed": null})", R"(field "needed": has to refer to something)"},
        {R"({"other": "nobody"})", R"(field "other": there is no "nobody")"},
        {R"([])", R"(expected an object)"},
    };
    const auto thing = Make<Thing>();
    for (const auto& [text, expected] : cases) EXPECT_THAT(ErrorOf(*thing, text), testing::HasSubstr(expected));
    for (const char* broken : {"", "{", "{} x", "{\"a\":}", "[1,]", "nul"})
        EXPECT_THROW(JsonDocument{broken}, JsonError);
    // Deep nesting has to end in an error and not in a stack overflow, as it could in a parser
    // that recurses without a limit.
    EXPECT_THROW(JsonDocument(std::string(100000, '[')), JsonError);
}

TEST(Fields, RecordsSkipUnknownFieldsAndAddToExistingLists) {
    const auto thing = Make<Thing>();
    thing->marks = {"old"};
    thing->prices.resize(1);
    // A record matches "NAME" without regard to case, skips "speed" and accepts null for a map.
    // Its lists are added to what is there: one price and one mark each become two.
    EXPECT_EQ(
        ErrorOf(*thing, R"({"NAME": "x", "speed": 1, "prices": [{}], "counts": null, "marks": ["new"]})", true), "");
    EXPECT_EQ(thing->name, "x");
    EXPECT_EQ(thing->prices.size(), 2u);
    EXPECT_EQ(thing->marks.size(), 2u);
    // Even in a record a number can't be null.
    EXPECT_NE(ErrorOf(*thing, R"({"size": null})", true), "");
}

TEST(Classes, CallOperationsByName) {
    Classes::Add<Thing>();
    // Adding a class again does no harm.
    Classes::Add<Thing>();
    const auto thing = Classes::Find("Thing")->make().As<Thing>();
    EXPECT_TRUE(Classes::Call(*thing, "Shout"));
    // The argument arrives as a double and is converted to the int parameter: 1 + 4 = 5.
    EXPECT_TRUE(Classes::Call(*thing, "Grow", 4.0));
    EXPECT_EQ(thing->size, 5);
    EXPECT_EQ(thing->name, "loud");
    // A missing argument, one of the wrong type and an unknown name all give false and don't
    // throw.
    EXPECT_FALSE(Classes::Call(*thing, "Grow"));
    EXPECT_FALSE(Classes::Call(*thing, "Grow", std::string("x")));
    EXPECT_FALSE(Classes::Call(*thing, "Sing"));
    EXPECT_THAT(Classes::Of(*thing).findProblems(*thing), testing::ElementsAre("needed: nothing is set"));
    // Converting 1e300 to int would be undefined behaviour, so the call has to be refused.
    EXPECT_FALSE(Classes::Call(*thing, "Grow", 1e300));
}

}  // namespace
}  // namespace Engine
