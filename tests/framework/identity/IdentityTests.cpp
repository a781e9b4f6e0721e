/*
 * Checks that scene objects can be given a key of group, id and optional index and be found by it
 * through one shared manager. Objects may share a key without an index and are then listed and
 * counted together, while a key with an index belongs to a single object. The tests also follow a
 * key through refusal, invalidation and destruction, running a frame where a destruction has to
 * complete.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "framework/identity/IdentityExtensions.h"
#include "tests/engine/TestFrame.h"

#include <string>
#include <string_view>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Orvex::IdentityManagement {
namespace {

using Engine::GameObject;
using Engine::Ref;
using Engine::Transform;

/// Creates named scene objects, as tutorials and battles do.
class IdentityTest : public testing::Test {
protected:
    // The manager is shared by all tests, so names left behind would spoil later counts. Unloading
    // the scenes destroys their objects and thereby frees the names.
    ~IdentityTest() override { Engine::Scenes::UnloadAll(); }

    static Ref<Identity> CreateIdentity(IdentityKey key) {
        return SetIdentity(*GameObject::Create("Anchor"), std::move(key));
    }

    // Catches just the given exception type: another one escapes and fails the test, and a call
    // that throws nothing yields a text that matches no expected message.
    template <class Exception, class Call>
    static std::string MessageOf(Call call) {
        try {
            call();
        } catch (const Exception& exception) {
            return exception.what();
        }
        return "nothing was refused";
    }

    IdentityManager& manager = *IdentityManager::Singleton();
};

TEST_F(IdentityTest, KeysCompareAndConvertToText) {
    const IdentityKey indexed("Players", "RemotePlayer", 0);
    EXPECT_EQ(indexed.ToString(), "(group: Players, id: RemotePlayer, index: 0, valid: True)");
    EXPECT_EQ(indexed.WithIndex({}).ToString(), "(group: Players, id: RemotePlayer, index: [null], valid: True)");
    // A missing index is not the same as index 0.
    EXPECT_NE(indexed, indexed.WithIndex({}));
    EXPECT_EQ(indexed, indexed.WithIndex({}).WithIndex(0));

    const IdentityKey empty("", "Id");
    const IdentityKey absent({}, "Id");
    EXPECT_EQ(empty.ToString(), "(group: [empty], id: Id, index: [null], valid: False)");
    EXPECT_EQ(absent.ToString(), "(group: [null], id: Id, index: [null], valid: False)");
    EXPECT_NE(empty, absent);
}

TEST_F(IdentityTest, FindsOneOrManyByName) {
    const auto first = CreateIdentity({"Cell", "A"});
    const auto second = CreateIdentity({"Cell", "A"});
    const auto indexed = CreateIdentity({"Cell", "A", 3});
    const auto other = CreateIdentity({"Cell", "B", 0});

    EXPECT_THAT(manager.GetIdentities("Cell"), testing::ElementsAre(first, second, indexed, other));
    EXPECT_THAT(manager.GetIdentities("Cell", "A"), testing::ElementsAre(first, second, indexed));
    EXPECT_EQ(manager.GetIdentity("Cell", "A", 3), indexed);
    // Without an index a key may mean several objects, so a lookup for one finds none, although
    // two objects carry exactly this key.
    EXPECT_FALSE(manager.TryGetIdentity({"Cell", "A"}));
    EXPECT_EQ(manager.Count("Cell", "A"), 3);
    // An unknown group counts as -1, not 0.
    EXPECT_EQ(manager.Count("Nothing"), -1);
    EXPECT_TRUE(manager.Contains({"Cell", "B", 0}));
    EXPECT_FALSE(manager.Contains({"Cell", "B", 1}));

    // Refers to the manager's own list, which must stay usable after the group is gone and is then
    // empty.
    const auto& cells = manager.GetIdentities("Cell");
    for (const auto& identity : {first, second, indexed, other}) {
        Engine::Destroy(&identity->GetGameObject());
    }
    Engine::RunFrame();
    EXPECT_TRUE(cells.empty());
    EXPECT_FALSE(manager.Contains("Cell"));
    EXPECT_EQ(manager.Count("Cell"), -1);
}

TEST_F(IdentityTest, AnObjectThatWasNeverActiveLeavesNoNameBehind) {
    const auto sleeping = GameObject::Create("Anchor");
    // Switched off before it gets its key, so the identity never becomes active. Its name is
    // registered all the same and must go when the object does.
    sleeping->SetActive(false);
    SetIdentity(*sleeping, {"Cell", "A", 0});
    EXPECT_TRUE(manager.Contains("Cell"));
    Engine::Destroy(sleeping);
    Engine::RunFrame();
    EXPECT_FALSE(manager.Contains("Cell"));
    EXPECT_TRUE(CreateIdentity({"Cell", "A", 0})->IsRegistered());
}

TEST_F(IdentityTest, ANameWithAnIndexBelongsToOneObject) {
    const auto owner = CreateIdentity({"Cell", "A", 0});
    const auto late = CreateIdentity({"Cell", "A"});
    // The refused change keeps the new index in the key but leaves the object unregistered, so the
    // group holds one entry, not two.
    EXPECT_EQ(
        MessageOf<IdentityAlreadyExistsException>([&] { late->SetIndex(0); }),
        "Identity already exists: Identity (Anchor) (group: Cell, id: A, index: 0, valid: True)");
    EXPECT_FALSE(late->IsRegistered());
    EXPECT_EQ(manager.GetIdentity("Cell", "A", 0), owner);
    EXPECT_EQ(manager.Count("Cell"), 1);

    owner->Invalidate();
    EXPECT_FALSE(owner->IsRegistered());
    // Index 0 from the refused change still stands, so a new group is enough to register the
    // object as Slot, A, 0.
    late->SetGroup("Slot");
    EXPECT_EQ(manager.GetIdentity("Slot", "A", 0), late);
    EXPECT_EQ(manager.Count("Cell"), -1);
}

TEST_F(IdentityTest, ADestroyedObjectFreesItsNameAtOnce) {
    Engine::Destroy(Ref<GameObject>(&CreateIdentity({"Row", "Coins", 0})->GetGameObject()));
    const auto successor = CreateIdentity({"Row", "Coins", 0});
    // The destruction completes in this frame and must not remove the entry that the successor now
    // holds under the same key.
    Engine::RunFrame();
    EXPECT_EQ(manager.GetIdentity("Row", "Coins", 0), successor);
    EXPECT_EQ(manager.Count("Row"), 1);
}

TEST_F(IdentityTest, MisuseThrowsDescriptiveErrors) {
    CreateIdentity({"Cell", "A"});
    CreateIdentity({"Cell", "A", 1});
    using Invalid = InvalidIdentityKeyException;
    // A lookup for one object demands an index, while `Count` forbids one. The calls run as the
    // array is built, so the loop just compares finished texts.
    const std::pair<std::string, std::string_view> cases[] = {
        {MessageOf<Invalid>([&] { manager.GetIdentity({"Cell", ""}); }),
         "Invalid key: (group: Cell, id: [empty], index: [null], valid: False)"},
        {MessageOf<Invalid>([&] { manager.GetIdentity({"Cell", "A"}); }),
         "Invalid key: (group: Cell, id: A, index: [null], valid: True). To get a single Identity you must specify the "
         "key index."},
        {MessageOf<Invalid>([&] { manager.Count(IdentityKey("Cell", "A", 1)); }),
         "Invalid key: (group: Cell, id: A, index: 1, valid: True), there is no need to specify the key index."},
        {MessageOf<IdentityNotFoundException>([&] { manager.GetIdentity("Cell", "A", 7); }),
         "Could not find Identity with key (group: Cell, id: A, index: 7, valid: True)"},
        {MessageOf<std::invalid_argument>([&] { manager.GetIdentities("", ""); }), "group"},
        {MessageOf<std::invalid_argument>([&] { manager.GetIdentity("Cell", "", 0); }), "id"},
        {MessageOf<IdentityComponentNotExistsException>([&] { GetIdentity<Engine::Scene>(manager, "Cell", "A", 1); }),
         "Component \"Engine::Scene\" does not exist for identity with key (group: Cell, id: A, index: 1, valid: "
         "True)."},
    };
    for (const auto& [message, expected] : cases) EXPECT_EQ(message, expected);
}

TEST_F(IdentityTest, ComponentsAreFetchedByName) {
    const auto identity = CreateIdentity({"Cell", "A", 1});
    EXPECT_EQ(GetIdentity<Transform>(manager, "Cell", "A", 1), &identity->GetTransform());
    EXPECT_EQ(TryGetIdentity<Identity>(manager, {"Cell", "A", 1}), identity);
    // The `Try` form answers null where `GetIdentity` throws.
    EXPECT_FALSE(TryGetIdentity<Engine::Scene>(manager, {"Cell", "A", 1}));
    EXPECT_EQ(WithComponent<Transform>(manager.GetIdentities("Cell")).size(), 1u);
    // Tells whether there was an identity to invalidate.
    EXPECT_TRUE(InvalidateIdentity(*identity));
    EXPECT_FALSE(InvalidateIdentity(*GameObject::Create("Nobody")));
}

}  // namespace
}  // namespace Orvex::IdentityManagement
