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
    explicit Crowd(std::uint64_t seed) : random(seed) { crowd = this; }
    ~Crowd() { crowd = nullptr; }

    static void MaybeAct(int odds) {
        if (crowd && crowd->depth < 4 && crowd->Roll(odds) == 0) crowd->Act();
    }

    int Roll(int sides) { return random.Range(0, sides); }
    void Act();
    void Add(Ref<GameObject> parent);

    CancellationSource stop;

private:
    Ref<GameObject> Pick() {
        std::erase_if(members, [](const auto& member) { return !member || member->IsCondemned(); });
        return members.empty() ? root : members[static_cast<std::size_t>(Roll(static_cast<int>(members.size())))];
    }

    static inline Crowd* crowd = nullptr;
    Random random;
    Ref<GameObject> root = &Canvas::Create("canvas")->GetGameObject();
    std::vector<Ref<GameObject>> members;
    int depth = 0;
};

class Rascal final : public Component, public IPressHandler, public IDragHandler, public IHoverHandler {
public:
    void OnPress(const PointerEvent&) override { Crowd::MaybeAct(2); }
    void OnRelease(const PointerEvent&) override { Crowd::MaybeAct(2); }
    void OnDrag(const PointerEvent&) override { Crowd::MaybeAct(2); }
    void OnDragEnd(const PointerEvent&) override { Crowd::MaybeAct(2); }
    void OnHoverBegin(const PointerEvent&) override { Crowd::MaybeAct(4); }
    void OnHoverEnd(const PointerEvent&) override { Crowd::MaybeAct(4); }

    Task<> Wait(CancellationToken token) {
        const auto isReady = [this] { return ++checks % 8 == 0; };
        for (int i = 0; i < 20; ++i) {
            co_await IgnoreCancellation(Until(isReady, token));
            co_await WhenAll(Until(isReady), Tweens::Scale(this, 1, 0.05f).SetKey(this).Ended());
            co_await EndsWithin(40, Until(isReady));
            Crowd::MaybeAct(2);
        }
    }

protected:
    void OnCreated() override { Crowd::MaybeAct(8); }
    void OnEnabled() override { Crowd::MaybeAct(8); }
    void OnStart() override { Crowd::MaybeAct(8); }
    void OnDisabled() override { Crowd::MaybeAct(8); }
    void OnDestroyed() override { Crowd::MaybeAct(12); }
    void OnParentChanged() override { Crowd::MaybeAct(12); }
    void OnRectangleChanged() override { Crowd::MaybeAct(20); }

private:
    int checks = 0;

    BOOST_DESCRIBE_CLASS(Rascal, (Component), (), (), ())
};

void Crowd::Add(Ref<GameObject> parent) {
    const auto object = members.emplace_back(GameObject::Create("member", parent));
    object->AddComponent<PointerTarget>();
    if (Roll(2)) object->AddComponent<Rascal>()->Wait(stop.Token()).Forget();
    if (Roll(4) == 0) object->AddComponent<Button>()->Clicked().Subscribe([] { MaybeAct(1); });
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
    const int action = object == root ? 0 : Roll(12);
    if (action < 3 && members.size() < 80) Add(object);
    if (action == 3 && members.size() > 40) Destroy(object);
    if (action == 4 || action == 5) object->SetActive(!object->IsActive());
    if (action == 6 && !isAbove) object->SetParent(other, Roll(2));
    if (action == 7 && members.size() < 80) members.push_back(Copy(object, other));
    if (action == 8) Destroy(Ref<Component>(object->GetComponent<PointerTarget>()));
    if (action == 9) {
        Sequence dance(object.Get());
        dance.Append(Tweens::AddAnchoredPosition(object, {40, 40}, 0.1f));
        dance.Append([] { MaybeAct(1); });
        dance.OnEnd([] { MaybeAct(2); }).SetEndless();
    }
    if (action == 10) Roll(2) ? Tween::Kill(object.Get()) : Tween::Complete(object.Get());
    if (action == 11) std::exchange(stop, CancellationSource()).Cancel();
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
            const glm::vec2 position(crowd.Roll(1080), crowd.Roll(2220));
            if (frame % 5 == 0) Input::Post(PointerPressed{position});
            if (frame % 5 == 4) Input::Post(PointerReleased{position});
            Input::Post(PointerMoved{position});
            program.Frame(frame % 20 == 0 ? 0.5 : 0.016);
        }
    }
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

}  // namespace
}  // namespace Engine
