/*
 * Exercises the form system: opening, closing, animations, backdrops, layers, canvases and safe
 * areas. Test forms append one entry per callback to a shared list, while the tests advance time
 * by hand with `Frame` and compare the list as a whole. Taking the list also empties it, so a
 * comparison covers just what happened since the last one. The fixture builds one canvas with one
 * layer beneath it; a form is assembled asleep and then handed to that layer. Without an animator
 * a form opens or closes within the call; with one it needs frames.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/fields/ClassInfo.h"
#include "engine/frame/Screen.h"
#include "engine/objects/Finally.h"
#include "engine/scene/Copy.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Random.h"
#include "framework/forms/Form.h"
#include "framework/forms/FormAnimator.h"
#include "framework/forms/FormBackdrop.h"
#include "framework/forms/FormCanvas.h"
#include "framework/forms/FormEvents.h"
#include "framework/forms/FormLayer.h"
#include "framework/forms/FormManager.h"
#include "framework/forms/SafeArea.h"
#include "tests/framework/ServicesTest.h"

namespace Orvex::FormManagement {
namespace {

using Engine::GameObject;
using Engine::Ref;
using Strings = std::vector<std::string>;

Strings calls;

class RecordingForm : public Form {
protected:
    // Stores the entry before it throws, so a failing callback still appears in the list. The
    // message, such as "opening fails", is what the failure test later finds in the log.
    void Record(const std::string& word) {
        calls.push_back(GetGameObject().Name() + " " + word);
        if (fails) throw std::runtime_error(word + " fails");
    }
    void FormInitialized() override { Record("initialized"); }
    void FormOpening() override {
        Record("opening");
        if (closesAtOnce) Close();
    }
    void FormOpened() override { Record("opened"); }
    void FormClosing() override { Record("closing"); }
    void FormClosed() override { Record("closed"); }

public:
    bool closesAtOnce = false;
    bool fails = false;

    BOOST_DESCRIBE_CLASS(RecordingForm, (Form), (), (), ())
};
class ShopForm final : public RecordingForm {
    BOOST_DESCRIBE_CLASS(ShopForm, (RecordingForm), (), (), ())
};
class SettingsForm final : public RecordingForm {
    BOOST_DESCRIBE_CLASS(SettingsForm, (RecordingForm), (), (), ())
};

class PlainForm final : public RecordingForm {
    BOOST_DESCRIBE_CLASS(PlainForm, (RecordingForm), (), (), ())
};

/// Takes `seconds` to open and to close.
class SlowAnimation final : public FormAnimation {
public:
    // The random click test expects the same 0.2 seconds in its signal checks, so the two must
    // change together.
    float seconds = 0.2f;
    bool fails = false;

protected:
    Engine::Task<> OpenAsync(Engine::CancellationToken token) override { return Wait(token); }
    Engine::Task<> CloseAsync(Engine::CancellationToken token) override { return Wait(token); }

private:
    // Both directions share this wait. The failure comes after the delay, so it reaches a caller
    // that is already waiting.
    Engine::Task<> Wait(Engine::CancellationToken token) {
        co_await Engine::Delay(seconds * 1000, token);
        if (fails) throw std::runtime_error("an animation fails");
    }

    BOOST_DESCRIBE_CLASS(SlowAnimation, (FormAnimation), (seconds), (), ())
};

/// Opens its form whenever the form's object is switched on or off.
class Reopener final : public Engine::Component {
protected:
    // Opening switches the object on, so this calls `Open` again before the outer `Open` has
    // returned.
    void OnEnabled() override { GetComponent<Form>()->Open(); }
    void OnDisabled() override { GetComponent<Form>()->Open(); }
};

class FormTest : public ServicesTest {
protected:
    // Registers the classes first and clears the list last, since the list outlives a test. The
    // name "Main" is the key under which the manager later finds the canvas.
    FormTest() {
        Engine::Classes::Add<ShopForm, SettingsForm, PlainForm, SlowAnimation>();
        StartProgram();
        Engine::Scenes::Create("Test");
        const auto root = Engine::Canvas::Create("Main");
        canvas = root->GetGameObject().AddComponent<FormCanvas>();
        layer = GameObject::Create("Windows", &root->GetGameObject())->AddComponent<FormLayer>();
        calls.clear();
    }

    // Attaches the parts while the object is asleep and hands it to the layer last, so the form
    // wakes with its animator, animation and backdrop in place. The reference is fetched after
    // `Adopt`, because the layer's object owns the form by then.
    template <class T>
    Ref<T> Add(const char* name, bool isSlow = false, bool hasBackdrop = false) {
        auto object = GameObject::CreateAsleep(name, true);
        if (isSlow) object->AddComponent<FormAnimator>();
        if (isSlow) object->AddComponent<SlowAnimation>();
        if (hasBackdrop) object->AddComponent<FormBackdrop>();
        object->template AddComponent<T>();
        return layer->GetGameObject().Adopt(std::move(object))->template GetComponent<T>();
    }
    // Lists closed forms and the backdrop too. Children run from back to front, so the last name
    // is the topmost.
    Strings ChildNames() const {
        Strings names;
        for (const auto& child : layer->GetGameObject().Children()) names.push_back(child->Name());
        return names;
    }
    static Strings TakeCalls() { return std::exchange(calls, {}); }

    Ref<FormCanvas> canvas;
    Ref<FormLayer> layer;
};

TEST_F(FormTest, OpenAndCloseInAFixedOrderWithinTheCall) {
    const auto shop = Add<ShopForm>("shop");
    EXPECT_EQ(TakeCalls(), Strings{"shop initialized"});
    EXPECT_FALSE(shop->GetGameObject().IsActive());
    EXPECT_EQ(FormManager::Singleton()->GetForm<ShopForm>(), shop);
    EXPECT_FALSE(FormManager::Singleton()->GetForm<RecordingForm>());

    // The inner lambda takes any single argument, so it serves the form's signals and the events
    // alike. It keeps a bare pointer, which stays valid because the words are string literals.
    const auto record = [](const char* word) { return [word](const auto&) { calls.push_back(word); }; };
    shop->Opening.Subscribe(record("signal opening"));
    shop->Opened.Subscribe(record("signal opened"));
    shop->SiblingChanged.Subscribe(record("signal sibling"));
    Subscribe<FormSiblingChangedEvent>(record("event sibling"));
    Subscribe<FormOpeningEvent>(record("event opening"));
    Subscribe<FormOpenedEvent>(record("event opened"));
    EXPECT_EQ(OpenForm<ShopForm>(*FormManager::Singleton()), shop);
    // Moving to the front comes before opening. In each later step the form's own method runs
    // first, then its signal, then the event.
    EXPECT_EQ(
        TakeCalls(), (Strings{
                         "signal sibling", "event sibling", "shop opening", "signal opening", "event opening",
                         "shop opened", "signal opened", "event opened"}));
    // Opening an open form just brings it to the front; the opening steps do not run again.
    shop->Open();
    EXPECT_EQ(TakeCalls(), (Strings{"signal sibling", "event sibling"}));
    shop->Close();
    shop->Close();
    EXPECT_EQ(TakeCalls(), (Strings{"shop closing", "shop closed"}));
    EXPECT_FALSE(shop->GetGameObject().IsActive());

    const Engine::LogCapture log;
    EXPECT_FALSE(OpenForm<SettingsForm>(*FormManager::Singleton()));
    EXPECT_THAT(log.Texts(), testing::ElementsAre(testing::HasSubstr("SettingsForm\" is not exists.")));
}

// The slow form needs 0.2 seconds each way, and calls arrive halfway through. An interrupted
// direction never reports its end, so the first three entries contain neither `opened` nor
// `closed`.
TEST_F(FormTest, TheNewestCallWins) {
    const auto shop = Add<ShopForm>("shop", true);
    TakeCalls();
    shop->Open();
    Frame(0.1);
    shop->Close();
    Frame(0.1);
    shop->Open();  // while the closing animation still plays
    // The reopening starts a wait of its own: after 0.15 seconds it is still under way, and the
    // next 0.1 brings it to 0.25, past the 0.2 it needs.
    Frame(0.15);
    EXPECT_EQ(TakeCalls(), (Strings{"shop opening", "shop closing", "shop opening"}));
    EXPECT_EQ(shop->State(), FormState::Opening);
    Frame(0.1);
    EXPECT_EQ(TakeCalls(), Strings{"shop opened"});
    EXPECT_FALSE(shop->Animator()->IsPlaying());

    shop->closesAtOnce = true;
    shop->Close();
    for (int i = 0; i < 5; ++i) Frame(0.1);
    TakeCalls();
    shop->Open();
    for (int i = 0; i < 5; ++i) Frame(0.1);
    // The `Close` inside the callback is newer than the `Open` around it and wins, so `opened` is
    // missing.
    EXPECT_EQ(TakeCalls(), (Strings{"shop opening", "shop closing", "shop closed"}));
}

TEST_F(FormTest, AFormMayBeOpenedWhileItIsSwitchedOnOrOff) {
    const auto shop = Add<ShopForm>("shop");
    shop->GetGameObject().AddComponent<Reopener>();
    shop->Open();
    EXPECT_EQ(shop->State(), FormState::Opened);
    shop->Close();
    // Switching the object off triggers a nested `Open`, which is the newest call, so the form
    // ends open.
    EXPECT_EQ(shop->State(), FormState::Opened);
    EXPECT_TRUE(shop->GetGameObject().IsActive());
}

TEST_F(FormTest, FailuresLeaveNoFormHalfOpen) {
    const auto shop = Add<ShopForm>("shop", true, true);
    // A child's animation takes part in the form's opening and closing. This one fails while the
    // shop's own succeeds.
    const auto part = GameObject::Create("part", &shop->GetGameObject())->AddComponent<SlowAnimation>();
    shop->fails = part->fails = true;
    shop->Closing.Subscribe([](Form&) { throw std::runtime_error("a handler fails"); });
    Subscribe<FormOpeningEvent>([] { throw std::runtime_error("a listener fails"); });
    TakeCalls();
    const Engine::LogCapture log;
    shop->Open();
    for (int i = 0; i < 5; ++i) Frame(0.1);
    EXPECT_EQ(TakeCalls(), (Strings{"shop opening", "shop opened"}));
    EXPECT_EQ(ChildNames(), (Strings{"~Backdrop (shop)", "shop"}));
    shop->Close();
    for (int i = 0; i < 5; ++i) Frame(0.1);
    EXPECT_EQ(TakeCalls(), (Strings{"shop closing", "shop closed"}));
    EXPECT_FALSE(shop->GetGameObject().IsActive());
    // Each failure is logged once, in the order it occurred: first callback, then handler or
    // listener, then animation, then the final callback of that direction.
    EXPECT_THAT(
        log.Texts(), testing::ElementsAre(
                         "opening fails", "a listener fails", "an animation fails", "opened fails", "closing fails",
                         "a handler fails", "an animation fails", "closed fails"));
}

/// Checks that a form's signals come in a valid order, and that `Opened` and `Closed` wait for the animation.
class SignalOrderChecker {
public:
    // The handlers keep `this`, so the checker must stay in place while signals can arrive.
    // `closing` may precede opening, and `opening` may precede closing, because a new call can
    // interrupt an animation; these two signals have no minimum wait.
    SignalOrderChecker(Form& form, float seconds) : seconds(seconds) {
        form.Opening.Subscribe([this](Form&) { Expect("opening", {"closed", "closing"}, 0); });
        // `this->` is needed because the plain name would mean the constructor's parameter, which
        // the lambda does not capture.
        form.Opened.Subscribe([this](Form&) { Expect("opened", {"opening"}, this->seconds); });
        form.Closing.Subscribe([this](Form&) { Expect("closing", {"opening", "opened"}, 0); });
        form.Closed.Subscribe([this](Form&) { Expect("closed", {"closing"}, this->seconds); });
    }

private:
    // Compares with the previous signal, then takes its place. With 0.2 seconds, an `opening` at
    // 1.0 allows `opened` from 1.2 on.
    void Expect(const std::string& word, const Strings& predecessors, float minimumSeconds) {
        EXPECT_THAT(predecessors, testing::Contains(last)) << "before " << word;
        const auto now = Engine::Time::UnscaledNow();
        EXPECT_GE(now - changedAt, Engine::Time::FromMilliseconds(minimumSeconds * 1000)) << word << " too early";
        last = word;
        changedAt = now;
    }

    float seconds;
    std::string last = "closed";
    Engine::Time::Duration changedAt{};
};

// The fixed seed repeats the same clicks in each run, so a failing burst can be reproduced by its
// number.
TEST_F(FormTest, NoSequenceOfClicksLeavesAFormStuck) {
    Engine::Random random(7);
    const std::vector<Ref<Form>> forms{
        Add<ShopForm>("shop", true, true), Add<SettingsForm>("settings", true, true), Add<PlainForm>("plain")};
    const SignalOrderChecker shop(*forms[0], 0.2f), settings(*forms[1], 0.2f), plain(*forms[2], 0);
    for (int burst = 0; burst < 150; ++burst) {
        const int favourite = random.Range(0, 3);
        for (int clicks = random.Range(1, 8); clicks > 0; --clicks) {
            // One value in four picks any form anew; otherwise the favourite gets the click, so
            // calls pile up on one form.
            const int chosen = random.Range(0, 4) == 0 ? random.Range(0, 3) : favourite;
            const auto& form = forms[static_cast<std::size_t>(chosen)];
            switch (random.Range(0, 6)) {
                case 0:
                    form->BringToFront();
                    break;
                case 1:
                    form->SendToBack();
                    break;
                case 2:
                case 3:
                    form->Open();
                    // `IsOpen` follows the latest call at once, while `State` may still lag behind
                    // an animation.
                    EXPECT_TRUE(form->IsOpen());
                    break;
                default:
                    form->Close();
                    EXPECT_FALSE(form->IsOpen());
            }
            // The upper bound is excluded, so this gives -2 to 3. The three values up to 0 run no
            // frame, and the next click follows directly.
            for (int frames = random.Range(-2, 4); frames > 0; --frames) Frame(random.Range(0.0f, 0.15f));
        }
        for (int frame = 0; frame < 12; ++frame) Frame(0.05);
        for (const auto& form : forms) {
            EXPECT_EQ(form->State(), form->IsOpen() ? FormState::Opened : FormState::Closed);
            EXPECT_EQ(form->GetGameObject().IsActive(), form->IsOpen());
        }
        const auto names = ChildNames();
        const auto backdrop =
            std::ranges::find_if(names, [](const auto& name) { return name.starts_with("~Backdrop"); });
        const bool isDimmed = backdrop != names.end() && layer->GetGameObject().Find(*backdrop)->IsActive();
        // The plain form has no backdrop and does not count. A backdrop that exists but is
        // switched off is no dimming.
        ASSERT_EQ(isDimmed, forms[0]->IsOpen() || forms[1]->IsOpen()) << "burst " << burst;
        // The child right after the backdrop is the form it belongs to, which must be showing.
        if (isDimmed) EXPECT_TRUE(layer->GetGameObject().Find(*(backdrop + 1))->IsActive());
    }
}

TEST_F(FormTest, AwaitingTasksContinueWhenAFormOrItsAnimationIsDestroyed) {
    const auto shop = Add<ShopForm>("shop", true);
    const auto part = GameObject::Create("part", &shop->GetGameObject())->AddComponent<SlowAnimation>();
    // The shop's own animation ends after 0.2 seconds, so at 0.3 the form is held up by this one
    // alone.
    part->seconds = 100;
    const Engine::LogCapture log;
    const auto opened = shop->OpenAsync();
    Frame(0.3);
    EXPECT_EQ(shop->State(), FormState::Opening);
    Engine::Destroy(&part->GetGameObject());
    Frame(0.1);
    Frame(0.1);
    EXPECT_EQ(shop->State(), FormState::Opened);
    EXPECT_TRUE(opened.IsEnded());

    const auto closed = shop->CloseAsync();
    // The form goes while its closing animation runs. The task still has to end, and normally, not
    // as failed or cancelled.
    Engine::Destroy(&shop->GetGameObject());
    Frame(0.1);
    Frame(0.1);
    EXPECT_TRUE(closed.IsEnded());
    EXPECT_FALSE(closed.FailedOrCancelled());
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
}

TEST_F(FormTest, TheBackdropLiesBelowTheTopmostFormThatWantsOne) {
    const auto shop = Add<ShopForm>("shop", false, true);
    const auto window = Add<SettingsForm>("settings", false, true);
    shop->Open();
    // Opening moves the shop to the end of the children, and the backdrop goes directly before it.
    EXPECT_EQ(ChildNames(), (Strings{"settings", "~Backdrop (shop)", "shop"}));
    const auto backdrop = layer->GetGameObject().Find("~Backdrop (shop)")->GetComponent<Engine::CanvasGroup>();
    for (int i = 0; i < 20; ++i) Frame(0.02);
    EXPECT_EQ(backdrop->Alpha(), 1);
    window->Open();
    EXPECT_EQ(ChildNames(), (Strings{"shop", "~Backdrop (settings)", "settings"}));
    window->Close();
    EXPECT_EQ(ChildNames(), (Strings{"~Backdrop (shop)", "shop", "settings"}));
    EXPECT_EQ(backdrop->Alpha(), 1);
    // With no open form left to serve, the backdrop fades: partly visible after 0.1 seconds,
    // switched off after 0.4 more.
    shop->Close();
    Frame(0.1);
    EXPECT_GT(backdrop->Alpha(), 0);
    EXPECT_LT(backdrop->Alpha(), 1);
    for (int i = 0; i < 20; ++i) Frame(0.02);
    EXPECT_FALSE(backdrop->GetGameObject().IsActive());

    window->Open();
    Engine::Destroy(&window->GetGameObject());
    for (int i = 0; i < 20; ++i) Frame(0.02);
    EXPECT_FALSE(backdrop->GetGameObject().IsActive());
}

TEST_F(FormTest, OpenFormsMayBeDestroyedWithTheirLayerOrCanvas) {
    const Engine::LogCapture log;
    const Ref<GameObject> root = &canvas->GetGameObject();
    const auto openTwo = [&] {
        // Replaces the fixture's layer, so `Add` fills the new one. The second call adds the same
        // form classes again, which works because destroying the first upper layer has removed
        // them from the manager.
        layer = GameObject::Create("Upper", root)->AddComponent<FormLayer>();
        Add<ShopForm>("shop", true, true)->Open();
        Add<PlainForm>("plain", true, true)->Open();
        Frame();
    };
    Add<SettingsForm>("settings", true, true)->Open();
    const auto lower = layer;
    openTwo();
    Engine::Destroy(&layer->GetGameObject());
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_TRUE(lower->GetGameObject().Find("~Backdrop (settings)")->IsActive());
    openTwo();
    Engine::Destroy(root);
    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_THAT(log.Texts(), testing::IsEmpty());
    EXPECT_THAT(FormManager::Singleton()->Forms(), testing::IsEmpty());
}

TEST_F(FormTest, SafeAreasFollowTheScreen) {
    auto& rectangle = layer->GetGameObject().AddComponent<SafeArea>()->GetRect();
    EXPECT_EQ(rectangle.AnchorMin(), glm::vec2(0));
    EXPECT_EQ(rectangle.AnchorMax(), glm::vec2(1));
    // The margins belong to the screen, not to the test, so they are put back however the test
    // ends.
    const Engine::Finally reset([] { Engine::Screen::SetUnsafeMargins({0, 0}, {0, 0}); });
    // The first pair becomes the lower anchors as it is; the second is subtracted from 1, so 0.125
    // and 0.5 give 0.875 and 0.5.
    Engine::Screen::SetUnsafeMargins({0, 0.25f}, {0.125f, 0.5f});
    Frame();
    EXPECT_EQ(rectangle.AnchorMin(), glm::vec2(0, 0.25f));
    EXPECT_EQ(rectangle.AnchorMax(), glm::vec2(0.875f, 0.5f));

    Add<ShopForm>("shop", false, true)->Open();
    const auto& backdrop = *layer->GetGameObject().Find("~Backdrop (shop)")->GetRect();
    // The layer has shrunk to the safe area, yet the backdrop covers the whole canvas, one unit
    // larger in each dimension.
    EXPECT_EQ(backdrop.Size(), Engine::Screen::CanvasSize() + 1.0f);  // notches included
    EXPECT_EQ(backdrop.Position(), canvas->GetTransform().Position());
}

TEST_F(FormTest, ADuplicateFormOrCanvasIsHarmless) {
    const auto shop = Add<ShopForm>("shop");
    const Engine::LogCapture log;
    const auto second = Add<ShopForm>("second");
    EXPECT_THAT(log.Texts(), testing::Contains(testing::HasSubstr("\"ShopForm\" has already been added to layer")));
    // Removing the refused form must not take the registered one of the same class with it.
    Engine::Destroy(&second->GetGameObject());
    Frame();
    EXPECT_EQ(FormManager::Singleton()->GetForm<ShopForm>(), shop);

    const auto other = Engine::Canvas::Create("Main")->GetGameObject().AddComponent<FormCanvas>();
    Engine::Destroy(&other->GetGameObject());
    Frame();
    EXPECT_EQ(FormManager::Singleton()->GetCanvas("Main"), canvas);
}

TEST_F(FormTest, FormLayerAndCanvasCanBeCreatedInAnyOrder) {
    const auto root = GameObject::Create("Late", &Engine::Canvas::Create("late canvas")->GetGameObject());
    const auto windows = GameObject::Create("Late windows", root);
    const auto shop = GameObject::Create("shop", windows)->AddComponent<ShopForm>();
    EXPECT_TRUE(shop->GetGameObject().IsActive());
    const auto late = windows->AddComponent<FormLayer>();
    EXPECT_FALSE(FormManager::Singleton()->ContainsForm<ShopForm>());
    // Adding the canvas registers the waiting layer and its form, which initializes the form once
    // and switches it off.
    root->AddComponent<FormCanvas>();
    EXPECT_EQ(FormManager::Singleton()->GetForm<ShopForm>(), shop);
    EXPECT_EQ(shop->Layer(), late);
    EXPECT_FALSE(shop->GetGameObject().IsActive());
    EXPECT_EQ(TakeCalls(), Strings{"shop initialized"});
}

TEST_F(FormTest, LayersCreateTheirFormsWhichCanMoveToAnotherLayer) {
    auto source = GameObject::CreateAsleep("shop", true);
    source->AddComponent<ShopForm>();
    auto tree = GameObject::CreateAsleep("Second", true);
    tree->AddComponent<FormCanvas>();
    auto inner = GameObject::CreateAsleep("Layer", true);
    const auto createdLayer = inner->AddComponent<FormLayer>();
    Engine::FieldSource fields;
    // Answers any reference with the form set below, so the text "shop" in the JSON needs no real
    // lookup.
    struct Source final : Engine::FieldSource {
        Engine::Object* form = nullptr;
        std::vector<Engine::Object*> Resolve(std::string_view) override { return {form}; }
    } resolve;
    resolve.form = source->GetComponent<ShopForm>().Get();
    const Engine::JsonDocument json(R"({"formTemplates": ["shop"]})");
    // Fills `formTemplates` while the layer is still asleep, because the layer creates its forms
    // when it wakes.
    ASSERT_TRUE(Engine::Classes::Of(*createdLayer)
                    .readMember(*createdLayer, *json.Root().begin(), Engine::FieldPlace(resolve, "layer")));
    tree->Adopt(std::move(inner));
    const auto second = Engine::Scenes::Active()->Adopt(std::move(tree));
    const auto shop = FormManager::Singleton()->GetForm<ShopForm>();
    ASSERT_TRUE(shop);
    EXPECT_EQ(shop->Layer(), createdLayer);

    // Changing the parent is enough to change the layer, and the form then survives the loss of
    // its former canvas.
    shop->GetGameObject().SetParent(&layer->GetGameObject());
    EXPECT_EQ(shop->Layer(), layer);
    EXPECT_EQ(shop->State(), FormState::Closed);
    Engine::Destroy(second);
    Frame();
    EXPECT_TRUE(FormManager::Singleton()->ContainsForm<ShopForm>());
    EXPECT_FALSE(FormManager::Singleton()->ContainsCanvas("Second"));
    Engine::Destroy(&canvas->GetGameObject());
    Frame();
    EXPECT_FALSE(FormManager::Singleton()->ContainsForm<ShopForm>());
}

}  // namespace
}  // namespace Orvex::FormManagement
