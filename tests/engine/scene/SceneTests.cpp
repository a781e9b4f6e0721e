/*
 * Tests scene objects through a component that writes the name of its object and of each hook into
 * a shared list. Tests build small trees, switch, move or destroy them, run frames, and then take
 * the list and compare it. Hooks may also run a callback, which lets a test change the scene or
 * throw from inside a hook. The fixture creates a scene first and unloads everything afterwards,
 * since scenes and the list outlast a single test.
 */
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

using Strings = std::vector<std::string>;
// Kept outside the fixture because components are made by the engine and have no link to the test
// that is running.
Strings calls;

class Tracer : public Component {
public:
    std::function<void(std::string_view)> onHook;

protected:
    void Record(std::string_view hook) {
        calls.push_back(GetGameObject().Name() + " " + std::string(hook));
        // Comes after the entry is written, so the hook is on record even if the callback throws
        // or destroys the object.
        if (onHook) onHook(hook);
    }
    void OnCreated() override { Record("created"); }
    void OnEnabled() override { Record("enabled"); }
    void OnStart() override { Record("start"); }
    void OnUpdate() override { Record("update"); }
    void OnLateUpdate() override { Record("late"); }
    void OnDisabled() override { Record("disabled"); }
    void OnDestroyed() override { Record("destroyed"); }
    void OnParentChanged() override { Record("parent"); }
    void OnRectangleChanged() override { Record("rectangle"); }
};

// Empties the list as well, so each comparison sees just what happened since the last one.
Strings Take() { return std::exchange(calls, {}); }

class SceneObjects : public testing::Test {
protected:
    void SetUp() override { Scenes::Create("Test"); }
    // Unloading and releasing run hooks that write into the list, so it is cleared last.
    void TearDown() override {
        Scenes::UnloadAll();
        ReleaseGoneObjects();
        calls.clear();
    }

    static Ref<Tracer> Add(const char* name, Ref<GameObject> parent = {}) {
        return GameObject::Create(name, parent)->AddComponent<Tracer>();
    }
};

TEST_F(SceneObjects, HooksRunInOrderWhenObjectsAreSwitchedOnAndOff) {
    auto tree = GameObject::CreateAsleep("a", false);
    const auto a = tree->AddComponent<Tracer>();
    auto below = GameObject::CreateAsleep("b", false);
    below->AddComponent<Tracer>();
    tree->Adopt(std::move(below));
    EXPECT_EQ(Take(), Strings{});  // asleep outside of scenes
    tree->SetActive(false);
    const auto root = Scenes::Active()->Adopt(std::move(tree));
    EXPECT_EQ(Take(), Strings{});

    root->SetActive(true);
    // The whole tree is created before any part of it is enabled, parents first.
    EXPECT_EQ(Take(), (Strings{"a created", "b created", "a enabled", "b enabled"}));
    RunFrame();
    EXPECT_EQ(Take(), (Strings{"a start", "b start", "a update", "b update", "a late", "b late"}));
    a->SetEnabled(false);
    root->SetActive(false);
    EXPECT_EQ(Take(), (Strings{"a disabled", "b disabled"}));
    root->SetActive(true);
    // The component on "a" was switched off by itself, so waking its object does not enable it.
    EXPECT_EQ(Take(), Strings{"b enabled"});
    a->SetEnabled(true);
    RunFrame();
    // No second "start" after being enabled again; it runs once in a component's life.
    EXPECT_EQ(Take(), (Strings{"a enabled", "a update", "b update", "a late", "b late"}));

    a->onHook = [&](std::string_view hook) {
        // Takes itself out first, so that one object is added and not one per update. The new one
        // is created and enabled on the spot, and starts in time for the late updates, but has no
        // update in this frame.
        if (hook == "update") std::exchange(a->onHook, {}), Add("c");
    };
    RunFrame();
    EXPECT_EQ(
        Take(), (Strings{"a update", "c created", "c enabled", "b update", "c start", "a late", "b late", "c late"}));
}

