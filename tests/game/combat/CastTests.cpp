/*
 * Plays the visual side of spells on the two figures of the battle view and checks when casts hit,
 * what they leave in the scene, and how figures, status effects and the camera react. The
 * constructor puts the view into the scene and lets a few frames pass. Time moves only through
 * Frame and Wait, so the tests measure it by counting frames of 0.02 seconds. Many failures show
 * only as log texts, which is why the log is checked too.
 */
#include "engine/assets/Assets.h"
#include "engine/drawing/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "framework/events/EventRouter.h"
#include "game/battle/events/VisualEvents.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/visuals/CastVisualConfigs.h"
#include "tests/engine/SetField.h"
#include "tests/game/WholeGameTest.h"

namespace Contexts::Game {
namespace {

using namespace Configs::Abilities;
using Engine::Ref;
using Engine::Assets::Load;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// The figures of a battle, without the battle.
class CastTest : public Tessaril::WholeGameTest {
protected:
    CastTest() {
        view = Load<Engine::Template>("Battle/view")->Instantiate();
        player = view->Find("player")->GetComponent<PlayerView>();
        rival = view->Find("rival")->GetComponent<PlayerView>();
        Wait(0.1);
    }

    /// Casts a spell, and returns the seconds until it hits.
    double Cast(const AbilityVisualConfig& visual, Ref<PlayerView> caster, Ref<PlayerView> target) {
        const auto cast = visual.SafeBeforeImpaction(caster, target->TargetTransform(), 1);
        double seconds = 0;
        // The limit of 10 seconds keeps a cast that never ends from hanging the test. Such a cast
        // has not failed yet, so it is the caller's bound on the returned time that catches it.
        for (; !cast.IsEnded() && seconds < 10; seconds += 0.02) Frame();
        EXPECT_FALSE(cast.FailedOrCancelled()) << visual.Name();
        return seconds;
    }
    static std::size_t CountObjectsIn(const Engine::GameObject& object) {
        // Starts at 1 for the object itself, so a childless object counts as 1.
        std::size_t count = 1;
        for (const auto& child : object.Children()) count += CountObjectsIn(*child);
        return count;
    }
    std::size_t CountObjects() const {
        std::size_t count = 0;
        for (const auto& root : Engine::Scenes::Active()->Roots()) count += CountObjectsIn(*root);
        return count;
    }

