#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Clip.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayout.h"
#include "engine/fields/ClassInfo.h"
#include "engine/frame/Program.h"
#include "engine/input/Input.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Random.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

/// A canvas full of objects that act at random: in their hooks, pointer handlers, tasks and tween callbacks.
class Crowd {
public:
    explicit Crowd(std::uint64_t seed) : chance(seed) { crowd = this; }
    ~Crowd() { crowd = nullptr; }

    static void Tempt(int reluctance) {
        if (crowd && crowd->depth < 4 && crowd->Roll(reluctance) == 0) crowd->Act();
    }

    int Roll(int sides) { return chance.Range(0, sides); }
    void Act();
    void Add(Ref<GameObject> parent);

    CancellationSource stop;

private:
    Ref<GameObject> Pick() {
        std::erase_if(members, [](const auto& member) { return !member || member->IsCondemned(); });
        return members.empty() ? root : members[static_cast<std::size_t>(Roll(static_cast<int>(members.size())))];
    }

    static inline Crowd* crowd = nullptr;
    Random chance;
    Ref<GameObject> root = &Canvas::Create("canvas")->GetGameObject();
    std::vector<Ref<GameObject>> members;
    int depth = 0;
};

class Rascal final : public Component, public IPressHandler, public IDragHandler, public IHoverHandler {
public:
    void OnPress(const PointerEvent&) override { Crowd::Tempt(2); }
    void OnRelease(const PointerEvent&) override { Crowd::Tempt(2); }
    void OnDrag(const PointerEvent&) override { Crowd::Tempt(2); }
    void OnDragEnd(const PointerEvent&) override { Crowd::Tempt(2); }
    void OnHoverBegin(const PointerEvent&) override { Crowd::Tempt(4); }
    void OnHoverEnd(const PointerEvent&) override { Crowd::Tempt(4); }

    Task<> Wait(CancellationToken token) {
        const auto look = [this] { return ++patience % 8 == 0; };
        for (int i = 0; i < 20; ++i) {
            co_await Settled(Until(look, token));
            co_await WhenAll(Until(look), Tweens::Scale(this, 1, 0.05f).SetKey(this).Ended());
            co_await EndsWithin(40, Until(look));
            Crowd::Tempt(2);
        }
    }

protected:
    void OnCreated() override { Crowd::Tempt(8); }
    void OnEnabled() override { Crowd::Tempt(8); }
    void OnStart() override { Crowd::Tempt(8); }
    void OnDisabled() override { Crowd::Tempt(8); }
    void OnDestroyed() override { Crowd::Tempt(12); }
    void OnParentChanged() override { Crowd::Tempt(12); }
    void OnRectangleChanged() override { Crowd::Tempt(20); }

private:
    int patience = 0;

    BOOST_DESCRIBE_CLASS(Rascal, (Component), (), (), ())
};

void Crowd::Add(Ref<GameObject> parent) {
    const auto object = members.emplace_back(GameObject::Create("member", parent));
    object->AddComponent<PointerTarget>();
    if (Roll(2)) object->AddComponent<Rascal>()->Wait(stop.Token()).Forget();
    if (Roll(4) == 0) object->AddComponent<Button>()->Clicked().Subscribe([] { Tempt(1); });
    if (Roll(6) == 0) object->AddComponent<VerticalLayout>();
    if (Roll(6) == 0) object->AddComponent<SizeFitter>()->SetFits(Fit::Preferred, Fit::Preferred);
    if (Roll(8) == 0) object->AddComponent<CanvasGroup>();
    if (Roll(8) == 0) object->AddComponent<Clip>();
    if (Roll(12) == 0) object->AddComponent<Canvas>();
}

void Crowd::Act() {
    ++depth;
    const auto object = Pick(), other = Pick();
    const bool isAbove = [&] {
        for (auto* above = other.Get(); above; above = above->Parent()) {
            if (above == object.Get()) return true;
        }
        return false;
    }();
    const int wish = object == root ? 0 : Roll(12);
    if (wish < 3 && members.size() < 80) Add(object);
    if (wish == 3 && members.size() > 40) Destroy(object);
    if (wish == 4 || wish == 5) object->SetActive(!object->IsActive());
    if (wish == 6 && !isAbove) object->SetParent(other, Roll(2));
    if (wish == 7 && members.size() < 80) members.push_back(Copy(object, other));
    if (wish == 8) Destroy(Ref<Component>(object->GetComponent<PointerTarget>()));
    if (wish == 9) {
        Sequence dance(object.Get());
        dance.Append(Tweens::AddAnchoredPosition(object, {40, 40}, 0.1f));
        dance.Append([] { Tempt(1); });
        dance.OnEnd([] { Tempt(2); }).SetEndless();
    }
    if (wish == 10) Roll(2) ? Tween::Kill(object.Get()) : Tween::Complete(object.Get());
    if (wish == 11) std::exchange(stop, CancellationSource()).Cancel();
    --depth;
}

TEST(UnrulyObjects, BreakNothing) {
    const LogCapture log;
    for (std::uint64_t seed = 0; seed < 20; ++seed) {
        Program program({.window = false});
        Classes::Add<Rascal>();
        Crowd crowd(seed);
        for (int frame = 0; frame < 200; ++frame) {
            crowd.Act();
            const glm::vec2 place(crowd.Roll(1080), crowd.Roll(2220));
            if (frame % 5 == 0) Input::Post(PointerPressed{place});
            if (frame % 5 == 4) Input::Post(PointerReleased{place});
            Input::Post(PointerMoved{place});
            program.Frame(frame % 20 == 0 ? 0.5 : 0.016);
        }
    }
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

}  // namespace
}  // namespace Engine