TEST_F(SceneObjects, DestroyedObjectsLastToTheEndOfTheFrameButCannotBeFound) {
    const auto parent = Add("parent");
    const auto child = Add("child", &parent->GetGameObject());
    Take();
    Destroy(&child->GetGameObject());
    // Destroying twice is harmless, and a new parent can't bring a doomed object back into the
    // tree.
    Destroy(&child->GetGameObject());
    child->GetGameObject().SetParent(&parent->GetGameObject());
    EXPECT_TRUE(child);
    EXPECT_EQ(child->GetGameObject().Name(), "child");
    EXPECT_TRUE(parent->GetGameObject().Children().empty());
    EXPECT_EQ(Scenes::Active()->Find("child"), nullptr);
    // The hooks for the end wait for the end of the frame, like the object itself.
    EXPECT_EQ(Take(), Strings{});
    RunFrame();
    EXPECT_FALSE(child);
    // Other hooks of the same frame are in the list too, so only the presence of these two is
    // checked.
    EXPECT_THAT(Take(), testing::IsSupersetOf({"child disabled", "child destroyed"}));

    // Removes just the component: searches miss it at once, while the reference holds until the
    // frame ends. A transform can't be removed this way, as the next check shows.
    Destroy(Ref<Component>(parent));
    EXPECT_FALSE(Scenes::FindComponent<Tracer>());
    EXPECT_THROW(Destroy(Ref<Component>(&parent->GetTransform())), std::logic_error);
    RunFrame();
    EXPECT_FALSE(parent);
    EXPECT_THAT(Take(), testing::IsSupersetOf({"parent disabled", "parent destroyed"}));
}

TEST_F(SceneObjects, MayBeDestroyedInAnyHook) {
    for (const std::string hook : {"created", "enabled", "start", "update", "late", "disabled", "destroyed"}) {
        SCOPED_TRACE(hook);
        const LogCapture log;
        auto tree = GameObject::CreateAsleep("victim", false);
        const auto killer = tree->AddComponent<Tracer>();
        tree->AddComponent<Tracer>();
        auto child = GameObject::CreateAsleep("child", false);
        child->AddComponent<Tracer>();
        tree->Adopt(std::move(child));
        // Holds its own reference to the object, because the local owner is moved into the scene
        // below. In the chosen hook it destroys the child, then the object, and then throws as
        // well.
        killer->onHook = [&, object = Ref<GameObject>(tree)](std::string_view now) {
            if (now != hook) return;
            // The child may already have left the list by then; Destroy has to accept null.
            Destroy(object->Children().empty() ? nullptr : Ref<GameObject>(object->Children()[0]));
            Destroy(object);
            throw std::runtime_error("and it fails");
        };
        const auto root = Scenes::Active()->Adopt(std::move(tree));
        RunFrame();
        // "disabled" and "destroyed" don't come up in an ordinary frame, so for them the end is
        // started from outside.
        if (root) Destroy(root);
        RunFrame();
        RunFrame();
        EXPECT_FALSE(root);
        // One entry means that the chosen hook ran once and that its exception went to the log
        // instead of out of the frame.
        EXPECT_EQ(log.Texts(), Strings{"and it fails"});
        Take();
    }
}

TEST_F(SceneObjects, KeepTheirWorldPositionUnderANewParent) {
    const auto a = GameObject::Create("a");
    a->GetTransform().SetLocalPosition({10, 0, 0});
    a->GetTransform().SetLocalEulerAngles({0, 0, 90});
    a->GetTransform().SetLocalScale(2);
    const auto b = GameObject::Create("b");
    b->AddComponent<Tracer>();
    b->GetTransform().SetLocalPosition({10, 4, 0});
    Take();
    b->SetParent(a);
    EXPECT_EQ(Take(), Strings{"b parent"});
    // From "a" to "b" is (0, 4). Turning back by 90 degrees gives (4, 0), and halving for the
    // scale gives (2, 0).
    const auto local = b->GetTransform().LocalPosition();
    EXPECT_NEAR(local.x, 2, 1e-4);
    EXPECT_NEAR(local.y, 0, 1e-4);
    a->GetTransform().SetPosition({0, 0, 0});
    EXPECT_NEAR(b->GetTransform().Position().y, 4, 1e-4);
    // The local scale became 0.5 to make up for the parent's 2, so the size in the world stays 1.
    EXPECT_NEAR(b->GetTransform().LossyScale().x, 1, 1e-4);
    // The parent may not move below its own child, which would close a loop.
    EXPECT_THROW(a->SetParent(b), std::invalid_argument);

    const auto mirrored = GameObject::Create("mirrored");
    mirrored->GetTransform().SetLocalScale({-1, 1, 1});
    mirrored->SetParent(a);
    // The mirroring has to survive the change of parent, so the sign of the scale can't be lost on
    // the way.
    EXPECT_LT(glm::distance(mirrored->GetTransform().TransformPoint({3, 5, 0}), glm::vec3(-3, 5, 0)), 1e-4);
    const auto flat = GameObject::Create("flat");
    flat->GetTransform().SetLocalScale(0);
    // A parent with scale zero can't be inverted. Whatever place the child gets, its numbers must
    // stay finite once the parent has a size again.
    mirrored->SetParent(flat);
    mirrored->GetTransform().SetPosition({5, 5, 5});
    flat->GetTransform().SetLocalScale(2);
    EXPECT_TRUE(std::isfinite(mirrored->GetTransform().Position().x));
    // Different angles can describe the same rotation. These must be read back as they were set,
    // within 0 to 360, so 350 does not become -10.
    for (const glm::vec3 angles : {glm::vec3(30, 40, 50), glm::vec3(350, 10, 200), glm::vec3(0, 180, 90)}) {
        a->GetTransform().SetLocalEulerAngles(angles);
        const auto read = a->GetTransform().LocalEulerAngles();
        EXPECT_LT(glm::distance(read, angles), 1e-2) << read.x << " " << read.y << " " << read.z;
    }
}