    Ref<Engine::GameObject> view;
    Ref<PlayerView> player, rival;
};

TEST_F(CastTest, AllCastsHitInTimeAndLeaveNothingBehind) {
    constexpr std::string_view Folder = "Assets/Bundles/Effects/Casts/";
    const auto objectsBefore = CountObjects();
    int casts = 0;
    for (const auto& key : Engine::Assets::Keys()) {
        if (!key.starts_with(Folder)) continue;
        const auto visual = Engine::Assets::LoadKey(key).As<AbilityVisualConfig>();
        EXPECT_LT(Cast(*visual, player, rival), 1.1) << key;
        // Caster and target may be the same figure.
        EXPECT_LT(Cast(*visual, rival, rival), 1.1) << key;
        ++casts;
    }
    // Guards against a loop that matched no keys, or only a few, and so tested next to nothing.
    EXPECT_GT(casts, 30);
    EXPECT_THAT(log.Texts(), testing::Not(testing::Contains(HasSubstr("timeout"))));
    EXPECT_THAT(LoggedProblems(), IsEmpty());
    // A cast ends when it hits, but its effects may play on. They get 3 seconds to go away before
    // the objects are counted again.
    Wait(3);
    EXPECT_EQ(CountObjects(), objectsBefore);
}

TEST_F(CastTest, ConsecutiveMergesAllHit) {
    const auto visual = Load<AbilityVisualConfig>("Effects/Casts/merge-fire");
    // Each cast starts as soon as the last has hit, so the figure may still be busy with its
    // animation.
    for (int i = 0; i < 6; ++i) EXPECT_LT(Cast(*visual, player, rival), 0.4);
    // The same while the previous one is still in flight.
    std::vector<Engine::Task<>> casts;
    for (int i = 0; i < 3; ++i) {
        casts.push_back(visual->SafeBeforeImpaction(player, rival->TargetTransform(), 1));
        Wait(0.16);
    }
    // The last cast began 0.16 seconds before this, so it gets 0.46 seconds in all.
    Wait(0.3);
    for (const auto& cast : casts) EXPECT_TRUE(cast.IsEnded());
    EXPECT_THAT(log.Texts(), testing::Not(testing::Contains(HasSubstr("timeout"))));
}

TEST_F(CastTest, ACastThatNeverHitsDelaysTheBattleOnlyUntilItsTimeout) {
    const auto visual = Engine::Make<InstantCastVisualConfig>();  // animates no figure, so the spell is never launched
    // The wait ends by the timeout of 3 seconds. The tolerance allows for about two frames.
    EXPECT_NEAR(Cast(*visual, player, rival), 3, 0.05);
    EXPECT_THAT(log.Texts(), testing::Contains("BeforeImpaction failed with timeout: 3  1"));

    const auto plain = Engine::Make<AbilityVisualConfig>();
    // The base config fails at once: no frame passes before the check.
    EXPECT_TRUE(plain->SafeBeforeImpaction(player, rival->TargetTransform(), 1).FailedOrCancelled());
}

TEST_F(CastTest, AMissingFigureLeavesTheOldOneInPlace) {
    using enum Configs::CharacterVariant;
    // Names the figures on show: the active children that can cast. Other children of the view are
    // left out.
    const auto shown = [&] {
        std::vector<std::string> names;
        for (const auto& child : player->GetGameObject().Children()) {
            if (child->IsActive() && child->GetComponent<CharacterAbilityCaster>()) names.push_back(child->Name());
        }
        return names;
    };
    player->SetCharacter(CharMale);
    EXPECT_THAT(shown(), ElementsAre("boy"));
    EXPECT_EQ(player->AbilityCaster()->GetGameObject().Name(), "boy");
    player->SetCharacter(BossPhantom);
    EXPECT_THAT(shown(), ElementsAre("boy"));
    // The id changes even though the figure does not, so the id does not tell which figure is on
    // show.
    EXPECT_EQ(player->CharId(), BossPhantom);
    EXPECT_THAT(LoggedProblems(), ElementsAre("Character not found or invalid `BossPhantom` "));
}

TEST_F(CastTest, EachStatusIsShownOnceAndFadesAway) {
    const auto count = [&] { return player->GetGameObject().GetComponentsInChildren<StatusVisual>().size(); };
    const auto shield = Load<Engine::Template>("Effects/Status/coloured-shield")->Root().GetComponent<StatusVisual>();
    // Only the addresses matter: they tell the owners of the visuals apart, so equal values do no
    // harm.
    const int buff = 0, other = 0;
    player->AddStatusVisual(nullptr, shield);
    player->AddStatusVisual(&buff, {});
    // Neither a null owner nor a missing visual adds anything.
    EXPECT_EQ(count(), 0u);
    player->AddStatusVisual(&buff, shield, 3);
    player->AddStatusVisual(&other, shield);
    Wait(0.1);
    const auto first = player->GetGameObject().GetComponentInChildren<StatusVisual>();
    EXPECT_EQ(first->GetComponent<Engine::Animator>()->State(), "shadow");
    player->AddStatusVisual(&buff, shield, 1);
    Wait(0.5);
    // The second call for the same owner must not add a third visual.
    EXPECT_EQ(count(), 2u);
    player->RemoveStatusVisual(&buff);
    player->RemoveStatusVisual(&other);
    // Visuals may take a moment to fade, so they are counted only after this wait.
    Wait(0.5);
    EXPECT_EQ(count(), 0u);
}

TEST_F(CastTest, HitsShakeTheCameraBriefly) {
    const auto& camera = view->Find("camera")->GetTransform();
    Orvex::EventRouting::EventRouter::Singleton()->Publish(VisualEvents::CameraShakeEvent{1});
    float farthest = 0;
    // Fifty frames make one second, by which time the shake must be over.
    for (int i = 0; i < 50; ++i) {
        Frame();
        farthest = std::max(farthest, glm::length(camera.LocalPosition()));
    }
    EXPECT_GT(farthest, 0.1f);
    EXPECT_LT(farthest, 0.6f);
    // Compared exactly: the camera must be put back in its place, or small offsets could add up
    // over many shakes.
    EXPECT_EQ(camera.LocalPosition(), glm::vec3(0));
}

}  // namespace
}  // namespace Contexts::Game
