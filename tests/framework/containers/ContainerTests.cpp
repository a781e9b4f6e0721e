#include "engine/EngineClasses.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Scene.h"
#include "framework/containers/SerializableDictionary.h"
#include "framework/containers/SerializableNullable.h"

namespace Orvex::Grimcase {
namespace {

using Table = SerializableDictionary<char, int>;

std::string TextOf(const Table& table) {
    std::string text;
    for (const auto& entry : table.Entries()) {
        text += std::string(1, entry.Key) + std::to_string(entry.Value) + (entry.HasCollision ? "! " : " ");
    }
    return text;
}

TEST(SerializableDictionary, KeepsTheFirstOfEqualKeys) {
    Table table({{'c', 1}, {'b', 2}, {'c', 3}, {'a', 4}, {'c', 5}});
    EXPECT_EQ(TextOf(table), "c1! b2 a4 ");
    EXPECT_EQ(table.Count(), 3);
    EXPECT_EQ(table.Collisions(), std::vector{'c'});
    EXPECT_EQ(table['a'], 4);
    EXPECT_EQ(table.TryGetValue('x'), nullptr);
    EXPECT_THROW(table['x'], ArgumentException);
    EXPECT_THROW(table.Add('b', 0), ArgumentException);

    EXPECT_TRUE(table.Remove('b'));
    EXPECT_FALSE(table.Remove('b'));
    table.Set('c', 9);
    table.Add('d', 6);
    EXPECT_EQ(TextOf(table), "c9 a4 d6 ");
    EXPECT_TRUE(table.Remove('c'));
    EXPECT_EQ(TextOf(table), "a4 d6 ");
    const Table copy = table;
    EXPECT_EQ(TextOf(copy), "a4 d6 ");
    table.OnLoaded();
    EXPECT_EQ(TextOf(table), "c3! a4 d6 ");
    EXPECT_EQ(TextOf(copy), "a4 d6 ");
}

class Shelf final : public Engine::Component {
public:
    SerializableDictionary<int, Engine::Ref<Engine::GameObject>> places;

    BOOST_DESCRIBE_CLASS(Shelf, (Engine::Component), (places), (), ())
};

TEST(SerializableDictionary, PointsIntoTheCopyWhenItsOwnerIsCopied) {
    Engine::RegisterEngineClasses();
    Engine::Classes::Add<Shelf>();
    Engine::Scenes::Create("Test");
    const auto form = Engine::GameObject::Create("form");
    form->AddComponent<Shelf>()->places.Add(7, Engine::GameObject::Create("place", form));
    const auto copy = Engine::Copy(form);
    EXPECT_EQ(copy->GetComponent<Shelf>()->places[7], copy->Children()[0]);
    Engine::Scenes::UnloadAll();
}

TEST(SerializableNullable, HidesItsValueWhileItIsNotSet) {
    const SerializableNullable<int> preset(false, 5);
    const SerializableNullable<int> set = 5;
    EXPECT_EQ(preset.GetValueOrDefault(7), 7);
    EXPECT_EQ(set.GetValueOrDefault(7), 5);
    EXPECT_EQ(std::optional<int>(preset), std::nullopt);
    EXPECT_EQ(std::optional<int>(set), 5);
    EXPECT_THROW(preset.Value(), InvalidOperationException);
    EXPECT_FALSE(SerializableNullable<int>(std::optional<int>()).HasValue());
}

}  // namespace
}  // namespace Orvex::Grimcase
