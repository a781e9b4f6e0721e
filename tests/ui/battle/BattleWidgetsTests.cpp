/*
 * Checks widgets of the battle screen inside the running game, with no battle behind them. Each
 * test creates a widget from a form, a template or bare components, drives it by direct calls,
 * published events or clicks, lets time pass with Wait, and then reads labels, positions, colours
 * and alpha. Events go through the same router singleton that the widgets listen to. The waits are
 * tied to the lengths of the animations, so changing a duration in a widget can break a test here.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/Template.h"
#include "framework/events/EventRouter.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/IImpactionTypeInfo.h"
#include "tests/engine/SetField.h"
#include "tests/game/WholeGameTest.h"
#include "ui/battle/FlyInfoForm.h"
#include "ui/battle/UIDamageCounter.h"
#include "ui/battle/UIStaffIcon.h"
#include "ui/battle/UITurnPlayerPlate.h"
#include "ui/battle/UITurnTimerLabel.h"

namespace UI {
namespace {

using namespace Contexts::Game::GameEvents;
using namespace Engine::TestPointer;
using Contexts::Game::Controllers::PlayerType;
using Engine::GameObject;
using Engine::Ref;
using Engine::Text;
using Orvex::EventRouting::EventRouter;
using testing::ElementsAre;

// An impaction type whose colour is opaque blue, so a number tinted by it can be told from an
// untinted one. It names no source ability: SourceAbility returns an empty reference.
class Frost final : public Engine::Object, public Configs::Abilities::IImpactionTypeInfo {
public:
    Ref<const Configs::Abilities::AbilityData> SourceAbility() const override { return {}; }
    std::optional<glm::vec4> ImpactionColor() const override { return glm::vec4(0, 0, 1, 1); }
    const std::string& ImpactionType() const override { return type; }

private:
    std::string type;
};

/// Parts of the battle's screens in the running game, without a battle.
class BattleWidgetsTest : public Tessaril::WholeGameTest {
protected:
    /// Creates a template's object on a canvas above all others.
    Ref<GameObject> Instantiate(const std::string& file) {
        return Engine::Assets::Load<Engine::Template>(file)->Instantiate(canvas);
    }
    template <class Event>
    static void Publish(const Event& event) {
        EventRouter::Singleton()->Publish(event);
    }

    // Initialised after the base class's constructor has run, so the game is already up when the
    // canvas is created.
    const Ref<GameObject> canvas = &Engine::Canvas::Create("test", 800)->GetGameObject();
};

// The two waits enclose the end of the flight: after 1.9 s the number is still there and at least
// 90 units higher, and after 2.1 s both numbers are gone.
TEST_F(BattleWidgetsTest, NumbersFlyUpFromWhoeverWasHit) {
    const auto form = Orvex::FormManagement::OpenForm<FlyInfoForm>(*Orvex::FormManagement::FormManager::Singleton());
    const auto frost = Engine::Make<Frost>();
    form->ShowDamageInfo({0, 0, 0}, "-12", Ref<const Frost>(frost));
    form->ShowHealInfo({0, 0, 0}, "+7");
    const auto infos = form->GetGameObject().GetComponentsInChildren<UIFlyInfo>();
    ASSERT_EQ(infos.size(), 2u);
    const auto label = infos[0]->GetGameObject().GetComponentInChildren<Text>();
    EXPECT_EQ(label->GetText(), "-12");
    EXPECT_EQ(label->GetColor(), glm::vec4(0, 0, 1, 1));
    // The heal was shown without an impaction type, so it must not take over the blue of the
    // damage shown just before it.
    EXPECT_NE(infos[1]->GetGameObject().GetComponentInChildren<Text>()->GetColor(), glm::vec4(0, 0, 1, 1));

    const auto start = infos[0]->GetTransform().LocalPosition();
    Wait(1.9);
    EXPECT_GE(infos[0]->GetTransform().LocalPosition().y - start.y, 90);
    Wait(0.2);
    EXPECT_TRUE(form->GetGameObject().GetComponentsInChildren<UIFlyInfo>().empty());
}

// All six numbers start from the same point, so any distance between them comes from the form
// spreading them out.
TEST_F(BattleWidgetsTest, NumbersOfAVolleyDoNotOverlap) {
    const auto form = Orvex::FormManagement::OpenForm<FlyInfoForm>(*Orvex::FormManagement::FormManager::Singleton());
    const auto frost = Engine::Make<Frost>();
    for (int i = 0; i < 6; ++i) form->ShowDamageInfo({0, 0, 0}, "-55", Ref<const Frost>(frost));
    Wait(0.6);
    const auto infos = form->GetGameObject().GetComponentsInChildren<UIFlyInfo>();
    for (const auto& one : infos) {
        for (const auto& other : infos) {
            // Two numbers count as apart if they differ enough on one axis: a gap of (130, 0)
            // passes, (100, 60) fails. A number compared with itself has no gap at all, hence the
            // check for equality.
            const auto gap = glm::abs(one->GetTransform().LocalPosition() - other->GetTransform().LocalPosition());
            EXPECT_TRUE(one == other || gap.x > 120 || gap.y > 80) << gap.x << " " << gap.y;
        }
    }
}

TEST_F(BattleWidgetsTest, TheTimerShowsMinutesAndSeconds) {
    const auto timer = GameObject::Create("timer", canvas);
    // The object stays inactive while it is put together, so that the label field is already set
    // when the component first becomes active.
    timer->SetActive(false);
    const auto label = timer->AddComponent<Text>();
    Engine::SetField(*timer->AddComponent<UITurnTimerLabel>(), "label", label);
    timer->SetActive(true);
    std::vector<std::string> shown;
    // 75 seconds are one minute and 15 seconds, so "01:15". Zero and negative times have no digits
    // and give the dashes.
    for (const int seconds : {75, 59, 0, -3}) {
        Publish(TurnTimerTickEvent{seconds});
        shown.push_back(label->GetText());
    }
    // Puts a real time into the label first; otherwise the dashes left by the last tick would hide
    // a missing reaction to the end of the timer.
    Publish(TurnTimerTickEvent{5});
    Publish(TurnTimerOverEvent());
    shown.push_back(label->GetText());
    EXPECT_THAT(shown, ElementsAre("01:15", "00:59", "--:--", "--:--", "--:--"));
}

TEST_F(BattleWidgetsTest, ANewTurnsPlateReplacesTheLastOne) {
    const auto first = Instantiate("Battle/TurnPlate")->GetComponent<UITurnPlayerPlate>();
    first->AnimateShow();
    Wait(0.5);
    const auto plate = first->GetGameObject().Find("plate");
    EXPECT_EQ(plate->GetRect()->AnchoredPosition(), glm::vec2(0));
    // Hiding interrupts the animation while the plate rests in the middle. The next AnimateShow
    // has to run from its start to its end, where the plate is one reference width to the right
    // and transparent.
    first->Hide();
    EXPECT_FALSE(first->GetGameObject().IsActive());
    first->AnimateShow();
    Wait(1.1);
    EXPECT_EQ(plate->GetRect()->AnchoredPosition(), glm::vec2(Engine::Screen::ReferenceSize.x, 0));
    EXPECT_EQ(plate->GetComponent<Engine::CanvasGroup>()->Alpha(), 0);
}

TEST_F(BattleWidgetsTest, ATapCastsThePlayersOwnStaff) {
    // Declared before the disposables and therefore destroyed after them; the handler below writes
    // to it by reference.
    std::vector<std::string> clickedIds;
    Orvex::Core::CompositeDisposable disposables;
    Subscribe<UIStaffClickedEvent>(
        *EventRouter::Singleton(), [&](const UIStaffClickedEvent& event) { clickedIds.push_back(event.AbilityId); },
        disposables);
    const auto icon = Instantiate("Battle/StaffSlot")->GetComponent<UIStaffIcon>();
    const auto staff =
        Engine::Assets::Load<Configs::Abilities::StaffAbilityConfig>("Data/Default/Abilities/staff-ember");
    icon->Init(PlayerType::LocalPlayer, staff);
    Click(icon->GetGameObject());
    EXPECT_THAT(clickedIds, ElementsAre(staff->Id()));

    // While a stack is being dragged a tap on the staff must not cast it, so the list keeps its
    // single entry from the click before.
    Publish(StackDragStartedEvent());
    Click(icon->GetGameObject());
    Publish(StackDragEndedEvent());
    EXPECT_EQ(clickedIds.size(), 1u);

    const auto level = [&] {
        return icon->GetGameObject().Find("icon highlight")->GetComponent<Engine::Image>()->FillAmount();
    };
    // Levels are clamped to the range from 0 to 1: 1.3 fills the icon, -2 empties it and 0.4 stays
    // as it is. The wait outlasts the fill animation, so the final level is read.
    for (const auto& [value, expected] : {std::pair(1.3f, 1.0f), std::pair(0.4f, 0.4f), std::pair(-2.0f, 0.0f)}) {
        icon->AnimateFill(value);
        Wait(1.1);
        EXPECT_FLOAT_EQ(level(), expected);
    }
    // Without a staff there is nothing to show, and the icon hides itself.
    icon->Init(PlayerType::LocalPlayer, {});
    EXPECT_FALSE(icon->GetGameObject().IsActive());
}

TEST_F(BattleWidgetsTest, TheCounterAddsDamageUpAndGrows) {
    const auto object = GameObject::Create("counter", canvas);
    const auto label = object->AddComponent<Text>();
    const auto counter = object->AddComponent<UIDamageCounter>();
    Engine::SetField(*counter, "counterText", label);
    using Stage = UIDamageCounter::CounterVisualSetting;
    // The stage with the higher threshold comes first. The total of 200 passes 150, so the counter
    // ends at scale 2 instead of 1.
    Engine::SetField(*counter, "thresholdSettings", std::vector<Stage>{{150, 2, 2, 2}, {0, 1, 1, 1}});
    counter->Init();
    EXPECT_EQ(label->GetText(), "0!");
    counter->AddDamage(100);
    Wait(0.2);
    // std::stoi stops at the exclamation mark, so "57!" would give 57. The value lies strictly
    // between 0 and 100 because the label is still counting up.
    const int shown = std::stoi(label->GetText());
    EXPECT_GT(shown, 0);
    EXPECT_LT(shown, 100);
    // Arrives while the first 100 are still being counted. The label has to go on to the sum of
    // 200 and not lose what it hadn't shown yet.
    counter->AddDamage(100);
    Wait(0.8);
    EXPECT_EQ(label->GetText(), "200!");
    Wait(0.5);
    EXPECT_EQ(object->GetTransform().LocalScale(), glm::vec3(2));
    const auto position = object->GetTransform().Position();
    // The target is the counter's own position, so the flight must end exactly where it began,
    // with the label faded out.
    counter->FlyToTarget(position);
    Wait(1.3);
    EXPECT_EQ(object->GetTransform().Position(), position);
    EXPECT_EQ(label->Alpha(), 0);
}

}  // namespace
}  // namespace UI