TEST_F(SceneObjects, RectanglesFollowTheirAnchorsAndAreUpToDateWhenRead) {
    const auto screen = Scenes::Active()->Adopt(GameObject::CreateAsleep("screen", true));
    screen->GetRect()->SetSizeDelta({1000, 2000});
    const auto bar = GameObject::Create("bar", screen);
    bar->AddComponent<Tracer>();
    auto& rect = *bar->GetRect();
    struct Case {
        glm::vec2 min, max, pivot, position, delta;
        Rect expected;  // in the space of `screen`, whose origin is its centre
    };
    // In the second case the anchors span the width: 1000 - 60 = 940 wide, and 40 above the lower
    // edge at -1000 gives -960. In the third the pivot is the top left corner: -500 + 24 = -476,
    // and 1000 - 24 - 96 = 880 for the lower edge.
    const Case cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {10, 20}, {100, 50}, {{-40, -5}, {100, 50}}},
        {{0, 0}, {1, 0}, {0.5f, 0}, {0, 40}, {-60, 200}, {{-470, -960}, {940, 200}}},
        {{0, 1}, {0, 1}, {0, 1}, {24, -24}, {96, 96}, {{-476, 880}, {96, 96}}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {{-500, -1000}, {1000, 2000}}},
    };
    for (const auto& c : cases) {
        rect.SetAnchors(c.min, c.max);
        rect.SetPivot(c.pivot);
        rect.SetAnchoredPosition(c.position);
        rect.SetSizeDelta(c.delta);
        const auto corner = glm::vec2(rect.TransformPoint({rect.LocalRect().min, 0}));
        EXPECT_EQ(corner, c.expected.min);
        EXPECT_EQ(rect.Size(), c.expected.size);
    }
    RunFrame();
    Take();
    screen->GetRect()->SetSizeDelta({1200, 2000});
    // Read without a frame in between, so the size must be worked out on demand after the parent
    // has changed.
    EXPECT_EQ(rect.Size().x, 1200);
    rect.SetSize(0, 300);
    // The anchors still span the parent, so the delta is the difference to its width: 300 - 1200 =
    // -900.
    EXPECT_EQ(rect.SizeDelta().x, -900);
    screen->GetRect()->SetSizeDelta({1000, 2000});
    RunFrame();
    // Several changes since the last frame are reported together, once.
    EXPECT_THAT(Take(), testing::Contains("bar rectangle").Times(1));
}

TEST_F(SceneObjects, UnloadWithTheirSceneUnlessKept) {
    const auto scene = Scenes::Create("Second");
    const auto gone = Add("gone");
    const auto kept = Add("kept");
    Scenes::KeepAfterUnload(&kept->GetGameObject());
    Take();
    const auto unload = Scenes::UnloadAsync(scene);
    EXPECT_FALSE(Scenes::Find("Second"));
    // Added while the scene is already on its way out, and destroyed together with it.
    Add("late");
    RunFrame();
    EXPECT_THAT(Take(), testing::IsSupersetOf({"gone destroyed", "late destroyed"}));
    RunFrame();
    EXPECT_TRUE(unload.IsEnded());
    EXPECT_FALSE(scene);
    EXPECT_FALSE(gone);
    // The kept object is still enabled after its scene has gone, and not merely still in memory.
    EXPECT_TRUE(kept->IsActiveAndEnabled());
}

}  // namespace
}  // namespace Engine
