/*
 * Follows two pooled objects through being handed out, released, released twice, destroyed from
 * outside and disposed of with the pool. The steps build on each other, so the state of `a` and
 * `b` at each point depends on the calls before it.
 */
#include "engine/EngineClasses.h"
#include "engine/fields/ClassInfo.h"
#include "engine/scene/Scene.h"
#include "game/shared/SimplePool.h"
#include "tests/engine/TestFrame.h"

namespace {

using Engine::GameObject;

class Slot : public Engine::Component {
    BOOST_DESCRIBE_CLASS(Slot, (Engine::Component), (), (), ())
};

TEST(SimplePool, ReusesReleasedObjects) {
    const Engine::LogCapture log;
    Engine::RegisterEngineClasses();
    Engine::Classes::Add<Slot>();
    Engine::Scenes::Create("Test");
    const auto parent = GameObject::Create("list");
    const auto prefab = GameObject::Create("slot")->AddComponent<Slot>();
    // The prefab is inactive, so the active object checked below shows that the pool switches its
    // objects on.
    prefab->GetGameObject().SetActive(false);
    SimplePool<Slot> pool(prefab, parent);

    const auto a = pool.Get();
    const auto b = pool.Get();
    EXPECT_EQ(a->GetGameObject().Parent(), parent.Get());
    EXPECT_TRUE(a->GetGameObject().IsActiveInHierarchy());
    pool.Release(a);
    pool.Release(b);
    EXPECT_FALSE(a->GetGameObject().IsActive());
    // The object released last comes back first. The parent still has two children, so nothing new
    // was made.
    EXPECT_EQ(pool.Get(), b);
    EXPECT_EQ(pool.Get(), a);
    EXPECT_EQ(parent->Children().size(), 2u);

    pool.Release(a);
    EXPECT_TRUE(log.entries.empty());
    pool.Release(a);
    EXPECT_EQ(log.Texts(), std::vector<std::string>{"Slot has been released twice"});
    Engine::Destroy(&a->GetGameObject());
    const auto c = pool.Get();  // not `a`, which has been destroyed
    EXPECT_FALSE(c == a);

    // `c` is back in the pool and goes with it, while `b` is still handed out and survives.
    pool.Release(c);
    pool.Dispose();
    Engine::RunFrame();
    EXPECT_FALSE(c);
    EXPECT_TRUE(b->GetGameObject().IsActive());
    Engine::Scenes::UnloadAll();
}

}  // namespace
